#pragma once

#include "rewards/counters/MainCounterItem.h"

// A counter of what pays for building. Its number jumps, and its icon nods as each piece is spent.
class MainBuildingItem : public MainCounterItem {
public:
    int getShownAmount() const { return shownAmount; }
    void runBuildAction();

protected:
    struct Look {
        Type type;
        Place place;
        const char* icon;
        Vec2 iconAt;
        float labelX;
        float labelWidth;
    };

    bool initCounter(const Look& look, const Callback& callback);
    void showAmount(int amount);

    Digits* amountLabel = nullptr;

private:
    float labelWidth = 0;
    int shownAmount = 0;
};
