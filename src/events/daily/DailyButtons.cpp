#include "events/daily/DailyButtons.h"

#include "events/competitive/race/RaceButton.h"
#include "events/daily/bonus/DailyBonusAlert.h"
#include "events/daily/missions/DailyMissionsAlert.h"
#include "events/daily/missions/MissionPlace.h"
#include "events/daily/spin/LuckySpinAlert.h"
#include "ui/home/HomeScreen.h"

namespace {

void goToMission(HomeScreen* home, MissionID mission) {
    switch (placeOfMission(mission)) {
    case MissionPlace::Nowhere:
        return;
    case MissionPlace::Level:
        return home->quickPlayAction();
    case MissionPlace::Room:
        home->missionBuilding();
        return;
    case MissionPlace::LuckySpin:
        return showSpinAlert(home);
    case MissionPlace::CoinStore:
        return home->showCoinStoreAlert();
    case MissionPlace::Race:
        return showRaceUnlockAlert(home);
    }
}

}

void showDailyBonusAlert(HomeScreen* home) { home->present(DailyBonusAlert::create()); }

void showSpinAlert(HomeScreen* home) { home->present(LuckySpinAlert::create()); }

void showDailyMissionsAlert(HomeScreen* home) {
    DailyMissionsAlert* alert = DailyMissionsAlert::create();
    if (!alert) return;
    alert->didDismissCallback = [home, alert](quarn2d::QNAlertBase*) {
        goToMission(home, alert->getDismissMissionID());
    };
    home->present(alert);
}
