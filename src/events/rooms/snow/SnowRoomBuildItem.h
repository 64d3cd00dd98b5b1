#pragma once

#include "rooms/view/SlotIcon.h"

// The button over a slot of a snow room, with its price in flowers. A tap buys the slot.
class SnowRoomBuildItem : public SlotIcon {
public:
    static SnowRoomBuildItem* create(SlotData* slot, const Callback& callback) {
        return make<SnowRoomBuildItem>(slot, callback);
    }

    using SlotIcon::init;
    bool init(SlotData* slot, const Callback& callback);

    // A flower has landed.
    void runHitAction();

private:
    int getFunds() const override;

    double lastHitTime = 0;
};
