/*
 * Takes the player through an open round of the dungeon quest. A round that is not synced gets the
 * board, a synced one with rewards to claim gets the reward alert, and otherwise the task
 * completes at once. Both ways join in followPrize, which ties the end of the task to the claimed
 * prize or to the alert that comes after it.
 */
#include "events/competitive/dungeon/MainTaskDungeonQuestMain.h"

#include "events/competitive/dungeon/DungeonQuestMainAlert.h"
#include "events/competitive/dungeon/DungeonQuestRewardAlert.h"
#include "events/competitive/dungeon/DungeonQuestStartAlert.h"
#include "events/competitive/dungeon/DungeonWords.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

bool MainTaskDungeonQuestMain::checkTaskEnable(HomeScreen*) {
    const DungeonQuestRound* round = dungeonRound();
    return dungeonQuest()->isOpen() && round && (!round->isSyned() || round->hasRewardsToClaim());
}

void MainTaskDungeonQuestMain::run() {
    const DungeonQuestRound* round = dungeonRound();
    // Leaving early still goes through complete(), so that whoever waits for this task is told.
    if (!mainLayer || !round) return complete();
    if (!round->isSyned()) return showDungeonQuestMainAlert();
    round->hasRewardsToClaim() ? showDungeonQuestRewardAlert() : complete();
}

void MainTaskDungeonQuestMain::showDungeonQuestMainAlert() {
    auto* board = DungeonQuestMainAlert::create();
    if (board) board->setSkippable(true);
    coverHomeWith(board);
    on(board, &DungeonQuestMainAlert::willDismissWithRewardsCallback, [this](Alert*, DungeonQuestRewardAlert* prize) {
        clear();
        mainLayer->showButtonAndRoomLayer();
        followPrize(prize);
    });
    showUntilGone(board, &Alert::didDismissCallback, Bar::Untouched);
}

void MainTaskDungeonQuestMain::showDungeonQuestRewardAlert() {
    HomeBar::notifyHideItems();
    auto* prize = DungeonQuestRewardAlert::create();
    followPrize(prize);
    present(prize, Bar::Untouched);
}

void MainTaskDungeonQuestMain::followPrize(DungeonQuestRewardAlert* prize) {
    // A prize ends in one of two ways: without a further alert the claim itself completes the
    // task, and with one its dismissal does.
    on(prize, &DungeonQuestRewardAlert::didClaimAllCallback, completing());
    on(prize, &DungeonQuestRewardAlert::didClaimAllWithAlertCallback,
       [this](DungeonQuestRewardAlert*, DungeonQuestStartAlert* ending) {
           clear();
           on(ending, &Alert::didDismissCallback, completing());
       });
}
