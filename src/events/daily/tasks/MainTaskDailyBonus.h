#pragma once

#include "home/tasks/PopupTask.h"

// Opens the daily bonus when one is due. That hangs on the server's time, so it is only asked when its turn comes.
class MainTaskDailyBonus : public PopupTask {
public:
    MainTaskDailyBonus(MainLayerBase* layer, Callback completed)
        : PopupTask(MainTaskType::DailyBonus, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer) { return layer != nullptr; }

    void run() override;
    bool isEmpty() const override;
};
