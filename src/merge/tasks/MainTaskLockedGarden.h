#pragma once

#include "home/tasks/EarningsTask.h"

// Flies the money and the boxes that levels have earned to the garden's button, while that is still locked.
class MainTaskLockedGarden : public EarningsTask {
public:
    static bool checkTaskEnable(MainLayerBase* layer);

    MainTaskLockedGarden(MainLayerBase* layer, Callback completed)
        : EarningsTask(MainTaskType::LockedGarden, layer, std::move(completed)) {}

    void run() override;
};
