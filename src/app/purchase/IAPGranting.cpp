// The half of IAPCallback that hands out what has been paid for.

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventMoney.h"
#include "app/analytics/events/TAEventPay.h"
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPTransaction.h"
#include "app/purchase/SeasonalLook.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/app/AppPurchase.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/PiggyPurchaseData.h"
#include "data/offers/StoreCouponData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/RotatingSale.h"
#include "data/player/UserData.h"
#include "data/player/profile/AvatarItemData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "data/player/rewards/Reward.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/store/MergeStoreData.h"

using namespace quarn2d;

namespace {

// The counters wait for the goods to fly in.
constexpr bool kHoldDisplay = true;

// Null stands both for a missing transaction and for a product without a configuration, so callers
// need one test only.
IAPProductCfg* cfgOf(const IAPTransaction* transaction) { return transaction ? transaction->getProductCfg() : nullptr; }

// The bank's purchase data travels as the user object of the transaction. An object of another
// type gives null, just as a missing one does.
PiggyPurchaseData* piggyOf(const IAPTransaction* transaction) {
    return transaction ? dynamic_cast<PiggyPurchaseData*>(transaction->getUserObject()) : nullptr;
}

// Zero unless the extra is in the currency asked for, so a money coupon never adds to the coins
// reported.
int couponExtraOf(const IAPTransaction* transaction, RewardID currency) {
    const Reward* extra = transaction->getExtraCouponReward();
    return extra && extra->getID() == currency ? extra->getNum() : 0;
}

// Takes the rewards that are current at the time of granting, not the plain list that reward()
// uses. The configuration is not tested here, so callers must have done that.
void grantCurrentRewards(const IAPTransaction* transaction) {
    user()->addRewards(transaction->getProductCfg()->getCurrentRewards(), transaction->getQuantity(), kHoldDisplay);
}

// The coupon is saved with the goods and not before: a grant that is cut off finds it unused again.
void redeemCoupon(IAPTransaction* transaction, CouponType type, RewardID currency) {
    // The caller read the type before this call and passed it by value, so whatever happens to the
    // coupon here can't change the extra worked out below.
    user()->getCouponData()->completeTransaction(transaction);
    if (type == CouponType::None) return;

    // The rate is a factor on the whole amount, and reward() has already granted the base. A rate
    // of 1.5 therefore leaves a share of 0.5 to add.
    const float share = StoreCouponData::getCouponRate(type) - 1;
    int extra = 0;
    // The sum is cut to a whole number after each reward, not once at the end. Two rewards of 15
    // with a share of 0.5 give 7 and then 14, not 15.
    for (const Reward* reward : transaction->getProductCfg()->getRewards()) {
        if (reward->getID() == currency)
            extra = static_cast<int>(static_cast<float>(extra) + static_cast<float>(reward->getNum()) * share);
    }
    // An extra of less than one unit is neither granted nor noted on the transaction, so the
    // report names no coupon type set here.
    if (extra < 1) return;
    transaction->setExtraCouponReward(Reward::create(currency, extra));
    transaction->setCouponType(type);
    user()->addReward(transaction->getExtraCouponReward(), transaction->getQuantity(), kHoldDisplay);
}

// Avatar and frame are handled independently, and only if the product contains them and they are
// still locked. The transaction lists just what this purchase has newly unlocked, so something the
// player already had is not shown as won.
void unlockLook(IAPTransaction* transaction, const SeasonalLook& look) {
    const IAPProductCfg* cfg = transaction->getProductCfg();
    PlayerInfo* profile = user()->getPlayerInfo();
    AvatarItemData* avatar = cfg->containsAvatar(look.avatarID) ? profile->getAvatarItem(look.avatarID) : nullptr;
    if (avatar && avatar->isLock()) {
        profile->unlockAvatar(look.avatarID);
        transaction->addAvatarItem(avatar);
    }
    AvatarItemData* frame = cfg->containsFrame(look.frameID) ? profile->getAvatarFrame(look.frameID) : nullptr;
    if (frame && frame->isLock()) {
        profile->unlockFrame(look.frameID);
        transaction->addAvatarFrame(frame);
    }
}

// Exactly one branch runs for a purchase. Coupons are looked at only in reward(), so neither the
// bank nor the two holiday sales can use one up.
void grantGoods(IAPTransaction* transaction, const IAPProductCfg* cfg) {
    if (cfg->isPiggyBank()) {
        user()->getPiggyBankData()->completePurchaseWithTransaction(transaction);
        IAPCallback::rewardPiggyBank(transaction);
    } else if (cfg->isHolidaySaleBuyAll()) {
        // The type of the sale decides here, since buy-all products also belong to other holidays;
        // those bring their goods without this look.
        if (transaction->getHolidaySaleType() == HolidaySaleType::Halloween) unlockLook(transaction, kHalloweenLook);
        IAPCallback::rewardHolidaySaleBuyAll(transaction);
    } else if (cfg->isHolidaySaleOneAddTwo()) {
        IAPCallback::rewardHolidaySaleOneAddTwo(transaction);
    } else {
        IAPCallback::reward(transaction);
        if (cfg->isChristmasOffer()) unlockLook(transaction, kChristmasLook);
        if (cfg->isLunarNewYearOffer()) unlockLook(transaction, kLunarNewYearLook);
    }
}

// The coin store, the lives store and the special offers go by the record of all payments instead.
void tellSeller(IAPTransaction* transaction, const IAPProductCfg* cfg) {
    // At most one seller is told, the first that matches, so the order of the tests matters for a
    // product that fits several. The goods have already been granted at this point.
    if (cfg->isHolidayPack()) {
        user()->getHolidaySale()->completeTransaction(transaction);
    } else if (cfg->isGoldPass()) {
        user()->getGoldPassData()->completePurchaseWithTransaction(transaction);
    } else if (cfg->isProductInMergeStore()) {
        MergeData::current()->getStoreData()->completeTransaction(transaction);
    } else if (cfg->isMergeLand()) {
        MergeData::current()->completeLandTransaction(transaction);
    } else if (cfg->isSpecialMergeDiamond()) {
        // There may be no current map, and then the bubble data is not told.
        if (MergeMapData* map = MergeMapData::current()) map->getBubbleData()->completeTransaction(transaction);
    }
}

// The first two facts about the player are passed in because they can't be read any more: by now
// the goods are granted and the payment is recorded.
void reportPayment(IAPTransaction* transaction, bool isFirstPay, int coinsBefore) {
    IAPProduct* product = transaction->getProduct();
    // A transaction comes without a record if the last purchase started was for another product,
    // or if none was started in this run. It is then reported with no scene rather than not at
    // all.
    if (!transaction->getEventPay()) transaction->setEventPay(TAEventPay::create(product, TAPayScene::None));
    TAEventPay* record = transaction->getEventPay();
    const int quantity = transaction->getQuantity();
    record->setCoinsBefore(coinsBefore);
    record->setIsFirstPay(isFirstPay);
    record->setUnlockedLevelID(user()->getUnlockedLevelID());
    record->setQuantity(quantity);
    record->setHolidayType(transaction->getHolidaySaleType());
    record->setCouponType(transaction->getCouponType());

    // Only a bank or a coin coupon replaces the coins in the record. For other purchases the
    // record keeps the figure it already has.
    if (const PiggyPurchaseData* piggy = piggyOf(transaction)) {
        record->setRewardCoins(piggy->getRewardCoins());
    } else if (const int extra = couponExtraOf(transaction, RewardID::Coin); extra != 0 && quantity != 0) {
        record->setRewardCoins(product->getRewardCoins() + extra / quantity);
    }
    // The payment goes out before the coins and money that it brought.
    TAManager::pay(record);
    IAPCallback::reportCoinsReward(transaction);
    IAPCallback::reportMoneyReward(transaction);
}

// Null for an entry that waits for nothing.
IAPTransaction* asPending(Ref* entry) {
    // The cast gives null for a missing entry and for one of another type, so the next line covers
    // both along with a transaction already granted.
    auto* transaction = dynamic_cast<IAPTransaction*>(entry);
    return transaction && transaction->isPending() ? transaction : nullptr;
}

// The pointers returned own nothing; the pending list keeps the transactions alive. Use the result
// before anything is taken off that list.
std::vector<IAPTransaction*> pendingLands() {
    std::vector<IAPTransaction*> lands;
    if (const QNDictionary* pending = DataManager::sharedAppPurchase()->getPendingTransactions()) {
        for (const auto& [id, entry] : *pending) {
            IAPTransaction* transaction = asPending(entry);
            if (const IAPProductCfg* cfg = cfgOf(transaction); cfg && cfg->isMergeLand()) lands.push_back(transaction);
        }
    }
    return lands;
}

}

