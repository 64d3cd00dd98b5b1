/*
 * Moves tiles from locked areas through healing areas into play, and works out which kinds level
 * boxes may give. unlockArea and checkUnlockFirstArea uncover an area, takeOpenTiles carries those
 * of its tiles that are in play over to the active ones, and healTile repeats that step as tiles
 * heal. An area is dropped once it has no tiles left. unlockPayLand skips the healing and brings
 * in all that remains.
 */
#include "app/purchase/IAPTransaction.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/SavedParts.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/model/tiles/MergeLandTilePageCfg.h"

// How a land opens: by uncovering and healing its areas, or by being bought.

namespace {

int countTiles(const RefVector<MergeArea>& areas) {
    int count = 0;
    for (const MergeArea* area : areas) count += static_cast<int>(area->getTiles().size());
    return count;
}

MergeArea* findArea(const RefVector<MergeArea>& areas, int areaID) {
    for (MergeArea* area : areas) {
        if (area->getAreaID() == areaID) return area;
    }
    return nullptr;
}

}

const RefVector<MergeArea>& MergeLandTilePage::getAllLockedAreas() {
    checkUpdateLockAreaCfgs();
    return lockedAreas;
}

// An ID that no locked area has counts as unlocked, even one the land does not know.
bool MergeLandTilePage::isAreaUnlocked(int areaID) const { return !findArea(lockedAreas, areaID); }

bool MergeLandTilePage::unlockArea(MergeArea* area) {
    if (!isSameLand(area) || !getAllLockedAreas().contains(area)) return false;
    // The area may drop out of both lists here; the extra reference keeps it alive for the lines
    // below and for the caller.
    uncover(autoreleased(RefPtr(area)));
    // If the list is still empty, it is built after the uncovering and so already includes this
    // area. The next line serves a list that was built earlier, and kinds already listed are not
    // added twice.
    getActiveItemsForLevelBox();
    addNewItemsToLevelBox(area->getAreaCfg());
    return true;
}

void MergeLandTilePage::checkUnlockFirstArea() {
    if (!activeTiles.empty()) return;
    while (!healAreas.empty() && healAreas.front()->isEmpty()) healAreas.removeAt(0);
    // An area with nothing to heal passes straight into play and leaves healAreas empty, so the
    // loop goes on to the next one.
    while (healAreas.empty() && getNextAreaToUnlock()) {
        uncover(lockedAreas.front());
        dataChanged();
    }
}

int MergeLandTilePage::getHealExpForTile(const MergeTile* tile) const {
    if (!tile || !tile->isValidTile()) return 0;
    if (tile->isInPlay()) return getMaxHealExpForTile(tile);
    if (tile->isHealingSingleTile()) return tile->getHealNum();
    const MergeArea* area = getHealAreaOf(tile);
    return area ? area->getHealExpForTile(tile) : 0;
}

int MergeLandTilePage::getMaxHealExpForTile(const MergeTile* tile) const {
    if (!tile || !tile->isValidTile()) return 0;
    if (tile->isHealingSingleTile()) return tile->getMaxHealNum();
    if (!tile->isInPlay()) {
        const MergeArea* area = getHealAreaOf(tile);
        return area ? area->getMaxHealExpForTile(tile) : 0;
    }
    // The tile is in play and under a larger item here, so the item cannot be null. Four tiles
    // that need 5, 5, 10 and 10 give 30.
    int needed = 0;
    for (int key : tile->getMergeItem()->getTileKeys()) {
        if (const MergeTile* covered = activeTiles.get(key)) needed = cappedSum(needed, covered->getMaxHealNum());
    }
    return needed;
}

int MergeLandTilePage::getMaxRemainHealExpForTile(const MergeTile* tile) const {
    if (!tile || !tile->isValidTile() || tile->isInPlay()) return 0;
    if (tile->isHealingSingleTile()) return tile->getRemainHealNum();
    const MergeArea* area = getHealAreaOf(tile);
    return area ? area->getMaxRemainHealExpForTile(tile) : 0;
}

bool MergeLandTilePage::isTileHealed(const MergeTile* tile) const {
    if (!tile) return false;
    if (tile->isInPlay() || tile->isHealingSingleTile()) return tile->isHealed();
    const MergeArea* area = getHealAreaOf(tile);
    return area && area->isTileHealed(tile);
}

