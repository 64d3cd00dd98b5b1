/*
 * Shows a prize as a picture, with a badge for the amount unless it is a box or has no reward.
 * Each reload throws away the children and builds them again: prizeOf picks the picture and its
 * measure, reloadItemCfg stacks picture and badge, and writeAmount fills the badge. The tag, set
 * once in init, selects the measures and text sizes for every later reload. The locked state is
 * kept, so that a reload with a new config alone can use it again.
 */
#include "events/collect/MysteryRewardNode.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/player/UserData.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

// How large a picture is, and how far its middle lies above that of the badge.
struct Measure {
    float scale;
    float height;
};
struct Style {
    Measure grandPrize;
    Measure box;
    // Coins and the multiplier have smaller pictures than the rest.
    Measure small;
    Measure other;

    float fontSize;
    // Replaces fontSize for the unit of a time, in the Cjk languages and in Vietnamese.
    float cjkUnitSize;
    float outline;
    float textWidth;
    float countY;
    float timeY;
    const char* unlimitedSign;
    float signY;
};
constexpr Style kSmall{{0.42f, 120},
                       {0.63f, 60},
                       {0.614f, 60},
                       {0.46f, 60},
                       40,
                       36,
                       4,
                       128,
                       0.5f,
                       1.5f,
                       "MysteryProgress/Unlimited.png",
                       -2};
constexpr Style kLarge{
    {0.58f, 120}, {1, 100}, {1, 78}, {0.7f, 100}, 48, 42, 5, 188, -1, 2, "TreasureMysteryAlert/Unlimited.png", -2.5f};

struct Badge {
    const char* frame;
    Color4 edge;
};
constexpr Badge kLargeBadge{"RewardIcon/NumBG.png", {200, 25, 51}};
constexpr Badge kLockedBadge{"MysteryProgress/NumBGGray.png", {113, 109, 105}};
constexpr Badge kOpenBadge{"MysteryProgress/NumBGGreen.png", {9, 136, 15}};
constexpr const char* kGrandBadge = "MysteryProgress/NumBGPurple.png";
constexpr DigitStyle kGrandDigits{"MysteryProgress/PurpleNum/", 0, 14};

const Style& styleOf(MysteryRewardTag tag) { return tag == MysteryRewardTag::Large ? kLarge : kSmall; }

const Badge& badgeOf(MysteryRewardTag tag, bool locked) {
    // The large badge looks the same whether locked or not.
    return tag == MysteryRewardTag::Large ? kLargeBadge : locked ? kLockedBadge : kOpenBadge;
}

struct Prize {
    std::string name;
    Measure measure;
};

// The order of the tests decides. The last stage shows the grand prize's picture whatever its
// config holds, a box comes before the rewards inside it, and only then does the first reward
// count.
Prize prizeOf(const TreasureCollectItemCfg* cfg, bool isLast, const Style& style) {
    if (isLast) return {"Coin2", style.grandPrize};
    if (cfg->getBoxID() != 0) return {"Box" + std::to_string(cfg->getBoxID()), style.box};
    const Reward* reward = cfg->getFirstReward();
    if (!reward) return {"", style.other};
    const RewardID id = reward->getID();
    if (id == RewardID::Coin) return {"Coin", style.small};
    // Unlimited lives keep their own picture, while other rewards may be pictured by another ID.
    // The measure below still goes by the reward's own ID, not by the pictured one.
    const RewardID pictured = id == RewardID::UnlimitedLives ? id : reward->getDisplayRewardID();
    return {std::to_string(static_cast<int>(pictured)),
            id == RewardID::UnlimitedMultiplier ? style.small : style.other};
}

Node* timeOf(const Reward* reward, const Style& style, const TextStyle& numbers) {
    const TimedAmount time = timedAmount(reward->getNum());
    const RowItem number{literal(time.number, numbers), style.timeY};
    // The unit does not use the number font. On a small badge it has size 40, or 36 in the
    // languages with their own unit size.
    const RowItem unit{
        literal(time.unit, numbers.inFont(nullptr).sized(Fit(style.fontSize, (Cjk | Vi)(style.cjkUnitSize)))),
        style.timeY};
    // Number, unit and sign share this one width: 128 on a small badge, 188 on a large one.
    const RowStyle tight{.maxWidth = style.textWidth};
    // These two have the sign in their pictures.
    if (reward->getID() == RewardID::UnlimitedLives || reward->getID() == RewardID::UnlimitedMultiplier)
        return row({number, unit}, tight);
    return row({number, unit, {frame(style.unlimitedSign), style.signY, 3}}, tight);
}

}

