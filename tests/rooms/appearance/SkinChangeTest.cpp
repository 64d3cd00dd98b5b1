/*
 * Checks how a slot in a room changes from its old skin to a new one: how long it takes, in which
 * order its items come, and what ends up on screen and in the data. The helpers at the top write
 * the room's configuration as JSON text. show builds a room from that text and puts a new view of
 * it in an empty scene, and change then starts a skin change and steps through frames until the
 * view's callback has raised the counter. Each test calls show before anything that needs the view
 * or the data.
 */
#include "engine/files/Files.h"
#include "engine/scene/Scene.h"
#include "rooms/quickchange/QuickChangeProgress.h"
#include "rooms/view/MainRoomLayer.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"
#include "tests/support/home/RoomTest.h"
#include "tests/support/pictures/LostSkeleton.h"
#include "tests/support/pictures/SkeletonFiles.h"
#include "ui/animation/UISpineRes.h"
#include "ui/words/Resources.h"

// The ways of appearing that the sample's rooms do not use, played with the living room's pictures.
namespace {

// The invocation is the inside of a JSON object without its braces, so it may be empty: skin(0, 1,
// "") gives {"ID": 0, "SkinItems": [{"Display": 2, "ID": 1}], "Invocation": {}}.
std::string skin(int id, int itemCount, const std::string& invocation) {
    std::string items;
    for (int i = 1; i <= itemCount; ++i)
        items += (i > 1 ? "," : "") + std::string(R"({"Display": 2, "ID": )") + std::to_string(i) + "}";
    return R"({"ID": )" + std::to_string(id) + R"(, "SkinItems": [)" + items + R"(], "Invocation": {)" + invocation +
           "}}";
}

// Puts skin 0 with a single item in front, as the old look that a change starts from. A comma
// follows it, so skins must name at least one more.
std::string slotOf(int id, const std::string& skins) {
    return R"({"Price": 1, "ID": )" + std::to_string(id) + R"(, "Skins": [)" + skin(0, 1, "") + "," + skins + "]}";
}

// The rug, with its table and vase.
std::string rug(const std::string& invocation, int itemCount = 3) { return slotOf(6, skin(1, itemCount, invocation)); }

// The name ends in slot, skin and item: item 2 of the new rug is "Skin1_1_6_1-2.webp".
std::string rugItem(int item) { return "Skin1_1_6_1-" + std::to_string(item) + ".webp"; }

class SkinChangeTest : public RoomTest {
protected:
    void show(const std::string& slots) {
        // Tests call show once for each case, but the game is started only the first time. Later
        // calls replace the room, the scene and the view.
        if (!data) startIn(1, 1);
        data = madeUpRoom(StoryBuildingType::Main, 1, slots);
        Scene* scene = showEmptyScene(*this);
        sheets.load({.sheets = {"MainLayer/MainRoomLayer", "Common/Reminder"}});
        allowMissing("SlotType/0");
        scene->addChild(view = MainRoomLayer::create(data));
        view->skinChangedCallback = [this] { ++changes; };
    }
    // The seconds until it is reported.
    double change(int slotID, int skinID) {
        const int before = changes;
        int count = 0;
        view->setSkin(slotID, skinID, true, false);
        // Goes one frame at a time, so 18 frames count as 0.3 seconds. After 600 it gives up and
        // returns 10, which fails the comparison of times instead of hanging the test.
        for (; changes == before && count < 600; ++count) frames(1);
        return count / 60.0;
    }
    void TearDown() override { sheets.unload(); }

    // For the rug's second item. Each of its animations lasts half a second.
    void addRugSkeleton(int skinID) {
        // Begins with the quote that closes the animation's name, so "Show2 followed by turn makes
        // a whole entry.
        const std::string turn = R"(": {"bones": {"arm": {"rotation": [[0, 0], [0.5, 90]]}}})";
        const std::string animations = "{\"Show2" + turn + ", \"Idle2" + turn + ", \"Hide2" + turn + "}";
        const std::string package = Files::getResourceRoot();
        // The resource root points to the folder for made-up files while the skeleton's path is
        // worked out and its files are written. It has to be put back, or later files would be
        // looked for there too.
        Files::setResourceRoot(Files::getWritablePath() + "damaged");
        addSkeleton(sandbox, UISpineRes::getStoryFilePrefix(1, 1, 6, skinID, 2), SkeletonFiles::jsonWith(animations));
        Files::setResourceRoot(package);
        preferDamagedFiles();
    }

