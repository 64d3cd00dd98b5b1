/*
 * Tries to open a round of the win streak and, if one is then active, introduces the dialog for
 * its type. A button that showed the royal lock plays its unlocking first; otherwise the left
 * items are refreshed and the dialog follows at once.
 */
#include "events/streak/MainTaskStreakWinUnlock.h"

#include "data/DataManager.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "events/streak/MainStreakWinItem.h"
#include "events/streak/StreakGiftAlert.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

namespace {

StreakWinChallenge* streak() { return DataManager::currentUser()->getStreakWinChallenge(); }

}

bool MainTaskStreakWinUnlock::checkTaskEnable(HomeScreen*) { return !streak()->isOpenAndActive(); }

void MainTaskStreakWinUnlock::run() {
    HomeBar* bar = mainLayer ? mainLayer->getBar() : nullptr;
    if (!bar || streak()->isOpenAndActive()) return complete();
    // Read before checkOpen, which can start the round and with it change what these calls return.
    const bool showedLock = streak()->checkDisplay() && streak()->getType() == StreakWinType::RoyalGift;
    streak()->checkOpen();
    if (!streak()->isOpenAndActive()) return complete();

    auto* item = bar->getItemAs<MainStreakWinItem>(MainMenuItemType::StreakWin);
    if (showedLock && item) {
        item->playUnlockAnim();
        return after(0.9f, [this] { showStreakWinAlert(); });
    }
    bar->updateLeftItems();
    showStreakWinAlert();
}

void MainTaskStreakWinUnlock::showStreakWinAlert() { introduceWith(StreakGiftAlert::createFor(streak()->getType())); }
