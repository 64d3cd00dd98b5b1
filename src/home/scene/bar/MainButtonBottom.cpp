/*
 * Lays out the buttons along the lower edge and decides which of them the current scene offers. An
 * update walks two rows, one from the left margin and one from the right, and a running position
 * moves on by the width of each shown button, so the order of the calls is the order on the
 * screen. Existing buttons are refreshed and kept, unwanted ones removed. What is left of the left
 * row's position places the mission list on the merge map, or the progress item in a main room.
 * The display status decides which extra menu slides in.
 */
#include "home/scene/bar/MainButtonBottom.h"

#include "data/DataManager.h"
#include "data/daily/DailyMissionsData.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/progress/SnowItemData.h"
#include "engine/base/Tell.h"
#include "engine/scene/Director.h"
#include "events/daily/buttons/MainDailyMissionsItem.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "home/items/MainBackHomeItem.h"
#include "home/items/MainCastleItem.h"
#include "home/items/MainGardenItem.h"
#include "home/items/MainPlayItem.h"
#include "home/items/MainProgressItem.h"
#include "home/items/MainSnowRoomItem.h"
#include "home/items/MainTreasureItem.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/bar/MainMenuNode.h"
#include "merge/buttons/MainMergeBookItem.h"
#include "merge/buttons/MainMergeStoreItem.h"
#include "merge/dialogs/missions/MergeMissionList.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "ui/home/MainSceneType.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

using ItemType = MainMenuItemType;

// From the safe edges of the window.
constexpr float kLeftMargin = 8;
constexpr float kRightMargin = 12;
constexpr float kToolMargin = 12;
// Added after a shown button whatever its width. A hidden one adds no gap, so the row closes up.
constexpr float kGap = 16;
constexpr float kMissionLead = 8;
constexpr float kProgressY = 120;
// From the end of the treasure challenge until its button goes.
constexpr float kFinishedWait = 1;

// The large buttons in the corners stand lower than the rest.
float heightOf(ItemType type) {
    if (type == ItemType::Room || type == ItemType::Play) return 0;
    return type == ItemType::Treasure ? 4 : 10;
}

Size window() { return Director::sharedInstance()->getWindowSize(); }

// The safe edge is already in window units, so only the margin is scaled. The right row uses the
// same distance, subtracted from the window's width.
float fromLeft(float x) { return quarn2d::QNResolutionManager::getSafeLeftRightMaxEdge() + fitted(x); }

// The failed-challenge check runs first, ahead of the questions about the challenge. From the
// map's treasure room the button leads to an ordinary level. Elsewhere it offers the treasure room
// once the main levels are completed and there is a chance to join.
MainPlayItem::PlayTag checkPlayTag(MainSceneType scene) {
    user()->getOneShotData()->checkChallengeFailed();
    if (scene == MainSceneType::TreasureRoomFromRooms) return MainPlayItem::PlayTag::TreasureLevel;
    const bool leadsToTreasure = scene != MainSceneType::TreasureRoomFromMap && user()->isCompletedAllMainLevels() &&
                                 user()->getTreasureChallenge()->isChanceToJoin();
    return leadsToTreasure ? MainPlayItem::PlayTag::TreasureRoom : MainPlayItem::PlayTag::Level;
}

}

// The running position of one row. The anchor also gives the direction: x of 0 means the row grows
// to the right, otherwise to the left.
struct MainButtonBottom::Run {
    float x;
    // The buttons' lower corner that lies at `x`.
    Vec2 anchor;

    bool goesRight() const { return anchor.x == 0; }
    // With fitted lengths of 100 for the button and 16 for the gap, a left row at 8 moves on to
    // 124, and a right row at 988 moves back to 872.
    void pass(float width) { x += (goesRight() ? 1 : -1) * (width + fitted(kGap)); }
};

// A whole window height below, so nothing of a dismissed menu stays in sight.
Vec2 MainButtonBottom::getDismissPosition() const { return {0, -window().height}; }

// Static, so it can be asked without a bar. It is more than a question: an open mission set is
// refreshed and saved on each call, and a refresh that reports a change also switches the reminder
// on. When no mission is found the answer is left to checkDisplay.
bool MainButtonBottom::initCheckHasDailyMission() {
    DailyMissionsData* missions = user()->getDailyMissionsData();
    if (missions->isOpen()) {
        if (missions->refresh()) missions->setShouldReminder(true);
        missions->save();
        if (missions->hasMission()) return true;
    }
    return DailyMissionsData::checkDisplay();
}

void MainButtonBottom::updateItems() {
    updateLeftItems();
    updateRightItems();
}

