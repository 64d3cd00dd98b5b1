#pragma once

#include "home/tasks/PopupTask.h"

// Thanks for an update, with the envelope that holds coins.
class MainTaskUpdateRewardAlert : public PopupTask {
public:
    MainTaskUpdateRewardAlert(MainLayerBase* layer, Callback completed)
        : PopupTask(MainTaskType::UpdateRewardAlert, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
};
