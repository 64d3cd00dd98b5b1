#pragma once

#include "engine/base/Ref.h"

// A change of a slot of the same room that comes with a skin.
class ExtraStepCfg : public Ref {
public:
    ExtraStepCfg(int slotID, int skinID, float startDelay, bool canWhenContinuous)
        : slotID(slotID), skinID(skinID), startDelay(startDelay), whenContinuous(canWhenContinuous) {}

    int getSlotID() const { return slotID; }
    int getSkinID() const { return skinID; }
    float getStartDelay() const { return startDelay; }
    // Whether it also runs when a finished room shows all its slots one after another.
    bool canWhenContinuous() const { return whenContinuous; }

private:
    int slotID;
    int skinID;
    float startDelay;
    bool whenContinuous;
};
