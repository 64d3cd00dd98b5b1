/*
 * Supplies the dates, the saved fields and the choice of packs for a yearly offer whose window
 * moves with the lunar calendar. YearlyOffer decides when to open, and BuyAllPacks keeps the packs
 * and their purchases.
 */
#include "data/offers/holiday/LunarNewYearOfferData.h"

#include "data/DateUtil.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/saves/SavedFields.h"

namespace {

// For February 10, 2024 the window runs from February 1 for 18 days, to February 19.
constexpr double kLead = 9 * kDailySecondsPerDay;
constexpr double kOpenDuration = 18 * kDailySecondsPerDay;
constexpr int kFirstStartYear = 2024;
// The first start is reckoned with a longer lead: 17 days before February 10 is January 24, 2024.
constexpr double kFirstLead = 17 * kDailySecondsPerDay;

constexpr IAPProductID kCheapLeftPack = 801;
constexpr IAPProductID kDearLeftPack = 805;

}

LunarNewYearOfferData::LunarNewYearOfferData(quarn2d::QNCodingMark* mark)
    : YearlyOffer(mark, kOpenDuration, kLunarNewYearItems.avatarID), BuyAllPacks(this) {}

void LunarNewYearOfferData::describe(SavedFields& fields) {
    describeWeek(fields);
    describePacks(fields);
    fields.field("9", lastCloseDate);
    fields.field("0", lastPopupDate);
    fields.field("a", displayAvatar, true);
    fields.field("b", lastChanceDisplayed);
}

double LunarNewYearOfferData::getFirstStartDate() {
    return HolidaySaleUtils::getDateBefore(HolidaySaleType::LunarNewYear, kFirstStartYear, kFirstLead);
}

double LunarNewYearOfferData::getOpenStartDate(int year) const {
    return HolidaySaleUtils::getDateBefore(HolidaySaleType::LunarNewYear, year, kLead);
}

void LunarNewYearOfferData::didOpen(float maxPaidUSD) {
    // One product ID decides the whole set that is offered.
    offerPacks(hasPaidAsMuchAs(kDearLeftPack, maxPaidUSD) ? kDearLeftPack : kCheapLeftPack);
}

void LunarNewYearOfferData::didClose() {
    YearlyOffer::didClose();
    clearPacks();
}
