#pragma once

#include "ui/home/EventUnlockTask.h"

class RaceChallengeAlertBase;

// A task that may lead the player into a race: from the invitation over the board to the next level.
class RaceStartTask : public EventUnlockTask {
public:
    using EventUnlockTask::EventUnlockTask;

    // For a task that runs this one as a step of its own: it takes over when the player wants to play.
    std::function<void()> playCallback;

    void showRaceUnlockAlert();

protected:
    // Null when the task has completed for want of a board.
    RaceChallengeAlertBase* showRaceAlert(bool needsStart);
    void updateLeftItems() const;

private:
    void onRaceUnlockAlertClickStart();
    void onRaceChallengeAlertClickPlay();
};
