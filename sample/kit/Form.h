#pragma once

#include "sample/kit/Key.h"
#include "sample/kit/Shape.h"

#include <cmath>
#include <functional>

// What a shape is made of. Forms are made within the kit only, whose code is part of every picture's key.
struct Form {
    // Tells the kind of form and every number that its distance depends on.
    Key key;
    Rect bounds;
    // How far a point lies outside, and below 0 how deep inside.
    std::function<float(const Vec2&)> distance;
};

inline float lengthOf(const Vec2& way) { return std::sqrt(way.dot(way)); }

// 0 inside.
inline float distanceTo(const Rect& box, const Vec2& point) {
    return lengthOf({std::max({box.minX() - point.x, point.x - box.maxX(), 0.0f}),
                     std::max({box.minY() - point.y, point.y - box.maxY(), 0.0f})});
}

inline Rect widened(const Rect& box, float by) {
    return {box.minX() - by, box.minY() - by, box.size.width + 2 * by, box.size.height + 2 * by};
}

// The distance to closed outlines, where those that run the other way round are holes.
float distanceTo(const std::vector<std::vector<Vec2>>& outlines, const Vec2& point);
