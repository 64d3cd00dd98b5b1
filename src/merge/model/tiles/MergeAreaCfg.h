#pragma once

#include "data/player/rewards/Reward.h"
#include "engine/base/RefMap.h"
#include "merge/model/tiles/MergeTileCfg.h"

#include <vector>

// The tiles of a land that lie under one cloud, and what uncovering them brings.
class MergeAreaCfg : public Ref {
public:
    MergeAreaCfg(int mapID, int landID, const quarn2d::QNDictionary* entry);

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    int getAreaID() const { return areaID; }
    bool isLocked() const { return locked; }
    const RefVector<MergeTileCfg>& getTilesCfg() const { return tiles; }
    MergeTileCfg* getTileCfg(int x, int y) const { return tilesByKey.get(MergeTilePos::getKey(x, y)); }
    const RefVector<Reward>& getRewardsCfg() const { return rewards; }
    // The kinds that level boxes give from then on.
    const std::vector<MergeItemID>& getNewItemIDs() const { return newItemIDs; }

private:
    int mapID;
    int landID;
    int areaID = 0;
    bool locked = true;
    RefVector<MergeTileCfg> tiles;
    RefMap<int, MergeTileCfg> tilesByKey;
    RefVector<Reward> rewards;
    std::vector<MergeItemID> newItemIDs;
};
