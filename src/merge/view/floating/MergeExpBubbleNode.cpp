/*
 * Draws a number that runs after its target: `shownNum` is what is seen, `targetNum` where it is
 * heading, and the model's own count changes separately. setTargetExpDisplay() schedules
 * doUpdateNum(), which counts frame by frame and unschedules itself on arrival. dismiss() ends the
 * counting and fades icon and plate along with the burst.
 */
#include "merge/view/floating/MergeExpBubbleNode.h"

#include "merge/view/MapParts.h"
#include "merge/view/MergeSkeletons.h"

#include <algorithm>

namespace {

constexpr UISpineAnimationID kExperience{737};
constexpr Size kPlateSize{240, 68};
constexpr Rect kPlateMiddle{43.9f, 30.4f, 3.4f, 3.4f};
constexpr float kPlateMargin = 24;
constexpr DigitStyle kNumber{"MergeUI/BubbleNum/"};
constexpr int kHitTag = 105;

}

bool MergeExpBubbleNode::init(MergeExpBubble* shown, int initialNumber) {
    bubble = shown;
    if (!Node::init() || !bubble) return false;
    targetNum = initialNumber < 0 ? getExpNum() : initialNumber;
    shownNum = static_cast<float>(targetNum);
    initBall({.type = Type::Exp,
              .ball = "MergeUI/Bubble_Gold.png",
              .shadowScale = 1.16f,
              .shadowOffsetY = kBubbleShadowOffsetY,
              .appearing = UISpineAnimationID{738},
              .bursting = UISpineAnimationID{735},
              .shining = UISpineAnimationID{736}});
    icon = putLooping(content, MergeSkeletons::MergeNormalBubbleAni, kExperience, {}, {.z = kZOrderReward});
    plate = put(content, stretchedPicture("Merge/MergeUI/GoldBubbleNumBG.webp", kPlateMiddle, kPlateSize), {0, -30},
                {.from = At::Bottom, .z = kZOrderCount});
    numberLabel = put(plate, digits("", kNumber));
    updateDisplay();
    setPosition(bubble->getPosition());
    return true;
}

void MergeExpBubbleNode::updateDisplay() {
    // The cast cuts off the fraction, so 12.9 reads as 12 while counting.
    numberLabel->setString(std::to_string(static_cast<int>(shownNum)));
    // Leaves 240 - 2 * 24 = 192 for the digits; longer numbers are shrunk to fit.
    shrinkTo(numberLabel, kPlateSize.width - 2 * kPlateMargin);
}

int MergeExpBubbleNode::takeOutExpNum(int amount) {
    if (amount <= 0) return 0;
    const int taken = bubble->takeOutExpNum(amount);
    // Lowers the target by what was really taken: if 50 are asked for and the bubble gives 30, it
    // drops by 30.
    addTargetExpDisplay(-taken);
    return taken;
}

void MergeExpBubbleNode::setTargetExpDisplay(int value) {
    targetNum = value;
    // A bubble that is being dismissed notes the target but no longer counts.
    keepScheduled(this, !isDismissing(), &MergeExpBubbleNode::doUpdateNum);
}

// The target is below 0 while experience that was taken out has yet to arrive.
void MergeExpBubbleNode::doUpdateNum(float delta) {
    // A target of -20 counts down to 0 and stays there; when 50 then arrive, it counts up to 30.
    // At 100 points a second that takes 0.3 seconds.
    if (countTowards(shownNum, static_cast<float>(std::max(targetNum, 0)), delta * kUpdateNumSpeed))
        unschedule(&MergeExpBubbleNode::doUpdateNum);
    updateDisplay();
}

void MergeExpBubbleNode::runExpHitAction() {
    runAnew(content, kHitTag, squashes({{0.1f, 1.2f}, {0.167f, 0.95f}, {0.166f, 1}}));
}

void MergeExpBubbleNode::showAddExpNum(int amount) {
    // The label goes into the parent, so that it rises on its own and does not bob or burst with
    // the bubble. Without a parent there is nowhere to put it.
    if (amount < 1 || !getParent()) return;
    Node* label = put(getParent(), digits("+" + std::to_string(amount), kNumber), {}, {.z = getZOrder()});
    label->setPosition(getPosition() + Vec2(0, getContentSize().height / 4));
    label->setOpacity(0);
    // The three fading steps add up to 0.667 seconds, the length of the rise.
    label->runAction(sequence(
        {spawn({sineOut(moveBy(0.667f, fitted(0, 180))), sequence({fadeIn(0.233f), delay(0.2f), fadeOut(0.234f)})}),
         removeSelf()}));
}

void MergeExpBubbleNode::dismiss() {
    // Has to come before the base call, which sets the very state that is asked for here.
    if (isDismissing()) return;
    MergeBubbleNode::dismiss();
    unschedule(&MergeExpBubbleNode::doUpdateNum);
    for (Node* part : {icon, plate}) {
        if (part) part->runAction(sineInOut(fadeOut(0.1f)));
    }
}
