/*
 * Reads one skin and its slots, which are keyed by their own slot number. The map and land numbers
 * are handed down to each slot, since they come from the caller and not from the entry.
 */
#include "merge/model/construction/MergeBuildSkinCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeBuildSkinCfg::MergeBuildSkinCfg(int mapID, int landID, const QNDictionary* entry) {
    const ConfigRecord record(entry);
    skinID = record.integer("ID");
    locked = record.flag("Locked");
    slots = ConfigRecord::byKey<MergeBuildSlotSkinCfg>(record.records("Slots"), &MergeBuildSlotSkinCfg::getSlotID,
                                                       mapID, landID);
}
