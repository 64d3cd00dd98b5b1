/*
 * Plays the snow room from the home screen as a player would: flowers are spent on slots, and the
 * finished room hands over a gift of 300 coins. Most tests put a save together in the lambda given
 * to startIn, tap a slot through buy, and then compare the saved state with what is on the screen.
 * The two may differ for a while, because counters and pictures catch up after the purchase is
 * booked. Killing and starting the game between steps shows which results were already saved.
 */
#include "data/events/collect/TreasureCollect.h"
#include "data/player/rewards/FlowerData.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "events/collect/TreasureCollectAlert.h"
#include "events/daily/bonus/DailyBonusAlert.h"
#include "events/rooms/snow/SnowRoomBuildItem.h"
#include "events/rooms/snow/SnowRoomDetailBubble.h"
#include "events/rooms/snow/SnowRoomLayer.h"
#include "events/rooms/snow/SnowRoomProgressItem.h"
#include "home/help/FlowerHelpAlert.h"
#include "home/scene/MainSnowLayer.h"
#include "home/tasks/MainTaskSnowReward.h"
#include "prompts/CrownNotEnoughAlert.h"
#include "rooms/dialogs/SnowRoomRewardsAlert.h"
#include "rooms/dialogs/UnlockNewStoryAlert.h"
#include "tests/support/home/RoomTest.h"
#include "ui/places/Places.h"

namespace {

class SnowRoomTest : public RoomTest {
protected:
    static FlowerData* flowers() { return user()->getFlowerData(); }
    static MainSnowLayer* home() { return find<MainSnowLayer>(); }
    // Counts the completed pieces of the progress bar that are on the screen at this moment, so
    // the result is meaningful after awaitBuilt and not while a build is running.
    static long fullSegments() {
        return std::ranges::count_if(onScreen::all<SnowRoomProgressItem>(), &SnowRoomProgressItem::isCompleted);
    }

