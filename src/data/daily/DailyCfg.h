#pragma once

#include "data/config/ConfigRecord.h"
#include "data/player/rewards/Reward.h"

// One cycle of the daily bonus: a reward for each of its days.
class DailyCfg : public SavedEntry {
public:
    static constexpr int kCfgIDCoins = 1;
    static constexpr int kCfgIDLives = 2;
    static constexpr int kCfgIDProps = 3;

    DailyCfg() = default;
    explicit DailyCfg(ConfigRecord record);

    int getID() const { return id; }
    const RefVector<Reward>& getRewards() const { return rewards; }
    // Null outside the list.
    Reward* getRewardForIndex(int index) const { return rewards.at(index); }
    // The cycle as one player gets it, with its random rewards drawn.
    RefPtr<DailyCfg> newRandomCfg() const;

protected:
    void describe(SavedFields& fields) override;

private:
    void setRewards(RefVector<Reward> list);

    int id = 0;
    RefVector<Reward> rewards;
};
