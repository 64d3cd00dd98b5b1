#pragma once

#include "engine/actions/Action.h"
#include "engine/base/Geometry.h"

// Keeps a node on another one, wherever in the scene that moves, as a trail on what flies. It ends when either leaves
// the scene.
class FollowNode : public Action {
public:
    // It follows the other's anchor point or its origin. The offset is added; with a smooth turn it instead swings out
    // where the path bends, and is nothing on a straight one. Null without a node to follow.
    static FollowNode* create(Node* followed, bool useAnchorPoint, bool smoothTurn, const Vec2& offset) {
        return makeWith<FollowNode>(&FollowNode::initWithTarget, followed, useAnchorPoint, smoothTurn, offset);
    }
    bool initWithTarget(Node* followed, bool anchored, bool smooth, const Vec2& offset);

    void startWithTarget(Node* node) override;
    void step(float delta) override;
    bool isDone() const override;

private:
    // A point of the followed node, in the space in which the target is placed.
    Vec2 locate(const Vec2& point) const;
    void swingOut(const Vec2& point);

    RefPtr<Node> followedNode;
    Vec2 followOffset;
    bool useAnchorPoint = true;
    bool smoothTurn = false;

    Vec2 lastPosition;
    Vec2 lastDelta;
    // How much the path bends, averaged over the last steps.
    float turnAmount = 0;
};
