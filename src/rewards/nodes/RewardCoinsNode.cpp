/*
 * Gives coins one of two pictures: one with the reward's own amount printed on it, or one with the
 * base class's label below it.
 */
#include "rewards/nodes/RewardCoinsNode.h"

#include "ui/words/Pictures.h"
#include "ui/words/Texts.h"

namespace {

constexpr TextStyle kPrint{.font = kNumberFont, .size = 52, .outline = {{200, 25, 51}, 5}, .maxWidth = 188};
constexpr Spot kPrintFromFoot{0, 64};

}

bool RewardCoinsNode::init(Reward* newReward, int newQuantity, RewardCoinsType type) {
    if (!newReward || newReward->getID() != RewardID::Coin) return false;
    // Set before any picture is made, because getIconSprite chooses by it.
    coinsType = type;
    if (type != RewardCoinsType::Printed) return RewardNode::init(newReward, newQuantity, false);
    if (!initBox(newReward, newQuantity)) return false;
    // Goes round addIcon and addNumLabel, so the picture is not enlarged and numLabel stays null.
    iconSprite = put(this, getIconSprite());
    return true;
}

Node* RewardCoinsNode::getIconSprite() {
    if (coinsType == RewardCoinsType::Labelled) return frame("RewardsAlert/IconCoins2.png");
    if (coinsType != RewardCoinsType::Printed) return nullptr;
    Sprite* coins = frame("RewardsAlert/IconCoins.png");
    put(coins, literal(std::to_string(reward->getNum()), kPrint), kPrintFromFoot, {.from = At::Bottom});
    return coins;
}
