#pragma once

#include "events/competitive/race/tasks/RaceStartTask.h"

// Shows the board of a won round, hands out its box, and offers what follows: the next round, or the race's end.
class MainTaskRaceChallengeClaim : public RaceStartTask {
public:
    MainTaskRaceChallengeClaim(HomeScreen* layer, Callback completed)
        : RaceStartTask(MainTaskType::RaceChallengeClaim, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;

private:
    void showBoard(bool needsStart);
    void rewardsDidCollect();
};
