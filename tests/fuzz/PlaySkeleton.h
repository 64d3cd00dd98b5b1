/*
 * Shared by the skeleton fuzzers: draws a skeleton in each skin, then steps and draws each
 * animation.
 */
#pragma once

#include "engine/base/AutoreleasePool.h"
#include "engine/render/Renderer.h"
#include "tests/support/pictures/SkeletonFiles.h"

#include <cstdint>

// Shows every skin and animation of what was read from damaged files.
inline void playSkeleton(SkeletonData* data) {
    // Damaged files may yield no skeleton.
    if (!data) return;
    TestSkeleton* node = TestSkeleton::create(data);
    Renderer renderer;
    for (const auto& skin : data->skins) {
        node->setSkin(skin.name);
        renderer.render(node);
    }
    for (const auto& animation : data->animations) {
        node->setAnimation(0, animation.name, true);
        // Covers standing still, a small step, and a leap that takes a short loop round many
        // times.
        for (float step : {0.0f, 0.1f, 10.0f}) {
            node->update(step);
            renderer.render(node);
        }
    }
}
