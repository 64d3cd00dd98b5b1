/*
 * Flies a glowing spark and its tail along the same arc after the same wait. On landing the spark
 * runs the caller's `arrival`, then shrinks, fades and removes itself, while the tail lingers for
 * its own fade time.
 */
#include "merge/view/floating/MergeCloudExpSprite.h"

#include "merge/view/MapParts.h"
#include "merge/view/MergeMapLayer.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float kHeadScale = 2;
constexpr float kTailTime = 0.3f;
constexpr float kTailWidth = 52;
// The arc is at least so high, or this share of the height that it crosses.
constexpr float kLeastBulge = 320;
constexpr float kBulgeShare = 0.3f;
constexpr float kVanishTime = 0.15f;

}

bool MergeCloudExpSprite::init(int carried) {
    expNum = carried;
    if (!Node::init()) return false;
    setOpacityCascading(true);
    Sprite* head = frame("MergeUI/LockTailHead.png");
    head->setBlend(Blend::Additive);
    setContentSize(head->getContentSize() * kHeadScale);
    put(this, head, {}, {.scale = kHeadScale});
    return true;
}

IntervalAction* MergeCloudExpSprite::getFlyAction(const Vec2& from, const Vec2& to) {
    const Vec2 way = to - from;
    // The arc bends against the direction of travel: on a way of 2000 down, the share is 600, so
    // both control points lie 600 higher in y than their ends, or more if the least bulge is
    // greater. Level and rising ways bend downwards.
    const float bulge = std::max(fitted(kLeastBulge), kBulgeShare * std::abs(way.y)) * (way.y < 0 ? 1 : -1);
    // At 330 a second, 660 takes 2 seconds; anything shorter than 264 still takes 0.8.
    return bezierTo(std::max(way.length() / kFlySpeed, kFlyDurationMin), from + Vec2(way.x / 3, bulge),
                    to + Vec2(-way.x / 3, bulge), to);
}

void MergeCloudExpSprite::doFlyToCloud(float wait, MergeMapLayer* map, const Vec2& target, FiniteAction* arrival) {
    if (!tail) tail = addTail(this, map, "Merge/MergeUI/ItemTail2.webp", kTailTime, kTailWidth, {});
    if (tail) {
        tail->stopAllActions();
        tail->setVisible(false);
        // Tail and spark cannot share one action, so each gets its own, built from the same two
        // points.
        tail->runAction(
            sequence({delay(wait), show(), getFlyAction(getPosition(), target), delay(kTailTime), removeSelf()}));
    }
    IntervalAction* flight = getFlyAction(getPosition(), target);
    setOpacity(0);
    runAction(sequence({delay(wait), show(), spawn({flight, fadeIn(0.1f * std::min<float>(flight->getDuration(), 1))}),
                        arrival, spawn({fadeOut(kVanishTime), sineInOut(scaleTo(kVanishTime, 0))}), delay(kVanishTime),
                        removeSelf()}));
}
