#pragma once

#include "home/tasks/EventUnlockTask.h"

// Unlocks the bar of the treasure collect, and introduces the event.
class MainTaskCollectUnlock : public EventUnlockTask {
public:
    MainTaskCollectUnlock(MainLayerBase* layer, Callback completed)
        : EventUnlockTask(MainTaskType::CollectUnlock, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
};
