/*
 * Builds the merge map's screen from its data and runs its scrolling, its touch lock and the going
 * of its clouds. Creation loads the pictures, sets up the scroll area, makes the lands, then what
 * floats over them, and last picks the first view, as each step leans on those before it. A drag
 * near an edge calls doUpdatingDragScroll frame by frame and must end with dragScrollCompleted.
 * When clouds may go, the data decide which area is freed, and the layer passes that area to the
 * page of its land.
 */
#include "merge/view/MergeMapLayer.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventMergeUnlock.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/scene/Director.h"
#include "framework/core/time/QNDateOnline.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/map/MergeMapCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeArea.h"
#include "merge/view/MapParts.h"
#include "merge/view/MergeItemSheets.h"
#include "merge/view/MergeSkeletons.h"
#include "merge/view/clouds/MergeMapCloudLayer.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeFlyFlowerNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/land/MergeLandLayer.h"
#include "merge/view/land/MergeMapBuildLayer.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "merge/view/tips/MergeMapUILayer.h"
#include "ui/animation/SharedSkeletons.h"

#include <algorithm>

using namespace quarn2d;

namespace {

// From the middle of the first land.
constexpr Vec2 kFirstViewOffset{-120, 320};
// Serves both as the length of the camera's move and as the time the map stays locked for it.
constexpr float kBuildTipViewTime = 0.367f;
// How much of a zoom beyond 1 goes into the speed at an edge.
constexpr float kDragScrollZoomShare = 0.8f;
// The map whose scenery and buildings come with the game.
constexpr int kPackagedMapID = 1;

// Towards each edge, in the order of ScrollDirection. The content goes the other way.
constexpr Vec2 kEdges[] = {{0, 0}, {0, 1}, {0, -1}, {-1, 0}, {1, 0}, {-1, 1}, {1, 1}, {-1, -1}, {1, -1}};

// What is beyond the limit already stays there.
float stepWithin(float offset, float step, float least, float most) {
    // With limits of -500 and 0, an offset of 30 stays at 30 for a step of 10 and becomes 20 for a
    // step of -10. So content that already hangs over the edge is not pulled back with a jump, yet
    // can't go further out.
    return std::clamp(offset + step, std::min(least, offset), std::max(most, offset));
}

}

MergeMapLayer::MergeMapLayer() = default;
MergeMapLayer::~MergeMapLayer() = default;

// The data may be null, and then so is the configuration: the layer is as large as the window and
// has no lands, bubbles or airships. Lands are healed and unlocked in the data first, so that the
// layers made below already show the result.
bool MergeMapLayer::init(MergeMapData* map) {
    mapData = map;
    if (map) map->checkLandHealAndUnlock();
    loadResources();

    // The picture reaches beyond the limits by as much as the map gives way.
    const Size window = Director::sharedInstance()->getWindowSize();
    MergeMapCfg* cfg = map ? map->getMapCfg() : nullptr;
    // The bounce edge is 200 on each side, so a picture of 3000 by 2000 scrolls as 2600 by 1600,
    // and its outer 200 points show only while the map gives way.
    const Size size = cfg ? Size(Vec2(cfg->getContentSize()) - Vec2(2, 2) * kBounceMaxEdge) : window;
    if (!QNScrollZoomLayer::init(window, size)) return false;
    put(containerNode, MergeMapBuildLayer::create(map));
    put(containerNode, MergeMapCloudLayer::create(map), {}, {.z = ZOrder::Cloud});

    // For a pad scale of 1.2 the zoom runs from 0.6 to 1.8 and begins at 0.96.
    const float padScale = DeviceUtil::getMergeMapScaleForPad();
    setIsZoomEnabled(true);
    setMinZoomScale(padScale * kMapMinScale);
    setMaxZoomScale(padScale * kMapMaxScale);
    setZoomScale(padScale * kMapDefaultScale);
    setMaxBounceDistanceX(kBounceMaxEdge);
    setMaxBounceDistanceY(kBounceMaxEdge);
    setBounce(Bounce::Soft);
    disableTouch();

    // Lands come first because saved places of bubbles and airships are counted from the first
    // land.
    if (cfg) {
        initLands();
        initBubbles();
        initAirships();
    }
    initFlyItems();
    updateProduceItems();
    showFirstView();
    return true;
}

