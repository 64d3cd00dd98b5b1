#pragma once

// How many percent a coupon adds to a purchase.
enum class CouponType { None = 0, Plus50 = 1, Plus100 = 2, Plus150 = 3, Plus200 = 4 };
