#pragma once

#include "rooms/chooser/RoomCardBase.h"
#include "rooms/model/StoryBuildingType.h"

class MainSpriteItem;
class ProgressTimer;
class RoomCfg;
namespace quarn2d {
class QNAssetInfo;
class QNLabelSpriteFrame;
}

// The card of one room: how far the player has come in it and, for a room that can be entered, whether its pictures are
// on the phone. Without a room it promises more to come.
class RoomCard : public RoomCardBase {
public:
    enum class CardType { ComingSoon, Complete, InProgress, Locked };
    // Unknown until the card is first displayed.
    enum class AssetStatus { Unknown, Ready, Waiting, Downloading, Failed };

    static RoomCard* create(StoryBuildingType type, int buildingID, RoomCfg* cfg, const Callback& pressed) {
        return make<RoomCard>(type, buildingID, cfg, pressed);
    }
    RoomCard();
    ~RoomCard() override;
    using RoomCardBase::init;
    bool init(StoryBuildingType type, int building, RoomCfg* cfg, const Callback& pressed);

    StoryBuildingType getBuildingType() const { return buildingType; }
    int getBuildingID() const { return buildingID; }
    int getRoomID() const;
    CardType getCardType() const { return cardType; }
    // The level that a locked snow room still waits for, or 0.
    int getDisplayUnlockLevel() const;
    // Darkens a locked card.
    void setMaskVisible(bool visible);

    void display() override;
    void displayAsync() override;
    void unload() override;

    AssetStatus getAssetStatus() const { return assetStatus; }
    // Null for a room that needs no pack.
    quarn2d::QNAssetInfo* getAssetInfo() const { return assetInfo; }
    // Looks at the pack, and goes on looking until it is ready.
    void updateAssetStatus();

private:
    std::string getCardSpriteFile() const override;
    void didDisplay() override;

    CardType findCardType() const;
    void initComingSoon();
    void initRoomComplete();
    void initRoomProgress();
    void initRoomLock();
    void addLockMask();

    // These stand in RoomCardDownload.cpp.
    AssetStatus checkAssetStatus() const;
    void updateButton();
    void updateDownloadProgress();
    void showBadge(MainSpriteItem*& badge, AssetStatus status, const char* frameName);
    void updateRing();
    void pollFor(AssetStatus status);
    void doUpdateWaitingStatus(float) { updateAssetStatus(); }
    void doUpdateDownloadingStatus(float) { updateAssetStatus(); }

    CardType cardType = CardType::ComingSoon;
    StoryBuildingType buildingType = StoryBuildingType::None;
    int buildingID = 0;
    RefPtr<RoomCfg> roomCfg;
    Node* lockMask = nullptr;

    AssetStatus assetStatus = AssetStatus::Unknown;
    RefPtr<quarn2d::QNAssetInfo> assetInfo;
    // Play or view. Its tag is the status that it shows.
    MainSpriteItem* button = nullptr;
    MainSpriteItem* downloadBadge = nullptr;
    MainSpriteItem* downloadingBadge = nullptr;
    MainSpriteItem* noNetworkBadge = nullptr;
    ProgressTimer* ring = nullptr;
    quarn2d::QNLabelSpriteFrame* percentLabel = nullptr;
};
