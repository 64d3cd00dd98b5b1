/*
 * Reads the cover of one area from its record, passing the three positions through fitted() and
 * making a MergeCloudCfg of each entry under Clouds.
 */
#include "merge/model/map/MergeAreaCloudCfg.h"

#include "data/config/ConfigRecord.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;

MergeAreaCloudCfg::MergeAreaCloudCfg(int mapID, int landID, const QNDictionary* entry) : mapID(mapID), landID(landID) {
    const ConfigRecord record(entry);
    areaID = record.integer("AreaID");
    zOrder = record.integer("Z");
    shadowPosition = fitted(record.number("ShadowX"), record.number("ShadowY"));
    lockPosition = fitted(record.number("LockX"), record.number("LockY"));
    balloonPosition = fitted(record.number("BalloonX"), record.number("BalloonY"));
    // Has to follow the reading of areaID, which is handed to each cloud; before it, they would
    // get 0.
    for (const QNDictionary* cloud : record.records("Clouds")) {
        clouds.append(makeRef<MergeCloudCfg>(mapID, landID, areaID, cloud));
    }
}
