#pragma once

#include "engine/effects/MotionStreak.h"

// A trail that is as smooth as the display is fast.
class MotionStreakEx : public MotionStreak {
public:
    // A smallest segment of −1 means a fifth of the stroke. Null without a texture.
    static MotionStreakEx* create(float fade, float minSegment, float stroke, const Color3& color,
                                  const std::string& file);
    static MotionStreakEx* create(float fade, float minSegment, float stroke, const Color3& color, Texture* texture) {
        return makeWith<MotionStreakEx>(&MotionStreakEx::initWithFadeEx, fade, minSegment, stroke, color, texture);
    }
    bool initWithFadeEx(float fade, float minSegment, float stroke, const Color3& color, Texture* texture);
};
