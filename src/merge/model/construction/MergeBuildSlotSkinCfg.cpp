/*
 * Reads the look of one slot from its configuration record: the slot's ID, its items keyed by
 * their own ID, and an animation if the record has one.
 */
#include "merge/model/construction/MergeBuildSlotSkinCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeBuildSlotSkinCfg::MergeBuildSlotSkinCfg(int mapID, int landID, const QNDictionary* entry) {
    const ConfigRecord record(entry);
    slotID = record.integer("ID");
    // The ID must be read first, because slotID is handed on to each item here.
    items = ConfigRecord::byKey<MergeBuildSkinItemCfg>(record.records("Items"), &MergeBuildSkinItemCfg::getID, mapID,
                                                       landID, slotID);
    if (const QNDictionary* invocation = record.record("Invocation")) {
        animation = makeRef<MergeBuildSkinAnimationCfg>(invocation);
    }
}
