/*
 * Keeps the tiles in play and the items on them in step across several indexes: active tiles,
 * empty tiles, items by each key they cover, item counts and the produce table. A page starts from
 * the land's configuration through initTiles, or from a saved file through describe and restore,
 * and both register tiles with addActiveTile. Afterwards items come through addActiveItem and go
 * through the two removal methods, which free each tile with vacate. A larger item is entered
 * under each of its keys but counted once.
 */
#include "merge/model/tiles/MergeLandTilePage.h"

#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "engine/app/Log.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/SavedParts.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/produce/MergeProduceTable.h"
#include "merge/model/tiles/MergeLandTilePageCfg.h"

// The page's file, tiles and items. Its areas are in MergeLandTilePageAreas.cpp.

namespace {

SaveFile fileOf(int mapID, int landID) {
    return {FileConfig::getMergeTilePageFilePath(mapID, landID),
            FileConfig::getMergeTilePageFilePathBackup(mapID, landID)};
}

}

RefPtr<MergeLandTilePage> MergeLandTilePage::loadSaved(int mapID, int landID) {
    quarn2d::QNCoder* coder = fileOf(mapID, landID).readObject();
    if (!coder) return nullptr;
    auto page = makeRef<MergeLandTilePage>(mapID, coder);
    // A file that speaks of another land would be saved over that land's own.
    return page->landID == landID ? page : nullptr;
}

MergeLandTilePage::MergeLandTilePage(MergeLandCfg* cfg)
    : mapID(cfg->getMapID()),
      landID(cfg->getLandID()),
      produce(makeRef<MergeTilePageProduce>(mapID, landID)),
      landCfg(cfg) {
    // Registering tiles hands their items to produce, so produce must exist by now; the member
    // initializers see to that.
    initTiles();
}

// produce is still null here and is made by restore, once the land ID has been read.
MergeLandTilePage::MergeLandTilePage(int mapID, quarn2d::QNCoder* coder) : mapID(mapID) { initWithCoder(coder); }

MergeLandTilePage::~MergeLandTilePage() = default;

MergeLandCfg* MergeLandTilePage::getLandCfg() const {
    // A page read from a file has no configuration yet, so it is looked up on first use and kept;
    // a failed look-up is tried again on the next call.
    if (!landCfg) landCfg = MergeCfg::current()->getMergeLandCfg(mapID, landID);
    return landCfg;
}

MergeLandTilePageCfg* MergeLandTilePage::getTilePageCfg() const {
    return getLandCfg() ? landCfg->getLandTilePageCfg() : nullptr;
}

MergeLandCoordCfg* MergeLandTilePage::getCoordCfg() const { return getLandCfg() ? landCfg->getCoordCfg() : nullptr; }

int MergeLandTilePage::getTouchMinTileX() const { return getLandCfg() ? landCfg->getTouchMinTileX() : 0; }

int MergeLandTilePage::getTouchMaxTileX() const { return getLandCfg() ? landCfg->getTouchMaxTileX() : 0; }

int MergeLandTilePage::getTouchMinTileY() const { return getLandCfg() ? landCfg->getTouchMinTileY() : 0; }

int MergeLandTilePage::getTouchMaxTileY() const { return getLandCfg() ? landCfg->getTouchMaxTileY() : 0; }

bool MergeLandTilePage::isActiveTileEmpty(int x, int y, int width, int height) const {
    const MergeTileKeys keys(MergeTilePos::getKey(x, y), width, height);
    // A request that covers no keys counts as not free, and so does one that reaches a key without
    // an active tile.
    return !keys.empty() && std::all_of(keys.begin(), keys.end(), [this](int key) {
        const MergeTile* tile = getValidTile(key);
        return tile && tile->isInPlay() && tile->isEmpty();
    });
}

MergeItem* MergeLandTilePage::getLevelBoxInPage() const {
    for (const auto& [key, item] : items) {
        if (item->isLevelBox() && item->getLevel() == 1) return item;
    }
    return nullptr;
}

MergeItem* MergeLandTilePage::getBuildStarInPage() const {
    for (const auto& [key, item] : items) {
        if (item->getItemID() == MergeItemID::Star && item->isMaxLevel()) return item;
    }
    return nullptr;
}

void MergeLandTilePage::addActiveItem(MergeItem* item, MergeTilePos* pos) {
    if (!item || !isSameLand(pos)) return;
    // The position comes first, as the tile keys follow from it. A 2 by 2 item then fills four
    // entries in items, yet counts once below.
    item->setTilePos(pos);
    for (int key : item->getTileKeys()) {
        if (MergeTile* tile = activeTiles.get(key)) tile->setMergeItem(item);
        items.set(key, item);
        emptyTiles.erase(key);
    }
    itemCounts.add(item, 1);
    produce->addProduceItem(item);
    dataChanged();
}

void MergeLandTilePage::addActiveItem(MergeItem* item, const MergeTile* tile) {
    if (tile) addActiveItem(item, tile->getTilePos());
}

void MergeLandTilePage::removeActiveItem(MergeItem* item) {
    if (!isSameLand(item)) return;
    // Clearing the entries and tiles may drop the last other reference, and the item is still
    // needed after the loop.
    const RefPtr<MergeItem> held = item;
    for (int key : item->getTileKeys()) {
        items.erase(key);
        if (MergeTile* tile = getValidTile(key)) vacate(tile, item);
    }
    // Only now, because the loop and the test for the left bottom tile in vacate need the item's
    // place.
    item->removeTilePos();
    itemCounts.remove(item, 1);
    dataChanged();
}

