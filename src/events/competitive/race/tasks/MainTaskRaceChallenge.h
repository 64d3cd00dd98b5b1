#pragma once

#include "ui/home/EarningsTask.h"

// Shows on the race's button how the player has advanced, or fallen back.
class MainTaskRaceChallenge : public EarningsTask {
public:
    MainTaskRaceChallenge(HomeScreen* layer, Callback completed)
        : EarningsTask(MainTaskType::RaceChallenge, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
};
