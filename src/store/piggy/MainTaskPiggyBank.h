#pragma once

#include "home/tasks/MainTaskBase.h"

// Drops the coins that levels have saved into the piggy bank's button. It does not wait for them.
class MainTaskPiggyBank : public MainTaskBase {
public:
    MainTaskPiggyBank(MainLayerBase* layer, Callback completed)
        : MainTaskBase(MainTaskType::PiggyBank, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);
    void run() override;

    bool isRewardTask() const override { return true; }
    float getDelayTimeForRewardTask() const override { return rewardDelay; }
    float getDelayTimeForNormalTask() const override { return normalDelay; }

private:
    float rewardDelay = 0;
    float normalDelay = 0;
};
