#pragma once

#include "data/player/rewards/Reward.h"

class ConfigRecord;

// One of the gifts for a new player, and how many won levels it takes.
class NewUserGiftItemCfg : public Ref {
public:
    static constexpr int kFirstID = 1;

    explicit NewUserGiftItemCfg(const ConfigRecord& record);

    int getID() const { return id; }
    int getLevelNum() const { return levelNum; }
    const RefVector<Reward>& getRewards() const { return rewards; }
    Reward* getFirstReward() const { return rewards.front(); }

private:
    int id;
    int levelNum;
    RefVector<Reward> rewards;
};
