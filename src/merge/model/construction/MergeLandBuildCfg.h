#pragma once

#include "merge/model/construction/MergeBuildSkinCfg.h"
#include "merge/model/construction/MergeBuildSlotCfg.h"

// The building of one land: the slots in which it is built, and the skins in which it is shown.
class MergeLandBuildCfg : public Ref {
public:
    MergeLandBuildCfg(int mapID, const quarn2d::QNDictionary* entry);

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    MergeBuildHammerCfg* getHammerCfg() const { return hammer; }

    MergeBuildSlotCfg* getSlotCfg(int slotID) const { return slots.get(slotID); }
    const RefMap<int, MergeBuildSlotCfg>& getSlotCfgs() const { return slots; }

    MergeBuildSkinCfg* getSkinCfg(int skinID) const { return skins.get(skinID); }
    const RefMap<int, MergeBuildSkinCfg>& getSkinCfgs() const { return skins; }
    MergeBuildSkinCfg* getOldSkinCfg() const { return getSkinCfg(MergeBuildSkinCfg::kSkinIDOld); }
    // The first skin that is neither the old one nor locked.
    int getDefaultSkinID() const { return defaultSkinID; }
    MergeBuildSkinCfg* getDefaultSkinCfg() const { return getSkinCfg(defaultSkinID); }

private:
    int mapID;
    int landID = 0;
    RefMap<int, MergeBuildSlotCfg> slots;
    RefMap<int, MergeBuildSkinCfg> skins;
    int defaultSkinID = MergeBuildSkinCfg::kSkinIDOld;
    RefPtr<MergeBuildHammerCfg> hammer;
};
