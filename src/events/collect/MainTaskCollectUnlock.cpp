#include "events/collect/MainTaskCollectUnlock.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "events/collect/TreasureCollectAlert.h"
#include "home/items/events/CollectProgressItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

bool MainTaskCollectUnlock::checkTaskEnable(MainLayerBase* layer) {
    const MainButtonLayer* bar = layer ? layer->getButtonLayer() : nullptr;
    return bar && bar->getCollectProgressItem() && bar->getCollectProgressItem()->isDisplayLocked();
}

void MainTaskCollectUnlock::run() {
    if (!mainLayer || !mainLayer->getButtonLayer()) return complete();
    TreasureCollect* event = DataManager::currentUser()->getTreasureCollect();
    event->checkOpen();
    if (!event->isOpen() || !checkTaskEnable(mainLayer)) return complete();
    mainLayer->getButtonLayer()->getCollectProgressItem()->playUnlockAnim();
    after(1, [this] { introduceWith(TreasureCollectAlert::create()); });
}