// The map's two buttons stand where Room stands elsewhere. Moving a line here moves the button on
// the screen.
void MainButtonBottom::updateLeftItems() {
    Run run{fromLeft(kLeftMargin), At::BottomLeft};
    const bool onMap = isIn(MainSceneType::MergeMap);
    showInRunIf(onMap && user()->getMergeData()->getStoreData()->checkDisplay(), run, ItemType::MergeStore);
    showInRunIf(onMap && user()->getMergeData()->getBookData()->checkDisplay(), run, ItemType::MergeBook);
    showInRunIf(!onMap, run, ItemType::Room);
    showInRunIf(roomData != nullptr, run, ItemType::QuickChange);
    showInRunIf(initCheckHasDailyMission(), run, ItemType::DailyMissions);
    showInRunIf(hasTreasureRoomButton(), run, ItemType::Treasure);
    // The mission list takes the rest of the row, so the map gets neither the way home nor the
    // progress item.
    if (onMap) return checkDisplayMergeMissionList(run);
    // Asked after the treasure line above has run, so it sees this pass's result. The way home is
    // considered only where no treasure button stands.
    if (!getItem(ItemType::Treasure)) showInRunIf(isAwayFromHome(), run, ItemType::BackHome);
    checkInitRoomProgressItem(run.x);
}

// Play comes first and is shown in every scene, so it holds the corner and the others line up to
// its left. The snow room offers both Castle and Garden, or neither. Elsewhere exactly one of them
// appears: Castle on the map, Garden off it.
void MainButtonBottom::updateRightItems() {
    Run run{window().width - fromLeft(kRightMargin), At::BottomRight};
    const bool onMap = isIn(MainSceneType::MergeMap);
    const bool inSnow = isIn(MainSceneType::SnowRoom);
    showInRunIf(true, run, ItemType::Play);
    showInRunIf(inSnow ? hasLeftFirstSnowRoom() : onMap, run, ItemType::Castle);
    showInRunIf(inSnow ? hasLeftFirstSnowRoom() : !onMap, run, ItemType::Garden);
    showInRunIf(!inSnow && user()->getSnowItemData()->isOpen(), run, ItemType::SnowRoom);
}

bool MainButtonBottom::hasTreasureRoomButton() const {
    return (isIn(MainSceneType::MainRoom) || isIn(MainSceneType::MergeMap)) &&
           user()->getTreasureChallenge()->isOpenAndActive();
}

// In the treasure rooms the answer depends on the main levels alone. In a main room it is a
// comparison with the unlocked room of the main building, and a missing room on either side counts
// as being at home.
bool MainButtonBottom::isAwayFromHome() const {
    if (isIn(MainSceneType::TreasureRoomFromRooms) || isIn(MainSceneType::TreasureRoomFromMap))
        return !user()->isCompletedAllMainLevels();
    const RoomData* home = user()->getStoryData()->getUnlockedRoomData(StoryBuildingType::Main);
    return isIn(MainSceneType::MainRoom) && roomData && home && !home->isSameRoom(roomData);
}

// Until then the player knows no other place.
bool MainButtonBottom::hasLeftFirstSnowRoom() const {
    const MergeData* merge = user()->getMergeData();
    return (roomData && !roomData->isFirstSnowRoom()) || merge->getCastleData()->isOpen() ||
           merge->getGardenData()->isOpen();
}

// The right run only ever grows at its end, so its buttons keep their places, also while a tutorial has borrowed one.
void MainButtonBottom::showInRunIf(bool shown, Run& run, ItemType itemType) {
    // Returning before the position moves lets the next button take this place.
    if (!shown) return removeItem(itemType);
    MainMenuItem* item = getItem(itemType);
    if (item) {
        refreshItem(itemType, item);
        // A button that hangs under another parent has coordinates of that parent, so it is not
        // moved. Its width is still counted below, which keeps its place free until it comes back.
        if (run.goesRight() && item->getParent() == menu) item->setPositionX(run.x);
    } else {
        item = createItem(itemType);
        item->setSpriteScale(DeviceUtil::getMainBottomLeftButtonScale());
        addItem(itemType, item, run.anchor, {run.x, fitted(heightOf(itemType))});
    }
    run.pass(item->getContentSize().width);
}

// The class made for a type must match the casts in refreshItem and displayToMainPlayItem. A type
// without a case of its own becomes a play button, so a new button needs a case here.
MainMenuItem* MainButtonBottom::createItem(ItemType itemType) {
    switch (itemType) {
    case ItemType::MergeStore:
        return MainMergeStoreItem::create(itemAction());
    case ItemType::MergeBook:
        return MainMergeBookItem::create(itemAction());
    case ItemType::Room:
        return MainMenuItem::create(itemType, frame("MainRoomLayer/Room.png"), itemAction());
    case ItemType::QuickChange:
        return MainMenuItem::create(itemType, frame("MainRoomLayer/QuickChange.png"), itemAction());
    case ItemType::DailyMissions:
        return MainDailyMissionsItem::create(itemAction());
    case ItemType::BackHome:
        return MainBackHomeItem::create(itemAction());
    case ItemType::Castle:
        return MainCastleItem::create(itemAction());
    case ItemType::Garden:
        return MainGardenItem::create(itemAction());
    case ItemType::SnowRoom:
        return MainSnowRoomItem::create(itemAction());
    case ItemType::Treasure: {
        MainTreasureItem* item = MainTreasureItem::create(itemAction());
        item->eventFinishedCallback = [this](MainMenuItem*) {
            runAfter(this, kFinishedWait, [this] { onEventFinished(); });
        };
        return item;
    }
    default:
        return MainPlayItem::create(checkPlayTag(sceneType), itemAction());
    }
}

