#pragma once

#include "rewards/counters/MainRollingItem.h"

// The player's coins. Where it leads to the store it has a plus mark, and a badge while that has a gift to offer.
class MainCoinItem : public MainRollingItem {
public:
    static constexpr const char* kEventCoinsChanged = "kEventCoinsChanged";
    static constexpr const char* kEventCoinsReceived = "kEventCoinsReceived";
    static void notifyCoinsChanged();
    static void notifyCoinsReceived();

    static MainCoinItem* create(const Callback& callback, bool displayOnly) {
        return make<MainCoinItem>(callback, displayOnly);
    }

    using MainRollingItem::init;
    bool init(const Callback& callback, bool displayOnly);
    void updateCoins();

private:
    int getDisplayValue() const override;
    bool needDisplayReminder() override;
    Vec2 getReminderPosition() override;

    bool hasPlusMark = false;
};
