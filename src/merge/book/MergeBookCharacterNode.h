#pragma once

#include "engine/scene/Node.h"

class MergeBookGroup;

// A character's portrait over its name. It is a silhouette until the highest level has been discovered.
class MergeBookCharacterNode : public Node {
public:
    static MergeBookCharacterNode* create(const MergeBookGroup* group) { return make<MergeBookCharacterNode>(group); }
    using Node::init;
    // False without a group.
    bool init(const MergeBookGroup* character);
};
