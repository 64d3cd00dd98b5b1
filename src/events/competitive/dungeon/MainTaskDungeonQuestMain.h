#pragma once

#include "ui/home/PopupTask.h"

class DungeonQuestRewardAlert;

// Shows what the last level has done on the dungeon's board, and hands out a prize that waits.
class MainTaskDungeonQuestMain : public PopupTask {
public:
    MainTaskDungeonQuestMain(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::DungeonQuestMain, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;

private:
    void showDungeonQuestMainAlert();
    void showDungeonQuestRewardAlert();
    void followPrize(DungeonQuestRewardAlert* prize);
};
