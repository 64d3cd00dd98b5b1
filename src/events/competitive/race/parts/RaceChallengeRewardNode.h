#pragma once

#include "engine/scene/Node.h"

class Reward;

// One reward in the bubble of a box: a small icon over its amount, or over how long it lasts.
class RaceChallengeRewardNode : public Node {
public:
    static RaceChallengeRewardNode* create(const Reward* reward) { return make<RaceChallengeRewardNode>(reward); }
    using Node::init;
    bool init(const Reward* reward);

    // Null shows nothing.
    void setReward(const Reward* reward);
};
