/*
 * Connects the store in the Java layer with the game, in both directions. Requests go out as calls
 * to static Java methods; the answers arrive in the exported functions at the end, which convert
 * the Java values and pass them on to IAPCallback. Finished purchases from the three entry points
 * meet in purchaseCompleted, which turns away an order already known, makes sure there is an id
 * and builds the transactions. A price or purchase request that Java has no method for is answered
 * with a failure at once.
 */
#include "app/purchase/IAPManager_Android.h"

#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/app/AppPurchase.h"
#include "engine/java/Java.h"

#include <algorithm>

namespace {

constexpr const char* kClass = "IAP/IAPManager";

// False when the Java layer has no such method, so that no answer will ever come.
template <class... Args> bool request(const char* method, const char* signature, const Args&... args) {
    // The signature is part of the look-up, so a Java method with the same name but other
    // parameters counts as missing.
    if (!Java::hasMethod(kClass, method, signature)) return false;
    Java::call(kClass, method, signature, args...);
    return true;
}

IAPProduct* productNamed(const std::string& identifier) { return IAPManager::sharedInstance()->getProduct(identifier); }

// The first has the id of the order itself, the others that with "-1", "-2" and so on.
RefVector<IAPTransaction> transactionsOf(const std::vector<std::string>& identifiers, const std::string& orderID,
                                         int quantity) {
    // Pending transactions are kept in a dictionary by id, so the products of one order need
    // different ids. An order A with three products gives A, A-1 and A-2.
    RefVector<IAPTransaction> transactions;
    for (std::size_t i = 0; i < identifiers.size(); ++i) {
        transactions.append(
            IAPTransaction::create(i == 0 ? orderID : orderID + '-' + std::to_string(i), identifiers[i]));
        // Each product gets the full quantity: an order of 2 with three products means 2 of each.
        transactions.back()->setQuantity(quantity);
    }
    return transactions;
}

}

void IAPManager_Android::init() { Java::call(kClass, "staticInit", "()V"); }

void IAPManager_Android::setSystemAlert(IAPSystemAlert alert) {
    Java::call(kClass, "staticSetSystemAlert", "(I)V", static_cast<int>(alert));
}

void IAPManager_Android::updateAllPrices() {
    std::vector<std::string> identifiers;
    for (IAPProductCfg* cfg : IAPManager::sharedInstance()->getAllProductCfgs())
        identifiers.push_back(cfg->getProductIdentifier());
    // The manager has just marked its request as running. Without this answer the mark would stay,
    // and later requests would be ignored.
    if (!request("staticUpdateAllPrices", "([Ljava/lang/String;)V", identifiers)) IAPCallback::updateAllPricesFailed();
}

void IAPManager_Android::purchaseProduct(IAPProduct* product) {
    // A null product is passed on as it is, so listeners to the failure must expect one.
    if (!product || product->getProductIdentifier().empty())
        return IAPCallback::purchaseFailed(product, IAPErrorCode::InvalidProduct);
    // The caller gets an answer even if the purchase could not be started, so a screen that waits
    // for one isn't left hanging.
    if (!request("staticPurchaseProduct", "(Ljava/lang/String;Z)V", product->getProductIdentifier(),
                 product->isConsumable()))
        IAPCallback::purchaseFailed(product, IAPErrorCode::Unknown);
}

void IAPManager_Android::showAlertPurchaseSuccess(const std::string& text) {
    Java::call(kClass, "staticShowAlertPurchaseSuccess", "(Ljava/lang/String;)V", text);
}

// The one way in for paid orders, whether they hold one product or several. Nothing is granted
// here; the transactions are handed on to be saved and announced.
void IAPManager_Android::purchaseCompleted(const std::vector<std::string>& identifiers, const std::string& orderID,
                                           int quantity, bool showAlert) {
    if (identifiers.empty()) return;
    // Only the first product is named in a failure or an alert, and it is null if the identifier
    // is unknown.
    IAPProduct* product = productNamed(identifiers.front());
    const AppPurchase* purchases = DataManager::sharedAppPurchase();
    // Asked with the plain order id, under which IAPCallback records the order. A repeated
    // delivery ends here as a failure, before any transaction is made.
    if (purchases->isAlreadyRewarded(orderID))
        return IAPCallback::purchaseFailed(product, IAPErrorCode::ProductRewarded);

    // A promotion code brings no order id, and only what has one can be kept until it is granted.
    const std::string id = orderID.empty() ? purchases->newTransactionID() : orderID;
    IAPCallback::purchaseCompleted(transactionsOf(identifiers, id, quantity));
    // Comes after the order has been handed on, so a purchase is not announced to the player
    // before that. For an unknown first product the text is empty.
    if (showAlert) showAlertPurchaseSuccess(product ? product->getRewardDescription() : "");
}

