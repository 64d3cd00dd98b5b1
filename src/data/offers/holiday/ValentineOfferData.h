#pragma once

#include "data/offers/holiday/TwoPackOffer.h"

class ValentineOfferBoxConfig;

// The offer of February: the cheap pack unlocks the dear one, and both a gift box with the Valentine avatar.
class ValentineOfferData : public TwoPackOffer {
public:
    explicit ValentineOfferData(quarn2d::QNCodingMark* mark);

    // When there was such an offer for the first time.
    static double getFirstStartDate();
    bool needDisplayAvatar();

    bool canPachaseHighProduct() const { return isLowProductPachased() && !highPurchased; }
    // Null while closed.
    ValentineOfferBoxConfig* getBoxConfig() const;
    bool canClaimBox() const { return open && hasGiftWaiting(); }
    bool isBoxClaimed() const { return open && boxClaimed; }
    void claimBox();

    // The dialog shows a purchase only after it has played the opening of the next lock.
    bool isLowProductDisplayPachased() const { return open && lowDisplayPurchased; }
    bool isHighProductDisplayPachased() const { return open && highDisplayPurchased; }
    bool canPachaseHighProductDisplay() const { return isLowProductDisplayPachased() && !highPurchased; }
    bool canClaimBoxDisplay() const { return open && lowDisplayPurchased && highDisplayPurchased && !boxClaimed; }
    bool isSynedLowProductPachased() const { return lowDisplayPurchased == lowPurchased; }
    bool isSynedHighProductPachased() const { return highDisplayPurchased == highPurchased; }
    void synLowProductPachased() { change(lowDisplayPurchased, lowPurchased); }
    void synHighProductPachased() { change(highDisplayPurchased, highPurchased); }

protected:
    void describe(SavedFields& fields) override;
    double getOpenStartDate(int year) const override;
    void didOpen(float maxPaidUSD) override;
    // The dear pack is sold last, so the box is still owed, and the offer opens again for it.
    void didBuyLate(IAPProductID id) override;
    void didClose() override;
    bool isComplete() const override { return areBothPurchased() && boxClaimed; }
    bool hasGiftWaiting() const override { return areBothPurchased() && !boxClaimed; }

private:
    int giftBoxID = 0;
    bool lowDisplayPurchased = false;
    bool highDisplayPurchased = false;
    bool boxClaimed = false;
};
