#pragma once

#include "merge/view/items/MergeItemHintNode.h"

// "Merge", over the items that an idle player could merge.
class MergeItemMergeNode : public MergeItemHintNode {
public:
    static MergeItemMergeNode* create() { return make<MergeItemMergeNode>(); }
    bool init() override;
};
