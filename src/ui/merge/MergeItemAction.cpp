/*
 * Builds the actions for moving, merging, tapping and hinting at items, without running them or
 * keeping any state. Travel times follow from distance and speed within limits, while the bounces
 * are fixed chains of scalings that end at 1. Merge hints share one distance, so the endless swing
 * continues from where the starting lean stops, and the move back returns the content to (0, 0).
 */
#include "ui/merge/MergeItemAction.h"

#include "engine/actions/Actions.h"
#include "framework/core/QNNumber.h"
#include "merge/model/map/MergeLandCoordCfg.h"

#include <algorithm>
#include <cmath>

namespace {

// A shorter move brakes harder.
constexpr float kLongMove = 0.5f;
constexpr float kHintTime = 0.3f;
constexpr float kSwingTime = 0.4f;
constexpr float kSwingBack = -0.85f;
constexpr float kPushDistance = 12;

// Degrees within which a direction runs along the grid.
constexpr float kAlongGrid = 2;
constexpr float kAcrossGrid = 1.05f;
constexpr float kLeastSine = 0.5f;

float moveTime(const Vec2& from, const Vec2& to, float shortest) {
    // At a speed of 600, a distance of 300 takes 0.5 seconds; with a shortest time of 0.4, a
    // distance of 120 takes 0.4 instead of 0.2, and 600 takes 0.8 instead of 1. The shortest time
    // must not exceed the maximum, or the clamp is undefined.
    return std::clamp(from.distance(to) / MergeItemAction::kActionSpeedMoving, shortest,
                      MergeItemAction::kActionDurationMovingMax);
}

IntervalAction* swell(float time, float scale) { return sineInOut(scaleTo(time, scale)); }

// Near items lean further.
float leanAt(int tiles) {
    switch (tiles) {
    case 1:
        return 15;
    case 2:
        return 10;
    case 3:
        return 6;
    default:
        // Four tiles and more end here, but so do zero and negative distances.
        return 3;
    }
}

float acuteAngle(const Vec2& a, const Vec2& b) {
    return MergeLandCoordCfg::getAcuteAngleDegrees(degrees(Vec2::angleBetween(a, b)));
}

}

IntervalAction* MergeItemAction::getMoveAction(const Vec2& from, const Vec2& to) {
    const float time = moveTime(from, to, kActionDurationMovingMin);
    return time < kLongMove ? exponentialOut(moveTo(time, to)) : sineOut(moveTo(time, to));
}

IntervalAction* MergeItemAction::getMoveToMergeAction(const Vec2& target) {
    return sineInOut(moveTo(kActionDurationMoveToMerge, target));
}

IntervalAction* MergeItemAction::getScaleToMergeAction() { return swell(kActionDurationScaleToMerge, 0); }

IntervalAction* MergeItemAction::getScaleLevelUpAction() {
    // The scale swings around 1 in ever smaller steps, 0.633 seconds in all.
    return sequence(
        {swell(0.1f, 1.4f), swell(0.167f, 0.95f), swell(0.133f, 1.05f), swell(0.133f, 0.98f), swell(0.1f, 1)});
}

IntervalAction* MergeItemAction::getMoveToRemainAction(const Vec2& from, const Vec2& to) {
    return sineOut(moveTo(moveTime(from, to, kActionDurationMovingRemainMin), to));
}

IntervalAction* MergeItemAction::getScaleToNormalAction(float duration) {
    return sineOut(scaleTo(std::max(duration, kActionDurationMovingRemainMin), 1));
}

IntervalAction* MergeItemAction::getTapScaleAction() {
    return sequence({swell(0.1f, 0.9f), swell(0.133f, 1.1f), swell(0.167f, 0.98f), swell(0.2f, 1.01f), swell(0.2f, 1)});
}

IntervalAction* MergeItemAction::getBornScaleAction() { return scaleTo(0.167f, 1); }

IntervalAction* MergeItemAction::getHintMergingStartAction(int tiles, const Vec2& direction,
                                                           const MergeLandCoordCfg* land) {
    return sineInOut(moveTo(kHintTime, direction * getHintMergingMoveDistance(tiles, direction, land)));
}

Action* MergeItemAction::getHintMergingRepeatAction(int tiles, const Vec2& direction, const MergeLandCoordCfg* land) {
    // The first swing goes back through the rest point to 85% of the lean on the other side, so
    // this should follow the starting action, which ends at the full lean.
    const Vec2 lean = direction * getHintMergingMoveDistance(tiles, direction, land);
    return repeatForever(
        sequence({sineInOut(moveTo(kSwingTime, lean * kSwingBack)), sineInOut(moveTo(kSwingTime, lean))}));
}

float MergeItemAction::getHintMergingMoveDistance(int tiles, const Vec2& direction, const MergeLandCoordCfg* land) {
    const float lean = leanAt(tiles);
    if (!land || direction.x == 0 || direction.y == 0) return lean;
    const float toX = acuteAngle(direction, land->getUnitX());
    const float toY = acuteAngle(direction, land->getUnitY());
    const float grid = acuteAngle(land->getUnitX(), land->getUnitY());
    if (toX < kAlongGrid || toY < kAlongGrid || quarn2d::QNNumber::isFloatEqual(grid, 0)) return lean;

    // Across the grid the way to the next tile is longer.
    const float corner = (direction.x > 0) == (direction.y > 0) ? 180 - grid : grid;
    // Of the angles to the two grid units, the one to the unit further from the direction is used.
    const float angle = toX < corner / 2 ? toY : toX;
    // One tile away, an angle of 60 degrees gives 15 * 1.05 / 0.866, about 18.2. The least sine
    // caps the result at 2.1 times the lean.
    return lean * kAcrossGrid / std::max(std::sin(radians(angle)), kLeastSine);
}

IntervalAction* MergeItemAction::getHintPushingAction(const Vec2& direction) {
    return sineOut(moveTo(kHintTime, direction * kPushDistance));
}

IntervalAction* MergeItemAction::getHintMoveBackAction(MergeHintType hint) {
    // Any hint other than merging, None included, takes the slower way back.
    return hint == MergeHintType::Merging ? sineInOut(moveTo(0.1f, {})) : sineOut(moveTo(kHintTime, {}));
}
