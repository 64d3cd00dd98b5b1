/*
 * Brings the streak button up to date when the stage shown lags behind the player's. A higher
 * stage is handed to the home screen's collect animation; otherwise the stage is synchronised here
 * and the button plays the change itself. Without a screen or button the task completes at once,
 * so the tasks after it are not held up.
 */
#include "events/streak/MainTaskStreakWin.h"

#include "data/DataManager.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "events/streak/MainStreakWinItem.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

namespace {

StreakWinChallenge* streak() { return DataManager::currentUser()->getStreakWinChallenge(); }

}

bool MainTaskStreakWin::checkTaskEnable(HomeScreen*) {
    if (!streak()->isOpenAndActive()) return false;
    streak()->checkLevelFailed();
    return !streak()->isSyned();
}

void MainTaskStreakWin::run() {
    if (!mainLayer || streak()->isSyned() || !streak()->isOpenAndActive()) return complete();
    if (streak()->getStage() > streak()->getStageDisplay()) {
        mainLayer->playStreakWinCollectAnim();
        return completeWithDelays(kShortDelay, kFlightDelay);
    }
    const HomeBar* bar = mainLayer->getBar();
    MainStreakWinItem* item = bar ? bar->getItemAs<MainStreakWinItem>(MainMenuItemType::StreakWin) : nullptr;
    if (!item) return complete();
    // Comes before the animation, because the button picks its stage from getStageDisplay.
    streak()->synStage();
    item->playUpdateStageAnim();
    completeWithDelays(kShortDelay, kShortDelay);
}