    RefPtr<RoomData> data;
    MainRoomLayer* view = nullptr;
    Resources sheets;
    int changes = 0;
};

TEST_F(SkinChangeTest, EndsWithItsLastItemWhateverIsMissing) {
    allowMissing(rugItem(4));
    // Action 13 takes 0.3 seconds, 12 none; 10 goes with the item before.
    const struct {
        const char* invocation;
        // The times fit items that start 0.2 seconds apart: three of them begin at 0, 0.2 and 0.4,
        // and the last ends at 0.7. The fourth item has no picture, so its turn comes at 0.6 and
        // the change ends there, not at 0.9.
        double seconds;
    } cases[] = {
        {R"("DisplayType": 0)", 0.3},
        {R"("DisplayType": 1, "Actions": "1,13,2,13,3,13")", 0.7},
        {R"("DisplayType": 1, "Actions": "1,13,2,10,3,13")", 0.5},
        {R"("DisplayType": 1, "Actions": "1,13,2,12,3,13")", 0.5},
        {R"("DisplayType": 1, "Actions": "1,10,2,13,3,13")", 0.5},
        {R"("DisplayType": 1, "Actions": "1,13,2,13,3,13,4,13")", 0.6},
        {R"("DisplayType": 1)", 0},
        {R"("DisplayType": 9)", 0},
    };
    for (const auto& [invocation, time] : cases) {
        SCOPED_TRACE(invocation);
        show(rug(invocation, 4));
        changes = 0;
        EXPECT_NEAR(change(6, 1), time, 0.06);
        // Gives a second report time to arrive, so the count of 1 below means exactly once.
        seconds(1);
        EXPECT_TRUE(isSeen(rugItem(1)) && isSeen(rugItem(2)) && isSeen(rugItem(3)));
        EXPECT_FALSE(shows("Skin1_1_6_0-1.webp"));
        EXPECT_EQ(changes, 1);
    }
}

TEST_F(SkinChangeTest, TakesAsLongAsItsSkeletonWhenItsActionsNameNoItem) {
    const auto rugWithSkeleton = [](const std::string& oldRug, const std::string& newRug) {
        const auto skinOf = [](int id, const std::string& invocation) {
            // Item 1 is a picture and item 2 the skeleton, told apart by Display.
            return R"({"ID": )" + std::to_string(id) + R"(, "SkinItems": [{"Display": 2, "ID": 1}, {"Display": 1, )" +
                   R"("ID": 2}], "Invocation": {)" + invocation + "}}";
        };
        return R"({"Price": 1, "ID": 6, "Skins": [)" + skinOf(0, oldRug) + "," + skinOf(1, newRug) + "]}";
    };
    const struct {
        const char* oldRug;
        const char* newRug;
        // The old rug's time to go plus the new one's to come. Actions for item 0, which neither
        // rug has, leave the skeleton's half second to decide; actions for item 1 take their own
        // 0.3.
        double seconds;
    } cases[] = {
        {"", R"("DisplayType": 2, "Actions": "0,13")", 0.5 + 0.5},
        {R"("DisplayType": 2, "Actions": "0,11")", "", 0.5 + 0.5},
        {R"("DisplayType": 2, "Actions": "1,11")", R"("DisplayType": 2, "Actions": "1,13")", 0.3 + 0.3},
    };
    // This first call starts the game, so it comes before the skeletons are written. The calls in
    // the loop then build the rooms that use them.
    show(rug(""));
    for (int skinID : {0, 1}) addRugSkeleton(skinID);
    for (const auto& [oldRug, newRug, time] : cases) {
        SCOPED_TRACE(std::string(oldRug) + " to " + newRug);
        show(rugWithSkeleton(oldRug, newRug));
        EXPECT_NEAR(change(6, 1), time, 0.06);
        seconds(1);
        EXPECT_TRUE(isSeen(rugItem(1)));
    }
}

