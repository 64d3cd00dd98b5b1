/*
 * Builds the bubble in two forms: a grid of a box's rewards, topped by the avatar and its frame
 * while that is locked, or a wrapped message. Both start with loadCommon(), which sizes and
 * anchors the node and draws the body and the arrow. Each reward in the grid is a node of its own,
 * with an icon over its amount.
 */
#include "offers/valentine/ValentineDetailBubble.h"

#include "data/offers/holiday/ValentineOfferBoxConfig.h"
#include "offers/OfferParts.h"
#include "rewards/nodes/DetailBubble.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr float kArrowHeight = 18.5f;
constexpr int kColumns = 4;
// These languages share a taller message bubble, 280 instead of 230, and closer lines, 3 instead
// of 7.
constexpr Languages kWordy = Pt | Es | It | Fr | Id;
constexpr Fit kMessageHeight(230, Ru(330), kWordy(280));
constexpr TextStyle kMessage{.size = Fit(55, (Ru | Chinese | De | Ko | Vi)(53), Ja(48), Th(60)),
                             .color = {195, 99, 37},
                             .wrap = Fit(600, (Chinese | Ko)(450), Th(560)),
                             .lineSpacing = Fit(7, Ru(-2), kWordy(3))};

constexpr TextStyle kUnit{.size = Fit(42, (Cjk | Vi)(38)), .color = {255, 247, 28}, .outline = {{166, 82, 25}, 5}};
constexpr TextStyle kAmount = kUnit.sized(42).inFont(kNumberFont);

// The defaults serve rewards that kIcons does not list.
struct Icon {
    RewardID id = RewardID::None;
    float scale = 0.36f;
    Vec2 at = {-1, 23};
};
constexpr Icon kIcons[] = {
    {RewardID::Coin, 0.36f, {-1, 26}},           {RewardID::BoosterRowCol, 0.33f, {-2, 27}},
    {RewardID::BoosterRainbow, 0.33f, {-2, 27}}, {RewardID::Hammer, 0.33f, {-2, 27}},
    {RewardID::BoosterBomb, 0.35f, {2.5f, 23}},  {RewardID::HammerCross, 0.32f, {6, 21}},
    {RewardID::HammerColor, 0.34f, {10, 17}},
};

// Coins show the bare number and other counted rewards get an x, so three hammers read x3. For an
// unlimited reward the number is a duration, which is split into a figure and its unit.
Node* amountOf(const Reward* reward) {
    if (!reward->isUnlimited())
        return literal((reward->getID() == RewardID::Coin ? "" : "x") + std::to_string(reward->getNum()), kAmount);
    const TimedAmount time = timedAmount(reward->getNum());
    return row({{literal(time.number, kAmount)}, {literal(time.unit, kUnit), Fit(0, (Zht | Ja)(-2), Vi(-1))}},
               {.maxWidth = 150});
}

}

ValentineDetailBubble* ValentineDetailBubble::createLockHint() { return createMessage(uiText("Valentine.Hint.Lock")); }

bool ValentineDetailBubble::init(ValentineOfferBoxConfig* box, bool avatarLocked) {
    // Without a box or rewards the node is still created, but nothing is drawn on it.
    if (!box || box->getRewards().empty()) return true;
    const float height = avatarLocked ? 600 : 450;
    loadCommon({700, height}, 0.5f);
    Node* inner = put(
        this, stretchedPicture("Alert/TreasureMysteryAlert/DetailBubble2.webp", {80, 80, 72, 51}, {670, height - 30}));
    if (avatarLocked) {
        putLooping(inner, SharedSkeletons::AvatarAni11, kAvatarIdle, {99, 179}, {.scale = 0.41f});
        putLooping(inner, SharedSkeletons::FrameAni8, kAvatarIdle, {-110, 179}, {.scale = 0.38f});
    }
    int index = 0;
    for (Reward* reward : box->getRewards()) {
        // Cells are counted from the bottom left, so the extra 150 of height for the avatar leaves
        // them in place. Index 5 is column 1 of row 1: 125 + 137.5 = 262.5 across and 295.5 - 172
        // = 123.5 up. A third row would fall below the picture.
        put(inner, ValentineDetailRewardNode::create(reward),
            Vec2(125, 295.5f) + cellOf(index++, kColumns, {137.5f, -172}), {.from = At::BottomLeft});
    }
    return true;
}

bool ValentineDetailBubble::init(const std::string& message) {
    put(loadCommon({680, kMessageHeight.get()}, 0.87f), literal(message, kMessage), {0, Fit(2, (Zht | Ja | Vi)(0))});
    return true;
}

// The tip sets both the anchor and the arrow's place, so the arrow points at the spot where the
// bubble is put. The arrow's height is added to the node's: a message of 230 makes it 248.5 tall.
// Returns the body, for content to be put on.
Node* ValentineDetailBubble::loadCommon(const Size& size, float tip) {
    setContentSize(fitted(Size(size.width, size.height + kArrowHeight)));
    setAnchorPoint({tip, 0});
    setOpacityCascading(true);
    Node* outer = put(this, detailBubblePicture(size));
    put(this, picture("ValentineOffer/DetailArrow.webp"), {0, -10},
        {.from = {tip, 0}, .anchor = At::Top, .rotation = 180});
    return outer;
}

bool ValentineDetailRewardNode::init(Reward* reward) {
    setContentSize(fitted(Size(120, 160)));
    setOpacityCascading(true);
    const Icon* found = std::ranges::find(kIcons, rewardPictureID(reward), &Icon::id);
    const Icon icon = found == std::end(kIcons) ? Icon() : *found;
    put(this, rewardIcon(reward), icon.at, {.scale = icon.scale});
    put(this, amountOf(reward), {0, -52});
    return true;
}
