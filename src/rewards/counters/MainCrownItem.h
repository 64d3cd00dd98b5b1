/*
 * Announces changes to the crowns through a static call, so that whoever changes them needs no
 * pointer to the counter.
 */
#pragma once

#include "rewards/counters/MainBuildingItem.h"

// The crowns, which furnish the castle.
class MainCrownItem : public MainBuildingItem {
public:
    static constexpr const char* kEventCrownChanged = "kEventCrownChanged";
    static void notifyCrownChanged();

    static MainCrownItem* create(const Callback& callback) { return make<MainCrownItem>(callback); }

    using MainBuildingItem::init;
    bool init(const Callback& callback) override;
    // Reads the displayed crowns, so their data has to be changed before this runs.
    void updateCrown();
};
