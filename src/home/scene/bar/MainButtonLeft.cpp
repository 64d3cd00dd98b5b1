/*
 * Rebuilds the left column of buttons from the player's data. A pass of updateItems goes through
 * the candidates in a fixed order, removes those that are not due, and refreshes or creates the
 * others. One Place is handed from check to check and advances only past a shown button. The merge
 * map's bubble is handled apart: it is put at the first place without using it up, and a new one
 * stays hidden until its show action plays. For flying items, displayEmptyAndPauseMergeBubble
 * comes first, then collectItemToMergeBubble resumes the display.
 */
#include "home/scene/bar/MainButtonLeft.h"

#include "data/DataManager.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"
#include "engine/scene/Director.h"
#include "events/competitive/dungeon/MainDungeonQuestItem.h"
#include "events/competitive/race/MainRaceChallengeItem.h"
#include "events/streak/MainStreakWinItem.h"
#include "merge/buttons/MainMergeBubbleItem.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "rewards/counters/MainMergeLevelBoxItem.h"
#include "ui/home/MainSceneType.h"
#include "ui/words/Words.h"

namespace {

constexpr float kFirstDepth = 358;
constexpr float kColumnWidth = 280;
// How often a finished race is still shown.
constexpr int kRaceAfterglow = 2;

// Asking has a side effect, so call it once per update. With a count of 0 or 1 a finished race
// goes to addDisplayNumToClose; with a count of 2 it goes to checkClose instead. The answer is
// read only after that.
bool checkRaceDisplay() {
    RaceChallenge* race = user()->getRaceChallenge();
    if (race->isFinished()) {
        if (race->getDisplayNumToClose() < kRaceAfterglow) {
            race->addDisplayNumToClose();
        } else {
            race->checkClose();
        }
    }
    return race->checkDisplay();
}

bool checkDungeonDisplay() {
    DungeonQuestData* dungeon = user()->getDungeonQuestData();
    dungeon->updateStatus();
    return dungeon->checkDisplay();
}

// The flag is cleared first, so that the next checkShowMergeBubbleItem only refreshes the bubble
// and does not play its entrance again.
void playShowAction(MainMergeBubbleItem* bubble) {
    bubble->setNeedRunShowAction(false);
    bubble->setVisible(true);
    bubble->runShowAction();
}

}

Vec2 MainButtonLeft::getDismissPosition() const {
    return {-Director::sharedInstance()->getWindowSize().height - fitted(kColumnWidth), 0};
}

// Runs once, before the first updateItems. The running round is checked for failure before the
// status is updated, and a single save at the end covers all the steps.
void MainButtonLeft::initCheck() {
    DungeonQuestData* dungeon = user()->getDungeonQuestData();
    dungeon->addDisplayNumToClose();
    if (dungeon->isOpen()) {
        if (dungeon->isOpenAndChallenging()) dungeon->getQuestRound()->checkLevelFailed();
        dungeon->updateStatus();
    }
    // isOpen is asked again because updateStatus stands in between. Only a quest with a join
    // number above 0 is checked for opening here.
    if (!dungeon->isOpen() && dungeon->getJoinNum() > 0) dungeon->checkOpen();
    dungeon->save();
}

void MainButtonLeft::updateItems(bool bubbleStartsEmpty) {
    Place place = getFirstPlace(kFirstDepth, DeviceUtil::getSmallOffsetYForButtonLeft());
    // Must come before the level box: it reads the place without advancing it, so both end up on
    // the same row.
    if (isIn(MainSceneType::MergeMap)) checkDisplayMergeBubbleItem(place, bubbleStartsEmpty);
    checkDisplayItem<MainMergeLevelBoxItem>(ItemType::MergeLevelBox, isIn(MainSceneType::MergeMap), place);
    checkDisplayItem<MainStreakWinItem>(ItemType::StreakWin, user()->getStreakWinChallenge()->checkDisplay(), place);
    if (auto* race = checkDisplayItem<MainRaceChallengeItem>(ItemType::RaceChallenge, checkRaceDisplay(), place))
        race->updateRanking();
    checkDisplayItem<MainDungeonQuestItem>(ItemType::DungeonQuest, checkDungeonDisplay(), place);
}

// Makes the button for a type match `shown`, and returns it, or null once it is removed. A removed
// button does not advance the place, so the next one moves up into it.
template <class Item> Item* MainButtonLeft::checkDisplayItem(ItemType itemType, bool shown, Place& place) {
    if (!shown) {
        removeItem(itemType);
        return nullptr;
    }
    Item* item = getItemAs<Item>(itemType);
    if (item) {
        item->updateReminder(false);
    } else {
        item = Item::create(itemAction());
    }
    placeItem(item, place);
    place.advance();
    return item;
}

