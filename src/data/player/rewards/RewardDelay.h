#pragma once

#include "data/DateUtil.h"
#include "data/player/rewards/Reward.h"

// A reward that is granted already, and that its counter shows only after some seconds.
class RewardDelay : public Ref {
public:
    RewardDelay(Reward* reward, int quantity, float delay) : reward(reward), quantity(quantity), delay(delay) {}

    Reward* getReward() const { return reward; }
    int getQuantity() const { return quantity; }
    float getDelay() const { return delay; }
    bool isReadyToReward() const { return DateUtil::now() >= startTime + delay; }

private:
    double startTime = DateUtil::now();
    RefPtr<Reward> reward;
    int quantity;
    float delay;
};
