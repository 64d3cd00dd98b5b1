#pragma once

#include "ui/buttons/MainMenuItem.h"

// A coupon for the coin store or for the merge store's money: how much it adds, and how long it still holds.
class MainCouponItem : public MainMenuItem {
public:
    enum class DisplayType { Coin, Money };

    static MainCouponItem* create(DisplayType type, const Callback& callback) {
        return make<MainCouponItem>(type, callback);
    }
    using MainMenuItem::init;
    bool init(DisplayType type, const Callback& callback);

    DisplayType getDisplayType() const { return displayType; }

private:
    bool needDisplayReminder() override;
    Vec2 getReminderPosition() override;

    DisplayType displayType = DisplayType::Coin;
};
