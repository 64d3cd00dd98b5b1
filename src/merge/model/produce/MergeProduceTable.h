#pragma once

#include "merge/model/construction/MergeBuildSlotData.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/produce/MergeProduceGroup.h"

// The producers of one land, in groups by what they make. It is not saved: whoever holds producers enters them here.
template <class Member> class MergeProduceTable : public Ref {
public:
    using Group = MergeProduceGroup<Member>;

    MergeProduceTable(int mapID, int landID) : mapID(mapID), landID(landID) {}

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    Group* getProduceGroup(MergeItemID id) const { return groups.get(id); }
    const RefMap<MergeItemID, Group>& getProduceGroups() const { return groups; }

    // Only what is at work and makes a merge item is taken: an item on the map, a built slot.
    void addProduceItem(Member* member);
    void removeProduceItem(Member* member);

    int getProducedNum(MergeItemID id) const;
    bool isAllItemsFull(MergeItemID id) const;
    double getNextProduceDate() const;
    void getReadyAndStopProduceItems(MergeItemID id, MergeDueProducers& due) const;
    void stopProduce(MergeItemID id);

private:
    int mapID;
    int landID;
    RefMap<MergeItemID, Group> groups;
};

class MergeTilePageProduce : public MergeProduceTable<MergeItem> {
public:
    using MergeProduceTable::MergeProduceTable;
};

class MergeLandBuildProduce : public MergeProduceTable<MergeBuildSlotData> {
public:
    using MergeProduceTable::MergeProduceTable;
};
