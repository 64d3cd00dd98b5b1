/*
 * Takes map, land and area from the caller and the rest from the record. The picture's own
 * configuration is not kept but looked up by cloudID at each call.
 */
#include "merge/model/map/MergeCloudCfg.h"

#include "data/config/ConfigRecord.h"
#include "merge/model/MergeCfg.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;

MergeCloudCfg::MergeCloudCfg(int mapID, int landID, int areaID, const QNDictionary* entry)
    : mapID(mapID), landID(landID), areaID(areaID) {
    const ConfigRecord record(entry);
    cloudID = record.integer("ID");
    position = fitted(record.number("X"), record.number("Y"));
    scale = record.number("S");
    zOrder = record.integer("Z");
}

MergeCloudIDCfg* MergeCloudCfg::getCloudIDCfg() const { return MergeCfg::current()->getCloudIDCfg(cloudID); }
