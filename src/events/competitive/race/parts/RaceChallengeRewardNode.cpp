/*
 * Shows a reward as an icon over its amount. Each call of setReward() throws the old children away
 * and builds new ones, so a node can be used again for another reward.
 */
#include "events/competitive/race/parts/RaceChallengeRewardNode.h"

#include "data/player/rewards/Reward.h"
#include "rewards/nodes/RewardIcons.h"
#include "ui/words/Words.h"

namespace {

constexpr Size kSize(120, 150);
constexpr TextStyle kUnit{.size = Fit(42, (Cjk | Vi)(38)), .color = {255, 247, 58}, .outline = {{166, 82, 25}, 4}};
constexpr TextStyle kNumber = kUnit.sized(42).inFont(kNumberFont);
constexpr Spot kAmountAt{0, -49};

// For an unlimited reward the number is a length of time, which is split into a figure and its
// unit. The two have different fonts, so they are separate labels in a row.
Node* amountOf(const Reward* reward) {
    if (!reward->isUnlimited()) return literal("x" + std::to_string(reward->getNum()), kNumber);
    const TimedAmount time = timedAmount(reward->getNum());
    return row({{literal(time.number, kNumber)}, {literal(time.unit, kUnit)}});
}

}

bool RaceChallengeRewardNode::init(const Reward* reward) {
    if (!Node::init()) return false;
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    setReward(reward);
    return true;
}

void RaceChallengeRewardNode::setReward(const Reward* reward) {
    removeAllChildren();
    if (!reward) return;
    put(this, frame(rewardIconFrame(reward)), {0, 25}, {.scale = 0.33f});
    // Unlimited lives go without the extra badge that other unlimited rewards get.
    if (reward->isUnlimited() && reward->getID() != RewardID::UnlimitedLives)
        put(this, frame("RewardIcon/Unlimited2.png"), {37, -5}, {.scale = 0.75f});
    // Leaves 5 free on either side of the 120 wide cell.
    shrinkTo(put(this, amountOf(reward), kAmountAt), kSize.width - 10);
}
