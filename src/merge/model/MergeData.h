#pragma once

#include "data/saves/SaveRoot.h"
#include "engine/base/RefMap.h"

class HoneyData;
class IAPTransaction;
class MergeBookData;
class MergeCastleData;
class MergeFlyData;
class MergeGardenData;
class MergeLevelBox;
class MergeMapData;
class MergeStoreData;
class MergeTaskData;
class StarData;

// The root of all that the merge map saves for a player. Its own file holds what belongs to no single map; the maps,
// the store and the book have files of their own, which are read on first request.
class MergeData : public SaveRoot {
public:
    // That of the current player.
    static MergeData* current();

    MergeData();
    ~MergeData() override;

    // Every file with changes; the root's own alone; all but the root's. Items pass between lands, bubbles and the
    // root's boxes, so once the map is played on, one file saved alone would lose or double some.
    bool save() override;
    bool saveMergeData() { return SaveRoot::save(); }
    bool saveExtraFiles();

    StarData* getStarData() const { return starData; }
    MergeLevelBox* getLevelBoxData() const { return levelBoxData; }
    HoneyData* getHoneyData() const { return honeyData; }
    MergeFlyData* getFlyData() const { return flyData; }
    MergeTaskData* getTaskData() const { return taskData; }
    MergeCastleData* getCastleData() const { return castleData; }
    MergeGardenData* getGardenData() const { return gardenData; }
    MergeStoreData* getStoreData();
    MergeBookData* getBookData();

    int getCurrentMapID() const { return currentMapID; }
    // Null for a map that is neither saved nor configured. The current one falls back to the first map then.
    MergeMapData* getCurrentMapData();
    MergeMapData* getMapData(int mapID);

    // Whether the purchase has bought a land that was not bought before.
    bool completeLandTransaction(IAPTransaction* transaction);

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    RefPtr<StarData> starData;
    RefPtr<MergeLevelBox> levelBoxData;
    RefPtr<HoneyData> honeyData;
    RefPtr<MergeFlyData> flyData;
    RefPtr<MergeTaskData> taskData;
    RefPtr<MergeCastleData> castleData;
    RefPtr<MergeGardenData> gardenData;
    int currentMapID;
    RefMap<int, MergeMapData> maps;
    RefPtr<MergeStoreData> storeData;
    RefPtr<MergeBookData> bookData;
};
