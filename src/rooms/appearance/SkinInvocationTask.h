#pragma once

#include "engine/base/RefVector.h"
#include "rooms/appearance/SkinInvocation.h"

class SlotData;

// One change of a slot's skin in a main room, with all that comes with it: the old skin goes, the new one comes, the
// slots that follow this one take it over, and the skin's extra steps change further slots.
class SkinInvocationTask : public Ref {
public:
    SkinInvocationTask(const SkinStage& stage, int slotID, int skinID)
        : stage(stage), targetSlotID(slotID), targetSkinID(skinID) {}

    // Called once, perhaps from within `startTask`.
    std::function<void(SkinInvocationTask*)> finishedCallback;

    // Neither a replay of the room nor a preview changes what the player has chosen.
    void setContinuous(bool value) { continuous = value; }
    void setIsPreview(bool value) { preview = value; }
    void setNeedAnimation(bool value) { needAnimation = value; }
    bool isPreview() const { return preview; }
    int getTargetSlotID() const { return targetSlotID; }
    int getTargetSkinID() const { return targetSkinID; }

    void startTask() { startTask(targetSlotID, targetSkinID); }

private:
    void startTask(int slotID, int skinID);
    void showFollowers(const SlotData* slot);
    void changeFollowers(const SlotData* slot, int skinID);
    void select(SlotData* slot, int skinID);
    // False when there is nothing to hide.
    bool hideOldSkin(UnrealSlotNode* holder, const std::function<void()>& then);
    void showNewSkin(UnrealSlotNode* holder, int skinID);
    void clearSlot(UnrealSlotNode* holder, int newSkinID);

    void setExtraSkin(UnrealSlotNode* holder);
    bool isExtraSpeicalSlot() const;
    void playOldSkinOut(UnrealSlotNode* holder, int skinID);
    void startExtraSkinTask(int slotID, int skinID, float wait);

    void onSkinInvocationFinished(SkinInvocation* invocation);
    void checkFinished();

    SkinStage stage;
    int targetSlotID;
    int targetSkinID;
    bool continuous = false;
    bool preview = false;
    bool needAnimation = true;
    // Whether the slot started last has shown one of the player's choices.
    bool hadOldSkin = false;
    int pendingStepCount = 0;
    RefVector<SkinInvocation> invocations;
};
