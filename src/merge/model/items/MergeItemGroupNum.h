#pragma once

#include "engine/base/RefMap.h"
#include "merge/model/items/MergeItemTypeCfg.h"

#include <cstdint>

class MergeItem;

// How much there is of one item kind, counted in the items of level 1 that it takes to make it all.
class MergeItemGroupNum : public Ref {
public:
    explicit MergeItemGroupNum(MergeItemID id) : itemID(id) {}
    explicit MergeItemGroupNum(MergeItemTypeCfg* type);

    MergeItemID getItemID() const { return itemID; }
    MergeItemTypeCfg* getItemType() const;
    int getTotalNumOfInitLevel() const { return total; }
    // Whether one item of the highest level could be merged, with so many more of level 1.
    bool isEnoughNumToMaxLevel(int extra) const;

    // Items of another kind, and those that are not configured, do not count.
    void addItem(const MergeItem* item, int count) { change(worthOf(item) * count); }
    void removeItem(const MergeItem* item, int count) { change(-worthOf(item) * count); }
    void addNum(const MergeItemGroupNum* other);
    void resetNum() { total = 0; }

private:
    std::int64_t worthOf(const MergeItem* item) const;
    void change(std::int64_t amount);

    int total = 0;
    MergeItemID itemID;
    mutable RefPtr<MergeItemTypeCfg> type;
};

// One such count for each kind, made on first request.
class MergeItemCounts {
public:
    MergeItemGroupNum* of(MergeItemID id);
    void add(const MergeItem* item, int count);
    void remove(const MergeItem* item, int count);
    void clear() { counts.clear(); }

private:
    RefMap<MergeItemID, MergeItemGroupNum> counts;
};
