#pragma once

#include "data/saves/SaveRoot.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"
#include "merge/model/items/MergeItemID.h"

class MergeArea;
class MergeBubble;
class MergeBubbleData;
class MergeExpBubble;
class MergeItem;
class MergeItemGroupCfg;
class MergeItemGroupNum;
class MergeLandBuildData;
class MergeLandTilePage;
class MergeMapCfg;
class MergeMapProduce;
class MergeTile;
class MergeTilePos;

// The saved state of one map, and the way to whatever is asked of all its lands. Its own file holds the buildings; each
// land's page and the bubbles have files of their own, which are read on first request.
//
// The main lands open one after the other, area by area. The healing land is the one that is being opened now.
class MergeMapData : public SaveRoot {
public:
    // The current player's current map; may be null.
    static MergeMapData* current();
    // From its file or else from the configuration; null without either.
    static RefPtr<MergeMapData> loadMapData(int mapID);

    explicit MergeMapData(quarn2d::QNCoder* coder);
    explicit MergeMapData(MergeMapCfg* cfg);
    ~MergeMapData() override;

    // Every file of the map that has changes, and then each of them alone.
    bool save() override;
    bool saveMapData() { return SaveRoot::save(); }
    bool saveAllTilePages();
    void saveTilePage(int landID);
    bool saveBubbleData();

    int getMapID() const { return mapID; }
    MergeMapCfg* getMapCfg();
    MergeMapProduce* getMapProduce() const { return produce; }

    // Null for a land that is neither saved nor configured.
    MergeLandTilePage* getTilePage(int landID);
    MergeLandTilePage* getFirstMainTilePage();
    RefVector<MergeLandTilePage> getAllPayLandTilePages();
    MergeLandBuildData* getLandBuildData(int landID);
    MergeLandBuildData* getFirstLandBuildData();
    bool isDisplayOldTile(int landID);

    MergeItem* getActiveItemAtTilePos(const MergeTilePos* pos);
    // These four pass over the lands that are still locked as a whole.
    bool hasEmptyTiles();
    MergeItem* getBuildStarInPage();
    MergeItemGroupNum* getItemGroupNum(MergeItemID itemID, bool includeBubbles);
    RefVector<MergeItemGroupCfg> getActiveItemsForLevelBox();

    MergeBubbleData* getBubbleData();
    const RefVector<MergeBubble>& getMapBubbles();
    MergeExpBubble* getExpBubble();
    void addMapBubbleItem(MergeBubble* bubble, bool unique);

    // Moves the healing land past those that are fully open, and uncovers the first areas of a map never played.
    void checkLandHealAndUnlock();
    RefVector<MergeArea> getAllHealingAreas();
    RefVector<MergeTile> getAllHealingTiles();
    bool isHealAreaAllHealed();
    MergeArea* getNextAreaToUnlock();
    // Uncovers that area and answers it, once nothing is left to heal; null otherwise.
    MergeArea* checkUnlockNextArea();

    int getMainHealingTilesNum();
    int getMainUnlockedTilesNum();
    int getMainLockedTilesNum();
    int getMainActiveTilesNum();

    // Handed on to the page of the tile's land.
    int getHealExpForTile(const MergeTile* tile);
    int getMaxHealExpForTile(const MergeTile* tile);
    int getMaxRemainHealExpForTile(const MergeTile* tile);
    bool isTileHealed(const MergeTile* tile);
    void healTile(MergeTile* tile, int amount);

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    MergeLandTilePage* loadTilePage(int landID);
    void addBuilding(MergeLandBuildData* building);
    // Null as long as no land has been chosen, which the second one sees to.
    MergeLandTilePage* getHealingPage();
    MergeLandTilePage* getSettledHealingPage();
    MergeLandTilePage* getPageOfValidTile(const MergeTile* tile);
    template <class Visit> void forEachOpenPage(Visit visit);
    int sumOverMainLands(int (MergeLandTilePage::*count)() const);

    int mapID = 0;
    int healingLandID = 0;
    RefMap<int, MergeLandTilePage> pages;
    RefMap<int, MergeLandBuildData> buildings;
    RefPtr<MergeBubbleData> bubbleData;
    RefPtr<MergeMapProduce> produce;
    RefPtr<MergeMapCfg> mapCfg;
};
