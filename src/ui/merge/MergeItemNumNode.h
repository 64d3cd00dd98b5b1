#pragma once

#include "engine/scene/Node.h"

class MergeItem;

// The badge over a merge item that tells how much there is to collect.
class MergeItemNumNode : public Node {
public:
    static MergeItemNumNode* create(MergeItem* item) { return make<MergeItemNumNode>(item); }
    using Node::init;
    virtual bool init(MergeItem* item);
};
