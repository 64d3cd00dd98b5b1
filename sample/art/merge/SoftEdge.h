#pragma once

#include "sample/families/Canvas.h"

// Covers what scrolls towards one edge of the canvas: solid there, and gone at the opposite one.
inline Drawing softEdge(const Color4F& color, const Vec2& towards) {
    return [=](Canvas& canvas) {
        const Vec2 size(canvas.width(), canvas.height());
        const float depth = towards.x != 0 ? size.x : size.y;
        const Shape beyond = box({towards.x * size.x, towards.y * size.y}, size.x, size.y);
        canvas.clip(box(size.x, size.y), [=](Canvas& inside) { inside.glow(beyond, color, depth); });
    };
}
