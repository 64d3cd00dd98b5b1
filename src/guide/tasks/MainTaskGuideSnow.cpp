/*
 * Leads the player through a snow room's story, its first build and the way to the garden, one
 * piece at a time. The static checks tell whether the task is worth starting; they also change
 * saved state, since they can open the snow rooms or the castle and close off the build guide.
 * run() shows the first piece that is due and completes the task when there is none. When a story
 * ends, its completion is recorded in the room data and run() is called again, so that record is
 * what moves the chain on.
 */
#include "guide/tasks/MainTaskGuideSnow.h"

#include "app/LoadingTransitionScene.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/FlowerData.h"
#include "engine/scene/Director.h"
#include "events/rooms/snow/SnowRoomBuildItem.h"
#include "events/rooms/snow/SnowRoomLayer.h"
#include "guide/SnowRoomGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "guide/story/DialogLayer.h"
#include "home/scene/MainSnowLayer.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "ui/buttons/MainGateItem.h"
#include "ui/home/HomeBar.h"
#include "ui/util/DeviceUtil.h"

namespace {

// The story of the first room gives them.
constexpr int kFirstFlowers = 3;
constexpr float kPauseAfterBuild = 2.1f;

MergeData* merge() { return user()->getMergeData(); }

// A balance equal to the price is enough: 3 flowers pay for a slot that costs 3.
bool canAfford(const SlotData* slot) { return user()->getFlowerData()->getFlowersReal() >= slot->getPrice(); }

void openCastle() {
    merge()->getCastleData()->forceToOpen();
    merge()->saveMergeData();
}

}

// The story check has to come first: it may open the castle, and the garden check at the end of
// the same line needs an open castle.
bool MainTaskGuideSnow::checkTaskEnable(HomeScreen* layer) {
    auto* snow = dynamic_cast<MainSnowLayer*>(layer);
    if (!snow) return false;
    // Comes after the cast, so that another kind of home screen leaves the snow rooms as they
    // were.
    user()->getSnowItemData()->forceToOpen();
    return isGuideStoryDialogEnable(snow) || isGuideRoomBuild(snow) || isGuideEnterGardenEnable(snow);
}

bool MainTaskGuideSnow::isGuideStoryDialogEnable(MainSnowLayer* layer) {
    if (!layer) return false;
    const RoomData* room = layer->getRoomData();
    // The begin story is due only while the room is all old; after that, a missed one is no longer
    // asked for.
    if (room->isAllOld() && !room->isBeginDialogCompleted()) return true;
    if (!room->isComplete()) return false;
    if (!room->isEndDialogCompleted()) return true;
    // The story is over, and there must be somewhere to go.
    if (!merge()->getCastleData()->isOpen() && !merge()->getGardenData()->isOpen()) openCastle();
    return false;
}

// Also tidies up: a build guide that is still due in a room that is not the first, or no longer
// all old, is forced complete here instead of waiting for a moment that has passed.
bool MainTaskGuideSnow::isGuideRoomBuild(MainSnowLayer* layer) {
    if (!layer || !isDue(GuideScene::BuildSnowRoom)) return false;
    if (layer->getRoomData()->isFirstSnowRoom() && layer->getRoomData()->isAllOld()) return true;
    guideOf(GuideScene::BuildSnowRoom)->completeGuideForce();
    return false;
}

// Wants the castle open, the garden still shut and ready to open. A null layer gives false.
bool MainTaskGuideSnow::isGuideEnterGardenEnable(MainSnowLayer* layer) {
    const MergeGardenData* garden = merge()->getGardenData();
    return layer && merge()->getCastleData()->isOpen() && !garden->isOpen() && garden->isReadyToOpen();
}

// The cast gives null for another kind of screen; run() tests home before any check uses it.
MainTaskGuideSnow::MainTaskGuideSnow(HomeScreen* layer, Callback completed)
    : GuideTask(MainTaskType::GuideSnow, layer, std::move(completed)), home(dynamic_cast<MainSnowLayer*>(layer)) {}

void MainTaskGuideSnow::run() {
    // The chain stops at the first check that shows something, so one run never puts up two
    // pieces. A piece that shows keeps the task alive until its own callbacks go on.
    const bool shows =
        home && (checkGuideBeginDialog() || checkGuideEndDialog() || checkGuideRoomBuild() || checkGuideEnterGarden());
    if (!shows) complete();
}

bool MainTaskGuideSnow::checkGuideBeginDialog() {
    const RoomData* room = home->getRoomData();
    // showDialog() stands last because it hides the home screen's bars; if it finds no dialog it
    // returns false and run() tries the next check.
    return mayShow(GuideContent::BeginDialog) && !room->isBeginDialogCompleted() && room->isAllOld() &&
           showDialog(room->getBeginDialogScene(), &MainTaskGuideSnow::beginDialogCompleted);
}

bool MainTaskGuideSnow::checkGuideEndDialog() {
    const RoomData* room = home->getRoomData();
    return mayShow(GuideContent::EndDialog) && !room->isEndDialogCompleted() && room->isComplete() &&
           showDialog(room->getEndDialogScene(), &MainTaskGuideSnow::endDialogCompleted);
}

