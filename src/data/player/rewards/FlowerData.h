#pragma once

#include "data/player/rewards/ValueData.h"

// Flowers are won in levels, and furnish the snow rooms.
class FlowerData : public ValueData {
public:
    using ValueData::ValueData;

    RewardID getRewardID() const override { return RewardID::Flower; }
    int getFlowersReal() const { return getRealValue(); }
    int getDisplayFlowers() const { return getDisplayValue(); }
};
