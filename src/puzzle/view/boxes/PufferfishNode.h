#pragma once

#include "puzzle/view/boxes/BoxNode.h"

// A pufferfish, which a hit deflates and a quiet turn blows up again. Under ice it stands still.
class PufferfishNode : public BoxNode {
public:
    static PufferfishNode* create(Element* element) { return make<PufferfishNode>(element); }

    void updateElementSprite() override;
    void clearDisplayLock() override;
    void runClearBoxAction() override;
    void runBackBoxAction();

private:
    void runExchangeAction();

    bool hitPlaying = false;
    RefPtr<UISpineAnimation> pufferSpine;
};
