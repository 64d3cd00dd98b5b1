#pragma once

#include "merge/model/items/MergeItemID.h"
#include "merge/model/tiles/MergeTilePos.h"

class MergeItemCfg;

// How one tile starts.
class MergeTileCfg : public Ref {
public:
    MergeTileCfg(int mapID, int landID, int areaID, quarn2d::QNDictionary* entry);

    MergeTilePos* getTilePos() const { return pos; }
    int getKey() const { return pos->getKey(); }
    int getPosX() const { return pos->getX(); }
    int getPosY() const { return pos->getY(); }
    // The heal experience that the tile needs once its cloud has gone.
    int getHealNum() const { return healNum; }
    // Null for a tile that starts empty.
    MergeItemCfg* getMergeItemCfg() const;

private:
    RefPtr<MergeTilePos> pos;
    int healNum = 0;
    MergeItemID itemID = MergeItemID::None;
    int itemLevel = 1;
};
