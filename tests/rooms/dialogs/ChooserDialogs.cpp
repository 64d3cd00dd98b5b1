/*
 * Lists the dialogs about choosing, unlocking and finishing rooms, along with two help dialogs,
 * for the shared dialog tests. Each entry gives a name and a way to create the dialog, and where
 * needed a save, the seconds until it settles and the ways in which it can be left. Rooms are
 * named by building and number, and the entries about the story use building 101.
 */
#include "home/help/CrownHelpAlert.h"
#include "home/help/FlowerHelpAlert.h"
#include "rooms/chooser/RoomSelectAlert.h"
#include "rooms/dialogs/DecoratingCompleteAlert.h"
#include "rooms/dialogs/DesignAlert.h"
#include "rooms/dialogs/FurnitureDeliveryAlert.h"
#include "rooms/dialogs/UnlockNewRoomAlert.h"
#include "rooms/dialogs/UnlockNewStoryAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/RoomTest.h"

namespace {

using StoryTag = UnlockNewStoryAlert::UnlockNewStoryTag;

constexpr auto room = RoomTest::room;

void becomeRegular() { sample::become(SamplePlayer::Regular); }

SkinDataQN* skinForVideos() {
    // Takes the first skin in the first room that still has videos to watch, since the delivery
    // dialog is tested with its watch button. Returns null if there is none.
    for (const auto& [id, slot] : room(1, 1)->getAllSlots()) {
        for (SkinDataQN* skin : slot->getSortedSkins()) {
            if (skin->remainVideoPrice() > 0) return skin;
        }
    }
    return nullptr;
}

// The rooms are looked up inside lambdas because this table is built before main runs, too early
// for a player's data. Decorated is the one entry that says how a dialog must not be left: neither
// a tap outside nor the back key may close it.
const EveryDialog kDialogs(
    "ChooserDialogs",
    {
        {.name = "Castle",
         .save = becomeRegular,
         .create = [] { return RoomSelectAlert::create(room(1, 2)); },
         .settles = 1,
         .leftBy = {"RoomSelectAlert/BackBtn.png", Way::backKey}},
        {.name = "Story", .create = [] { return RoomSelectAlert::create(room(101, 1)); }, .settles = 1},
        {.name = "NewRoom",
         .create = [] { return UnlockNewRoomAlert::create(room(1, 2), UnlockNewRoomTag::Automatic); },
         .settles = 3},
        {.name = "NoMoreRooms",
         .create = [] { return UnlockNewRoomAlert::create(nullptr, UnlockNewRoomTag::Plain); },
         .settles = 2},
        {.name = "NewStory",
         .create = [] { return UnlockNewStoryAlert::create(room(101, 2), StoryTag::Unlock); },
         .settles = 3,
         .leftBy = {"Close5.webp"}},
        {.name = "StoryCompleted",
         .create = [] { return UnlockNewStoryAlert::create(room(101, 1), StoryTag::Completed); },
         .settles = 3,
         .leftBy = {Way::tapOutside, Way::backKey}},
        {.name = "Delivery",
         .create = [] { return FurnitureDeliveryAlert::create(skinForVideos()); },
         .settles = 1,
         .watch = "Common.Button.Watch",
         .leftBy = {"Close0.webp", Way::backKey, Way::tapOutside}},
        {.name = "Design", .create = [] { return DesignAlert::create(room(1, 1)); }, .leftBy = {Way::tapOutside}},
        {.name = "Decorated",
         .create = [] { return DecoratingCompleteAlert::create(room(1, 1)); },
         .settles = 2,
         .notLeftBy = {Way::tapOutside, Way::backKey}},
        {.name = "CrownHelp",
         .create = CrownHelpAlert::create,
         .settles = 2,
         .leftBy = {Way::tapOutside, Way::backKey}},
        {.name = "FlowerHelp", .create = FlowerHelpAlert::create, .settles = 2, .leftBy = {Way::tapOutside}},
    });

}
