#pragma once

#include "ui/buttons/MainMenuItem.h"

class ClockPlate;

// The special offer, with the time that is left of it.
class MainSaleItem : public MainMenuItem {
public:
    static MainSaleItem* create(const Callback& callback) { return make<MainSaleItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    // Tells `eventFinishedCallback` when there is none.
    void updateLeftTime();

private:
    void updateTime(float) { updateLeftTime(); }

    ClockPlate* countdown = nullptr;
};
