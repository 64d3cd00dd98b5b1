#pragma once

#include "home/tasks/EventUnlockTask.h"

// Begins a round of the win streak when its time has come, and shows its gift.
class MainTaskStreakWinUnlock : public EventUnlockTask {
public:
    MainTaskStreakWinUnlock(MainLayerBase* layer, Callback completed)
        : EventUnlockTask(MainTaskType::StreakWinUnlock, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;

private:
    void showStreakWinAlert();
};
