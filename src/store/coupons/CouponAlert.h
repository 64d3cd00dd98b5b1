#pragma once

#include "ui/dialogs/AlertTouchBase.h"

// Announces a running coupon. Its opener reads from it whether the player wants to use that, and opens the store.
class CouponAlert : public AlertTouchBase {
public:
    enum class DisplayTag { Coin = 0, Money = 1 };
    enum class DismissTag { Close = 0, Use = 1 };

    static CouponAlert* create(DisplayTag tag) { return make<CouponAlert>(tag); }
    using AlertTouchBase::init;
    bool init(DisplayTag tag);

    DisplayTag getDisplayTag() const { return displayTag; }
    DismissTag getDismissTag() const { return dismissTag; }

    void close() override { leave(Bar::ShownAfter); }

private:
    void addCoupon(int percent);
    void playEntrance() override;
    void useAction();

    DisplayTag displayTag = DisplayTag::Coin;
    DismissTag dismissTag = DismissTag::Close;
};
