#include "events/daily/tasks/MainTaskDailyBonus.h"

#include "data/DataManager.h"
#include "data/daily/DailyData.h"
#include "data/player/UserData.h"
#include "events/daily/bonus/DailyBonusAlert.h"

bool MainTaskDailyBonus::isEmpty() const {
    DailyData* daily = DataManager::currentUser()->getDailyData();
    // The button begins a new week as well, but offers may have crowded it out of the bar.
    daily->updateDailyStatus();
    return !daily->canAutoShow();
}

void MainTaskDailyBonus::run() {
    if (!mainLayer || isEmpty()) return complete();
    if (showUntilGone(DailyBonusAlert::create())) DataManager::currentUser()->getDailyData()->autoShow();
}
