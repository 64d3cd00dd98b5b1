#pragma once

#include "data/player/rewards/ValueData.h"

// Money pays in the store of the merge map.
class MoneyData : public ValueData {
public:
    using ValueData::ValueData;

    RewardID getRewardID() const override { return RewardID::Money; }
    int getMoneyReal() const { return getRealValue(); }

    // What levels have earned since the home screen last flew it to the counter. Not saved.
    int getLastLevelRewardNum() const { return lastLevelRewardNum; }
    void addLastLevelRewardNum(int amount) { lastLevelRewardNum += amount; }
    void clearLastLevelRewardNum() { lastLevelRewardNum = 0; }

private:
    int lastLevelRewardNum = 0;
};
