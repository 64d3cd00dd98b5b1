/*
 * Checks how rooms are unlocked, furnished, saved and read back, on a small made-up story. The
 * fixture writes the configuration first; the tests then change rooms through the user's story
 * data, save them and end the game to see what the next run reads from disk. Rooms are looked up
 * again after such an end, so no pointer from before it is used further. Some tests also write or
 * read the save files as text.
 */
#include "data/player/UserData.h"
#include "engine/files/Files.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "tests/support/PlayerTest.h"

#include <filesystem>

namespace {
using enum StoryBuildingType;

// Slot 3 waits for the two others. Choosing its second skin, for two videos, also changes slot 1.
const std::string kRoom = R"({"Unlock": 5, "Slots": [
    {"ID": 0, "Skins": [{"ID": 0}]},
    {"ID": 1, "Price": 10, "Skins": [{"ID": 0}, {"ID": 1}, {"ID": 2, "Extra": 500}]},
    {"ID": 2, "Price": 20, "PreIDs": "77", "Skins": [{"ID": 1}]},
    {"ID": 3, "Price": 70, "PreIDs": "1,2",
     "Skins": [{"ID": 1}, {"ID": 2, "Video": 2, "Invocation": {"ExtraStep": "1,2,0,1"}}]}]})";

class StoryTest : public PlayerTest {
protected:
    StoryTest() {
        configureSection("story", R"({"StoryBuilding": [{"Type": 1, "BuildingIDs": [1, 2]},
                                                        {"Type": 2, "BuildingIDs": [101]}]})");
        configure("Buildings/BuildingPack1.bin", R"({"1": {"Rooms": [1, 2, 3, 4]}, "2": {"Rooms": [1]}})");
        // Building 101 is in the sixth pack, because packs go by the building's number and not by
        // its place in the story.
        configure("Buildings/BuildingPack6.bin", R"({"101": {"Rooms": [1, 2]}})");
        // The same four rooms serve every building. The Rooms lists above decide how many of them
        // count, so building 2 ends after its first.
        std::string rooms = R"({"1":)" + kRoom + R"(,"2":)" + kRoom + R"(,"3":)" + kRoom + R"(,"4":)" + kRoom + "}";
        for (std::string building : {"1", "2", "101"}) configure("Rooms/RoomPack" + building + "_1.bin", rooms);
    }

    static StoryData* story() { return user()->getStoryData(); }
    static RoomData* room(int id, int building = 1) {
        return story()->getRoomData(building > 100 ? Snow : Main, building, id);
    }
    // The order of the slots matters: slot 3 has to come after 1 and 2. The true makes skin 1 a
    // lasting choice.
    static void build(RoomData* room, std::initializer_list<int> slots) {
        for (int slot : slots) {
            room->activeSlot(slot);
            room->getSlot(slot)->selectSkin(1, true);
        }
    }
};

TEST_F(StoryTest, CompletesARoomByThePricesOfItsSlots) {
    room(1)->activeSlot(3);
    EXPECT_FALSE(room(1)->isSlotUnlocked(3));
    EXPECT_TRUE(room(1)->isSlotUnlocked(2)) << "A slot that is not there holds nothing up";
    EXPECT_TRUE(room(1)->isAllOld());

    // The prices are 10, 20 and 70, together 100. Slots 1 and 2 make 30 percent, two slots of
    // three, and leave 70 to pay. Slot 0 has no price and is not counted.
    build(room(1), {1, 2});
    EXPECT_FLOAT_EQ(room(1)->getCompletePercent(), 30);
    EXPECT_EQ(room(1)->getCompletePrecentString(), "2-3");
    EXPECT_EQ(room(1)->getTotalRemainPrice(), 70);

    room(1)->activeSlot(3);
    // With false the skin is only tried on. isComplete counts that, isCompleteReal does not.
    room(1)->getSlot(3)->selectSkin(1, false);
    EXPECT_TRUE(room(1)->isComplete());
    EXPECT_FALSE(room(1)->isCompleteReal());
}

