#pragma once

#include "home/scene/MainLayerBase.h"

class MainRoomLayer;
class MainTaskGuideRoom;
class Menu;
class MenuItem;
class QuickChangeLayer;
class SkinBuildSelector;
class SlotData;
class UnlockNewRoomAlert;

// The home screen of a main room. It pays for the room's slots with crowns, and leads from the last of them through the
// room's gift into the next room.
class MainLayer : public MainLayerBase {
public:
    static constexpr int kDecoratingCompleteAlertTag = 100;
    // The tutorial adds its story under this one, which keeps the back key away.
    static constexpr int kLivingRoomDialogTag = 101;

    static MainLayer* create(MainSource source, RoomData* room) { return make<MainLayer>(source, room); }
    MainLayer();
    ~MainLayer() override;
    using MainLayerBase::init;
    bool init(MainSource source, RoomData* room);

    // An earlier room than the one asked for, while the pictures of that are missing.
    RoomData* getRoomData() const override { return roomData; }
    MainSceneType getSceneType() const override { return MainSceneType::MainRoom; }
    MainRoomLayer* getRoomLayer() const { return roomLayer; }
    // Null until it is first used.
    QuickChangeLayer* getQuickChangeLayer() const { return quickChangeLayer; }
    // Both stand above the bar.
    void addSlotBuildItem(MenuItem* item);
    void addSkinSelector(SkinBuildSelector* selector);

    bool isGuiding() const override;
    bool isBuildingOrAction() const override { return isOpeningDesign || isCrownBuilding || isChangingScene; }
    bool checkTaskUnlockNewRoom(bool withProgress) override;
    bool missionBuilding() override;
    void showCrownNotEnough();
    void showButtonAndRoomLayer() override;
    void hideButtonAndRoomLayer() override;
    void onMainButtonLayerDidPress(MainMenuItem* item) override;

    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch* touch, Event* event) override;
    bool onKeyBackAction() override;
    void onEnter() override;

protected:
    void loadResources() override;

private:
    void checkRoomAssetPack();
    void addRoomLayer();
    void addButtonLayer();
    void tellGuide(void (MainTaskGuideRoom::*news)());
    void closeBubbles();

    void pressCoins();
    void pressDownload();
    void openDesign();
    void beginQuickChange();
    void endQuickChange();
    bool isQuickChanging() const;
    void onQuickChangeItemClick(SlotData* slot);

    void playCrownBuildAnim(SlotData* slot);
    float flyCrownsTo(const SlotData* slot);
    void buildSlot(SlotData* slot);
    int chooseSingleSkin(const SlotData* slot);
    void didCrownFlyComplete(SlotData* slot);
    void onSetSkinComplete();
    void crownNotEnoughDidDismiss(Alert* alert);
    void offerSlotToBuild();

    // From the last slot to the next room, in this order.
    void showRoomRewardsAlert();
    void showDecoratingCompleteAlert();
    void continuousRoom();
    void checkUnlockNewRoom();
    void unlockNewRoom(bool fromRoomCompleted);
    void enterNewRoom(UnlockNewRoomAlert* alert);
    void awaitPackOf(RoomData* room, quarn2d::QNAssetInfo* pack, Alert* alert);
    void endNewRoomFlow();

    bool checkMayDisplayHavingFunRate() const;
    void checkPrepareInAppReview() const;

    RefPtr<RoomData> roomData;
    bool isOpeningDesign = false;
    bool isCrownBuilding = false;
    // From the gift of a finished room until the player goes into the next one or stays.
    bool isRoomFinished = false;
    MainRoomLayer* roomLayer = nullptr;
    Menu* slotBuildMenu = nullptr;
    QuickChangeLayer* quickChangeLayer = nullptr;
};
