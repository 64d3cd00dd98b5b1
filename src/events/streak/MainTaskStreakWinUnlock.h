#pragma once

#include "ui/home/EventUnlockTask.h"

// Begins a round of the win streak when its time has come, and shows its gift.
class MainTaskStreakWinUnlock : public EventUnlockTask {
public:
    MainTaskStreakWinUnlock(HomeScreen* layer, Callback completed)
        : EventUnlockTask(MainTaskType::StreakWinUnlock, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;

private:
    void showStreakWinAlert();
};
