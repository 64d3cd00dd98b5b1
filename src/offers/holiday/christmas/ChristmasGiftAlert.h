#pragma once

#include "offers/holiday/HolidayOfferAlert.h"

class ChristmasGiftPack;

// Sells the two Christmas packs, each once and in any order.
class ChristmasGiftAlert : public HolidayOfferAlert {
public:
    static ChristmasGiftAlert* create(StoreSource source) { return make<ChristmasGiftAlert>(source); }
    using HolidayOfferAlert::init;
    bool init(StoreSource source);

private:
    ChristmasGiftPack* addPack(bool isHigh, float x);
    void buyAction(bool isHigh);

    bool isOfferComplete() const override;
    // The other pack then has its last chance.
    bool outlastsPurchase() const override { return isLastChanceDue(); }
    void refresh() override;

    ChristmasGiftPack* lowPack = nullptr;
    ChristmasGiftPack* highPack = nullptr;
};
