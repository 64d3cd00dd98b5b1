#pragma once

#include "data/offers/holiday/BuyAllPacks.h"
#include "data/offers/holiday/HolidaySaleUtils.h"
#include "data/offers/holiday/YearlyOffer.h"

// The packs of the days around Lunar New Year.
class LunarNewYearOfferData : public YearlyOffer, public BuyAllPacks {
public:
    explicit LunarNewYearOfferData(quarn2d::QNCodingMark* mark);

    // When there was such an offer for the first time.
    static double getFirstStartDate();
    static std::string getLunarNewYearDate(int year) { return HolidaySaleUtils::getLunarNewYearDate(year); }
    bool needDisplayAvatar() const { return displayAvatar; }

protected:
    void describe(SavedFields& fields) override;
    double getOpenStartDate(int year) const override;
    void didOpen(float maxPaidUSD) override;
    void didBuy(IAPProductID id) override { buyPack(id); }
    void didClose() override;
    bool isComplete() const override { return isProductPachased(); }
};
