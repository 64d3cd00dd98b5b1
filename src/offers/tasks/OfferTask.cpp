/*
 * Keeps a sale's task alive until the player has closed the dialog or collected the goods. The
 * callbacks are attached before a dialog is shown. When it gives way to a dialog with goods,
 * awaitGoods() lets go of the first and ties the end of the task to the second.
 */
#include "offers/tasks/OfferTask.h"

#include "data/offers/holiday/HolidayOffer.h"
#include "offers/LiveOffer.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/valentine/ValentineOfferAlert.h"
#include "offers/valentine/ValentineOpenAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/goldpass/GoldPassClaimAlert.h"
#include "ui/home/HomeScreen.h"

void OfferTask::showHolidayOffer(HolidayOffer* data, std::optional<LiveOffer> offer) {
    if (!offer || !data->shouldAutoPopup()) return complete();
    HolidayOfferAlert* alert = createHomeOfferAlert(*offer);
    followPurchase(alert, alert);
    if (showUntilGone(alert, &Alert::didCloseCallback)) data->didAutoPopup();
}

void OfferTask::showCoinStoreAlert() {
    CoinStoreAlert* store = CoinStoreAlert::create(StoreSource::Home);
    on(store, &CoinStoreAlert::willDismissWithAlertCallback, [this, store](Alert*, Alert* next) {
        // The offer replaces the store on screen, yet the store is the dialog that the task
        // opened, so it is the one to release later.
        if (auto* offer = dynamic_cast<OfferAlert*>(next)) return followPurchase(offer, store);
        // The free coins of a video only cover the store, which comes back.
        if (store->dismissWithRewardsAlert() && next->getParentAlert() != store) awaitGoods(next, store);
    });
    showUntilGone(store, &Alert::didCloseCallback);
}

void OfferTask::followPurchase(OfferAlert* offer, Alert* opened) {
    const auto handOver = [this, opened](Alert*, Alert* goods) { awaitGoods(goods, opened); };
    on(offer, &OfferAlert::willDismissWithPurchaseCallback, handOver);
    // The gift box is reported through a callback of its own, apart from purchases.
    on(dynamic_cast<ValentineOfferAlert*>(offer), &ValentineOfferAlert::didDismissWithRewardsCallback, handOver);
}

void OfferTask::awaitGoods(Alert* goods, Alert* opened) {
    if (!goods) return;
    // Released first, or the end of the old dialog could finish the task while the goods are still
    // waiting.
    release(opened);
    onCollected(goods, completing());
}

void OfferTask::onCollected(Alert* goods, const std::function<void()>& next) {
    // Dialogs with a claim callback count as done at the claim, all others when dismissed.
    if (auto* rewards = dynamic_cast<SpecialOfferRewardsAlert*>(goods)) {
        on(rewards, &SpecialOfferRewardsAlert::claimAllRewardsCallback, next);
    } else if (auto* box = dynamic_cast<ValentineOpenAlert*>(goods)) {
        on(box, &ValentineOpenAlert::claimAllRewardsCallback, next);
    } else if (auto* pass = dynamic_cast<GoldPassClaimAlert*>(goods)) {
        on(pass, &GoldPassClaimAlert::claimRewardsCallback, next);
    } else {
        on(goods, &Alert::didDismissCallback, next);
    }
}
