/*
 * Shows the wheel's dialog when the spin data allow it and the Firebase switch is on, and counts
 * the pop-up only if the dialog has really been shown.
 */
#include "events/daily/tasks/MainTaskLuckySpin.h"

#include "app/analytics/FirebaseConfig.h"
#include "data/DataManager.h"
#include "data/daily/SpinData.h"
#include "data/player/UserData.h"
#include "events/daily/spin/LuckySpinAlert.h"

namespace {

SpinData* spins() { return DataManager::currentUser()->getSpinData(); }

}

bool MainTaskLuckySpin::checkTaskEnable(HomeScreen*) { return spins()->shouldAutoPopup(); }

// checkTaskEnable leaves the switch out; it is asked here.
bool MainTaskLuckySpin::isEmpty() const {
    return !spins()->shouldAutoPopup() || !FirebaseConfig::isVideoAdLuckySpinAutoPopup();
}

void MainTaskLuckySpin::run() {
    if (!mainLayer || isEmpty()) return complete();
    if (showUntilGone(LuckySpinAlert::create())) spins()->didAutoPopup();
}
