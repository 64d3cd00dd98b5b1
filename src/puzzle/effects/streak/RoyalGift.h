#pragma once

#include "puzzle/effects/streak/StreakGift.h"

// The chest that opens and throws one booster after the other. At its last stage it brings extra moves too.
class RoyalGift : public StreakGift {
public:
    // The gift is on its way when it has been made. Null without its skeleton.
    static RoyalGift* create(EffectPlayer* effects, const RefVector<ElementNode>& targets, int stage) {
        return make<RoyalGift>(effects, targets, stage);
    }
    using Node::init;
    bool init(EffectPlayer* effects, const RefVector<ElementNode>& targets, int stage);

private:
    void addMovesItem();
    FiniteAction* entry();
    void pose(UISpineAnimationID lower, UISpineAnimationID upper);
    void launchAll();
    void launchMoves(float wait);
    FiniteAction* exit();

    RefPtr<UISpineAnimation> lowerBody;
    RefPtr<UISpineAnimation> upperBody;
    RefPtr<Node> launchLayer;
    RefPtr<Sprite> movesItem;
    RefPtr<Node> movesShadow;
};
