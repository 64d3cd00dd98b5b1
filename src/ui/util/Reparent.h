#pragma once

#include "engine/scene/Node.h"

// Gives a node to another parent. It stays where it is on screen, and its actions go on.
inline void reparent(Node* node, Node* parent) {
    const RefPtr<Node> held(node);
    const Vec2 place = node->toWorldFromAnchor({});
    node->removeFromParentAndCleanup(false);
    node->setPosition(parent->toNode(place));
    parent->addChild(node);
}
