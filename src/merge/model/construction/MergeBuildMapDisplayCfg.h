#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <string>

// A move of the camera over the merge map, in map coordinates.
class MergeBuildMapDisplayCfg : public Ref {
public:
    // From "x,y_scale_x,y_seconds", which may end after any part.
    explicit MergeBuildMapDisplayCfg(const std::string& text);
    MergeBuildMapDisplayCfg(const Vec2& start, const Vec2& end, float scale, float duration)
        : start(start), end(end), scale(scale), duration(duration) {}

    const Vec2& getMapPos() const { return start; }
    const Vec2& getMapPosEnd() const { return end; }
    bool isMapDoNotMove() const { return end == start; }
    float getMapScale() const { return scale; }
    float getMapDuration() const { return duration; }

private:
    Vec2 start;
    Vec2 end;
    float scale = 1;
    float duration = 0;
};
