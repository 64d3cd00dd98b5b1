/*
 * Announces each of the two coupons and, if the player chose to use it, goes on to the store. Both
 * run methods test again whether the popup is due, then record it as shown, then present the
 * dialog. Paths that show nothing call complete() themselves, so the task does not stay open.
 */
#include "store/coupons/CouponTasks.h"

#include "data/DataManager.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "merge/store/MergeStoreAlert.h"
#include "ui/home/HomeScreen.h"

namespace {
StoreCouponData* coupons() { return DataManager::currentUser()->getCouponData(); }
}

void CouponTask::showCoupon(CouponAlert::DisplayTag tag) {
    CouponAlert* coupon = CouponAlert::create(tag);
    // The dismiss tag is read only now, when the player's choice is known. After Use, completing
    // the task is left to showStore.
    on(coupon, &Alert::didDismissCallback,
       [this, coupon] { coupon->getDismissTag() == CouponAlert::DismissTag::Use ? showStore() : complete(); });
    present(coupon);
}

bool MainTaskCouponCoin::checkTaskEnable(HomeScreen*) { return coupons()->shouldCoinCouponPopup(); }

void MainTaskCouponCoin::run() {
    if (!mainLayer || !mainLayer->getBar() || isEmpty()) return complete();
    coupons()->didPopupCoinCoupon();
    showCoupon(CouponAlert::DisplayTag::Coin);
}

bool MainTaskCouponMoney::checkTaskEnable(HomeScreen* layer) {
    return layer && layer->isInGardenScene() && coupons()->shouldMoneyCouponPopup();
}

// Leaves out the scene, unlike checkTaskEnable: a due popup counts as work even outside the
// garden, and run() does the full test.
bool MainTaskCouponMoney::isEmpty() const { return !coupons()->shouldMoneyCouponPopup(); }

void MainTaskCouponMoney::run() {
    if (!checkTaskEnable(mainLayer) || !mainLayer->getBar()) return complete();
    coupons()->didPopupMoneyCoupon();
    showCoupon(CouponAlert::DisplayTag::Money);
}

void MainTaskCouponMoney::showStore() {
    MergeStoreAlert* store = MergeStoreAlert::create(MergeStorePage::PageType::Money);
    if (!store) return complete();
    // Captures the home screen by value, so the callback does not reach through this task.
    store->messageCallback = [home = mainLayer](const std::string& message) { home->showMessage(message); };
    showUntilGone(store, &Alert::didCloseCallback);
}
