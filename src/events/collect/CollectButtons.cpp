#include "events/collect/CollectButtons.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "events/boxes/CollectRewardBoxAlert.h"
#include "events/collect/CollectRewardSingleAlert.h"
#include "events/collect/TreasureCollectAlert.h"
#include "events/collect/TreasureMysteryAlert.h"
#include "framework/presentation/actions/QNCallFuncO.h"
#include "home/items/events/CollectProgressItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

namespace {

TreasureCollect* event() { return DataManager::currentUser()->getTreasureCollect(); }

template <class Dialog>
void showReward(MainLayerBase* home, TreasureCollectItemCfg* stage, quarn2d::QNCallFuncO* done) {
    Dialog* dialog = home->present(Dialog::create(stage));
    dialog ? dialog->setOnCollectAction(done) : done->execute();
}

}

void showTreasureCollect(MainLayerBase* home) {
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

void showCollectBoxReward(MainLayerBase* home, TreasureCollectItemCfg* stage, quarn2d::QNCallFuncO* done) {
    showReward<CollectRewardBoxAlert>(home, stage, done);
}

void showCollectGrandPrize(MainLayerBase* home, TreasureCollectItemCfg* stage, quarn2d::QNCallFuncO* done) {
    showReward<CollectRewardSingleAlert>(home, stage, done);
}

void checkCloseTreasureCollect(MainLayerBase* home) {
    if (!event()->isOpen()) return;
    event()->checkClose();
    if (event()->isOpen()) return;
    event()->save();
    MainButtonLayer* bar = home->getButtonLayer();
    if (CollectProgressItem* item = bar->getCollectProgressItem()) {
        item->updateCountdown();
        bar->collectProgressItemClosed();
    }
}
