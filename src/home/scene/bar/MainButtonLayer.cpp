/*
 * Joins the four edges of the home screen into one bar and is the single address for the rest of
 * the game. Events and direct calls arrive here and are passed to the part concerned, while a
 * status change goes to all four. The bar remembers the current status, so a later showing returns
 * to it. After the parts have shown their items it compares the two side columns and brings their
 * spacing into line. Buttons are looked up across the parts by type and may be absent.
 */
#include "home/scene/bar/MainButtonLayer.h"

#include "app/ads/AdManager.h"
#include "app/ads/AdVideoCallback.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/rewards/Reward.h"
#include "engine/base/Tell.h"
#include "events/collect/CollectProgressItem.h"
#include "events/competitive/race/MainRaceChallengeItem.h"
#include "events/daily/buttons/MainDailyMissionsItem.h"
#include "events/rooms/cup/CupChallengeItem.h"
#include "events/streak/MainStreakWinItem.h"
#include "framework/core/events/QNEvent.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "home/items/MainDownloadItem.h"
#include "home/items/MainGardenItem.h"
#include "home/scene/bar/MainButtonBottom.h"
#include "home/scene/bar/MainButtonLeft.h"
#include "home/scene/bar/MainButtonRight.h"
#include "home/scene/bar/MainButtonTop.h"
#include "merge/buttons/MainMergeBookItem.h"
#include "rewards/counters/MainCrownItem.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rewards/counters/MainMergeLevelBoxItem.h"
#include "rewards/counters/MainStarItem.h"
#include "rooms/model/RoomData.h"
#include "store/piggy/MainPiggyItem.h"
#include "ui/home/MainSceneType.h"
#include "ui/words/Words.h"

#include <algorithm>

using namespace quarn2d;

namespace {

using Part = MainButtonPart::Type;
using Layout = MainButtonPart::LeftRightLayout;
using Type = MainMenuItemType;

constexpr float kTopDepth = 87;
constexpr float kBottomY = 8;
// Of the columns' middle lines, from the safe edges.
constexpr float kColumnX = 152;
// With so many buttons on both sides the columns go back to their regular spacing.
constexpr int kEvenColumn = 4;
constexpr float kVideoWait = 0.1f;

// Null both when no part has the button and when the button is of another class, so callers have
// one case to check.
template <class Item> Item* itemOf(const MainButtonLayer* bar, MainMenuItemType type) {
    return dynamic_cast<Item*>(bar->getItem(type));
}

}

// A missing room counts as a main room, since only a room of the snow building selects the snow
// scene.
MainButtonLayer* MainButtonLayer::create(RoomData* room, MainSource source) {
    const bool isSnow = room && room->getBuildingType() == StoryBuildingType::Snow;
    return make<MainButtonLayer>(room, isSnow ? MainSceneType::SnowRoom : MainSceneType::MainRoom, source);
}

// The challenge only selects this overload. Its value is not read, and the bar has no room.
MainButtonLayer* MainButtonLayer::create(TreasureChallenge*, MainSource source) {
    return make<MainButtonLayer>(nullptr, MainSceneType::TreasureRoomFromRooms, source);
}

MainButtonLayer* MainButtonLayer::create(MergeMapData*, MainSource source) {
    return make<MainButtonLayer>(nullptr, MainSceneType::MergeMap, source);
}

// The scene type must be set before listenToEvents, which reads it to choose the events. A part
// gets its bar only after it has been created, so its own init cannot use the bar yet.
bool MainButtonLayer::init(RoomData* room, MainSceneType scene, MainSource source) {
    if (!Layer::init()) return false;
    sceneType = scene;
    std::ranges::transform(std::array{Part::Top, Part::Bottom, Part::Left, Part::Right}, parts.begin(), [&](Part type) {
        MainButtonPart* part = MainButtonPart::create(type, room, scene, source);
        part->setBar(this);
        addChild(part);
        return part;
    });
    placeParts();
    updateLeftRightLayout();
    listenToEvents();
    return true;
}

