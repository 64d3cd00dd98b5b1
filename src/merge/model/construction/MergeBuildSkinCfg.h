#pragma once

#include "merge/model/construction/MergeBuildSlotSkinCfg.h"

// One look of a land's whole building.
class MergeBuildSkinCfg : public Ref {
public:
    // The ruin that stands there before anything is built.
    static constexpr int kSkinIDOld = 0;

    MergeBuildSkinCfg(int mapID, int landID, const quarn2d::QNDictionary* entry);

    int getSkinID() const { return skinID; }
    bool isLocked() const { return locked; }
    MergeBuildSlotSkinCfg* getSlotSkinCfg(int slotID) const { return slots.get(slotID); }
    const RefMap<int, MergeBuildSlotSkinCfg>& getSlotSkinCfgs() const { return slots; }

private:
    int skinID = kSkinIDOld;
    bool locked = false;
    RefMap<int, MergeBuildSlotSkinCfg> slots;
};
