/*
 * Sets a new random offset around a remembered position at each update, and none once progress
 * reaches 1.
 */
#include "engine/actions/Shake.h"

#include "engine/base/Random.h"
#include "engine/scene/Node.h"

bool Shake::init(float duration, const Vec2& newStrength) {
    strength = newStrength;
    return initWithDuration(duration);
}

void Shake::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    moved = false;
}

void Shake::update(float progress) {
    if (!target) return;
    // Read at the first update rather than at the start, and not again while the node is
    // displaced, or the offsets would add up.
    if (!moved) startPosition = target->getPosition();
    moved = progress < 1;
    Vec2 offset = moved ? Vec2(randomFloat(-1, 1) * strength.x, randomFloat(-1, 1) * strength.y) : Vec2();
    target->setPosition(startPosition + offset);
}

void Shake::stop() {
    // Stopped midway, the node still stands at a random offset.
    if (target && moved) target->setPosition(startPosition);
    moved = false;
    IntervalAction::stop();
}

Shake* Shake::clone() const { return copyTag(create(static_cast<float>(getDuration()), strength)); }
