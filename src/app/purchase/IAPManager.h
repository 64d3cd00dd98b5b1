#pragma once

#include "app/analytics/events/TAEventPay.h"
#include "app/purchase/IAPProduct.h"
#include "engine/base/RefMap.h"

#include <mutex>
#include <string>

// Which alerts the Java layer shows by itself; it gives the numbers their meaning.
enum class IAPSystemAlert { Standard = 3 };

// Knows all products, fetches their prices and starts purchases. The results arrive as the events of IAPCallback.
class IAPManager : public Ref {
public:
    static IAPManager* sharedInstance();
    // Whether the offers stay closed, because the player's country can hardly pay.
    static bool isLimitedPurchase();

    void setSystemAlert(IAPSystemAlert alert);
    // Connects to the store.
    void init();

    // Once, and safe from any thread, like the look-ups, which call it. A miss is null.
    void loadAllProducts();
    IAPProductCfg* getProductCfg(IAPProductID id);
    IAPProductCfg* getProductCfg(const std::string& identifier);
    const RefVector<IAPProductCfg>& getAllProductCfgs();
    IAPProduct* getProduct(IAPProductID id);
    IAPProduct* getProduct(const std::string& identifier);
    const RefVector<IAPProduct>& getAllProducts();

    // Ignored until the last request has been answered.
    void updateAllPrices();
    bool isUpdatingPrices() const { return updatingPrices; }
    void setIsUpdatingPrices(bool updating) { updatingPrices = updating; }
    bool isPricesUpdated() const { return pricesUpdated; }
    void setDidUpdatePrices() { pricesUpdated = true; }

    // The record is kept, and sent once the goods are granted.
    void purchaseProduct(IAPProduct* product, TAEventPay* event);
    TAEventPay* getEventPay() const { return eventPay; }
    // Android's store delivers what is owed by itself.
    void restorePurchasedProducts() {}

private:
    std::once_flag loaded;
    RefVector<IAPProductCfg> cfgs;
    RefVector<IAPProduct> products;
    RefMap<std::string, IAPProduct> productsByIdentifier;

    RefPtr<TAEventPay> eventPay;
    bool updatingPrices = false;
    bool pricesUpdated = false;
};
