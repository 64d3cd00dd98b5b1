#pragma once

#include "puzzle/effects/EffectPlayer.h"

#include <array>
#include <vector>

// The effect of a blocker that has an animation for each layer that it can lose. Layers count from the innermost, 0,
// so that the one that a hit has taken has the number of the level that is left.
struct LayeredEffect {
    // For a layer that goes without an animation.
    static constexpr int kNoBreak = 0;

    Effect effect;
    // The numbers of the layers' animations, the innermost layer first.
    std::array<int, 6> breaks;

    int getLayerCount() const;
    UISpineAnimationID animationOf(int layer) const;
    // From the first layer up to, and without, the second.
    std::vector<UISpineAnimationID> animationsOf(int first, int end) const;

    // For the layer that the element has just been seen to lose. Does nothing for null.
    void playOne(EffectPlayer& player, const ElementNode* node, const std::string& skin = {}) const;
};