// The pending flag makes a grant happen once: a second call for the same transaction ends at the
// first test. Everything after that changes the player's data, then saves, then reports.
void IAPCallback::handlePendingTransaction(IAPTransaction* transaction) {
    if (!transaction || !transaction->isPending()) return;
    // The list of pending ones may have been its only owner.
    autoreleased(RefPtr(transaction));
    // This and the coins are read before the goods are added and the payment is recorded, so that
    // the report shows the player as they stood before the purchase.
    const bool isFirstPay = !user()->getPayData()->isPaid();
    const int coinsBefore = user()->getCoinData()->getCoinsReal();

    DataManager::sharedAppPurchase()->removePending(transaction);
    transaction->setIsPending(false);
    DataManager::sharedAppInfo()->setIsAdRemoved(true);
    // Without a configuration there are no goods and no seller to tell, but the entry still leaves
    // the pending list and the payment is still recorded.
    if (const IAPProductCfg* cfg = transaction->getProductCfg()) {
        grantGoods(transaction, cfg);
        tellSeller(transaction, cfg);
    }
    user()->getPayData()->completeTransaction(transaction);
    // Keep this after all the changes above and add no save between them. A save that held the
    // removal from the pending list but not the goods would lose what the player paid for.
    DataManager::saveAsOne();
    reportPayment(transaction, isFirstPay, coinsBefore);
}

