#pragma once

#include "home/tasks/MainTaskBase.h"

// Flies the money and the boxes that levels have earned to the garden's button, while that is still locked.
class MainTaskLockedGarden : public MainTaskBase {
public:
    static bool checkTaskEnable(MainLayerBase* layer);

    MainTaskLockedGarden(MainLayerBase* layer, Callback completed)
        : MainTaskBase(MainTaskType::LockedGarden, layer, std::move(completed)) {}

    void run() override;
    bool isRewardTask() const override { return true; }
    float getDelayTimeForRewardTask() const override { return didFly ? kRewardDelay : 0; }
    float getDelayTimeForNormalTask() const override { return didFly ? kFlightTime : 0; }

private:
    static constexpr float kRewardDelay = 0.3f;
    static constexpr float kFlightTime = 1.95f;

    bool didFly = false;
};
