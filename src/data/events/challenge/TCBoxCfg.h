#pragma once

#include "data/config/ConfigRecord.h"
#include "data/player/rewards/Reward.h"

// A box of the treasure challenge as it is configured: the keys that repair it, and what it holds.
class TCBoxCfg : public Ref {
public:
    explicit TCBoxCfg(ConfigRecord record)
        : boxID(record.integer("ID")),
          keyNum(record.integer("Key")),
          rewardMedal(record.integer("Medal")),
          rewards(Reward::listFrom(record.array("Rewards"))) {}

    int getBoxID() const { return boxID; }
    int getKeyNum() const { return keyNum; }
    int getRewardMedal() const { return rewardMedal; }
    const RefVector<Reward>& getRewards() const { return rewards; }

private:
    int boxID;
    int keyNum;
    int rewardMedal;
    RefVector<Reward> rewards;
};
