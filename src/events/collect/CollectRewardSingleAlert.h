#pragma once

#include "ui/dialogs/Dialog.h"

class FiniteAction;
class Reward;
class TreasureCollectItemCfg;

// The grand prize of the treasure collect, which the home screen's bar has granted. A tap sends it to its counter.
class CollectRewardSingleAlert : public Dialog {
public:
    static CollectRewardSingleAlert* create(TreasureCollectItemCfg* stage) {
        return make<CollectRewardSingleAlert>(stage);
    }

    CollectRewardSingleAlert();
    ~CollectRewardSingleAlert() override;
    using Dialog::init;
    bool init(TreasureCollectItemCfg* stage);

    // Runs when the prize has landed.
    void setOnCollectAction(FiniteAction* action);
    void onTouchEnded(Touch*, Event*) override { dismiss(); }

private:
    void playEntrance() override;
    void playExit() override;
    // Both answer when all has landed.
    float flyCoins();
    float flyPrize();

    RefPtr<Reward> reward;
    RefPtr<FiniteAction> onCollectAction;
    Node* titleLabel = nullptr;
    Node* rewardNode = nullptr;
    Node* tapLabel = nullptr;
    Node* light = nullptr;
};