void MergeLandTilePage::healTile(MergeTile* tile, int amount) {
    if (!isSameLand(tile)) return;
    // The amount goes in before the test: a single tile that needs 10 and has 7 reaches 12 with 5
    // more and opens. Under a larger item the area decides. A tile in a locked area keeps the
    // amount but stays where it is.
    tile->addHealNum(amount);
    MergeArea* area = getHealAreaOf(tile);
    if (!area || !isTileHealed(tile)) return;
    area->activateHealedTile(tile);
    takeOpenTiles(area);
    if (area->isEmpty()) healAreas.remove(area);
    dataChanged();
}

int MergeLandTilePage::getHealingTilesNum() const { return countTiles(healAreas); }

int MergeLandTilePage::getLockedTilesNum() const { return countTiles(lockedAreas); }

const RefVector<MergeItemGroupCfg>& MergeLandTilePage::getActiveItemsForLevelBox() {
    if (!levelBoxGroups.empty()) return levelBoxGroups;
    if (lockedAreas.empty()) {
        levelBoxGroups = MergeCfg::current()->getAllItemGroupCfgsForLevelBox(mapID, landID);
    } else if (const MergeLandTilePageCfg* pageCfg = getTilePageCfg()) {
        for (const MergeAreaCfg* areaCfg : pageCfg->getAreaCfgArray()) {
            if (isAreaUnlocked(areaCfg->getAreaID())) addNewItemsToLevelBox(areaCfg);
        }
    }
    return levelBoxGroups;
}

bool MergeLandTilePage::isPayLand() const {
    return !MergeLandCfg::isMainLandID(landID) && getLandCfg() && landCfg->getProductID() != 0;
}

bool MergeLandTilePage::completeTransaction(const IAPTransaction* transaction) {
    // isPayLand has already found landCfg, so it can be used directly; purchased changes only for
    // this land's product.
    return transaction && isPayLand() && transaction->getProductID() == landCfg->getProductID() &&
           change(purchased, true);
}

void MergeLandTilePage::unlockPayLand() {
    if (!isPayLand() || isAllAreaActive()) return;
    // Tiles follow a newer configuration only while they are locked, so this has to come before
    // their status changes.
    checkUpdateLockAreaCfgs();
    for (RefVector<MergeArea>* areas : {&lockedAreas, &healAreas}) {
        for (MergeArea* area : *areas) {
            area->unlock();
            for (MergeTile* tile : area->getTiles()) {
                tile->setStatus(MergeTileStatus::Unlocked);
                addActiveTile(tile);
            }
        }
        areas->clear();
    }
    dataChanged();
}

void MergeLandTilePage::checkUpdateLockAreaCfgs() {
    // The check runs at most once after each load, also when there is no page configuration.
    if (!std::exchange(lockedAreasUnchecked, false)) return;
    const MergeLandTilePageCfg* pageCfg = getTilePageCfg();
    if (!pageCfg) return;
    for (MergeArea* area : lockedAreas) area->checkUpdateAreaCfg(pageCfg->getAreaCfg(area->getAreaID()));
}

void MergeLandTilePage::takeOpenTiles(MergeArea* area) {
    // This is a list of its own, since the area's tiles change while they are handed over.
    const RefVector<MergeTile> open =
        partsWhere(area->getTiles(), [](const MergeTile& tile) { return tile.isInPlay(); });
    for (MergeTile* tile : open) addActiveTile(tile);
    area->removeActiveTiles(open);
}

void MergeLandTilePage::uncover(MergeArea* area) {
    area->unlock();
    takeOpenTiles(area);
    if (!area->isEmpty()) healAreas.append(area);
    // This comes last, as it may drop the only reference to an area that opened whole.
    lockedAreas.remove(area);
}

MergeArea* MergeLandTilePage::getHealAreaOf(const MergeTile* tile) const {
    return findArea(healAreas, tile->getAreaID());
}

void MergeLandTilePage::addNewItemsToLevelBox(const MergeAreaCfg* areaCfg) {
    if (!areaCfg) return;
    for (MergeItemID id : areaCfg->getNewItemIDs()) {
        MergeItemGroupCfg* group = MergeCfg::current()->getMergeItemGroupCfg(id);
        if (!levelBoxGroups.contains(group)) levelBoxGroups.append(group);
    }
}