extern "C" {

// A product that is not in the tables counts as consumable.
JNIEXPORT jboolean JNICALL Java_IAP_IAPManager_jniIsConsumableProduct(JNIEnv* environment, jclass, jstring identifier) {
    const IAPProductCfg* cfg = IAPManager::sharedInstance()->getProductCfg(Java::toText(environment, identifier));
    return !cfg || cfg->isConsumable();
}

JNIEXPORT void JNICALL Java_IAP_IAPManager_jniUpdateAllPricesSuccess(JNIEnv* environment, jclass,
                                                                     jobjectArray identifiers,
                                                                     jobjectArray priceTexts) {
    const std::vector<std::string> names = Java::toTexts(environment, identifiers);
    const std::vector<std::string> prices = Java::toTexts(environment, priceTexts);
    // The two arrays belong together by position. If their lengths differ, the surplus is ignored:
    // three names with two prices set two prices.
    for (std::size_t i = 0; i < std::min(names.size(), prices.size()); ++i) {
        // Unknown names and empty prices are passed over, so a product keeps the price it had.
        if (IAPProduct* product = productNamed(names[i]); product && !prices[i].empty())
            product->setLocalizedPrice(prices[i]);
    }
    IAPCallback::updateAllPricesCompleted();
}

JNIEXPORT void JNICALL Java_IAP_IAPManager_jniUpdateAllPricesFailed(JNIEnv*, jclass) {
    IAPCallback::updateAllPricesFailed();
}

// This form of the answer carries no quantity, so it counts as one. An unknown identifier still
// makes a transaction, which IAPCallback then drops for want of a product.
JNIEXPORT void JNICALL Java_IAP_IAPManager_jniPurchaseCompleted(JNIEnv* environment, jclass, jstring identifier,
                                                                jstring orderID, jboolean showAlert) {
    IAPManager_Android::purchaseCompleted({Java::toText(environment, identifier)}, Java::toText(environment, orderID),
                                          1, showAlert);
}

JNIEXPORT void JNICALL Java_IAP_IAPManager_jniPurchaseCompletedQuantity(JNIEnv* environment, jclass, jstring identifier,
                                                                        jstring orderID, jint quantity,
                                                                        jboolean showAlert) {
    IAPManager_Android::purchaseCompleted({Java::toText(environment, identifier)}, Java::toText(environment, orderID),
                                          quantity, showAlert);
}

// JNI finds this function by its exported name, so the spelling must stay the same as in the Java
// declaration.
JNIEXPORT void JNICALL Java_IAP_IAPManager_jniPurchaseCompletedMutiProducts(JNIEnv* environment, jclass,
                                                                            jobjectArray identifiers, jstring orderID,
                                                                            jint quantity, jboolean showAlert) {
    IAPManager_Android::purchaseCompleted(Java::toTexts(environment, identifiers), Java::toText(environment, orderID),
                                          quantity, showAlert);
}

JNIEXPORT void JNICALL Java_IAP_IAPManager_jniPurchaseFailed(JNIEnv* environment, jclass, jstring identifier,
                                                             jint error) {
    // The number is taken over unchecked and may match none of the named errors; errorCodeName
    // allows for that.
    IAPCallback::purchaseFailed(productNamed(Java::toText(environment, identifier)), IAPErrorCode{error});
}

JNIEXPORT void JNICALL Java_IAP_IAPManager_jniPurchasePending(JNIEnv*, jclass) {
    // Java doesn't say which product is meant, and the event is posted without one.
    IAPCallback::purchaseDeferred(nullptr);
}
}
