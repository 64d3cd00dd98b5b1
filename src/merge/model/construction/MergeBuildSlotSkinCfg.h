/*
 * Holds the configured look of one slot, fixed once the constructor has read it: items found by ID
 * and an optional animation.
 */
#pragma once

#include "engine/base/RefMap.h"
#include "merge/model/construction/MergeBuildSkinAnimationCfg.h"
#include "merge/model/construction/MergeBuildSkinItemCfg.h"

// How one slot looks in one skin.
class MergeBuildSlotSkinCfg : public Ref {
public:
    MergeBuildSlotSkinCfg(int mapID, int landID, const quarn2d::QNDictionary* entry);

    int getSlotID() const { return slotID; }
    MergeBuildSkinItemCfg* getSkinItemCfg(int itemID) const { return items.get(itemID); }
    const RefMap<int, MergeBuildSkinItemCfg>& getSkinItemCfgs() const { return items; }
    MergeBuildSkinAnimationCfg* getSkinAnimationCfg() const { return animation; }

private:
    int slotID = 0;
    RefMap<int, MergeBuildSkinItemCfg> items;
    // Stays null when the record has no "Invocation" part, so users of getSkinAnimationCfg must
    // check for it.
    RefPtr<MergeBuildSkinAnimationCfg> animation;
};
