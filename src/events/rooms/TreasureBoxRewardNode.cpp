/*
 * Draws one reward as a shrunken icon with either a time banner or a count on it. init keeps the
 * reward and calls reload, which removes the children and builds them anew, so it can be called
 * again at will.
 */
#include "events/rooms/TreasureBoxRewardNode.h"

#include "data/player/rewards/Reward.h"
#include "rewards/nodes/RewardIcons.h"
#include "ui/words/Words.h"

namespace {

constexpr float kIconScale = 0.4f;

// These stand on the icon, and so are in its larger lengths.
constexpr TextStyle kTime{.size = 68, .outline = {{207, 56, 82}, 8}};
constexpr TextStyle kCount{.font = kNumberFont, .size = 56, .outline = {{168, 88, 56}, 7}};
constexpr Vec2 kBannerAt(0, -120);
// The bomb's fuse would make it look off centre.
constexpr Vec2 kUnlimitedBombShift(10, -8);

void putTime(Node* icon, const Reward* reward, const Vec2& at) {
    Sprite* banner = put(icon, frame("RewardIcon/UnlimitedBG.png"), at, {.anchor = {0.46f, 0.5f}});
    Sprite* sign = frame("RewardIcon/Unlimited.png");
    LabelExt* time = literal(reward->getNumString(), kTime);
    // Each moves by half the other's width, which centres the pair; the time goes 12 further left
    // to keep a gap.
    put(banner, sign, {layoutWidth(time) / 2, -5});
    put(banner, time, {-layoutWidth(sign) / 2 - 12, -2});
}

}

TreasureBoxRewardNode::TreasureBoxRewardNode() = default;
TreasureBoxRewardNode::~TreasureBoxRewardNode() = default;

bool TreasureBoxRewardNode::init(Reward* shown) {
    reward = shown;
    setOpacityCascading(true);
    reload();
    return true;
}

void TreasureBoxRewardNode::reload() {
    removeAllChildren();
    // Without a reward the node stays empty and keeps the size it had.
    if (!reward) return;

    const RewardID id = reward->getID();
    Sprite* icon = frame(rewardIconFrame(reward));
    setContentSize(icon->getContentSize() * kIconScale);
    const Vec2 offset = id == RewardID::UnlimitedBoosterBomb ? kUnlimitedBombShift : Vec2();
    put(this, icon, offset, {.scale = kIconScale});

    // The banner is placed in the icon's own lengths, so the bomb's shift of (10, -8) is taken
    // back as (25, -20), which puts the banner at (-25, -100).
    if (reward->isUnlimited()) return putTime(icon, reward, kBannerAt - offset / kIconScale);
    put(icon, literal("x" + std::to_string(reward->getNum()), kCount), {id == RewardID::BoosterBomb ? -15 : -5, -100},
        {.from = At::Right, .scale = 1.9f});
}
