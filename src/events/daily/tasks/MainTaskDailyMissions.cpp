#include "events/daily/tasks/MainTaskDailyMissions.h"

#include "data/DataManager.h"
#include "data/daily/DailyMissionsData.h"
#include "data/player/UserData.h"
#include "home/scene/MainLayerBase.h"

namespace {

DailyMissionsData* missions() { return DataManager::currentUser()->getDailyMissionsData(); }

}

bool MainTaskDailyMissions::checkTaskEnable(MainLayerBase*) {
    return missions()->isOpen() && !missions()->checkIsSynedReminderNum();
}

void MainTaskDailyMissions::run() {
    starsFly = checkTaskEnable(mainLayer) && mainLayer;
    if (starsFly) {
        mainLayer->playDailyMissionsCollectAnim(missions()->getDeltaReminderNum());
        missions()->synReminderNum();
    }
    complete();
}
