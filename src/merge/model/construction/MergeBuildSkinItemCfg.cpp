/*
 * Reads what a built slot's picture has beyond a plain skin item: its slope, the land it is drawn
 * on, the slot that hides it and its place among the map's items.
 */
#include "merge/model/construction/MergeBuildSkinItemCfg.h"

#include "data/config/ConfigRecord.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;

MergeBuildSkinItemCfg::MergeBuildSkinItemCfg(int mapID, int landID, int slotID, const QNDictionary* entry)
    : SkinItemCfg(entry, true), mapID(mapID), landID(landID), slotID(slotID) {
    const ConfigRecord record(entry);
    slope = fitted(record.parts("Sl").vec2());
    // Without an entry of its own the picture belongs to its slot's land.
    displayLandID = record.integer("Ld", landID);
    hideSlotID = record.integer("HID");

    // "map,land_x,y_above"
    const TextParts place = record.parts("TP", "_");
    // Anything shorter leaves the tile null. "2,5_3,4_1" means map 2, land 5 and tile "3,4", with
    // the last part for above or below.
    if (place.size() < 3) return;
    const TextParts land(place[0], ",");
    displayTilePos = makeRef<MergeTilePos>(land.intAt(0), land.intAt(1), 0, place[1]);
    aboveItems = place.boolAt(2);
}
