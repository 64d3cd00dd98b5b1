#pragma once

#include "puzzle/effects/streak/StreakGift.h"

// The cauldron that bounces once and throws all its boosters together.
class MagicGift : public StreakGift {
public:
    // The gift is on its way when it has been made. Null without its skeleton.
    static MagicGift* create(EffectPlayer* effects, const RefVector<ElementNode>& targets, int stage) {
        return make<MagicGift>(effects, targets, stage);
    }
    using Node::init;
    bool init(EffectPlayer* effects, const RefVector<ElementNode>& targets, int stage);

private:
    FiniteAction* entry();
    FiniteAction* bounce();
    void launchAll();
    FiniteAction* exit();

    RefPtr<Node> backLayer;
    RefPtr<Node> frontLayer;
};
