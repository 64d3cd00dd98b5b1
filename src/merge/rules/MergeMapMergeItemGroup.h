#pragma once

#include "engine/base/Ref.h"
#include "engine/base/RefVector.h"
#include "merge/model/items/MergeItemID.h"

#include <map>
#include <vector>

class MergeItemNode;

// The map's items of one kind, by level: from these a merge is suggested to the player.
class MergeMapMergeItemGroup : public Ref {
public:
    static MergeMapMergeItemGroup* create(MergeItemID id) { return makeValue<MergeMapMergeItemGroup>(id); }

    explicit MergeMapMergeItemGroup(MergeItemID id);
    ~MergeMapMergeItemGroup() override;

    MergeItemID getMergeItemID() const { return itemID; }
    // The caller has seen to its kind.
    void addMergeItemNode(MergeItemNode* node);

    bool hasCanMergeItems() const { return !mergeableLevels.empty(); }
    // All the items of one level that has enough to merge, or none.
    RefVector<MergeItemNode> getRandomCanMergeItems() const;
    RefVector<MergeItemNode> getMaxLevelCanMergeItems() const;

private:
    MergeItemID itemID;
    std::vector<int> mergeableLevels;
    std::map<int, RefVector<MergeItemNode>> nodesByLevel;
};
