/*
 * Copies the ids out of a slot; without one they stay zero and the level is still kept.
 */
#include "app/analytics/events/TAEventMergeBuild.h"

#include "merge/model/construction/MergeBuildSlotData.h"

TAEventMergeBuild::TAEventMergeBuild(MergeBuildSlotData* slot, int level) : level(level) {
    if (!slot) return;
    mapID = slot->getMapID();
    landID = slot->getLandID();
    slotID = slot->getSlotID();
}
