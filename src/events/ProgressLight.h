#pragma once

#include "engine/base/Geometry.h"

#include <functional>
#include <utility>

class Node;

// The light that carries a step of progress to its gift: sparks, a tail and a head, sideways at first and then up or
// down. The screen loads both pictures, and UIAnimationParticle::LuckySpinProgressLight.
struct ProgressLight {
    static constexpr const char* kHead = "Alert/LuckySpin/ProgressLightHead.webp";
    static constexpr const char* kTail = "Alert/LuckySpin/ProgressLightTail.webp";
    // After the arrival.
    static constexpr float kSparksLinger = 0.1f;

    // In design units of the parent.
    Vec2 from;
    Vec2 to;
    int z = 0;
    // Otherwise they vanish at once.
    bool sparksDieDown = false;
    std::function<void()> arrives = {};

    std::pair<Vec2, Vec2> controlPoints() const;
    void fly(Node* parent, float time) const;
};
