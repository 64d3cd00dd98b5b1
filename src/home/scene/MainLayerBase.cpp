/*
 * Holds what the home screens share: the start of their tasks, the popups, the back key and the
 * idle hint. A subclass calls init, makes its own buttonLayer and then has initMainButtonLayer
 * wire it. The tasks start once the enter transition is over. isBusy joins purchases, guides,
 * building and unfinished tasks into one answer, which both the back key and the hint obey. The
 * hint is checked by a timer that stops itself when the hand appears and is started again by
 * stopButtonHint.
 */
#include "home/scene/MainLayerBase.h"

#include "app/assets/QNAssetInfo.h"
#include "app/purchase/IAPCallback.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/player/UserData.h"
#include "data/player/rewards/LivesData.h"
#include "events/rooms/treasure/TreasureChallengeAlert.h"
#include "framework/core/events/QNEventCenter.h"
#include "guide/tasks/GuideTask.h"
#include "home/download/DownloadAlert.h"
#include "home/items/MainDownloadItem.h"
#include "home/scene/MainButtonHintLayer.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/tasks/MainTaskController.h"
#include "level/LivesStoreAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "prompts/ComingSoonAlert.h"
#include "rewards/Landing.h"
#include "rooms/chooser/MessageNode.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "settings/QuitGameAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr int kHintZ = 20;
constexpr int kMessageZ = 2001;
// Also the step in which idle time grows: with a kHintStartInterval of 3, the hand comes after
// about three checks.
constexpr float kHintCheckInterval = 1;

}

MainLayerBase::MainLayerBase() = default;

// A task that is stopped still finds the bar.
MainLayerBase::~MainLayerBase() { taskController = nullptr; }

bool MainLayerBase::init(MainSource source) {
    // Virtual, so the subclass's sheets are loaded here too, before anything is built from them.
    loadResources();
    if (!QNLayerBase::init()) return false;
    sourceFrom = source;
    DataManager::currentUser()->getLivesData()->checkLivesReturn();
    // onLaunchPopup and isBusy use the controller without a null check, so it must exist before
    // the layer is entered.
    taskController = makeRef<MainTaskController>(this);
    taskController->allTasksCompletedCallback = [this] { onAllTasksCompleted(); };
    enableKeyboard();
    SoundManager::playRoomBGM(1);
    return true;
}

void MainLayerBase::loadResources() {
    resources.load({.sheets = {"MainLayer/MainTopInfo", "MainLayer/MainButtonLayer", "Common/TreasureCountdown",
                               "Common/Reminder"}});
}

void MainLayerBase::initMainButtonLayer() {
    if (!buttonLayer) return;
    buttonLayer->setPosition(0, 0);
    buttonLayer->pressCallback = [this](MainMenuItem* item) { onMainButtonLayerDidPress(item); };
    buttonLayer->itemsHiddenCallback = [this] { stopButtonHint(); };
    buttonLayer->dailyMissionsItemShownCallback = [this] { checkDailyMissions(); };
    bindFeatureCallbacks();
}

void MainLayerBase::onEnter() {
    QNLayerBase::onEnter();
    // Added at each enter and removed in onExit, so the layer hears of purchases only while it is
    // on stage.
    QNEventCenter::sharedInstance()->addListener(kIAPCallbackEventPurchaseCompleted, this,
                                                 &MainLayerBase::purchaseCompleted);
}

void MainLayerBase::onEnterTransitionDidFinish() {
    QNLayerBase::onEnterTransitionDidFinish();
    onLaunchPopup();
}

void MainLayerBase::onExit() {
    // Flights end with the scene, so the counters have to catch up now.
    showAllRewards();
    QNEventCenter::sharedInstance()->removeListener(this);
    QNLayerBase::onExit();
}

void MainLayerBase::onLaunchPopup() {
    // Entering again while tasks are under way must not start them over from the first.
    if (!taskController->isCompletedAllTasks()) return;
    taskController->initTasks();
    taskController->runTasks(0);
}

HomeBar* MainLayerBase::getBar() const { return buttonLayer; }

MainSceneType MainLayerBase::getSceneType() const {
    return buttonLayer ? buttonLayer->getMainSceneType() : MainSceneType::None;
}

