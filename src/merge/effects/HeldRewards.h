#pragma once

#include "engine/base/RefVector.h"

class Reward;

// Rewards that are granted, and whose counters wait for them to land. The bar is live during a flight, so the player
// may leave the scene under it; a counter that was not released then would stand still in all that follow.
class HeldRewards {
public:
    HeldRewards();
    ~HeldRewards();

    void add(Reward* reward);
    // Its counter catches up, once.
    void release(Reward* reward);
    void releaseAll();

private:
    RefVector<Reward> rewards;
};
