#pragma once

#include "engine/base/Ref.h"
#include "merge/model/items/MergeItemID.h"

// The most items of one kind that all producers of a map may hold together.
class MergeGlobalProduceCfg : public Ref {
public:
    MergeGlobalProduceCfg(MergeItemID itemID, int maxRewardNum) : itemID(itemID), maxRewardNum(maxRewardNum) {}

    MergeItemID getItemID() const { return itemID; }
    int getMaxRewardNum() const { return maxRewardNum; }

private:
    MergeItemID itemID;
    int maxRewardNum;
};
