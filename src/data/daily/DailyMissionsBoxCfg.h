#pragma once

#include "data/config/ConfigRecord.h"
#include "data/player/rewards/Reward.h"

// A box that opens once the day's missions have brought enough activity points.
class DailyMissionsBoxCfg : public Ref {
public:
    explicit DailyMissionsBoxCfg(ConfigRecord record);

    int getID() const { return id; }
    int getActiveValue() const { return activeValue; }
    const RefVector<Reward>& getRewards() const { return rewards; }
    // Null outside the list.
    Reward* getRewardForIndex(int index) const { return rewards.at(index); }
    bool hasRandomReward() const;

private:
    int id;
    int activeValue;
    RefVector<Reward> rewards;
};
