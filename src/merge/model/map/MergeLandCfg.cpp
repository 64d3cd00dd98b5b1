/*
 * Keeps a land's own record and fetches its tile page and cloud covers on demand. Their getters
 * read the package file on first use and pass the result to the parse methods. Calling a parse
 * method earlier with data fills the same members, so the getter then leaves the file alone.
 */
#include "merge/model/map/MergeLandCfg.h"

#include "data/config/ConfigRecord.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/map/MergeAreaCloudCfg.h"
#include "merge/model/map/MergeLandCoordCfg.h"
#include "merge/model/tiles/MergeLandTilePageCfg.h"

using namespace quarn2d;

MergeLandCfg::MergeLandCfg(int mapID, int landID, const QNDictionary* entry) : mapID(mapID), landID(landID) {
    const ConfigRecord record(entry);
    if (const QNDictionary* frame = record.record("Coord")) coord = makeRef<MergeLandCoordCfg>(frame);
    const TextParts range = record.parts("TileRange");
    touchMinX = range.intAt(0);
    touchMinY = range.intAt(1);
    touchMaxX = range.intAt(2);
    touchMaxY = range.intAt(3);
    productID = record.integer("ProductID");
}

// Defined here because the header only declares the classes that the members point to.
MergeLandCfg::~MergeLandCfg() = default;

MergeLandBuildCfg* MergeLandCfg::getLandBuildCfg() const { return MergeCfg::current()->getLandBuildCfg(mapID, landID); }

MergeLandTilePageCfg* MergeLandCfg::getLandTilePageCfg() {
    // When this yields null, tilePage stays null and the next call reads again.
    if (!tilePage) parseLandTilePageCfg(MergeCfg::readLandTilePageCfgFromPackageFile(mapID, landID));
    return tilePage;
}

MergeAreaCfg* MergeLandCfg::getAreaCfg(int areaID) {
    // The getter has to run first, as it fills tilePage.
    return getLandTilePageCfg() ? tilePage->getAreaCfg(areaID) : nullptr;
}

const RefMap<int, MergeAreaCloudCfg>& MergeLandCfg::getAreaCloudCfgs() {
    if (!cloudsParsed) parseLandCloudCfg(MergeCfg::readLandCloudCfgFromPackageFile(mapID, landID));
    return areaClouds;
}

void MergeLandCfg::parseLandTilePageCfg(const QNArray* areas) {
    if (areas) tilePage = makeRef<MergeLandTilePageCfg>(mapID, landID, areas);
}

void MergeLandCfg::parseLandCloudCfg(const QNArray* covers) {
    if (!covers) return;
    // A flag rather than a test for an empty map, so that a land without covers is not read again
    // at each call. Null returns before this, which leaves the next call to try once more.
    cloudsParsed = true;
    areaClouds = ConfigRecord::byKey<MergeAreaCloudCfg>(ConfigRecord::recordsOf(covers), &MergeAreaCloudCfg::getAreaID,
                                                        mapID, landID);
}
