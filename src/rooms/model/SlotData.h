#pragma once

#include "rooms/model/SkinDataQN.h"
#include "rooms/model/SlotStatus.h"
#include "rooms/model/config/SlotCfg.h"

// One place of a room: whether it is built, and with which skin. The skin on screen may differ from the real one while
// the player tries others or a change is still playing; only the real one is saved.
class SlotData : public SavedEntry {
public:
    static constexpr const char* kCoderKeySlotID = "1";
    // Holds what never changes in a room, and is built from the start.
    static constexpr int kFixedSlotID = 0;
    static constexpr int kFirstNewSkinID = 1;

    SlotData(quarn2d::QNCodingMark* mark, SlotCfg* cfg, int roomID, int buildingID, StoryBuildingType buildingType);

    int getID() const { return cfg->getID(); }
    int getRoomID() const { return roomID; }
    int getBuildingID() const { return buildingID; }
    SlotCfg* getSlotCfg() const { return cfg; }

    SlotStatus getSlotStatus() const { return status; }
    bool isActive() const { return status == SlotStatus::Built; }
    void unlock();
    // Builds an unlocked slot, with which every skin that needs no more videos is earned.
    void active();

    int getSelectSkinID() const { return shownSkinID; }
    int getRealSelectSkinID() const { return realSkinID; }
    bool isSelectedNewSkin() const { return realSkinID > 0; }
    void selectSkin(int skinID, bool real);
    void selectSkinReal(int skinID);
    // Chooses for a built slot that has no skin yet.
    void selectSingleDefaultSkinID();
    // The one on screen, or null.
    SkinDataQN* getSelectedSkin();

    SkinDataQN* getSkinData(int skinID) const { return skins.get(skinID); }
    // The old skin is among them only once `getSelectedSkin` has asked for it.
    const RefMap<int, SkinDataQN>& getAllSkins() const { return skins; }
    // As the selector offers them.
    const RefVector<SkinDataQN>& getSortedSkins() const { return sortedSkins; }
    bool hasOldSkin() const { return skins.contains(SkinCfg::kOldSkinID); }
    int getNewSkinCount() const { return static_cast<int>(skins.size()) - hasOldSkin(); }
    int getActiveNewSkinCount() const;
    bool isAllSkinActive() const;
    bool hasUnactiveVideoSkin() const { return getActiveNewSkinCount() < getNewSkinCount(); }
    // Whether the player has nothing to choose from.
    bool isSingleNewSkin() const;
    bool isHideOrDirectNewSkin(int skinID) const;
    // Left out when a room's slots are counted.
    bool isConstantSlot() const { return getID() == kFixedSlotID || getPrice() == 0; }

    // The slots that have taken over this one's skin since the game started.
    const std::vector<int>& getCarrySlotIDs() const { return carrySlotIDs; }
    void addCarrySlotID(int slotID);
    void clearCarraySlotID() { carrySlotIDs.clear(); }
    int getFollowSlotID() const { return cfg->getFollowID(); }
    float getFollowDelay() const { return cfg->getFollowDelay(); }
    bool followSlotNeedNotPlayParticle() const;

    const std::vector<int>& getPreIDs() const { return cfg->getPreIDs(); }
    int getPrice() const { return cfg->getPrice(); }
    int getSlotType() const { return cfg->getSlotType(); }
    const Vec2& getSlotPosition() const { return cfg->getPosition(); }
    SlotMapDisplayCfg* getSlotMapDisplayCfg() const { return cfg->getSlotMapDisplayCfg(); }
    float getSkinSelectorPosY() const { return cfg->getSkinSelectorPosY(); }
    const ParticleItemCfgs& getParticleItemCfgs() const { return cfg->getParticleItemCfgs(); }

    bool isEmpty() const { return status == SlotStatus::Locked && realSkinID == 0; }
    // Earned skins stay earned.
    void reset();
    // Ignores the dictionary of another slot.
    void initWithDictionary(quarn2d::QNDictionary* dictionary) override;

protected:
    void describe(SavedFields& fields) override;
    void didRead() override { shownSkinID = realSkinID; }

private:
    SlotStatus initialStatus() const;
    void addSkin(SkinCfg* skinCfg);

    RefPtr<SlotCfg> cfg;
    int roomID;
    int buildingID;
    StoryBuildingType buildingType;
    SlotStatus status;
    int realSkinID = 0;
    int shownSkinID = 0;
    RefMap<int, SkinDataQN> skins;
    RefVector<SkinDataQN> sortedSkins;
    std::vector<int> carrySlotIDs;
};
