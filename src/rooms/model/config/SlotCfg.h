#pragma once

#include "rooms/model/config/SlotMapDisplayCfg.h"
#include "rooms/model/config/skins/SkinCfg.h"

// A place in a room that can be furnished, and the skins that it offers. Lengths are in design units.
class SlotCfg : public Ref {
public:
    explicit SlotCfg(ConfigRecord record);

    int getID() const { return id; }
    // The slots that must be built first.
    const std::vector<int>& getPreIDs() const { return preIDs; }
    // In crowns or flowers, by the kind of building.
    int getPrice() const { return price; }
    // The number of the picture on the slot's icon.
    int getSlotType() const { return slotType; }
    const Vec2& getPosition() const { return position; }
    float getSkinSelectorPosY() const { return selectorY; }
    SlotMapDisplayCfg* getSlotMapDisplayCfg() const { return mapDisplay; }

    // The slot whose skin this one takes without a choice of its own, or 0.
    int getFollowID() const { return followID; }
    float getFollowDelay() const { return followDelay; }

    // What stands there until a skin is chosen, or null.
    SkinCfg* getSkinOldCfg() const { return oldSkin; }
    const RefMap<int, SkinCfg>& getSkinCfgs() const { return skins; }
    // In which the skins are offered.
    const std::vector<int>& getNewSkinOrder() const { return newSkinOrder; }

    const ParticleItemCfgs& getParticleItemCfgs() const { return particles; }
    ParticleItemCfg* getParticleItem(int itemID) const { return particles.get(itemID); }

private:
    void readSkins(ConfigRecord record);

    int id;
    std::vector<int> preIDs;
    int price;
    int slotType;
    int followID;
    float followDelay;
    float selectorY;
    Vec2 position;
    ParticleItemCfgs particles;
    RefPtr<SkinCfg> oldSkin;
    RefMap<int, SkinCfg> skins;
    std::vector<int> newSkinOrder;
    RefPtr<SlotMapDisplayCfg> mapDisplay;
};