bool MainLayerBase::isDisplayingPopup() const {
    const auto* alert = dynamic_cast<Alert*>(getChildByTag(kPopupTag));
    // An alert on its way out no longer counts, although it is still a child.
    return alert && !alert->isDismissing();
}

bool MainLayerBase::isBusy() const {
    return isHandlingPurchase || isGuiding() || isBuildingOrAction() || !taskController->isCompletedAllTasks();
}

// Answers true on every path, so the key goes no further. A busy screen swallows it, an open tip
// alert is closed next, and only then is the player asked about quitting.
bool MainLayerBase::onKeyBackAction() {
    if (isBusy()) return true;
    if (isDisplayTipAlert()) {
        dismissTipAlert();
    } else if (Alert* quit = QuitGameAlert::create()) {
        quit->showInNode(this);
    }
    return true;
}

MainTaskBase* MainLayerBase::getRunningTask() const {
    // There is no controller before init, nor after the destructor has dropped it. Callers then
    // see the same as when no task runs.
    return taskController ? taskController->getRunningTask() : nullptr;
}

// Without a running task every button is allowed; otherwise the task decides. The three questions
// below work the same way.
bool MainLayerBase::isTaskEnableButton(MainMenuItemType type) const {
    return !getRunningTask() || getRunningTask()->allowToPressMainButton(type);
}

bool MainLayerBase::isTaskEnableMergeUIButton(MergeUIButtonTag tag) const {
    return !getRunningTask() || getRunningTask()->allowToPressMergeUIButton(tag);
}

bool MainLayerBase::isTaskEnableTapMapItem() const {
    return !getRunningTask() || getRunningTask()->allowToTapMapItem();
}

bool MainLayerBase::isTaskEnableDragMergeItem() const {
    return !getRunningTask() || getRunningTask()->allowToDragMergeItem();
}

void MainLayerBase::presentAlert(Alert* alert) {
    if (!alert) return;
    alert->showInNode(this);
    if (buttonLayer) buttonLayer->hideItems();
}

// Takes over didShowCallback and willDismissCallback, so whatever a caller has set there before is
// replaced. Unlike presentAlert it does not hide the bar's items itself.
void MainLayerBase::presentFullScreen(Alert* alert) {
    if (!alert) return;
    alert->didShowCallback = [this](Alert* shown) { roomSelectDidShow(shown); };
    alert->willDismissCallback = [this](Alert* leaving) { roomSelectWillDismiss(leaving); };
    alert->showInNode(this);
}

void MainLayerBase::showButtonAndRoomLayer() {
    if (buttonLayer) buttonLayer->setVisible(true);
}

void MainLayerBase::hideButtonAndRoomLayer() {
    if (buttonLayer) buttonLayer->setVisible(false);
}

void MainLayerBase::showMessage(const std::string& message) {
    // One node is made at the first message and serves all later ones.
    if (!messageNode)
        messageNode =
            put(this, MessageNode::create(), {}, {.z = kMessageZ, .scale = DeviceUtil::getAlertScaleForPad()});
    messageNode->setVisible(true);
    messageNode->show(message);
}

QNAlertBase* MainLayerBase::createLevelBegin(Level* level) const {
    return LevelBeginAlert::create(level, LevelBeginTag::Begin);
}

bool MainLayerBase::isLevelBeginShown() const { return dynamic_cast<LevelBeginAlert*>(getChildByTag(kPopupTag)); }

void MainLayerBase::quickPlayAction() {
    const UserData* user = DataManager::currentUser();
    const int levelID = user->getUnlockedLevelID();
    // With 500 levels in all, an unlocked level of 500 still opens its begin alert, and 501 brings
    // the coming soon alert.
    const bool isBeyondLast = levelID > DataConfig::sharedInstance()->getTotalLevelNum();
    tellGuideOfLevelBegin(isBeyondLast ? showComingSoonAlert() : showLevelBeginAlert(user->getLevel(levelID)));
}

void MainLayerBase::tellGuideOfLevelBegin(Alert* alert) {
    if (auto* guide = runningTask<GuideTask>()) guide->onMainLayerLevelBeginPressed(alert);
}

QNAlertBase* MainLayerBase::showLevelBeginAlert(Level* level) {
    return present(LevelBeginAlert::create(level, LevelBeginTag::Begin));
}

QNAlertBase* MainLayerBase::showComingSoonAlert() { return present(ComingSoonAlert::create()); }

