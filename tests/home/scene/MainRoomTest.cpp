/*
 * Drives the main room of the home scene with taps, back key presses and waits on a test clock,
 * and checks its dialogs, the spending of crowns, the finishing of rooms and the ways between
 * rooms. A case first prepares a saved player and then starts the app, because the scene is built
 * from the data that the preparing function has written. The fixture holds the steps that several
 * cases share, above all the walk from a finished room past its gift into the next one. Where
 * saving matters, a case kills or quits the app and checks what the next start finds.
 */
#include "app/LoadingTransitionScene.h"
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "data/daily/DailyData.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/LivesData.h"
#include "engine/scene/Director.h"
#include "home/download/DownloadAlert.h"
#include "home/help/CrownHelpAlert.h"
#include "home/scene/MainSnowLayer.h"
#include "level/LivesStoreAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "prompts/ComingSoonAlert.h"
#include "prompts/CrownNotEnoughAlert.h"
#include "puzzle/scene/GameLayer.h"
#include "rooms/chooser/RoomSelectAlert.h"
#include "rooms/dialogs/DecoratingCompleteAlert.h"
#include "rooms/dialogs/DesignAlert.h"
#include "rooms/dialogs/RoomRewardsAlert.h"
#include "rooms/dialogs/UnlockNewRoomAlert.h"
#include "rooms/dialogs/UnlockNewStoryAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "rooms/view/MainRoomLayer.h"
#include "rooms/view/SkinSelectorButton.h"
#include "rooms/view/SlotBuildItem.h"
#include "settings/QuitGameAlert.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "tests/support/Existing.h"
#include "tests/support/Trial.h"
#include "tests/support/home/Greetings.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/home/PlayerSteps.h"
#include "tests/support/home/RoomTest.h"

namespace {

class MainRoomTest : public HomeTest {
protected:
    static StoryData* story() { return user()->getStoryData(); }

    // All rooms before the one that comes as a pack are finished.
    static void furnishRoomsOfTheApp() {
        // The condition reads the room before anything else, so getNextRoom has to give a room
        // even after the last one of building 1. The loop ends at the first room of another
        // building, which stays locked and unfurnished.
        for (RoomData* room = story()->getFirstMainRoomData(); room->getBuildingID() == 1;
             room = story()->getNextRoom(room)) {
            story()->unlockRoom(room);
            sample::furnish(room);
            // Moves along with the loop, so the last room of building 1 ends up as the current one
            // and is where the app starts.
            story()->setCurrentRoomData(room);
        }
    }

    template <class Dialog> void tapUntilGone() {
        await<Dialog>();
        // Sixty taps, half a second apart, make a limit of about 30 seconds. A dialog that never
        // closes then fails the check below instead of hanging the test.
        for (int taps = 0; find<Dialog>() && taps < 60; ++taps) {
            tapAt(middleOf(home()));
            seconds(0.5);
        }
        // A failed ASSERT leaves just this helper, so the calling test still goes on with its next
        // step.
        ASSERT_FALSE(find<Dialog>());
    }

    // Expects the gift first and the completion dialog second, and fits the first room alone,
    // because it waits for the room with ID 2.
    void goOnFromFinishedRoom() {
        tapUntilGone<RoomRewardsAlert>();
        tapUntilGone<DecoratingCompleteAlert>();
        tap("Common.Enter");
        // There is no home layer while the scenes change, so home() is tested before its room is
        // read.
        until([] { return home() && home()->getRoomData()->getID() == 2; }, "the second room");
    }

