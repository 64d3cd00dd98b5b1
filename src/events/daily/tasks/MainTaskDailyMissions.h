#pragma once

#include "home/tasks/MainTaskBase.h"

// Lets a star fly to the button of the daily missions for each thing that has become ready to claim.
class MainTaskDailyMissions : public MainTaskBase {
public:
    MainTaskDailyMissions(MainLayerBase* layer, Callback completed)
        : MainTaskBase(MainTaskType::DailyMissions, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase* layer);

    void run() override;
    bool isRewardTask() const override { return true; }
    float getDelayTimeForRewardTask() const override { return starsFly ? 0.3f : 0; }
    float getDelayTimeForNormalTask() const override { return starsFly ? 1.95f : 0; }

private:
    bool starsFly = false;
};
