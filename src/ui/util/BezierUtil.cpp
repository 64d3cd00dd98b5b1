/*
 * Computes points on a cubic curve and approximates its length by adding up 200 straight chords.
 */
#include "ui/util/BezierUtil.h"

static constexpr int kChords = 200;

// The four weights add up to 1; progress 0 gives `start` and 1 gives `end`.
float BezierUtil::getBezierCubicN(float progress, float start, float control1, float control2, float end) {
    const float rest = 1 - progress;
    return rest * rest * rest * start + 3 * rest * rest * progress * control1 +
           3 * rest * progress * progress * control2 + progress * progress * progress * end;
}

float BezierUtil::getBezierLength(const Vec2& start, const Vec2& control1, const Vec2& control2, const Vec2& end) {
    float length = 0;
    Vec2 previous = start;
    // Begins at 1 because `previous` already holds the point at 0.
    for (int i = 1; i <= kChords; i++) {
        const float progress = static_cast<float>(i) / kChords;
        const Vec2 point(getBezierCubicN(progress, start.x, control1.x, control2.x, end.x),
                         getBezierCubicN(progress, start.y, control1.y, control2.y, end.y));
        length += previous.distance(point);
        previous = point;
    }
    return length;
}
