#pragma once

#include "home/tasks/PopupTask.h"

// Hands out the day's coins of the gold pass.
class MainTaskGoldPass : public PopupTask {
public:
    MainTaskGoldPass(MainLayerBase* layer, Callback completed)
        : PopupTask(MainTaskType::GoldPass, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);
    void run() override;
};
