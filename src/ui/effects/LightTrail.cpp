/*
 * Makes a streak that brightens what it passes over; the blend is set only if the picture gave a
 * streak.
 */
#include "ui/effects/LightTrail.h"

#include "ui/effects/MotionStreakEx.h"
#include "ui/util/Fitted.h"

Node* lightTrail(const char* picture, float width, float fadeTime, const Color3& color) {
    constexpr float kShortestSegment = 16;
    auto* trail = MotionStreakEx::create(fadeTime, fitted(kShortestSegment), fitted(width), color, picture);
    if (trail) trail->setBlend(Blend::Additive);
    return trail;
}
