/*
 * Shows the entries of a bubble one at a time in its ball, with a count from two upwards.
 * showItemIcon brings the icon and the count in line with the bubble's display item. With at least
 * two entries, didShowMergeItemIcon then sets a timer that moves the bubble to its next display
 * index and shows the icon again. The cycling flag and the tagged timer belong together, so
 * stopCycling resets both.
 */
#include "merge/view/floating/MergeItemBubbleNode.h"

#include "framework/core/QNRandom.h"
#include "merge/view/MapParts.h"
#include "merge/view/items/MergeItemNode.h"

namespace {

constexpr DigitStyle kCount{"MergeUI/BubbleNum/", -3.375f};
constexpr Spot kCountAt{0, 67.5f};
constexpr int kCycleTag = 103;

// It grows from nothing to this scale.
FiniteAction* growIn(Node* node, float scale) {
    node->setScale(0);
    return squashes({{0.166f, 1.1f * scale}, {0.167f, 0.95f * scale}, {0.167f, 1.03f * scale}, {0.166f, scale}});
}

// Callers have already cleared their own pointer, so the old node can shrink and remove itself
// while its successor grows in the same place.
void shrinkAway(Node* node) {
    if (!node) return;
    node->stopAllActions();
    node->runAction(sequence({sineInOut(scaleTo(0.167f, 0)), removeSelf()}));
}

}

const MergeBubbleNode::Look MergeItemBubbleNode::kItemLook{.type = Type::Item,
                                                           .ball = "MergeUI/Bubble_Color.png",
                                                           .shadowScale = 1,
                                                           .shadowOffsetY = kBubbleShadowOffsetY,
                                                           .appearing = UISpineAnimationID{734},
                                                           .bursting = UISpineAnimationID{732},
                                                           .shining = UISpineAnimationID{733}};

bool MergeItemBubbleNode::initItems(MergeBubble* shown, const Look& kind) {
    bubble = shown;
    if (!Node::init() || !bubble) return false;
    initBall(kind);
    showItemIcon();
    setPosition(bubble->getPosition());
    return true;
}

MergeBubbleItem* MergeItemBubbleNode::getCurrentItem() {
    // The item on display goes first, so a tap yields what the player sees. Only when that one is
    // missing or used up are spent entries dropped from the back.
    if (MergeBubbleItem* shown = bubble->getDisplayItem(); shown && shown->getNum() > 0) return shown;
    while (!isEmpty() && bubble->getItems().back()->getNum() <= 0) bubble->removeLastItem();
    return bubble->getItems().back();
}

void MergeItemBubbleNode::updateDisplay() {
    if (isEmpty() || isDismissing()) return;
    stopCycling();
    bubble->getDisplayItem() ? showItemIcon() : doUpdatingItemIcon();
}

void MergeItemBubbleNode::showItemIcon() {
    if (isEmpty() && icon) std::exchange(icon, nullptr)->removeFromParent();
    MergeBubbleItem* item = bubble->getDisplayItem();
    if (!item) return;

    // For the same item the icon stays as it is, and only the count below is brought up to date.
    const bool replaces = icon && !item->isSameItem(icon->getItem());
    if (replaces) {
        shrinkAway(std::exchange(icon, nullptr));
        shrinkAway(std::exchange(countLabel, nullptr));
    }
    if (!icon) {
        icon = put(content, MergeItemNode::create(item, nullptr, false), {},
                   {.anchor = item->getCenterAnchor(), .z = kZOrderReward});
        icon->setScale(scaleInto(icon->getItemContentSize(), {kBubbleDisplayIconMaxSize, kBubbleDisplayIconMaxSize}));
    }
    if (replaces) {
        // The fitted scale is read here before growIn sets the icon to zero. The timer for the
        // next entry starts only once the growth has ended.
        icon->runAction(sequence({growIn(icon, icon->getScale()), call([this] { didShowMergeItemIcon(); })}));
    } else {
        didShowMergeItemIcon();
    }
    updateDisplayItemNum(item->getNum(), replaces);
}

void MergeItemBubbleNode::updateDisplayItemNum(int count, bool animated) {
    if (count < 2) {
        if (countLabel) std::exchange(countLabel, nullptr)->removeFromParent();
        return;
    }
    if (!countLabel) countLabel = put(content, digits("", kCount), kCountAt, {.from = At::Bottom, .z = kZOrderCount});
    countLabel->setString("x" + std::to_string(count));
    const float scale = scaleToFit(countLabel, unfitted(kBubbleDisplayIconMaxSize));
    if (animated) {
        // A label that is still growing keeps its action, because a scale set from outside would
        // be overwritten at the next step. Its text has changed by then all the same.
        countLabel->runAction(growIn(countLabel, scale));
    } else if (countLabel->getRunningActionCount() == 0) {
        countLabel->setScale(scale);
    }
}

void MergeItemBubbleNode::didShowMergeItemIcon() {
    // The size is tested first, so a bubble with a single entry never sets the flag. While the
    // flag is set, further calls add no second timer.
    if (bubble->getItems().size() < 2 || std::exchange(cycling, true)) return;
    runAfter(this, kBubbleDisplayIconDuration + quarn2d::QNRandom::randomFloat(1), [this] {
        doUpdatingItemIcon();
    })->setTag(kCycleTag);
}

void MergeItemBubbleNode::doUpdatingItemIcon() {
    stopCycling();
    bubble->enterNextDisplayIndex();
    showItemIcon();
}

void MergeItemBubbleNode::stopCycling() {
    cycling = false;
    stopActionByTag(kCycleTag);
}

void MergeItemBubbleNode::dismiss() {
    MergeBubbleNode::dismiss();
    stopCycling();
    for (Node* part : std::initializer_list<Node*>{icon, countLabel}) {
        if (!part) continue;
        part->stopAllActions();
        part->setVisible(false);
    }
}
