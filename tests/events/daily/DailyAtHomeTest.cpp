/*
 * Tries the daily bonus, the missions and the lucky wheel from the home screen, where a queue of
 * main tasks decides which dialog comes by itself. A test first prepares the player's data, then
 * starts the game, waits for the bar of buttons and only then hands a task to the queue or presses
 * a button. From a missions dialog it goes on with Go and checks where that leads. A recurring
 * question is whether the queue stays busy until the dialog that a task has led to is gone.
 */
#include "data/offers/holiday/HolidayOffer.h"
#include "data/player/rewards/CrownData.h"
#include "events/daily/bonus/DailyBonusAlert.h"
#include "events/daily/missions/DailyMissionsAlert.h"
#include "events/daily/spin/LuckySpinAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "prompts/ComingSoonAlert.h"
#include "prompts/CrownNotEnoughAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "tests/events/daily/DailyTest.h"
#include "tests/support/Existing.h"
#include "tests/support/home/Greetings.h"
#include "tests/support/home/MissionCards.h"
#include "tests/support/home/Offers.h"

namespace {

class DailyAtHomeTest : public DailyTest {
protected:
    // `more` is handed to prepareAtLevel, so its changes belong to the preparation that comes
    // before the home screen starts. The task is queued only when the bar is there.
    void arriveAtLevel(int levelID, MainTaskType task, const std::function<void()>& more = nullptr) {
        prepareAtLevel(levelID, more);
        startAtHome();
        awaitBar();
        queue({task});
    }
    void introduceMissions(const std::function<void()>& more = nullptr) {
        arriveAtLevel(DailyMissionsData::kUnlockLevel, MainTaskType::DailyMissionsAlert, more);
    }

