#pragma once

#include "ui/home/EarningsTask.h"

// Drops the coins that levels have saved into the piggy bank's button. It does not wait for them.
class MainTaskPiggyBank : public EarningsTask {
public:
    MainTaskPiggyBank(HomeScreen* layer, Callback completed)
        : EarningsTask(MainTaskType::PiggyBank, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);
    void run() override;
};
