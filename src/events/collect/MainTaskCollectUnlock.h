#pragma once

#include "ui/home/EventUnlockTask.h"

// Unlocks the bar of the treasure collect, and introduces the event.
class MainTaskCollectUnlock : public EventUnlockTask {
public:
    MainTaskCollectUnlock(HomeScreen* layer, Callback completed)
        : EventUnlockTask(MainTaskType::CollectUnlock, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
};
