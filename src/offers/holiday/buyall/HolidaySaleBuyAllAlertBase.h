#pragma once

#include "offers/holiday/HolidayOfferAlert.h"
#include "offers/holiday/SaleLook.h"
#include "offers/holiday/buyall/HolidaySaleBuyAllPackBase.h"

class BuyAllPacks;

// Three packs, and a button that buys them all for less. One purchase of any of the four ends the sale.
class HolidaySaleBuyAllAlertBase : public HolidayOfferAlert {
public:
    using Pack = HolidaySaleBuyAllPackBase;
    struct Skin {
        SaleLook look;
        Pack* (*pack)(IAPProduct* product, Pack::CardType type, bool showAvatar);
        // Of the packs' lower edges.
        float packsX[Pack::kCardTypeRight];
        float packsY;
        float buyAllY;
    };

    // Fails while the sale serves another holiday.
    using HolidayOfferAlert::init;
    bool init(const Skin& skin, StoreSource source);

private:
    void addPack(const Skin& skin, IAPProduct* product, Pack::CardType type, bool showAvatar);
    void initBuyAllButton(const Vec2& at);
    void buyAction(IAPProduct* product);

    bool isOfferComplete() const override;
    // Only for a product that is none of its own.
    bool outlastsPurchase() const override { return isLastChanceDue(); }

    // Of the offer that the base holds.
    BuyAllPacks* onSale = nullptr;
    std::vector<Pack*> packs;
    PriceTag* buyAllPrice = nullptr;
};