// The columns get only their middle line here, as their buttons work out their own heights. With a
// safe edge of 40, a fitted middle of 152 and a pad scale of 1, a window 2000 wide puts them at
// 192 and 1808.
void MainButtonLayer::placeParts() {
    const Size& window = getContentSize();
    const float columnX =
        QNResolutionManager::getSafeLeftRightMaxEdge() + fitted(kColumnX) * DeviceUtil::getMapButtonScaleForPad();
    getMainButtonTop()->setPosition(0, window.height - QNResolutionManager::getSafeTopEdge() - fitted(kTopDepth));
    getMainButtonBottom()->setPosition(0, fitted(kBottomY));
    getMainButtonLeft()->setPosition(columnX, 0);
    getMainButtonRight()->setPosition(window.width - columnX, 0);
}

void MainButtonLayer::listenToEvents() {
    using Handler = void (MainButtonLayer::*)();
    // Events that carry no data and need no condition. Adding one takes a line here and a method
    // without parameters.
    static constexpr std::pair<const char*, Handler> kHandlers[] = {
        {kEventShowItems, &MainButtonLayer::showItems},
        {kEventShowItemsNormal, &MainButtonLayer::showItemsNormal},
        {kEventShowItemsQuickChange, &MainButtonLayer::showItemsQuickChange},
        {kEventShowItemsOnlyCoin, &MainButtonLayer::showItemsOnlyCoin},
        {kEventShowItemsOnlyStar, &MainButtonLayer::showItemsOnlyStar},
        {kEventShowItemsSnowProgress, &MainButtonLayer::showItemsSnowProgress},
        {kEventHideItems, &MainButtonLayer::hideItems},
        {kEventShowProgress, &MainButtonLayer::showProgress},
        {kEventHideProgressForce, &MainButtonLayer::hideProgress},
        {kEventPiggyPurchased, &MainButtonLayer::updateRightItems},
        {kEventGoldPassPurchased, &MainButtonLayer::updateRightItems},
    };
    for (const auto& handler : kHandlers)
        listen(this, handler.first, [this, handle = handler.second] { (this->*handle)(); });

    // The plain event takes the progress away only while its detail is open. The forced one in the
    // table skips that question, though the bottom part may still refuse while the bar appears or
    // fills.
    listen(this, kEventHideProgress, [this] {
        if (getMainButtonBottom()->isProgressDetailShow()) hideProgress();
    });
    // The lucky spin waits for the first video.
    listen(this, kAdVideoCallbackEventDidCache, [this] { runAfter(this, kVideoWait, [this] { updateRightItems(); }); });
    // What follows concerns the merge bubble, so listeners must not be added below this line if
    // other scenes need them.
    if (sceneType != MainSceneType::MergeMap) return;
    listen(this, kEventDisplayEmptyAndPauseMergeBubble,
           [this] { getMainButtonLeft()->displayEmptyAndPauseMergeBubble(); });
    listen(this, kEventCollectItemToMergeBubble, [this](QNEvent* event) {
        getMainButtonLeft()->collectItemToMergeBubble(dynamic_cast<Reward*>(event->getUserData()));
    });
}

void MainButtonLayer::onEnter() {
    Layer::onEnter();
    requestVideoOnce();
}

// The flag is set only when a request really goes out. A call that stops because videos are not
// open, or because one is cached, leaves the next onEnter free to try again.
void MainButtonLayer::requestVideoOnce() {
    if (videoRequested || !DataManager::currentUser()->getVideoData()->isOpen() || AdManager::isAdVideoCached()) return;
    videoRequested = true;
    AdManager::prepareAdVideo();
}

// The callback is told only on leaving Normal: going from Normal to QuickChange tells it, going on
// from QuickChange to SnowProgress does not. It runs before the status changes, so it still finds
// the old one.
void MainButtonLayer::changeStatus(DisplayStatus status) {
    if (buttonStatus == DisplayStatus::Normal && status != DisplayStatus::Normal && itemsHiddenCallback)
        itemsHiddenCallback();
    buttonStatus = status;
    showItems();
}

void MainButtonLayer::showItems() {
    for (MainButtonPart* part : parts) part->showItems(buttonStatus);
    // Comes last because showing the items can change how many stand in the columns.
    updateLeftRightLayout();
}

