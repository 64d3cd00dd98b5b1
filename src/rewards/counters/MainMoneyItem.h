/*
 * A rolling counter that supplies the user's money as its target; the base class does the counting
 * and the drawing.
 */
#pragma once

#include "rewards/counters/MainRollingItem.h"

// The money of the merge map.
class MainMoneyItem : public MainRollingItem {
public:
    static constexpr const char* kEventMoneyChanged = "kEventMoneyChanged";
    static constexpr const char* kEventMoneyReceived = "kEventMoneyReceived";
    static void notifyMoneyChanged();
    static void notifyMoneyReceived();

    static MainMoneyItem* create(const Callback& callback, bool displayOnly) {
        return make<MainMoneyItem>(callback, displayOnly);
    }

    using MainRollingItem::init;
    bool init(const Callback& callback, bool displayOnly);
    // Returns before the new number is shown, as the roll goes on over later frames.
    void updateMoney() { rollToDisplayValue(); }

private:
    int getDisplayValue() const override;
};
