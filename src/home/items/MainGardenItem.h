#pragma once

#include "ui/buttons/MainGateItem.h"

// Leads to the merge map, and receives what is won for it elsewhere.
class MainGardenItem : public MainGateItem {
public:
    static MainGardenItem* create(const Callback& callback) { return make<MainGardenItem>(callback); }
    using MainGateItem::init;
    bool init(const Callback& callback) override;

private:
    bool needDisplayReminder() override;
    void registerEvent() override;
};
