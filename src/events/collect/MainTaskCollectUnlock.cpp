/*
 * Plays the unlocking of a progress item that still shows as locked, then opens the event's alert
 * as its introduction, and completes at once if the bar, the open event or the locked item is
 * missing.
 */
#include "events/collect/MainTaskCollectUnlock.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "events/collect/CollectProgressItem.h"
#include "events/collect/TreasureCollectAlert.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

bool MainTaskCollectUnlock::checkTaskEnable(HomeScreen* layer) {
    const HomeBar* bar = layer ? layer->getBar() : nullptr;
    const auto* item = bar ? bar->getItemAs<CollectProgressItem>(MainMenuItemType::CollectProgress) : nullptr;
    return item && item->isDisplayLocked();
}

void MainTaskCollectUnlock::run() {
    if (!mainLayer || !mainLayer->getBar()) return complete();
    TreasureCollect* event = DataManager::currentUser()->getTreasureCollect();
    // Comes before isOpen, so that the answer is up to date.
    event->checkOpen();
    if (!event->isOpen() || !checkTaskEnable(mainLayer)) return complete();
    // Needs no null check: checkTaskEnable has just found the item.
    mainLayer->getBar()->getItemAs<CollectProgressItem>(MainMenuItemType::CollectProgress)->playUnlockAnim();
    after(1, [this] { introduceWith(TreasureCollectAlert::create()); });
}
