#pragma once

#include "data/offers/holiday/RotatingSale.h"

// The sale of Thanksgiving and New Year: one pack, which unlocks two free cards with the same contents.
class HolidaySaleOneAddTwo : public RotatingSale {
public:
    explicit HolidaySaleOneAddTwo(quarn2d::QNCodingMark* mark);

    IAPProductID getProductID() const { return productID; }
    IAPProduct* getProduct() const { return getOfferedProduct(productID); }
    bool isProductPachased() const { return open && purchased; }
    int getRewardHammerCross(IAPProductID id) const { return getRewardNum(id, RewardID::HammerCross); }

    RefVector<Reward> getFreeCardRewards1() const { return getProductRewards(productID); }
    RefVector<Reward> getFreeCardRewards2() const { return getProductRewards(productID); }
    bool isFreeCardClaimed1() const { return open && freeCardClaimed1; }
    bool isFreeCardClaimed2() const { return open && freeCardClaimed2; }
    void claimFreeCard1() { claim(freeCardClaimed1); }
    void claimFreeCard2() { claim(freeCardClaimed2); }

    // After the purchase, every time until both cards are taken.
    bool shouldAutoPopup() const override;

protected:
    void describe(SavedFields& fields) override;
    void didOpen(float maxPaidUSD) override;
    void didBuy(IAPProductID id) override;
    // It opens again, until the free cards are taken.
    void didBuyLate(IAPProductID id) override;
    void didClose() override { offerPack(0); }
    bool hasGiftWaiting() const override { return purchased && !(freeCardClaimed1 && freeCardClaimed2); }
    bool isReadyToClose() const override { return purchased ? !hasGiftWaiting() : RotatingSale::isReadyToClose(); }

private:
    void offerPack(IAPProductID id);
    void claim(bool& card);

    IAPProductID productID = 0;
    bool purchased = false;
    bool freeCardClaimed1 = false;
    bool freeCardClaimed2 = false;
};
