#pragma once

#include "ui/dialogs/HelpOverlay.h"

#include <vector>

class UISpineAnimation;

// Explains the piggy bank in four steps, around the amounts of its present stage.
class PiggyBankHelp : public HelpOverlay {
public:
    static PiggyBankHelp* create() { return make<PiggyBankHelp>(); }
    bool init() override;

private:
    void playEntrance() override;
    void playExit() override;
    void throwStamp();

    UISpineAnimation* helpAnimation = nullptr;
    Node* stamp = nullptr;
    Vec2 stampRest;
    Node* titleLabel = nullptr;
    Node* hintLabel = nullptr;
    std::vector<Node*> stepLabels;
    Node* tapLabel = nullptr;
};
