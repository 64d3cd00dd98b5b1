/*
 * Announces flowers through two static calls, one for a changed count and one for a spent flower,
 * which reach the counters by event.
 */
#pragma once

#include "rewards/counters/MainBuildingItem.h"

// The flowers, which furnish the snow rooms.
class MainFlowerItem : public MainBuildingItem {
public:
    static constexpr const char* kEventFlowerChanged = "kEventFlowerChanged";
    static constexpr const char* kEventFlowerUsed = "kEventFlowerUsed";
    static void notifyFlowerChanged();
    static void notifyFlowerUsed();

    static MainFlowerItem* create(const Callback& callback) { return make<MainFlowerItem>(callback); }

    using MainBuildingItem::init;
    bool init(const Callback& callback) override;
    // Takes the displayed value, and does nothing if the pill already shows it.
    void updateFlower();
};
