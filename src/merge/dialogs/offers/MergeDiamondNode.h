#pragma once

#include "engine/scene/Node.h"

class MergeItem;

// One, two or three diamonds in a bunch, in the room of one.
class MergeDiamondNode : public Node {
public:
    static MergeDiamondNode* create(MergeItem* item, int count) { return make<MergeDiamondNode>(item, count); }
    using Node::init;
    // False without an item.
    bool init(MergeItem* item, int count);
};
