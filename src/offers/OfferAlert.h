#pragma once

#include "store/PurchaseFlow.h"
#include "ui/dialogs/AlertTouchBase.h"

class SpecialOfferRewardsAlert;

// A dialog that sells the packs of one offer. What has been bought is shown by a SpecialOfferRewardsAlert, which
// usually takes its place.
class OfferAlert : public AlertTouchBase {
public:
    // With the dialog that shows the goods, just before this one leaves for it.
    std::function<void(QNAlertBase*, SpecialOfferRewardsAlert*)> willDismissWithPurchaseCallback;

    void dismissWithPurchase(SpecialOfferRewardsAlert* rewards);

protected:
    // Attaches the flow, whose `granted` leads to `showPurchase`.
    void sell(PurchaseFlow::Terms terms);
    virtual void showPurchase(SpecialOfferRewardsAlert* rewards) { giveWayTo(rewards); }
    // Shows the goods in the place of this dialog, and of the coin store if that has opened it.
    void giveWayTo(SpecialOfferRewardsAlert* rewards);
    // Lets what follows this dialog return to the store's own opener.
    void skipCoinStore();

    PurchaseFlow* purchases = nullptr;
};
