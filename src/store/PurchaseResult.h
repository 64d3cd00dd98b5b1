#pragma once

class IAPTransaction;

namespace quarn2d {
class QNAlertBase;
}

// The dialog that shows a granted purchase, made but not yet shown. It grants nothing: it flies the goods to their
// counters, which catch up as they land.
struct PurchaseResult {
    enum class Kind { None, Rewards, Payment, Offer, PiggyBank, GoldPass };

    // A land has none.
    static PurchaseResult of(IAPTransaction* transaction);

    // How many purchases are paid for and wait to be granted.
    static int countPending();
    // Grants the first purchase that is still waiting, as after a game that ended too early. There is no dialog when
    // there was no such purchase, or when it needs none.
    static PurchaseResult checkPendingTransaction();
    // The same, again and again until one has a dialog or none is left.
    static PurchaseResult checkPendingTransactions();

    // The others are small enough to be shown over the dialog that has found them.
    bool takesTheScreen() const { return kind == Kind::Offer || kind == Kind::PiggyBank || kind == Kind::GoldPass; }

    Kind kind = Kind::None;
    quarn2d::QNAlertBase* alert = nullptr;
};
