#pragma once

#include "rewards/nodes/RewardNode.h"

// Coins in a picture of their own.
class RewardCoinsNode : public RewardNode {
public:
    // The first has the reward's own amount printed on it, whatever the quantity; the second has the usual label.
    enum class RewardCoinsType : int { Printed = 1, Labelled = 2 };

    // Null for a reward of anything else.
    static RewardCoinsNode* create(Reward* reward, int quantity, RewardCoinsType type) {
        return make<RewardCoinsNode>(reward, quantity, type);
    }
    using RewardNode::init;
    virtual bool init(Reward* newReward, int newQuantity, RewardCoinsType type);

private:
    Node* getIconSprite() override;

    RewardCoinsType coinsType = RewardCoinsType::Printed;
};
