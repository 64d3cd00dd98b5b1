#pragma once

#include "data/config/ConfigRecord.h"
#include "data/player/rewards/Reward.h"

// What the lucky spin can give: the slots of its wheel, the jackpot behind one of them, and the prizes of its gift.
class SpinCfg : public SavedEntry {
public:
    static constexpr int kNoJackpot = -1;

    SpinCfg() = default;
    explicit SpinCfg(ConfigRecord record);

    // The jackpot's slot holds a reward without an id.
    const RefVector<Reward>& getSpinRewards() const { return spinRewards; }
    Reward* getRewardByIndex(int index) const { return spinRewards.at(index); }
    int getJackpotIndex() const { return jackpotIndex; }
    const RefVector<Reward>& getJackpotRewards() const { return jackpotRewards; }
    const RefVector<Reward>& getPrizeRewards() const { return prizeRewards; }

    // These are ready to be granted: no random reward is left in them.
    Reward* getRandomJackpotReward() const;
    RefVector<Reward> getRandomPrize() const;

protected:
    void describe(SavedFields& fields) override;

private:
    int jackpotIndex = kNoJackpot;
    RefVector<Reward> spinRewards;
    RefVector<Reward> jackpotRewards;
    RefVector<Reward> prizeRewards;
};
