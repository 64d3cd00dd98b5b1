#pragma once

#include "data/offers/holiday/TwoPackOffer.h"

// The gift packs of the first half of December. The dear one holds the Christmas avatar.
class ChristmasOfferData : public TwoPackOffer {
public:
    explicit ChristmasOfferData(quarn2d::QNCodingMark* mark);

    // When there was such an offer for the first time.
    static double getFirstStartDate();
    bool needDisplayAvatar();

protected:
    void describe(SavedFields& fields) override;
    double getOpenStartDate(int year) const override;
    void didOpen(float maxPaidUSD) override;
    bool isComplete() const override { return areBothPurchased(); }
};
