/*
 * Creates streaks whose point rate follows the faster of the game's frame rate and the device's.
 * The file version loads the texture and passes it on.
 */
#include "ui/effects/MotionStreakEx.h"

#include "data/config/DataConfig.h"
#include "engine/render/TextureCache.h"
#include "engine/scene/Director.h"

#include <algorithm>

MotionStreakEx* MotionStreakEx::create(float fade, float minSegment, float stroke, const Color3& color,
                                       const std::string& file) {
    return create(fade, minSegment, stroke, color, TextureCache::add(file));
}

bool MotionStreakEx::initWithFadeEx(float fade, float minSegment, float stroke, const Color3& color, Texture* texture) {
    const auto frameRate = static_cast<float>(1 / Director::sharedInstance()->getFrameInterval());
    // A frame interval of 1/60 on a device that reports 120 gives 120 points a second.
    const float pointRate = std::max(frameRate, DataConfig::sharedInstance()->getDeviceFPS());
    return init(fade, minSegment, stroke, color, texture, pointRate);
}
