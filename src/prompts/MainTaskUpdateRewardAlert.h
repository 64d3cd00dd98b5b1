#pragma once

#include "ui/home/PopupTask.h"

// Thanks for an update, with the envelope that holds coins.
class MainTaskUpdateRewardAlert : public PopupTask {
public:
    MainTaskUpdateRewardAlert(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::UpdateRewardAlert, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;
};
