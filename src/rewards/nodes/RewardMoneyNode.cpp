/*
 * Shows a reward as a bundle of money with the bare amount below.
 */
#include "rewards/nodes/RewardMoneyNode.h"

#include "engine/text/Label.h"
#include "ui/words/Pictures.h"

namespace {

constexpr float kScale = 0.72f;

}

bool RewardMoneyNode::init(Reward* newReward, int newQuantity) {
    if (!RewardNode::init(newReward, newQuantity, false)) return false;
    // Drops the "x" that the base class writes before amounts of other IDs than Coin and Money.
    if (numLabel) numLabel->setString(std::to_string(getAmount()));
    return true;
}

Node* RewardMoneyNode::getIconSprite() {
    Sprite* icon = frame("MergePayResult/MoneyBig.png");
    icon->setScale(kScale);
    return icon;
}
