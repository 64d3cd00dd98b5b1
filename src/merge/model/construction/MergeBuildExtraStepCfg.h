#pragma once

#include "engine/base/Ref.h"

// A picture of another slot that takes part in a slot's build animation.
class MergeBuildExtraStepCfg : public Ref {
public:
    MergeBuildExtraStepCfg(int skinID, int slotID, int itemID, float startDelay)
        : skinID(skinID), slotID(slotID), itemID(itemID), startDelay(startDelay) {}

    int getSkinID() const { return skinID; }
    int getSlotID() const { return slotID; }
    int getItemID() const { return itemID; }
    // In seconds; below 0 the picture is hidden at once.
    float getStartDelay() const { return startDelay; }

private:
    int skinID;
    int slotID;
    int itemID;
    float startDelay;
};
