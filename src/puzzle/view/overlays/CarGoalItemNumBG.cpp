/*
 * Shows one of three things on a badge: the number still wanted, a tick, or the animation that
 * draws the tick. Each method that shows one hides the other two. The number follows the display
 * count, while the tick asks whether the item is really completed, so the two can change at
 * different moments.
 */
#include "puzzle/view/overlays/CarGoalItemNumBG.h"

#include "ui/animation/SharedSkeletons.h"
#include "ui/util/Fitted.h"
#include "ui/words/Texts.h"

namespace {
constexpr TextStyle kCount{.font = kNumberFont, .size = 48, .outline = {{189, 74, 34}, 4}};
constexpr Vec2 kCountOffset{0, 8.5f};
// By the digits of the count that it began with.
constexpr float kCountScales[] = {1, 0.88f, 0.68f};

constexpr Vec2 kTickOffset{2, 8.5f};
constexpr UISpineAnimationID kCheckmark{1};
// From the badge's left edge and from its middle.
constexpr Vec2 kCheckmarkPosition{16, 14};
constexpr float kCheckmarkScale = 0.42f;
}

// Both are defined here because the header only declares Label, and its RefPtr member may need the
// full type.
CarGoalItemNumBG::CarGoalItemNumBG() = default;
CarGoalItemNumBG::~CarGoalItemNumBG() = default;

bool CarGoalItemNumBG::init(CarGoalItem* item) {
    if (!item || !Node::init()) return false;
    goalItem = item;
    badgeSprite = addSprite(this, "Elements/CarNumBG.png", {});
    // The node takes its size from the badge, and only then does middleOf give the place for the
    // badge.
    setContentSize(badgeSprite->getContentSize());
    badgeSprite->setPosition(middleOf(this));
    // Set on the badge and on the node, so that a fade of the node reaches the label and the tick.
    badgeSprite->setOpacityCascading(true);
    setOpacityCascading(true);
    item->isCompleted() ? showComplete() : updateNum();
    return true;
}

void CarGoalItemNumBG::updateNum() {
    // Keeps the last number instead of showing 0, until the tick or the animation takes over.
    if (goalItem->isDisplayCompleted()) return;
    setVisibleIfAny(checkmark, false);
    setVisibleIfAny(completeAnimation, false);
    std::string count = numeral(goalItem->getDisplayNum());
    // Only the text changes here. A count that began at 120 keeps the scale 0.68 when it falls to
    // 99.
    if (countLabel) return countLabel->setString(count);

    countLabel = literal(count, kCount);
    countLabel->setPosition(middleOf(this) + fitted(kCountOffset));
    countLabel->setScale(entryOf(kCountScales, std::min(count.size(), std::size(kCountScales))));
    badgeSprite->addChild(countLabel);
}

void CarGoalItemNumBG::showComplete() {
    if (!goalItem->isCompleted()) return;
    setVisibleIfAny(countLabel, false);
    setVisibleIfAny(completeAnimation, false);
    showSprite(checkmark, badgeSprite, "Elements/CarRight.png", middleOf(this) + fitted(kTickOffset));
}

void CarGoalItemNumBG::playCompleteAnim() {
    setVisibleIfAny(countLabel, false);
    setVisibleIfAny(checkmark, false);
    // Kept after it has played, so it is not started a second time.
    if (completeAnimation) return;
    completeAnimation = addSkeleton(badgeSprite, SharedSkeletons::DailyBonusAni,
                                    Vec2(0, middleOf(this).y) + fitted(kCheckmarkPosition));
    if (!completeAnimation) return;
    completeAnimation->setScale(kCheckmarkScale);
    playOnce(completeAnimation, kCheckmark);
}
