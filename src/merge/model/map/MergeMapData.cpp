/*
 * Keeps one map's pages, buildings and bubbles in memory and fetches what is absent when it is
 * asked for. Loading a page, or adding a main land's building, also hands its produce table to
 * MergeMapProduce, so a producer takes part in the map's production only from then on. Questions
 * about the whole map walk the land lists of the configuration and load the pages on the way.
 * After loading from a file mapCfg is still null, so a method calls getMapCfg() before it uses the
 * pointer. The healing methods share healingLandID, which moves forward along the main lands.
 */
#include "merge/model/map/MergeMapData.h"

#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/SavedParts.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapCfg.h"
#include "merge/model/produce/MergeMapProduce.h"
#include "merge/model/tiles/MergeLandTilePage.h"

namespace {

SaveFile fileOf(int mapID) {
    return {FileConfig::getMergeMapFilePath(mapID), FileConfig::getMergeMapFilePathBackup(mapID)};
}

bool isOnMainLand(const MergeLandBuildData& building) { return MergeLandCfg::isMainLandID(building.getLandID()); }

}

MergeMapData* MergeMapData::current() { return MergeData::current()->getCurrentMapData(); }

RefPtr<MergeMapData> MergeMapData::loadMapData(int mapID) {
    if (quarn2d::QNCoder* coder = fileOf(mapID).readObject()) {
        // A file that speaks of another map would be saved over that map's own.
        if (auto map = makeRef<MergeMapData>(coder); map->mapID == mapID) return map;
    }
    // This also covers a file of another map: the map asked for then starts afresh.
    MergeMapCfg* cfg = MergeCfg::current()->getMergeMapCfg(mapID);
    return cfg ? makeRef<MergeMapData>(cfg) : nullptr;
}

MergeMapData::MergeMapData(quarn2d::QNCoder* coder) { initWithCoder(coder); }

// mapID is declared ahead of produce and is therefore set when MergeMapProduce is made from it;
// changing the order of the members would hand on an unset number.
MergeMapData::MergeMapData(MergeMapCfg* cfg)
    : mapID(cfg->getMapID()), produce(makeRef<MergeMapProduce>(mapID)), mapCfg(cfg) {}

MergeMapData::~MergeMapData() = default;

bool MergeMapData::save() {
    const bool savedMap = saveMapData();
    const bool savedPages = saveAllTilePages();
    // The bubbles are saved first in this expression, because && would skip them after a failure
    // of the map or its pages.
    return saveBubbleData() && savedMap && savedPages;
}

bool MergeMapData::saveAllTilePages() {
    bool saved = true;
    // Saving stands before &&, so one page that fails does not keep the following ones from being
    // written.
    for (const auto& [landID, page] : pages) saved = page->save() && saved;
    return saved;
}

void MergeMapData::saveTilePage(int landID) {
    if (MergeLandTilePage* page = getTilePage(landID)) page->save();
}

// Bubbles that were never asked for cannot have changed, so that counts as saved.
bool MergeMapData::saveBubbleData() { return !bubbleData || bubbleData->save(); }

MergeMapCfg* MergeMapData::getMapCfg() {
    if (!mapCfg) mapCfg = MergeCfg::current()->getMergeMapCfg(mapID);
    return mapCfg;
}

MergeLandTilePage* MergeMapData::getTilePage(int landID) {
    MergeLandTilePage* page = pages.get(landID);
    return page ? page : loadTilePage(landID);
}

MergeLandTilePage* MergeMapData::getFirstMainTilePage() {
    return getMapCfg() ? getTilePage(mapCfg->getFirstMainLandID()) : nullptr;
}

RefVector<MergeLandTilePage> MergeMapData::getAllPayLandTilePages() {
    RefVector<MergeLandTilePage> payPages;
    if (!getMapCfg()) return payPages;
    for (int landID : mapCfg->getPayLandIDs()) payPages.append(getTilePage(landID));
    return payPages;
}

MergeLandBuildData* MergeMapData::getLandBuildData(int landID) {
    // Buildings of pay lands are not in the save, so after loading they are made here from the
    // configuration.
    if (!buildings.contains(landID) && getMapCfg()) {
        if (MergeLandCfg* land = mapCfg->getLandCfg(landID)) addBuilding(makeRef<MergeLandBuildData>(land));
    }
    return buildings.get(landID);
}

MergeLandBuildData* MergeMapData::getFirstLandBuildData() {
    return getMapCfg() ? getLandBuildData(mapCfg->getFirstMainLandID()) : nullptr;
}

bool MergeMapData::isDisplayOldTile(int landID) {
    MergeLandBuildData* building = getLandBuildData(landID);
    return building && building->shouldDisplayOldTiles();
}

