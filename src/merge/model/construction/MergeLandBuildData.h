#pragma once

#include "engine/base/RefMap.h"
#include "merge/model/construction/MergeBuildSkinData.h"
#include "merge/model/construction/MergeBuildSlotData.h"

class MergeLandBuildCfg;
class MergeLandBuildProduce;
class MergeLandCfg;

// The player's progress on the building of one land. Locked slots are not saved, but come from the configuration.
class MergeLandBuildData : public SavedData {
public:
    explicit MergeLandBuildData(const MergeLandCfg* landCfg);
    // To be read from a saved form.
    explicit MergeLandBuildData(int mapID);
    ~MergeLandBuildData() override;

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    MergeLandCfg* getLandCfg() const;
    MergeLandBuildCfg* getLandBuildCfg() const;
    MergeLandBuildProduce* getLandBuildProduce() const { return produce; }

    const RefMap<int, MergeBuildSlotData>& getAllSlots();
    MergeBuildSlotData* getSlotData(int slotID) { return getAllSlots().get(slotID); }
    // Whether it is built.
    bool isSlotActive(int slotID);
    bool isAllSlotComplete();
    // Those that are built or current.
    int getUnlockSlotNum();
    int getTotalSlotNum() { return static_cast<int>(getAllSlots().size()); }

    // The slot at which the hammer stands; null when all are built.
    MergeBuildSlotData* getCurrentSlotData();
    Vec2 getCurrentHammerPos();
    // Builds the slot: its production starts full, and those that waited for it become current.
    void activeSlotData(MergeBuildSlotData* slot);
    // A main land shows them until the slot is built that renovates them.
    bool shouldDisplayOldTiles();

    // Null for a skin that the building does not have.
    MergeBuildSkinData* getSkinData(int skinID);
    MergeBuildSkinData* getOldSkin();
    MergeBuildSkinData* getSelectedSkin();

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    void describe(SavedFields& fields) override;

private:
    void addSlot(MergeBuildSlotData* slot);
    void updateAllSlotsStatus();
    std::vector<int> getUnlockedSkinIDs() const;
    void restore(const std::vector<int>& unlockedSkinIDs, const RefVector<MergeBuildSlotData>& savedSlots);

    int mapID = 0;
    int landID = 0;
    // 0 stands for the default skin.
    int selectedSkinID = 0;
    RefMap<int, MergeBuildSkinData> skins;
    RefMap<int, MergeBuildSlotData> slots;
    // Whether every configured slot has its record.
    bool slotsComplete = false;
    RefPtr<MergeBuildSlotData> currentSlot;
    RefPtr<MergeLandBuildProduce> produce;
};
