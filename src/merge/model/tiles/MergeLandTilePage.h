#pragma once

#include "data/saves/SaveRoot.h"
#include "merge/model/items/MergeItemGroupNum.h"
#include "merge/model/tiles/MergeArea.h"

class IAPTransaction;
class MergeItemGroupCfg;
class MergeLandCfg;
class MergeLandCoordCfg;
class MergeLandTilePageCfg;
class MergeTilePageProduce;

// The saved state of one land. Each of its tiles is in exactly one place: in a locked area, in an area that heals, or
// among the active tiles, on which the game is played. Tiles only ever move that way. No look-up takes memory.
class MergeLandTilePage : public SaveRoot {
public:
    // From its file; null when there is none.
    static RefPtr<MergeLandTilePage> loadSaved(int mapID, int landID);

    explicit MergeLandTilePage(MergeLandCfg* cfg);
    MergeLandTilePage(int mapID, quarn2d::QNCoder* coder);
    ~MergeLandTilePage() override;

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    int getMaxX() const { return maxX; }
    int getMaxY() const { return maxY; }
    // Of a position, a tile, an item or an area.
    template <class T> bool isSameLand(const T* thing) const {
        return thing && thing->getMapID() == mapID && thing->getLandID() == landID;
    }
    // Whether nothing of it has been uncovered.
    bool isLocked() const { return activeTiles.empty() && healAreas.empty(); }

    MergeLandCfg* getLandCfg() const;
    MergeLandTilePageCfg* getTilePageCfg() const;
    MergeLandCoordCfg* getCoordCfg() const;
    int getTouchMinTileX() const;
    int getTouchMaxTileX() const;
    int getTouchMinTileY() const;
    int getTouchMaxTileY() const;

    // The active tiles and their items, by tile key. A larger item is listed once for each of its tiles.
    const RefMap<int, MergeTile>& getAllTiles() const { return activeTiles; }
    const RefMap<int, MergeTile>& getAllEmptyTiles() const { return emptyTiles; }
    const RefMap<int, MergeItem>& getAllItems() const { return items; }
    MergeTile* getMergeTile(int x, int y) const { return getValidTile(MergeTilePos::getKey(x, y)); }
    MergeItem* getActiveMergeItem(int x, int y) const { return items.get(MergeTilePos::getKey(x, y)); }
    bool isActiveTileEmpty(int x, int y, int width = 1, int height = 1) const;
    // A level box of level 1, and a star of the highest level.
    MergeItem* getLevelBoxInPage() const;
    MergeItem* getBuildStarInPage() const;
    MergeItemGroupNum* getItemGroupNum(MergeItemID id) { return itemCounts.of(id); }
    MergeTilePageProduce* getTilePageProduce() const { return produce; }

    // The caller has seen to it that the tiles are free.
    void addActiveItem(MergeItem* item, MergeTilePos* pos);
    void addActiveItem(MergeItem* item, const MergeTile* tile);
    // Both let go of the item, so whoever still needs it holds it. The second one leaves alone the tiles that another
    // item has taken in the meantime.
    void removeActiveItem(MergeItem* item);
    void checkAndRemoveActiveItem(MergeItem* item);

    const RefVector<MergeArea>& getAllHealAreas() const { return healAreas; }
    const RefVector<MergeArea>& getAllLockedAreas();
    bool isAreaUnlocked(int areaID) const;
    bool isAllAreaUnlocked() const { return lockedAreas.empty(); }
    bool isAllAreaActive() const { return lockedAreas.empty() && healAreas.empty(); }
    bool isHealAreaAllHealed() const { return getHealingTilesNum() == 0; }
    MergeArea* getNextAreaToUnlock() { return getAllLockedAreas().front(); }
    // An area that opens whole leaves the page at once, and lasts until the end of the frame.
    bool unlockArea(MergeArea* area);
    // A land with nothing to play on uncovers its areas up to the first that has to be healed.
    void checkUnlockFirstArea();

    // Under a larger item these speak of all its tiles together.
    int getHealExpForTile(const MergeTile* tile) const;
    int getMaxHealExpForTile(const MergeTile* tile) const;
    int getMaxRemainHealExpForTile(const MergeTile* tile) const;
    bool isTileHealed(const MergeTile* tile) const;
    void healTile(MergeTile* tile, int amount);

    int getActiveTilesNum() const { return static_cast<int>(activeTiles.size()); }
    int getHealingTilesNum() const;
    int getUnlockedTilesNum() const { return getActiveTilesNum() + getHealingTilesNum(); }
    int getLockedTilesNum() const;

    // The kinds that level boxes give, of which every uncovered area may bring more.
    const RefVector<MergeItemGroupCfg>& getActiveItemsForLevelBox();

    bool isPayLand() const;
    bool isPurchased() const { return purchased; }
    // Whether the purchase has bought this land now. Its tiles stay as they are until the view unlocks it.
    bool completeTransaction(const IAPTransaction* transaction);
    // Brings every tile into play, healed or not.
    void unlockPayLand();

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    void initTiles();
    void restore(const RefVector<MergeTile>& tiles);
    void initMultiTileItem(MergeItem* item);
    void growTo(int x, int y);
    MergeTile* getValidTile(int key) const;
    void addActiveTile(MergeTile* tile);
    void vacate(MergeTile* tile, MergeItem* item);

    void checkUpdateLockAreaCfgs();
    void takeOpenTiles(MergeArea* area);
    void uncover(MergeArea* area);
    MergeArea* getHealAreaOf(const MergeTile* tile) const;
    void addNewItemsToLevelBox(const MergeAreaCfg* areaCfg);

    int mapID = 0;
    int landID = 0;
    int maxX = 0;
    int maxY = 0;
    RefMap<int, MergeItem> items;
    RefMap<int, MergeTile> emptyTiles;
    RefMap<int, MergeTile> activeTiles;
    MergeItemCounts itemCounts;
    RefVector<MergeArea> healAreas;
    RefVector<MergeArea> lockedAreas;
    RefVector<MergeItemGroupCfg> levelBoxGroups;
    RefPtr<MergeTilePageProduce> produce;
    mutable RefPtr<MergeLandCfg> landCfg;
    // The locked areas were read from the file, and the configuration may have changed since it was written.
    bool lockedAreasUnchecked = false;
    bool purchased = false;
};
