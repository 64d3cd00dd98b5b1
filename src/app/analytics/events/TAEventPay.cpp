/*
 * Copies what the event needs from the product, so the product isn't kept; a null one leaves the
 * defaults in place.
 */
#include "app/analytics/events/TAEventPay.h"

#include "app/purchase/IAPProduct.h"

TAEventPay::TAEventPay(IAPProduct* product, TAPayScene scene) : payScene(scene) {
    if (!product) return;
    productID = product->getID();
    priceInUSD = product->getPriceInUSD();
    rewardCoins = product->getRewardCoins();
}

// Compares ids alone, and null never matches.
bool TAEventPay::isSameProduct(const IAPProduct* product) const { return product && product->getID() == productID; }
