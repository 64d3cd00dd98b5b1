#pragma once

#include "ui/dialogs/AlertTouchBase.h"

class IAPTransaction;
class PurchaseFlow;

// Sells the gold pass, and tells how many days are left of the last one.
class GoldPassAlert : public AlertTouchBase {
public:
    static GoldPassAlert* create() { return make<GoldPassAlert>(); }
    bool init() override;

    void close() override { leave(Bar::ShownAfter); }

private:
    void addTotal();
    void addBuyButton();
    void showPurchase(IAPTransaction* transaction);

    PurchaseFlow* purchases = nullptr;
};
