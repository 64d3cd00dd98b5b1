/*
 * Keeps the IDs and purchases of two packs with consecutive product IDs, set together on opening
 * and cleared together on closing.
 */
#include "data/offers/holiday/TwoPackOffer.h"

void TwoPackOffer::offerPacks(IAPProductID low) {
    lowProductID = low;
    highProductID = low + 1;
    lowPurchased = highPurchased = false;
}

void TwoPackOffer::didBuy(IAPProductID id) {
    if (id == lowProductID) change(lowPurchased, true);
    // Other products change neither flag.
    if (id == highProductID) change(highPurchased, true);
}

void TwoPackOffer::didClose() {
    YearlyOffer::didClose();
    lowProductID = highProductID = 0;
    lowPurchased = highPurchased = false;
}
