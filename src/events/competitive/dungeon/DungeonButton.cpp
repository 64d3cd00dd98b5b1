/*
 * Updates the status first, because the choice depends on it: an open round being played and not
 * ready to close gets the main alert, everything else the start alert.
 */
#include "events/competitive/dungeon/DungeonButton.h"

#include "events/competitive/dungeon/DungeonQuestMainAlert.h"
#include "events/competitive/dungeon/DungeonQuestStartAlert.h"
#include "events/competitive/dungeon/DungeonWords.h"
#include "ui/home/HomeScreen.h"

void showDungeonQuest(HomeScreen* home) {
    dungeonQuest()->updateStatus();
    if (dungeonQuest()->isOpenAndChallenging() && !dungeonQuest()->isReadyToClose()) {
        home->presentFullScreen(DungeonQuestMainAlert::create());
    } else {
        home->present(DungeonQuestStartAlert::create());
    }
}
