#include "store/MainTaskTransactions.h"

#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "store/PurchaseResult.h"

bool MainTaskTransactions::checkTaskEnable(MainLayerBase*) { return PurchaseResult::countPending() > 0; }

void MainTaskTransactions::run() {
    pendingBefore = PurchaseResult::countPending();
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
    PurchaseResult::countPending() == pendingBefore ? complete() : run();
}
