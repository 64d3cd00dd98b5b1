/*
 * Lets a purchase made from the card beside the dialog pay for playing on. A card with a product
 * buys it directly, and others open an offer alert first. Whichever way the rewards alert comes
 * up, playOnAfter ties its claim to purchaseSpecialOfferCompleted, which plays on with the free
 * item. Transactions left pending are taken up from didShow and shown one after another.
 */
#include "level/loss/PlayOnAlert.h"

#include "app/purchase/IAPTransaction.h"
#include "data/config/DataConfig.h"
#include "data/player/attempts/PlayOnCfg.h"
#include "data/player/attempts/PlayOnItem.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/holiday/HolidayOfferAlert.h"
#include "puzzle/model/play/GameData.h"
#include "store/PurchaseFlow.h"
#include "store/PurchaseResult.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/words/Words.h"

namespace {

// What comes free with an offer is what the first play-on gives for coins.
constexpr int kFreeOfferNum = 1;

}

void PlayOnAlert::attachPurchaseFlow() {
    // paid takes the card away if it sells what was bought; granted then shows what the purchase
    // brought.
    purchases = PurchaseFlow::attach(
        this, {.sells = CoinStoreAlert::soldKinds(),
               .paid = [this](IAPTransaction* bought) { offerCard.dismissIfSelling(bought->getProductID()); },
               .granted = [this](IAPTransaction* bought) { showPurchase(bought); },
               .grantsWhileMoving = true,
               .claims = PurchaseFlow::Claims::All,
               .showsFailureOf = CoinStoreAlert::kindsBoughtOnCards(),
               .failure = PurchaseFlow::Failure::Inside});
}

void PlayOnAlert::specialOfferAction(EventCardBase* card) {
    // The card is on while the dialog comes, and the tap was meant for the board.
    if (isMoving()) return;
    if (card->getProduct()) return PurchaseFlow::buy(card->getProduct(), TAPayScene::PlayOn, gameData);
    HolidayOfferAlert* offer = createOfferAlert(offerCard.getOffer(), StoreSource::PlayOn);
    if (!offer) return;
    offer->willDismissWithPurchaseCallback = [this](QNAlertBase*, SpecialOfferRewardsAlert* rewards) {
        // Rewards without a transaction were not bought here and do not lead to playing on.
        if (rewards->getTransaction()) playOnAfter(rewards);
    };
    pushAlert(offer, Animation::Pop, Animation::Pop);
}

void PlayOnAlert::pushResult(QNAlertBase* result) {
    if (auto* rewards = dynamic_cast<SpecialOfferRewardsAlert*>(result)) {
        // Locked until the rewards are claimed, so that no other choice can be made meanwhile.
        // purchaseSpecialOfferCompleted unlocks the dialog if it has no item to give.
        lock(true);
        playOnAfter(rewards);
    }
    pushAlert(result);
}

void PlayOnAlert::playOnAfter(SpecialOfferRewardsAlert* rewards) {
    // The callback holds a reference because the dialog may be off the scene while the rewards are
    // shown, and must live until they are claimed.
    rewards->claimAllRewardsCallback = [self = RefPtr(this)](QNAlertBase*) { self->purchaseSpecialOfferCompleted(); };
}

// The dialog may still be on its way back, or have made way for the next purchase.
void PlayOnAlert::purchaseSpecialOfferCompleted() {
    if (resultTag != ButtonTag::None) return;
    // Without a parent the dialog is not on show and cannot be dismissed, so this waits just as it
    // does for a movement.
    if (isMoving() || !getParent()) {
        runAfter(this, kRetryDelay, [this] { purchaseSpecialOfferCompleted(); });
        return;
    }
    PlayOnItem* offer = DataConfig::sharedInstance()->getPlayOnCfg()->getPlayOnItemByNum(kFreeOfferNum);
    offer ? playOn(ButtonTag::PlayOnByOffer, offer) : lock(false);
}

void PlayOnAlert::showPurchase(IAPTransaction* transaction) {
    const PurchaseResult result = PurchaseResult::of(transaction);
    // A pushed alert replaces the dialog, which must stand still for that. While it moves, the
    // result is shown over it in the same parent instead.
    if (result.takesTheScreen() && !isMoving()) {
        pushResult(result.alert);
    } else if (result.alert) {
        result.alert->showInNode(getParent());
    }
    PurchaseFlow::countForQuest(transaction, gameData);
}

void PlayOnAlert::checkPendingTransactions() {
    if (!getParent() || isMoving()) return;
    const PurchaseResult result = PurchaseResult::checkPendingTransactions();
    if (!result.alert) return;
    if (result.takesTheScreen()) return pushResult(result.alert);
    // Looks again after the dismissal, so several pending transactions come one by one until none
    // has an alert.
    result.alert->didDismissCallback = [self = RefPtr(this)](QNAlertBase*) { self->checkPendingTransactions(); };
    result.alert->showInNode(getParent());
}
