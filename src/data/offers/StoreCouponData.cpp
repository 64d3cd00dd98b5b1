/*
 * Runs two coupons through the same cycle, each with its own state. checkActive opens one when
 * level, configuration, rest time and weekday allow it, completeTransaction marks it used, and
 * checkClose closes it. Closing leaves type, purchased and beginDate in place, because the next
 * opening derives its strength and its earliest date from them. Until checkClose runs, a lapsed
 * coupon still counts as active.
 */
#include "data/offers/StoreCouponData.h"

#include "app/analytics/FirebaseConfig.h"
#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "framework/core/time/QNDate.h"

namespace {

constexpr int kPercentPerType = 50;

bool isKnown(CouponType type) { return type >= CouponType::Plus50 && type <= CouponType::Plus200; }

CouponType stepped(CouponType type, int steps) { return static_cast<CouponType>(static_cast<int>(type) + steps); }

}

int StoreCouponData::getCouponPercent(CouponType type) {
    // A type with the number 3 gives 150 percent, and so a rate of 2.5. Types out of range give 0
    // percent, and their rate of 1 leaves a purchase unchanged.
    return isKnown(type) ? static_cast<int>(type) * kPercentPerType : 0;
}

float StoreCouponData::getCouponRate(CouponType type) { return 1 + static_cast<float>(getCouponPercent(type)) / 100; }

CouponType StoreCouponData::getLowerType(CouponType type) {
    return isKnown(type) && type != CouponType::Plus50 ? stepped(type, -1) : CouponType::Plus50;
}

CouponType StoreCouponData::getHigherType(CouponType type) {
    return isKnown(type) && type != CouponType::Plus200 ? stepped(type, 1) : CouponType::Plus200;
}

bool StoreCouponData::Coupon::isExpired() const { return DateUtil::now() - beginDate > kDefaultOfferDuration; }

bool StoreCouponData::Coupon::isDue() const {
    const quarn2d::QNDate now;
    // A configured rest of less than one day is replaced by the default.
    const double days = getCDDays() < 1 ? kDefaultCDDays : getCDDays();
    // The rest counts from the start of the last coupon, not from its end; a beginDate of 0 means
    // there was none.
    if (beginDate != 0 && now.getSecondsSince1970() < beginDate + days * kDailySecondsPerDay) return false;
    return now.getWeekday() >= kWeekDayMin && now.getWeekday() <= kWeekDayMax;
}

bool StoreCouponData::Coupon::shouldPopup() const { return isActive() && !DateUtil::isToday(lastPopupDate); }

CouponType StoreCouponData::Coupon::nextType(float maxPaid) const {
    // The first coupon is the strongest for a player who has never paid and the weakest for one
    // who has. After that the strength moves one step at a time and stops at either end.
    if (type == CouponType::None) return maxPaid > 0 ? CouponType::Plus50 : CouponType::Plus200;
    return purchased ? getLowerType(type) : getHigherType(type);
}

StoreCouponData::StoreCouponData()
    : coin{kUnlockLevelCoins, FirebaseConfig::isCoinCouponEnable, FirebaseConfig::getCoinCouponCDDays},
      money{kUnlockLevelMoney, FirebaseConfig::isMoneyCouponEnable, FirebaseConfig::getMoneyCouponCDDays} {}

SaveFile StoreCouponData::getSaveFile() const {
    return {FileConfig::getCouponDataFilePath(), FileConfig::getCouponDataFilePathBackup()};
}

void StoreCouponData::describe(SavedFields& fields) {
    fields.field("0", coin.type);
    fields.field("1", money.type);
    fields.field("2", coin.open);
    fields.field("3", money.open);
    fields.field("4", coin.purchased);
    fields.field("5", money.purchased);
    fields.field("6", coin.beginDate);
    fields.field("7", money.beginDate);
    fields.field("8", coin.storeConfirmed);
    fields.field("9", money.storeConfirmed);
}

void StoreCouponData::checkClose() {
    for (Coupon* coupon : {&coin, &money}) {
        // A held promise delays the closing of an unused coupon only; a used one closes
        // regardless.
        if (coupon->purchased || (coupon->isExpired() && !coupon->isPromised())) change(coupon->open, false);
    }
}

void StoreCouponData::completeTransaction(IAPTransaction* transaction) {
    const IAPProductCfg* product = transaction ? transaction->getProductCfg() : nullptr;
    if (!product) return;
    // A product valid for both coupons uses up the coin coupon if that is active, and the money
    // coupon only otherwise.
    if (product->isValidForCoinCoupon() && coin.isActive()) {
        change(coin.purchased, true);
    } else if (product->isValidForMoneyCoupon() && money.isActive()) {
        change(money.purchased, true);
    }
}

bool StoreCouponData::isLevelReady(const Coupon& coupon) {
    return DataManager::currentUser()->getUnlockedLevelID() >= coupon.unlockLevel;
}

bool StoreCouponData::isEnabled(const Coupon& coupon) {
    return !FirebaseConfig::isLimitedPurchase() && coupon.isSwitchedOn();
}

void StoreCouponData::checkActive(Coupon& coupon, float maxPaid) {
    if (coupon.open) return;
    // A begin date in the future would prolong the rest in isDue, so it is cut back to now first.
    dropFutureBegin(coupon);
    if (!isLevelReady(coupon) || !isEnabled(coupon) || !coupon.isDue()) return;
    // nextType reads the purchased flag of the last coupon, so it has to run before the reset
    // below.
    coupon.type = coupon.nextType(maxPaid);
    coupon.open = true;
    coupon.purchased = coupon.storeConfirmed = false;
    coupon.beginDate = DateUtil::now();
    coupon.lastPopupDate = 0;
    dataChanged();
}

double StoreCouponData::getLeftTime(Coupon& coupon) { return DateUtil::secondsUntil(getEndTime(coupon)); }

// After a clock that was set back, the coupon's day or the rest until the next one starts again.
void StoreCouponData::dropFutureBegin(Coupon& coupon) {
    change(coupon.beginDate, std::min(coupon.beginDate, DateUtil::now()));
}

double StoreCouponData::getEndTime(Coupon& coupon) {
    if (!coupon.isActive()) return 0;
    dropFutureBegin(coupon);
    return std::max(0.0, coupon.beginDate + kDefaultOfferDuration);
}

void StoreCouponData::didOpenStore(Coupon& coupon) {
    if (coupon.open) change(coupon.storeConfirmed, true);
}

void StoreCouponData::didPopup(Coupon& coupon) { change(coupon.lastPopupDate, DateUtil::now()); }
