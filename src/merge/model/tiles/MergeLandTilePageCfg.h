#pragma once

#include "merge/model/tiles/MergeAreaCfg.h"

namespace quarn2d {
class QNArray;
}

// The areas of one land, in the order in which they are uncovered.
class MergeLandTilePageCfg : public Ref {
public:
    MergeLandTilePageCfg(int mapID, int landID, const quarn2d::QNArray* entries);

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    const RefVector<MergeAreaCfg>& getAreaCfgArray() const { return areas; }
    MergeAreaCfg* getAreaCfg(int areaID) const { return areasByID.get(areaID); }
    // The largest coordinates of any tile.
    int getMaxX() const { return maxX; }
    int getMaxY() const { return maxY; }

private:
    void checkMaxSize();

    int mapID;
    int landID;
    RefVector<MergeAreaCfg> areas;
    RefMap<int, MergeAreaCfg> areasByID;
    int maxX = 0;
    int maxY = 0;
};