    template <class Dialog> void opensAndComesBack(Type type) {
        press(type);
        await<Dialog>();
        seconds(2);
        pressBack();
        awaitGone<Dialog>();
        // The next press needs the buttons, so the helper ends once they are back and calls can
        // follow one another directly.
        awaitBar();
    }
};

TEST_F(MainRoomTest, OpensTheDialogOfEachButtonAndGetsItsBarBack) {
    prepareAtLevel(15);
    startAtHome();
    opensAndComesBack<LevelBeginAlert>(Type::Play);
    opensAndComesBack<CoinStoreAlert>(Type::Coin);
    opensAndComesBack<LivesStoreAlert>(Type::Lives);
    opensAndComesBack<CrownHelpAlert>(Type::Crown);
    opensAndComesBack<RoomSelectAlert>(Type::Room);
    EXPECT_TRUE(home()->getRoomLayer()->isShown());

    // Quick change is a state of the room and not a dialog. It is left by its own back button, so
    // opensAndComesBack does not fit here.
    press(Type::QuickChange);
    seconds(1);
    tap("MainRoomLayer/Design.png");
    tapUntilGone<DesignAlert>();
    seconds(2);
    draw("MainRoom.QuickChange");
    tap("MainRoomLayer/QuickChange/Back.png");
    awaitBar();
}

TEST_F(MainRoomTest, AsksNothingButTheQuestionAboutQuittingWhileAFingerHoldsASlot) {
    prepareAtLevel(15);
    startAtHome();
    awaitBar();
    // The 99 is not checked against the player's crowns, so it yields slots that the player could
    // not pay for. front() needs at least one such slot.
    home()->getRoomLayer()->showSlotBuildItem(home()->getRoomData()->getAffordableSlots(99).front());
    seconds(1);
    // The touch stays down until lift(), so the back key arrives in the middle of it.
    press(middleOf(find<SlotBuildItem>()));
    pressBack();
    lift();
    const auto* question = await<QuitGameAlert>();
    // A search by the base class of the alerts must land on that same question and not on another
    // dialog.
    EXPECT_EQ(find<quarn2d::QNAlertBase>(), question);
}

TEST_F(MainRoomTest, TakesCrownsForASlotAndSendsAPlayerWithoutToALevel) {
    prepareAtLevel(15);
    startAtHome();
    // Without a crown this offers a level instead of a slot. The same call shows a slot once a
    // crown has been given below.
    home()->missionBuilding();
    tap("Common.Button.PlayNow");
    await<LevelBeginAlert>();
    pressBack();
    awaitBar();

    user()->getCrownData()->reward(1, true);
    home()->missionBuilding();
    seconds(1);
    const SlotData* slot = existing(find<SlotBuildItem>())->getSlotData();
    // The ID is copied because the check comes after a kill and a new start, when the room has to
    // be asked for its slot again.
    const int slotID = slot->getID();
    tap<SlotBuildItem>();
    // Nothing else is taken while the crown flies, and it is spent for good.
    tap(button(Type::Play));
    pressBack();
    seconds(0.5);
    EXPECT_FALSE(find<quarn2d::QNAlertBase>());
    // The app dies half a second after the tap, so the spent crown and the new slot must both have
    // been saved by then.
    kill();
    startAtHome();
    EXPECT_EQ(user()->getCrownData()->getCrownReal(), 0);
    EXPECT_TRUE(home()->getRoomData()->isSlotActived(slotID));
}

TEST_F(MainRoomTest, KeepsItsCrownCounterTrueAfterABuildAndAfterOneThatIsRefused) {
    prepareAtLevel(15);
    startAtHome();
    CrownData* crowns = user()->getCrownData();
    SlotData* slot = home()->getRoomData()->getAffordableSlots(99).front();
    // Waits for the bar first, because the second call follows a dialog that has just been closed.
    const auto build = [&] {
        awaitBar();
        home()->getRoomLayer()->showSlotBuildItem(slot);
        seconds(1);
        tap<SlotBuildItem>();
    };
    // No crowns have been given yet, so this build is refused. The counter must not be left on a
    // temporary value by it.
    build();
    await<CrownNotEnoughAlert>();
    EXPECT_FALSE(crowns->isTempDisplay());
    pressBack();
    awaitGone<CrownNotEnoughAlert>();

    // Gives exactly the price, so the balance must end at zero. For a price of 2, two crowns come
    // in and two go out.
    crowns->reward(slot->getPrice(), true);
    build();
    seconds(3);
    EXPECT_EQ(crowns->getCrownReal(), 0);
    EXPECT_FALSE(crowns->isTempDisplay());
}

TEST_F(MainRoomTest, TakesUpAFinishedRoomWhoseGiftWaits) {
    prepareAtLevel(15, [] {
        RoomData* room = story()->getFirstMainRoomData();
        // The affordable slots are asked for again in each pass, since the slot of the previous
        // pass is active by then. A slot counts towards the finished room once it is active and
        // has a skin, so both are set.
        while (!room->isComplete()) {
            SlotData* slot = room->getAffordableSlots(99).front();
            room->activeSlot(slot->getID());
            slot->selectSkin(SlotData::kFirstNewSkinID, true);
        }
        // Saves the room as complete but unclaimed, which is the state in which the gift still
        // waits.
        user()->saveRoom(room);
    });
    startAtHome();
    queue({MainTaskType::NewRoom});
    seconds(0.45);
    draw("MainRoom.Progress");
    goOnFromFinishedRoom();
    EXPECT_EQ(home()->getSourceFrom(), MainSource::NewRoomWithRating);
    EXPECT_TRUE(story()->getFirstMainRoomData()->isClaimed());
}

TEST_F(MainRoomTest, FinishesARoomStepByStepWhateverHappensWhileItsLastSkinIsChosen) {
    // Queues the task by hand, so that it can arrive at moments that the game would hardly hit by
    // itself.
    const auto newRoomIsDue = [] { queue({MainTaskType::NewRoom}); };
    const struct {
        const char* what;
        std::function<void()> happens;
        // Seconds after the choice.
        double when;
    } cases[] = {
        {"the queue gets there while skins are tried", newRoomIsDue, -1},
        {"just before the choice", newRoomIsDue, -0.4},
        {"under the gift", newRoomIsDue, 3},
        {"the progress is on screen already", HomeBar::notifyShowProgress, -0.4},
    };
    for (const auto& event : cases) {
        SCOPED_TRACE(event.what);
        // The previous case has finished the room and moved on to the second one, so every case
        // needs a new player.
        startOver();
        prepareAtLevel(15, [] {
            RoomData* room = story()->getFirstMainRoomData();
            // Leaves the room one choice short of its end: six slots are done, and the seventh is
            // built but still has its old skin.
            RoomTest::build(room, {1, 2, 3, 4, 5, 6});
            RoomTest::build(room, {7}, SkinCfg::kOldSkinID);
        });
        startAtHome();
        home()->getRoomLayer()->showSkinSelector(home()->getRoomData()->getSlot(7));
        seconds(1);
        // A negative time puts the event before the choice. With -0.4 the event happens, 0.4
        // seconds pass and then the skin is chosen; with 3 the skin is chosen first and the event
        // follows three seconds later. The two calls of max turn the wait that does not apply into
        // zero.
        if (event.when < 0) event.happens();
        seconds(std::max(-event.when, 0.0));
        EXPECT_FALSE(find<RoomRewardsAlert>()) << "nothing has been chosen yet";
        tap(find<SkinSelectorButton>());
        seconds(std::max(event.when, 0.0));
        if (event.when > 0) event.happens();
        await<RoomRewardsAlert>();
        // The invitation to the next room must not overtake the gift, even when the task for the
        // new room is queued early.
        EXPECT_FALSE(find<UnlockNewRoomAlert>());
        goOnFromFinishedRoom();
    }
}

TEST_F(MainRoomTest, KeepsTheGiftOfAPlayerWhoLeavesJustBeforeItComes) {
    prepareAtLevel(15, [] {
        RoomTest::build(story()->getFirstMainRoomData(), {1, 2, 3, 4, 5, 6});
        RoomTest::build(story()->getFirstMainRoomData(), {7}, SkinCfg::kOldSkinID);
    });
    startAtHome();
    home()->getRoomLayer()->showSkinSelector(home()->getRoomData()->getSlot(7));
    seconds(1);
    tap(find<SkinSelectorButton>());
    // The bar is back to normal after the choice while the gift has not come yet, which is the gap
    // in which the player leaves.
    until([] { return bar()->getButtonStatus() == MainButtonLayer::DisplayStatus::Normal; }, "the bar");
    // Holds a reference to the old layer, so its memory cannot be reused for the new one. With a
    // plain pointer the comparison below could take a new layer at the same address for the old
    // one.
    const RefPtr<MainLayer> left = home();
    home()->travelTo(MainSceneType::MainRoom, MainSource::RoomChange);
    until([&] { return home() && home() != left; }, "the next visit");
    goOnFromFinishedRoom();
}

TEST_F(MainRoomTest, WaitsForTheNextRoomsPackWithTheBackKeyAlive) {
    setPhone("pack", "fail");
    prepareAtLevel(15, furnishRoomsOfTheApp);
    startAtHome();
    const RoomData* last = home()->getRoomData();
    // Switches the key off by hand before the task runs. The back presses below must be answered
    // all the same.
    home()->disableKeyboard();
    queue({MainTaskType::NewRoom});
    tap("Common.Enter");
    await("Download.Oops");
    pressBack();
    awaitGone<DownloadAlert>();
    press(Type::Download);
    await<DownloadAlert>();
    pressBack();
    awaitGone<DownloadAlert>();
    pressBack();
    await<QuitGameAlert>();
    // Compares pointers: after the failed download the player is still in the very same room.
    EXPECT_EQ(home()->getRoomData(), last);

    // The next start shows the earlier room again, and offers the download.
    user()->setCurrentRoomData(story()->getUnlockedRoomData(StoryBuildingType::Main));
    quit();
    startAtHome();
    EXPECT_EQ(home()->getRoomData()->getBuildingID(), 1);
    // The task for the new room comes first and the one for the download second, and together they
    // must bring up the download again.
    queue({MainTaskType::NewRoom, MainTaskType::DownloadMainRoom});
    await("Download.Oops");
    // Changes the phone's answer while the failure is still on screen, before Retry asks for the
    // pack again.
    setPhone("pack", "");
    tap("Common.Button.Retry");
    tap("Common.Enter");
    until([] { return home() && home()->getRoomData()->getBuildingID() == 2; }, "the downloaded room");
    EXPECT_FALSE(user()->getDisplayDownloadAssets());
}

TEST_F(MainRoomTest, ADownloadedRoomCanBeEnteredFromASnowRoomToo) {
    prepareAtLevel(15, [] {
        furnishRoomsOfTheApp();
        user()->getSnowItemData()->forceToOpen();
        RoomData* snowRoom = story()->getFirstSnowRoomData();
        snowRoom->completePreStory();
        snowRoom->completeBeginStory();
        user()->saveRoom(snowRoom);
        // Makes the next start lead to the snow room. The test therefore uses launch() and waits
        // for the snow layer itself.
        user()->setLastMainSceneType(MainSceneType::SnowRoom);
    });
    launch();
    until([] { return find<MainSnowLayer>(); }, "the snow room");
    skipGreetings(*this, find<MainSnowLayer>());
    seconds(2);
    tap(existing(find<MainSnowLayer>())->getButtonLayer()->getItem(Type::Download));
    tap("Common.Enter");
    await<UnlockNewRoomAlert>();
    // The first Enter belonged to the download, this one to the dialog that unlocks the room.
    tap("Common.Enter");
    until([] { return home() && home()->getRoomData()->getBuildingID() == 2; }, "the downloaded room");
}

TEST_F(MainRoomTest, ShowsTheFirstRoomWhileTheLatestIsUnknownAndDoesNotForgetIt) {
    // Runs the same check for both kinds of building, each with the scene that belongs to it.
    for (const auto& [building, scene] : {std::pair(StoryBuildingType::Main, MainSceneType::MainRoom),
                                          std::pair(StoryBuildingType::Snow, MainSceneType::SnowRoom)}) {
        SCOPED_TRACE(static_cast<int>(scene));
        constexpr int kNewBuilding = 900;
        startOver();
        prepareAtLevel(30, [&] {
            user()->getSnowItemData()->forceToOpen();
            RoomData* first = story()->getFirstRoomData(building);
            first->completePreStory();
            user()->saveRoom(first);
            // This room is made up for the prepared player, so a later start finds its building
            // number in the saved progress but no room to show for it.
            const RefPtr<RoomData> latest = RoomTest::madeUpRoom(building, kNewBuilding, "");
            story()->unlockRoom(latest);
            story()->setCurrentRoomData(latest);
            user()->setLastMainSceneType(scene);
        });
        // The second start matters most. If showing the first room had overwritten the saved
        // progress, building 900 would be gone by then.
        for (int start = 0; start < 2; ++start) {
            this->start();
            EXPECT_EQ(await<MainLayerBase>()->getSceneType(), scene);
            EXPECT_EQ(existing(find<MainLayerBase>())->getRoomData(), story()->getFirstRoomData(building));
            EXPECT_EQ(story()->getUnlockedBuildingID(building), kNewBuilding);
            EXPECT_FALSE(existing(find<MainLayerBase>())->getButtonLayer()->getItem(Type::BackHome))
                << "it would lead nowhere";
            quit();
        }
    }
}

TEST_F(MainRoomTest, LeadsBackHomeOnceHoweverOftenItIsAsked) {
    prepareAtLevel(15, [] {
        sample::furnish(story()->getFirstMainRoomData());
        // Unlocking the second room makes it the latest, so the app starts there and has no
        // earlier room to lead back from.
        story()->unlockRoom(story()->getMainNextRoomData());
    });
    startAtHome();
    // The daily bonus would greet the player in the other room.
    user()->getDailyData()->autoShow();
    EXPECT_FALSE(button(Type::BackHome));
    story()->setCurrentRoomData(story()->getFirstMainRoomData());
    home()->travelTo(MainSceneType::MainRoom, MainSource::RoomChange);
    until([] { return home() && button(Type::BackHome); }, "the first room");

    press(Type::BackHome);
    // Asks for another way out in the same moment, without a wait. The first request must win, so
    // the player arrives by BackHome in room 2.
    home()->enterSnowRoom();
    seconds(1);
    EXPECT_EQ(await<MainLayer>()->getSourceFrom(), MainSource::BackHome);
    EXPECT_EQ(home()->getRoomData()->getID(), 2);
}

TEST_F(MainRoomTest, InvitesThePlayerIntoTheNextSnowRoom) {
    prepareAtLevel(30, [] {
        user()->getSnowItemData()->forceToOpen();
        sample::furnish(story()->getFirstSnowRoomData());
    });
    startAtHome();
    queue({MainTaskType::NewSnow});
    tap("Common.Enter");
    until([] { return !home(); }, "the way out");
    // Already holds when the home layer is gone, so the new room is set before its own scene has
    // to be up.
    EXPECT_EQ(user()->getCurrentRoomData(), story()->getRoomData(StoryBuildingType::Snow, 101, 2));
    EXPECT_EQ(story()->getUnlockedSnowRoomID(), 2);
}

TEST_F(MainRoomTest, ASnowRoomWithoutAPreStoryIsNewOnlyUntilItIsEntered) {
    prepareAtLevel(30, [] {
        user()->getSnowItemData()->forceToOpen();
        user()->getSnowItemData()->didUnlockNewRoom();
        user()->unlockRoom(story()->getRoomData(StoryBuildingType::Snow, 101, 2));
    });
    startAtHome();
    awaitBar();
    EXPECT_EQ(button(Type::SnowRoom)->getStyle(), MainMenuItem::Style::New);
    user()->getSnowItemData()->didEnterNewRoom();
    // No room is really entered here, so the button has to be told to read the changed data.
    button(Type::SnowRoom)->updateReminder(false);
    EXPECT_EQ(button(Type::SnowRoom)->getStyle(), MainMenuItem::Style::Mark);
}

TEST_F(MainRoomTest, GrantsAPurchaseThatNoDialogHasTaken) {
    prepareAtLevel(15);
    startAtHome();
    const int before = user()->getCoinData()->getCoinsReal();
    // Reports a finished purchase straight to the callback, as if the answer had come while no
    // store was open, and returns the coins of its product.
    const auto pay = [](const char* order) {
        IAPTransaction* transaction = IAPTransaction::create(order, IAPProducts::kNormalCoins.first);
        IAPCallback::purchaseCompleted({transaction});
        return transaction->getProductCfg()->getRewardCoins();
    };
    const int coins = pay("first");
    await<PayResultAlert>();
    EXPECT_EQ(user()->getCoinData()->getCoinsReal(), before + coins);
    // The real balance grows at once while the shown one waits. With 500 coins before and a
    // product of 1000, the player owns 1500 and still sees 500.
    EXPECT_EQ(user()->getCoinData()->getDisplayValue(), before);

    // The result dialog of the first purchase is still open, and so the second one must not be
    // granted yet.
    pay("under a dialog");
    seconds(1);
    EXPECT_EQ(user()->getCoinData()->getCoinsReal(), before + coins);
}

TEST_F(MainRoomTest, LeavesNothingBehindOnTheWayToALevelAndBack) {
    progress::offerNoVideoAtFirst(*this);
    prepareAtLevel(120, [] {
        sample::openEvents();
        // For the other group this level is a one-shot, whose tutorial covers the play button.
        user()->getABTestData()->resetABTestEvent(ABTestTag::OneShotOff);
    });
    startAtHome();
    const auto thereAndBack = [this] {
        // Refilled in each round, so that fifty rounds cannot end at the lives store.
        user()->getLivesData()->refill(true);
        press(Type::Play);
        tap("Common.Button.Play");
        await<GameLayer>();
        seconds(1);
        Director::sharedInstance()->replaceScene(
            LoadingTransitionScene::create(SceneParamMain::create(MainSource::LevelQuit, MainSceneType::MainRoom)));
        awaitWithoutGreetings();
        seconds(1);
    };
    // Two rounds run before the first count, so whatever is created once and then kept is already
    // part of it.
    thereAndBack();
    thereAndBack();
    const Census twice = census();
    // Adds 48 rounds to the first two. Even one object left behind per round would raise the count
    // by 48.
    for (int round = 2; round < 50; ++round) thereAndBack();
    EXPECT_EQ(census(), twice);
}

}
