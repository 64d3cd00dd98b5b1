#pragma once

#include "rewards/nodes/RewardNode.h"

// The merge map's money as a large bundle.
class RewardMoneyNode : public RewardNode {
public:
    static RewardMoneyNode* create(Reward* reward, int quantity) { return make<RewardMoneyNode>(reward, quantity); }
    using RewardNode::init;
    virtual bool init(Reward* newReward, int newQuantity);

private:
    Node* getIconSprite() override;
};
