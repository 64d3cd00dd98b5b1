#include "ui/actions/FollowNode.h"

#include "engine/scene/Node.h"

#include <cmath>

// What bends more than this in a step is a jump, and the offset is reached at this much.
static constexpr float kFullTurn = 30;
static constexpr float kLeastTurn = 0.1f;

bool FollowNode::initWithTarget(Node* followed, bool anchored, bool smooth, const Vec2& offset) {
    followedNode = followed;
    useAnchorPoint = anchored;
    smoothTurn = smooth;
    followOffset = offset;
    return followed;
}

void FollowNode::startWithTarget(Node* node) {
    Action::startWithTarget(node);
    if (!node || !node->getParent()) return;
    lastPosition = locate(Vec2());
    step(0);
}

void FollowNode::step(float) {
    if (!target || !target->getParent()) return;
    // One that has just left the scene has no place there that could be told.
    if (target->isRunning() && !followedNode->isRunning()) return;
    const Vec2 point = locate(Vec2());
    smoothTurn ? swingOut(point) : target->setPosition(point + followOffset);
}

void FollowNode::swingOut(const Vec2& point) {
    const Vec2 delta = point - lastPosition;
    const float turn = lastDelta.cross(delta);
    turnAmount = (turnAmount + (std::fabs(turn) <= kFullTurn ? turn : turnAmount)) / 2;
    const bool isStraight = std::fabs(turnAmount) < kLeastTurn;
    target->setPosition(isStraight ? point : locate(followOffset * (turnAmount / kFullTurn)));
    lastDelta = delta;
    lastPosition = point;
}

Vec2 FollowNode::locate(const Vec2& point) const {
    return target->getParent()->toNode(useAnchorPoint ? followedNode->toWorldFromAnchor(point)
                                                      : followedNode->toWorld(point));
}

bool FollowNode::isDone() const { return !target || !target->isRunning() || !followedNode->isRunning(); }