    // The queue has to be busy while the alert stands and may finish only once the back key has
    // removed it. The alert is closed afterwards, so the caller can go on with the screen.
    template <class Alert> void expectQueueToWaitFor() {
        await<Alert>();
        EXPECT_FALSE(tasksAreDone());
        pressBack();
        awaitGone<Alert>();
        until(tasksAreDone, "the queue to go on");
    }
};

TEST_F(DailyAtHomeTest, TheBonusOffersItselfOnceAndStaysBehindItsButton) {
    arriveAtLevel(30, MainTaskType::DailyBonus);
    await<DailyBonusAlert>();
    draw("DailyAtHome.Bonus");
    tap("DailyBonusAlert/Close.png");
    until(tasksAreDone, "the queue to go on");
    // The first offer was closed without a claim, and still the task may not bring it again. The
    // second that follows gives a wrong dialog time to appear before its absence is checked.
    queue({MainTaskType::DailyBonus});
    seconds(1);
    EXPECT_FALSE(find<DailyBonusAlert>());

    const int before = coins();
    // The button does what the queue no longer does. The first day's bonus is 50 coins, and the
    // counter must have reached the new sum when the dialog is gone.
    press(Type::Daily);
    await<DailyBonusAlert>();
    tap("Common.Button.Claim");
    seconds(1.3);
    draw("DailyAtHome.Coins");
    awaitGone<DailyBonusAlert>();
    EXPECT_EQ(shownCoins(), before + 50);
    awaitBar();
}

TEST_F(DailyAtHomeTest, TheBonusOffersANewWeekThoughItsButtonHasNoPlace) {
    clock.passUntil("2025-11-24 12:00");
    prepareAtLevel(100, [] {
        sample::openEvents();
        for (LiveOffer offer : {LiveOffer::BlackFriday, LiveOffer::Thanksgiving}) offers::dataOf(offer)->checkActive(0);
    });
    startAtHome();
    awaitBar();
    // This is the premise of the test: with the events and both offers open there is no daily
    // button, so the bonus can come only from the queue.
    ASSERT_FALSE(button(Type::Daily));
    // Signs a full round directly in the data without moving the clock. The day that passes next
    // therefore asks for a new week, not for a later day of the old one.
    for (int day = 0; day < kDailyMaxSignedDays; ++day) bonus()->claimDailyBonus();

    stayAway(days(1));
    queue({MainTaskType::DailyBonus});
    await<DailyBonusAlert>();
}

TEST_F(DailyAtHomeTest, TheMissionsOpenAtTheirLevelAndTheQueueFollowsAGo) {
    introduceMissions();
    pressGo(*this, MissionID::WinLevels);
    expectQueueToWaitFor<LevelBeginAlert>();

    // The second visit starts from the button and not from a queued task, and Go has to lead to a
    // level here too.
    press(Type::DailyMissions);
    pressGo(*this, MissionID::UseHammer);
    await<LevelBeginAlert>();
}

TEST_F(DailyAtHomeTest, BuildingWithoutCrownsLeadsOnToALevel) {
    // Spends exactly the number of crowns that the player has, so none is left to build with.
    introduceMissions([] { user()->getCrownData()->use(user()->getCrownData()->getCrownReal(), true); });
    pressGo(*this, MissionID::BuildSlot);
    await<CrownNotEnoughAlert>();
    tap("Common.Button.PlayNow");
    awaitGone<CrownNotEnoughAlert>();
    // The dialog about the crowns has already given way to this one, so it is the level's dialog
    // that must hold the queue now.
    expectQueueToWaitFor<LevelBeginAlert>();
}

TEST_F(DailyAtHomeTest, BuildingLeadsFromTheMapToTheCastle) {
    // This player begins on the map, so the usual start at home does not fit and the launch and
    // the greetings are handled step by step.
    prepare([] {
        sample::become(SamplePlayer::Regular);
        user()->setLastMainSceneType(MainSceneType::MergeMap);
        missions()->checkOpen();
    });
    launch();
    until([] { return find<MainLayerBase>(); }, "the map");
    skipGreetings(*this, find<MainLayerBase>());
    ASSERT_TRUE(existing(find<MainLayerBase>())->isInGardenScene());
    MainButtonLayer* buttons = await<MainButtonLayer>();
    until([&] { return buttons->didShowNormalItems(); }, "the bar");

    tap(buttons->getItem(Type::DailyMissions));
    pressGo(*this, MissionID::BuildSlot);
    awaitWithoutGreetings();
    // The source proves that the castle was reached from the map, and the room that it is the one
    // to build in.
    EXPECT_EQ(home()->getSourceFrom(), MainSource::MergeMap);
    EXPECT_TRUE(home()->getRoomData()->isSameRoom(MainLayerBase::getMainRoomToBuild()));
}

TEST_F(DailyAtHomeTest, BuildingLeadsFromAFurnishedRoomToTheLatestOne) {
    const auto awaitOtherRoom = [this] {
        // `left` is taken when the wait begins, so the wait has to start while the old home is
        // still there. The RefPtr keeps that object alive, so a new home cannot get the same
        // address and pass for the old one. Between the two rooms home() may be null, hence the
        // first condition.
        until([left = RefPtr(home())] { return home() && home() != left; }, "another room");
        awaitWithoutGreetings();
        awaitBar();
    };
    prepare([] { sample::become(SamplePlayer::Regular); });
    startAtHome();
    awaitBar();
    user()->setCurrentRoomData(user()->getStoryData()->getFirstMainRoomData());
    home()->travelTo(MainSceneType::MainRoom, MainSource::RoomChange);
    awaitOtherRoom();
    // A room with nothing left to build is what makes Go travel. In an unfinished room the last
    // check could pass without any journey.
    ASSERT_TRUE(home()->getRoomData()->isCompleteReal());

    queue({MainTaskType::DailyMissionsAlert});
    pressGo(*this, MissionID::BuildSlot);
    awaitOtherRoom();
    EXPECT_TRUE(home()->getRoomData()->isSameRoom(MainLayerBase::getMainRoomToBuild()));
}

TEST_F(DailyAtHomeTest, AfterTheLastLevelAMissionHasOnlyAnAnnouncementToOffer) {
    clock.passUntil("2027-07-01 12:00");
    introduceMissions([] { sample::become(SamplePlayer::Veteran); });
    pressGo(*this, MissionID::WinLevels);
    // A veteran has no further level to begin, so the announcement takes the place of the level's
    // dialog and has to hold the queue in the same way.
    expectQueueToWaitFor<ComingSoonAlert>();
}

TEST_F(DailyAtHomeTest, TheQueueWaitsForTheWheelThatAMissionHasOpened) {
    introduceMissions();
    pressGo(*this, MissionID::SpinWheel);
    expectQueueToWaitFor<LuckySpinAlert>();
    // A wheel opened by a mission also sets the date of the last automatic offer.
    EXPECT_GT(spins()->getLastAutoPopupDate(), 0);
}

TEST_F(DailyAtHomeTest, TheQueueWaitsForTheStoreAndForWhatIsBoughtThere) {
    introduceMissions();
    pressGo(*this, MissionID::WatchCoinVideo);
    await<CoinStoreAlert>();
    tap("$1.99");
    await<PayResultAlert>();
    // The store has to be gone before the queue is checked, so that only the result of the payment
    // can be holding it.
    awaitGone<CoinStoreAlert>();
    expectQueueToWaitFor<PayResultAlert>();
}

TEST_F(DailyAtHomeTest, AFinishedMissionFliesToTheButtonOnce) {
    prepareAtLevel(30, [] { missions()->checkOpen(); });
    startAtHome();
    awaitBar();
    // Finished only after the bar has come, so the star's flight is still owed when the task is
    // queued.
    finishMissions({MissionID::WinLevels});
    queue({MainTaskType::DailyMissions});
    await("MainButtonLayer/DailyMissions/Star.png");
    EXPECT_EQ(missions()->getDisplayReminderNum(), 1);
    // Lets the first star land and vanish. Otherwise the check after the second task could see the
    // old one.
    seconds(3);
    queue({MainTaskType::DailyMissions});
    seconds(0.5);
    EXPECT_FALSE(shows("MainButtonLayer/DailyMissions/Star.png"));
}

TEST_F(DailyAtHomeTest, TheWheelOffersItselfOnceADayFromTheSecondOn) {
    arriveAtLevel(SpinData::kAutoPopupLevelForVideo, MainTaskType::LuckySpin);
    // On the day the level is reached the wheel stays away. It offers itself after a day has
    // passed.
    seconds(1);
    EXPECT_FALSE(find<LuckySpinAlert>());
    stayAway(days(1));
    queue({MainTaskType::LuckySpin});
    await<LuckySpinAlert>();
    draw("DailyAtHome.Spin");
    expectQueueToWaitFor<LuckySpinAlert>();
    EXPECT_FALSE(spins()->shouldAutoPopup());

    // The new start falls on the same day, so the offer already made must have been saved. The
    // button still opens the wheel.
    quit();
    startAtHome();
    awaitBar();
    queue({MainTaskType::LuckySpin});
    seconds(1);
    EXPECT_FALSE(find<LuckySpinAlert>());
    press(Type::Spin);
    await<LuckySpinAlert>();
}

}
