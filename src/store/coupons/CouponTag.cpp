/*
 * Draws a coupon's percentage in picture digits on a small background, and fails if that
 * background's frame cannot be set.
 */
#include "store/coupons/CouponTag.h"

#include "ui/words/Texts.h"

bool CouponTag::init(int percent) {
    if (!initWithSpriteFrameName("CouponCountdown/PercentBG.png")) return false;
    setOpacityCascading(true);
    put(this, digits(couponPercentText(percent), {"CouponCountdown/PercentNum2/", -5.5f}), {7, -4});
    return true;
}
