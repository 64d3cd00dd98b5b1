#pragma once

#include "rewards/counters/MainCounterItem.h"

// A counter whose number rolls towards the displayed value: the faster the further it has to go, and ever slower.
class MainRollingItem : public MainCounterItem {
public:
    int getShownAmount() const { return static_cast<int>(shownAmount); }

protected:
    void addAmountLabel(float rightMargin, float maxWidth, int z);
    // A count that is running keeps its least speed.
    void rollToDisplayValue();
    virtual int getDisplayValue() const = 0;

private:
    void countStep(float delta);
    void redraw();

    Digits* amountLabel = nullptr;
    float labelWidth = 0;
    double shownAmount = 0;
    // A second.
    double minSpeed = 0;
};
