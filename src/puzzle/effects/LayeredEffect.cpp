/*
 * Looks up the animation for a blocker's layer by its number and plays the one for the layer just
 * lost.
 */
#include "puzzle/effects/LayeredEffect.h"

// Zeros at the end are slots without a layer, but a zero between numbers still counts as one: {5,
// 0, 7, 0, 0, 0} has three layers.
int LayeredEffect::getLayerCount() const {
    int count = std::ssize(breaks);
    while (count > 0 && breaks[count - 1] == kNoBreak) --count;
    return count;
}

UISpineAnimationID LayeredEffect::animationOf(int layer) const {
    // A layer outside the array counts as one without an animation.
    return UISpineAnimationID{layer >= 0 && layer < std::ssize(breaks) ? breaks[layer] : kNoBreak};
}

std::vector<UISpineAnimationID> LayeredEffect::animationsOf(int first, int end) const {
    std::vector<UISpineAnimationID> found;
    for (int layer = first; layer < std::min(end, getLayerCount()); ++layer) found.push_back(animationOf(layer));
    return found;
}

void LayeredEffect::playOne(EffectPlayer& player, const ElementNode* node, const std::string& skin) const {
    if (node) player.play(effect, node, animationOf(node->getElement()->getDisplayLevel()), skin);
}
