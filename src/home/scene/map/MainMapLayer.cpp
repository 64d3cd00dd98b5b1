/*
 * Puts the merge map, its rewards and the home bar on one screen and shares out the touches among
 * them. init builds the layers and gives the map and the reward layer to a MergeController, which
 * reports back to this class as its delegate. A finger that goes down is followed by a gesture, by
 * the map's scrolling or by both, and is listed in touches if claimed; moves and ends of other
 * fingers are ignored. At most one gesture exists at a time, and a second finger ends it.
 */
#include "home/scene/map/MainMapLayer.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/events/Touch.h"
#include "guide/tasks/MainTaskGuideMap.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/tasks/MainTaskController.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/rules/MergeController.h"
#include "merge/rules/MergeMapTouch.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/tips/MergeMapUILayer.h"

namespace {
// The bar lies above the map, and rewards fly above both.
enum ZOrder { kMapZ, kBarZ, kRewardsZ };
}

MainMapLayer::MainMapLayer() = default;

MainMapLayer::~MainMapLayer() {
    // The controller is reference counted and may outlive this layer, so it must not keep a
    // pointer to it. It is null if init gave up early.
    if (controller) controller->setDelegate(nullptr);
}

bool MainMapLayer::init(MainSource source) {
    if (!MainLayerBase::init(source)) return false;
    mapLayer = MergeMapLayer::create(MergeMapData::current());
    MergeMapUILayer* tips = mapLayer->getMapUILayer();
    tips->buttonCallback = [this](MergeUIButtonTag tag, Ref* object) { onMergeUILayerButtonDidPress(tag, object); };
    tips->buildTipDismissedCallback = [this](MergeBuildTipAlert*) {
        if (MainTaskGuideMap* guide = getBuildGuide()) guide->onMainMapLayerDidBuildAlertDismiss(nullptr);
    };
    addChild(mapLayer, kMapZ);
    rewardLayer = MergeRewardLayer::create();
    addChild(rewardLayer, kRewardsZ);
    controller = makeRef<MergeController>(mapLayer, rewardLayer);
    controller->setDelegate(this);

    // getMapData reads from mapLayer, so the map has to exist by now.
    buttonLayer = MainButtonLayer::create(getMapData(), source);
    buttonLayer->mergeTaskItemClickCallback = [this](MergeMissionListItem* entry) { onMergeTaskItemClicked(entry); };
    initMainButtonLayer();
    addChild(buttonLayer, kBarZ);
    enableTouch();
    buttonLayer->enableTouch();
    return true;
}

void MainMapLayer::loadResources() {
    MainLayerBase::loadResources();
    SoundManager::preloadMergeEffects();
}

void MainMapLayer::onEnter() {
    MainLayerBase::onEnter();
    DataManager::currentUser()->setLastMainSceneType(MainSceneType::MergeMap);
}

void MainMapLayer::onExit() {
    MainLayerBase::onExit();
    // An item still being dragged has its gesture cancelled, and no claimed finger is carried over
    // to the next visit.
    cancelAllTouches();
}

MergeMapData* MainMapLayer::getMapData() const { return mapLayer->getMapData(); }

MainTaskGuideMap* MainMapLayer::getGuide() const { return runningTask<MainTaskGuideMap>(); }

MainTaskGuideMap* MainMapLayer::getBuildGuide() const {
    return getGuide() && getGuide()->isGuideBuildGarden() ? getGuide() : nullptr;
}

bool MainMapLayer::isBuildingOrAction() const { return mapLayer->isLock() || MainLayerBase::isBuildingOrAction(); }

bool MainMapLayer::isAtRest() const {
    return !isDisplayingPopup() && !isBuildingOrAction() && taskController->isCompletedAllTasks();
}

bool MainMapLayer::isDisplayTipAlert() const { return mapLayer->isDisplayingTipAlert(); }

void MainMapLayer::dismissTipAlert() { mapLayer->dismissAllTipAlerts(); }

bool MainMapLayer::onTouchBegan(Touch* touch, Event* event) {
    // One of the two permissions is enough to let a finger in.
    if (mapLayer->isLock() || (!isTaskEnableTapMapItem() && !isTaskEnableDragMergeItem())) return false;
    // A finger may have been lifted while no touches were heard, as during a change of scene.
    if (std::ranges::any_of(touches, [](const Touch* held) { return !held->isDown(); })) cancelAllTouches();

    const bool claimed = touches.empty() ? beginFirstTouch(touch, event) : beginFurtherTouch(touch, event);
    if (claimed) touches.append(touch);
    return claimed;
}

