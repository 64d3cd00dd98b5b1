#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/base/Geometry.h"
#include "ui/merge/MergeHintType.h"

class MergeLandCoordCfg;

// The motions of merge items. The caller tags them and runs them on an item's node or on its picture. Lengths are
// design units.
class MergeItemAction {
public:
    static constexpr float kActionSpeedMoving = 600;
    static constexpr float kActionDurationMovingMin = 0.4f;
    static constexpr float kActionDurationMovingMax = 0.8f;
    static constexpr float kActionDurationMovingRemainMin = 0.3f;

    // A merge: the items move together and shrink, then each new one gets its light and bounces in.
    static constexpr float kActionDurationMoveToMerge = 0.15f;
    static constexpr float kActionDurationScaleToMerge = 0.133f;
    static constexpr float kActionDurationMoveToLevelUPLight = 0.1f;
    static constexpr float kActionDelayMergeLevelUpGap = 0.1f;
    static constexpr float kActionDurationMoveToLevelUpScale = 0.25f;
    static constexpr float kActionDurationLevelUpScale = 0.44f;

    static constexpr int kActionTagMoving = 101;
    static constexpr int kActionTagScaleToMerge = 102;
    static constexpr int kActionTagScaleLevelUp = 103;
    static constexpr int kActionTagHintPushing = 200;
    static constexpr int kActionTagHintMerging = 201;
    static constexpr int kActionTagHintMoveBack = 202;
    static constexpr int kActionTagTapScale = 203;
    static constexpr int kActionTagBorn = 204;

    static IntervalAction* getMoveAction(const Vec2& from, const Vec2& to);
    static IntervalAction* getMoveToMergeAction(const Vec2& target);
    static IntervalAction* getScaleToMergeAction();
    static IntervalAction* getScaleLevelUpAction();
    // For an item that is left over after a merge.
    static IntervalAction* getMoveToRemainAction(const Vec2& from, const Vec2& to);
    static IntervalAction* getScaleToNormalAction(float duration);
    static IntervalAction* getTapScaleAction();
    static IntervalAction* getBornScaleAction();

    // Hints move an item's content, which rests at (0, 0). Directions have length 1; `tiles` is the distance to the
    // place of the merge, and the land's configuration may be null.
    static IntervalAction* getHintMergingStartAction(int tiles, const Vec2& direction, const MergeLandCoordCfg* land);
    static Action* getHintMergingRepeatAction(int tiles, const Vec2& direction, const MergeLandCoordCfg* land);
    static float getHintMergingMoveDistance(int tiles, const Vec2& direction, const MergeLandCoordCfg* land);
    static IntervalAction* getHintPushingAction(const Vec2& direction);
    static IntervalAction* getHintMoveBackAction(MergeHintType hint);
};
