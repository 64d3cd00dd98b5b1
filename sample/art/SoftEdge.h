#pragma once

#include "sample/families/Canvas.h"

// Covers what scrolls towards one edge of the canvas with the sheet below it, so that nothing but the fading is seen.
// The sheet is placed as the canvas will lie on it. The cover begins at the opposite edge, and is whole after so large
// a share of the way.
inline Drawing softEdge(const Vec2& towards, const Drawing& sheet, float share = 1) {
    return [=](Canvas& canvas) {
        const float depth = towards.x != 0 ? canvas.width() : canvas.height();
        const float reach = 2 * (canvas.width() + canvas.height());
        const Shape side = box(towards * (reach - depth) / 2, reach, reach);
        canvas.clip(box(canvas.width(), canvas.height()),
                    [=](Canvas& inside) { inside.clip(side, sheet, share * depth); });
    };
}