MysteryRewardNode::MysteryRewardNode() = default;
MysteryRewardNode::~MysteryRewardNode() = default;

bool MysteryRewardNode::init(TreasureCollectItemCfg* cfg, MysteryRewardTag size, bool locked) {
    // Must be set before the reload, which reads it for the style and the badge.
    tag = size;
    setOpacityCascading(true);
    reloadItemCfg(cfg, locked);
    return true;
}

void MysteryRewardNode::reloadItemCfg2(Ref* object) {
    // A null object fails the cast too, so the node cannot be emptied this way. The locked state
    // stays as it was.
    if (auto* cfg = dynamic_cast<TreasureCollectItemCfg*>(object)) reloadItemCfg(cfg);
}

void MysteryRewardNode::reloadItemCfg(TreasureCollectItemCfg* cfg, bool locked) {
    // Held by a RefPtr, so the config lives at least as long as the node shows it.
    itemCfg = cfg;
    displayLocked = locked;
    removeAllChildren();
    // Null leaves a node without children; its content size stays what it was.
    if (!cfg) return;

    const bool isLast = DataManager::currentUser()->getTreasureCollect()->isLastCollectItem(cfg);
    const Prize prize = prizeOf(cfg, isLast, styleOf(tag));
    const float scale = prize.measure.scale;
    Sprite* icon = frame(prize.name.empty() ? "" : "RewardIcon/" + prize.name + ".png");
    // Leaving here also keeps a missing first reward away from writeAmount, which uses it without
    // a test.
    if (cfg->getBoxID() != 0 || !cfg->getFirstReward()) {
        setContentSize(icon->getContentSize());
        put(this, icon, {}, {.scale = scale});
        return;
    }

    // The grand prize's badge shrinks with its picture.
    Sprite* badge = frame(isLast ? kGrandBadge : badgeOf(tag, locked).frame);
    const float badgeScale = isLast ? scale : 1;
    // From the bottom up: half the badge, the way between the two middles, half the picture. For a
    // small coin with a badge 60 high and a picture 200 high this is 30 + 60 + 0.614 * 100 =
    // 151.4. The first two parts shrink together with the grand prize's badge.
    const float height = badgeScale * (prize.measure.height + layoutHeight(badge) / 2) + scale * layoutHeight(icon) / 2;
    setContentSize(fitted(Size(badgeScale * layoutWidth(badge), height)));
    put(this, icon, {}, {.from = At::Top, .anchor = At::Top, .scale = scale});
    put(this, badge, {}, {.from = At::Bottom, .anchor = At::Bottom, .scale = badgeScale});
    writeAmount(badge, cfg->getFirstReward(), isLast);
}

void MysteryRewardNode::writeAmount(Sprite* badge, const Reward* reward, bool grandPrize) const {
    const Style& style = styleOf(tag);
    const TextStyle numbers{
        .font = kNumberFont, .size = style.fontSize, .outline = {badgeOf(tag, displayLocked).edge, style.outline}};
    const std::string amount = reward->getID() == RewardID::Coin ? StringUtil::to_string_with_space(reward->getNum())
                                                                 : "x" + std::to_string(reward->getNum());
    // Tested before the grand prize, so a reward that runs for a time is written as a time even on
    // the last stage.
    if (reward->isUnlimited()) {
        put(badge, timeOf(reward, style, numbers));
    } else if (grandPrize) {
        put(badge, digits(amount, kGrandDigits), {0, -12});
    } else {
        // Only this form is shrunk here; a time is limited by its row, and the grand prize's
        // digits are pictures with no limit set.
        shrinkTo(put(badge, literal(amount, numbers), {0, style.countY}), style.textWidth);
    }
}