// Handles one entry for each call, so a caller that wants the rest must call again. Null doesn't
// prove that the list is empty.
IAPTransaction* IAPCallback::grantNextPendingTransaction() {
    AppPurchase* purchases = DataManager::sharedAppPurchase();
    const QNDictionary* pending = purchases->getPendingTransactions();
    if (!pending || pending->empty()) return nullptr;

    // Both parts are copied out of the dictionary, so the id stays valid while its own entry is
    // being removed.
    const auto [id, entry] = *pending->begin();
    IAPTransaction* transaction = asPending(entry);
    if (!transaction) {
        // Removed by its key, since there is no transaction to hand over. If it stayed, it would
        // be found first again and block those behind it.
        purchases->removePending(id);
        return nullptr;
    }
    // Must come before the grant, while the counters still have their old values to hold.
    freezeCounters(transaction);
    handlePendingTransaction(transaction);
    return transaction;
}

// Each currency is held only if the configuration contains it, so a purchase of coins leaves the
// counters of lives and money running.
void IAPCallback::freezeCounters(const IAPTransaction* transaction) {
    const IAPProductCfg* cfg = cfgOf(transaction);
    if (!cfg) return;
    if (cfg->containsRewardLives()) user()->getLivesData()->changeToDisplayTemp();
    if (cfg->containsRewardCoins()) user()->getCoinData()->changeToDisplayTemp();
    if (cfg->containsRewardMoney()) user()->getMoneyData()->changeToDisplayTemp();
}

