#pragma once

#include "home/tasks/EarningsTask.h"

// Lets a star fly to the button of the daily missions for each thing that has become ready to claim.
class MainTaskDailyMissions : public EarningsTask {
public:
    MainTaskDailyMissions(MainLayerBase* layer, Callback completed)
        : EarningsTask(MainTaskType::DailyMissions, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
};
