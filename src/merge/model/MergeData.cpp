/*
 * Builds the root of the merge map's saved data and routes loading and saving through it. The
 * parts that belong to the root's own file are created with it; maps, store and book are loaded on
 * first request and then kept, so callers share one object of each. describe() lists the root's
 * fields for reading and writing alike. isCoderNeed() and coderCompleted() add the parts whose
 * changes the root's own mark does not show.
 */
#include "merge/model/MergeData.h"

#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "merge/model/HoneyData.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/SavedParts.h"
#include "merge/model/StarData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/flying/MergeFlyData.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "merge/model/tiles/MergeLandTilePage.h"

namespace {

// The balance goes through a local number because the field cannot work on a ValueData directly.
// On reading, init() puts the loaded number back.
void describeBalance(SavedFields& fields, std::string_view key, ValueData& currency) {
    int balance = currency.getRealValue();
    fields.positive(key, balance);
    if (fields.isReading()) currency.init(balance);
}

template <class Root> Root* loaded(RefPtr<Root>& root) {
    if (!root) {
        root = makeRef<Root>();
        root->load();
    }
    return root;
}

}

MergeData* MergeData::current() { return DataManager::currentUser()->getMergeData(); }

// Four parts share the root's mark, so a change in them counts as a change of the root. Stars,
// level boxes and honey get none, which is why they have to be asked and told separately.
MergeData::MergeData()
    : starData(makeRef<StarData>(0)),
      levelBoxData(makeRef<MergeLevelBox>(0)),
      honeyData(makeRef<HoneyData>(0)),
      flyData(makeRef<MergeFlyData>(mark)),
      taskData(makeRef<MergeTaskData>(mark)),
      castleData(makeRef<MergeCastleData>(mark)),
      gardenData(makeRef<MergeGardenData>(mark)),
      currentMapID(MergeCfg::kMainFirstMapID) {}

MergeData::~MergeData() = default;

// The root's result is kept before the other files are saved, so that a failure there does not
// stop them from being written.
bool MergeData::save() {
    const bool saved = saveMergeData();
    return saveExtraFiles() && saved;
}

bool MergeData::saveExtraFiles() {
    bool saved = true;
    // The call stands left of the && so that each map is saved even after an earlier one has
    // failed.
    for (const auto& [mapID, map] : maps) saved = map->save() && saved;
    return saveAll({storeData, bookData}) && saved;
}

MergeStoreData* MergeData::getStoreData() { return loaded(storeData); }

MergeBookData* MergeData::getBookData() { return loaded(bookData); }

MergeMapData* MergeData::getCurrentMapData() {
    MergeMapData* map = getMapData(currentMapID);
    if (map || currentMapID == MergeCfg::kMainFirstMapID) return map;
    // The number itself is corrected, so later calls go straight to the first map and the root is
    // next written with it. If the first map is the one that is null, there is nothing left to
    // fall back on.
    currentMapID = MergeCfg::kMainFirstMapID;
    return getMapData(currentMapID);
}

MergeMapData* MergeData::getMapData(int mapID) {
    if (!maps.contains(mapID)) maps.set(mapID, MergeMapData::loadMapData(mapID));
    return maps.get(mapID);
}

// Goes from product to land, map and tile page, and a missing link gives false. The page then
// decides whether the purchase counts.
bool MergeData::completeLandTransaction(IAPTransaction* transaction) {
    if (!transaction || !transaction->getProductCfg()) return false;
    const MergeLandCfg* land = MergeCfg::current()->getPayLandCfg(transaction->getProductID());
    MergeMapData* map = land ? getMapData(land->getMapID()) : nullptr;
    MergeLandTilePage* page = map ? map->getTilePage(land->getLandID()) : nullptr;
    return page && page->completeTransaction(transaction);
}

bool MergeData::isCoderNeed() const {
    return SaveRoot::isCoderNeed() || haveChanges(starData, levelBoxData, honeyData);
}

// Has to name the same parts as isCoderNeed(): one asked there but not told here would go on
// reporting changes after each save.
void MergeData::coderCompleted() {
    SaveRoot::coderCompleted();
    markSaved(starData, levelBoxData, honeyData);
}

SaveFile MergeData::getSaveFile() const {
    return {FileConfig::getMergeDataFilePath(), FileConfig::getMergeDataFilePathBackup()};
}

// Existing saves are read by these keys, so a key must keep its meaning.
void MergeData::describe(SavedFields& fields) {
    describeBalance(fields, "1", *starData);
    fields.object("2", levelBoxData);
    describeBalance(fields, "3", *honeyData);
    fields.object("4", flyData);
    fields.object("5", taskData);
    fields.field("6", currentMapID, MergeCfg::kMainFirstMapID);
    fields.object("7", castleData);
    fields.object("8", gardenData);
}
