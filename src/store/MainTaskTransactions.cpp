#include "store/MainTaskTransactions.h"

#include "data/DataManager.h"
#include "data/app/AppPurchase.h"
#include "framework/core/QNDictionary.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "store/PurchaseResult.h"

namespace {

int countPending() {
    const quarn2d::QNDictionary* pending = DataManager::sharedAppPurchase()->getPendingTransactions();
    return pending ? static_cast<int>(pending->count()) : 0;
}

}

bool MainTaskTransactions::checkTaskEnable(MainLayerBase*) { return countPending() > 0; }

void MainTaskTransactions::run() {
    pendingBefore = countPending();
    if (!mainLayer || pendingBefore == 0) return complete();
    clear();

    const PurchaseResult result = PurchaseResult::checkPendingTransaction();
    if (!result.alert) return pendingTransactionCompleted();
    onCollected(result.alert, [this] { pendingTransactionCompleted(); });
    present(result.alert, Bar::Untouched);
}

void MainTaskTransactions::pendingTransactionCompleted() {
    if (MainButtonLayer* bar = mainLayer->getButtonLayer()) {
        bar->updateSettingsItem();
        bar->updateRightItems();
    }
    countPending() == pendingBefore ? complete() : run();
}
