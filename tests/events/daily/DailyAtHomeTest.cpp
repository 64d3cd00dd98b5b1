#include "data/offers/holiday/HolidayOffer.h"
#include "data/player/rewards/CrownData.h"
#include "events/daily/bonus/DailyBonusAlert.h"
#include "events/daily/missions/DailyMissionsAlert.h"
#include "events/daily/missions/DailyMissionsCard.h"
#include "events/daily/spin/LuckySpinAlert.h"
#include "home/prompts/ComingSoonAlert.h"
#include "home/prompts/CrownNotEnoughAlert.h"
#include "home/tasks/MainTaskController.h"
#include "level/begin/LevelBeginAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "tests/events/daily/DailyTest.h"
#include "tests/support/home/Greetings.h"
#include "tests/support/home/Offers.h"

namespace {

class DailyAtHomeTest : public DailyTest {
protected:
    static bool isQueueDone() { return home()->getTaskController()->isCompletedAllTasks(); }

    void arriveAtLevel(int levelID, MainTaskType task, const std::function<void()>& more = nullptr) {
        prepareAtLevel(levelID, more);
        startAtHome();
        awaitBar();
        queue({task});
    }
    void introduceMissions(const std::function<void()>& more = nullptr) {
        arriveAtLevel(DailyMissionsData::kUnlockLevel, MainTaskType::DailyMissionsAlert, more);
    }

