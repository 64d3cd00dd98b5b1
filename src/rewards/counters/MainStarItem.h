/*
 * A building counter for stars, whose static methods let other code announce a change or a use
 * without holding the counter itself.
 */
#pragma once

#include "rewards/counters/MainBuildingItem.h"

// The stars, which build on the merge map.
class MainStarItem : public MainBuildingItem {
public:
    static constexpr const char* kEventStarChanged = "kEventStarChanged";
    static constexpr const char* kEventStarUsed = "kEventStarUsed";
    static void notifyStarChanged();
    static void notifyStarUsed();

    static MainStarItem* create(const Callback& callback) { return make<MainStarItem>(callback); }

    using MainBuildingItem::init;
    bool init(const Callback& callback) override;
    void updateStar();
};
