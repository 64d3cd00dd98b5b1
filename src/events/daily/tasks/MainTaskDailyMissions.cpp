/*
 * Plays the flight for the reminders gained since the last synchronisation, then synchronises,
 * which is also what turns checkTaskEnable off until the number changes again.
 */
#include "events/daily/tasks/MainTaskDailyMissions.h"

#include "data/DataManager.h"
#include "data/daily/DailyMissionsData.h"
#include "data/player/UserData.h"
#include "ui/home/HomeScreen.h"

namespace {

DailyMissionsData* missions() { return DataManager::currentUser()->getDailyMissionsData(); }

}

bool MainTaskDailyMissions::checkTaskEnable(HomeScreen*) {
    return missions()->isOpen() && !missions()->checkIsSynedReminderNum();
}

void MainTaskDailyMissions::run() {
    if (!checkTaskEnable(mainLayer) || !mainLayer) return complete();
    // The delta is read first, because synReminderNum settles it.
    mainLayer->playDailyMissionsCollectAnim(missions()->getDeltaReminderNum());
    missions()->synReminderNum();
    completeWithDelays(kShortDelay, kFlightDelay);
}
