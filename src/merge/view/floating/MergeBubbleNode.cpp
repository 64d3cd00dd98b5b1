/*
 * Takes a bubble through its life: initBall() builds it, show() pops it in and then starts the
 * idle motion, and dismiss() bursts and removes it. `presence` decides which of these steps may
 * run, and once it is Going there is no way back. The shadow is no child of the bubble, so
 * position, scale, visibility and removal are each passed on to it by hand. Tags keep appearing,
 * bobbing and tapping apart, so that one can be restarted without stopping the others.
 */
#include "merge/view/floating/MergeBubbleNode.h"

#include "merge/view/MapParts.h"
#include "merge/view/MergeSkeletons.h"
#include "ui/animation/Figures.h"

namespace {

constexpr int kContentZ = 2;
constexpr int kBallZ = 4;
constexpr int kAnimationZ = 6;
constexpr float kAppearTime = 0.867f;
constexpr float kShrinkTime = 0.1f;
constexpr float kBurstTime = 0.8f;
constexpr int kShowTag = 99;
constexpr int kBobTag = 100;
constexpr int kTapTag = 102;

// The shadow pales as the ball rises.
Action* paling(float scale) {
    // `scale` is the shadow's resting scale, so it shrinks to 85% of its own size and not to a
    // fixed 0.85.
    return repeatForever(sequence({sineInOut(spawn({scaleTo(2, 0.85f * scale), fadeTo(2, 190)})),
                                   sineInOut(spawn({scaleTo(2, scale), fadeIn(2)}))}));
}

}

void MergeBubbleNode::initBall(const Look& kind) {
    look = kind;
    setAnchorPoint(At::Middle);
    ball = frame(look.ball);
    setContentSize(ball->getContentSize());
    content = put(this, group(), {}, {.z = kContentZ});
    content->setContentSize(getContentSize());
    put(content, ball, {}, {.z = kBallZ});
    // Both shadow pointers then stay null, which is why later code checks them before use.
    if (look.shadowScale == 0) return;

    shadowNode = group();
    shadow =
        put(shadowNode, frame("MergeUI-Low/BubbleShadow.png"), {}, {.scale = kEnlargedLight.get() * look.shadowScale});
}

UISpineAnimation* MergeBubbleNode::addAnimation() {
    return putSkeleton(this, MergeSkeletons::MergeNormalBubbleAni, {}, {.z = kAnimationZ});
}

void MergeBubbleNode::show() {
    // A bubble that is already There may be shown again, which replays the appearance.
    if (presence == Presence::Coming || isDismissing()) return;
    presence = Presence::Coming;
    for (Node* part : {content, shadowNode.get()}) {
        if (!part) continue;
        part->setScale(0);
        runAnew(part, kShowTag, squashes({{0.2f, 1.4f}, {0.3f, 0.95f}, {0.3f, 1}}));
    }
    Flourish{.file = MergeSkeletons::MergeNormalBubbleAni,
             .animation = look.appearing,
             .z = kAnimationZ,
             .lasts = kAppearTime}
        .playIn(this);
    runAfter(this, kAppearTime, [this] {
        presence = Presence::There;
        runIdleAction();
    })->setTag(kShowTag);
}

void MergeBubbleNode::runIdleAction() {
    // The bobbing of `content` marks a bubble that idles already. Without this check a second call
    // would stack another shimmer and another skeleton on top of the first.
    if (isDismissing() || content->getActionByTag(kBobTag)) return;
    ball->runAction(shimmering());
    if (shadow) shadow->runAction(paling(shadow->getScaleX()));
    light = addAnimation();
    if (light) light->setAnimation(look.shining, true);
    // The inner `shadow` bobs and not `shadowNode`, whose position setPosition() overwrites. All
    // parts share the same times and so stay in step.
    for (Node* part : {content, shadow, static_cast<Node*>(light)}) {
        if (part) runAnew(part, kBobTag, bobbing(part->getPosition(), look.rise, look.riseTime, look.sinkTime));
    }
}

void MergeBubbleNode::runTapAction() {
    // show() is still scaling `content` while Coming, and the tap would scale it too.
    if (presence == Presence::Coming || isDismissing()) return;
    runAnew(
        content, kTapTag,
        squashes(
            {{0.1f, 1.1f, 0.9f}, {0.133f, 0.95f, 1.05f}, {0.167f, 1.03f, 0.97f}, {0.167f, 0.99f, 1.01f}, {0.233f, 1}}));
}

void MergeBubbleNode::dismiss() {
    if (std::exchange(presence, Presence::Going) == Presence::Going) return;
    // Cancels the callback that show() left waiting; it would set `presence` back to There and
    // start the idle motion in the middle of the burst.
    stopActionByTag(kShowTag);
    for (Node* part : {content, ball, shadowNode.get(), shadow, static_cast<Node*>(light)}) {
        if (part) part->stopAllActions();
    }
    content->runAction(sequence({sineInOut(scaleTo(kShrinkTime, 0)), hide()}));
    if (shadowNode) shadowNode->runAction(sequence({sineInOut(fadeOut(kShrinkTime)), hide()}));
    // An idle bubble turns its shining skeleton into the burst; one that was not idling yet gets a
    // new one. `light` is cleared because the skeleton removes itself.
    if (UISpineAnimation* burst = light ? std::exchange(light, nullptr) : addAnimation()) {
        burst->setAnimation(look.bursting, false);
        burst->runAction(sequence({delay(kBurstTime), removeSelf()}));
    }
    // At 0.9 seconds, 0.1 after the burst has ended and removed itself.
    runAfter(this, kShrinkTime + kBurstTime, [this] { removeFromParent(); });
}

void MergeBubbleNode::setPosition(const Vec2& position) {
    Node::setPosition(position);
    if (shadowNode) shadowNode->setPosition(position + Vec2(0, look.shadowOffsetY));
}

void MergeBubbleNode::setScaleX(float scale) {
    Node::setScaleX(scale);
    if (shadowNode) shadowNode->setScaleX(scale);
}

void MergeBubbleNode::setScaleY(float scale) {
    Node::setScaleY(scale);
    if (shadowNode) shadowNode->setScaleY(scale);
}

void MergeBubbleNode::setVisible(bool visible) {
    Node::setVisible(visible);
    setVisibleIfAny(shadowNode, visible);
}

void MergeBubbleNode::removeFromParentAndCleanup(bool cleanup) {
    // The shadow has a parent of its own and would otherwise be left behind on the map.
    if (shadowNode) shadowNode->removeFromParentAndCleanup(cleanup);
    Node::removeFromParentAndCleanup(cleanup);
}
