/*
 * Turns one configuration record into a tile's position, heal need and starting item, which is
 * looked up on demand.
 */
#include "merge/model/tiles/MergeTileCfg.h"

#include "data/config/ConfigRecord.h"
#include "merge/model/MergeCfg.h"

using namespace quarn2d;

MergeTileCfg::MergeTileCfg(int mapID, int landID, int areaID, QNDictionary* entry)
    : pos(makeRef<MergeTilePos>(mapID, landID, areaID, entry)) {
    const ConfigRecord record(entry);
    healNum = record.integer("H");
    itemID = record.kind<MergeItemID>("ID");
    itemLevel = record.integer("Lv", 1);
}

MergeItemCfg* MergeTileCfg::getMergeItemCfg() const {
    // Level 0 gives no item even when the record names a kind.
    if (itemID == MergeItemID::None || itemLevel < 1) return nullptr;
    return MergeCfg::current()->getMergeItemCfg(itemID, itemLevel);
}
