#pragma once

#include "merge/view/items/MergeItemHintNode.h"

class MergeItem;

// "Tap", in the style that the item asks for; empty if it asks for none.
class MergeItemTapNode : public MergeItemHintNode {
public:
    static MergeItemTapNode* create(const MergeItem* item) { return make<MergeItemTapNode>(item); }
    using Node::init;
    bool init(const MergeItem* item);
};
