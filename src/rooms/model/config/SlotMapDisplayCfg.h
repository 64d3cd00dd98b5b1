#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <string>

// Where the camera goes when a slot is built. The position is as written.
class SlotMapDisplayCfg : public Ref {
public:
    // "x,y_scale_duration"
    explicit SlotMapDisplayCfg(const std::string& text);

    const Vec2& getToPosition() const { return toPosition; }
    float getToScale() const { return toScale; }
    float getDuration() const { return duration; }

private:
    Vec2 toPosition;
    float toScale;
    float duration;
};
