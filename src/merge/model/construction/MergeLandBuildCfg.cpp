/*
 * Reads a land's building from its configuration: slots and skins keyed by ID, the default skin,
 * and a hammer when one is named.
 */
#include "merge/model/construction/MergeLandBuildCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeLandBuildCfg::MergeLandBuildCfg(int mapID, const QNDictionary* entry) : mapID(mapID) {
    const ConfigRecord record(entry);
    landID = record.integer("ID");
    slots =
        ConfigRecord::byKey<MergeBuildSlotCfg>(record.records("Slots"), &MergeBuildSlotCfg::getSlotID, mapID, landID);
    for (const QNDictionary* skinEntry : record.records("Skins")) {
        auto skin = makeRef<MergeBuildSkinCfg>(mapID, landID, skinEntry);
        skins.set(skin->getSkinID(), skin);
        // The old skin's ID doubles as "none found yet": if the old skin itself is unlocked, the
        // assignment changes nothing and the search goes on to the next skin.
        if (defaultSkinID == MergeBuildSkinCfg::kSkinIDOld && !skin->isLocked()) defaultSkinID = skin->getSkinID();
    }
    if (record.hasText("Hammer")) hammer = makeRef<MergeBuildHammerCfg>(record.text("Hammer"));
}
