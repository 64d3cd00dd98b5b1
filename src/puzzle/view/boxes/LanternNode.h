#pragma once

#include "puzzle/view/boxes/BoxNode.h"

// A lantern, which burns from its last hit until all of its colour do.
class LanternNode : public BoxNode {
public:
    static LanternNode* create(Element* element) { return make<LanternNode>(element); }

    void updateElementSprite() override;
    void runCollectAction();
    // Answers how many seconds it takes.
    float runDisappearAction();

private:
    RefPtr<UISpineAnimation> litSpine;
};
