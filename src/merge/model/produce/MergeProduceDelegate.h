#pragma once

#include "merge/model/items/MergeItemID.h"

class MergeItemProduce;

// What may make items as time passes: an item on the map, or a built slot of a land's building.
class MergeProduceDelegate {
public:
    virtual ~MergeProduceDelegate() = default;

    // Made on first request; null for what produces nothing.
    virtual MergeItemProduce* getProduceItem() = 0;
    MergeItemID getProduceItemID();
};
