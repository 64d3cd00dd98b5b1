#pragma once

#include "app/analytics/events/TAPayScene.h"
#include "app/purchase/IAPProductCfg.h"
#include "engine/scene/Node.h"

#include <functional>
#include <vector>

class Dialog;
class GameData;
class IAPProduct;
class IAPTransaction;

namespace quarn2d {
class QNAlertBase;
class QNEvent;
}

// The course of a purchase for money, for the dialog that sells.
//
//     purchases = PurchaseFlow::attach(this, {.sells = {&IAPProductCfg::isGoldPass},
//                                             .granted = [this](IAPTransaction* bought) { showResult(bought); },
//                                             .pricesChanged = [this] { price->updatePrices(); }});
//     addButton(kBuy, [this] { PurchaseFlow::buy(product, TAPayScene::GoldPass); });
//
// It is an empty child of the dialog, and so listens while that is in the scene. It acts 0.1 seconds after the store
// has answered, on every purchase of the dialog's kinds, whoever asked for it. The first flow to act grants; a purchase
// that none grants stays pending, for PurchaseResult::checkPendingTransaction.
class PurchaseFlow : public Node {
public:
    using Kind = bool (IAPProductCfg::*)() const;
    using Kinds = std::vector<Kind>;
    using Step = std::function<void(IAPTransaction*)>;

    // The counters that keep their old number until the result dialog has flown the goods in, if there are any for
    // them.
    struct Held {
        bool lives = true;
        bool coins = true;
        bool money = false;
    };
    // The failures that it takes away from later listeners. With `None` it also minds no earlier one.
    enum class Claims { Own, OwnAndUnknown, All, None };
    // Where the failed payment is shown.
    enum class Failure { Beside, Inside, Pushed };

    // All but the first may be left out.
    struct Terms {
        Kinds sells = {};
        Held holds = {};
        // For a paid purchase of any kind, pending or not, before anything is granted.
        Step paid = {};
        // Shows the goods, which are granted and saved by now. Without it the flow grants nothing.
        Step granted = {};
        // A dialog that moves can neither push nor leave, so the purchase waits until it stands, unless this is set. It
        // always waits for the end of a lock: a dialog that made way for the goods would miss the video that it awaits.
        bool grantsWhileMoving = false;
        Claims claims = Claims::Own;
        // Where they are not those that it sells.
        Kinds showsFailureOf = {};
        Failure failure = Failure::Beside;
        std::function<void()> pricesChanged = {};
    };

    static PurchaseFlow* attach(Dialog* dialog, Terms terms);

    PurchaseFlow(Dialog* dialog, Terms terms) : dialog(dialog), terms(std::move(terms)) {}

    // Asks the store. The play is that of the level in which it is bought.
    static void buy(IAPProduct* product, TAPayScene scene, const GameData* play = nullptr);
    // Adds a granted purchase to what the play's dungeon quest has cost, if it has one.
    static void countForQuest(const IAPTransaction* transaction, const GameData* play);

    // From the store's word that something is paid until the flow has acted on it.
    bool isBusy() const { return awaited > 0; }

    // Shows a result in the dialog's place, and lets it return to the dialog's opener. The dialog is left to dismiss.
    void handOver(quarn2d::QNAlertBase* result);

private:
    void hearCompleted(quarn2d::QNEvent* event);
    void complete(IAPTransaction* transaction);
    void completeLater(IAPTransaction* transaction);
    void holdCounters(const IAPProductCfg& cfg) const;
    void hearFailed(quarn2d::QNEvent* event);
    bool claims(const IAPProductCfg* cfg) const;
    void showFailure(IAPProduct* product);

    Dialog* dialog;
    Terms terms;
    int awaited = 0;
};
