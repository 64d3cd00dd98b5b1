#pragma once

#include "engine/scene/Node.h"

enum class ElementCollectType;

// The badge that tells how many pieces a move has brought for a treasure collect event.
class CollectNode : public Node {
public:
    static CollectNode* create(ElementCollectType type, int count) { return make<CollectNode>(type, count); }
    using Node::init;
    bool init(ElementCollectType type, int count);
};
