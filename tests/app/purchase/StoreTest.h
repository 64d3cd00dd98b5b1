/*
 * Splits a purchase into payment and grant, so that a test can stop between the two. The events
 * chosen in the constructor leave their transactions in the inherited `objects`; the grant then
 * goes through IAPCallback.
 */
#pragma once

#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPTransaction.h"
#include "data/player/rewards/CoinData.h"
#include "tests/support/phone/ServiceTest.h"

// A player in the sample's store, where product 311 is a thousand coins.
class StoreTest : public ServiceTest {
protected:
    static constexpr const char* kJavaStore = "IAP/IAPManager";

    StoreTest() {
        listenTo(
            {kIAPCallbackEventPurchaseCompleted, kIAPCallbackEventPurchaseFailed, kIAPCallbackEventPurchaseDeferred});
    }

    static IAPManager* store() { return IAPManager::sharedInstance(); }
    static int coins() { return user()->getCoinData()->getCoinsReal(); }

    static void deliver(const std::string& product, const std::string& order) {
        Java::call(kJavaStore, "jniPurchaseCompleted", "(Ljava/lang/String;Ljava/lang/String;Z)V", product, order,
                   false);
    }
    // Paid, but not yet granted.
    IAPTransaction* pay(IAPProductID id, TAEventPay* record = nullptr) {
        // Without this, a transaction from an earlier purchase would be returned when the new one
        // brings no event.
        objects.clear();
        store()->purchaseProduct(store()->getProduct(id), record);
        wait();
        return objects.empty() ? nullptr : dynamic_cast<IAPTransaction*>(objects.back().get());
    }
    IAPTransaction* buy(IAPProductID id, TAEventPay* record = nullptr) {
        IAPTransaction* transaction = pay(id, record);
        // A null from pay is handed on as it is, and returned to the test.
        IAPCallback::handlePendingTransaction(transaction);
        return transaction;
    }
    static Texts grantAll() {
        Texts ids;
        // Grants until the callback has nothing more to give. Sorting the ids afterwards frees the
        // tests from the order of granting.
        while (IAPTransaction* next = IAPCallback::grantNextPendingTransaction())
            ids.push_back(next->getTransactionID()->getString());
        std::sort(ids.begin(), ids.end());
        return ids;
    }
};