    // Returns right after the tap, while the build may still be running. Call awaitBuilt before
    // checking pictures or the bar.
    void buy(int slotID) {
        // The slot's item may not exist yet, may still be fading in, or may belong to a home that
        // is busy with the previous build. Waiting for full opacity and an idle home lets two
        // calls to buy follow each other directly.
        until([=] {
            const Node* item = home()->getSnowRoomLayer()->getBuildItem(slotID);
            return item && item->isVisible() && item->getOpacity() == 255 && !home()->isBuildingOrAction();
        });
        tap(home()->getSnowRoomLayer()->getBuildItem(slotID));
    }
    void awaitBuilt() {
        until([] { return !home()->isBuildingOrAction(); }, "the end of the build");
    }
};

TEST_F(SnowRoomTest, BuildsSlotsForFlowersAndEndsWithItsGiftAndItsStory) {
    startIn(101, 2, [] {
        give("35_10");
        setCoins(0);
    });
    draw("Snow.Market");
    buy(1);
    // Slot 1 costs 2 flowers, so 10 become 8 as soon as the tap is handled, while the counter
    // still shows more.
    EXPECT_EQ(flowers()->getFlowersReal(), 8);
    EXPECT_GT(flowers()->getDisplayFlowers(), 8) << "they are still leaving the counter";
    seconds(0.7);
    draw("Snow.Flowers");
    awaitBuilt();
    EXPECT_EQ(flowers()->getDisplayFlowers(), 8);
    EXPECT_EQ(fullSegments(), 2);
    // The picture names end in room, slot and skin: 2_1_1 is slot 1 of room 2 with skin 1, and
    // 2_1_0 is the same slot before it was built.
    EXPECT_TRUE(isSeen("Skin1/Skin101_2_1_1-1.png"));
    EXPECT_FALSE(shows("Skin0/Skin101_2_1_0-1.png"));

    buy(3);
    // The game dies during the build of slot 3. The purchase must be complete in the save anyway:
    // the new skin stands there and 8 - 3 = 5 flowers are left, which pay for slots 2 and 4.
    kill();
    start();
    EXPECT_TRUE(isSeen("Skin1/Skin101_2_3_1-1.png"));
    EXPECT_EQ(flowers()->getFlowersReal(), 5);
    buy(2);
    buy(4);
    await<SnowRoomRewardsAlert>();
    draw("Snow.Gift");
    // The coins belong to the player while the dialog is still open. Their counter follows after
    // it has closed, hence the separate wait below.
    EXPECT_EQ(coins(), 300);
    pressBack();
    until([] { return user()->getCoinData()->getDisplayValue() == 300; }, "the coins on their counter");
}

TEST_F(SnowRoomTest, HandsOverAGiftThatTheLastRunHasLeft) {
    startIn(101, 2, [] {
        // All four slots are built in the save, but the gift was not handed over, so the start
        // itself has to bring it.
        build(room(101, 2), {1, 2, 3, 4});
        setCoins(0);
    });
    await<SnowRoomRewardsAlert>();
    seconds(2);
    pressBack();
    await<UnlockNewStoryAlert>();
    seconds(3);
    pressBack();
    // The cast also yields null when no task is running, so this passes both for an idle home and
    // for one that has moved on to another task.
    until([] { return !dynamic_cast<MainTaskSnowReward*>(home()->getRunningTask()); }, "the end of the task");
    kill();
    start();
    seconds(2);
    EXPECT_FALSE(find<SnowRoomRewardsAlert>());
    // A second start brings no dialog and no second payment: the coins stay at 300.
    EXPECT_EQ(coins(), 300);
}

TEST_F(SnowRoomTest, HandsOverItsGiftAfterThePopUpsThoughItWasFinishedBetweenThem) {
    startIn(101, 2, [] {
        give("35_10");
        // One slot is left open, so that the room is finished by hand between two pop-ups.
        build(room(101, 2), {1, 2, 3});
        setCoins(0);
        sample::reachLevel(kTreasureCollectUnlockLevel);
    });
    await<DailyBonusAlert>();
    tap("DailyBonusAlert/Close.png");
    awaitGone<DailyBonusAlert>();
    // The event's bar takes a second to unlock, and then introduces it.
    buy(4);
    // The event's introduction arrives while the last slot is being built. The gift has to wait
    // for both the end of the build and the closing of this alert.
    await<TreasureCollectAlert>();
    awaitBuilt();
    pressBack();
    await<SnowRoomRewardsAlert>();
    EXPECT_EQ(coins(), 300);
}

TEST_F(SnowRoomTest, SpendsNothingWhenFlowersAreShort) {
    // One flower is less than the 2 that slot 1 costs. The refusal must leave the saved number,
    // the counter and the slots as they were.
    startIn(101, 2, [] { give("35_1"); });
    buy(1);
    await<CrownNotEnoughAlert>();
    EXPECT_EQ(flowers()->getFlowersReal(), 1);
    EXPECT_FALSE(flowers()->isTempDisplay());
    EXPECT_TRUE(room(101, 2)->isAllOld());
}

TEST_F(SnowRoomTest, BuysNothingUnderADialogThatCameWhileAFingerRestedOnASlot) {
    startIn(101, 2, [] { give("35_10"); });
    until([] { return home()->getSnowRoomLayer()->getBuildItem(1)->getOpacity() == 255; });
    // The finger goes down and stays down. The dialog opens before lift, so the release must not
    // count as a tap on the slot beneath it.
    press(middleOf(home()->getSnowRoomLayer()->getBuildItem(1)));
    home()->present(FlowerHelpAlert::create());
    await<FlowerHelpAlert>();
    lift();
    EXPECT_FALSE(home()->isBuildingOrAction());
    EXPECT_EQ(flowers()->getFlowersReal(), 10);
}

TEST_F(SnowRoomTest, ScrollsUnderTheFingerButNotDuringABuild) {
    startIn(101, 2, [] { give("35_2"); });
    // Slot 4 is not built in this test, so its old picture stays and can serve as a mark for the
    // room's position. It is looked up again on each call.
    const auto fir = [] { return middleOf(onScreen::find("Skin0/Skin101_2_4_0-1.png")).x; };
    const float before = fir();
    drag({400, 330}, {340, 330}, 1);
    seconds(1);
    // The finger moves 60 to the left. Asking for more than 40 leaves room for a scroll that does
    // not follow it exactly.
    EXPECT_LT(fir(), before - 40);

    buy(1);
    seconds(1.6);
    // The position is taken in the middle of the build. The same drag as before must then leave it
    // exactly where it is.
    const float during = fir();
    drag({400, 330}, {340, 330});
    EXPECT_FLOAT_EQ(fir(), during);
}

TEST_F(SnowRoomTest, ShowsWhatItsGiftHolds) {
    startIn(101, 2, [] { build(room(101, 2), {1}); });
    tap("MainRoomLayer/QuickChange.png");
    seconds(1);
    tapAt(placeOf(Place::SnowRoomGift));
    await<SnowRoomDetailBubble>();
    seconds(0.5);
    EXPECT_TRUE(shows("300") && shows("x1") && shows("RewardIcon/21.png"));
    draw("Snow.Bar");
    tapAt({400, 300});
    awaitGone<SnowRoomDetailBubble>();
}

TEST_F(SnowRoomTest, EndsEveryBuildHoweverItsSkinIsConfigured) {
    startIn(101, 1, [] { give("35_20"); });
    // Writes the configuration of one slot with two skins. The position follows from the ID: slots
    // 1, 2 and 3 stand at -150, 150 and 450. The given appearance is appended inside skin 1, so it
    // has to begin with a comma or be empty.
    const auto slot = [](int id, const std::string& appearance) {
        const std::string items = R"("SkinItems": [{"ID": 1, "Display": 2}])";
        return R"({"Price": 1, "TypeID": 24, "Pos": "0,)" + std::to_string(id * 300 - 450) + R"(", "ID": )" +
               std::to_string(id) + R"(, "Skins": [{"ID": 0, "Invocation": {"DisplayType": 1, "Actions": "1,3"}, )" +
               items + R"(}, {"ID": 1, )" + items + appearance + "}]}";
    };
    // Slot 1 gets a different way to appear in each round, including none at all. A build that
    // waits for a step which never ends would hang in awaitBuilt.
    for (const char* appearance : {
             "",
             R"(, "Invocation": {"DisplayType": 1, "Actions": "1,10,7,1"})",
             R"(, "Invocation": {"ExtraStep": "1,-1,0.5,1"})",
             R"(, "Invocation": {"ExtraStep": "2,1,0.1,1"})",
             R"(, "Invocation": {"ExtraStep": "1,1,0.1,1"})",
         }) {
        SCOPED_TRACE(appearance);
        const auto made = madeUpRoom(StoryBuildingType::Snow, 101,
                                     slot(1, appearance) + "," + slot(2, R"(, "Invocation": {})") + "," + slot(3, ""));
        made->completeBeginDialog();
        Scene* scene = Scene::create();
        scene->addChild(MainSnowLayer::create(MainSource::RoomChange, made));
        Director::sharedInstance()->replaceScene(scene);
        seconds(1);

        buy(1);
        // Proves that the build has begun. Without it awaitBuilt could pass before anything
        // happened.
        EXPECT_TRUE(home()->isBuildingOrAction());
        awaitBuilt();
        seconds(0.5);
        EXPECT_TRUE(isSeen("Skin101_1_1_1-1.webp"));
        EXPECT_FALSE(shows("Skin101_1_1_0-1.webp"));
        // Slot 2 is not bought here, yet it must show the skin that the room's data names for it,
        // just as a fresh start would.
        const std::string chosen = std::to_string(made->getSlot(2)->getRealSelectSkinID());
        EXPECT_TRUE(isSeen("Skin101_1_2_" + chosen + "-1.webp")) << "as after the next start";
    }
}

}