void MergeMapLayer::loadResources() {
    resources.load(
        {.sheets = {"Merge/MergeUI-Low/MergeUI-Low", kMergeItemSheet1, kMergeItemSheet2, "Merge/MergeUI/MergeUI",
                    "Alert/RewardsAlert/RewardsAlert", "Common/TreasureRewardNum", "Common/RewardIcon"},
         .dropOnly = {"Merge/MergeUI/ItemProgress.webp", "Merge/MergeUI/BubbleProgress.webp",
                      "Merge/MergeUI/BubbleProgressBG.webp", "Merge/MergeUI/DetailBubble.webp",
                      "Merge/AlertBG/AlertBG36.webp", "Merge/AlertBG/Button35.webp", "Merge/AlertBG/Button42.webp",
                      "Merge/AlertBG/TitleBG7.webp", "Alert/AlertBG/Close0.webp", "Merge/MergeUI/Grass1.webp",
                      "Merge/MergeUI/ItemTail.webp", "Merge/MergeUI/ItemTail2.webp", "Merge/MergeUI/ItemTail3.webp",
                      "Merge/MergeUI/LockTail.webp"},
         .spines = {SharedSkeletons::CoinAni, MergeSkeletons::MergeItemCollectAni}});
    // Another map, or none at all, gets just the shared pictures above.
    if (!mapData || mapData->getMapID() != kPackagedMapID) return;
    resources.load(
        {.sheets = {"Merge/MergeMap/Map1/MergeMap1/MergeMap1-1", "Merge/MergeMap/Map1/MergeMap1/MergeMap1-2",
                    "Merge/MergeMap/Map1/MergeLand1_1/Skin0-1", "Merge/MergeMap/Map1/MergeLand1_101/Skin1-1"}});
}

void MergeMapLayer::initLands() {
    const MergeMapCfg* cfg = mapData->getMapCfg();
    for (int landID : cfg->getAllLandIDs()) {
        MergeLandTilePage* page = mapData->getTilePage(landID);
        // A land without a tile page gets no layer, so looking it up later answers null.
        if (!page) continue;
        MergeLandLayer* land = MergeLandLayer::create(mapData, page, mapData->getLandBuildData(landID));
        lands.set(landID, put(containerNode, land, {}, {.z = ZOrder::Land}));
    }
    firstMainLand = lands.get(cfg->getFirstMainLandID());
    // A second pass, because each building is handed this layer and may look up lands through it.
    // By now all of them are registered and the first main land is known.
    for (const auto& [landID, land] : lands) land->initBuilding(this);
}

// The page gives its middle as a world point, which has to be turned into the container's before
// the offset is added. Without a first land the middle of the whole scroll area is shown. The map
// jumps there without an animation.
void MergeMapLayer::showFirstView() {
    const MergeTilePageLayer* page = getFirstMainTilePageLayer();
    scrollContainerPositionToCenter(page ? convertToContainerNodeSpace(page->getLandCenterWorldPos()) +
                                               fitted(kFirstViewOffset)
                                         : Vec2(getScrollSize()) / 2,
                                    false);
}

void MergeMapLayer::onEnter() {
    QNScrollZoomLayer::onEnter();
    // Producers do nothing until the server's time is known, so the update made during creation
    // may have had no effect. It is made again as soon as the time arrives.
    if (!QNDateOnline::isUpdated()) QNDateOnline::addSuccessListener(this, [this](QNDate*) { updateProduceItems(); });
}

void MergeMapLayer::onExit() {
    // The listener holds a bare pointer to this layer, so it must not outlive the layer's stay on
    // screen.
    QNDateOnline::removeAllListenersForTarget(this);
    QNScrollZoomLayer::onExit();
}

bool MergeMapLayer::onTouchBegan(Touch* touch, Event* event) {
    return !isLock() && QNScrollZoomLayer::onTouchBegan(touch, event);
}

void MergeMapLayer::onTouchMoved(Touch* touch, Event* event) {
    // Tested again here because a lock can come while a finger is already down; the map then stops
    // following it.
    if (!isLock()) QNScrollZoomLayer::onTouchMoved(touch, event);
}

void MergeMapLayer::lookAt(const Vec2& position, float scale, float duration) {
    scrollAndZoomContainerPositionToCenter(position, DeviceUtil::getMergeMapScaleForPad() * scale, duration);
}