// The member pointer names what follows the story, so that both stories share this path.
bool MainTaskGuideSnow::showDialog(DialogScene scene, void (MainTaskGuideSnow::*completed)()) {
    DialogLayer* dialog = prepareDialog(user()->getStoryData()->getStoryDialogData(scene),
                                        [this, completed](DialogLayer*) { (this->*completed)(); });
    // Leaves before the UI is hidden, as only the end of a dialog brings it back.
    if (!dialog) return false;
    home->hideAllUILayer();
    dialog->showInNode(home);
    return true;
}

void MainTaskGuideSnow::beginDialogCompleted() {
    // Recorded before goOnAfterDialog() calls run(), which would otherwise find the same story due
    // again.
    home->getRoomData()->completeBeginDialog();
    if (home->getRoomData()->isFirstSnowRoom()) {
        user()->getFlowerData()->reward(kFirstFlowers, true);
        MainFlowerItem::notifyFlowerChanged();
        DataManager::saveUserData();
    }
    goOnAfterDialog();
}

// With the castle already open the task goes on in this scene. Otherwise the end of the story
// opens it and moves to the intro scene, and run() is not called again.
void MainTaskGuideSnow::endDialogCompleted() {
    home->getRoomData()->completeEndDialog();
    if (merge()->getCastleData()->isOpen()) return goOnAfterDialog();

    openCastle();
    // goOnAfterDialog() does this on the other path; here the room must be saved before the scene
    // is replaced.
    user()->saveRoom(home->getRoomData());
    SceneParamOutside* intro = SceneParamOutside::create(MainSource::SnowRoom);
    intro->setDisplayYears(true);
    // The task goes with the scene.
    Director::sharedInstance()->replaceScene(LoadingTransitionScene::create(intro));
}

// The finished dialog is dropped before run(), which may prepare the next one. When guideContent
// is BeginDialog, the second run passes over the end story and the build, and ends in the garden
// guide or in complete().
void MainTaskGuideSnow::goOnAfterDialog() {
    user()->saveRoom(home->getRoomData());
    home->showAllUILayer();
    dropDialog();
    run();
}

bool MainTaskGuideSnow::checkGuideRoomBuild() {
    if (!mayShow(GuideContent::RoomBuild) || !isGuideRoomBuild(home)) return false;
    // The first unlocked slot met decides alone: if it costs more than the player has, no guide is
    // shown, even if a later slot is cheaper.
    for (const auto& [slotID, slot] : home->getRoomData()->getAllSlots()) {
        if (slot->getSlotStatus() == SlotStatus::Unlocked)
            return canAfford(slot) && showGuide(guideOf(GuideScene::BuildSnowRoom), kBarReturnTime);
    }
    return false;
}

bool MainTaskGuideSnow::checkGuideEnterGarden() {
    // The guide needs the garden's gate in the bar, so without that item nothing is shown.
    // mayShow() is not asked: the garden is offered whatever the content setting.
    return isGuideEnterGardenEnable(home) && home->getBar()->getItemAs<MainGateItem>(MainMenuItemType::Garden) &&
           showGardenGuide();
}

RoomGuideLayer* MainTaskGuideSnow::createGuideLayer(RoomGuideData* guide) {
    return SnowRoomGuideLayer::create(guide, home->getSnowRoomLayer());
}

// The cast holds because createGuideLayer() makes this type of layer.
SnowRoomGuideLayer* MainTaskGuideSnow::snowGuide() const { return static_cast<SnowRoomGuideLayer*>(guideLayer.get()); }

void MainTaskGuideSnow::tellPlayPressed() { snowGuide()->onMainLayerLevelBeginPressed(); }

void MainTaskGuideSnow::onMainLayerBuildItemPressed() {
    // The item can also be pressed with no guide up, and then there is nobody to tell.
    if (guideLayer) snowGuide()->onBuildIconDidPress();
}

void MainTaskGuideSnow::onMainLayerBuildCompleted() { tellBuildComplete(kPauseAfterBuild); }

void MainTaskGuideSnow::onGuideStepChange(RoomGuideStepCfg* step) {
    if (step->getGuideType() != GuideType::PressSnowBuildIcon) return GuideTask::onGuideStepChange(step);
    SnowRoomLayer* room = home->getSnowRoomLayer();
    SnowRoomBuildItem* item = room->getCurSlotBuildItem();
    // With no item, or too few flowers for it, nothing is lent to the guide.
    if (!item || !canAfford(item->getSlotData())) return;
    // The room's zoom is worked into the item's own scale: a building scale of 0.8 in a room
    // zoomed to 1.5 gives 1.2.
    item->setScale(DeviceUtil::getStoryBuildingScale() * room->getZoomScale());
    guideLayer->setExtraNode(item, true);
}

void MainTaskGuideSnow::onGuideStepComplete(RoomGuideStepCfg* step, Node* lent) {
    if (step->getGuideType() != GuideType::PressSnowBuildIcon) return GuideTask::onGuideStepComplete(step, lent);
    // The item lent in onGuideStepChange() goes back to the room, which is why the cast fits this
    // step type.
    home->getSnowRoomLayer()->returnSlotBuildItemFromGuide(static_cast<SnowRoomBuildItem*>(lent));
}
