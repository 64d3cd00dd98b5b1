/*
 * Fills a piece of scenery from its entry, after the base class has read its share.
 */
#include "merge/model/map/MergeMapItemCfg.h"

#include "data/config/ConfigRecord.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;

MergeMapItemCfg::MergeMapItemCfg(const QNDictionary* entry) : SkinItemCfg(entry, true) {
    const ConfigRecord record(entry);
    // Without Res the piece's own ID names its picture.
    resID = record.integer("Res", getID());
    slope = fitted(record.parts("Sl").vec2());
}
