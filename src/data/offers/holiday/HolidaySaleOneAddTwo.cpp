/*
 * Runs a sale of one pack at a time, in either of two holiday windows. On opening, packFor picks
 * the pack by the player's dearest payment, and offerPack resets the purchase and both cards with
 * it. Once the pack is bought, a gift waits until both cards are claimed, and until then the sale
 * is not ready to close.
 */
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"

#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNNumber.h"

namespace {

constexpr HolidayWindow kWindows[] = {
    {HolidaySaleType::Thanksgiving, 8, 18},
    {HolidaySaleType::NewYear, 6, 26},
};

constexpr IAPProductRange kPacks = IAPProducts::kOneAddTwoSale;

// The cheapest for a player who has never paid; for the others the next above their dearest purchase.
IAPProductID packFor(float maxPaidUSD) {
    IAPManager* store = IAPManager::sharedInstance();
    if (store->getProduct(kPacks.first) && quarn2d::QNNumber::isFloatEqual(maxPaidUSD, 0)) return kPacks.first;
    // Say the packs from here on cost 3, 5 and 8 dollars: after a payment of 5, the one at 8 is
    // taken. The last pack is taken whatever its price.
    for (IAPProductID id = kPacks.first + 1; id <= kPacks.last; ++id) {
        IAPProduct* product = store->getProduct(id);
        if (product && (id == kPacks.last || product->getPriceInUSD() > maxPaidUSD)) return id;
    }
    // Reached when no pack matched and the store lacks the last one.
    return kPacks.first;
}

}

HolidaySaleOneAddTwo::HolidaySaleOneAddTwo(quarn2d::QNCodingMark* mark) : RotatingSale(mark, kWindows, kPacks) {}

void HolidaySaleOneAddTwo::describe(SavedFields& fields) {
    fields.field("0", type);
    describeWeek(fields);
    fields.field("a", activeHolidayYear);
    fields.field("4", productID);
    fields.field("5", purchased);
    fields.field("6", freeCardClaimed1);
    fields.field("7", freeCardClaimed2);
    fields.field("8", lastPopupDate);
    fields.field("9", lastChanceDisplayed);
}

void HolidaySaleOneAddTwo::didOpen(float maxPaidUSD) { offerPack(packFor(maxPaidUSD)); }

void HolidaySaleOneAddTwo::offerPack(IAPProductID id) {
    productID = id;
    purchased = freeCardClaimed1 = freeCardClaimed2 = false;
}

void HolidaySaleOneAddTwo::didBuy(IAPProductID id) {
    if (id == productID) change(purchased, true);
}

void HolidaySaleOneAddTwo::didBuyLate(IAPProductID id) {
    if (type == HolidaySaleType::None || !kPacks.contains(id)) return;
    // offerPack clears the purchase, so the flag is set after it.
    offerPack(id);
    purchased = true;
    change(open, true);
}

void HolidaySaleOneAddTwo::claim(bool& card) {
    if (open) change(card, true);
}

bool HolidaySaleOneAddTwo::shouldAutoPopup() const {
    return isProductPachased() ? hasGiftWaiting() : RotatingSale::shouldAutoPopup();
}
