#pragma once

#include "data/player/rewards/ValueData.h"

// Crowns are won in levels, and furnish the rooms.
class CrownData : public ValueData {
public:
    using ValueData::ValueData;

    RewardID getRewardID() const override { return RewardID::Crown; }
    int getCrownReal() const { return getRealValue(); }
    int getDisplayCrown() const { return getDisplayValue(); }
};
