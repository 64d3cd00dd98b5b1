/*
 * Takes a skin's number and lock from its config, and finds the config again by number when asked.
 */
#include "merge/model/construction/MergeBuildSkinData.h"

#include "merge/model/MergeCfg.h"
#include "merge/model/construction/MergeLandBuildCfg.h"

MergeBuildSkinData::MergeBuildSkinData(int mapID, int landID, const MergeBuildSkinCfg* cfg)
    : mapID(mapID), landID(landID) {
    // Without a config this stays skin 0 and locked.
    if (!cfg) return;
    skinID = cfg->getSkinID();
    locked = cfg->isLocked() && skinID != MergeBuildSkinCfg::kSkinIDOld;
}

MergeBuildSkinCfg* MergeBuildSkinData::getSkinCfg() const {
    const MergeLandBuildCfg* building = MergeCfg::current()->getLandBuildCfg(mapID, landID);
    // Null if the land has no building config.
    return building ? building->getSkinCfg(skinID) : nullptr;
}
