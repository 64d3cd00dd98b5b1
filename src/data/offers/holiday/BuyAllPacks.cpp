/*
 * Keeps four consecutive product IDs and whether one of them was bought, and reports a purchase to
 * the owning offer through dataChanged.
 */
#include "data/offers/holiday/BuyAllPacks.h"

#include "data/saves/SavedFields.h"

#include <numeric>

void BuyAllPacks::describePacks(SavedFields& fields) {
    fields.field("4", ids[Left]);
    fields.field("5", ids[Middle]);
    fields.field("6", ids[Right]);
    fields.field("7", ids[All]);
    fields.field("8", purchased);
}

void BuyAllPacks::offerPacks(IAPProductID left) {
    // A left pack of 611 gives 611, 612, 613 and 614, in the order of Place.
    std::iota(std::begin(ids), std::end(ids), left);
    purchased = false;
}

void BuyAllPacks::buyPack(IAPProductID id) {
    if (std::ranges::count(ids, id) == 0) return;
    purchased = true;
    offer.dataChanged();
}

void BuyAllPacks::clearPacks() {
    std::ranges::fill(ids, 0);
    purchased = false;
}