bool IAPCallback::hasPayLandPendingTransaction() { return !pendingLands().empty(); }

// A transaction knows only its product, so the land is looked up from the product id and compared
// with the one asked for. If several wait for the same land, the first in the order of the list is
// returned.
IAPTransaction* IAPCallback::getPayLandPendingTransaction(MergeLandCfg* land) {
    if (!land) return nullptr;
    for (IAPTransaction* transaction : pendingLands()) {
        if (land->isSameLand(MergeCfg::current()->getPayLandCfg(transaction->getProductID()))) return transaction;
    }
    return nullptr;
}

// The base rewards are granted in any case, and at most one coupon comes on top. A product valid
// for both kinds uses the coin coupon if one is active, and the money coupon only otherwise.
void IAPCallback::reward(IAPTransaction* transaction) {
    const IAPProductCfg* cfg = cfgOf(transaction);
    if (!cfg) return;
    user()->addRewards(cfg->getRewards(), transaction->getQuantity(), kHoldDisplay);
    if (cfg->isValidForCoinCoupon() && user()->getCouponData()->isCoinActive()) {
        redeemCoupon(transaction, user()->getCouponData()->getCoinType(), RewardID::Coin);
    } else if (cfg->isValidForMoneyCoupon() && user()->getCouponData()->isMoneyActive()) {
        redeemCoupon(transaction, user()->getCouponData()->getMoneyType(), RewardID::Money);
    }
}

// The amount comes from the purchase data on the transaction, not from the configuration. Without
// that data nothing is granted.
void IAPCallback::rewardPiggyBank(IAPTransaction* transaction) {
    if (const PiggyPurchaseData* piggy = piggyOf(transaction))
        user()->addReward(piggy->getReward(), transaction->getQuantity(), kHoldDisplay);
}

// Tests the kind of product itself, so a direct call with any other product grants nothing.
void IAPCallback::rewardHolidaySaleBuyAll(IAPTransaction* transaction) {
    if (const IAPProductCfg* cfg = cfgOf(transaction); cfg && cfg->isHolidaySaleBuyAll())
        grantCurrentRewards(transaction);
}

void IAPCallback::rewardHolidaySaleOneAddTwo(IAPTransaction* transaction) {
    if (const IAPProductCfg* cfg = cfgOf(transaction); cfg && cfg->isHolidaySaleOneAddTwo())
        grantCurrentRewards(transaction);
}

// A bank counts by its own data alone, and coins in its configuration are ignored: 300 coins with
// a quantity of 2 give 600, and missing data gives 0.
int IAPCallback::getRewardCoins(IAPTransaction* transaction) {
    const IAPProductCfg* cfg = cfgOf(transaction);
    if (!cfg) return 0;
    const PiggyPurchaseData* piggy = piggyOf(transaction);
    if (cfg->isPiggyBank()) return piggy ? piggy->getRewardCoins() * transaction->getQuantity() : 0;
    return couponExtraOf(transaction, RewardID::Coin) + cfg->getRewardCoins() * transaction->getQuantity();
}

// There is no case for the bank here, so its products go by their configuration like the others. A
// configured 50 with a quantity of 3 and no coupon gives 150.
int IAPCallback::getRewardMoney(IAPTransaction* transaction) {
    const IAPProductCfg* cfg = cfgOf(transaction);
    return cfg ? couponExtraOf(transaction, RewardID::Money) + cfg->getRewardMoney() * transaction->getQuantity() : 0;
}

// A purchase that brought no coins sends no event, rather than one with zero.
void IAPCallback::reportCoinsReward(IAPTransaction* transaction) {
    if (const int coins = getRewardCoins(transaction); coins > 0)
        TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::Purchase, coins));
}

void IAPCallback::reportMoneyReward(IAPTransaction* transaction) {
    if (const int money = getRewardMoney(transaction); money > 0)
        TAManager::mergeMoneyChanged(TAEventMoney::create(TAMoneyBonus::Purchase, money));
}
