#pragma once

#include "ui/buttons/MainSpriteItem.h"

class IAPProduct;
class MergeAirship;
class PriceTag;

// The price of an airship's cargo: coins, money, or the store's price over the one that it replaces.
class MergeAirShipButton : public MainSpriteItem {
public:
    static constexpr const char* kPicture = "Merge/AlertBG/Button38.webp";

    static MergeAirShipButton* create(MergeAirship* airship, const Callback& callback) {
        return make<MergeAirShipButton>(airship, callback);
    }
    using MainSpriteItem::init;
    bool init(MergeAirship* airship, const Callback& callback);

    // When the store has named its prices.
    void updateIAPPrice();

private:
    void showAmount(const char* icon, int amount);
    void showIAPPrice(IAPProduct* product);

    PriceTag* price = nullptr;
};
