#pragma once

#include "ui/home/EventUnlockTask.h"

class DungeonQuestMainAlert;
class DungeonQuestReadyAlert;

// Opens the dungeon quest and invites the player, once a day. It follows whoever starts a round up to the board.
class MainTaskDungeonQuestStart : public EventUnlockTask {
public:
    MainTaskDungeonQuestStart(HomeScreen* layer, Callback completed)
        : EventUnlockTask(MainTaskType::DungeonQuestStart, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    bool isEmpty() const override;
    void run() override;

private:
    void showDungeonQuestStartAlert();
    void followSearch(DungeonQuestReadyAlert* search);
    void followBoard(DungeonQuestMainAlert* board);
};
