/*
 * Draws one reward of a holiday gift: its icon at the left and its amount beside it. A merge item
 * brings its own sprite, scaled to fit; other rewards get their picture, placed by a table. The
 * amount is a count or a time, written in the style that the ink selects and shrunk to the room
 * that is left.
 */
#include "offers/holiday/ChristmasGiftRewardNode.h"

#include "data/player/rewards/Reward.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"
#include "offers/OfferParts.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Words.h"

namespace {

using enum RewardID;

constexpr Size kSize(240, 120);
constexpr float kAmountY = -21.5f;
constexpr Fit kUnitSize(60, (Cjk | Vi)(57));
constexpr Fit kUnitY(0, (Zht | Ja)(-3), Vi(-1.5f));

// In the order of the inks.
struct Writing {
    TextStyle style;
    float margin = 0;
};
// Indexed by the value of `Ink`, so a new ink needs its entry at the same place.
constexpr Writing kWritings[] = {{{.size = 60, .color = {195, 99, 37}}},
                                 {{.size = 60, .outline = {{115, 0, 140}, 6}}, 15},
                                 {{.size = 60, .color = {191, 54, 0}}}};

struct Icon {
    RewardID counted = None;
    RewardID timed = None;
    float scale = 0.38f;
    Vec2 at = {-57.5f, 0};
};
constexpr Icon kIcons[] = {
    {Lives, UnlimitedLives, 0.4f, {-53.5f, 4}},
    {BoosterBomb, UnlimitedBoosterBomb, 0.4f},
    {BoosterRowCol, UnlimitedBoosterRowCol, 0.37f, {-58.5f, -1}},
    {BoosterRainbow, UnlimitedBoosterRainbow, 0.37f, {-58.5f, -2.5f}},
    {Hammer, UnlimitedHammer, 0.38f, {-62.5f, 1.5f}},
    {HammerCross, UnlimitedHammerCross, 0.38f, {-46, 1}},
    {HammerColor, UnlimitedHammerColor, 0.39f, {-50, -0.5f}},
};

// Counted and timed forms share a row. A reward without one gets the defaults of `Icon`.
Icon iconOf(RewardID id) {
    const Icon* icon =
        std::ranges::find_if(kIcons, [id](const Icon& each) { return id == each.counted || id == each.timed; });
    return icon == std::end(kIcons) ? Icon() : *icon;
}

// An unlimited reward's number is a length of time, so it is split into number and unit; the
// others read like "x3".
Node* amountOf(const Reward* reward, const TextStyle& style) {
    if (!reward->isUnlimited()) return literal("x" + std::to_string(reward->getNum()), style.inFont(kNumberFont));
    const TimedAmount time = timedAmount(reward->getNum());
    return row(
        {{literal(time.number, style.inFont(kNumberFont))}, {literal(time.unit, style.sized(kUnitSize)), kUnitY}});
}

}

bool ChristmasGiftRewardNode::init(Reward* reward, float labelOffset, Ink ink) {
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    reward->getID() == RewardID::MergeItem ? addMergeIcon(reward) : addIcon(reward);
    const Writing& writing = kWritings[static_cast<int>(ink)];
    // The text may run from `labelOffset` to the right edge, less the margin. With an offset of 10
    // and the second style that is 120 - 10 - 15 = 95.
    shrinkTo(put(this, amountOf(reward, writing.style), {labelOffset, kAmountY}, {.anchor = At::Left}),
             kSize.width / 2 - labelOffset - writing.margin);
    return true;
}

void ChristmasGiftRewardNode::addIcon(const Reward* reward) {
    const Icon icon = iconOf(rewardPictureID(reward));
    put(this, rewardIcon(reward), icon.at, {.scale = icon.scale});
    // Unlimited lives go without this extra sign.
    if (reward->isUnlimited() && reward->getID() != UnlimitedLives)
        put(this, frame("RewardIcon/Unlimited2.png"), {0.5f, 18}, {.scale = 0.9f});
}

void ChristmasGiftRewardNode::addMergeIcon(const Reward* reward) {
    const MergeItemCfg* cfg = reward->getMergeItem() ? reward->getMergeItem()->getMergeItemCfg() : nullptr;
    // Without a configuration there is no icon, but the amount is still written.
    if (!cfg) return;
    MergeItemSprite* icon = MergeItemSprite::create(reward->getMergeItem());
    // The room is 264 by 132, a tenth more than the node. The scale is capped at 1, so small items
    // are not enlarged; one 330 wide and 132 high gets 0.8.
    const Size room = kSize * 1.1f;
    put(this, icon, Icon().at,
        {.anchor = cfg->getCenterAnchor(),
         .scale = std::min({1.f, room.width / layoutWidth(icon), room.height / layoutHeight(icon)})});
}
