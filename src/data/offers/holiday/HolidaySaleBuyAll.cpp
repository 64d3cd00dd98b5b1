/*
 * Sells four packs at several holidays, with the opening rules of RotatingSale and the packs of
 * BuyAllPacks. One purchase makes the sale complete, and closing it clears the packs.
 */
#include "data/offers/holiday/HolidaySaleBuyAll.h"

#include "data/offers/holiday/HolidayItems.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr HolidayWindow kWindows[] = {
    {HolidaySaleType::Halloween, 3, 18},
    {HolidaySaleType::Harvest, 5, 13},
    {HolidaySaleType::BlackFriday, 9, 15},
    {HolidaySaleType::Christmas, 10, 16},
};

constexpr int kFirstStartYear = 2024;
constexpr IAPProductID kCheapLeftPack = 611;
constexpr IAPProductID kDearLeftPack = 615;

}

HolidaySaleBuyAll::HolidaySaleBuyAll(quarn2d::QNCodingMark* mark)
    : RotatingSale(mark, kWindows, IAPProducts::kBuyAllSale), BuyAllPacks(this) {}

void HolidaySaleBuyAll::describe(SavedFields& fields) {
    fields.field("0", type);
    describeWeek(fields);
    fields.field("c", activeHolidayYear);
    describePacks(fields);
    fields.field("9", lastPopupDate);
    fields.field("a", displayAvatar);
    fields.field("b", lastChanceDisplayed);
}

double HolidaySaleBuyAll::getHalloweenFirstStartDate() const {
    return getOpenStartDate(HolidaySaleType::Halloween, kFirstStartYear);
}

bool HolidaySaleBuyAll::enterHoliday(double now) {
    checkHolidayYear();
    return RotatingSale::enterHoliday(now);
}

void HolidaySaleBuyAll::didOpen(float maxPaidUSD) {
    // A player whose dearest purchase reaches the price of 615 is offered 615 to 618, others 611
    // to 614.
    offerPacks(hasPaidAsMuchAs(kDearLeftPack, maxPaidUSD) ? kDearLeftPack : kCheapLeftPack);
    // Decided once at opening and saved, so unlocking the avatar during the sale does not change
    // it.
    displayAvatar = type == HolidaySaleType::Halloween && isAvatarLocked(kHalloweenItems.avatarID);
}