// The status is left alone, so showItems afterwards brings back what was there before.
void MainButtonLayer::hideItems() {
    for (MainButtonPart* part : parts) part->hideItems();
    tell(itemsHiddenCallback);
}

// The bar's own status is not enough, as it changes before the parts have followed. Each part has
// to be shown and in Normal itself.
bool MainButtonLayer::didShowNormalItems() const {
    return buttonStatus == DisplayStatus::Normal && std::ranges::all_of(parts, [](const MainButtonPart* part) {
               return part->isShowed() && part->getDisplayStatus() == DisplayStatus::Normal;
           });
}

// Four buttons on both sides put both columns back to Regular. Otherwise columns that agree are
// left alone, and columns that differ both become Compact: if the left is Compact with five and
// the right Regular with three, the right closes up too. Setting a layout that a column already
// has does nothing, so only a real change lays it out again.
void MainButtonLayer::updateLeftRightLayout() {
    MainButtonLeft* left = getMainButtonLeft();
    MainButtonRight* right = getMainButtonRight();
    const bool areEven = left->getDisplayLeftNum() == kEvenColumn && right->getDisplayRightNum() == kEvenColumn;
    if (!areEven && left->getLeftRightLayout() == right->getLeftRightLayout()) return;
    left->setLeftRightLayout(areEven ? Layout::Regular : Layout::Compact);
    right->setLeftRightLayout(areEven ? Layout::Regular : Layout::Compact);
}

// Claims the touch only while one of the details is open. At other times it is left to whatever
// lies below, and onTouchEnded is not reached.
bool MainButtonLayer::onTouchBegan(Touch*, Event*) {
    const MainButtonTop* top = getMainButtonTop();
    return top->isCollectRewardDetailDisplay() || top->isQuickChangeProgressDetailDisplay() ||
           top->isSnowRoomProgressDetailDisplay();
}

// Closes all three without asking which one was open.
void MainButtonLayer::onTouchEnded(Touch*, Event*) {
    hideCollectRewardDetail();
    hideQuickChangeProgressDetail();
    hideSnowRoomProgressDetail();
}

// Searches in the order Top, Bottom, Left, Right and takes the first match.
MainMenuItem* MainButtonLayer::getItem(MainMenuItem::Type type) const {
    for (const MainButtonPart* part : parts) {
        if (MainMenuItem* item = part->getItem(type)) return item;
    }
    return nullptr;
}

// The casts are unchecked and rely on the order in which init fills the parts. Changing that order
// means changing these four indices with it.
MainButtonTop* MainButtonLayer::getMainButtonTop() const { return static_cast<MainButtonTop*>(parts[0]); }
MainButtonBottom* MainButtonLayer::getMainButtonBottom() const { return static_cast<MainButtonBottom*>(parts[1]); }
MainButtonLeft* MainButtonLayer::getMainButtonLeft() const { return static_cast<MainButtonLeft*>(parts[2]); }
MainButtonRight* MainButtonLayer::getMainButtonRight() const { return static_cast<MainButtonRight*>(parts[3]); }

MainCrownItem* MainButtonLayer::getCrownItem() const { return itemOf<MainCrownItem>(this, Type::Crown); }

MainStarItem* MainButtonLayer::getStarItem() const { return itemOf<MainStarItem>(this, Type::Star); }

MainFlowerItem* MainButtonLayer::getFlowerItem() const { return itemOf<MainFlowerItem>(this, Type::Flower); }

CupChallengeItem* MainButtonLayer::getCupChallengeItem() const {
    return itemOf<CupChallengeItem>(this, Type::CupChallenge);
}

CollectProgressItem* MainButtonLayer::getCollectProgressItem() const {
    return itemOf<CollectProgressItem>(this, Type::CollectProgress);
}

MainDailyMissionsItem* MainButtonLayer::getDailyMissionsItem() const {
    return itemOf<MainDailyMissionsItem>(this, Type::DailyMissions);
}

MainMergeBookItem* MainButtonLayer::getMainMergeBookItem() const {
    return itemOf<MainMergeBookItem>(this, Type::MergeBook);
}

MainGardenItem* MainButtonLayer::getGardenItem() const { return itemOf<MainGardenItem>(this, Type::Garden); }

