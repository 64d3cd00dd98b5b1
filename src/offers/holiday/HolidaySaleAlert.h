#pragma once

#include "offers/holiday/HolidayOfferAlert.h"
#include "offers/holiday/SaleLook.h"

class IAPProduct;

// A holiday's dialog that comes in several skins.
class HolidaySaleAlert : public HolidayOfferAlert {
protected:
    // Builds all of the look. The packs go into `packsMenu`.
    bool initSale(const SaleLook& saleLook, StoreSource source, HolidayOffer* data);
    void buy(IAPProduct* product) const;

    Menu* packsMenu = nullptr;

private:
    TAPayScene payScene = TAPayScene::None;
};
