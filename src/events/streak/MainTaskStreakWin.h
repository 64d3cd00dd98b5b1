#pragma once

#include "home/tasks/EarningsTask.h"

// Shows on its button that the win streak has grown or is lost.
class MainTaskStreakWin : public EarningsTask {
public:
    MainTaskStreakWin(MainLayerBase* layer, Callback completed)
        : EarningsTask(MainTaskType::StreakWin, layer, std::move(completed)) {}
    // Also counts a level that was never ended as lost.
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
};
