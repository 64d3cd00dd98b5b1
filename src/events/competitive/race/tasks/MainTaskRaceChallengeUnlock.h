#pragma once

#include "events/competitive/race/tasks/RaceStartTask.h"

// Opens a race when one is due, and invites the player to its first round.
class MainTaskRaceChallengeUnlock : public RaceStartTask {
public:
    MainTaskRaceChallengeUnlock(HomeScreen* layer, Callback completed)
        : RaceStartTask(MainTaskType::RaceChallengeUnlock, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    bool isEmpty() const override;
    void run() override;

private:
    void checkRaceOpen();
};