// The daily missions button has its own status update and skips the common reminder. Reloading
// Play recomputes its tag, so the plain level set by displayToMainPlayItem lasts until the next
// update of the items.
void MainButtonBottom::refreshItem(ItemType itemType, MainMenuItem* item) {
    if (itemType == ItemType::DailyMissions) return static_cast<MainDailyMissionsItem*>(item)->updateStatus();
    if (itemType == ItemType::Play) static_cast<MainPlayItem*>(item)->reload(checkPlayTag(sceneType));
    item->updateReminder(false);
}

void MainButtonBottom::displayToMainPlayItem() {
    if (auto* play = getItemAs<MainPlayItem>(ItemType::Play)) play->reload(MainPlayItem::PlayTag::Level);
}

// An expired challenge is closed here only when the cup reward is claimed and the boxes are not
// finished. While the challenge still counts as open the row stays as it is.
void MainButtonBottom::onEventFinished() {
    TreasureChallenge* challenge = user()->getTreasureChallenge();
    if (challenge->isExpired() && challenge->isClaimedCupReward() && !challenge->isBoxFinished())
        challenge->checkClose();
    if (!challenge->isOpen()) updateItems();
}

// The node and the list inside it are set and cleared together, so a set node means the list can
// be used without a check. Once the configuration is enabled again, the next update builds both
// anew.
void MainButtonBottom::checkDisplayMergeMissionList(Run& run) {
    if (!MergeTaskData::isConfigEnable()) {
        missionList = nullptr;
        if (missionNode) std::exchange(missionNode, nullptr)->removeFromParent();
        return;
    }
    if (!missionNode) addMissionList();
    missionList->updateReminder();
    missionList->updateProgress();
    run.x += fitted(kMissionLead);
    missionList->setPositionX(run.x);
    run.pass(missionList->getContentSize().width * missionList->getScale());
}

void MainButtonBottom::addMissionList() {
    missionNode = addSlider<MainMenuNode>();
    missionNode->setPosition(missionNode->getTargetPosition());
    missionList =
        put(missionNode, MergeMissionList::create(), {0, heightOf(ItemType::MergeBook)},
            {.from = At::BottomLeft, .anchor = At::BottomLeft, .scale = DeviceUtil::getMainBottomLeftButtonScale()});
    // The bar's callback is looked up at the click, so one that is assigned after the list was
    // made still works.
    missionList->itemClickCallback = [this](MergeMissionListItem* card) {
        tell(bar->mergeTaskItemClickCallback, card);
    };
}

void MainButtonBottom::updateMergeMissionTask() {
    if (missionList) missionList->updateProgress();
}

void MainButtonBottom::playMergeTaskItemClaimAction(MergeMissionListItem* item) {
    if (missionList) missionList->playClaimAction(item);
}

// The item exists only in a main room whose reward is unclaimed. Once made it keeps its place,
// even if the left row later changes its length.
void MainButtonBottom::checkInitRoomProgressItem(float left) {
    if (!isIn(MainSceneType::MainRoom) || !roomData || roomData->isClaimed()) {
        if (progressItem) std::exchange(progressItem, nullptr)->removeFromParent();
        return;
    }
    if (progressItem) return;
    progressItem = put(this, MainProgressItem::create(roomData));
    const float halfWidth = progressItem->getContentSize().width * progressItem->getScale() / 2;
    // Centred unless the left row reaches too far. In a window 1000 wide with a half width of 200,
    // a row ending at 250 gives max(500, 450) = 500, and one ending at 400 gives max(500, 600) =
    // 600.
    progressItem->setPosition(std::max(window().width / 2, left + halfWidth), fitted(kProgressY));
    progressItem->setVisible(false);
    progressItem->completeCallback = [this] {
        if (bar && bar->roomBuildCompleteCallback) bar->roomBuildCompleteCallback();
    };
    progressShown = false;
}

