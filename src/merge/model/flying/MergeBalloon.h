#pragma once

#include "data/player/rewards/Reward.h"
#include "merge/model/flying/MergeFlyer.h"

// A balloon that drifts across the map and offers a few items for a video.
class MergeBalloon : public MergeFlyer {
public:
    static constexpr int kRewardNumMin = 3;
    static constexpr int kRewardNumMax = 5;
    // In the pixels of the layout.
    static constexpr float kFlyBalloonWidth1620 = 356;
    static constexpr float kFlyBalloonHeight1620 = 646;

    using MergeFlyer::MergeFlyer;

    // Drawn once; null as long as level boxes have nothing to give.
    Reward* getMergeItemReward();

private:
    RefPtr<Reward> reward;
};
