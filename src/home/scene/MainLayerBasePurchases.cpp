// Purchases that complete while no dialog is there to take them. A feature's result stands in its own folder, and has a
// row here.

#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "framework/core/events/QNEvent.h"
#include "home/rewards/RewardsAlert.h"
#include "home/scene/MainLayerBase.h"
#include "home/tasks/MainTaskController.h"
#include "offers/OfferButtons.h"
#include "store/PayResultAlert.h"
#include "ui/words/Timing.h"

namespace {

// The dialog that has sold it acts sooner.
constexpr float kPurchaseDelay = 0.2f;

void show(MainLayerBase* home, quarn2d::QNAlertBase* alert) {
    if (alert) alert->showInNode(home);
}

void showUnlimitedLives(MainLayerBase* home, IAPTransaction* bought) {
    show(home, RewardsAlert::create(bought->getProductCfg()->getRewards(), bought->getQuantity(), true));
}

void showPayment(MainLayerBase* home, IAPTransaction* bought) { show(home, PayResultAlert::createSuccess(bought)); }

struct PurchaseRow {
    bool (IAPProductCfg::*isKind)() const;
    // The goods are granted by then.
    void (*showResult)(MainLayerBase* home, IAPTransaction* bought);
};

constexpr PurchaseRow kResults[] = {
    // The stores.
    {&IAPProductCfg::isLivesStoreUnlimited, showUnlimitedLives},
    {&IAPProductCfg::isCoinStorePack, showPayment},
    {&IAPProductCfg::isCoinStoreCoin, showPayment},

    // Offers and holiday sales.
    {&IAPProductCfg::isSpecialOffer, showOfferResult},
    {&IAPProductCfg::isPiggyBank, showOfferResult},
    {&IAPProductCfg::isGoldPass, showOfferResult},
    {&IAPProductCfg::isHolidayPack, showOfferResult},

    // The merge map.
    {&IAPProductCfg::isProductInMergeStore, showOfferResult},
    {&IAPProductCfg::isSpecialMergeDiamond, showOfferResult},
    {&IAPProductCfg::isMergeLand,
     [](MainLayerBase* home, IAPTransaction* land) { home->completeLandTransaction(land); }},
};

}

void MainLayerBase::purchaseCompleted(quarn2d::QNEvent* event) {
    const RefPtr<IAPTransaction> transaction = dynamic_cast<IAPTransaction*>(event->getUserData());
    if (!transaction) return;
    isHandlingPurchase = true;
    runAfter(this, kPurchaseDelay, [this, transaction] { purchaseCompletedCallback(transaction); });
}

void MainLayerBase::purchaseCompletedCallback(IAPTransaction* transaction) {
    isHandlingPurchase = false;
    const IAPProductCfg* product = transaction->getProductCfg();
    if (!product || !transaction->isPending() || isDisplayingPopup() || !taskController->isCompletedAllTasks()) return;

    IAPCallback::freezeCounters(transaction);
    IAPCallback::handlePendingTransaction(transaction);
    for (const PurchaseRow& row : kResults) {
        if ((product->*row.isKind)()) return row.showResult(this, transaction);
    }
}
