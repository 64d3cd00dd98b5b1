#include "ui/effects/LightTrail.h"

#include "ui/effects/MotionStreakEx.h"
#include "ui/util/Fitted.h"

Node* lightTrail(const char* picture, float width, float fadeTime) {
    constexpr float kShortestSegment = 16;
    auto* trail = MotionStreakEx::create(fadeTime, fitted(kShortestSegment), fitted(width), Color3::White, picture);
    if (trail) trail->setBlend(Blend::Additive);
    return trail;
}
