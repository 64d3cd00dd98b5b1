#pragma once

#include "ui/home/PopupTask.h"

// Tells of a new version. A player who comes from a level and could play on is left in peace.
class MainTaskUpdateAlert : public PopupTask {
public:
    MainTaskUpdateAlert(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::UpdateAlert, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
};
