/*
 * Lists the rewards dialogs of a room in building 1 and of one in building 101, both left by a tap
 * outside or the back key; their rooms are looked up only on creation.
 */
#include "rooms/dialogs/RoomRewardsAlert.h"
#include "rooms/dialogs/SnowRoomRewardsAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/RoomTest.h"

namespace {

const EveryDialog kDialogs("RoomGiftDialogs",
                           {
                               {.name = "MainRoom",
                                .create = [] { return RoomRewardsAlert::create(RoomTest::room(1, 2)); },
                                .leftBy = {Way::tapOutside, Way::backKey}},
                               {.name = "SnowRoom",
                                .create = [] { return SnowRoomRewardsAlert::create(RoomTest::room(101, 2)); },
                                .leftBy = {Way::tapOutside, Way::backKey}},
                           });

}
