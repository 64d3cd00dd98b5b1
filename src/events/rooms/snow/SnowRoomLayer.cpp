/*
 * Shows a snow room in a view that scrolls and zooms, with the buttons of its unlocked slots above
 * it. init loads the resources, sets the zoom limits, places the camera and then builds the room,
 * the menu and the flight layer. A tap goes out through slotPressedCallback; the controller plays
 * the build and comes back through onSlotBuilt. playingBeginAnim and touchesPaused both hold back
 * new touches.
 */
#include "events/rooms/snow/SnowRoomLayer.h"

#include "engine/base/Tell.h"
#include "events/EventSkeletons.h"
#include "events/rooms/snow/SnowAnimationLayers.h"
#include "events/rooms/snow/SnowRoomBuildController.h"
#include "events/rooms/snow/SnowRoomBuildItem.h"
#include "rooms/appearance/RoomResLoader.h"
#include "rooms/model/RoomData.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/util/Reparent.h"
#include "ui/util/ScrollMenu.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <utility>

namespace {

// The picture reaches so far beyond where the view can rest, which is as far as it can be pulled.
constexpr float kMargin = 100;
constexpr float kLeastZoom = 0.8f;

enum ZOrder { RoomZ = 1, MenuZ, AnimationZ };

float roomScale() { return DeviceUtil::getStoryBuildingScale(); }

// The first unlocked slot in the order of the room's map decides. Null if none is unlocked, or if
// that slot has no view of its own.
const SlotMapDisplayCfg* viewOfNextSlot(const RoomData* room) {
    for (const auto& [slotID, slot] : room->getAllSlots()) {
        if (slot->getSlotStatus() == SlotStatus::Unlocked) return slot->getSlotMapDisplayCfg();
    }
    return nullptr;
}

}

SnowRoomLayer::SnowRoomLayer() = default;

SnowRoomLayer::~SnowRoomLayer() {
    // Null if init was refused for want of a room.
    if (resLoader) resLoader->unloadResources();
    UISpineLoader::sharedInstance()->unload(EventSkeletons::StoryBuildIconAni);
}

bool SnowRoomLayer::init(RoomData* room) {
    if (!room) return false;
    roomData = room;
    resLoader = makeRef<RoomResLoader>(room);
    resLoader->loadResources();

    const Size window = fitted(layoutWindow());
    // The scaled picture loses the margin on both sides, 200 on each axis, and that strip is what
    // a pull beyond the edge uncovers.
    const Size scrollSize(fitted(Vec2(kSnowRoomSize1620) * roomScale() - Vec2(kMargin, kMargin) * 2));
    if (!QNScrollZoomLayer::init(window, scrollSize)) return false;
    setIsZoomEnabled(true);
    // The content must cover the window on both axes. A window of 1000 by 1800 over a content of
    // 2000 by 2000 gives 0.5 and 0.9, so 0.9 wins over the general limit of 0.8.
    setMinZoomScale(std::max({window.width / scrollSize.width, window.height / scrollSize.height, kLeastZoom}));
    setMaxZoomScale(kMaxScale);
    setBounce(Bounce::Stiff);
    setMaxBounceDistanceX(fitted(kMargin));
    setMaxBounceDistanceY(fitted(kMargin));
    // Needs the zoom limits from above: moveCamera reads the smallest zoom, and an opening may
    // raise the largest.
    placeCamera(scrollSize);

    addRoom(Vec2(scrollSize) / 2);
    buildMenu = ScrollMenu::create();
    buildMenu->setPosition({});
    addChild(buildMenu, MenuZ);
    animationLayer = SnowRoomAnimationLayer::create();
    addChild(animationLayer, AnimationZ);
    return true;
}

void SnowRoomLayer::placeCamera(const Size& scrollSize) {
    const RoomBeginDisplayCfg* opening = roomData->getBeginDisplayCfg();
    const SlotMapDisplayCfg* next = roomData->isCompleteReal() ? nullptr : viewOfNextSlot(roomData);
    if (roomData->shouldDisplayBeginStoryAnimation()) {
        // The opening may start closer than a player may zoom. onBeginAnimDone puts the usual
        // limit back.
        setMaxZoomScale(std::max(opening->getFromScale(), kMaxScale));
        moveCamera(opening->getFromPosition(), opening->getFromScale(), 0);
    } else if (roomData->isCompleteReal() && opening) {
        moveCamera(opening->getToPosition(), opening->getToScale(), 0);
    } else if (next) {
        moveCamera(next->getToPosition(), next->getToScale(), 0);
    } else {
        // Divided by the room's scale because moveCamera multiplies by it; what comes out is the
        // middle of the content.
        moveCamera(Vec2(scrollSize) / (2 * roomScale()), getMinZoomScale(), 0);
    }
}

void SnowRoomLayer::moveCamera(const Vec2& position, float scale, float duration) {
    // A configured scale may lie below what the window allows, and would bare the edges.
    const float zoom = std::max(scale, getMinZoomScale());
    // Without a move the zoom comes first: how near an edge the middle can be depends on it.
    if (duration == 0) setZoomScale(zoom);
    scrollAndZoomContainerPositionToCenter(position * roomScale(), zoom, duration);
}

