#pragma once

#include "data/player/rewards/ValueData.h"

// Coins buy props, lives and more moves.
class CoinData : public ValueData {
public:
    using ValueData::ValueData;

    RewardID getRewardID() const override { return RewardID::Coin; }
    int getCoinsReal() const { return getRealValue(); }
    int getDisplayCoins() const { return getDisplayValue(); }
};
