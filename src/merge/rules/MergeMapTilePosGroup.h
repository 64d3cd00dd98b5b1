#pragma once

#include "engine/base/Ref.h"

#include <set>
#include <utility>

class MergeTilePos;

// The tiles of one map that a search has visited. It may live on the stack.
class MergeMapTilePosGroup : public Ref {
public:
    explicit MergeMapTilePosGroup(int mapID) : mapID(mapID) {}

    // Positions of other maps are never held.
    void addTilePos(const MergeTilePos* pos);
    bool contains(const MergeTilePos* pos) const;
    void clear() { tiles.clear(); }

private:
    int mapID;
    // Land and tile key.
    std::set<std::pair<int, int>> tiles;
};
