#pragma once

#include "rooms/dialogs/RoomGiftDialog.h"

// The gift of a snow room.
class SnowRoomRewardsAlert : public RoomGiftDialog {
public:
    static SnowRoomRewardsAlert* create(RoomData* room) { return make<SnowRoomRewardsAlert>(room); }

    using RoomGiftDialog::init;
    bool init(RoomData* room);

    // The last reward has landed; the dialog goes a second later.
    std::function<void(SnowRoomRewardsAlert*)> claimAllRewardsCallback;

private:
    void playEntrance() override;
    void playExit() override;
    void openReward();
};
