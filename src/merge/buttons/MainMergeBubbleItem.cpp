/*
 * Shows a MergeBubble as a button on a cushion, with a badge for the number of its items. Two
 * nodes share the motion: spriteNode carries everything and scales when the button appears, leaves
 * or is touched, while the holder inside it carries the bubble and the badge and takes the
 * wobbles. The cushion therefore stays out of the wobbles. Changes of the display pass through
 * here to bubbleNode, unless they are paused.
 */
#include "merge/buttons/MainMergeBubbleItem.h"

#include "merge/model/bubbles/MergeBubble.h"
#include "merge/view/MergeSkeletons.h"
#include "merge/view/floating/MergeButtonBubbleNode.h"
#include "ui/buttons/ItemParts.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

constexpr Size kSize{230, 270};
// From the lower left corner.
constexpr Spot kCushionAt{115, 51};
constexpr Spot kHolderAt{117, 159};
// From the middle of the bubble.
constexpr Vec2 kBadgeAt{98, 63};
constexpr float kBadgeBob = 7.8f;
constexpr int kBobTag = 100;
constexpr float kShrinkTime = 0.1f;

constexpr Flourish kAppearing{
    .file = MergeSkeletons::MergeNormalBubbleAni, .animation = UISpineAnimationID{739}, .z = 0};
constexpr Flourish kBursting{
    .file = MergeSkeletons::MergeNormalBubbleAni, .animation = UISpineAnimationID{735}, .z = 0};

}

MainMergeBubbleItem::MainMergeBubbleItem() = default;

MainMergeBubbleItem::~MainMergeBubbleItem() = default;

bool MainMergeBubbleItem::init(MergeBubble* bubble, bool startsEmpty, const Callback& callback) {
    if (!MainMenuItem::init(Type::MergeBubble, group(kSize), callback)) return false;
    mergeBubble = bubble;
    put(spriteNode, frame("MainTopInfo/BubbleCushion.png"), kCushionAt, {.from = At::BottomLeft});
    holder = put(spriteNode, group(), kHolderAt, {.from = At::BottomLeft});
    // The place is marked on an empty node beside the holder, so that it does not move with a
    // wobble.
    markPlace(put(spriteNode, group(), kHolderAt, {.from = At::BottomLeft}), Place::MergeBubble);
    // The holder places the bubble here, so its own position is cleared. The bubble must not be
    // null.
    bubble->setPosition({});
    bubbleNode = put(holder, MergeButtonBubbleNode::create(bubble, startsEmpty));
    bubbleNode->setOpacityCascading(true);
    // The style comes first, as createReminderNode reads it. The idle action comes last, since it
    // can only bob a badge that exists.
    setStyle(Style::Number);
    updateReminder(false);
    runIdleAction();
    return true;
}

int MainMergeBubbleItem::getReminderNum() { return static_cast<int>(mergeBubble->getItems().size()); }

Vec2 MainMergeBubbleItem::getReminderPosition() { return fitted(kBadgeAt); }

void MainMergeBubbleItem::createReminderNode() {
    reminderNode = put(holder, MainItemReminderNode::create(style, getReminderNum()), kBadgeAt, {.z = 1});
}

// The flag is kept here as well, to hold back the badge and the step to the next item. Updates
// that arrive meanwhile are dropped here, not queued.
void MainMergeBubbleItem::pauseUpdateDisplay() {
    displayPaused = true;
    bubbleNode->pauseUpdateDisplay();
}

void MainMergeBubbleItem::resumeUpdateDisplay() {
    displayPaused = false;
    bubbleNode->resumeUpdateDisplay();
}

void MainMergeBubbleItem::updateToDisplayItem(MergeBubbleItem* item) {
    if (displayPaused) return;
    updateReminder(true);
    bubbleNode->updateToDisplayItem(item);
}

void MainMergeBubbleItem::updateDisplay() {
    if (displayPaused) return;
    // The index moves on before the node redraws. While paused it stands still, so no item is
    // passed over unseen.
    mergeBubble->enterNextDisplayIndex();
    bubbleNode->updateDisplay();
    updateReminder(false);
}

void MainMergeBubbleItem::runIdleAction() {
    bubbleNode->runIdleAction();
    // This runs again after every wobble, and the tag keeps a second bob from being added to the
    // first. A bob goes up for 2.334 seconds and back down by the same distance for 2.833.
    if (!reminderNode || reminderNode->getActionByTag(kBobTag)) return;
    reminderNode
        ->runAction(repeatForever(sequence(
            {sineInOut(moveBy(2.334f, fitted(0, kBadgeBob))), sineInOut(moveBy(2.833f, fitted(0, -kBadgeBob)))})))
        ->setTag(kBobTag);
}

void MainMergeBubbleItem::runShowAction() {
    spriteNode->stopAllActions();
    spriteNode->setScale(0);
    spriteNode->runAction(squashes({{0.234f, 1.2f}, {0.266f, 0.95f}, {0.3f, 1}}));
    // Played on the button itself, since spriteNode starts at a scale of zero.
    kAppearing.playIn(this);
}

float MainMergeBubbleItem::runDismissAction() {
    spriteNode->stopAllActions();
    spriteNode->runAction(sequence({squashes({{kShrinkTime, 0}}), hide()}));
    // The burst is not on spriteNode, so it stays visible when that is hidden. The answer is the
    // longer of the two times, and at least 0.1 seconds.
    return std::max(kShrinkTime, kBursting.playIn(this));
}

// A motion that is cut short may have left the bubble off its place.
void MainMergeBubbleItem::wobble(FiniteAction* motion) {
    // Stopping the old motion also drops its return to idling, so each new one brings its own.
    holder->stopAllActions();
    holder->setScale(1);
    shift(holder, kHolderAt, At::BottomLeft);
    holder->runAction(sequence({motion, call([this] { runIdleAction(); })}));
}

void MainMergeBubbleItem::runTouchAction() {
    spriteNode->stopAllActions();
    spriteNode->setScale(1);
    spriteNode->runAction(
        sequence({sineOut(scaleTo(0.1f, 1.08f)), sineIn(scaleTo(0.134f, 0.96f)), sineInOut(scaleTo(0.166f, 1.08f))}));
    // The last values of the steps cancel out, -9.6 + 17.1 - 10.5 + 3 = 0, so the bubble ends
    // where it began. Keep that sum when changing them.
    wobble(squashes({{0.067f, 1.1f, 0.9f, -9.6f},
                     {0.067f, 0.95f, 1.05f, 17.1f},
                     {0.166f, 1.03f, 0.97f, -10.5f},
                     {0.167f, 1, 1, 3}}));
}

void MainMergeBubbleItem::runShootAction() {
    wobble(squashes(
        {{0.1f, 1.3f, 0.7f}, {0.134f, 0.8f, 1.2f}, {0.166f, 1.05f, 0.95f}, {0.167f, 0.98f, 1.02f}, {0.233f, 1}}));
    // The badge counts the bubble's items, so the list must have changed before this call.
    updateReminder(true);
}

void MainMergeBubbleItem::runCollectAction() {
    wobble(squashes({{0.1f, 1.1f}, {0.134f, 0.95f}, {0.166f, 1.03f}, {0.167f, 0.99f}, {0.233f, 1}}));
    updateReminder(true);
}
