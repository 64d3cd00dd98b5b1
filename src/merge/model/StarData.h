#pragma once

#include "data/player/rewards/ValueData.h"

// Stars pay for the buildings of the merge map.
class StarData : public ValueData {
public:
    using ValueData::ValueData;

    RewardID getRewardID() const override { return RewardID::MergeStar; }
    int getStarReal() const { return getRealValue(); }
};
