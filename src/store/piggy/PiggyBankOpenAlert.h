#pragma once

#include "ui/dialogs/Dialog.h"

class FiniteAction;
class IAPTransaction;
class PiggyPurchaseData;
class UISpineAnimation;

// The piggy bank that has just been bought: one tap breaks it, the next flies its coins to their counter. They are
// granted already. The dialog stays in the scene, unseen, until they have landed.
class PiggyBankOpenAlert : public Dialog {
public:
    static PiggyBankOpenAlert* create(IAPTransaction* granted) { return make<PiggyBankOpenAlert>(granted); }
    PiggyBankOpenAlert();
    ~PiggyBankOpenAlert() override;
    using Dialog::init;
    bool init(IAPTransaction* granted);

    IAPTransaction* getTransaction() const { return transaction; }
    // Runs when the last coin has landed.
    void setOnCompleteAction(FiniteAction* action);

    void close() override;
    void onTouchEnded(Touch*, Event*) override { close(); }
    using Dialog::dismiss;
    void dismiss(Animation style) override;
    void didDismiss() override;

private:
    enum class Piggy { Whole, Breaking, Broken };

    int boughtCoins() const;
    bool wasFull() const;
    void playEntrance() override;
    void breakPiggyBank();
    void playCollectAnim();
    void didCollectReward();
    void playExit() override;
    void finishCollect();

    RefPtr<IAPTransaction> transaction;
    RefPtr<PiggyPurchaseData> purchase;
    RefPtr<FiniteAction> onCompleteAction;
    Piggy state = Piggy::Whole;
    UISpineAnimation* glow = nullptr;
    UISpineAnimation* piggy = nullptr;
    Node* titleLabel = nullptr;
    Node* coinGroup = nullptr;
    LabelExt* tapLabel = nullptr;
    // It is removed once both hold.
    bool collectFinished = true;
    bool dismissFinished = false;
};
