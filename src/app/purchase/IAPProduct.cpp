/*
 * A product is held as an id; its configuration and related product are fetched from IAPManager on
 * demand and kept once found. Changing the id or the configuration clears what was kept for the
 * old one. The getters call getProductCfg() first and then read cfg directly, since that call has
 * filled it. Only the id is saved, so a store price has to be set again after loading.
 */
#include "app/purchase/IAPProduct.h"

#include "app/purchase/IAPManager.h"
#include "framework/core/coding/QNCoder.h"

#include <string_view>

using namespace quarn2d;

namespace {

constexpr const char* kCoderKeyID = "id";

// Where a point is followed by two zeros, a comma is not taken for the decimal mark.
std::string withoutZeroDecimals(const std::string& price) {
    // "$4.00" becomes "$4" and "4,00" becomes "4", while "$4.99" stays, as does a text that goes
    // on after the zeros.
    const std::string_view zeros = price.find(".00") != std::string::npos ? ".00" : ",00";
    return price.ends_with(zeros) ? price.substr(0, price.size() - zeros.size()) : price;
}

}

void IAPProduct::setID(IAPProductID value) {
    if (std::exchange(id, value) == value) return;
    cfg = nullptr;
    relatedProduct = nullptr;
}

IAPProductCfg* IAPProduct::getProductCfg() const {
    if (!cfg && id != 0) cfg = IAPManager::sharedInstance()->getProductCfg(id);
    return cfg;
}

void IAPProduct::setProductCfg(IAPProductCfg* value) {
    if (value == cfg) return;
    // Null gives the id 0, for which getProductCfg() asks the manager nothing.
    id = value ? value->getID() : 0;
    cfg = value;
    relatedProduct = nullptr;
}

IAPProduct* IAPProduct::getRelatedProduct() const {
    if (!relatedProduct && getProductCfg())
        relatedProduct = IAPManager::sharedInstance()->getProduct(cfg->getRelatedID());
    return relatedProduct;
}

std::string IAPProduct::getPrice() const {
    if (localizedPrice) return localizedPrice->getString();
    return QNString::createWithFormat("$%.2f", getPriceInUSD())->getString();
}

void IAPProduct::setLocalizedPrice(const std::string& text) {
    localizedPrice = makeRef<QNString>(withoutZeroDecimals(text));
}

float IAPProduct::getPriceInUSD() const { return getProductCfg() ? cfg->getPriceInUSD() : 0; }
std::string IAPProduct::getProductIdentifier() const { return getProductCfg() ? cfg->getProductIdentifier() : ""; }
bool IAPProduct::isConsumable() const { return id == 0 || !getProductCfg() || cfg->isConsumable(); }
int IAPProduct::getRewardCoins() const { return getProductCfg() ? cfg->getRewardCoins() : 0; }
int IAPProduct::getRewardMoney() const { return getProductCfg() ? cfg->getRewardMoney() : 0; }
int IAPProduct::getRewardHammerCross() const { return getProductCfg() ? cfg->getRewardHammerCross() : 0; }

void IAPProduct::encodeWithCoder(QNCoder* coder) { coder->encodeIntForKey(id, kCoderKeyID); }

void IAPProduct::initWithCoder(QNCoder* coder) {
    setID(coder->decodeIntForKey(kCoderKeyID));
    // setID() returns early when the id is unchanged, so the configuration is dropped here as well
    // and looked up anew.
    cfg = nullptr;
}
