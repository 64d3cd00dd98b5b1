#pragma once

#include "ui/home/EarningsTask.h"

class TreasureChallengeLayer;

// Shows in the treasure room what levels have earned: keys, medals, the box once it is full, and at the end of the
// season the cup. A full box always comes before the cup.
class MainTaskChallengeBox : public EarningsTask {
public:
    MainTaskChallengeBox(HomeScreen* layer, Callback completed)
        : EarningsTask(MainTaskType::ChallengeBox, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;

    void onTreasureChallengeLayerDidCollectKey();
    void onTreasureChallengeLayerDidCollectMedal();
    void onTreasureChallengeLayerOpenBoxCompleted();

private:
    enum class Stage { Flights, BoxDue, Box, Cup };

    TreasureChallengeLayer* room() const;
    void openChallengeBox();
    void checkEndCupChallenge();
    void openChallenegCup();
    void endUnlessActive();

    Stage stage = Stage::Flights;
};
