/*
 * Computes a number between two values and hands it to the target together with the key.
 */
#include "engine/actions/Tween.h"

#include "engine/scene/Node.h"

bool Tween::init(float duration, const std::string& newKey, float newFrom, float newTo) {
    key = newKey;
    from = newFrom;
    to = newTo;
    return initWithDuration(duration);
}

void Tween::update(float progress) {
    // A cross-cast from the node to its second base; a target without that base is told nothing.
    if (auto* delegate = dynamic_cast<TweenDelegate*>(target)) {
        delegate->updateTweenAction(progress == 1 ? to : from + (to - from) * progress, key);
    }
}

Tween* Tween::clone() const { return copyTag(create(static_cast<float>(getDuration()), key, from, to)); }
