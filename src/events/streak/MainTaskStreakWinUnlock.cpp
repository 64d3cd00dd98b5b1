#include "events/streak/MainTaskStreakWinUnlock.h"

#include "data/DataManager.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "events/streak/StreakGiftAlert.h"
#include "home/items/events/MainStreakWinItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

namespace {

StreakWinChallenge* streak() { return DataManager::currentUser()->getStreakWinChallenge(); }

}

bool MainTaskStreakWinUnlock::checkTaskEnable(MainLayerBase*) { return !streak()->isOpenAndActive(); }

void MainTaskStreakWinUnlock::run() {
    MainButtonLayer* bar = mainLayer ? mainLayer->getButtonLayer() : nullptr;
    if (!bar || streak()->isOpenAndActive()) return complete();
    const bool showedLock = streak()->checkDisplay() && streak()->getType() == StreakWinType::RoyalGift;
    streak()->checkOpen();
    if (!streak()->isOpenAndActive()) return complete();

    if (showedLock && bar->getStreakWinItem()) {
        bar->getStreakWinItem()->playUnlockAnim();
        return after(0.9f, [this] { showStreakWinAlert(); });
    }
    bar->updateLeftItems();
    showStreakWinAlert();
}

void MainTaskStreakWinUnlock::showStreakWinAlert() { introduceWith(StreakGiftAlert::createFor(streak()->getType())); }
