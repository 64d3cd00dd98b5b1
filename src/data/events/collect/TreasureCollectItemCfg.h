#pragma once

#include "data/config/ConfigRecord.h"
#include "data/player/rewards/Reward.h"

// One stage of the treasure collect.
class TreasureCollectItemCfg : public Ref {
public:
    explicit TreasureCollectItemCfg(ConfigRecord record)
        : id(record.integer("ID")),
          count(record.integer("Count")),
          boxID(record.integer("BoxID")),
          rewards(Reward::listFrom(record.array("Rewards"))) {}

    int getID() const { return id; }
    // The items that it takes beyond the stage before.
    int getCount() const { return count; }
    // The picture of its box; 0 when the reward is shown as it is.
    int getBoxID() const { return boxID; }
    const RefVector<Reward>& getRewards() const { return rewards; }
    Reward* getFirstReward() const { return rewards.front(); }

private:
    int id;
    int count;
    int boxID;
    RefVector<Reward> rewards;
};
