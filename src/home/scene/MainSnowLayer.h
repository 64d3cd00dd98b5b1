#pragma once

#include "events/rooms/snow/SnowSounds.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonPart.h"

class MainSnowAnimationLayer;
class SlotData;
class SnowRoomBuildItem;
class SnowRoomLayer;

// The home screen of a snow room, where a new player starts. It pays for the room's slots with flowers, and leads from
// the last of them to the room's gift and the end of its story.
class MainSnowLayer : public MainLayerBase {
public:
    static MainSnowLayer* create(MainSource source, RoomData* room) { return make<MainSnowLayer>(source, room); }

    MainSnowLayer();
    ~MainSnowLayer() override;
    using MainLayerBase::init;
    bool init(MainSource source, RoomData* room);

    RoomData* getRoomData() const override { return roomData; }
    MainSceneType getSceneType() const override { return MainSceneType::SnowRoom; }
    SnowRoomLayer* getSnowRoomLayer() const { return roomLayer; }
    void setPlayingEffects(const SnowSounds& effects) { playingEffects = effects; }

    // The bar's buttons and those over the slots.
    void showAllUILayer();
    void hideAllUILayer();
    void showFlowerNotEnough();

    bool isGuiding() const override;
    bool isBuildingOrAction() const override;
    void onMainButtonLayerDidPress(MainMenuItem* item) override;

    void onEnter() override;
    void onExit() override;

protected:
    void loadResources() override;
    void onLaunchPopup() override;
    void onAllTasksCompleted() override;
    void roomSelectDidShow(Alert* chooser) override;
    void roomSelectWillDismiss(Alert* chooser) override;

private:
    void completeBeginStory();
    void onBeginStoryComplete();
    void flowerNotEnoughDidDismiss(Alert* alert);

    // A build, in this order.
    void doSlotBuildAction(SnowRoomBuildItem* item);
    void buySlot(SlotData* slot);
    void didFlowerFlyComplete(SlotData* slot);
    void onSlotBuildComplete(const SlotData* slot);
    void didFlyProgressLight();
    void didProgressComplete();
    void showRoomRewardsAlert();
    void setBuilding(bool value);

    RefPtr<RoomData> roomData;
    SnowRoomLayer* roomLayer = nullptr;
    MainSnowAnimationLayer* flyLayer = nullptr;
    bool building = false;
    MainButtonPart::DisplayStatus statusBeforeBuilding = MainButtonPart::DisplayStatus::Normal;
    SnowSounds playingEffects;
};
