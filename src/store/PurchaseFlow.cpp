/*
 * Carries a purchase from the store's answer to the dialog that sells. Events come in through
 * hearCompleted and hearFailed, wait a moment, and then reach complete or showFailure, which check
 * the product against the terms and call the dialog back. A completed purchase is held back while
 * the dialog cannot act, then reported, granted and shown, in that order. Several flows may hear
 * the same event; the pending state of the transaction and the handled mark of a failure keep them
 * from acting twice.
 */
#include "store/PurchaseFlow.h"

#include "app/analytics/events/TAEventPay.h"
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/events/LiveEventData.h"
#include "data/events/dungeon/DungeonQuestRound.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "engine/base/Tell.h"
#include "framework/core/events/QNEvent.h"
#include "puzzle/model/play/GameData.h"
#include "store/PayResultAlert.h"
#include "ui/dialogs/Dialog.h"
#include "ui/words/Timing.h"

using quarn2d::QNAlertBase;
using quarn2d::QNEvent;

namespace {

// The store's answer is acted on outside the call that brings it.
constexpr float kAnswerDelay = 0.1f;

// A product without a configuration is of no kind, so it is neither granted nor shown as failed.
bool isOneOf(const PurchaseFlow::Kinds& kinds, const IAPProductCfg* cfg) {
    return cfg && std::ranges::any_of(kinds, [cfg](PurchaseFlow::Kind kind) { return (cfg->*kind)(); });
}

}

// The listeners are registered before prices are requested, so that an answer cannot come before
// anyone hears it.
PurchaseFlow* PurchaseFlow::attach(Dialog* dialog, Terms terms) {
    auto* flow = makeValue<PurchaseFlow>(dialog, std::move(terms));
    listen(flow, kIAPCallbackEventUpdateAllPricesCompleted,
           [flow] { runAfter(flow, kAnswerDelay, [flow] { tell(flow->terms.pricesChanged); }); });
    listen(flow, kIAPCallbackEventPurchaseFailed, [flow](QNEvent* event) { flow->hearFailed(event); });
    listen(flow, kIAPCallbackEventPurchaseCompleted, [flow](QNEvent* event) { flow->hearCompleted(event); });
    dialog->addChild(flow);
    // The game may have been offline when it asked for them at its start.
    if (!IAPManager::sharedInstance()->isPricesUpdated()) IAPManager::sharedInstance()->updateAllPrices();
    return flow;
}

void PurchaseFlow::buy(IAPProduct* product, TAPayScene scene, const GameData* play) {
    TAEventPay* record = TAEventPay::create(product, scene);
    if (play) record->setLevel(play->getLevelScene(), play->getLevelID());
    IAPManager::sharedInstance()->purchaseProduct(product, record);
}

// Price times quantity: two purchases at 4.99 add 9.98. The transaction must have a product
// configuration whenever a quest round is running.
void PurchaseFlow::countForQuest(const IAPTransaction* transaction, const GameData* play) {
    if (DungeonQuestRound* round = play ? play->getLiveEventData()->getQuestRound() : nullptr)
        round->addPlayonPurchaseUSD(transaction->getProductCfg()->getPriceInUSD() *
                                    static_cast<float>(transaction->getQuantity()));
}

void PurchaseFlow::handOver(QNAlertBase* result) {
    if (!result) return;
    result->setParentAlert(dialog->getParentAlert());
    result->showInNode(dialog->getParent());
    // Once the result has taken over the opener, the dialog must let go of it, or its own
    // dismissal would return there as well while the result is still open.
    dialog->setParentAlert(nullptr);
}

void PurchaseFlow::hearCompleted(QNEvent* event) {
    if (auto* transaction = dynamic_cast<IAPTransaction*>(event->getUserData())) completeLater(transaction);
}

void PurchaseFlow::completeLater(IAPTransaction* transaction) {
    ++awaited;
    runAfter(this, kAnswerDelay, [this, held = RefPtr(transaction)] {
        // Lowered before complete, which raises it again if it has to wait once more. The
        // callbacks run by complete therefore find isBusy true only for other purchases.
        --awaited;
        complete(held);
    });
}

void PurchaseFlow::complete(IAPTransaction* transaction) {
    const IAPProductCfg* cfg = transaction->getProductCfg();
    if (!cfg) return;
    // The wait ends with a dialog that leaves for good, and the purchase stays pending.
    if (dialog->isLocked() || (dialog->isMoving() && !terms.grantsWhileMoving)) return completeLater(transaction);

    tell(terms.paid, transaction);
    // The state is read after the paid step and after any wait, since another flow may have
    // granted the purchase meanwhile.
    if (!terms.granted || !transaction->isPending() || !isOneOf(terms.sells, cfg)) return;
    // Has to precede the grant; otherwise the counters would already show the new amount before
    // the goods fly in.
    holdCounters(*cfg);
    IAPCallback::handlePendingTransaction(transaction);
    tell(terms.granted, transaction);
}

void PurchaseFlow::holdCounters(const IAPProductCfg& cfg) const {
    const UserData* user = DataManager::currentUser();
    if (terms.holds.lives && cfg.containsRewardLives()) user->getLivesData()->changeToDisplayTemp();
    if (terms.holds.coins && cfg.containsRewardCoins()) user->getCoinData()->changeToDisplayTemp();
    if (terms.holds.money && cfg.containsRewardMoney()) user->getMoneyData()->changeToDisplayTemp();
}

void PurchaseFlow::hearFailed(QNEvent* event) {
    auto* product = dynamic_cast<IAPProduct*>(event->getUserData());
    if (!product) return;
    // The mark is set at once, not after the delay, because later listeners of this event look at
    // it during the same dispatch.
    if (terms.claims != Claims::None) {
        if (event->isHandled() || !claims(product->getProductCfg())) return;
        event->setIsHandled(true);
    }
    runAfter(this, kAnswerDelay, [this, held = RefPtr(product)] { showFailure(held); });
}

// An unknown product passes for All and OwnAndUnknown but not for Own. Claiming it still shows no
// alert, as showFailure needs a known kind.
bool PurchaseFlow::claims(const IAPProductCfg* cfg) const {
    return terms.claims == Claims::All || (terms.claims == Claims::OwnAndUnknown && !cfg) || isOneOf(terms.sells, cfg);
}

void PurchaseFlow::showFailure(IAPProduct* product) {
    if (!isOneOf(terms.showsFailureOf.empty() ? terms.sells : terms.showsFailureOf, product->getProductCfg())) return;
    PayResultAlert* alert = PayResultAlert::createFail(product);
    if (!alert) return;
    if (terms.failure == Failure::Pushed) return dialog->pushAlert(alert);
    alert->showInNode(terms.failure == Failure::Inside ? dialog : dialog->getParent());
}
