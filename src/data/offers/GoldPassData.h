#pragma once

#include "data/saves/SaveRoot.h"

class IAPProduct;
class IAPTransaction;

// The gold pass gives coins at once, and then more on each of thirty days. A day that is left out is not lost.
class GoldPassData : public SaveRoot {
public:
    static constexpr int kDaysPerGoldPass = 30;
    static constexpr int kCoinNumPerDay = 300;
    static constexpr int kMainDisplayLevelID = 15;

    void addGoldCards(int passes) { countUp(remainNum, cappedProduct(passes, kDaysPerGoldPass)); }
    void completePurchaseWithTransaction(IAPTransaction* transaction);
    int getRemainNum() const { return remainNum; }
    int getPurchaseNum() const { return purchasedNum; }

    bool canClaim();
    // Counts the day. The caller grants the coins.
    void claimDailyRewards();

    bool checkDisplayMainItem() const;
    bool canShowInPlayOnAlert() const;

    // Without the product it is null, and costs and gives nothing at once.
    IAPProduct* getGoldPassProduct() const;
    float getProductUSDPrice() const;
    int getProductCoinNumOneTime() const;
    int getProductCoinNumTotal() const {
        return cappedSum(getProductCoinNumOneTime(), kDaysPerGoldPass * kCoinNumPerDay);
    }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    double claimedTime = 0;
    int remainNum = 0;
    int purchasedNum = 0;
};
