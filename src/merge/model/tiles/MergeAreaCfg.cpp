/*
 * Turns one configuration entry into an area that stays as it was read: its tiles are kept both in
 * their given order and by key for look-ups by position, and rewards that come out empty are left
 * out.
 */
#include "merge/model/tiles/MergeAreaCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeAreaCfg::MergeAreaCfg(int mapID, int landID, const QNDictionary* entry) : mapID(mapID), landID(landID) {
    const ConfigRecord record(entry);
    areaID = record.integer("AreaID");
    for (QNDictionary* tileEntry : record.records("Tiles")) {
        auto tile = makeRef<MergeTileCfg>(mapID, landID, areaID, tileEntry);
        tiles.append(tile);
        tilesByKey.set(tile->getKey(), tile);
    }
    for (const std::string& text : record.texts("Rewards")) {
        if (auto reward = makeRef<Reward>(text); !reward->isEmpty()) rewards.append(reward);
    }
    locked = record.flag("Locked", true);
    for (int id : record.integers("NewItems")) newItemIDs.push_back(MergeItemID{id});
}
