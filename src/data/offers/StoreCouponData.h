#pragma once

#include "data/offers/CouponType.h"
#include "data/saves/SaveRoot.h"

#include <memory>

class IAPTransaction;

// The two coupons, one for the coin store and one for the money of the merge store. For a day, a coupon adds to one
// purchase. The next is stronger when it has lapsed, and weaker when it was used.
class StoreCouponData : public SaveRoot {
public:
    using CouponType = ::CouponType;

    static constexpr int kUnlockLevelCoins = 70;
    static constexpr int kUnlockLevelMoney = 75;
    static constexpr double kDefaultOfferDuration = 86400;
    // From the start of one coupon to the next, unless the remote configuration says otherwise.
    static constexpr int kDefaultCDDays = 14;
    // Coupons open from Monday to Friday.
    static constexpr int kWeekDayMin = 1;
    static constexpr int kWeekDayMax = 5;

    static int getCouponPercent(CouponType type);
    // What a purchase is multiplied with.
    static float getCouponRate(CouponType type);
    static CouponType getLowerType(CouponType type);
    static CouponType getHigherType(CouponType type);

    StoreCouponData();

    // Of a store that shows what a coupon adds. As long as one is held, that coupon does not lapse.
    using Promise = std::shared_ptr<const void>;
    Promise promiseCoins() const { return coin.promise; }
    Promise promiseMoney() const { return money.promise; }

    // Closes what was used or has lapsed.
    void checkClose();
    // Uses up the coupon that applies to it.
    void completeTransaction(IAPTransaction* transaction);

    // `maxPaid` is the player's largest payment. A coupon is active while it is open and not used; its times are 0 when
    // it is not.
    bool isLevelReadyToOpenCoin() const { return isLevelReady(coin); }
    bool isConfigCoinEnable() const { return isEnabled(coin); }
    void checkCoinActive(float maxPaid) { checkActive(coin, maxPaid); }
    bool isCoinOpen() const { return coin.open; }
    bool isCoinPurchased() const { return coin.purchased; }
    bool isCoinActive() const { return coin.isActive(); }
    bool isCoinExpired() const { return coin.isExpired(); }
    CouponType getCoinType() const { return coin.type; }
    int getCoinCouponPercent() const { return getCouponPercent(coin.type); }
    float getCoinCouponRate() const { return getCouponRate(coin.type); }
    double getCoinLeftTime() { return getLeftTime(coin); }
    double getCoinEndTime() { return getEndTime(coin); }
    bool shouldCoinStoreHint() const { return coin.isActive() && !coin.storeConfirmed; }
    void didOpenCoinStore() { didOpenStore(coin); }
    bool shouldCoinCouponPopup() const { return coin.shouldPopup(); }
    void didPopupCoinCoupon() { didPopup(coin); }

    bool isLevelReadyToOpenMoney() const { return isLevelReady(money); }
    bool isConfigMoneyEnable() const { return isEnabled(money); }
    void checkMoneyActive(float maxPaid) { checkActive(money, maxPaid); }
    bool isMoneyOpen() const { return money.open; }
    bool isMoneyPurchased() const { return money.purchased; }
    bool isMoneyActive() const { return money.isActive(); }
    bool isMoneyExpired() const { return money.isExpired(); }
    CouponType getMoneyType() const { return money.type; }
    int getMoneyCouponPercent() const { return getCouponPercent(money.type); }
    float getMoneyCouponRate() const { return getCouponRate(money.type); }
    double getMoneyLeftTime() { return getLeftTime(money); }
    double getMoneyEndTime() { return getEndTime(money); }
    bool shouldMoneyStoreHint() const { return money.isActive() && !money.storeConfirmed; }
    void didOpenMoneyStore() { didOpenStore(money); }
    bool shouldMoneyCouponPopup() const { return money.shouldPopup(); }
    void didPopupMoneyCoupon() { didPopup(money); }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    struct Coupon {
        int unlockLevel;
        // The remote configuration's.
        bool (*isSwitchedOn)();
        int (*getCDDays)();

        // Of the running coupon, or of the last.
        CouponType type = CouponType::None;
        bool open = false;
        bool purchased = false;
        bool storeConfirmed = false;
        double beginDate = 0;
        // Not saved.
        double lastPopupDate = 0;
        Promise promise = std::make_shared<char>();

        bool isActive() const { return open && !purchased; }
        bool isExpired() const;
        bool isPromised() const { return promise.use_count() > 1; }
        bool isDue() const;
        bool shouldPopup() const;
        CouponType nextType(float maxPaid) const;
    };

    static bool isLevelReady(const Coupon& coupon);
    static bool isEnabled(const Coupon& coupon);
    void checkActive(Coupon& coupon, float maxPaid);
    double getLeftTime(Coupon& coupon);
    void dropFutureBegin(Coupon& coupon);
    double getEndTime(Coupon& coupon);
    void didOpenStore(Coupon& coupon);
    void didPopup(Coupon& coupon);

    Coupon coin;
    Coupon money;
};
