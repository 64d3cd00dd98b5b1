#pragma once

#include "puzzle/effects/EffectPlayer.h"

#include <array>
#include <vector>

// The effect of a blocker that has an animation for each layer that it can lose. Layers count from the innermost, 0,
// so that the one that a hit has taken has the number of the level that is left.
struct LayeredEffect {
    Effect effect;
    // The numbers of the animations; 0 for a layer that goes without one.
    std::array<int, 6> animations;

    int getLayerCount() const;
    UISpineAnimationID animationOf(int layer) const;
    // From the first layer up to, and without, the second.
    std::vector<UISpineAnimationID> animationsOf(int first, int end) const;

    // For the layer that the element has just been seen to lose. Does nothing for null.
    void playOne(EffectPlayer& player, const ElementNode* node, const std::string& skin = {}) const;
};