QNAlertBase* MainLayerBase::showLiveStoreAlert(LivesStoreSource source) {
    return present(LivesStoreAlert::create(source));
}

void MainLayerBase::showCoinStoreAlert() { present(CoinStoreAlert::create(StoreSource::Home)); }

QNAlertBase* MainLayerBase::showTreasureChallengeAlert(bool offersPlay) {
    TreasureChallengeAlert* alert = present(TreasureChallengeAlert::create());
    if (alert && offersPlay) alert->playCallback = [this] { treasureChallengeQuickPlayAction(); };
    return alert;
}

// Shows the alert without presentAlert, so the bar's items are not told to hide. What follows from
// the download is settled when the alert has closed.
void MainLayerBase::showDownloadAlert(QNAssetInfo* pack) {
    DownloadAlert* alert = DownloadAlert::create(pack);
    if (!alert) return;
    alert->didDismissCallback = [this](Alert* closed) { downloadAlertDidDismiss(closed); };
    alert->showInNode(this);
}

// The button of a room that is unlocked stays, as the way into it.
void MainLayerBase::downloadAlertDidDismiss(Alert* alert) {
    // The cast is unchecked: only a DownloadAlert may come here, and showDownloadAlert passes
    // nothing else.
    const auto* download = static_cast<DownloadAlert*>(alert);
    const QNAssetInfo* pack = download->getDownloadingAsset();
    const MainDownloadItem* button = buttonLayer->getDownloadItem();
    // The alert may have been about another pack than the button, or closed before its pack was
    // ready. In both cases the button stays.
    if (pack && pack->isReady() && button && pack->isSameAsset(button->getAssetInfo())) {
        const auto* room = dynamic_cast<RoomData*>(pack->getUserData());
        // A pack that belongs to no room loses its button as well, since there is no room to enter
        // by it.
        if (!room || !DataManager::currentUser()->getStoryData()->isRoomUnlocked(room))
            buttonLayer->dismissDownloadItem();
    }
    // Any other way of closing the alert leaves the player on this screen.
    if (download->getDismissTag() != DownloadAlert::DismissTag::UnlockRoom) return;
    // The way into the next room begins in a main room, which goes on with it by itself.
    isInMainRoomScene() ? void(checkTaskUnlockNewRoom(false)) : goBackHome();
}

// Made at first use with the bar of that moment. The hint layer keeps that pointer, so buttonLayer
// has to be set before.
MainButtonHintLayer* MainLayerBase::getButtonHintLayer() {
    if (!buttonHintLayer) {
        buttonHintLayer = MainButtonHintLayer::create(buttonLayer);
        addChild(buttonHintLayer, kHintZ);
    }
    return buttonHintLayer;
}

void MainLayerBase::startCheckingButtonHint(bool onlyLowLevel) {
    // Keeps a running timer as it is, so repeated calls neither restart it nor add an extra check.
    if (isScheduled(&MainLayerBase::doCheckingButtonHint)) return;
    // Level 35 still gets the hint, level 36 does not.
    if (onlyLowLevel && DataManager::currentUser()->getUnlockedLevelID() > MainButtonHintLayer::kHintShowMaxLevel)
        return;
    schedule(&MainLayerBase::doCheckingButtonHint, kHintCheckInterval);
    // A delta of zero adds no idle time, but lets a hint that is already due appear without
    // another wait.
    doCheckingButtonHint(0);
}

void MainLayerBase::stopCheckingButtonHint() { unschedule(&MainLayerBase::doCheckingButtonHint); }

void MainLayerBase::stopButtonHint() {
    if (!buttonHintLayer) return;
    buttonHintLayer->stopHint();
    // The timer has stopped itself if the hand was showing. The low level limit applies here, even
    // if the checks were first started without it.
    startCheckingButtonHint(true);
}

void MainLayerBase::doCheckingButtonHint(float delta) {
    // Nothing is counted while the screen is busy or a popup is open: idle time stands still and
    // goes on from there.
    if (!buttonLayer || isBusy()) return;
    if (!buttonHintLayer || !buttonHintLayer->isHinting()) {
        if (isDisplayingPopup()) return;
        getButtonHintLayer()->updateHint(delta);
    }
    // The layer exists by now: either it was hinting already, or getButtonHintLayer has just
    // supplied it.
    if (buttonHintLayer->isHinting()) stopCheckingButtonHint();
}