    // Scrolls the row until the card is in sight.
    void pressGo(MissionID mission) {
        const Vec2 middle = middleOf(await<DailyMissionsAlert>());
        for (const DailyMissionsCard* card : onScreen::all<DailyMissionsCard>()) {
            if (card->getMissionData()->getMissionID() != mission) continue;
            for (int drags = 0; drags < 5 && middleOf(card).x > middle.x + fitted(900); ++drags) {
                drag(middle, middle - fitted(500, 0), 0.5);
                seconds(2);
            }
            return tapAt(middleOf(card) + fitted(0, -272));
        }
        FAIL() << "The day has no such mission";
    }
    template <class Alert> void expectQueueToWaitFor() {
        await<Alert>();
        EXPECT_FALSE(isQueueDone());
        pressBack();
        awaitGone<Alert>();
        until(isQueueDone, "the queue to go on");
    }
};

TEST_F(DailyAtHomeTest, TheBonusOffersItselfOnceAndStaysBehindItsButton) {
    arriveAtLevel(30, MainTaskType::DailyBonus);
    await<DailyBonusAlert>();
    draw("DailyAtHome.Bonus");
    tap("DailyBonusAlert/Close.png");
    until(isQueueDone, "the queue to go on");
    queue({MainTaskType::DailyBonus});
    seconds(1);
    EXPECT_FALSE(find<DailyBonusAlert>());

    const int before = coins();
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
    ASSERT_FALSE(button(Type::Daily));
    for (int day = 0; day < kDailyMaxSignedDays; ++day) bonus()->claimDailyBonus();

    stayAway(days(1));
    queue({MainTaskType::DailyBonus});
    await<DailyBonusAlert>();
}

TEST_F(DailyAtHomeTest, TheMissionsOpenAtTheirLevelAndTheQueueFollowsAGo) {
    introduceMissions();
    pressGo(MissionID::WinLevels);
    expectQueueToWaitFor<LevelBeginAlert>();

    press(Type::DailyMissions);
    pressGo(MissionID::UseHammer);
    await<LevelBeginAlert>();
}

TEST_F(DailyAtHomeTest, BuildingWithoutCrownsLeadsOnToALevel) {
    introduceMissions([] { user()->getCrownData()->use(user()->getCrownData()->getCrownReal(), true); });
    pressGo(MissionID::BuildSlot);
    await<CrownNotEnoughAlert>();
    tap("Common.Button.PlayNow");
    awaitGone<CrownNotEnoughAlert>();
    expectQueueToWaitFor<LevelBeginAlert>();
}

TEST_F(DailyAtHomeTest, BuildingLeadsFromTheMapToTheCastle) {
    prepare([] {
        sample::become(SamplePlayer::Regular);
        user()->setLastMainSceneType(MainSceneType::MergeMap);
        missions()->checkOpen();
    });
    launch();
    until([] { return find<MainLayerBase>(); }, "the map");
    skipGreetings(*this, find<MainLayerBase>());
    ASSERT_TRUE(find<MainLayerBase>()->isInGardenScene());
    MainButtonLayer* buttons = await<MainButtonLayer>();
    until([&] { return buttons->didShowNormalItems(); }, "the bar");

    tap(buttons->getItem(Type::DailyMissions));
    pressGo(MissionID::BuildSlot);
    awaitWithoutGreetings();
    EXPECT_EQ(home()->getSourceFrom(), MainSource::MergeMap);
    EXPECT_TRUE(home()->getRoomData()->isSameRoom(MainLayerBase::getMainRoomToBuild()));
}

TEST_F(DailyAtHomeTest, BuildingLeadsFromAFurnishedRoomToTheLatestOne) {
    const auto awaitOtherRoom = [this] {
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
    ASSERT_TRUE(home()->getRoomData()->isCompleteReal());

    queue({MainTaskType::DailyMissionsAlert});
    pressGo(MissionID::BuildSlot);
    awaitOtherRoom();
    EXPECT_TRUE(home()->getRoomData()->isSameRoom(MainLayerBase::getMainRoomToBuild()));
}

TEST_F(DailyAtHomeTest, AfterTheLastLevelAMissionHasOnlyAnAnnouncementToOffer) {
    clock.passUntil("2027-07-01 12:00");
    introduceMissions([] { sample::become(SamplePlayer::Veteran); });
    pressGo(MissionID::WinLevels);
    expectQueueToWaitFor<ComingSoonAlert>();
}

TEST_F(DailyAtHomeTest, TheQueueWaitsForTheWheelThatAMissionHasOpened) {
    introduceMissions();
    pressGo(MissionID::SpinWheel);
    expectQueueToWaitFor<LuckySpinAlert>();
    EXPECT_GT(spins()->getLastAutoPopupDate(), 0);
}

TEST_F(DailyAtHomeTest, TheQueueWaitsForTheStoreAndForWhatIsBoughtThere) {
    introduceMissions();
    pressGo(MissionID::WatchCoinVideo);
    await<CoinStoreAlert>();
    tap("$1.99");
    await<PayResultAlert>();
    awaitGone<CoinStoreAlert>();
    expectQueueToWaitFor<PayResultAlert>();
}

TEST_F(DailyAtHomeTest, AFinishedMissionFliesToTheButtonOnce) {
    prepareAtLevel(30, [] { missions()->checkOpen(); });
    startAtHome();
    awaitBar();
    finishMissions({MissionID::WinLevels});
    queue({MainTaskType::DailyMissions});
    await("MainButtonLayer/DailyMissions/Star.png");
    EXPECT_EQ(missions()->getDisplayReminderNum(), 1);
    seconds(3);
    queue({MainTaskType::DailyMissions});
    seconds(0.5);
    EXPECT_FALSE(shows("MainButtonLayer/DailyMissions/Star.png"));
}

TEST_F(DailyAtHomeTest, TheWheelOffersItselfOnceADayFromTheSecondOn) {
    setPhone("remote.video_ad_lucky_spin_auto_popup", "true");
    arriveAtLevel(SpinData::kAutoPopupLevelForVideo, MainTaskType::LuckySpin);
    seconds(1);
    EXPECT_FALSE(find<LuckySpinAlert>());
    stayAway(days(1));
    queue({MainTaskType::LuckySpin});
    await<LuckySpinAlert>();
    draw("DailyAtHome.Spin");
    expectQueueToWaitFor<LuckySpinAlert>();
    EXPECT_FALSE(spins()->shouldAutoPopup());

    press(Type::Spin);
    await<LuckySpinAlert>();
}

}
