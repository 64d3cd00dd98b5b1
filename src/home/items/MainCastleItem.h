#pragma once

#include "ui/buttons/MainGateItem.h"

// Leads to the main rooms. Its badge says that something can be built there.
class MainCastleItem : public MainGateItem {
public:
    static MainCastleItem* create(const Callback& callback) { return make<MainCastleItem>(callback); }
    using MainGateItem::init;
    bool init(const Callback& callback) override;

private:
    bool needDisplayReminder() override;
};
