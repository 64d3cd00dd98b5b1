/*
 * Starts the collection on the button and on the home screen together, marks the coins as shown,
 * and completes after set delays without listening for the animations' end.
 */
#include "store/piggy/MainTaskPiggyBank.h"

#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "store/piggy/MainPiggyItem.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

namespace {
// The bank's own animations: as it takes coins in, and as it becomes full.
constexpr float kCollectTime = 1.8f, kFillUpTime = 2.1f;

PiggyBankData* bank() { return DataManager::currentUser()->getPiggyBankData(); }
}

bool MainTaskPiggyBank::checkTaskEnable(HomeScreen* layer) {
    return layer && bank()->isUnlocked() && bank()->isOpen() && !bank()->isSynedItem();
}

void MainTaskPiggyBank::run() {
    const HomeBar* bar = checkTaskEnable(mainLayer) ? mainLayer->getBar() : nullptr;
    MainPiggyItem* button = bar ? bar->getItemAs<MainPiggyItem>(MainMenuItemType::Piggy) : nullptr;
    // Without a button the coins stay unsynced, so they can still be shown another time.
    if (!button) return complete();
    button->playCollectCoinAnim();
    mainLayer->playPiggyBankCoinCollectAnim();
    // Has to follow playCollectCoinAnim, which returns at once when the item is already synced.
    bank()->synCollectedNumItem();
    completeWithDelays(kShortDelay, bank()->isFull() ? kFillUpTime : kCollectTime);
}
