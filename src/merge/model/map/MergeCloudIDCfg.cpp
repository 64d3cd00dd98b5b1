/*
 * Reads a picture's number and its rectangles, which stay null without a Rects array.
 */
#include "merge/model/map/MergeCloudIDCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeCloudIDCfg::MergeCloudIDCfg(const QNDictionary* entry) {
    const ConfigRecord record(entry);
    cloudID = record.integer("ID");
    if (const QNArray* texts = record.array("Rects")) rects = makeRef<MergeRectsCfg>(texts);
}
