/*
 * Holds what a room's record says, read once in the constructor and only handed out afterwards.
 * Slots and particles are looked up by id, while rewards, pre-story and opening move are separate
 * objects that the room keeps alive and that may be absent. Callers get plain pointers to these
 * and must allow for null.
 */
#pragma once

#include "rooms/model/DialogScene.h"
#include "rooms/model/config/RoomBeginDisplayCfg.h"
#include "rooms/model/config/RoomPreCfg.h"
#include "rooms/model/config/RoomRewardCfg.h"
#include "rooms/model/config/SlotCfg.h"

// A room: what can be furnished in it, what completing it earns, and the story around it.
class RoomCfg : public Ref {
public:
    static constexpr const char* kCfgKeyRoomID = "ID";

    RoomCfg(int roomID, ConfigRecord record);

    int getID() const { return id; }
    const RefMap<int, SlotCfg>& getSlotCfgs() const { return slots; }
    // Null when the record has no rewards.
    RoomRewardCfg* getRoomRewardCfg() const { return rewards; }
    float getParticleDelayTime() const { return particleDelay; }
    const ParticleItemCfgs& getParticleItemCfgs() const { return particles; }
    // The puzzle level that the player must have reached.
    int getUnlockLevel() const { return unlockLevel; }

    RoomPreCfg* getRoomPreCfg() const { return preStory; }
    // An empty list in the record still makes a RoomPreCfg, so a pointer that is not null does not
    // yet mean that there is anything to play.
    bool hasPreStory() const { return preStory && !preStory->getRoomPreItems().empty(); }
    RoomBeginDisplayCfg* getBeginDisplayCfg() const { return beginDisplay; }
    DialogScene getBeginDialogScene() const { return beginDialog; }
    DialogScene getEndDialogScene() const { return endDialog; }

private:
    int id;
    RefMap<int, SlotCfg> slots;
    RefPtr<RoomRewardCfg> rewards;
    float particleDelay;
    ParticleItemCfgs particles;
    int unlockLevel;
    RefPtr<RoomPreCfg> preStory;
    RefPtr<RoomBeginDisplayCfg> beginDisplay;
    DialogScene beginDialog;
    DialogScene endDialog;
};
