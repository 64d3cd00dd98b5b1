/*
 * Runs a yearly offer of two packs and a gift box, all three chosen as one tier when it opens.
 * Buying both packs makes the box claimable, and claiming it completes the offer. Beside the real
 * purchases it keeps a second pair of flags for what the dialog has already shown.
 */
#include "data/offers/holiday/ValentineOfferData.h"

#include "data/DateUtil.h"
#include "data/config/DataConfig.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr int kFirstStartYear = 2024;
constexpr int kStartMonth = 2;
constexpr int kStartDay = 6;
// The window runs from February 6 for 22 days, to February 28.
constexpr double kOpenDuration = 22 * kDailySecondsPerDay;

struct Tier {
    // The high pack is the next ID: 901 brings 902, and 903 brings 904.
    IAPProductID lowPack;
    int giftBox;
};

constexpr Tier kCheapTier = {901, 1};
constexpr Tier kDearTier = {903, 2};
// The dear tier is for those who have spent as much as this pack costs.
constexpr IAPProductID kCheapHighPack = 902;

}

ValentineOfferData::ValentineOfferData(quarn2d::QNCodingMark* mark)
    : TwoPackOffer(mark, kOpenDuration, kValentineItems.avatarID) {}

void ValentineOfferData::describe(SavedFields& fields) {
    describeWeek(fields);
    fields.field("4", lowProductID);
    fields.field("5", highProductID);
    fields.field("6", giftBoxID);
    // The keys do not follow the order of the calls. Each must stay with its field, or a stored
    // value would be read into another.
    fields.field("8", lowDisplayPurchased);
    fields.field("7", lowPurchased);
    fields.field("0", highDisplayPurchased);
    fields.field("9", highPurchased);
    fields.field("a", boxClaimed);
    fields.field("b", lastCloseDate);
    fields.field("c", lastPopupDate);
    fields.field("d", displayAvatar, true);
    fields.field("e", lastChanceDisplayed);
}

double ValentineOfferData::getFirstStartDate() { return midnightOf(kFirstStartYear, kStartMonth, kStartDay); }

double ValentineOfferData::getOpenStartDate(int year) const { return midnightOf(year, kStartMonth, kStartDay); }

void ValentineOfferData::didOpen(float maxPaidUSD) {
    const Tier& tier = hasPaidAsMuchAs(kCheapHighPack, maxPaidUSD) ? kDearTier : kCheapTier;
    offerPacks(tier.lowPack);
    giftBoxID = tier.giftBox;
    // offerPacks resets only the real purchases, so these flags need clearing here.
    lowDisplayPurchased = highDisplayPurchased = boxClaimed = false;
}

void ValentineOfferData::didBuyLate(IAPProductID id) {
    for (const Tier& tier : {kCheapTier, kDearTier}) {
        // Only a high pack reopens the offer; a late low pack changes nothing here.
        if (id != tier.lowPack + 1) continue;
        offerPacks(tier.lowPack);
        giftBoxID = tier.giftBox;
        // For 902 this marks 901 as bought too, and box 1 can be claimed at once, in the dialog as
        // well. It has to follow offerPacks, which clears the real purchases.
        lowPurchased = highPurchased = lowDisplayPurchased = highDisplayPurchased = true;
        change(open, true);
    }
}

void ValentineOfferData::didClose() {
    TwoPackOffer::didClose();
    giftBoxID = 0;
    boxClaimed = false;
}

// The box that has unlocked the avatar goes on showing it.
bool ValentineOfferData::needDisplayAvatar() {
    // Once the box is claimed the flag is frozen, since a fresh check could find the avatar
    // unlocked and hide it.
    if (!boxClaimed) updateAvatarDisplay();
    return displayAvatar;
}

ValentineOfferBoxConfig* ValentineOfferData::getBoxConfig() const {
    return open ? DataConfig::sharedInstance()->getValentineBoxCfg(giftBoxID) : nullptr;
}

void ValentineOfferData::claimBox() {
    if (open) change(boxClaimed, true);
}
