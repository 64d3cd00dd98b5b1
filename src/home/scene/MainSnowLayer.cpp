/*
 * Runs a snow room's screen, from the opening story through the building of its slots to the gift.
 * A tap pays and saves at once; then a chain of callbacks and delays plays it out: flowers fly,
 * the slot is built, a light flies to the bar and the bar fills. The building flag holds off
 * further input until that chain ends in didProgressComplete. Pop-ups wait for the opening story,
 * and the gift waits until other tasks are done.
 */
#include "home/scene/MainSnowLayer.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/daily/MissionID.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/FlowerData.h"
#include "events/ProgressLight.h"
#include "events/rooms/snow/SnowAnimationLayers.h"
#include "events/rooms/snow/SnowRoomBuildController.h"
#include "events/rooms/snow/SnowRoomBuildItem.h"
#include "events/rooms/snow/SnowRoomLayer.h"
#include "guide/tasks/MainTaskGuideSnow.h"
#include "home/help/FlowerHelpAlert.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/tasks/MainTaskController.h"
#include "level/begin/LevelBeginAlert.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "prompts/CrownNotEnoughAlert.h"
#include "rooms/model/RoomData.h"
#include "ui/words/Words.h"

namespace {

constexpr float kMusicVolume = 0.5f;

enum ZOrder { RoomZ, BarZ, FlightZ };

// The counter goes on showing what there was, until the flowers leave it.
bool payFlowers(int price) {
    FlowerData* flowers = DataManager::currentUser()->getFlowerData();
    // If something else already held the display, a refused payment leaves it held. Otherwise the
    // hold is undone, so the counter ends up as it was found.
    const bool wasHeld = flowers->isTempDisplay();
    flowers->changeToDisplayTemp();
    if (flowers->use(price, false)) return true;
    if (!wasHeld) flowers->changeToDisplayReal();
    return false;
}

}

MainSnowLayer::MainSnowLayer() = default;

MainSnowLayer::~MainSnowLayer() = default;

// A missing room is refused before the base is set up. The room is stored first, so that
// getRoomData can already answer during that setup.
bool MainSnowLayer::init(MainSource source, RoomData* room) {
    roomData = room;
    if (!room || !MainLayerBase::init(source)) return false;

    roomLayer = SnowRoomLayer::create(room);
    roomLayer->slotPressedCallback = [this](SnowRoomBuildItem* item) { doSlotBuildAction(item); };
    roomLayer->slotBuiltCallback = [this](SlotData* slot) { onSlotBuildComplete(slot); };
    roomLayer->beginStoryCallback = [this] { onBeginStoryComplete(); };
    addChild(roomLayer, RoomZ);

    buttonLayer = MainButtonLayer::create(room, source);
    initMainButtonLayer();
    addChild(buttonLayer, BarZ);

    flyLayer = MainSnowAnimationLayer::create();
    addChild(flyLayer, FlightZ);
    // A tap on the room closes the bar's bubbles.
    buttonLayer->enableTouch();
    return true;
}