// On what cannot be dragged, the finger scrolls the map as well.
bool MainMapLayer::beginFirstTouch(Touch* touch, Event* event) {
    MergeTouchNode* node = getTouchedNode(touch);
    // A tutorial keeps the map still, so a finger on nothing is then not claimed at all.
    if (!node) return !isGuiding() && mapLayer->onTouchBegan(touch, event);

    gesture = makeRef<MergeMapTouch>(touch, node, controller, getRunningTask());
    if (!gesture->isTouchedItemActiveForDrag() && !isGuiding()) {
        mapLayer->onTouchBegan(touch, event);
        // From now on moves and the end go to both the gesture and the map.
        gesture->setIsScheduledToMap(true);
    }
    return true;
}

// Two fingers always zoom. What the first has dragged drops where it is.
bool MainMapLayer::beginFurtherTouch(Touch* touch, Event* event) {
    if (isGuiding()) return false;
    // The map has not heard of a finger that was dragging an item, so it is told before the
    // gesture goes. One that scrolled already is known there and must not begin twice.
    if (gesture && !gesture->isScheduledToMap()) mapLayer->onTouchBegan(gesture->getTouch(), event);
    endGesture(touch, true);
    return mapLayer->onTouchBegan(touch, event);
}

// An empty tile counts only as the place for a selected item.
MergeTouchNode* MainMapLayer::getTouchedNode(const Touch* touch) const {
    MergeTouchNode* node = mapLayer->getTouchItem(touch);
    if (isGuiding()) return getGuide()->findGuideItem(node, touch->getLocation());
    const auto* tile = dynamic_cast<MergeTileNode*>(node);
    // Null makes the caller treat the finger as one on bare map, which scrolls.
    return tile && tile->getTile()->isInPlay() && tile->isEmpty() && !controller->getSelectedItem() ? nullptr : node;
}

// It is let go of first, since its end may open a bought land, which cancels all touches.
void MainMapLayer::endGesture(Touch* touch, bool cancelled) {
    // The local reference keeps the gesture alive until touchEnded returns, and a cancelAllTouches
    // from within finds none to end again.
    if (const RefPtr<MergeMapTouch> ending = std::move(gesture)) ending->touchEnded(touch, cancelled);
}

void MainMapLayer::onTouchMoved(Touch* touch, Event* event) {
    if (!touches.contains(touch)) return;
    // Holds a reference of its own, so the gesture outlasts touchMoved even if that ends it.
    const RefPtr<MergeMapTouch> following = gesture && gesture->isTouch(touch) ? gesture : nullptr;
    if (following) following->touchMoved(touch);
    if (!following || following->isScheduledToMap()) mapLayer->onTouchMoved(touch, event);
}

void MainMapLayer::endTouch(Touch* touch, Event* event, bool cancelled) {
    // A finger that cancelAllTouches has already dropped ends here without effect.
    if (!touches.remove(touch)) return;
    const bool followed = gesture && gesture->isTouch(touch);
    const bool withMap = !followed || gesture->isScheduledToMap();
    // True if the finger did nothing but touch the map: its gesture came to None while scrolling,
    // or there was no gesture at all. All three are worked out before endGesture empties the
    // field.
    const bool onlyMap = followed ? withMap && gesture->getTouchGesture() == MergeTouchGesture::None : !gesture;
    if (withMap) mapLayer->onTouchEnded(touch, event);
    if (followed) endGesture(touch, cancelled);

    const bool isTap = !cancelled && touch->getLocation().distance(touch->getStartLocation()) <=
                                         MergeMapTouch::kTouchValidMoveDistance;
    // A tap on the map closes an open tip; a scroll beyond the tap distance leaves it.
    if (onlyMap && isTap && isDisplayTipAlert()) dismissTipAlert();
}

void MainMapLayer::cancelAllTouches() {
    endGesture(nullptr, true);
    // With no finger claimed, the map is left as it is.
    if (touches.empty()) return;
    touches.clear();
    mapLayer->stopAndClearTouches();
}
