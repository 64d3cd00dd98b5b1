#pragma once

#include "engine/scene/Node.h"

// An amount of coins behind a coin. Where a coupon has raised it, the former amount stands struck through above.
class CoinStoreLabel : public Node {
public:
    static CoinStoreLabel* create(int coins, bool large, int originCoins) {
        return make<CoinStoreLabel>(coins, large, originCoins);
    }

    using Node::init;
    bool init(int coins, bool large, int originCoins);
};
