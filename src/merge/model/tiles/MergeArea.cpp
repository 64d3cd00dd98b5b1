/*
 * Holds the tiles of one area and takes them from locked through healing to unlocked. The tiles
 * are built from the config or read from a save, and tilesByKey finds them by position key, so
 * list and index have to change together. An item may cover several tiles; its healing is then
 * judged by the sum over all of them, and they change status as a group. unlock opens the area and
 * sorts its tiles into healing and unlocked, while activateHealedTile finishes a tile or a whole
 * item later.
 */
#include "merge/model/tiles/MergeArea.h"

#include "data/saves/SavedFields.h"
#include "engine/app/Log.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/SavedParts.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/tiles/MergeAreaCfg.h"

MergeArea::MergeArea(MergeAreaCfg* cfg) : cfg(cfg) {
    if (!cfg) return;
    mapID = cfg->getMapID();
    landID = cfg->getLandID();
    areaID = cfg->getAreaID();
    locked = cfg->isLocked();
    initTiles();
}

MergeArea::MergeArea(int mapID, int landID) : mapID(mapID), landID(landID) {}

MergeArea::~MergeArea() = default;

bool MergeArea::isSameArea(const MergeArea* other) const {
    return other && other->mapID == mapID && other->landID == landID && other->areaID == areaID;
}

// An area built from map and land IDs alone looks its config up on the first call, by which time
// areaID must be set. A failed lookup is not remembered, so the next call tries again.
MergeAreaCfg* MergeArea::getAreaCfg() const {
    if (cfg) return cfg;
    if (MergeLandCfg* land = MergeCfg::current()->getMergeLandCfg(mapID, landID)) cfg = land->getAreaCfg(areaID);
    return cfg;
}

MergeAreaCloudCfg* MergeArea::getAreaCloudCfg() const {
    MergeLandCfg* land = MergeCfg::current()->getMergeLandCfg(mapID, landID);
    return land ? land->getAreaCloudCfg(areaID) : nullptr;
}

void MergeArea::checkUpdateAreaCfg(const MergeAreaCfg* newer) {
    if (!newer || newer->getAreaID() != areaID) return;
    for (MergeTile* tile : tiles) tile->checkUpdateTileCfg(newer->getTileCfg(tile->getX(), tile->getY()));
}

void MergeArea::removeActiveTiles(const RefVector<MergeTile>& done) {
    for (const MergeTile* tile : done) {
        // The list may contain tiles of other areas, which are left alone.
        if (!tile->isTileInArea(this)) continue;
        // The key goes along with the tile, or lookups would still find a tile that has left the
        // area. totalTilesNum is not lowered here.
        tilesByKey.erase(tile->getTileKey());
        tiles.remove(tile);
        dataChanged();
    }
}

void MergeArea::unlock() {
    // A second call ends here, so unlockedTiles does not receive the tiles twice.
    if (!change(locked, false)) return;
    for (MergeTile* tile : tiles) {
        if (!tile->isValidTile()) continue;
        unlockedTiles.append(tile);
        if (tile->getStatus() != MergeTileStatus::Locked) continue;
        // For a large item the sum decides: with 0, 0, 3 and 0 left to heal under it, its locked
        // tiles all become Healing, even those that need nothing themselves.
        tile->setStatus(isTileHealed(tile) ? MergeTileStatus::Unlocked : MergeTileStatus::Healing);
    }
}

bool MergeArea::isTileHealed(const MergeTile* tile) const {
    if (!tile) return false;
    return tile->isHealingSingleTile() ? tile->isHealed() : isItemInTileHealed(tile->getMergeItem());
}

bool MergeArea::isItemInTileHealed(const MergeItem* item) const {
    if (!item) return false;
    if (!item->isSingleTile()) return sumUnder(*item, &MergeTile::getRemainHealNum) <= 0;
    const MergeTile* tile = tilesByKey.get(item->getTileKey());
    return tile && tile->isHealed();
}

