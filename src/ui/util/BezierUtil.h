#pragma once

#include "engine/base/Geometry.h"

// Cubic Bézier curves, along which rewards fly. Their length gives the flight its duration.
class BezierUtil {
public:
    // One coordinate at a progress from 0 to 1.
    static float getBezierCubicN(float progress, float start, float control1, float control2, float end);
    static float getBezierLength(const Vec2& start, const Vec2& control1, const Vec2& control2, const Vec2& end);
};
