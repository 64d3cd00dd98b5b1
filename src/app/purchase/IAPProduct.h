#pragma once

#include "app/purchase/IAPProductCfg.h"
#include "framework/core/QNString.h"
#include "framework/core/coding/QNCoding.h"

#include <string>

// Something to buy: its configuration, and the price that the store has named for it. Without a configuration it is
// consumable, costs nothing and gives nothing.
class IAPProduct : public quarn2d::QNCoding {
public:
    static IAPProduct* create(IAPProductCfg* cfg = nullptr) { return makeValue<IAPProduct>(cfg); }
    explicit IAPProduct(IAPProductCfg* cfg = nullptr) { setProductCfg(cfg); }

    IAPProductID getID() const { return id; }
    void setID(IAPProductID value);
    IAPProductCfg* getProductCfg() const;
    void setProductCfg(IAPProductCfg* value);
    // The product whose price an offer is compared with, if any.
    IAPProduct* getRelatedProduct() const;

    // What the player is shown: the store's text once it has come, the price in dollars until then.
    std::string getPrice() const;
    quarn2d::QNString* getLocalizedPrice() const { return localizedPrice; }
    // Drops the decimals of a whole price.
    void setLocalizedPrice(const std::string& text);
    float getPriceInUSD() const;

    std::string getProductIdentifier() const;
    bool isConsumable() const;
    bool isMostPopular() const { return IAPProductCfg::isMostPopular(id); }
    bool isBestValue() const { return IAPProductCfg::isBestValue(id); }

    // For the store's own thanks, which say nothing about the goods: the game's dialogs show them.
    std::string getRewardDescription() const { return {}; }
    int getRewardCoins() const;
    int getRewardMoney() const;
    int getRewardHammerCross() const;

    void encodeWithCoder(quarn2d::QNCoder* coder) override;
    void initWithCoder(quarn2d::QNCoder* coder) override;

private:
    IAPProductID id = 0;
    // Both are looked up when first needed.
    mutable RefPtr<IAPProductCfg> cfg;
    mutable RefPtr<IAPProduct> relatedProduct;
    RefPtr<quarn2d::QNString> localizedPrice;
};
