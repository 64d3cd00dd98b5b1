#pragma once

#include "offers/tasks/OfferTask.h"

class MainLayer;
enum class MissionID;

// Opens the daily missions when the player has reached their level, and shows them. After a Go it follows the player to
// wherever the mission is done, so that the next pop-up waits until that is over.
class MainTaskDailyMissionsAlert : public OfferTask {
public:
    MainTaskDailyMissionsAlert(HomeScreen* layer, Callback completed)
        : OfferTask(MainTaskType::DailyMissionsAlert, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;

private:
    void showDailyMissionsAlert();
    void goToMission(MissionID mission);

    void showLevelBeginAlert();
    void showComingSoonAlert();
    void missionBuilding();
    void offerSlotToBuild(const MainLayer* room);
    void showCrownNotEnoughAlert();
    void showLuckySpinAlert();
    void showRaceUnlockAlert();

    RefPtr<MainTaskBase> raceStart;
};
