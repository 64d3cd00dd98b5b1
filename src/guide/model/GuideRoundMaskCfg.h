#pragma once

#include "engine/base/Ref.h"
#include "guide/model/GuideMaskPos.h"

// The hole in a tutorial's darkness, and the arrow that may bob beside it. Length, radius and interim are fractions of
// the mask's size.
class GuideRoundMaskCfg : public Ref {
public:
    GuideRoundMaskCfg(GuideMaskPos pos, float size, GuideMaskType type, float length, float radius, float interim)
        : pos(pos), size(size), type(type), length(length), radius(radius), interim(interim) {}

    GuideMaskPos getMaskPos() const { return pos; }
    float getMaskSize() const { return size; }
    GuideMaskType getMaskType() const { return type; }
    float getLength() const { return length; }
    float getRadius() const { return radius; }
    // The width of the soft edge.
    float getInterim() const { return interim; }

    void setArrow(float rotation, float distance, float amplitude, float speed) {
        arrow = {rotation, distance, amplitude, speed};
    }
    bool hasArrow() const { return arrow != Arrow{}; }
    float getRotation() const { return arrow.rotation; }
    float getDistance() const { return arrow.distance; }
    float getAmplitude() const { return arrow.amplitude; }
    float getSpeed() const { return arrow.speed; }

private:
    struct Arrow {
        float rotation = 0;
        float distance = 0;
        float amplitude = 0;
        float speed = 0;
        bool operator==(const Arrow&) const = default;
    };

    GuideMaskPos pos;
    float size;
    GuideMaskType type;
    float length;
    float radius;
    float interim;
    Arrow arrow;
};