TEST_F(SkinChangeTest, HoldsAnItemBackUntilTheSlotThatItWaitsForIsNew) {
    // The lock ties item 3 to slot 1. The item is in the scene all along, but its opacity stays 0
    // until slot 1 has its new skin.
    show(rug(R"("DisplayType": 1, "Actions": "1,13,2,13,3,1", "LockActions": "3,1")") + "," +
         slotOf(1, skin(1, 1, "")));
    change(6, 1);
    seconds(2);
    EXPECT_TRUE(isSeen(rugItem(2)));
    EXPECT_EQ(existing(onScreen::find(rugItem(3)))->getOpacity(), 0);

    change(1, 1);
    seconds(1);
    EXPECT_TRUE(isSeen(rugItem(3)));
    // The lock itself must be gone from the data as well.
    EXPECT_FALSE(data->getLockActionInfo(6, 3));
}

TEST_F(SkinChangeTest, WaitsForTheOldSkinUnlessAStepPlaysItOutBesideTheNewOne) {
    // Action 11 fades out in 0.3 seconds, as long as the new skin takes to fade in.
    const auto rugAfter = [](const std::string& steps) {
        return R"({"Price": 1, "ID": 6, "Skins": [)" + skin(0, 1, R"("DisplayType": 1, "Actions": "1,11")") + "," +
               skin(1, 3, R"("ExtraStep": ")" + steps + "\"") + "]}";
    };
    show(rugAfter(""));
    EXPECT_NEAR(change(6, 1), 0.6, 0.06);
    // The step names the rug's own slot 6, with -1 in place of a skin and no delay. Both fades
    // then run together, and 0.3 + 0.3 seconds shrink to 0.3.
    show(rugAfter("6,-1,0,1"));
    EXPECT_NEAR(change(6, 1), 0.3, 0.06);
}

TEST_F(SkinChangeTest, ChangesOtherSlotsByItsExtraStepsAndAPreviewStoresNothing) {
    // The extra step turns slot 1 to skin 2 after a delay of 1 second. The preview shows it within
    // half a second all the same, while the real change below takes 1 + 0.3 seconds.
    show(rug(R"("ExtraStep": "1,2,1,1")") + "," + slotOf(1, skin(2, 1, "")));
    view->previewSkin(6, 1);
    seconds(0.5);
    EXPECT_TRUE(isSeen("Skin1_1_1_2-1.webp"));
    // Previewing the old skin must also take the other slot back to its old look.
    view->previewSkin(6, 0);
    seconds(0.5);
    EXPECT_TRUE(isSeen("Skin1_1_1_0-1.webp"));
    EXPECT_FALSE(data->isSlotNewSkin(1) || data->isSlotNewSkin(6));
    EXPECT_EQ(changes, 0);

    EXPECT_NEAR(change(6, 1), 1.3, 0.06);
    EXPECT_TRUE(shows("Skin1_1_1_2-1.webp"));
    EXPECT_EQ(data->getSlot(1)->getRealSelectSkinID(), 2);
}

TEST_F(SkinChangeTest, ReplaysARoomToItsEndAlsoWhenItBeginsWithASlotThatDoesNotCount) {
    const std::string free = R"({"Price": 0, "ID": 1, "Skins": [)" + skin(0, 1, "") + "," + skin(1, 1, "") + "]}";
    show(free + "," + rug(""));
    change(1, 1);
    change(6, 1);
    // The two changes above were counted. From here on the count must stay 0, since a replay tells
    // its end through its own callback.
    changes = 0;
    int ends = 0;
    view->continuousRoom([&] { ++ends; });
    // The end must not be reported from within the call, only after the replay has run.
    EXPECT_EQ(ends, 0);
    EXPECT_EQ(data->getSlot(6)->getRealSelectSkinID(), 1);
    seconds(2);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(changes, 0);
    EXPECT_TRUE(isSeen(rugItem(2)));
}

TEST(QuickChangeBar, ShowsAPartOfTheWayBetweenItsEnds) {
    EXPECT_EQ(QuickChangeProgress::calcPercent(0), 0);
    // The ends are met exactly, but a value in between is not passed through unchanged: 30 becomes
    // 31.7.
    EXPECT_FLOAT_EQ(QuickChangeProgress::calcPercent(30), 31.7f);
    EXPECT_EQ(QuickChangeProgress::calcPercent(100), 100);
}

}
