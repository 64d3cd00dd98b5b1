/*
 * Moves a node along a straight line whose start is read when the action starts, so a clone
 * carries only the duration and the end.
 */
#include "engine/actions/MoveTo.h"

#include "engine/scene/Node.h"

bool MoveTo::init(float duration, const Vec2& position) { return init(duration, Vec3(position)); }

bool MoveTo::init(float duration, const Vec3& position) {
    endPosition = position;
    return initWithDuration(duration);
}

void MoveTo::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    if (!node) return;
    startPosition = node->getPosition3D();
    positionDelta = endPosition - startPosition;
}

void MoveTo::update(float progress) {
    // At exactly 1 the stored end is used, since start plus delta may miss it by rounding.
    if (target) target->setPosition3D(progress == 1 ? endPosition : startPosition + positionDelta * progress);
}

MoveTo* MoveTo::clone() const { return copyTag(make<MoveTo>(static_cast<float>(getDuration()), endPosition)); }
