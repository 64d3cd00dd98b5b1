#pragma once

#include "data/player/rewards/ValueData.h"

// Honey is collected on the merge map.
class HoneyData : public ValueData {
public:
    using ValueData::ValueData;

    RewardID getRewardID() const override { return RewardID::Honey; }
    int getHoneyReal() const { return getRealValue(); }
};
