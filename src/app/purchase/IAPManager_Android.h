#pragma once

#include <string>
#include <vector>

class IAPProduct;
enum class IAPSystemAlert;

// The Java side of IAPManager, where the store itself is spoken to.
class IAPManager_Android {
public:
    static void init();
    static void setSystemAlert(IAPSystemAlert alert);
    static void updateAllPrices();
    static void purchaseProduct(IAPProduct* product);
    static void showAlertPurchaseSuccess(const std::string& text);

    // An order has been paid. The store delivers it again until it knows that it has arrived; one that is known already
    // is refused.
    static void purchaseCompleted(const std::vector<std::string>& identifiers, const std::string& orderID, int quantity,
                                  bool showAlert);
};
