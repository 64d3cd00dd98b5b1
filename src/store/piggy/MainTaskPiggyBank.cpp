#include "store/piggy/MainTaskPiggyBank.h"

#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "home/items/offers/MainPiggyItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

namespace {
PiggyBankData* bank() { return DataManager::currentUser()->getPiggyBankData(); }
}

bool MainTaskPiggyBank::checkTaskEnable(MainLayerBase* layer) {
    return layer && bank()->isUnlocked() && bank()->isOpen() && !bank()->isSynedItem();
}

void MainTaskPiggyBank::run() {
    const MainButtonLayer* bar = checkTaskEnable(mainLayer) ? mainLayer->getButtonLayer() : nullptr;
    if (MainPiggyItem* button = bar ? bar->getPiggyItem() : nullptr) {
        button->playCollectCoinAnim();
        mainLayer->playPiggyBankCoinCollectAnim();
        bank()->synCollectedNumItem();
        rewardDelay = 0.3f;
        normalDelay = bank()->isFull() ? 2.1f : 1.8f;
    }
    complete();
}
