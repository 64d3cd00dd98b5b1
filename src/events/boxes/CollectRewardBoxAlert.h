#pragma once

#include "events/boxes/RewardBoxAlertBase.h"

// Opens the box of a stage that the treasure collect has reached. It comes from the home screen's bar, which has
// granted its contents.
class CollectRewardBoxAlert : public RewardBoxAlertBase {
public:
    static CollectRewardBoxAlert* create(TreasureCollectItemCfg* stage) { return make<CollectRewardBoxAlert>(stage); }

    using RewardBoxAlertBase::init;
    bool init(TreasureCollectItemCfg* stage);

private:
    float showBox() override;
    float getRewardAngle() const override { return RewardFan::kWide; }
};
