#pragma once

#include "offers/OfferAlert.h"

class IAPProduct;

// Sells the special offer. It stays open, and goes on selling, when the offer's time runs out.
class SpecialOfferAlert : public OfferAlert {
public:
    // Null while no offer runs.
    static SpecialOfferAlert* create() { return make<SpecialOfferAlert>(); }
    bool init() override;

    void close() override { leave(Bar::ShownAfter); }

private:
    void addBuyButton(IAPProduct* product);
};
