#include "events/streak/MainTaskStreakWin.h"

#include "data/DataManager.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "home/items/events/MainStreakWinItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

namespace {

StreakWinChallenge* streak() { return DataManager::currentUser()->getStreakWinChallenge(); }

}

bool MainTaskStreakWin::checkTaskEnable(MainLayerBase*) {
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
    const MainButtonLayer* bar = mainLayer->getButtonLayer();
    MainStreakWinItem* item = bar ? bar->getStreakWinItem() : nullptr;
    if (!item) return complete();
    streak()->synStage();
    item->playUpdateStageAnim();
    completeWithDelays(kShortDelay, kShortDelay);
}
