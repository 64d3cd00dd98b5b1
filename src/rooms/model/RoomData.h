#pragma once

#include "rooms/model/SlotData.h"
#include "rooms/model/SlotLockActionInfo.h"
#include "rooms/model/config/RoomCfg.h"

namespace quarn2d {
class QNAssetPack;
}

// The player's progress in one room: its slots, its reward and the moments of its story. A change anywhere in it marks
// the room, which its building then saves.
class RoomData : public SavedEntry {
public:
    // As a new player finds it.
    RoomData(StoryBuildingType buildingType, int buildingID, RoomCfg* cfg);
    // As it was saved. A room that is no longer configured has no slots.
    RoomData(StoryBuildingType buildingType, int buildingID, quarn2d::QNDictionary* saved);
    // The same room without any progress.
    RoomData* clone() const;

    int getID() const { return id; }
    int getBuildingID() const { return buildingID; }
    StoryBuildingType getBuildingType() const { return buildingType; }
    bool isSameRoom(const RoomData* other) const;
    bool isMainFirstRoom() const;
    bool isMainSecondRoom() const;
    bool isFirstSnowRoom() const;
    bool isSnowFirstRoom() const { return isFirstSnowRoom(); }

    RoomCfg* getRoomCfg() const;
    int getUnlockLevel() const;
    RoomRewardCfg* getRoomRewardCfg() const;
    float getParticleDelay() const;
    const ParticleItemCfgs& getParticleItemCfgs() const;
    // The picture of the finished room, as a path into the pack when there is one.
    std::string getDesignFrameName(quarn2d::QNAssetPack* pack) const;

    void unlock() { change(unlocked, true); }
    bool isClaimed() const { return claimed; }
    void claimReward() { change(claimed, true); }

    bool hasPreStory() const;
    bool isPreStoryCompleted() const { return preStoryCompleted; }
    void completePreStory() { change(preStoryCompleted, true); }
    RoomBeginDisplayCfg* getBeginDisplayCfg() const;
    bool shouldDisplayBeginStoryAnimation() const;
    bool isBeginStoryCompleted() const { return beginStoryCompleted; }
    void completeBeginStory() { change(beginStoryCompleted, true); }
    // Only snow rooms have dialogues of their own.
    DialogScene getBeginDialogScene() const;
    bool isBeginDialogCompleted() const { return beginDialogCompleted; }
    void completeBeginDialog() { change(beginDialogCompleted, true); }
    DialogScene getEndDialogScene() const;
    bool isEndDialogCompleted() const { return endDialogCompleted; }
    void completeEndDialog() { change(endDialogCompleted, true); }

    SlotData* getSlot(int slotID) const { return slots.get(slotID); }
    const RefMap<int, SlotData>& getAllSlots() const { return slots; }
    bool isSlotActived(int slotID) const;
    // Built slots are unlocked too.
    bool isSlotUnlocked(int slotID) const;
    bool isSlotNewSkin(int slotID) const;
    int getLastSlotID() const;
    bool isLastSlotID(int slotID) const { return slotID == getLastSlotID(); }
    // Those that wait to be built and cost no more than that.
    std::vector<SlotData*> getAffordableSlots(int funds) const;
    // Built, but without a chosen skin.
    std::vector<int> getActiveButUncompleteSlots() const;
    // Whether the player has built nothing yet.
    bool isAllOld() const;

    // Builds a slot and unlocks those that have waited for it.
    void activeSlot(int slotID);
    void updateAllUnlockSlotStatus();
    // Gives other slots the skins that come with the one chosen for this slot.
    void checkExtraStepWhenSelectSkin(const SlotData* slot);

    // By the prices of the built slots that show a skin, or that really have one.
    float getCompletePercent() const { return percentWith(&SlotData::getSelectSkinID); }
    float getCompletePercentReal() const { return percentWith(&SlotData::getRealSelectSkinID); }
    bool isComplete() const;
    bool isCompleteReal() const;
    int getCompleteSlotCount() const;
    int getTotalSlotCount() const;
    // Both counts: "3-12".
    std::string getCompletePrecentString() const;
    int getTotalRemainPrice() const;

    // The items that wait for another slot while the room is on screen.
    void addSlotLockActioInfo(int slotID, int timingSlotID, int itemID, StorySpriteAction action);
    SlotLockActionInfo* getLockActionInfo(int slotID, int itemID) const;
    RefVector<SlotLockActionInfo> getLockActionByTimingSlotID(int timingSlotID) const;
    void completeSlotLockAction(int slotID, int itemID);

    bool isEmpty() const;
    // Dialogues that were heard stay heard.
    void reset();

protected:
    void describe(SavedFields& fields) override;

private:
    void createSlots();
    bool is(StoryBuildingType type, int building, int room) const;
    bool isSnowRoom() const { return buildingType == StoryBuildingType::Snow; }
    float percentWith(int (SlotData::*skinID)() const) const;
    // Of what the function answers for each slot.
    template <class Function> std::int64_t sum(Function function) const;

    StoryBuildingType buildingType;
    int buildingID;
    int id;
    mutable RefPtr<RoomCfg> cfg;
    bool unlocked = false;
    bool claimed = false;
    bool preStoryCompleted = false;
    bool beginStoryCompleted = false;
    bool beginDialogCompleted = false;
    bool endDialogCompleted = false;
    RefMap<int, SlotData> slots;
    RefVector<SlotLockActionInfo> lockActions;
};
