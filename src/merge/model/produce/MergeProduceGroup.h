#pragma once

#include "engine/base/RefMap.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/produce/MergeProduceDelegate.h"

#include <vector>

class MergeBuildSlotData;

// The producers of one kind that a step of production has to look at.
struct MergeDueProducers {
    // Those for which a period has passed, and all their periods together.
    std::vector<MergeProduceDelegate*> ready;
    std::int64_t readyNum = 0;
    // Those that have room, but whose clock stands still.
    std::vector<MergeProduceDelegate*> stopped;
};

// The producers of one item kind on one land: its items by tile key, or the slots of its building by their numbers.
template <class Member> class MergeProduceGroup : public Ref {
public:
    explicit MergeProduceGroup(MergeItemID itemID) : itemID(itemID) {}

    MergeItemID getProduceItemID() const { return itemID; }
    const RefMap<int, Member>& getProduceItems() const { return members; }
    const RefMap<int, Member>& getProduceSlots() const { return members; }
    bool isEmpty() const { return members.empty(); }
    void set(int key, Member* member) { members.set(key, member); }
    void erase(int key) { members.erase(key); }

    int getTotalProducedNum() const;
    bool isAllItemsFull() const;
    double getNextProduceDate() const;
    void getReadyAndStopProduceItems(MergeDueProducers& due) const;
    void stopProduce();

private:
    template <class Visit> void forEachRecord(Visit visit) const;

    MergeItemID itemID;
    RefMap<int, Member> members;
};

using MergeItemProduceGroup = MergeProduceGroup<MergeItem>;
using MergeBuildProduceGroup = MergeProduceGroup<MergeBuildSlotData>;
