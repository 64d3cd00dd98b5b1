#pragma once

#include "engine/render/Sprite.h"

// Marks an item of a store that a coupon adds to: "+50%".
class CouponTag : public Sprite {
public:
    // Null unless the coupons' sheet is loaded.
    static CouponTag* create(int percent) { return make<CouponTag>(percent); }

    using Sprite::init;
    bool init(int percent);
};