// Goes through the lands in the configured order and loads the pages that are not in memory yet.
// It has no early end, so a visitor that has found its answer must keep it itself.
template <class Visit> void MergeMapData::forEachOpenPage(Visit visit) {
    if (!getMapCfg()) return;
    for (int landID : mapCfg->getAllLandIDs()) {
        MergeLandTilePage* page = getTilePage(landID);
        if (page && !page->isLocked()) visit(*page);
    }
}

MergeItem* MergeMapData::getActiveItemAtTilePos(const MergeTilePos* pos) {
    const MergeLandTilePage* page = pos && pos->getMapID() == mapID ? getTilePage(pos->getLandID()) : nullptr;
    return page ? page->getActiveMergeItem(pos->getX(), pos->getY()) : nullptr;
}

bool MergeMapData::hasEmptyTiles() {
    bool found = false;
    forEachOpenPage([&](const MergeLandTilePage& page) { found = found || !page.getAllEmptyTiles().empty(); });
    return found;
}

MergeItem* MergeMapData::getBuildStarInPage() {
    MergeItem* star = nullptr;
    // The first land with a star wins; pages after it are still visited but no longer asked.
    forEachOpenPage([&](const MergeLandTilePage& page) { star = star ? star : page.getBuildStarInPage(); });
    return star;
}

MergeItemGroupNum* MergeMapData::getItemGroupNum(MergeItemID itemID, bool includeBubbles) {
    auto* sum = makeValue<MergeItemGroupNum>(itemID);
    if (includeBubbles) sum->addNum(getBubbleData()->getItemGroupNum(itemID));
    forEachOpenPage([&](MergeLandTilePage& page) { sum->addNum(page.getItemGroupNum(itemID)); });
    return sum;
}

RefVector<MergeItemGroupCfg> MergeMapData::getActiveItemsForLevelBox() {
    RefVector<MergeItemGroupCfg> groups;
    forEachOpenPage([&](MergeLandTilePage& page) { groups.append(page.getActiveItemsForLevelBox()); });
    return groups;
}

MergeBubbleData* MergeMapData::getBubbleData() {
    if (!bubbleData) {
        bubbleData = makeRef<MergeBubbleData>(mapID);
        bubbleData->load();
    }
    return bubbleData;
}

const RefVector<MergeBubble>& MergeMapData::getMapBubbles() { return getBubbleData()->getMapBubbles(); }

MergeExpBubble* MergeMapData::getExpBubble() { return getBubbleData()->getExpBubble(); }

void MergeMapData::addMapBubbleItem(MergeBubble* bubble, bool unique) { getBubbleData()->addMapBubble(bubble, unique); }

// Starts at the first main land if none is chosen, then steps on while the whole land is active.
// With main lands 11, 12 and 13, of which 11 is fully active, it stops at 12. The last land stays
// the healing land even when it is fully active, since nothing follows it.
void MergeMapData::checkLandHealAndUnlock() {
    if (!getMapCfg()) return;
    if (!getHealingPage()) healingLandID = mapCfg->getFirstMainLandID();
    MergeLandTilePage* page = getHealingPage();
    while (page && page->isAllAreaActive()) {
        const int next = mapCfg->getNextMainLandID(healingLandID);
        if (next == 0) return;
        healingLandID = next;
        page = getHealingPage();
    }
    if (page && healingLandID == mapCfg->getFirstMainLandID()) page->checkUnlockFirstArea();
}

RefVector<MergeArea> MergeMapData::getAllHealingAreas() {
    const MergeLandTilePage* page = getSettledHealingPage();
    return page ? page->getAllHealAreas() : RefVector<MergeArea>();
}

RefVector<MergeTile> MergeMapData::getAllHealingTiles() {
    RefVector<MergeTile> tiles;
    if (const MergeLandTilePage* page = getHealingPage()) {
        for (const MergeArea* area : page->getAllHealAreas()) tiles.append(area->getTiles());
    }
    return tiles;
}

bool MergeMapData::isHealAreaAllHealed() {
    const MergeLandTilePage* page = getHealingPage();
    // Without a healing land there is nothing left to heal, so checkUnlockNextArea may go on to
    // settle one.
    return !page || page->isHealAreaAllHealed();
}

MergeArea* MergeMapData::getNextAreaToUnlock() {
    MergeLandTilePage* page = getSettledHealingPage();
    // A fully active land has no area left, so the next main land is consulted, but healingLandID
    // stays until checkUnlockNextArea has really unlocked something. Behind the last land the ID
    // is 0, which gives no page and so null.
    if (page && page->isAllAreaActive() && getMapCfg()) page = getTilePage(mapCfg->getNextMainLandID(healingLandID));
    return page ? page->getNextAreaToUnlock() : nullptr;
}

MergeArea* MergeMapData::checkUnlockNextArea() {
    MergeArea* area = isHealAreaAllHealed() ? getNextAreaToUnlock() : nullptr;
    MergeLandTilePage* page = area ? getTilePage(area->getLandID()) : nullptr;
    if (!page || !page->unlockArea(area)) return nullptr;
    // Set only after unlockArea has succeeded, as the area may lie on the land after the current
    // healing land.
    healingLandID = area->getLandID();
    return area;
}

