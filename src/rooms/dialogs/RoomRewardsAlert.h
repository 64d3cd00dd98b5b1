#pragma once

#include "rooms/dialogs/RoomGiftDialog.h"

// The gift of a main room. It counts as dismissed a second after its last reward has landed.
class RoomRewardsAlert : public RoomGiftDialog {
public:
    static RoomRewardsAlert* create(RoomData* room) { return make<RoomRewardsAlert>(room); }

    using RoomGiftDialog::init;
    bool init(RoomData* room);

private:
    void playEntrance() override;
    void playExit() override;
    void openReward();
    void showLight();
};
