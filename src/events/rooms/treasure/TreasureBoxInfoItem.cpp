/*
 * Draws a bubble that grows with the number of rewards, and fits the title and the arrow to its
 * size. The contents can be replaced at any time, which measures everything again, while a change
 * of language only renews the texts.
 */
#include "events/rooms/treasure/TreasureBoxInfoItem.h"

#include "data/player/rewards/Reward.h"
#include "events/rooms/TreasureBoxRewardNode.h"
#include "events/rooms/treasure/TreasureBoxContents.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

namespace {

constexpr Size kSizeForOne(222, 291);
constexpr float kWidthOfAnother = 180;
constexpr Vec2 kFirstReward(115, 126);
constexpr float kRewardStep = 170;
constexpr TextStyle kTitle{.size = 46, .color = {195, 99, 37}};
constexpr float kTitleMargins = 124;

}

bool TreasureBoxInfoItem::init(TCBoxData* box) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    background = put(this, stretchedPicture("TreasureLayer/DetailBG.webp", {82, 128, 100, 100}, kSizeForOne), {},
                     {.from = At::BottomLeft, .anchor = At::BottomLeft});
    arrow = put(background, frame("TreasureRoomLayer/DetailArrow.png"));
    titleLabel = put(background, literal("", kTitle));
    reloadRewards(box);
    listen(this, kEventLanguageChanged, [this] { languageChanged(); });
    return true;
}

void TreasureBoxInfoItem::reloadRewards(TCBoxData* box) {
    // Without a box the old contents stay.
    if (!box) return;
    // The list is emptied before the loop, because its size gives each new node its place: 115,
    // 285, 455 and so on.
    for (Node* node : std::exchange(rewardNodes, {})) node->removeFromParent();
    for (Reward* reward : contentsOf(box)) {
        const Vec2 place = kFirstReward + Vec2(kRewardStep * rewardNodes.size(), 0);
        rewardNodes.push_back(put(this, TreasureBoxRewardNode::create(reward), place, {.from = At::BottomLeft}));
    }
    // Three rewards make it 222 + 2 * 180 = 582 wide. The signed size matters for an empty list,
    // where an unsigned one would wrap round.
    setContentSize(
        fitted(Size(kSizeForOne.width + kWidthOfAnother * (std::ssize(rewardNodes) - 1), kSizeForOne.height)));
    background->setContentSize(getContentSize());
    // These hang on the background's edges, so they follow its resizing.
    shift(arrow, {0, 6}, At::Bottom);
    reloadTitle();
}

void TreasureBoxInfoItem::reloadTitle() {
    // The style is set again first, so that the text is shrunk from its full size.
    restyle(titleLabel, kTitle);
    titleLabel->setString(uiText("Common.YouWillGet"));
    shrinkTo(titleLabel, unfitted(getContentSize().width) - kTitleMargins);
    shift(titleLabel, {0, -45}, At::Top);
}

void TreasureBoxInfoItem::languageChanged() {
    reloadTitle();
    for (TreasureBoxRewardNode* node : rewardNodes) node->reload();
}
