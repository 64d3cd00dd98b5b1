/*
 * Draws one goal as an icon with one of three marks: the count, a still tick or an animated tick.
 * The marks are made when first needed, and showing one hides the others. The count follows the
 * item's display number, which can lag behind the real one while pieces are still flying, so
 * updateNum asks for the displayed completion and showComplete for the real one.
 */
#include "puzzle/scene/GoalItemSprite.h"

#include "engine/actions/Actions.h"
#include "framework/presentation/layout/QNResSize.h"
#include "puzzle/model/play/GoalItem.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/words/Words.h"

namespace {
// In the points of the smallest screens.
constexpr Size kBox{70, 70};
constexpr float kSmallScale = 0.83f;

// The count's lower left corner, by its number of digits. They stand closer by so many design units.
constexpr Spot kCountAt[] = {{32, -92}, {20, -92}, {-12, -92}, {-42, -92}};
constexpr Vec2 kCountSpacing{-2, 0};

constexpr Spot kTickAt{0, -32};
constexpr Spot kNewTickAt{-20, -12};
constexpr Spot kNewTickOnSwanAt{-20, -24};
constexpr UISpineAnimationID kNewTick{1};

constexpr int kSqueezeTag = 1001;
}

// Defined here because the header only declares the classes that the RefPtr members hold.
GoalItemSprite::GoalItemSprite() = default;
GoalItemSprite::~GoalItemSprite() = default;

bool GoalItemSprite::init(GoalItem* item, bool small) {
    if (!item || !Node::init()) return false;
    goalItem = item;
    const float scale = small ? kSmallScale : 1;
    setContentSize(Size(Vec2(quarn2d::QNResSize::createSizeValue(kBox, quarn2d::QNResolutionType{3})) * scale));
    setOpacityCascading(true);
    iconSprite = put(this, frame("Goals/" + numeral(item->getID()) + ".png"), {}, {.scale = scale});
    // An item that is already complete gets the still tick, without the animation.
    item->isCompleted() ? showComplete() : updateNum();
    return true;
}

void GoalItemSprite::updateNum() {
    // A displayed goal that is complete keeps its tick; going on would bring the count back over
    // it.
    if (goalItem->isDisplayCompleted()) return;
    setVisibleIfAny(checkmark, false);
    setVisibleIfAny(completeAnimation, false);

    const std::string count = std::to_string(goalItem->getDisplayNum());
    if (!countLabel) {
        countLabel =
            put(this, digits(count, {"Goals/Num/"}), {}, {.anchor = At::BottomLeft, .scale = iconSprite->getScale()});
        countLabel->setCharacterOffset(kCountSpacing);
    }
    countLabel->setString(count);
    countLabel->setVisible(true);
    // \"7\" takes the first place and \"12\" the second, further left. Five characters still use
    // the fourth, as min(5, 4) - 1 = 3. The text is never empty, so the index cannot fall below 0.
    shift(countLabel, kCountAt[std::min(count.size(), std::size(kCountAt)) - 1]);
}

void GoalItemSprite::showComplete() {
    if (!goalItem->isCompleted()) return;
    setVisibleIfAny(countLabel, false);
    setVisibleIfAny(completeAnimation, false);
    if (!checkmark) {
        checkmark =
            put(this, frame("Goals/Checkmark.png"), kTickAt, {.anchor = At::Left, .scale = iconSprite->getScale()});
    }
    checkmark->setVisible(true);
}

void GoalItemSprite::playCollectAnim() {
    // Pieces may land faster than the squeeze ends. A second one would read a scale from the
    // middle of the first and leave the icon at that size. A small icon goes from 0.83 to about
    // 0.62, then 0.95, and back to 0.83.
    if (iconSprite->getActionByTag(kSqueezeTag)) return;
    const float scale = iconSprite->getScale();
    iconSprite->runAction(tagged(kSqueezeTag, sequence({
                                                  sineInOut(scaleTo(0.06f, 0.75f * scale)),
                                                  sineInOut(scaleTo(0.1f, 1.15f * scale)),
                                                  sineInOut(scaleTo(0.073f, scale)),
                                              })));
}

void GoalItemSprite::playCompleteAnim() {
    setVisibleIfAny(countLabel, false);
    setVisibleIfAny(checkmark, false);
    const Vec2 place = pointIn(this, goalItem->getID() == GoalID::Swan ? kNewTickOnSwanAt : kNewTickAt);
    if (!showSkeleton(completeAnimation, this, SharedSkeletons::DailyBonusAni, place)) return;
    // A goal that never showed a count has no label to take the scale from, so it uses 1.
    completeAnimation->setScale(countLabel ? countLabel->getScale() : 1);
    playOnce(completeAnimation, kNewTick);
}