void MainSnowLayer::loadResources() {
    MainLayerBase::loadResources();
    resources.load({.sheets = {"Common/TreasureRewardNum", "MainLayer/MainRoomLayer"},
                    .dropOnly = {"MainLayer/CrownFlyLight.webp", ProgressLight::kTail, ProgressLight::kHead},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    UserData* user = DataManager::currentUser();
    // Loaded only below the garden's unlock level: if that is 20, a player at 19 gets the sheet
    // and one at 20 does not.
    if (user->getUnlockedLevelID() < user->getMergeData()->getGardenData()->getUnlockLevel())
        resources.load({.sheets = {"Common/MergeCollectNum"}});
}

void MainSnowLayer::onEnter() {
    MainLayerBase::onEnter();
    DataManager::currentUser()->getSnowItemData()->didEnterNewRoom();
    DataManager::currentUser()->setLastMainSceneType(getSceneType());

    // While the opening animation plays, the buttons stay hidden, and onBeginStoryComplete brings
    // them back. A story that is not to be shown, yet is not marked as completed, is marked here
    // without the animation.
    if (roomData->shouldDisplayBeginStoryAnimation()) {
        hideAllUILayer();
        roomLayer->playBeginAnim();
    } else {
        if (!roomData->isBeginStoryCompleted()) completeBeginStory();
        roomLayer->updateAllSlotItems();
        roomLayer->getBuildController()->playIdleAnim();
    }
    SoundManager::playRoomBGM(kMusicVolume);
    if (!roomData->isCompleteReal()) playingEffects.startWind(roomData);
}

void MainSnowLayer::onExit() {
    MainLayerBase::onExit();
    playingEffects.stopAll();
}

void MainSnowLayer::completeBeginStory() {
    roomData->completeBeginStory();
    DataManager::currentUser()->saveRoom(roomData);
}

void MainSnowLayer::onBeginStoryComplete() {
    completeBeginStory();
    showAllUILayer();
    // Calls the base directly, since the override refuses while the animation counts as playing,
    // which it may still do inside this callback.
    MainLayerBase::onLaunchPopup();
}

void MainSnowLayer::onLaunchPopup() {
    if (!roomLayer->isPlayingBeginAnim()) MainLayerBase::onLaunchPopup();
}

void MainSnowLayer::showAllUILayer() {
    buttonLayer->showItems();
    roomLayer->updateAllSlotItems();
}

void MainSnowLayer::hideAllUILayer() {
    buttonLayer->hideItems();
    roomLayer->hideAllSlotItems();
}

bool MainSnowLayer::isGuiding() const { return runningTask<MainTaskGuideSnow>() != nullptr; }

bool MainSnowLayer::isBuildingOrAction() const {
    return building || roomLayer->isPlayingBeginAnim() || MainLayerBase::isBuildingOrAction();
}

void MainSnowLayer::onMainButtonLayerDidPress(MainMenuItem* item) {
    if (!item || isBuildingOrAction() || !isTaskEnableButton(item->getItemType())) return;
    playButtonSound();
    buttonLayer->hideProgressDetail();
    buttonLayer->hideCollectRewardDetail();
    stopButtonHint();

    switch (item->getItemType()) {
    case MainMenuItemType::Flower:
        present(FlowerHelpAlert::create());
        return;
    case MainMenuItemType::QuickChange:
        return buttonLayer->showItemsSnowProgress();
    case MainMenuItemType::Play:
        return quickPlayAction();
    case MainMenuItemType::QuickChangeBack:
        return buttonLayer->showItemsNormal();
    default:
        return MainLayerBase::onMainButtonLayerDidPress(item);
    }
}

void MainSnowLayer::roomSelectDidShow(Alert* chooser) {
    MainLayerBase::roomSelectDidShow(chooser);
    roomLayer->setVisible(false);
}

void MainSnowLayer::roomSelectWillDismiss(Alert* chooser) {
    MainLayerBase::roomSelectWillDismiss(chooser);
    // Back before the chooser has gone, so that the room is there behind it as it leaves.
    roomLayer->setVisible(true);
}

void MainSnowLayer::showFlowerNotEnough() {
    auto* alert = CrownNotEnoughAlert::create(CrownNotEnoughAlert::DisplayType::Flower);
    alert->didDismissCallback = [this](Alert* closed) { flowerNotEnoughDidDismiss(closed); };
    present(alert);
}

void MainSnowLayer::flowerNotEnoughDidDismiss(Alert* alert) {
    if (!static_cast<CrownNotEnoughAlert*>(alert)->wantsToPlay()) return;
    if (Level* level = DataManager::currentUser()->getUnlockedLevel()) {
        LevelBeginAlert::create(level, LevelBeginTag::Begin)->showInNode(this);
    } else {
        showComingSoonAlert();
    }
}

// The guide hears of the tap even if the flowers then fall short. After the payment the slot is
// saved before anything moves, and the camera travels for exactly as long as the flowers fly, so
// that both arrive together.
void MainSnowLayer::doSlotBuildAction(SnowRoomBuildItem* item) {
    // A dialog that comes while a finger rests on the slot ends the touch, which counts as a tap here.
    if (building || isDisplayingPopup()) return;
    SlotData* slot = item->getSlotData();
    if (auto* guide = runningTask<MainTaskGuideSnow>()) guide->onMainLayerBuildItemPressed();
    if (!payFlowers(slot->getPrice())) return showFlowerNotEnough();

    // Read before the bar switches to its progress view, for didProgressComplete goes back to the
    // normal buttons only if they were showing here.
    statusBeforeBuilding = buttonLayer->getButtonStatus();
    buttonLayer->showItemsSnowProgress();
    buySlot(slot);
    setBuilding(true);

    const float flight = roomLayer->getAnimationLayer()->playFlowerFlyAnim(item);
    runAfter(this, flight, [this, slot] { didFlowerFlyComplete(slot); });
    if (const SlotMapDisplayCfg* view = slot->getSlotMapDisplayCfg())
        roomLayer->moveCamera(view->getToPosition(), view->getToScale(), flight);
}

// Each slot bought here takes the first new skin, with no choice to wait for. Mission, skin and
// slot are changed before the two saves, so that what is stored is the finished purchase.
void MainSnowLayer::buySlot(SlotData* slot) {
    UserData* user = DataManager::currentUser();
    user->completeMission(MissionID::BuildSlot, 1);
    slot->selectSkin(SlotData::kFirstNewSkinID, true);
    roomData->activeSlot(slot->getID());
    roomData->checkExtraStepWhenSelectSkin(slot);
    user->saveRoom(roomData);
    DataManager::saveUserData();
}

// Locks or frees the keyboard and the room's touches together with the flag. The true from
// doSlotBuildAction is matched by the false in didProgressComplete, so the chain between them must
// not break off.
void MainSnowLayer::setBuilding(bool value) {
    building = value;
    value ? disableKeyboard() : enableKeyboard();
    value ? roomLayer->pauseTouches() : roomLayer->resumeTouches();
}

void MainSnowLayer::didFlowerFlyComplete(SlotData* slot) {
    roomLayer->hideAllSlotItems();
    roomLayer->getBuildController()->buildSlot(slot);
}

void MainSnowLayer::onSlotBuildComplete(const SlotData* slot) {
    // The last piece silences the wind at once, before the light and the bar have finished.
    if (roomData->isCompleteReal()) playingEffects.stopAll();
    // A slot that came with another has no button for the light to start from.
    runAfter(this, flyLayer->flySlotLightToBox(roomLayer->getBuildItem(slot->getID())),
             [this] { didFlyProgressLight(); });
}

void MainSnowLayer::didFlyProgressLight() {
    // The bar's update returns the time it takes, which sets when the build ends. The guide is
    // told without waiting for that.
    runAfter(this, buttonLayer->updateSnowRoomProgress(), [this] { didProgressComplete(); });
    if (auto* guide = runningTask<MainTaskGuideSnow>()) guide->onMainLayerBuildCompleted();
}

void MainSnowLayer::didProgressComplete() {
    setBuilding(false);
    roomLayer->updateAllSlotItems();
    if (roomData->isComplete() && !roomData->isClaimed()) return showRoomRewardsAlert();
    if (statusBeforeBuilding == MainButtonPart::DisplayStatus::Normal) buttonLayer->showItemsNormal();
}

// The player may have bought the last slot between two pop-ups.
void MainSnowLayer::onAllTasksCompleted() {
    MainLayerBase::onAllTasksCompleted();
    // During a build this stays quiet, as didProgressComplete makes the same check at its end.
    if (!building && roomData->isComplete() && !roomData->isClaimed()) showRoomRewardsAlert();
}

// With other tasks still running it gives way, and onAllTasksCompleted tries again. The guide must
// get its closing content before the tasks run, and the touches are cleared so that a finger still
// on the room does not act during them.
void MainSnowLayer::showRoomRewardsAlert() {
    if (!taskController->isCompletedAllTasks()) return buttonLayer->showItemsNormal();
    taskController->initTasks({MainTaskType::SnowReward, MainTaskType::GuideSnow});
    if (taskController->getTaskQueue().empty()) return buttonLayer->showItemsNormal();

    for (MainTaskBase* task : taskController->getTaskQueue()) {
        if (auto* guide = dynamic_cast<MainTaskGuideSnow*>(task))
            guide->setGuideContent(MainTaskGuideSnow::GuideContent::EndDialog);
    }
    roomLayer->stopAndClearTouches();
    taskController->runTasks(0);
}
