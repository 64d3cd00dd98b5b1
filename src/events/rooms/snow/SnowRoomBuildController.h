#pragma once

#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"

#include <functional>

class Node;
class RoomData;
class RoomResLoader;
class SkinInvocationCfg;
class SlotData;
class SnowRoomBuildSlot;

// Keeps the slots of a snow room on screen and plays a build: the old pictures leave, the new ones come, and what is
// left of the old fades. Builds that overlap share these steps and end with one report, of the slot built last.
class SnowRoomBuildController : public Ref {
public:
    // The node and the loader outlive it.
    SnowRoomBuildController(RoomData* room, Node* roomNode, RoomResLoader* loader);
    ~SnowRoomBuildController() override;

    std::function<void(SlotData*)> slotBuiltCallback;
    std::function<void()> beginDoneCallback;

    // The slot has its new skin already.
    void buildSlot(SlotData* slot);
    SnowRoomBuildSlot* getBuildSlot(int slotID) const { return buildSlots.get(slotID); }

    // For the whole room.
    void playBeginAnim();
    void playHappyAnim();
    void playSplashAnim();
    void playIdleAnim();

    bool isDoingBeginAnim() const { return !beginSlots.empty(); }
    // Being glad of a build does not count.
    bool isDoingAnim() const;

private:
    using Slots = RefVector<SnowRoomBuildSlot>;

    SnowRoomBuildSlot* replaceBuildSlot(SlotData* slot);
    void planExtraSteps(const SkinInvocationCfg* cfg, SnowRoomBuildSlot* old);
    void showChosenSkin(SlotData* slot);
    void doShow();
    void didShowOrHide(Slots& list, SnowRoomBuildSlot* slot);
    void doHideAfterShow();

    RefPtr<RoomData> roomData;
    Node* roomNode;
    RoomResLoader* resLoader;
    RefMap<int, SnowRoomBuildSlot> buildSlots;
    SlotData* currentSlot = nullptr;

    Slots hideBeforeShowSlots;
    Slots showSlots;
    Slots hideWithShowSlots;
    Slots hideAfterShowSlots;
    Slots beginSlots;
};
