/*
 * Leads from a purchase to the dialog that shows its goods. `sell` installs its own `granted`
 * handler, which builds the rewards dialog from the transaction and passes it to `showPurchase`.
 * By default that ends in `giveWayTo`, which uses the flow and so needs `sell` to have run.
 */
#include "offers/OfferAlert.h"

#include "engine/base/Tell.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "store/coins/CoinStoreAlert.h"

void OfferAlert::sell(PurchaseFlow::Terms terms) {
    terms.granted = [this](IAPTransaction* bought) {
        if (SpecialOfferRewardsAlert* rewards = SpecialOfferRewardsAlert::create(bought)) showPurchase(rewards);
    };
    purchases = PurchaseFlow::attach(this, std::move(terms));
}

void OfferAlert::giveWayTo(SpecialOfferRewardsAlert* rewards) {
    // Comes before the dismissal, so that the parent is already the store's opener when this
    // dialog leaves.
    skipCoinStore();
    purchases->handOver(rewards);
    dismissWithPurchase(rewards);
}

void OfferAlert::skipCoinStore() {
    if (const RefPtr store = dynamic_cast<CoinStoreAlert*>(getParentAlert())) setParentAlert(store->getParentAlert());
}

void OfferAlert::dismissWithPurchase(SpecialOfferRewardsAlert* rewards) {
    tell(willDismissWithPurchaseCallback, this, rewards);
    dismiss();
}