// Calls during the appearance are dropped, and one on a bar that already stands just refreshes the
// percentage. The room needs no null check because an item is made only for a room.
void MainButtonBottom::showProgress() {
    if (!progressItem || roomData->isClaimed() || progressAppearing) return;
    if (progressShown) return progressItem->updatePercent(false);
    progressShown = progressAppearing = true;
    const float scale = progressItem->getOriginScale();
    // A hiding still under way ends by making the item invisible, so it has to be stopped before
    // the item appears again.
    progressItem->stopAllActions();
    progressItem->showGift();
    progressItem->setVisible(true);
    progressItem->setScale(scale / 2);
    progressItem->setOpacity(0);
    // The spawn lasts as long as its longer part, the fade of 0.5. Only then does the percentage
    // update and the appearing flag fall.
    progressItem->runAction(sequence({spawn({backOut(scaleTo(0.3f, scale)), fadeIn(0.5f)}), call([this] {
                                          progressItem->updatePercent(false);
                                          progressAppearing = false;
                                      })}));
}

// Stopping the actions during the appearance would cut off the call that clears progressAppearing,
// and showProgress would then refuse from that point on. Hence the guard.
void MainButtonBottom::hideProgress() {
    if (!progressItem || !progressShown || progressAppearing || progressItem->isProgressAnimPlaying()) return;
    progressShown = false;
    const float scale = progressItem->getOriginScale();
    progressItem->stopAllActions();
    progressItem->hideDetail();
    progressItem->setOpacity(255);
    progressItem->setScale(scale);
    progressItem->runAction(sequence({spawn({backIn(scaleTo(0.3f, scale / 2)), fadeOut(0.3f)}), hide()}));
}

bool MainButtonBottom::isProgressDetailShow() const { return progressItem && progressItem->isDetailShow(); }

void MainButtonBottom::hideProgressDetail() {
    if (progressItem) progressItem->hideDetail();
}

void MainButtonBottom::hideProgressGift() {
    if (progressItem) progressItem->hideGift();
}

// Menus of other statuses leave before the matching one enters. The menus may not exist yet, since
// the tools are built when their status first comes up.
void MainButtonBottom::slideMenus() {
    MainButtonPart::slideMenus();
    if (displayStatus != DisplayStatus::Normal) dismissIfAny(missionNode);
    if (displayStatus != DisplayStatus::QuickChange) dismissIfAny(quickChangeMenu);
    if (displayStatus != DisplayStatus::SnowProgress) dismissIfAny(snowMenu);

    if (displayStatus == DisplayStatus::Normal && missionNode) missionNode->show();
    if (displayStatus == DisplayStatus::QuickChange) showQuickChangeItems();
    if (displayStatus == DisplayStatus::SnowProgress) showSnowProgressItems();
}

void MainButtonBottom::didShow(MainMenuBase*) {
    if (shouldDisplayForItem(ItemType::DailyMissions) && bar && bar->dailyMissionsItemShownCallback)
        bar->dailyMissionsItemShownCallback();
}

// Design belongs to this menu for good, while Back may have gone to the snow menu in the meantime
// and is fetched on each showing.
void MainButtonBottom::showQuickChangeItems() {
    if (!quickChangeMenu) {
        quickChangeMenu = addSlider<MainButtonMenu>();
        addToolTo(quickChangeMenu, ItemType::Design, "MainRoomLayer/Design.png", At::BottomRight);
    }
    displayQuickChangeBackIn(quickChangeMenu);
    quickChangeMenu->show();
}

void MainButtonBottom::showSnowProgressItems() {
    if (!snowMenu) snowMenu = addSlider<MainButtonMenu>();
    displayQuickChangeBackIn(snowMenu);
    snowMenu->show();
}

// There is one, which goes to the menu that is shown.
void MainButtonBottom::displayQuickChangeBackIn(MainButtonMenu* target) {
    MainMenuItem* back = getItem(ItemType::QuickChangeBack);
    if (!back)
        return addToolTo(target, ItemType::QuickChangeBack, "MainRoomLayer/QuickChange/Back.png", At::BottomLeft);
    // Without cleanup, the button's actions and schedules survive the change of parent.
    back->removeFromParentAndCleanup(false);
    target->addChild(back);
    back->setVisible(true);
}

// Registers the tool directly in the items and hangs it in the given menu, so getItem finds it
// although it is in neither row. With a fitted margin of 12, no safe edge and a window 1000 wide,
// it stands at 12 or 988.
void MainButtonBottom::addToolTo(MainButtonMenu* target, ItemType itemType, const char* frameName, const Vec2& corner) {
    MainMenuItem* tool = MainMenuItem::create(itemType, frame(frameName), itemAction());
    tool->setSpriteScale(DeviceUtil::getMapButtonScaleForPad());
    tool->setAnchorPoint(corner);
    tool->setPosition(corner.x == 0 ? fromLeft(kToolMargin) : window().width - fromLeft(kToolMargin), 0);
    target->addChild(tool);
    items.set(itemType, tool);
}
