#include "data/offers/holiday/ChristmasOfferData.h"

#include "data/DateUtil.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr int kFirstStartYear = 2023;
constexpr int kStartMonth = 12;
constexpr int kStartDay = 1;
constexpr double kOpenDuration = 15 * kDailySecondsPerDay;

// The cheap packs, from the dearest down. A player gets the first that is no dearer than an earlier purchase.
constexpr IAPProductID kLowPacksForPayers[] = {707, 705, 703};
constexpr IAPProductID kCheapestLowPack = 701;

}

ChristmasOfferData::ChristmasOfferData(quarn2d::QNCodingMark* mark)
    : TwoPackOffer(mark, kOpenDuration, kChristmasItems.avatarID) {}

void ChristmasOfferData::describe(SavedFields& fields) {
    describeWeek(fields);
    fields.field("4", lowProductID);
    fields.field("5", highProductID);
    fields.field("6", lowPurchased);
    fields.field("7", highPurchased);
    fields.field("8", lastCloseDate);
    fields.field("9", lastPopupDate);
    fields.field("0", displayAvatar, true);
    fields.field("a", lastChanceDisplayed);
}

double ChristmasOfferData::getFirstStartDate() { return midnightOf(kFirstStartYear, kStartMonth, kStartDay); }

double ChristmasOfferData::getOpenStartDate(int year) const { return midnightOf(year, kStartMonth, kStartDay); }

void ChristmasOfferData::didOpen(float maxPaidUSD) {
    for (IAPProductID low : kLowPacksForPayers) {
        if (hasPaidAsMuchAs(low, maxPaidUSD)) return offerPacks(low);
    }
    offerPacks(kCheapestLowPack);
}

// The pack that has unlocked the avatar goes on showing it.
bool ChristmasOfferData::needDisplayAvatar() {
    if (!highPurchased) updateAvatarDisplay();
    return displayAvatar;
}