TEST_F(StoryTest, KeepsWatchedVideosAndChosenSkins) {
    build(room(1), {1, 2, 3});
    EXPECT_TRUE(room(1)->getSlot(1)->getSkinData(2)->isActive());
    room(1)->getSlot(3)->getSkinData(2)->watchVideo();
    user()->saveRoom(room(1));
    killGame();

    SlotData* slot = room(1)->getSlot(3);
    EXPECT_EQ(slot->getSkinData(2)->remainVideoPrice(), 1);
    EXPECT_TRUE(slot->hasUnactiveVideoSkin());
    slot->getSkinData(2)->watchVideo();
    slot->getSkinData(2)->active();
    slot->selectSkin(2, true);
    // The ExtraStep "1,2,0,1" of this skin puts skin 2 on slot 1, which is checked after the next
    // start.
    room(1)->checkExtraStepWhenSelectSkin(slot);
    user()->saveRoom(room(1));
    killGame();

    EXPECT_TRUE(room(1)->getSlot(3)->isAllSkinActive());
    EXPECT_EQ(room(1)->getSlot(3)->getSelectSkinID(), 2);
    EXPECT_EQ(room(1)->getSlot(1)->getSelectSkinID(), 2);
}

TEST_F(StoryTest, OpensASlotThatAnUpdateHasAddedToAFurnishedRoom) {
    // This save knows slots 1 and 2 alone, both with skin 1, and the reward is already claimed.
    // Slot 3 is found in the configuration only.
    writeSave("userrooms1_1_1.bin", R"([{"1":1,"2":true,"3":[{"1":1,"2":2,"3":1},{"1":2,"2":2,"3":1}],"4":true}])");
    EXPECT_TRUE(room(1)->isSlotUnlocked(3));
    build(room(1), {3});
    EXPECT_TRUE(story()->canUnlockNextMainRoom());
}

TEST_F(StoryTest, EachMarkOfARoomComesBackAloneUnderItsOwnKey) {
    const struct {
        const char* key;
        void (RoomData::*set)();
        bool (RoomData::*isSet)() const;
    } marks[] = {
        {"4", &RoomData::claimReward, &RoomData::isClaimed},
        {"5", &RoomData::completePreStory, &RoomData::isPreStoryCompleted},
        {"6", &RoomData::completeBeginStory, &RoomData::isBeginStoryCompleted},
        {"7", &RoomData::completeBeginDialog, &RoomData::isBeginDialogCompleted},
        {"8", &RoomData::completeEndDialog, &RoomData::isEndDialogCompleted},
    };
    for (const auto& mark : marks) {
        SCOPED_TRACE(mark.key);
        startOver();
        room(4)->unlock();
        // The unlocking is saved in a run of its own. In the next run the mark is the sole change,
        // and has to be enough to get the room written.
        user()->saveRoom(room(4));
        killGame();
        (room(4)->*mark.set)();
        user()->saveRoom(room(4));
        killGame();
        // Entries are compared by address, so the getter has to be true for the mark just set and
        // false for the others.
        for (const auto& other : marks) EXPECT_EQ((room(4)->*other.isSet)(), &other == &mark) << other.key;
        const std::string saved = readSave("userrooms1_1_2.bin");
        EXPECT_TRUE(saved.starts_with(R"([{"1":4,"2":true,)")) << "It is no longer unlocked: " << saved;
        // The mark directly follows the list of slots, so no other mark stands between them.
        EXPECT_TRUE(saved.ends_with(std::string("],\"") + mark.key + "\":true}]")) << saved;
    }
}