// Moves the content by speed times the frame's time, away from the edge that is touched. Whatever
// else moves the map is stopped first, or it would fight over the position. The answer is what was
// really moved, which is zero at a limit, so that the caller can keep the dragged thing under the
// finger.
Vec2 MergeMapLayer::doUpdatingDragScroll(ScrollDirection edge, float delta) {
    if (edge == ScrollDirection::None) return {};
    dragScrolling = true;
    stopScrollAction();
    stopScrollDecelerating();
    stopRelocate();

    const float zoom = getZoomScale();
    // At a zoom of 1.5 this is (0.5 * 0.8 + 1) * 400 = 560 points a second. At 0.8 it would be
    // 336, which is raised to 400.
    const float speed =
        std::clamp(((zoom - 1) * kDragScrollZoomShare + 1) * kDragScrollSpeed, kDragScrollSpeed, kDragScrollSpeedMax);
    // The enum's value is the index, so both must keep the same order. For the right edge, 400
    // points a second and a frame of 0.05 seconds, the step is -20 in x.
    const Vec2 step = -kEdges[static_cast<int>(edge)] * speed * delta;
    const Vec2 from = getContentOffset();
    const Vec2 to(stepWithin(from.x, step.x, minOffsetX(), maxOffsetX()),
                  stepWithin(from.y, step.y, minOffsetY(), maxOffsetY()));
    containerNode->setPosition(to);
    // The offset is in the layer's points, while things in the container are scaled by the zoom:
    // 30 points at a zoom of 1.5 are 20 of theirs.
    return (to - from) / zoom;
}

void MergeMapLayer::dragScrollCompleted() {
    // Calling it without a running drag scroll, or twice, does nothing. Until it is called the map
    // counts as moving, which holds back new flowers and balloons.
    if (std::exchange(dragScrolling, false)) checkAndRelocate();
}

MergeMapUILayer* MergeMapLayer::getMapUILayer() {
    if (!tipLayer) {
        tipLayer = MergeMapUILayer::create(mapData);
        tipLayer->displayToBuildCallback = [this](const Vec2& position) { onMergeUIDisplayToBuildAlert(position); };
        addChild(tipLayer, ZOrder::Tips);
    }
    return tipLayer;
}

MergeRewardLayer* MergeMapLayer::getRewardLayer() {
    if (!rewardLayer) {
        rewardLayer = MergeRewardLayer::create();
        addChild(rewardLayer, ZOrder::Rewards);
    }
    return rewardLayer;
}

// Asks the member and not the getter, so that a mere question does not make the layer.
bool MergeMapLayer::isDisplayingTipAlert() const { return tipLayer && tipLayer->isDisplayingTipAlert(); }

void MergeMapLayer::dismissAllTipAlerts() {
    if (tipLayer) tipLayer->dismissAllTipAlerts();
}

void MergeMapLayer::onMergeUIDisplayToBuildAlert(const Vec2& position) {
    lock();
    lookAt(position, kMapBuildAlertScale, kBuildTipViewTime);
    // Takes back just its own lock; if something else has locked the map meanwhile, it stays
    // locked.
    runAfter(this, kBuildTipViewTime, [this] { unlock(); });
}

MergeArea* MergeMapLayer::getNextArea() const { return mapData ? mapData->getNextAreaToUnlock() : nullptr; }

MergeTilePageLayer* MergeMapLayer::getPageLayerOf(const MergeArea* area) const {
    return area ? getTilePageLayer(area->getLandID()) : nullptr;
}

// The data free the area first, so getNextArea already answers the one after it when the progress
// is shown. That progress is shown even if no clouds go. Saving and reporting happen only when
// they do.
bool MergeMapLayer::checkNextAreaUnlock(RefVector<MergeItemNode>& newItems, RefVector<MergeItemNode>& taskItems) {
    MergeArea* freed = mapData ? mapData->checkUnlockNextArea() : nullptr;
    if (!freed) return false;
    MergeTilePageLayer* page = getPageLayerOf(freed);
    const bool cloudsGo = page && page->unlockArea(freed, newItems, taskItems);
    if (MergeTilePageLayer* next = getPageLayerOf(getNextArea())) next->showCloudProgress(getNextArea());
    if (!cloudsGo) return false;

    MergeData::current()->save();
    TAManager::mergeAreaUnlock(TAEventMergeUnlock::create(freed, DataManager::currentUser()->getUnlockedLevelID()));
    return true;
}

// With no area left, or none whose land is shown, the page is null and nothing happens.
void MergeMapLayer::updateCloudProgress(int added) {
    if (MergeTilePageLayer* page = getPageLayerOf(getNextArea())) page->updateCloudProgress(getNextArea(), added);
}

void MergeMapLayer::synCloudProgress() {
    const MergeArea* next = getNextArea();
    MergeTilePageLayer* page = getPageLayerOf(next);
    if (!page) return;
    // Which clouds come next on another land is known only once this one is healed.
    page->showCloudProgress(next);
    page->synCloudProgress(next);
}

// A zero point stands for no next area or no layer for its land, so callers can't tell it from a
// real point at the origin.
Vec2 MergeMapLayer::getNextAreaLockWorldPosition() const {
    const MergeTilePageLayer* page = getPageLayerOf(getNextArea());
    return page ? page->getCloudLockWorldPosition(getNextArea()) : Vec2();
}
