/*
 * Connects the home screen with the treasure collect: it presents the dialogs, hands them the
 * action that waits for the player, and ends a round that is over. Dismissing the main dialog
 * leads into the closing check, so a round that runs out while the dialog is up is ended right
 * after it.
 */
#include "events/collect/CollectButtons.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "events/boxes/CollectRewardBoxAlert.h"
#include "events/collect/CollectProgressItem.h"
#include "events/collect/CollectRewardSingleAlert.h"
#include "events/collect/TreasureCollectAlert.h"
#include "events/collect/TreasureMysteryAlert.h"
#include "framework/presentation/actions/QNCallFuncO.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

namespace {

TreasureCollect* event() { return DataManager::currentUser()->getTreasureCollect(); }

template <class Dialog> void showReward(HomeScreen* home, TreasureCollectItemCfg* stage, quarn2d::QNCallFuncO* done) {
    Dialog* dialog = home->present(Dialog::create(stage));
    // Without a dialog nobody would ever run the action, and whatever waits for it would wait on,
    // so it is executed here.
    dialog ? dialog->setOnCollectAction(done) : done->execute();
}

}

void showTreasureCollect(HomeScreen* home) {
    CollectDialog* dialog = nullptr;
    if (event()->isCompleteLevelAfterOpen()) {
        dialog = TreasureMysteryAlert::create();
    } else {
        dialog = TreasureCollectAlert::create();
    }
    if (!home->present(dialog)) return;
    dialog->playCallback = [home] { home->quickPlayAction(); };
    dialog->didDismissCallback = [home](quarn2d::QNAlertBase*) { checkCloseTreasureCollect(home); };
}

void showCollectBoxReward(HomeScreen* home, TreasureCollectItemCfg* stage, quarn2d::QNCallFuncO* done) {
    showReward<CollectRewardBoxAlert>(home, stage, done);
}

void showCollectGrandPrize(HomeScreen* home, TreasureCollectItemCfg* stage, quarn2d::QNCallFuncO* done) {
    showReward<CollectRewardSingleAlert>(home, stage, done);
}

void checkCloseTreasureCollect(HomeScreen* home) {
    // Gets past both tests only in the call that turns an open round into a closed one, so the
    // saving and the change to the bar happen once for each round.
    if (!event()->isOpen()) return;
    event()->checkClose();
    if (event()->isOpen()) return;
    event()->save();
    HomeBar* bar = home->getBar();
    // The bar may hold no such item, in which case only the data changes.
    if (CollectProgressItem* item = bar->getItemAs<CollectProgressItem>(MainMenuItemType::CollectProgress)) {
        item->updateCountdown();
        bar->collectProgressItemClosed();
    }
}
