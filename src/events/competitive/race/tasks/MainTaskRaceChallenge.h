#pragma once

#include "home/tasks/EarningsTask.h"

// Shows on the race's button how the player has advanced, or fallen back.
class MainTaskRaceChallenge : public EarningsTask {
public:
    MainTaskRaceChallenge(MainLayerBase* layer, Callback completed)
        : EarningsTask(MainTaskType::RaceChallenge, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
};