void MainButtonLeft::checkDisplayMergeBubbleItem(const Place& place, bool startsEmpty) {
    MergeMapData* map = MergeMapData::current();
    MergeBubble* bubble = map ? map->getBubbleData()->getMainBubble() : nullptr;
    // No current map, no main bubble and an empty bubble all end the same way, with the button
    // taken away.
    if (!bubble || bubble->isEmpty()) return removeItem(ItemType::MergeBubble);

    MainMergeBubbleItem* item = getBubbleItem();
    if (item) {
        item->updateReminder(false);
    } else {
        item = MainMergeBubbleItem::create(bubble, startsEmpty, itemAction());
        // A new bubble waits unseen until checkShowMergeBubbleItem or
        // displayEmptyAndPauseMergeBubble plays its entrance.
        item->setVisible(false);
        item->setNeedRunShowAction(true);
    }
    placeItem(item, place);
    const float narrowing = layout == LeftRightLayout::Regular ? 1 : DeviceUtil::isScaleForPad() ? 0.92f : 0.9f;
    // Set after placeItem, so that this x is the one that stands. At a map scale of 1, the compact
    // layout puts the bubble at 0.9 of the fitted column width, or 0.92 on a pad.
    item->setPositionX(fitted(kColumnWidth) * DeviceUtil::getMapLeftRightItemScale() * narrowing);
}

int MainButtonLeft::getDisplayLeftNum() const { return static_cast<int>(items.size()) - (getBubbleItem() ? 1 : 0); }

// Only the first row of the merge map has neighbours to clear. With both level box and bubble
// there, the offset is 2 * 0.8 = 1.6 scaled column widths; with one of them, 0.8. A null item
// gives 0.
float MainButtonLeft::getFlyingOffsetXForLeftItem(const MainMenuItem* item) const {
    if (!item || !isIn(MainSceneType::MergeMap) || item->getRow() != 0) return 0;
    const int neighbours = (getLevelBoxItem() ? 1 : 0) + (getBubbleItem() ? 1 : 0);
    return neighbours * 0.8f * fitted(kColumnWidth) * DeviceUtil::getMapLeftRightItemScale();
}

MainMergeLevelBoxItem* MainButtonLeft::getLevelBoxItem() const {
    return getItemAs<MainMergeLevelBoxItem>(ItemType::MergeLevelBox);
}

MainMergeBubbleItem* MainButtonLeft::getBubbleItem() const {
    return getItemAs<MainMergeBubbleItem>(ItemType::MergeBubble);
}

void MainButtonLeft::checkShowMergeBubbleItem() {
    MainMergeBubbleItem* bubble = getBubbleItem();
    if (!bubble) return;
    if (bubble->needRunShowAction()) {
        playShowAction(bubble);
    } else {
        bubble->updateDisplay();
    }
}

void MainButtonLeft::displayEmptyAndPauseMergeBubble() {
    // A bubble that already stands there is only paused. Otherwise updateItems makes one that
    // starts empty, and the second look-up can still find none if the map has nothing for it.
    if (MainMergeBubbleItem* bubble = getBubbleItem()) return bubble->pauseUpdateDisplay();
    updateItems(true);
    if (MainMergeBubbleItem* bubble = getBubbleItem()) {
        bubble->pauseUpdateDisplay();
        // Plays the entrance at once only if the menu is visible and at rest. If it is still
        // sliding in, didShow plays it on arrival.
        if (menu->isVisible() && !menu->isShowing() && !menu->isDismissing()) playShowAction(bubble);
    }
}

void MainButtonLeft::collectItemToMergeBubble(Reward* reward) {
    MainMergeBubbleItem* bubble = getBubbleItem();
    if (!bubble) return;
    // Ends the pause set before the flight, so that the display is live again before it is
    // changed. A reward without a merge item just refreshes it.
    bubble->resumeUpdateDisplay();
    if (reward && reward->getMergeItem()) {
        bubble->updateToDisplayItem(makeRef<MergeBubbleItem>(reward->getMergeItem(), 0));
    } else {
        bubble->updateDisplay();
    }
    bubble->runCollectAction();
}

void MainButtonLeft::dismissMergeBubbleItem() {
    MainMergeBubbleItem* bubble = getBubbleItem();
    if (!bubble) return;
    // runDismissAction starts the animation and returns the delay after which the node removes
    // itself. The map forgets the bubble at once, so getBubbleItem gives null meanwhile and an
    // update can make a new one.
    bubble->runAction(sequence({delay(bubble->runDismissAction()), removeSelf()}));
    items.erase(ItemType::MergeBubble);
}
