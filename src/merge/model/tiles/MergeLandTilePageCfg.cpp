/*
 * Builds the areas of a land from its configuration entries, keeps them in order and by ID, and
 * then takes the largest x and y over all tiles; these stay 0 for a land without tiles.
 */
#include "merge/model/tiles/MergeLandTilePageCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeLandTilePageCfg::MergeLandTilePageCfg(int mapID, int landID, const QNArray* entries)
    : mapID(mapID), landID(landID) {
    for (const QNDictionary* entry : ConfigRecord::recordsOf(entries)) {
        auto area = makeRef<MergeAreaCfg>(mapID, landID, entry);
        areas.append(area);
        areasByID.set(area->getAreaID(), area);
    }
    checkMaxSize();
}

void MergeLandTilePageCfg::checkMaxSize() {
    for (const MergeAreaCfg* area : areas) {
        for (const MergeTileCfg* tile : area->getTilesCfg()) {
            maxX = std::max(maxX, tile->getPosX());
            maxY = std::max(maxY, tile->getPosY());
        }
    }
}
