/*
 * Drives the life of a holiday offer, while derived classes supply the packs and the rules through
 * virtual hooks. checkActive opens it and starts the week, completeTransaction hands purchases on,
 * and checkClose ends it. Running out of time does not close it by itself: open stays set until
 * isReadyToClose holds, which by default also waits for the last chance to be shown and for gifts
 * to be taken.
 */
#include "data/offers/holiday/HolidayOffer.h"

#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/player/UserData.h"
#include "data/player/profile/AvatarItemData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNNumber.h"

void HolidayOffer::describeWeek(SavedFields& fields) {
    fields.field("1", open);
    fields.field("2", activeBeginDate);
    fields.field("3", activeEndDate);
}

void HolidayOffer::checkActive(float maxPaidUSD) {
    if (open || DataManager::currentUser()->getUnlockedLevelID() < kUnlockLevelID) return;
    const double now = DateUtil::now();
    // enterHoliday comes last because it notes the holiday; asked earlier, it would use up the
    // holiday for a player whose purchases are limited.
    if (IAPManager::isLimitedPurchase() || !enterHoliday(now)) return;
    setOpen(true);
    startWeek(now);
    didOpen(maxPaidUSD);
}

void HolidayOffer::setOpen(bool value) {
    change(open, value);
    lastPopupDate = 0;
    lastChanceDisplayed = false;
}

void HolidayOffer::startWeek(double now) {
    activeBeginDate = now;
    activeEndDate = now + kOfferDuration;
    dataChanged();
}

void HolidayOffer::completeTransaction(const IAPTransaction* transaction) {
    if (!transaction || !transaction->getProductCfg()) return;
    open ? didBuy(transaction->getProductID()) : didBuyLate(transaction->getProductID());
}

void HolidayOffer::checkClose() {
    if (!open || !isReadyToClose()) return;
    setOpen(false);
    didClose();
}

bool HolidayOffer::isReadyToClose() const {
    return isComplete() || (isExpired() && lastChanceDisplayed && !hasGiftWaiting());
}

double HolidayOffer::getEndDate() {
    if (!open || isComplete()) return 0;
    // With the clock set back to before the start, the old end would lie more than a week away, so
    // the week begins anew.
    if (const double now = DateUtil::now(); now < activeBeginDate) startWeek(now);
    return activeEndDate;
}

double HolidayOffer::getLeftTime() { return DateUtil::secondsUntil(getEndDate()); }

bool HolidayOffer::isExpired() const { return DateUtil::now() > activeEndDate; }

bool HolidayOffer::shouldAutoPopup() const {
    return DataManager::currentUser()->getUnlockedLevelID() >= kAutoPopupLevelID && shouldDisplayRemainder();
}

void HolidayOffer::didAutoPopup() { change(lastPopupDate, DateUtil::now()); }

bool HolidayOffer::shouldDisplayRemainder() const {
    if (!open || isComplete()) return false;
    // An expired offer gets its last chance even if it has already popped up today.
    return hasGiftWaiting() || !DateUtil::isToday(lastPopupDate) || (!lastChanceDisplayed && isExpired());
}

IAPProduct* HolidayOffer::getOfferedProduct(IAPProductID id) const {
    return open ? IAPManager::sharedInstance()->getProduct(id) : nullptr;
}

bool HolidayOffer::hasPaidAsMuchAs(IAPProductID id, float maxPaidUSD) {
    IAPProduct* product = IAPManager::sharedInstance()->getProduct(id);
    if (!product) return false;
    const float price = product->getPriceInUSD();
    // The tolerant comparison lets a player who paid just this price qualify despite rounding.
    return price <= maxPaidUSD || quarn2d::QNNumber::isFloatEqual(price, maxPaidUSD);
}

bool HolidayOffer::isAvatarLocked(int avatarID, bool fallback) {
    const AvatarItemData* avatar = DataManager::currentUser()->getPlayerInfo()->getAvatarItem(avatarID);
    return avatar ? avatar->isLock() : fallback;
}
