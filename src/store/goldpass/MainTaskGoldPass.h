#pragma once

#include "ui/home/PopupTask.h"

// Hands out the day's coins of the gold pass.
class MainTaskGoldPass : public PopupTask {
public:
    MainTaskGoldPass(HomeScreen* layer, Callback completed)
        : PopupTask(MainTaskType::GoldPass, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);
    void run() override;
};
