#pragma once

#include "merge/model/produce/MergeProduceTable.h"

#include <set>

// Runs the production of one map on the server's time, within the cap that each item kind may have for the whole map.
//
// A kind that has reached its cap, or whose producers are all full, is marked and then passed over. Whoever takes items
// out of a producer or adds a producer clears the marks of its kind.
class MergeMapProduce : public Ref {
public:
    static constexpr int kNoCap = -1;

    explicit MergeMapProduce(int mapID) : mapID(mapID) {}

    int getMapID() const { return mapID; }
    void addTilePageProduce(MergeTilePageProduce* table);
    void addLandBuildProduce(MergeLandBuildProduce* table);

    // What all producers hold of a kind, and how much more they may hold. Finding the cap reached stops them.
    int getGlobalProducedNum(MergeItemID id) const;
    int getGlobalRemainNum(MergeItemID id);
    bool isGlobalFull(MergeItemID id) { return getGlobalRemainNum(id) == 0; }
    void clearGlobalFullCache(MergeItemID id) { capped.erase(id); }
    void clearAllItemsFullCache(MergeItemID id) { full.erase(id); }
    void stopAllProduce(MergeItemID id);

    // Makes what is due, and starts the clocks of those that have room. Whoever made something is appended to its list.
    void updateProduceItems(RefVector<MergeItem>& items, RefVector<MergeBuildSlotData>& slots);
    void updateProduceItem(MergeItemID id, RefVector<MergeItem>& items, RefVector<MergeBuildSlotData>& slots);
    // On the server's clock; −1 when nothing is being made.
    double getNextProduceDate() const;

private:
    using Producers = std::vector<MergeProduceDelegate*>;

    template <class Visit> void forEachTable(Visit visit) const;
    // Answers those that made something.
    Producers produce(MergeItemID id);
    bool isAllItemsFull(MergeItemID id) const;
    void halt(MergeItemID id, std::set<MergeItemID>& marks);

    int mapID;
    RefMap<int, MergeTilePageProduce> pageTables;
    RefMap<int, MergeLandBuildProduce> buildingTables;
    std::set<MergeItemID> capped;
    std::set<MergeItemID> full;
};
