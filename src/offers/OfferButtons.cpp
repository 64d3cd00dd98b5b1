/*
 * Opens the dialogs behind the offer buttons of the home screen. The gold pass chooses between two
 * dialogs by whether something can be claimed. The coupon functions share a helper that waits
 * until the coupon is dismissed and goes on to a store only if it was dismissed with the `Use`
 * tag.
 */
#include "offers/OfferButtons.h"

#include "data/DataManager.h"
#include "data/offers/GoldPassData.h"
#include "data/player/UserData.h"
#include "home/scene/map/MainMapLayer.h"
#include "offers/holiday/HolidayOfferAlert.h"
#include "offers/special/SpecialOfferAlert.h"
#include "store/coupons/CouponAlert.h"
#include "store/goldpass/GoldPassAlert.h"
#include "store/goldpass/GoldPassClaimAlert.h"
#include "store/piggy/PiggyBankAlert.h"
#include "ui/home/HomeScreen.h"

namespace {

void showCouponAlert(HomeScreen* home, CouponAlert::DisplayTag tag, const std::function<void()>& use) {
    CouponAlert* coupon = home->present(CouponAlert::create(tag));
    // `present` may yield nothing, and then there is no coupon to wait for.
    if (!coupon) return;
    // The tag is read inside the callback, because how the coupon was closed is known only after
    // its dismissal.
    coupon->didDismissCallback = [coupon, use](quarn2d::QNAlertBase*) {
        if (coupon->getDismissTag() == CouponAlert::DismissTag::Use) use();
    };
}

}

void showPiggyBank(HomeScreen* home) { home->present(PiggyBankAlert::create()); }

void showGoldPass(HomeScreen* home) {
    if (DataManager::currentUser()->getGoldPassData()->canClaim()) {
        home->present(GoldPassClaimAlert::createDaily());
    } else {
        home->present(GoldPassAlert::create());
    }
}

void showCoinCoupon(HomeScreen* home) {
    showCouponAlert(home, CouponAlert::DisplayTag::Coin, [home] { home->showCoinStoreAlert(); });
}

void showMoneyCoupon(HomeScreen* home) {
    showCouponAlert(home, CouponAlert::DisplayTag::Money, [home] {
        // Only the main map can open the merge store here; on another home screen the coupon
        // closes and nothing follows.
        if (auto* map = dynamic_cast<MainMapLayer*>(home)) map->showMergeStoreAlert(MergeStorePage::PageType::Money);
    });
}

void showSpecialOffer(HomeScreen* home) { home->present(SpecialOfferAlert::create()); }

void showHolidayOffer(HomeScreen* home, LiveOffer offer) { home->present(createHomeOfferAlert(offer)); }
