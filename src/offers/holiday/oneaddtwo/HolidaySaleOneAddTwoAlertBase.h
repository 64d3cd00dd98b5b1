#pragma once

#include "offers/holiday/HolidayOfferAlert.h"
#include "offers/holiday/SaleLook.h"
#include "offers/holiday/oneaddtwo/HolidaySaleOneAddTwoPackBase.h"

// One pack to pay for, which unlocks two free cards. The dialog comes back after the purchase and opens their locks.
// Cards that are left when the sale has expired are handed out as it closes.
class HolidaySaleOneAddTwoAlertBase : public HolidayOfferAlert {
public:
    using Pack = HolidaySaleOneAddTwoPackBase;
    static constexpr int kFreeCards = 2;
    struct Skin {
        SaleLook look;
        Pack* (*pack)(IAPProduct* product, bool isFreeCard, bool isPurchased, bool isAvailable);
        // The paid one first.
        float packsX[1 + kFreeCards];
        float packsY;
    };

    // Fails while the sale serves another holiday.
    using HolidayOfferAlert::init;
    bool init(const Skin& skin, StoreSource source);

    void close() override;
    void didShow() override;

private:
    Pack* addPack(Pack* pack, const Vec2& at, const ButtonAction& action);

    bool isOfferComplete() const override;
    bool outlastsPurchase() const override { return !isOverPlayOnAlert(); }
    void refresh() override;

    void buyAction();
    void claimAction(int card);
    void refuseClaim(Pack* pack);
    // Grants and saves them, and shows their goods.
    void claim(const std::vector<int>& cards);

    Pack* paidPack = nullptr;
    Pack* freePacks[kFreeCards] = {};
};
