#pragma once

#include "ui/home/EarningsTask.h"

// Flies the money and the boxes that levels have earned to the garden's button, while that is still locked.
class MainTaskLockedGarden : public EarningsTask {
public:
    static bool checkTaskEnable(HomeScreen* layer);

    MainTaskLockedGarden(HomeScreen* layer, Callback completed)
        : EarningsTask(MainTaskType::LockedGarden, layer, std::move(completed)) {}

    void run() override;
};
