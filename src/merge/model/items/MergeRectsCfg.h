#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <vector>

namespace quarn2d {
class QNArray;
}

// The rectangles in which a picture can be touched, in its own coordinates.
class MergeRectsCfg : public Ref {
public:
    // From texts of the form "x,y,width,height".
    explicit MergeRectsCfg(const quarn2d::QNArray* texts);

    bool isEmpty() const { return rects.empty(); }
    const std::vector<Rect>& getRects() const { return rects; }
    bool containsPoint(const Vec2& point) const;

private:
    std::vector<Rect> rects;
};
