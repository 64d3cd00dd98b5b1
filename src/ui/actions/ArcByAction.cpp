/*
 * Moves a node along an arc by turning its start position around a fixed centre.
 */
#include "ui/actions/ArcByAction.h"

#include "engine/scene/Node.h"

bool ArcByAction::initWithDuration(float duration, const Vec2& centre, float angle) {
    arcCentre = centre;
    arcAngle = angle;
    return IntervalAction::initWithDuration(duration);
}

void ArcByAction::startWithTarget(Node* node) {
    IntervalAction::startWithTarget(node);
    if (node) startPosition = node->getPosition();
}

void ArcByAction::update(float progress) {
    // Each update turns the stored start position, not the current one, so rounding errors do not
    // add up. The minus makes positive angles clockwise.
    if (target) target->setPosition(startPosition.rotated(arcCentre, -arcAngle * progress));
}

ArcByAction* ArcByAction::clone() const {
    return copyTag(create(static_cast<float>(getDuration()), arcCentre, arcAngle));
}

ArcByAction* ArcByAction::reverse() const { return create(static_cast<float>(getDuration()), arcCentre, -arcAngle); }