void SnowRoomLayer::addRoom(const Vec2& middle) {
    // The node's origin lies in the middle of the content, so slot positions count from there.
    roomNode = Node::create();
    roomNode->setPosition(middle);
    roomNode->setScale(roomScale());
    addChild(roomNode, RoomZ);
    buildController = makeRef<SnowRoomBuildController>(roomData, roomNode, resLoader);
    buildController->slotBuiltCallback = [this](SlotData* slot) { onSlotBuilt(slot); };
    buildController->beginDoneCallback = [this] { onBeginAnimDone(); };
    buildController->playSplashAnim();
}

void SnowRoomLayer::playBeginAnim() {
    // Set before anything starts, because a controller without slots reports at once and
    // onBeginAnimDone would ignore that.
    playingBeginAnim = true;
    if (const RoomBeginDisplayCfg* opening = roomData->getBeginDisplayCfg()) {
        // The camera's sequence and the controller both end in onBeginAnimDone. Whichever is first
        // ends the opening.
        runAction(sequence({
            delay(opening->getDelay()),
            call([this, opening] {
                moveCamera(opening->getToPosition(), opening->getToScale(), opening->getDuration());
            }),
            delay(opening->getDuration() + opening->getBeginAnimDelayEnd()),
            call([this] { onBeginAnimDone(); }),
        }));
    }
    buildController->playBeginAnim();
}

void SnowRoomLayer::onBeginAnimDone() {
    // Lets the first report through and drops the second, so that the callback is told once.
    if (!std::exchange(playingBeginAnim, false)) return;
    setMaxZoomScale(kMaxScale);
    tell(beginStoryCallback);
}

void SnowRoomLayer::updateAllSlotItems() {
    for (const auto& [slotID, slot] : roomData->getAllSlots()) {
        // The fixed slot gets no button, even when it is unlocked.
        if (slotID != SlotData::kFixedSlotID && slot->getSlotStatus() == SlotStatus::Unlocked) {
            SnowRoomBuildItem* item = getSlotBuildItems(slot);
            // It may be on its way out, and would end hidden.
            item->stopAllActions();
            item->appear();
            item->showHint();
        } else if (SnowRoomBuildItem* item = getBuildItem(slotID)) {
            item->setVisible(false);
        }
    }
}

SnowRoomBuildItem* SnowRoomLayer::getSlotBuildItems(SlotData* slot) {
    // A button is made when its slot is first offered and kept after that, so hiding and showing
    // reuse the same one.
    if (SnowRoomBuildItem* known = getBuildItem(slot->getID())) return known;
    auto* item = SnowRoomBuildItem::create(
        slot, [this](MenuItem* pressed) { onSlotPressed(static_cast<SnowRoomBuildItem*>(pressed)); });
    item->setScale(roomScale());
    // The menu is not a child of the room's node, so the room's position and scale are worked in
    // by hand.
    item->setPosition(roomNode->getPosition() + slot->getSlotPosition() * roomScale());
    buildMenu->addChild(item);
    buildItems.set(slot->getID(), item);
    return item;
}

void SnowRoomLayer::hideAllSlotItems() {
    for (const auto& [slotID, item] : buildItems) item->disappear();
}

SnowRoomBuildItem* SnowRoomLayer::getCurSlotBuildItem() const {
    for (const auto& [slotID, item] : buildItems) {
        // Visibility is the test, so a button still on its way out can be returned too.
        if (item->isVisible()) return item;
    }
    return nullptr;
}

void SnowRoomLayer::returnSlotBuildItemFromGuide(SnowRoomBuildItem* item) {
    if (!item) return;
    reparent(item, buildMenu);
    // The same scale that getSlotBuildItems gave it, whatever it had while it was away from the
    // menu.
    item->setScale(roomScale());
}

void SnowRoomLayer::onSlotPressed(SnowRoomBuildItem* item) {
    // Taps are ignored from the start of a build until its report, and while slots play their
    // opening. The happy animation does not block them.
    if (buildController->isDoingAnim()) return;
    playButtonSound();
    if (slotPressedCallback) slotPressedCallback(item);
}

void SnowRoomLayer::onSlotBuilt(SlotData* slot) {
    // Starts before the callback. If that builds the next slot at once, the hiding cuts the happy
    // animation of that slot short.
    buildController->playHappyAnim();
    if (slotBuiltCallback) slotBuiltCallback(slot);
}

void SnowRoomLayer::pauseTouches() {
    // Touches under way are dropped when the pause begins; further calls during the pause do
    // nothing.
    if (!std::exchange(touchesPaused, true)) stopAndClearTouches();
}

bool SnowRoomLayer::onTouchBegan(Touch* touch, Event* event) {
    // False leaves the touch unclaimed, so no scroll or zoom starts from it during the opening or
    // a pause.
    return !playingBeginAnim && !touchesPaused && QNScrollZoomLayer::onTouchBegan(touch, event);
}
