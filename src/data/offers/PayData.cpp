/*
 * Keeps the highest payment and derives from it, and from the specials already bought, what the
 * stores feature. Buying a featured special sets its place to 0. The place is filled again only
 * when a store list or a check asks for it, so these getters can change saved fields. The short
 * lists are then topped up with regular products, while the long ones append the whole regular
 * range.
 */
#include "data/offers/PayData.h"

#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "data/offers/Prices.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr int kFeaturedPackNum = 3;
constexpr int kFeaturedCoinNum = 4;

std::vector<IAPProductID> withoutEmptyPlaces(std::vector<IAPProductID> places) {
    std::erase(places, 0);
    return places;
}

std::vector<IAPProductID> followedBy(std::vector<IAPProductID> list, IAPProductRange products) {
    for (IAPProductID id = products.first; id <= products.last; ++id) list.push_back(id);
    return list;
}

}

// Money has no key for a second place, because only its first is used.
void PayData::describe(SavedFields& fields) {
    fields.field("a", maxPaidUSDPrice);
    fields.record("b", specialOfferData);
    fields.field("c", packs.paidDate);
    fields.field("d", packs.paid);
    fields.field("e", packs.first);
    fields.field("f", packs.second);
    fields.field("g", coins.paidDate);
    fields.field("h", coins.paid);
    fields.field("i", coins.first);
    fields.field("j", coins.second);
    fields.field("k", money.paidDate);
    fields.field("l", money.paid);
    fields.field("m", money.first);
}

void PayData::completeTransaction(IAPTransaction* transaction) {
    if (const IAPProductCfg* product = transaction ? transaction->getProductCfg() : nullptr) {
        // The whole transaction counts as one payment: 3 pieces at 5 dollars are compared as 15.
        const float total = product->getPriceInUSD() * static_cast<float>(transaction->getQuantity());
        change(maxPaidUSDPrice, std::max(maxPaidUSDPrice, total));
        for (Specials* family : {&packs, &coins, &money}) recordPurchase(*family, product->getID());
    }
    // Passed on even when the transaction has no known product.
    specialOfferData->completeTransaction(transaction);
}

void PayData::recordPurchase(Specials& family, IAPProductID id) {
    // An empty place holds 0, so an id of 0 would otherwise match it. Products that are not
    // featured at the moment leave the family as it is.
    if (id == 0 || (id != family.first && id != family.second)) return;
    const float recordedPrice = family.paid == 0 ? 0 : priceInUSD(family.paid);
    // A recorded product whose price is unknown counts as 0 and gives way to the new one.
    if (recordedPrice == 0 || priceInUSD(id) > recordedPrice) {
        family.paid = id;
        family.paidDate = DateUtil::now();
    }
    change(id == family.first ? family.first : family.second, 0);
}

std::vector<IAPProductID> PayData::getStorePackFeatured() {
    return filledUp(featuredPackSpecials(), kStorePackIDs, kFeaturedPackNum);
}

std::vector<IAPProductID> PayData::getAllStorePacks() { return followedBy(featuredPackSpecials(), kStorePackIDs); }

std::vector<IAPProductID> PayData::getStoreCoinFeatured() {
    return filledUp(featuredCoinSpecials(), kStoreCoinIDs, kFeaturedCoinNum);
}

std::vector<IAPProductID> PayData::getAllStoreCoins() { return followedBy(featuredCoinSpecials(), kStoreCoinIDs); }

IAPProductID PayData::getStoreMoneyFeatured() {
    checkStoreMoneySpecialID();
    return money.first;
}

void PayData::checkStoreMoneySpecialID() {
    // fillPlaces is not used here, since it would also fill the second place.
    if (money.first == 0) change(money.first, nextSpecial(money, 0));
}

std::vector<IAPProductID> PayData::featuredPackSpecials() {
    fillPlaces(packs);
    return withoutEmptyPlaces({packs.first, packs.second});
}

std::vector<IAPProductID> PayData::featuredCoinSpecials() {
    fillPlaces(coins);
    // The store shows three specials at most.
    const bool twoPacks = featuredPackSpecials().size() == 2;
    // A hidden second coin special keeps its place in the family; it is only left out of this
    // list.
    return withoutEmptyPlaces({coins.first, twoPacks ? 0 : coins.second});
}

// Adds regular products from the first that is dearer than any payment so far, or else from the dearest down.
std::vector<IAPProductID> PayData::filledUp(std::vector<IAPProductID> list, IAPProductRange regular, int length) const {
    const int missing = length - static_cast<int>(list.size());
    const IAPProductID dearer = firstPricedAbove(maxPaidUSDPrice, regular);
    // For regular ids 1 to 6 and 3 missing, a first dearer id of 4 gives 4, 5, 6. From 5 on too
    // few are left, so the list gets 6, 5, 4.
    const bool upwards = dearer < regular.last && regular.last - dearer + 1 >= missing;
    for (int i = 0; i < missing; ++i) list.push_back(upwards ? dearer + i : regular.last - i);
    return list;
}

void PayData::fillPlaces(Specials& family) {
    // The second special moves up before a new one is chosen. With specials 10, 11 and 12, buying
    // 10 from the places 10 and 11 leaves 11 first, and 12 becomes second.
    if (family.first == 0)
        change(family.first, family.second != 0 ? std::exchange(family.second, 0) : nextSpecial(family, 0));
    if (family.second == 0) change(family.second, nextSpecial(family, family.first));
}

// Picks the special that follows the dearest one bought, or a starting one if none was bought. If
// that is already the current one, the one after it is taken, so the two places differ.
IAPProductID PayData::nextSpecial(Specials& family, IAPProductID current) {
    const IAPProductRange products = family.products;
    IAPProductID next = products.first;
    if (family.paid == 0) {
        // The search covers only the skippable products. If none of them is dearer than the
        // highest payment, it ends one past them: with 2 skippable, the third special is the
        // latest start.
        if (isPaid()) next = firstPricedAbove(maxPaidUSDPrice, {products.first, products.first + family.skippable - 1});
    } else if (products.contains(family.paid) && family.paid != products.last) {
        next = family.paid + 1;
    } else {
        // Nothing dearer is left after the last special, so that one returns once its wait is
        // over, unless it is already featured.
        return current != family.paid && hasCooledDown(family) ? family.paid : 0;
    }
    if (next != current) return next;
    return next == products.last ? 0 : next + 1;
}

bool PayData::hasCooledDown(Specials& family) {
    // A clock that was set back starts the wait again.
    const double now = DateUtil::now();
    // A purchase date in the future is pulled back to now, so the wait is never longer than the
    // full cool time of 3 days.
    change(family.paidDate, std::min(family.paidDate, now));
    return now - family.paidDate >= kStoreSpecialItemCoolTime;
}
