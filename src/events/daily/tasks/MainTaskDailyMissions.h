#pragma once

#include "ui/home/EarningsTask.h"

// Lets a star fly to the button of the daily missions for each thing that has become ready to claim.
class MainTaskDailyMissions : public EarningsTask {
public:
    MainTaskDailyMissions(HomeScreen* layer, Callback completed)
        : EarningsTask(MainTaskType::DailyMissions, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
};
