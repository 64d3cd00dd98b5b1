/*
 * Holds the geometry that needs square roots, trigonometry or text parsing, and keeps no state
 * between calls.
 */
#include "engine/base/Geometry.h"

#include <cmath>
#include <cstdio>

float Vec2::length() const { return std::sqrt(x * x + y * y); }

Vec2 Vec2::normalized() const {
    float size = length();
    return size > 0 ? *this / size : Vec2();
}

float Vec2::angle() const { return std::atan2(y, x); }

float Vec2::angleBetween(const Vec2& a, const Vec2& b) { return std::fabs(a.angleTo(b)); }

// Cross and dot are the sine and cosine of the turn, both scaled by the two lengths. atan2 cancels
// that scale, so neither vector needs unit length: (1,0) to (0,2) gives atan2(2, 0), or π/2.
float Vec2::angleTo(const Vec2& other) const { return std::atan2(cross(other), dot(other)); }

Vec2 Vec2::rotated(const Vec2& pivot, float radians) const {
    Vec2 arm = *this - pivot;
    float cosine = std::cos(radians);
    float sine = std::sin(radians);
    return {pivot.x + arm.x * cosine - arm.y * sine, pivot.y + arm.x * sine + arm.y * cosine};
}

Vec2 pointFromText(const std::string& text) {
    Vec2 point;
    int end = 0;
    // `%n` is written only once the closing brace has matched, so `end` tells "{1,2}" from "{1,2",
    // for which sscanf returns 2 as well.
    bool complete = std::sscanf(text.c_str(), " { %f , %f }%n", &point.x, &point.y, &end) == 2 && end > 0;
    return complete ? point : Vec2();
}

Size sizeFromText(const std::string& text) { return Size(pointFromText(text)); }
