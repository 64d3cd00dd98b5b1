#pragma once

#include "engine/render/Sprite.h"

#include <string>

// Marks an item of a store that a coupon adds to: "+50%".
class CouponTag : public Sprite {
public:
    // Null unless the coupons' sheet is loaded.
    static CouponTag* create(int percent) { return make<CouponTag>(percent); }

    using Sprite::init;
    bool init(int percent);
};

// "+50%", for digits that draw the letter P as the sign.
inline std::string couponPercentText(int percent) { return "+" + std::to_string(percent) + "P"; }

inline int raisedByCoupon(int amount, float rate) { return static_cast<int>(static_cast<float>(amount) * rate); }
