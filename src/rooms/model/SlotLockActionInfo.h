#pragma once

#include "engine/base/Ref.h"
#include "ui/animation/StorySpriteAction.h"

// An item of a skin that waits with its action until another slot, the timing slot, has a new skin.
class SlotLockActionInfo : public Ref {
public:
    SlotLockActionInfo(int slotID, int timingSlotID, int itemID, StorySpriteAction action)
        : slotID(slotID), timingSlotID(timingSlotID), itemID(itemID), action(action) {}

    int getSlotID() const { return slotID; }
    int getTimingSlotID() const { return timingSlotID; }
    int getItemID() const { return itemID; }
    StorySpriteAction getSpriteAction() const { return action; }

private:
    int slotID;
    int timingSlotID;
    int itemID;
    StorySpriteAction action;
};