MainMergeLevelBoxItem* MainButtonLayer::getMergeBoxItem() const {
    return itemOf<MainMergeLevelBoxItem>(this, Type::MergeLevelBox);
}

MainStreakWinItem* MainButtonLayer::getStreakWinItem() const {
    return itemOf<MainStreakWinItem>(this, Type::StreakWin);
}

MainRaceChallengeItem* MainButtonLayer::getRaceChallengeItem() const {
    return itemOf<MainRaceChallengeItem>(this, Type::RaceChallenge);
}

MainPiggyItem* MainButtonLayer::getPiggyItem() const { return itemOf<MainPiggyItem>(this, Type::Piggy); }

MainDownloadItem* MainButtonLayer::getDownloadItem() const { return itemOf<MainDownloadItem>(this, Type::Download); }

// Like the similar calls below, it does nothing when the button is not on the bar.
void MainButtonLayer::runCrownBuildAction() {
    if (MainCrownItem* crowns = getCrownItem()) crowns->runBuildAction();
}

void MainButtonLayer::runStarBuildAction() {
    if (MainStarItem* stars = getStarItem()) stars->runBuildAction();
}

void MainButtonLayer::runFlowerBuildAction() {
    if (MainFlowerItem* flowers = getFlowerItem()) flowers->runBuildAction();
}

void MainButtonLayer::playCupItemHitAnim() {
    if (CupChallengeItem* cup = getCupChallengeItem()) cup->playCupHitAnim();
}

void MainButtonLayer::updateSettingsItem() {
    if (MainMenuItem* settings = getItem(Type::Settings)) settings->updateReminder(false);
}

void MainButtonLayer::hideCollectRewardDetail() { getMainButtonTop()->hideCollectRewardDetail(); }
void MainButtonLayer::collectProgressItemClosed() { getMainButtonTop()->collectProgressItemClosed(); }
void MainButtonLayer::hideQuickChangeProgressDetail() { getMainButtonTop()->hideQuickChangeProgressDetail(); }
void MainButtonLayer::hideSnowRoomProgressDetail() { getMainButtonTop()->hideSnowRoomProgressDetail(); }
float MainButtonLayer::updateSnowRoomProgress() { return getMainButtonTop()->updateSnowRoomProgress(); }
void MainButtonLayer::hideSnowRoomProgressGift() { getMainButtonTop()->hideSnowRoomProgressGift(); }
// Reached both by direct call and through the event table, as are hideProgress and
// updateRightItems.
void MainButtonLayer::showProgress() { getMainButtonBottom()->showProgress(); }
void MainButtonLayer::hideProgress() { getMainButtonBottom()->hideProgress(); }
void MainButtonLayer::hideProgressDetail() { getMainButtonBottom()->hideProgressDetail(); }
void MainButtonLayer::hideProgressGift() { getMainButtonBottom()->hideProgressGift(); }
void MainButtonLayer::displayToMainPlayItem() { getMainButtonBottom()->displayToMainPlayItem(); }
void MainButtonLayer::updateMergeMissionTask() { getMainButtonBottom()->updateMergeMissionTask(); }
void MainButtonLayer::updateBottomItems() { getMainButtonBottom()->updateItems(); }
void MainButtonLayer::updateLeftItems() { getMainButtonLeft()->updateItems(); }
void MainButtonLayer::updateRightItems() { getMainButtonRight()->updateItems(); }
void MainButtonLayer::dismissDownloadItem() { getMainButtonRight()->dismissDownloadItem(); }

void MainButtonLayer::playMergeTaskItemClaimAction(MergeMissionListItem* item) {
    getMainButtonBottom()->playMergeTaskItemClaimAction(item);
}

// The owner is found by the very item, not just by its type, so a button that has been replaced in
// the meantime is not handed back. A null item matches no part, and the check for it comes before
// its type is read.
void MainButtonLayer::takeBack(MainMenuItem* item) {
    const auto owner = std::ranges::find_if(
        parts, [item](const MainButtonPart* part) { return item && part->getItem(item->getItemType()) == item; });
    if (owner != parts.end()) (*owner)->setMenuItem(item);
}
