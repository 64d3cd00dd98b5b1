#pragma once

#include "ui/home/PopupTask.h"

// A task that shows what levels have earned. It may complete while that still flies, and tells how long those after it
// have to wait.
class EarningsTask : public PopupTask {
public:
    using PopupTask::PopupTask;

    bool isRewardTask() const override { return true; }
    float getDelayTimeForRewardTask() const override { return rewardDelay; }
    float getDelayTimeForNormalTask() const override { return normalDelay; }

protected:
    // Between two flights to the bar, and until a flight has landed.
    static constexpr float kShortDelay = 0.3f;
    static constexpr float kFlightDelay = 1.95f;

    // The waits of another such task, and of any other.
    void completeWithDelays(float forReward, float forNormal) {
        rewardDelay = forReward;
        normalDelay = forNormal;
        complete();
    }

private:
    float rewardDelay = 0;
    float normalDelay = 0;
};
