#pragma once

#include "engine/base/RefVector.h"
#include "merge/rules/MergeMapTilePosGroup.h"

class MergeItemNode;
class MergeMatchingGroup;
class MergeResultGroup;
class MergeTilePageLayer;
class MergeTilePos;

// Finds tiles for what a merge leaves, on the land where it took place: the target, then the nearest of the tiles that
// the merge has freed, then ring after ring around the target. What is in the way and what finds no tile is entered in
// the group's result.
class MergeResultPlacer {
public:
    // The members have left their tiles, which are given.
    MergeResultPlacer(MergeMatchingGroup* group, MergeTilePageLayer* page, const RefVector<MergeTilePos>& freedTiles);
    ~MergeResultPlacer();

    void placeAll();

private:
    using Items = RefVector<MergeItemNode>;

    void placeMergedResultItems(const Items& nodes, bool mayPush);
    bool tryAny(MergeItemNode* node, const RefVector<MergeTilePos>& places, bool mayPush);
    bool tryRings(MergeItemNode* node, bool mayPush);
    bool tryAt(MergeItemNode* node, MergeTilePos* pos, bool mayPush);

    MergeResultGroup* result;
    MergeTilePageLayer* page;
    MergeTilePos* target;
    RefVector<MergeTilePos> freed;
    // No tile is tried twice for items of one size.
    MergeMapTilePosGroup visited;
};
