/*
 * Records visited tiles as pairs of land and tile key, passing over null positions and those of
 * another map.
 */
#include "merge/rules/MergeMapTilePosGroup.h"

#include "merge/model/tiles/MergeTilePos.h"

void MergeMapTilePosGroup::addTilePos(const MergeTilePos* pos) {
    if (pos && pos->getMapID() == mapID) tiles.emplace(pos->getLandID(), pos->getKey());
}

bool MergeMapTilePosGroup::contains(const MergeTilePos* pos) const {
    return pos && pos->getMapID() == mapID && tiles.contains({pos->getLandID(), pos->getKey()});
}
