#pragma once

#include "ui/home/EarningsTask.h"

// Shows on its button that the win streak has grown or is lost.
class MainTaskStreakWin : public EarningsTask {
public:
    MainTaskStreakWin(HomeScreen* layer, Callback completed)
        : EarningsTask(MainTaskType::StreakWin, layer, std::move(completed)) {}
    // Also counts a level that was never ended as lost.
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
};
