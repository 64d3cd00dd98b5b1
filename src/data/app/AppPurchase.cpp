/*
 * Keeps two tables of purchase transactions by their id, the accepted ones and the pending ones,
 * and carries both to and from the save. Each table is null until something is added or read, so
 * every path here has to bear a null table. Additions and removals report the change through
 * dataChanged. After a read, didRead puts the accepted transactions back into their settled state.
 */
#include "data/app/AppPurchase.h"

#include "app/purchase/IAPTransaction.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNString.h"
#include "framework/core/coding/QNCoder.h"

using namespace quarn2d;

namespace {

// Null and empty count the same, so callers need not tell a table that was never made from one
// that was emptied.
bool holdsAny(const QNDictionary* transactions) { return transactions && !transactions->empty(); }

// Null transactions and null ids both give the empty text, which the callers take as the sign to
// do nothing.
std::string idOf(const IAPTransaction* transaction) {
    return transaction && transaction->getTransactionID() ? transaction->getTransactionID()->getString() : "";
}

// A missing key gives null and not an empty table. Values that are no QNCoder are skipped, so one
// odd entry does not cost the others.
RefPtr<QNDictionary> readTransactions(const QNDictionary* stored) {
    if (!stored) return nullptr;
    RefPtr<QNDictionary> transactions = makeRef<QNDictionary>();
    for (const auto& [id, value] : *stored) {
        auto* coder = dynamic_cast<QNCoder*>(value.get());
        if (!coder) continue;
        RefPtr<IAPTransaction> transaction = makeRef<IAPTransaction>();
        transaction->initWithCoder(coder);
        transactions->set(transaction, id);
    }
    return transactions;
}

// Serves both directions. The key is claimed even when an empty table leaves nothing to write.
// Reading assigns the table in any case, so a key that is absent from the save resets it to null.
void describeTransactions(SavedFields& fields, const char* key, RefPtr<QNDictionary>& transactions) {
    fields.claim(key);
    if (fields.isReading()) {
        transactions = readTransactions(fields.getDictionary()->tryToGetDictionaryValue(key));
    } else if (holdsAny(transactions)) {
        QNCoder::encodeDictionaryForKey(transactions, key, fields.getDictionary());
    }
}

}

void AppPurchase::describe(SavedFields& fields) {
    describeTransactions(fields, "1", purchased);
    describeTransactions(fields, "2", pending);
}

void AppPurchase::didRead() {
    if (!purchased) return;
    // The cast is unchecked. It holds because readTransactions and add put nothing but
    // IAPTransaction into the table.
    for (const auto& [id, transaction] : *purchased)
        static_cast<IAPTransaction*>(transaction.get())->setIsPending(false);
}

bool AppPurchase::isEmpty() const { return !holdsAny(purchased) && !holdsAny(pending); }

bool AppPurchase::isAlreadyRewarded(IAPTransaction* transaction) const { return isAlreadyRewarded(idOf(transaction)); }

// Looks only at the accepted table, so a pending transaction does not count as rewarded.
bool AppPurchase::isAlreadyRewarded(const std::string& transactionID) const {
    return !transactionID.empty() && purchased && purchased->contains(transactionID);
}

std::string AppPurchase::newTransactionID() const {
    std::string id;
    // With "unnamed.1" and "unnamed.2" accepted it gives "unnamed.3". The id is not reserved:
    // until a transaction is added under it, a second call gives the same one.
    for (int number = 1; id.empty() || isAlreadyRewarded(id); ++number) id = "unnamed." + std::to_string(number);
    return id;
}

void AppPurchase::removePurchased(IAPTransaction* transaction) {
    if (const std::string id = idOf(transaction); !id.empty()) remove(purchased, id);
}

void AppPurchase::removePending(IAPTransaction* transaction) {
    if (const std::string id = idOf(transaction); !id.empty() && holdsAny(pending)) remove(pending, id);
}

// The table comes as a reference to the member, so that one made here on first use stays in the
// object.
void AppPurchase::add(RefPtr<QNDictionary>& transactions, IAPTransaction* transaction) {
    const std::string id = idOf(transaction);
    if (id.empty()) return;
    if (!transactions) transactions = makeRef<QNDictionary>();
    transactions->set(transaction, id);
    dataChanged();
}

// Reports a change even when the id was not in the table; only a null table ends without a report.
void AppPurchase::remove(QNDictionary* transactions, const std::string& transactionID) {
    if (!transactions) return;
    transactions->remove(transactionID);
    dataChanged();
}
