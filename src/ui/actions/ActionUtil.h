#pragma once

#include "engine/base/Geometry.h"

class IntervalAction;

// How things fly over the board. All ways are for a node that stands at their start, and random within limits.
class ActionUtil {
public:
    // Half round one circle, half round another, and then straight to the target.
    static IntervalAction* singleFlyAction(const Vec2& from, const Vec2& to);
    // Away from the target, round into the line to it, and there: for shooting boxes. The third takes more time, for a
    // bomb that two bombs have made.
    static IntervalAction* singleFlyAction2(const Vec2& from, const Vec2& to);
    static IntervalAction* singleFlyAction3(const Vec2& from, const Vec2& to);

    // When the blast of a row or column bomb has come so far, up to 3000 pixels of the layout.
    static float flyTimeOfRowCol(float distance);
    // When a motion that is eased at both ends has come so far, both from 0 to 1.
    static float arcSineEaseInOut(float progress);
};
