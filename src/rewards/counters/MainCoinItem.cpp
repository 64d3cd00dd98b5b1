/*
 * Shows the player's coins as a number that rolls to its new value, with an optional plus mark and
 * badge. Two events drive it: a change rolls the number and checks the badge again, while a
 * received coin only makes the counter react to the hit.
 */
#include "rewards/counters/MainCoinItem.h"

#include "app/ads/AdManager.h"
#include "data/DataManager.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/rewards/CoinData.h"
#include "framework/core/events/QNEventCenter.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

using quarn2d::QNEventCenter;

void MainCoinItem::notifyCoinsChanged() { QNEventCenter::sharedInstance()->postEvent(kEventCoinsChanged); }
void MainCoinItem::notifyCoinsReceived() { QNEventCenter::sharedInstance()->postEvent(kEventCoinsReceived); }

bool MainCoinItem::init(const Callback& callback, bool displayOnly) {
    constexpr Pill kPill{.type = Type::Coin,
                         .place = Place::Coins,
                         .background = "MainTopInfo/CoinBG.png",
                         .icon = "MainTopInfo/Coin.png",
                         .iconAt = {33, 4},
                         .isAsHighAsIcon = true};
    if (!initPill(kPill, callback)) return false;
    addAmountLabel(20, 278, 1);
    // Set before the first updateReminder(), because needDisplayReminder() reads it: a counter for
    // display only has neither mark nor badge.
    hasPlusMark = !displayOnly;
    if (hasPlusMark) addPlusMark({43, 15}, 2);
    updateReminder(false);
    listen(this, kEventCoinsChanged, [this] { updateCoins(); });
    listen(this, kEventCoinsReceived, [this] { runHitAction(); });
    remindOfVideos();
    return true;
}

void MainCoinItem::updateCoins() {
    updateReminder(false);
    rollToDisplayValue();
}

// The displayed coins, which can lag behind the real ones until a reward has landed.
int MainCoinItem::getDisplayValue() const { return DataManager::currentUser()->getCoinData()->getDisplayCoins(); }

// Without a plus mark the answer is no. With one, either a coupon hint is enough, or a video that
// is both due and already loaded.
bool MainCoinItem::needDisplayReminder() {
    UserData* user = DataManager::currentUser();
    return hasPlusMark && ((user->getVideoData()->shouldRemindCoinStoreVideo() && AdManager::isAdVideoCached()) ||
                           user->getCouponData()->shouldCoinStoreHint());
}

Vec2 MainCoinItem::getReminderPosition() { return fitted(140, 130); }
