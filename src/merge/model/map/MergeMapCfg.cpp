/*
 * Sorts a map's lands into main and pay lands when it is built, and leaves the two package files
 * for later. A query about a land leads to parseLandCfgFromPackageFile, one about size, scenery,
 * clouds or buildings to parseMapBuildCfg. Both raise their flag only after a successful read, so
 * a file that could not be read is tried again at the next request.
 */
#include "merge/model/map/MergeMapCfg.h"

#include "app/purchase/IAPProductCfg.h"
#include "data/config/ConfigRecord.h"
#include "framework/core/QNString.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/construction/MergeLandBuildCfg.h"
#include "merge/model/map/MergeCloudCfg.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapItemCfg.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;

MergeMapCfg::MergeMapCfg(int mapID, const QNArray* landIDs) : mapID(mapID) {
    for (int landID : ConfigRecord::integersOf(landIDs)) {
        // A land that is listed twice would follow itself for ever.
        if (isContainsLand(landID)) continue;
        (MergeLandCfg::isMainLandID(landID) ? mainLandIDs : payLandIDs).push_back(landID);
        allLandIDs.push_back(landID);
    }
}

MergeMapCfg::~MergeMapCfg() = default;

bool MergeMapCfg::isContainsLand(int landID) const { return std::ranges::count(allLandIDs, landID) > 0; }

int MergeMapCfg::getNextMainLandID(int landID) const {
    const int index = getMainLandIDIndex(landID);
    // With the main lands 11, 12 and 13, land 12 has index 1 and is followed by 13, while 13
    // itself gives 0. Without the test for −1, a pay land would be followed by the first main
    // land.
    return index >= 0 && index + 1 < std::ssize(mainLandIDs) ? mainLandIDs[index + 1] : 0;
}

int MergeMapCfg::getMainLandIDIndex(int landID) const {
    const auto found = std::ranges::find(mainLandIDs, landID);
    return found == mainLandIDs.end() ? -1 : static_cast<int>(found - mainLandIDs.begin());
}

MergeLandCfg* MergeMapCfg::getLandCfg(int landID) {
    // Only a land of this map is worth the reading; a question about a foreign one leaves the pack
    // untouched.
    if (!landPackParsed && isContainsLand(landID)) parseLandCfgFromPackageFile();
    return lands.get(landID);
}

MergeLandCfg* MergeMapCfg::getPayLandCfg(IAPProductID productID) {
    // Any other product is turned away before the land pack has to be read.
    if (!IAPProductCfg::isMergeLand(productID)) return nullptr;
    for (int landID : payLandIDs) {
        MergeLandCfg* land = getLandCfg(landID);
        if (land && land->getProductID() == productID) return land;
    }
    return nullptr;
}

const Size& MergeMapCfg::getContentSize() {
    parseMapBuildCfg();
    return contentSize;
}

const RefMap<int, MergeMapItemCfg>& MergeMapCfg::getMapItemCfgs() {
    parseMapBuildCfg();
    return mapItems;
}

MergeLandBuildCfg* MergeMapCfg::getLandBuildCfg(int landID) {
    parseMapBuildCfg();
    return buildings.get(landID);
}

const RefVector<MergeCloudCfg>& MergeMapCfg::getCloudCfgs() {
    parseMapBuildCfg();
    return clouds;
}

void MergeMapCfg::parseLandCfgFromPackageFile() {
    const QNDictionary* pack = MergeCfg::readLandCfgFromPackageFile(mapID);
    if (!pack) return;
    landPackParsed = true;
    for (const auto& [key, value] : *pack) {
        const int landID = QNString::intValue(key);
        const QNDictionary* entry = pack->tryToGetDictionaryValue(key);
        // An entry that is no dictionary is left out, and getLandCfg finds nothing for that land.
        if (entry) lands.set(landID, makeRef<MergeLandCfg>(mapID, landID, entry));
    }
}

void MergeMapCfg::parseMapBuildCfg() {
    if (buildCfgParsed) return;
    const ConfigRecord file = MergeCfg::readMapBuildCfgFromPackageFile(mapID);
    if (!file) return;
    buildCfgParsed = true;
    contentSize = fitted(Size(file.parts("Size").vec2()));
    mapItems = ConfigRecord::byID<MergeMapItemCfg>(file.records("Items"));
    for (const QNDictionary* entry : file.records("Clouds")) clouds.append(makeRef<MergeCloudCfg>(mapID, 0, 0, entry));
    buildings = ConfigRecord::byKey<MergeLandBuildCfg>(file.records("Lands"), &MergeLandBuildCfg::getLandID, mapID);
}
