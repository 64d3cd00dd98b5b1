#include "store/coupons/CouponTag.h"

#include "ui/words/Texts.h"

bool CouponTag::init(int percent) {
    if (!initWithSpriteFrameName("CouponCountdown/PercentBG.png")) return false;
    setOpacityCascading(true);
    // The letter is drawn as the sign.
    put(this, digits("+" + std::to_string(percent) + "P", {"CouponCountdown/PercentNum2/", -5.5f}), {7, -4});
    return true;
}
