#pragma once

#include "data/offers/holiday/BuyAllPacks.h"
#include "data/offers/holiday/RotatingSale.h"

// The sale of Halloween, the harvest, Black Friday and the days before Christmas.
class HolidaySaleBuyAll : public RotatingSale, public BuyAllPacks {
public:
    explicit HolidaySaleBuyAll(quarn2d::QNCodingMark* mark);

    // When there was a Halloween sale for the first time.
    double getHalloweenFirstStartDate() const;
    bool needDisplayAvatar() const { return open && displayAvatar; }

protected:
    void describe(SavedFields& fields) override;
    bool enterHoliday(double now) override;
    void didOpen(float maxPaidUSD) override;
    void didBuy(IAPProductID id) override { buyPack(id); }
    void didClose() override { clearPacks(); }
    bool isComplete() const override { return isProductPachased(); }

private:
    bool displayAvatar = false;
};
