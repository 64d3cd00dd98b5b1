/*
 * Builds the home button for a coupon: the ticket, its percentage and a countdown. The kind of
 * coupon is stored before the base is set up, because needDisplayReminder depends on it. The
 * reminder is worked out once at the end of init and again when the countdown reports back.
 */
#include "store/coupons/MainCouponItem.h"

#include "data/DataManager.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "ui/buttons/ItemParts.h"
#include "ui/buttons/MainItemTime.h"
#include "ui/words/Words.h"

namespace {

constexpr DigitStyle kPercent{"MainButtonLayer/CouponNum/", -2};
constexpr Spot kPercentAt{0, -35};
constexpr Spot kCountdownAt{0, -90};

StoreCouponData* coupons() { return DataManager::currentUser()->getCouponData(); }

}

bool MainCouponItem::init(DisplayType type, const Callback& callback) {
    displayType = type;
    const bool ofCoins = type == DisplayType::Coin;
    const char* ticket = ofCoins ? "MainButtonLayer/CouponCoin.png" : "MainButtonLayer/CouponMoney.png";
    if (!MainMenuItem::init(ofCoins ? Type::CoinCoupon : Type::MoneyCoupon, frame(ticket), callback)) return false;

    // The letter P is the picture of the per cent sign.
    const int percent = ofCoins ? coupons()->getCoinCouponPercent() : coupons()->getMoneyCouponPercent();
    put(spriteNode, digits("+" + std::to_string(percent) + "P", kPercent), kPercentAt);
    putShineOver(spriteNode, ticket)->runAction(repeatForever(sequence({shine(2), delay(2.2f)})));

    // Used twice, for the first value and for following later changes. It holds the kind of coupon
    // by value, so it stays valid after init returns.
    const auto endDate = [ofCoins] { return ofCoins ? coupons()->getCoinEndTime() : coupons()->getMoneyEndTime(); };
    // The button is also complete without a countdown, if none is created.
    if (MainItemTime* countdown = put(spriteNode, MainItemTime::create(endDate()), kCountdownAt))
        countdown->follow(endDate, [this] { updateReminder(false); });
    updateReminder(false);
    return true;
}

// Either of two conditions is enough: the announcement is still due, or the store has a hint to
// give. Showing the announcement therefore need not clear the mark.
bool MainCouponItem::needDisplayReminder() {
    if (displayType == DisplayType::Coin) return coupons()->shouldCoinCouponPopup() || coupons()->shouldCoinStoreHint();
    return coupons()->shouldMoneyCouponPopup() || coupons()->shouldMoneyStoreHint();
}

Vec2 MainCouponItem::getReminderPosition() { return fitted(235, 212); }
