/*
 * Holds the product tables and passes price requests and purchases on to the Android side. The
 * look-ups go through loadAllProducts, so the tables are filled on first use, even before init.
 * IAPCallback reads back the record of the purchase started last and clears the flag of a running
 * price request.
 */
#include "app/purchase/IAPManager.h"

#include "app/analytics/FirebaseConfig.h"
#include "app/purchase/IAPManager_Android.h"
#include "data/Lists.h"
#include "data/config/DataConfig.h"
#include "engine/base/Shared.h"
#include "framework/presentation/language/QNLanguageManager.h"

using namespace quarn2d;

IAPManager* IAPManager::sharedInstance() { return shared<IAPManager>(); }

bool IAPManager::isLimitedPurchase() {
    // Both conditions must hold, so the configured switch changes nothing for players whose system
    // has another language.
    return QNLanguageManager::systemLanguage() == QNLanguageType::Russian && FirebaseConfig::isLimitedPurchase();
}

void IAPManager::setSystemAlert(IAPSystemAlert alert) { IAPManager_Android::setSystemAlert(alert); }

void IAPManager::init() {
    loadAllProducts();
    IAPManager_Android::init();
}

// The tables never change afterwards, so that reading them needs no lock.
void IAPManager::loadAllProducts() {
    std::call_once(loaded, [this] {
        cfgs = DataConfig::sharedInstance()->getAllIAPProductCfgArray();
        for (IAPProductCfg* cfg : cfgs) {
            products.append(makeRef<IAPProduct>(cfg));
            // List and map share one object, so a price set on a product found by identifier also
            // shows in the list.
            productsByIdentifier.set(cfg->getProductIdentifier(), products.back());
        }
    });
}

IAPProductCfg* IAPManager::getProductCfg(IAPProductID id) {
    return firstWith(getAllProductCfgs(), &IAPProductCfg::getID, id);
}

IAPProductCfg* IAPManager::getProductCfg(const std::string& identifier) {
    const IAPProduct* product = getProduct(identifier);
    return product ? product->getProductCfg() : nullptr;
}

const RefVector<IAPProductCfg>& IAPManager::getAllProductCfgs() {
    loadAllProducts();
    return cfgs;
}

IAPProduct* IAPManager::getProduct(IAPProductID id) { return firstWith(getAllProducts(), &IAPProduct::getID, id); }

IAPProduct* IAPManager::getProduct(const std::string& identifier) {
    loadAllProducts();
    return productsByIdentifier.get(identifier);
}

const RefVector<IAPProduct>& IAPManager::getAllProducts() {
    loadAllProducts();
    return products;
}

void IAPManager::updateAllPrices() {
    // The flag is set before the call because the request can fail at once, within it, and clear
    // the flag again. Setting it afterwards would leave it on and block later requests.
    if (!std::exchange(updatingPrices, true)) IAPManager_Android::updateAllPrices();
}

void IAPManager::purchaseProduct(IAPProduct* product, TAEventPay* event) {
    // Replaces the record of any earlier purchase, so the record must be matched with the product
    // before it is used.
    eventPay = event;
    IAPManager_Android::purchaseProduct(product);
}
