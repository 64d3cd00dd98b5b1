/*
 * Works through pending purchases one at a time: run() handles one, waits for its alert if there
 * is one, and is called again from pendingTransactionCompleted() until none is left or the number
 * stops changing.
 */
#include "store/MainTaskTransactions.h"

#include "store/PurchaseResult.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

bool MainTaskTransactions::checkTaskEnable(HomeScreen*) { return PurchaseResult::countPending() > 0; }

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
    if (HomeBar* bar = mainLayer->getBar()) {
        bar->updateSettingsItem();
        bar->updateRightItems();
    }
    // Guards against an endless round: if 3 were pending and 3 still are, the task ends; if 2 are
    // left, run() goes on.
    PurchaseResult::countPending() == pendingBefore ? complete() : run();
}
