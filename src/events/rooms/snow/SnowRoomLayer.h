#pragma once

#include "engine/base/RefMap.h"
#include "framework/presentation/scrolling/QNScrollZoomLayer.h"

class Menu;
class RoomData;
class RoomResLoader;
class SlotData;
class SnowRoomAnimationLayer;
class SnowRoomBuildController;
class SnowRoomBuildItem;

// The picture of a snow room, which the player scrolls and zooms, with a button over each slot that can be bought.
class SnowRoomLayer : public quarn2d::QNScrollZoomLayer {
public:
    static constexpr Size kSnowRoomSize1620{6164, 2560};
    static constexpr float kMaxScale = 1;

    static SnowRoomLayer* create(RoomData* room) { return make<SnowRoomLayer>(room); }

    SnowRoomLayer();
    ~SnowRoomLayer() override;
    using QNScrollZoomLayer::init;
    bool init(RoomData* room);

    std::function<void(SnowRoomBuildItem*)> slotPressedCallback;
    std::function<void(SlotData*)> slotBuiltCallback;
    std::function<void()> beginStoryCallback;

    SnowRoomBuildController* getBuildController() const { return buildController; }
    SnowRoomAnimationLayer* getAnimationLayer() const { return animationLayer; }

    // To a place and a zoom as the configuration names them.
    void moveCamera(const Vec2& position, float scale, float duration);

    // The room's opening, which ends with the camera or with the slots, whichever is first.
    void playBeginAnim();
    bool isPlayingBeginAnim() const { return playingBeginAnim; }

    void updateAllSlotItems();
    void hideAllSlotItems();
    SnowRoomBuildItem* getBuildItem(int slotID) const { return buildItems.get(slotID); }
    // A visible one for a tutorial to borrow, and the way to give it back.
    SnowRoomBuildItem* getCurSlotBuildItem() const;
    void returnSlotBuildItemFromGuide(SnowRoomBuildItem* item);

    void pauseTouches();
    void resumeTouches() { touchesPaused = false; }
    bool onTouchBegan(Touch* touch, Event* event) override;

private:
    void placeCamera(const Size& scrollSize);
    void addRoom(const Vec2& middle);
    SnowRoomBuildItem* getSlotBuildItems(SlotData* slot);
    void onSlotPressed(SnowRoomBuildItem* item);
    void onSlotBuilt(SlotData* slot);
    void onBeginAnimDone();

    RefPtr<RoomData> roomData;
    RefPtr<RoomResLoader> resLoader;
    RefPtr<SnowRoomBuildController> buildController;
    Node* roomNode = nullptr;
    Menu* buildMenu = nullptr;
    SnowRoomAnimationLayer* animationLayer = nullptr;
    RefMap<int, SnowRoomBuildItem> buildItems;
    bool playingBeginAnim = false;
    bool touchesPaused = false;
};
