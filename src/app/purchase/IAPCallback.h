#pragma once

#include "app/purchase/IAPErrorCode.h"
#include "engine/base/RefVector.h"

class IAPProduct;
class IAPTransaction;
class MergeLandCfg;

inline constexpr const char* kIAPCallbackEventUpdateAllPricesCompleted = "kIAPCallbackEventUpdateAllPricesCompleted";
inline constexpr const char* kIAPCallbackEventUpdateAllPricesFailed = "kIAPCallbackEventUpdateAllPricesFailed";
// With the IAPTransaction, which is still pending.
inline constexpr const char* kIAPCallbackEventPurchaseCompleted = "kIAPCallbackEventPurchaseCompleted";
// With the IAPProduct, where it is known. A player who cancels causes none.
inline constexpr const char* kIAPCallbackEventPurchaseFailed = "kIAPCallbackEventPurchaseFailed";
// The store still waits for the money.
inline constexpr const char* kIAPCallbackEventPurchaseDeferred = "kIAPCallbackEventPurchaseDeferred";
// With a QNArray of the transactions of the lands that came back, if there were any to look at.
inline constexpr const char* kIAPCallbackEventRestorePurchaseCompleted = "kIAPCallbackEventRestorePurchaseCompleted";
inline constexpr const char* kIAPCallbackEventRestorePurchaseFailed = "kIAPCallbackEventRestorePurchaseFailed";

// What follows from the store's answers. A paid purchase is first saved as pending and announced; its goods are granted
// later, once, by whichever screen is ready to show them.
class IAPCallback {
public:
    static void updateAllPricesCompleted();
    static void updateAllPricesFailed();
    // Takes the transactions of one order, the first under the order's own id. Those without a product are dropped.
    static void purchaseCompleted(const RefVector<IAPTransaction>& order);
    static void purchaseFailed(IAPProduct* product, IAPErrorCode error);
    static void purchaseDeferred(IAPProduct* product);
    static void restorePurchaseCompleted(const RefVector<IAPTransaction>& transactions);
    static void restorePurchaseFailed(IAPErrorCode error);
    static const char* errorCodeName(IAPErrorCode error);

    // Grants the goods, removes the ads, saves and reports, unless that has been done. The counters keep what they show
    // until the goods have flown in.
    static void handlePendingTransaction(IAPTransaction* transaction);
    // The same for the first that is still waiting, with its counters frozen for the result dialog. Null when there was
    // none, or only a stale entry to drop.
    static IAPTransaction* grantNextPendingTransaction();
    // Holds what the counters of its lives, coins and money show.
    static void freezeCounters(const IAPTransaction* transaction);

    // A paid land waits until the player lifts its cloud.
    static bool hasPayLandPendingTransaction();
    static IAPTransaction* getPayLandPendingTransaction(MergeLandCfg* land);

    // The goods alone: those of the configuration with a coupon's extra, of the bank, and of the running sales.
    static void reward(IAPTransaction* transaction);
    static void rewardPiggyBank(IAPTransaction* transaction);
    static void rewardHolidaySaleBuyAll(IAPTransaction* transaction);
    static void rewardHolidaySaleOneAddTwo(IAPTransaction* transaction);

    // What a granted purchase is reported to have given.
    static int getRewardCoins(IAPTransaction* transaction);
    static int getRewardMoney(IAPTransaction* transaction);
    static void reportCoinsReward(IAPTransaction* transaction);
    static void reportMoneyReward(IAPTransaction* transaction);
};
