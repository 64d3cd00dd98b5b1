#include "store/piggy/MainTaskPiggyBank.h"

#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "home/items/offers/MainPiggyItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

namespace {
// The bank's own animations: as it takes coins in, and as it becomes full.
constexpr float kCollectTime = 1.8f, kFillUpTime = 2.1f;

PiggyBankData* bank() { return DataManager::currentUser()->getPiggyBankData(); }
}

bool MainTaskPiggyBank::checkTaskEnable(MainLayerBase* layer) {
    return layer && bank()->isUnlocked() && bank()->isOpen() && !bank()->isSynedItem();
}

void MainTaskPiggyBank::run() {
    const MainButtonLayer* bar = checkTaskEnable(mainLayer) ? mainLayer->getButtonLayer() : nullptr;
    MainPiggyItem* button = bar ? bar->getPiggyItem() : nullptr;
    if (!button) return complete();
    button->playCollectCoinAnim();
    mainLayer->playPiggyBankCoinCollectAnim();
    bank()->synCollectedNumItem();
    completeWithDelays(kShortDelay, bank()->isFull() ? kFillUpTime : kCollectTime);
}
