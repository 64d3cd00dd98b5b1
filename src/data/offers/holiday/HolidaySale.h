#pragma once

#include "data/saves/SaveRoot.h"

class ChristmasOfferData;
class HolidaySaleBuyAll;
class HolidaySaleOneAddTwo;
class IAPTransaction;
class LunarNewYearOfferData;
class ValentineOfferData;

// The five holiday offers, which share a file. They form two groups, and of each at most one runs at a time.
class HolidaySale : public SaveRoot {
public:
    HolidaySale();
    ~HolidaySale() override;

    // Opens what the calendar has for today.
    void checkActiveHolidaySale(float maxPaidUSD);
    void completeTransaction(const IAPTransaction* transaction);

    ChristmasOfferData* getChristmasOffer() const { return christmasOffer; }
    LunarNewYearOfferData* getLunarNewYearOffer() const { return lunarNewYearOffer; }
    ValentineOfferData* getValentineOffer() const { return valentineOffer; }
    HolidaySaleBuyAll* getHolidaySaleBuyAll() const { return buyAll; }
    HolidaySaleOneAddTwo* getHolidaySaleOneAddTwo() const { return oneAddTwo; }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    RefPtr<ChristmasOfferData> christmasOffer;
    RefPtr<LunarNewYearOfferData> lunarNewYearOffer;
    RefPtr<ValentineOfferData> valentineOffer;
    RefPtr<HolidaySaleBuyAll> buyAll;
    RefPtr<HolidaySaleOneAddTwo> oneAddTwo;
};