void MergeArea::activateHealedTile(MergeTile* tile) {
    if (!tile) return;
    // Whether the healing is done is not tested here; the caller has to ask isTileHealed first.
    if (tile->isHealingSingleTile()) return tile->setStatus(MergeTileStatus::Unlocked);
    // The tiles under a large item are unlocked together, so that it is never partly in play.
    for (int key : tile->getMergeItem()->getTileKeys()) {
        if (MergeTile* covered = tilesByKey.get(key)) covered->setStatus(MergeTileStatus::Unlocked);
    }
}

// getAreaCfg has to come before the use of cfg, as it may be the call that fills it.
bool MergeArea::hasRewardsToClaim() const { return !rewardsClaimed && getAreaCfg() && !cfg->getRewardsCfg().empty(); }

// The tiles are saved inside the area, so a change in one of them makes the area need saving.
// coderCompleted clears both marks to match.
bool MergeArea::isCoderNeed() const { return SavedData::isCoderNeed() || haveChanges(tiles); }

void MergeArea::coderCompleted() {
    SavedData::coderCompleted();
    markSaved(tiles);
}

void MergeArea::describe(SavedFields& fields) {
    // The ID has to be read before the tiles, because the list below passes it on to them. mapID
    // and landID are not stored here; they come from the constructor.
    fields.field("1", areaID);
    fields.field("2", locked);
    fields.list("3", tiles, mapID, landID, areaID);
    fields.field("4", totalTilesNum);
    fields.field("5", rewardsClaimed);
}

void MergeArea::initTiles() {
    for (const MergeTileCfg* tileCfg : cfg->getTilesCfg()) {
        // Entries with an invalid position are left out, and so do not count in totalTilesNum.
        if (tileCfg->getTilePos()->isValid()) tiles.append(makeRef<MergeTile>(tileCfg, locked));
    }
    totalTilesNum = static_cast<int>(tiles.size());
    indexTiles();
}

void MergeArea::indexTiles() {
    tilesByKey.clear();
    maxX = maxY = 0;
    // Large items are set aside until the loop is done, because spreading them looks up neighbours
    // in tilesByKey, which is complete only then.
    RefVector<MergeItem> largeItems;
    for (MergeTile* tile : tiles) {
        tilesByKey.set(tile->getTileKey(), tile);
        maxX = std::max(maxX, tile->getX());
        maxY = std::max(maxY, tile->getY());
        if (!tile->isHealingSingleTile()) largeItems.append(tile->getMergeItem());
    }
    for (MergeItem* item : largeItems) initMultiTileItem(item);
}

// Gives the item to the other tiles under it, and sees to it that it is not half in play.
void MergeArea::initMultiTileItem(MergeItem* item) {
    RefVector<MergeTile> covered;
    for (int key : item->getTileKeys()) {
        MergeTile* tile = tilesByKey.get(key);
        covered.append(tile);
        // The tile at the item's own key holds it already.
        if (key == item->getTileKey()) continue;
        if (tile && tile->isEmpty()) {
            tile->initMergeItem(item);
        } else {
            logLine("Warning: init multi items failed, check cfgs!");
        }
    }
    const auto has = [&](MergeTileStatus status) {
        return std::ranges::any_of(covered, [=](const MergeTile* tile) { return tile->getStatus() == status; });
    };
    // Only a mix of Healing and Unlocked needs settling. Two tiles of each, for example, all go
    // back to Healing, so the item waits until its whole area is healed.
    if (!has(MergeTileStatus::Healing) || !has(MergeTileStatus::Unlocked)) return;
    for (MergeTile* tile : covered) tile->setStatus(MergeTileStatus::Healing);
}

// Gives the amount for a single tile, or for all tiles under its item when that is large. A null
// tile or one of another area counts as 0.
int MergeArea::sumFor(const MergeTile* tile, Amount amount) const {
    if (!tile || !tile->isTileInArea(this)) return 0;
    return tile->isHealingSingleTile() ? (tile->*amount)() : sumUnder(*tile->getMergeItem(), amount);
}

int MergeArea::sumUnder(const MergeItem& item, Amount amount) const {
    int sum = 0;
    for (int key : item.getTileKeys()) {
        // Keys without a tile in this area add nothing. Tiles with 5, 5, 0 and 2 give 12, and the
        // sum is capped instead of overflowing.
        if (const MergeTile* tile = tilesByKey.get(key)) sum = cappedSum(sum, (tile->*amount)());
    }
    return sum;
}
