/*
 * Copies the ids out of an area; without one they stay zero and the level is still kept.
 */
#include "app/analytics/events/TAEventMergeUnlock.h"

#include "merge/model/tiles/MergeArea.h"

TAEventMergeUnlock::TAEventMergeUnlock(MergeArea* area, int level) : level(level) {
    if (!area) return;
    mapID = area->getMapID();
    landID = area->getLandID();
    areaID = area->getAreaID();
}
