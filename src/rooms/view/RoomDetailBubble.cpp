/*
 * Builds a bubble with the rewards of a room in one row, each an icon with a time badge or an
 * amount on it, under a title and with an arrow at the top or the bottom. init makes all of it in
 * one go, and fails for a room that has no rewards.
 */
#include "rooms/view/RoomDetailBubble.h"

#include "rooms/model/RoomData.h"
#include "ui/words/Words.h"

namespace {

constexpr Size kSizeForOne{222, 269};
constexpr float kWidthForMore = 180;
constexpr Rect kStretched{79, 126, 44, 67};
constexpr Vec2 kFirstIconAt{111, 116};
constexpr float kIconStep = 165, kIconScale = 0.36f;
constexpr float kTitleMargin = 124;

constexpr Color4 kBrown{185, 97, 17};
constexpr TextStyle kTitle{.size = 46, .color = kBrown};
constexpr TextStyle kCount{.font = kNumberFont, .size = 56, .outline = {kBrown, 7}};
constexpr TextStyle kLivesTime = kCount.inFont(nullptr).sized(48);
constexpr TextStyle kBoosterTime{.size = 68, .outline = {{207, 56, 82}, 8}};

// The bomb's fuse takes its picture off the middle.
constexpr Vec2 kBombShift{10, -8};

void addTimeBadge(Node* icon, const Reward* reward, const Vec2& offset) {
    Sprite* badge = put(icon, frame("RewardIcon/UnlimitedBG.png"), Vec2(0, -120) + offset,
                        {.anchor = {0.46f, 0.5f}, .scale = 0.8f});
    Sprite* mark = frame("RewardIcon/Unlimited.png");
    const float markWidth = layoutWidth(mark);
    LabelExt* time = literal(reward->getNumString(), kBoosterTime);
    // The time and the mark share the badge around its middle, each moved aside by half the
    // other's width: a time 100 wide and a mark 40 wide put the mark at 50 and the time at -36.
    put(badge, mark, {layoutWidth(time) / 2, -5}, {.scale = 1.3f});
    put(badge, time, {-markWidth / 2 - 16, -2});
}

void addAmount(Node* icon, const Reward* reward) {
    LabelExt* amount = reward->getID() == RewardID::UnlimitedLives
                           ? literal(reward->getNumString(), kLivesTime)
                           : literal("x" + std::to_string(reward->getNum()), kCount);
    const float x = reward->getID() == RewardID::BoosterBomb ? -20 : -10;
    put(icon, amount, {x, -100}, {.from = At::Right, .scale = 1.9f});
}

void addReward(Node* background, const Reward* reward, const Vec2& at) {
    const Vec2 offset = reward->getID() == RewardID::UnlimitedBoosterBomb ? kBombShift : Vec2();
    Sprite* icon = frame("RewardIcon/" + std::to_string(static_cast<int>(reward->getDisplayRewardID())) + ".png");
    put(background, icon, at + offset, {.from = At::BottomLeft, .scale = kIconScale});
    // The badge hangs on the icon, whose scale is 0.36, so the bomb's shift of {10, -8} is taken
    // back there as about {-27.8, 22.2}, and the badge stays in line with the others.
    reward->isUnlimitedPropBooster() ? addTimeBadge(icon, reward, offset * (-1 / kIconScale)) : addAmount(icon, reward);
}

}

bool RoomDetailBubble::init(RoomData* room, bool arrowOnTop) {
    const RoomRewardCfg* cfg = room ? room->getRoomRewardCfg() : nullptr;
    if (!cfg || cfg->getRewards().empty() || !Node::init()) return false;
    const RefVector<Reward>& rewards = cfg->getRewards();
    // Three rewards give 222 + 2 * 180 = 582. The subtraction is unsigned and relies on the check
    // above that the list is not empty.
    const Size size(kSizeForOne.width + (rewards.size() - 1) * kWidthForMore, kSizeForOne.height);
    setContentSize(fitted(size));
    setOpacityCascading(true);

    Node* background = put(this, stretchedFrame("MainRoomLayer/DetailBG.png", kStretched, size));
    if (arrowOnTop) {
        put(background, frame("MainRoomLayer/DetailArrow2.png"), {0, -6}, {.from = At::Top});
    } else {
        put(background, frame("MainRoomLayer/DetailArrow.png"), {}, {.from = At::Bottom});
    }
    shrinkTo(put(background, text("Common.YouWillGet", kTitle), {0, -50}, {.from = At::Top}),
             size.width - kTitleMargin);
    for (std::size_t i = 0; i < rewards.size(); ++i)
        addReward(background, rewards[i], kFirstIconAt + Vec2(i * kIconStep, 0));
    return true;
}
