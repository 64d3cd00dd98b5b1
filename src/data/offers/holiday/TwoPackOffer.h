#pragma once

#include "data/offers/holiday/YearlyOffer.h"

// A yearly offer of a cheap and a dear pack, each of which can be bought once.
class TwoPackOffer : public YearlyOffer {
public:
    IAPProductID getLowProductID() const { return open ? lowProductID : 0; }
    IAPProductID getHighProductID() const { return open ? highProductID : 0; }
    IAPProduct* getLowProduct() const { return getOfferedProduct(lowProductID); }
    IAPProduct* getHighProduct() const { return getOfferedProduct(highProductID); }
    bool isLowProductPachased() const { return open && lowPurchased; }
    bool isHighProductPachased() const { return open && highPurchased; }
    bool isAllProductComplete() const { return open && isComplete(); }

protected:
    using YearlyOffer::YearlyOffer;

    // The dear pack is the product after the cheap one.
    void offerPacks(IAPProductID low);
    void didBuy(IAPProductID id) override;
    void didClose() override;
    bool areBothPurchased() const { return lowPurchased && highPurchased; }

    IAPProductID lowProductID = 0;
    IAPProductID highProductID = 0;
    bool lowPurchased = false;
    bool highPurchased = false;
};
