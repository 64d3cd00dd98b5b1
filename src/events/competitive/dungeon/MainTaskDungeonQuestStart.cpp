/*
 * Opens the dungeon quest if configuration and level allow it, and shows the invitation. From
 * there the task is handed along a chain: the start alert may lead to the ready alert, and that
 * one to the board. Each link hooks the dismissal of the next, so the task completes when the
 * player leaves the chain.
 */
#include "events/competitive/dungeon/MainTaskDungeonQuestStart.h"

#include "events/competitive/dungeon/DungeonQuestMainAlert.h"
#include "events/competitive/dungeon/DungeonQuestReadyAlert.h"
#include "events/competitive/dungeon/DungeonQuestStartAlert.h"
#include "events/competitive/dungeon/DungeonWords.h"
#include "events/competitive/dungeon/MainDungeonQuestItem.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

bool MainTaskDungeonQuestStart::checkTaskEnable(HomeScreen*) {
    return DungeonQuestData::isConfigEnable() && DungeonQuestData::isLevelReadyToOpen() &&
           (!dungeonQuest()->isOpen() || dungeonQuest()->shouldAutoPopup());
}

bool MainTaskDungeonQuestStart::isEmpty() const {
    return !dungeonQuest()->shouldAutoPopup() && !dungeonQuest()->isReadyToOpen();
}

void MainTaskDungeonQuestStart::run() {
    HomeBar* bar = mainLayer ? mainLayer->getBar() : nullptr;
    if (!bar) return complete();
    DungeonQuestData* quest = dungeonQuest();
    // A quest that is already open needs no unlocking, only the invitation if it is due.
    if (quest->isOpen()) return quest->shouldAutoPopup() ? showDungeonQuestStartAlert() : complete();

    quest->checkOpen();
    // checkOpen() may leave the quest closed, and then there is nothing to invite to.
    if (!quest->isOpen()) return complete();
    MainDungeonQuestItem* button = bar->getItemAs<MainDungeonQuestItem>(MainMenuItemType::DungeonQuest);
    // Only a button that still looks locked plays its unlocking, and the alert waits kUnlockTime
    // for it. Without such a button the alert comes at once.
    if (!button || !button->isDisplayLocked()) return showDungeonQuestStartAlert();
    button->playAnimationUnlock();
    after(MainContestItem::kUnlockTime, [this] { showDungeonQuestStartAlert(); });
}

void MainTaskDungeonQuestStart::showDungeonQuestStartAlert() {
    auto* alert = DungeonQuestStartAlert::create();
    on(alert, &DungeonQuestStartAlert::willDismissWithReadyCallback,
       [this](Alert*, DungeonQuestReadyAlert* search) { followSearch(search); });
    showUntilGone(alert);
}

void MainTaskDungeonQuestStart::followSearch(DungeonQuestReadyAlert* search) {
    clear();
    on(search, &DungeonQuestReadyAlert::willDismissWithBoardCallback,
       [this](Alert*, DungeonQuestMainAlert* board) { followBoard(board); });
    on(search, &Alert::didDismissCallback, completing());
}

void MainTaskDungeonQuestStart::followBoard(DungeonQuestMainAlert* board) {
    clear();
    coverHomeWith(board);
    on(board, &Alert::didDismissCallback, completing());
}
