#pragma once

#include "engine/base/Geometry.h"

#include <array>

// A transform of the plane: x' = a x + c y + tx, y' = b x + d y + ty.
struct Affine {
    float a = 1;
    float b = 0;
    float c = 0;
    float d = 1;
    float tx = 0;
    float ty = 0;

    constexpr bool operator==(const Affine&) const = default;

    constexpr Vec2 apply(const Vec2& point) const {
        return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty};
    }
    // What `inner` gives is transformed by this.
    constexpr Affine operator*(const Affine& inner) const {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    constexpr float determinant() const { return a * d - b * c; }
    // Only for transforms whose determinant is not 0.
    Affine inverse() const;

    // Column by column, as OpenGL takes it.
    std::array<float, 16> matrix() const { return {a, b, 0, 0, c, d, 0, 0, 0, 0, 1, 0, tx, ty, 0, 1}; }
};
