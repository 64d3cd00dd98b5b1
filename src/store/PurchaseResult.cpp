/*
 * Picks the dialog that fits a granted purchase and works through purchases left pending. The
 * granting itself is done by IAPCallback, whose transaction goes straight into of, so a dialog is
 * made only after its goods have been granted.
 */
#include "store/PurchaseResult.h"

#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/app/AppPurchase.h"
#include "framework/core/QNDictionary.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "rewards/RewardsAlert.h"
#include "store/PayResultAlert.h"
#include "store/goldpass/GoldPassClaimAlert.h"
#include "store/piggy/PiggyBankOpenAlert.h"

// The first matching kind decides, so the order of the tests matters for a product that answers to
// several. A null transaction, as when nothing was granted, gives the empty result.
PurchaseResult PurchaseResult::of(IAPTransaction* transaction) {
    const IAPProductCfg* cfg = transaction ? transaction->getProductCfg() : nullptr;
    if (!cfg) return {};
    if (cfg->isLivesStoreUnlimited())
        return {Kind::Rewards, RewardsAlert::create(cfg->getRewards(), transaction->getQuantity(), true)};
    if (cfg->isCoinStorePack() || cfg->isCoinStoreCoin())
        return {Kind::Payment, PayResultAlert::createSuccess(transaction)};
    if (cfg->isSpecialOffer() || cfg->isHolidayPack() || cfg->isProductInMergeStore() || cfg->isSpecialMergeDiamond())
        return {Kind::Offer, SpecialOfferRewardsAlert::create(transaction)};
    if (cfg->isPiggyBank()) return {Kind::PiggyBank, PiggyBankOpenAlert::create(transaction)};
    if (cfg->isGoldPass()) return {Kind::GoldPass, GoldPassClaimAlert::createPurchase(transaction)};
    return {};
}

int PurchaseResult::countPending() {
    const quarn2d::QNDictionary* pending = DataManager::sharedAppPurchase()->getPendingTransactions();
    return pending ? static_cast<int>(pending->count()) : 0;
}

PurchaseResult PurchaseResult::checkPendingTransaction() { return of(IAPCallback::grantNextPendingTransaction()); }

PurchaseResult PurchaseResult::checkPendingTransactions() {
    // With three pending and no dialog for the first, the second is granted and returned, and the
    // third stays pending for the next call. Each pass must lower the count, or the loop would not
    // end.
    while (countPending() > 0) {
        if (const PurchaseResult result = checkPendingTransaction(); result.alert) return result;
    }
    return {};
}
