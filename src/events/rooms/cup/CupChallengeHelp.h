#pragma once

#include "ui/dialogs/HelpOverlay.h"

class UISpineAnimation;

// Tells in three steps how levels bring medals, and medals a better cup.
class CupChallengeHelp : public HelpOverlay {
public:
    static CupChallengeHelp* create() { return make<CupChallengeHelp>(); }
    bool init() override;

private:
    void playEntrance() override;
    void playStamp();

    Node* titleLabel = nullptr;
    Node* hintLabel = nullptr;
    Node* tapLabel = nullptr;
    Node* stamp = nullptr;
    std::vector<Node*> captions;
    UISpineAnimation* helpAnimation = nullptr;
};
