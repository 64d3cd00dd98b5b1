/*
 * Compares the watched position with that of the last step and turns the target along the
 * difference.
 */
#include "ui/actions/AutoRotate.h"

#include "engine/scene/Node.h"

bool AutoRotate::initWithAngle(float angle, Node* reference) {
    angleOffset = radians(angle);
    referenceNode = reference;
    return true;
}

void AutoRotate::startWithTarget(Node* node) {
    Action::startWithTarget(node);
    if (node) lastPosition = getWatchedPosition();
}

void AutoRotate::step(float) {
    if (!target) return;
    const Vec2 position = getWatchedPosition();
    // Without movement there is no direction, so the node keeps the way it faced.
    if (position == lastPosition) return;
    // Moving right has angle 0, which gives a rotation of 90 degrees with no offset.
    target->setRotation(degrees(kPi / 2 - (position - lastPosition).angle() - angleOffset));
    lastPosition = position;
}

bool AutoRotate::isDone() const { return !target || !target->isRunning(); }

Vec2 AutoRotate::getWatchedPosition() const { return (referenceNode ? referenceNode.get() : target)->getPosition(); }
