#pragma once

#include "data/saves/SavedData.h"
#include "rooms/model/StoryBuildingType.h"
#include "rooms/model/config/skins/SkinCfg.h"

// One skin of a slot: whether the player may use it, and the names of its pictures.
class SkinDataQN : public SavedEntry {
public:
    static constexpr const char* kCoderKeySkinID = "1";

    SkinDataQN(quarn2d::QNCodingMark* mark, SkinCfg* cfg, int slotID, int roomID, int buildingID,
               StoryBuildingType buildingType);

    int getID() const { return cfg->getID(); }
    int getSlotID() const { return slotID; }
    int getRoomID() const { return roomID; }
    int getBuildingID() const { return buildingID; }
    StoryBuildingType getBuildingType() const { return buildingType; }

    // Free, or earned.
    bool isActive() const;
    // Whether enough videos have been watched.
    bool canActive() const { return videosWatched >= cfg->getVideoPrice(); }
    void active();
    void watchVideo();
    void completeWatchVideoForce();
    int remainVideoPrice() const { return cfg->getVideoPrice() - videosWatched; }
    int getCoinPrice() const { return cfg->getExtraPrice(); }
    bool isGift() const { return cfg->isGift(); }

    bool hasSkinItems() const { return !getSkinItemCfgs().empty(); }
    const RefMap<int, SkinItemCfg>& getSkinItemCfgs() const { return cfg->getSkinItemCfgs(); }
    SkinItemCfg* getSkinItem(int itemID) const { return cfg->getSkinItem(itemID); }
    // The id of its only item with a picture file of its own; 0 when it has none or several.
    int getSingleSpriteItem() const;
    int getMinZOrder() const { return cfg->getMinZOrder(); }
    const ParticleItemCfgs& getParticleItemCfgs() const { return cfg->getParticleItemCfgs(); }
    ParticleItemCfg* getParticleItem(int itemID) const { return cfg->getParticleItem(itemID); }
    float getParticleDelay() const { return cfg->getParticleDelayTime(); }
    float getContinuousDelay() const { return cfg->getContinuousDelayTime(); }
    SkinInvocationCfg* getSkinInvocationCfg() const { return cfg->getSkinInvocationCfg(); }

    // Files of the room's pack and frames of its sheets; empty for an item that the skin does not have.
    std::string getSkinFrameNameImage(int itemID) const;
    std::string getSkinFrameNameImageNewSkin(int itemID) const;
    std::string getSkinFrameNameSpriteFrame(int itemID) const;
    std::string getSkinFrameNameSpriteFrameNewSkin(int itemID) const;
    std::string getSkinFrameNameSpriteFrameConstant(int itemID) const;
    std::string getSkinIconFrameName() const;

    bool isEmpty() const { return videosWatched == 0 && !earned; }
    void reset();
    // Ignores the dictionary of another skin.
    void initWithDictionary(quarn2d::QNDictionary* dictionary) override;

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    std::string itemName(const std::string& folder, int itemID, const char* ending) const;

    RefPtr<SkinCfg> cfg;
    int slotID;
    int roomID;
    int buildingID;
    StoryBuildingType buildingType;
    int videosWatched = 0;
    bool earned = false;
};