// Counts the healing land alone, whereas the three totals below add up all main lands.
int MergeMapData::getMainHealingTilesNum() {
    const MergeLandTilePage* page = getSettledHealingPage();
    return page ? page->getHealingTilesNum() : 0;
}

int MergeMapData::getMainUnlockedTilesNum() { return sumOverMainLands(&MergeLandTilePage::getUnlockedTilesNum); }

int MergeMapData::getMainLockedTilesNum() { return sumOverMainLands(&MergeLandTilePage::getLockedTilesNum); }

int MergeMapData::getMainActiveTilesNum() { return sumOverMainLands(&MergeLandTilePage::getActiveTilesNum); }

int MergeMapData::getHealExpForTile(const MergeTile* tile) {
    const MergeLandTilePage* page = getPageOfValidTile(tile);
    return page ? page->getHealExpForTile(tile) : 0;
}

int MergeMapData::getMaxHealExpForTile(const MergeTile* tile) {
    const MergeLandTilePage* page = getPageOfValidTile(tile);
    return page ? page->getMaxHealExpForTile(tile) : 0;
}

int MergeMapData::getMaxRemainHealExpForTile(const MergeTile* tile) {
    const MergeLandTilePage* page = getPageOfValidTile(tile);
    return page ? page->getMaxRemainHealExpForTile(tile) : 0;
}

bool MergeMapData::isTileHealed(const MergeTile* tile) {
    const MergeLandTilePage* page = tile ? getTilePage(tile->getLandID()) : nullptr;
    return page && page->isTileHealed(tile);
}

void MergeMapData::healTile(MergeTile* tile, int amount) {
    if (MergeLandTilePage* page = tile ? getTilePage(tile->getLandID()) : nullptr) page->healTile(tile, amount);
}

// The buildings lie in this map's own file, so a change in one of them means that the file must be
// written.
bool MergeMapData::isCoderNeed() const { return SaveRoot::isCoderNeed() || haveChanges(buildings); }

void MergeMapData::coderCompleted() {
    SaveRoot::coderCompleted();
    markSaved(buildings);
}

SaveFile MergeMapData::getSaveFile() const { return fileOf(mapID); }

void MergeMapData::describe(SavedFields& fields) {
    // When writing, this list is the main lands' buildings; when reading, fields.list fills it
    // from the file.
    RefVector<MergeLandBuildData> saved = partsWhere(partsOf(buildings), isOnMainLand);
    fields.field("1", mapID);
    fields.positive("2", healingLandID);
    fields.list("3", saved, mapID);
    if (!fields.isReading()) return;
    // The constructor that reads a save comes here without a produce, and addBuilding below needs
    // one. It takes mapID, which the first field has just read.
    if (!produce) produce = makeRef<MergeMapProduce>(mapID);
    buildings.clear();
    for (MergeLandBuildData* building : saved) addBuilding(building);
}

MergeLandTilePage* MergeMapData::loadTilePage(int landID) {
    // 0 stands for no land, and is asked for too often to look for a file each time.
    if (landID == 0) return nullptr;
    RefPtr<MergeLandTilePage> page = MergeLandTilePage::loadSaved(mapID, landID);
    if (!page) {
        MergeLandCfg* land = getMapCfg() ? mapCfg->getLandCfg(landID) : nullptr;
        if (!land) return nullptr;
        page = makeRef<MergeLandTilePage>(land);
    }
    pages.set(landID, page);
    produce->addTilePageProduce(page->getTilePageProduce());
    return page;
}

void MergeMapData::addBuilding(MergeLandBuildData* building) {
    buildings.set(building->getLandID(), building);
    // A pay land's building keeps its produce table to itself: MergeMapProduce neither counts nor
    // runs it.
    if (isOnMainLand(*building)) produce->addLandBuildProduce(building->getLandBuildProduce());
}

MergeLandTilePage* MergeMapData::getHealingPage() { return getTilePage(healingLandID); }

MergeLandTilePage* MergeMapData::getSettledHealingPage() {
    // checkLandHealAndUnlock may have changed healingLandID, so the page is looked up anew below;
    // it can still be null when no main land is configured.
    if (!getHealingPage()) checkLandHealAndUnlock();
    return getHealingPage();
}

MergeLandTilePage* MergeMapData::getPageOfValidTile(const MergeTile* tile) {
    return tile && tile->isValidTile() ? getTilePage(tile->getLandID()) : nullptr;
}

int MergeMapData::sumOverMainLands(int (MergeLandTilePage::*count)() const) {
    if (!getMapCfg()) return 0;
    int sum = 0;
    for (int landID : mapCfg->getMainLandIDs()) {
        if (const MergeLandTilePage* page = getTilePage(landID)) sum += (page->*count)();
    }
    return sum;
}
