// The store's answers. The granting is in IAPGranting.cpp.

#include "app/purchase/IAPCallback.h"

#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/app/AppPurchase.h"
#include "data/player/UserData.h"
#include "framework/core/QNArray.h"
#include "framework/core/events/QNEventCenter.h"
#include "merge/model/MergeData.h"

#include <iterator>

using namespace quarn2d;

namespace {

// By IAPErrorCode.
constexpr const char* kErrorNames[] = {"Unknow",           "UserCancel",      "SystemDisable",   "InvalidProduct",
                                       "ConnectionFailed", "RestoreFailed",   "ProductRewarded", "ValidateFailed",
                                       "ValidateCancel",   "ItemAlreadyOwned"};

void post(const char* event, Ref* object = nullptr) { QNEventCenter::sharedInstance()->postEvent(event, object); }

// The manager keeps only the record of the purchase started last, which may be for another product
// than the one delivered now. It is attached only on a match; without one, reportPayment later
// makes a record of its own.
void storeAsPending(IAPTransaction* transaction) {
    transaction->setIsPending(true);
    TAEventPay* record = IAPManager::sharedInstance()->getEventPay();
    if (record && record->isSameProduct(transaction->getProduct())) transaction->setEventPay(record);
    DataManager::sharedAppPurchase()->addPending(transaction);
}

}

void IAPCallback::updateAllPricesCompleted() {
    IAPManager::sharedInstance()->setIsUpdatingPrices(false);
    IAPManager::sharedInstance()->setDidUpdatePrices();
    post(kIAPCallbackEventUpdateAllPricesCompleted);
}

// The mark that prices have been updated is left alone, so a success earlier in this run still
// counts. Clearing the other flag lets the next request through.
void IAPCallback::updateAllPricesFailed() {
    IAPManager::sharedInstance()->setIsUpdatingPrices(false);
    post(kIAPCallbackEventUpdateAllPricesFailed);
}

void IAPCallback::purchaseCompleted(const RefVector<IAPTransaction>& order) {
    RefVector<IAPTransaction> accepted;
    for (IAPTransaction* transaction : order) {
        if (transaction->getProduct()) accepted.append(transaction);
    }
    // An order that has brought nothing stays unknown, so that it can still be delivered to a later version.
    if (accepted.empty()) return;

    // One write holds the order and all that is owed for it: either the next run knows both, or neither.
    for (IAPTransaction* transaction : accepted) storeAsPending(transaction);
    // The first of the whole order, not of the accepted ones, because it carries the plain order
    // id by which a repeated delivery is recognised. If only the second product is known, the
    // order is still recorded under that plain id.
    DataManager::sharedAppPurchase()->addPurchased(order.front());
    DataManager::saveAppData();

    // A listener may grant at once, which takes the transaction off the pending list. So the
    // announcements wait until the whole order has been stored and saved.
    for (IAPTransaction* transaction : accepted) post(kIAPCallbackEventPurchaseCompleted, transaction);
}

void IAPCallback::purchaseFailed(IAPProduct* product, IAPErrorCode error) {
    if (error != IAPErrorCode::UserCancel) post(kIAPCallbackEventPurchaseFailed, product);
}

void IAPCallback::purchaseDeferred(IAPProduct*) { post(kIAPCallbackEventPurchaseDeferred); }

void IAPCallback::restorePurchaseCompleted(const RefVector<IAPTransaction>& transactions) {
    // Listeners get null when the store returned no transactions, and an empty array when it
    // returned some but no land was completed.
    QNArray* lands = transactions.empty() ? nullptr : QNArray::create();
    for (IAPTransaction* transaction : transactions) {
        const IAPProductCfg* cfg = transaction->getProductCfg();
        if (cfg && cfg->isMergeLand() && MergeData::current()->completeLandTransaction(transaction))
            lands->add(transaction);
    }
    post(kIAPCallbackEventRestorePurchaseCompleted, lands);
}

void IAPCallback::restorePurchaseFailed(IAPErrorCode) { post(kIAPCallbackEventRestorePurchaseFailed); }

const char* IAPCallback::errorCodeName(IAPErrorCode error) {
    // The number may come unchecked from Java. As an unsigned index a negative one becomes huge,
    // so a single comparison covers both ends: -1 and 12 both give the first name.
    const auto index = static_cast<std::size_t>(error);
    return kErrorNames[index < std::size(kErrorNames) ? index : 0];
}
