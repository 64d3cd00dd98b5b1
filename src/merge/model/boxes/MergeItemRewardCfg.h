#pragma once

#include "data/player/rewards/Reward.h"

// One reward that a box may hold, and how likely it is.
class MergeItemRewardCfg : public Ref {
public:
    static constexpr int kCertain = 100;

    explicit MergeItemRewardCfg(const quarn2d::QNDictionary* entry);

    Reward* getReward() const { return reward; }
    // In percent for one draw.
    int getRate() const { return rate; }
    // The drawn values that pick this reward; the end is not among them.
    int getRateBegin() const { return rateBegin; }
    int getRateEnd() const { return rateEnd; }
    void setRateRange(int begin, int end);

private:
    RefPtr<Reward> reward;
    int rate = kCertain;
    int rateBegin = 0;
    int rateEnd = 0;
};
