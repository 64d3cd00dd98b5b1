#include "store/PurchaseResult.h"

#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/app/AppPurchase.h"
#include "engine/app/Log.h"
#include "framework/core/QNDictionary.h"
#include "home/rewards/RewardsAlert.h"
#include "store/PayResultAlert.h"

namespace {

bool isAnyPending() {
    const quarn2d::QNDictionary* pending = DataManager::sharedAppPurchase()->getPendingTransactions();
    return pending && !pending->empty();
}

}

PurchaseResult PurchaseResult::of(IAPTransaction* transaction) {
    const IAPProductCfg* cfg = transaction ? transaction->getProductCfg() : nullptr;
    if (!cfg) return {};
    if (cfg->isLivesStoreUnlimited())
        return {Kind::Rewards, RewardsAlert::create(cfg->getRewards(), transaction->getQuantity(), true)};
    if (cfg->isCoinStorePack() || cfg->isCoinStoreCoin())
        return {Kind::Payment, PayResultAlert::createSuccess(transaction)};
    if (cfg->isSpecialOffer() || cfg->isHolidayPack() || cfg->isProductInMergeStore() || cfg->isSpecialMergeDiamond()) {
        notBuilt("SpecialOfferRewardsAlert: create(transaction)");
        return {Kind::Offer};
    }
    if (cfg->isPiggyBank()) {
        notBuilt("PiggyBankOpenAlert: create(transaction)");
        return {Kind::PiggyBank};
    }
    if (cfg->isGoldPass()) {
        notBuilt("GoldPassClaimAlert: createPurchase(transaction)");
        return {Kind::GoldPass};
    }
    return {};
}

PurchaseResult PurchaseResult::checkPendingTransaction() { return of(IAPCallback::grantNextPendingTransaction()); }

PurchaseResult PurchaseResult::checkPendingTransactions() {
    while (isAnyPending()) {
        if (const PurchaseResult result = checkPendingTransaction(); result.alert) return result;
    }
    return {};
}