TEST_F(StoryTest, GoesOnInTheSnowRoomInWhichThePlayerHasLeft) {
    story()->unlockRoom(room(3));
    story()->unlockRoom(room(2, 101));
    story()->setCurrentRoomData(room(2, 101));
    restart();
    EXPECT_EQ(story()->getCurrentRoomData(), room(2, 101));
    EXPECT_EQ(story()->getUnlockedRoomData(Main), room(3));
}

TEST_F(StoryTest, SavesThreeRoomsToAFileAndOnlyAfterAChange) {
    user()->saveRoom(room(4));
    EXPECT_EQ(readSave("userrooms1_1_2.bin"), "");

    room(4)->unlock();
    room(4)->claimReward();
    user()->saveRoom(room(4));
    // Room 4 falls into the second file: (4 - 1) / 3 + 1 = 2.
    EXPECT_EQ(readSave("userrooms1_1_2.bin"),
              R"([{"1":4,"2":true,"3":[{"1":0,"2":2,"3":0},{"1":1,"2":1,"3":0}],"4":true}])");
    EXPECT_EQ(readSave("userroomsbk1_1_2.bin"), readSave("userrooms1_1_2.bin"));
    EXPECT_EQ(readSave("userrooms1_1_1.bin"), "");

    killGame();
    // With nothing left in the main file, the claimed reward has to come from the copy in
    // userroomsbk.
    writeSave("userrooms1_1_2.bin", "{}");
    EXPECT_TRUE(room(4)->isClaimed());
}

TEST_F(StoryTest, ARoomThatAFullDiskDidNotTakeIsWrittenWithTheNextSave) {
    // /dev/full can be opened but refuses every write for lack of space, so the first save fails.
    // No other saveRoom follows here: the restart itself has to bring slot 1 to the disk.
    std::filesystem::create_symlink("/dev/full", Files::getWritablePath() + "userrooms1_1_1.bin.new");
    build(room(1), {1});
    user()->saveRoom(room(1));
    restart();
    EXPECT_TRUE(room(1)->isSlotActived(1));
}

TEST_F(StoryTest, LeadsFromOneBuildingIntoTheNextAndNeverBack) {
    EXPECT_EQ(story()->getNextRoom(room(4)), room(1, 2));
    EXPECT_EQ(story()->getPreviousRoom(room(1, 2)), room(4));
    EXPECT_FALSE(story()->getNextRoom(room(1, 2)));
    EXPECT_FALSE(story()->getPreviousRoom(room(1)));

    // An earlier room is unlocked and entered after building 2 was reached. The restart still
    // leads to the furthest main room, and room 4 is open because it lies before that one.
    story()->unlockRoom(room(1, 2));
    story()->unlockRoom(room(3));
    story()->setCurrentRoomData(room(2));
    restart();
    EXPECT_EQ(story()->getCurrentRoomData(), room(1, 2));
    EXPECT_TRUE(story()->isRoomUnlocked(room(4)));
    EXPECT_FALSE(story()->isRoomUnlocked(room(2, 101)));
}

TEST_F(StoryTest, OpensTheNextSnowRoomOnlyWithItsLevelAndTheLastReward) {
    build(room(1), {1, 2, 3});
    EXPECT_TRUE(story()->canUnlockNextMainRoom());
    EXPECT_TRUE(story()->isNewRoomToUnlock(room(2)));
    EXPECT_FALSE(story()->isNewRoomToUnlock(room(3)));

    build(room(1, 101), {1, 2, 3});
    // A main room needs only the finished room before it. The snow room counts as new from level
    // 5, the Unlock value in kRoom, and can be opened only when the reward of the room before it
    // is claimed too.
    EXPECT_FALSE(story()->isNewRoomToUnlock(room(2, 101)));
    reachLevel(5);
    EXPECT_TRUE(story()->isNewRoomToUnlock(room(2, 101)));
    EXPECT_FALSE(story()->canUnlockNextSnowRoom());
    room(1, 101)->claimReward();
    EXPECT_TRUE(story()->canUnlockNextSnowRoom());
}
}
