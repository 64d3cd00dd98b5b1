/*
 * Looks up product prices and finds the first product in a range that costs more than an amount.
 */
#include "data/offers/Prices.h"

#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProductCfg.h"

float priceInUSD(IAPProductID id) {
    const IAPProductCfg* cfg = IAPManager::sharedInstance()->getProductCfg(id);
    // A product without a configuration costs 0, so firstPricedAbove passes over it for amounts
    // from 0 up.
    return cfg ? cfg->getPriceInUSD() : 0;
}

IAPProductID firstPricedAbove(float amount, IAPProductRange products) {
    IAPProductID id = products.first;
    while (id <= products.last && priceInUSD(id) <= amount) ++id;
    // One past the last id when nothing is dearer, which callers have to expect.
    return id;
}
