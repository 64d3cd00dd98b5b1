#pragma once

#include "data/saves/SavedData.h"
#include "framework/core/QNDictionary.h"

#include <string>

class IAPTransaction;

// The orders that were accepted, so that none is paid out twice, and those whose goods are still to be granted.
// Transactions without an id are ignored.
class AppPurchase : public SavedData {
public:
    using SavedData::SavedData;

    bool isEmpty() const;
    bool isOnlyOnePurchase() const { return purchased && purchased->count() == 1; }
    bool isAlreadyRewarded(IAPTransaction* transaction) const;
    bool isAlreadyRewarded(const std::string& transactionID) const;
    // For an order that has come without an id.
    std::string newTransactionID() const;
    void addPurchased(IAPTransaction* transaction) { add(purchased, transaction); }
    void removePurchased(IAPTransaction* transaction);

    // Transactions by their id. Null before the first.
    quarn2d::QNDictionary* getPendingTransactions() const { return pending; }
    void addPending(IAPTransaction* transaction) { add(pending, transaction); }
    void removePending(IAPTransaction* transaction);
    void removePending(const std::string& transactionID) { remove(pending, transactionID); }

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    void add(RefPtr<quarn2d::QNDictionary>& transactions, IAPTransaction* transaction);
    void remove(quarn2d::QNDictionary* transactions, const std::string& transactionID);

    RefPtr<quarn2d::QNDictionary> purchased;
    RefPtr<quarn2d::QNDictionary> pending;
};
