/*
 * Keeps the rewards that Reward::listFrom makes of the config array, and gives them out for
 * reading only.
 */
#pragma once

#include "data/player/rewards/Reward.h"
#include "engine/base/RefVector.h"

// What completing a room earns.
class RoomRewardCfg : public Ref {
public:
    explicit RoomRewardCfg(const quarn2d::QNArray* array) : rewards(Reward::listFrom(array)) {}

    const RefVector<Reward>& getRewards() const { return rewards; }

private:
    RefVector<Reward> rewards;
};
