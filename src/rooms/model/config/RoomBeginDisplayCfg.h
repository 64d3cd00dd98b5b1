#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <string>

// The camera move with which a room opens. Positions are as written.
class RoomBeginDisplayCfg : public Ref {
public:
    // "x,y_scale_delay_x,y_scale_duration_animated_endDelay"
    explicit RoomBeginDisplayCfg(const std::string& text);

    const Vec2& getFromPosition() const { return fromPosition; }
    float getFromScale() const { return fromScale; }
    float getDelay() const { return delay; }
    const Vec2& getToPosition() const { return toPosition; }
    float getToScale() const { return toScale; }
    float getDuration() const { return duration; }
    bool hasBeginAnim() const { return beginAnim; }
    // How long the opening lasts after the camera has arrived.
    float getBeginAnimDelayEnd() const { return beginAnimDelayEnd; }

private:
    Vec2 fromPosition;
    float fromScale;
    float delay;
    Vec2 toPosition;
    float toScale;
    float duration;
    bool beginAnim;
    float beginAnimDelayEnd;
};
