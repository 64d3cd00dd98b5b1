#include "events/daily/tasks/MainTaskDailyBonus.h"

#include "data/DataManager.h"
#include "data/daily/DailyData.h"
#include "data/player/UserData.h"
#include "events/daily/bonus/DailyBonusAlert.h"

bool MainTaskDailyBonus::isEmpty() const { return !DataManager::currentUser()->getDailyData()->canAutoShow(); }

void MainTaskDailyBonus::run() {
    if (!mainLayer || isEmpty()) return complete();
    if (showUntilGone(DailyBonusAlert::create())) DataManager::currentUser()->getDailyData()->autoShow();
}
