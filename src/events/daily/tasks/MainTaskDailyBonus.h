#pragma once

#include "ui/home/PopupTask.h"

// Opens the daily bonus when one is due. That hangs on the server's time, so it is only asked when its turn comes.
class MainTaskDailyBonus : public PopupTask {
public:
    MainTaskDailyBonus(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::DailyBonus, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer) { return layer != nullptr; }

    void run() override;
    bool isEmpty() const override;
};
