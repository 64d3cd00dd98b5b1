#pragma once

#include "engine/scene/Node.h"

class Reward;
enum class RewardID;

// One of the things that come with a pack of coins: its icon over its count or its hours.
class CoinStoreCardReward : public Node {
public:
    static CoinStoreCardReward* create(const Reward* reward) { return make<CoinStoreCardReward>(reward); }

    using Node::init;
    bool init(const Reward* reward);

    // Of its icon, from the middle.
    static Vec2 getRewardPos(RewardID id);
};