void MergeLandTilePage::checkAndRemoveActiveItem(MergeItem* item) {
    if (!item || item->getTileKeys().empty()) return;
    const RefPtr<MergeItem> held = item;
    bool wasListed = false;
    for (int key : item->getTileKeys()) {
        // Another item may already stand on this key, so entry and tile are each compared before
        // they are cleared. The count goes down only if some entry still named this item.
        if (items.get(key) == item) wasListed = items.erase(key);
        MergeTile* tile = getValidTile(key);
        if (tile && tile->getMergeItem() == item) vacate(tile, item);
    }
    item->removeTilePos();
    if (wasListed) itemCounts.remove(item, 1);
}

bool MergeLandTilePage::isCoderNeed() const {
    return SaveRoot::isCoderNeed() || haveChanges(activeTiles, healAreas, lockedAreas);
}

void MergeLandTilePage::coderCompleted() {
    SaveRoot::coderCompleted();
    markSaved(activeTiles, healAreas, lockedAreas);
}

SaveFile MergeLandTilePage::getSaveFile() const { return fileOf(mapID, landID); }

void MergeLandTilePage::describe(SavedFields& fields) {
    const auto holdsTiles = [](const MergeArea& area) { return !area.isEmpty(); };
    RefVector<MergeTile> tiles = partsOf(activeTiles);
    // The land ID comes first because a page being read builds its tiles and areas with it.
    fields.field("0", landID);
    fields.list("1", tiles, mapID, landID, 0);
    describeListWhere(fields, "2", healAreas, holdsTiles, mapID, landID);
    describeListWhere(fields, "3", lockedAreas, holdsTiles, mapID, landID);
    fields.field("4", purchased);
    if (fields.isReading()) restore(tiles);
}

void MergeLandTilePage::initTiles() {
    if (!getTilePageCfg()) return;
    for (MergeAreaCfg* areaCfg : getTilePageCfg()->getAreaCfgArray()) {
        const auto area = makeRef<MergeArea>(areaCfg);
        // An open area gives its tiles that need no healing to the page at once. If that leaves
        // none, it goes into neither list, though its size still counts towards maxX and maxY.
        if (!area->isLocked()) takeOpenTiles(area);
        if (!area->isEmpty()) (area->isLocked() ? lockedAreas : healAreas).append(area);
        growTo(area->getMaxX(), area->getMaxY());
    }
}

void MergeLandTilePage::restore(const RefVector<MergeTile>& tiles) {
    produce = makeRef<MergeTilePageProduce>(mapID, landID);
    activeTiles.clear();
    emptyTiles.clear();
    items.clear();
    itemCounts.clear();
    maxX = maxY = 0;

    RefVector<MergeItem> largeItems;
    for (MergeTile* tile : tiles) {
        addActiveTile(tile);
        growTo(tile->getX(), tile->getY());
        // Other tiles of the item may not be registered yet, so larger items wait for a second
        // pass.
        if (!tile->isHealingSingleTile()) largeItems.append(tile->getMergeItem());
    }
    for (MergeItem* item : largeItems) initMultiTileItem(item);

    for (const MergeArea* area : healAreas) growTo(area->getMaxX(), area->getMaxY());
    for (const MergeArea* area : lockedAreas) growTo(area->getMaxX(), area->getMaxY());
    lockedAreasUnchecked = !lockedAreas.empty();
}

// The item was saved with its left bottom tile alone.
void MergeLandTilePage::initMultiTileItem(MergeItem* item) {
    // The first pass entered the other tiles as empty, so they move from emptyTiles to items here;
    // a 2 by 2 item gets its remaining three. A tile that is missing or already holds an item is
    // skipped, and the loop goes on with the rest.
    for (int key : item->getTileKeys()) {
        if (key == item->getTileKey()) continue;
        MergeTile* tile = getValidTile(key);
        if (!tile || tile->hasMergeItem()) {
            logLine("Warning: init multi items failed!");
            continue;
        }
        tile->initMergeItem(item);
        emptyTiles.erase(key);
        items.set(key, item);
    }
}

void MergeLandTilePage::growTo(int x, int y) {
    maxX = std::max(maxX, x);
    maxY = std::max(maxY, y);
}

MergeTile* MergeLandTilePage::getValidTile(int key) const {
    MergeTile* tile = activeTiles.get(key);
    return tile && tile->isValidTile() ? tile : nullptr;
}

void MergeLandTilePage::addActiveTile(MergeTile* tile) {
    const int key = tile->getTileKey();
    activeTiles.set(key, tile);
    MergeItem* item = tile->getMergeItem();
    if (!item) return emptyTiles.set(key, tile);
    items.set(key, item);
    // A larger item may come through here once for each of its tiles, so only its anchor counts it
    // and enters it for produce.
    if (!tile->isItemAnchor()) return;
    itemCounts.add(item, 1);
    produce->addProduceItem(item);
}

void MergeLandTilePage::vacate(MergeTile* tile, MergeItem* item) {
    if (item->isSingleTile() || item->isLeftBottomTile(tile)) produce->removeProduceItem(item);
    tile->removeMergeItem();
    emptyTiles.set(tile->getTileKey(), tile);
    dataChanged();
}
