/*
 * Checks the daily missions: when a day opens and ends, how claimed missions add up to the points
 * that open the boxes, and what is drawn and kept. Wins and other deeds are told to the player,
 * who passes them to the missions; a finished mission must be claimed before its points count. The
 * end of the day needs server time and is held back while a box can still be reached. The badge
 * and the save are checked last.
 */
#include "data/daily/DailyMissionsData.h"

#include "data/daily/DailyData.h"
#include "data/events/race/RaceChallenge.h"
#include "tests/data/CalendarTest.h"
#include "tests/support/Trial.h"

#include <set>

namespace {

class DailyMissionsDataTest : public CalendarTest {
protected:
    DailyMissionsDataTest() {
        // Together the missions bring 50, 20 and 30 points, exactly the 100 that the last of the
        // boxes at 30, 60 and 100 asks for.
        configure("Missions/Missions.bin", R"([{"ID": 1, "Type": 1, "Step": 3, "Active": 50},
                                               {"ID": 2, "Type": 1, "Step": 1, "Active": 20},
                                               {"ID": 3, "Type": 1, "Step": 1, "Active": 30}])");
        configure("Missions/DailyMissions.bin", R"([
            {"ID": 1, "Active": 30, "Rewards": [{"ID": 20, "Num": 1}, {"ID": 30, "Num": 0}]},
            {"ID": 2, "Active": 60, "Rewards": [{"ID": 80, "Num": 2}]}, {"ID": 3, "Active": 100}])");
    }

    static DailyMissionsData* day() { return user()->getDailyMissionsData(); }

    void open() {
        reachLevel(DailyMissionsData::kUnlockLevel);
        // Fetched before the opening, as the day would otherwise be opened on the device's clock.
        clock.fetchServerTime();
        day()->checkOpen();
    }

    static std::vector<int> order() {
        std::vector<int> ids;
        for (MissionData* mission : day()->getAllMissionsSorted()) ids.push_back(int(mission->getMissionID()));
        return ids;
    }

    // Whatever can be claimed is sorted to the front and what has been claimed to the end, so
    // repeated calls work through the missions.
    static void claimFirst() { day()->claimMission(day()->getAllMissionsSorted().front()); }
};

TEST_F(DailyMissionsDataTest, OpensOfflineOnTheDevicesClockAndGoesOnOnlyWithTheServers) {
    reachLevel(24);
    day()->checkOpen();
    EXPECT_FALSE(day()->isOpen());
    reachLevel(25);
    day()->checkOpen();
    EXPECT_TRUE(day()->isRefreshWithLocalTime());
    // The test clock starts at noon, which leaves twelve hours until midnight.
    EXPECT_EQ(day()->getRemainTime(), hours(12));
    EXPECT_TRUE(day()->hasMission());

    clock.pass(days(1));
    // By the device's clock the day is over, but only the server's time may end it.
    EXPECT_FALSE(day()->refresh());
    clock.fetchServerTime();
    EXPECT_TRUE(day()->refresh());
    EXPECT_FALSE(day()->isRefreshWithLocalTime());
    restart();
    // A restart forgets the server's time, so no remaining time can be told, while the date of the
    // next refresh comes from the save.
    EXPECT_EQ(day()->getRemainTime(), 0);
    EXPECT_EQ(day()->getRefreshDate(), at("2025-03-14"));
}

TEST_F(DailyMissionsDataTest, TheDayEndsWithThatOfTheDailyBonus) {
    // The zone saved with the bonus is three hours ahead, so the day ends at 21:00, nine hours
    // after the start at noon.
    readFields(user()->getDailyData(), R"({"4": 3})");
    open();
    user()->completeMission(MissionID::WinLevels, 2);
    // The device's clock jumps by a week and must not matter; the day still ends to the second
    // after nine hours.
    clock.setWallSeconds(at("2025-03-20"));
    clock.pass(hours(9) - 1);
    EXPECT_FALSE(day()->refresh());
    clock.pass(1);
    EXPECT_TRUE(day()->refresh());
    // The two wins belonged to the old day, and the new one counts from 0.
    EXPECT_EQ(day()->getAllMissionsSorted().front()->getStep(), 0);

    // The server now gives an earlier date. The end moves back with it to the next 21:00, so nine
    // hours remain and not almost two weeks.
    clock.setServerSeconds(at("2025-03-01 12:00"));
    clock.fetchServerTime();
    EXPECT_EQ(day()->getRemainTime(), hours(9));
}

TEST_F(DailyMissionsDataTest, ABoxWithinReachKeepsTheDayFromEnding) {
    open();
    user()->completeMission(MissionID::WinLevels, 5);
    // Five wins were reported, but the count stops at the three that the mission needs.
    EXPECT_EQ(day()->getAllMissionsSorted().front()->getStep(), 3);
    claimFirst();
    user()->completeMission(MissionID::BuildSlot, 1);
    // The finished mission comes first, then the open one, and the claimed one last.
    EXPECT_EQ(order(), (std::vector{3, 2, 1}));
    restart();
    clock.pass(days(1));
    clock.fetchServerTime();

    EXPECT_EQ(day()->getActiveValue(), 50);
    // 50 points are claimed and 30 more are ready in mission 3. The 80 would open the boxes at 30
    // and 60, so two are counted, though the second is not open yet.
    EXPECT_EQ(day()->getCanClaimBoxNum(), 2);
    EXPECT_EQ(day()->getCanClaimMissionNumDisplay(), 1);
    day()->getBox(0)->claimBox();
    EXPECT_FALSE(day()->isBoxCanClaim(day()->getBox(1)));
    // The day is over, but the box at 60 is still within reach, so the refresh is refused.
    EXPECT_FALSE(day()->refresh());
    claimFirst();
    // By now the unfinished mission 2 is at the front. Claiming it gives nothing, which is why the
    // points stop at 80 and not at 100.
    claimFirst();
    EXPECT_EQ(day()->getActiveValue(), 80);
    day()->getBox(1)->claimBox();
    // Nothing that could still be claimed is left, so the refresh that was held back goes through
    // and clears points and boxes.
    EXPECT_TRUE(day()->refresh());
    EXPECT_EQ(day()->getActiveValue(), 0);
    EXPECT_FALSE(day()->getBox(0)->isClaimed());
}

TEST_F(DailyMissionsDataTest, AMissionThatWasNotDrawnChangesNothing) {
    open();
    // After saving, the data counts as unchanged, so a mission that is not part of the day must
    // not mark it for saving again.
    day()->save();
    user()->completeMission(MissionID::PlayOn, 1);
    EXPECT_FALSE(day()->isCoderNeed());
    user()->completeMission(MissionID::WinLevels, 1);
    clock.pass(hours(1));
    // A second win an hour later must not move the time noted at the first.
    user()->completeMission(MissionID::WinLevels, 1);
    EXPECT_EQ(day()->getDailyFirstMissionCompletedTime(), at(TestClock::kStart));
}

TEST_F(DailyMissionsDataTest, RandomMissionsFillTheDayUpToEight) {
    // The ids 6 and 8 must never be drawn, which the smallest id seen, 20, confirms. Of the
    // others, 30 and 31 have type 1 and the ten from 20 to 29 have type 2.
    std::string missions = R"([{"ID": 6, "Type": 2}, {"ID": 6, "Type": 1}, {"ID": 8, "Type": 2})";
    for (int id = 20; id < 32; ++id) {
        missions += R"(,{"Step": 1, "ID": )" + std::to_string(id) + (id < 30 ? R"(, "Type": 2})" : R"(, "Type": 1})");
    }
    configure("Missions/Missions.bin", missions + "]");
    std::set<int> seen;
    trial({.brief = 30, .soak = 500}, [&](unsigned) {
        startOver();
        open();
        clock.pass(days(1));
        ASSERT_TRUE(day()->refresh());
        const std::vector<int> ids = order();
        ASSERT_EQ(std::set(ids.begin(), ids.end()).size(), 8u);
        // The two of type 1 are there every day and come first; six of the ten others fill the day
        // up to eight.
        EXPECT_EQ(std::pair(ids[0], ids[1]), std::pair(30, 31));
        seen.insert(ids.begin(), ids.end());
    });
    // All twelve must turn up in the end. If six of ten are drawn evenly, the chance that one is
    // missing after 30 rounds is about 1 in 10^11.
    EXPECT_EQ(seen.size(), 12u);
    EXPECT_EQ(*seen.begin(), 20);
}

TEST_F(DailyMissionsDataTest, ARaceMissionIsOfferedOnlyWhenTheRaceOutlastsTheDay) {
    configure("Missions/Missions.bin", R"([{"ID": 10, "Type": 2, "Step": 1}, {"ID": 11, "Type": 2, "Step": 1}])");
    open();
    // The race opens after today's missions have been drawn, so it can only show in those of the
    // following days.
    reachLevel(RaceChallenge::kUnlockLevel);
    user()->getRaceChallenge()->checkOpen();
    clock.passUntil("2025-03-14");
    day()->refresh();
    // On the 14th the race goes on beyond the end of the day, on the 15th it no longer does.
    // Mission 11 is offered on neither day.
    EXPECT_EQ(order(), std::vector{10});
    clock.passUntil("2025-03-15");
    day()->refresh();
    EXPECT_FALSE(day()->hasMission());
}

TEST_F(DailyMissionsDataTest, ABoxKeepsWhatItHasDrawn) {
    open();
    day()->save();
    // The box is configured with a second reward whose number is 0, and that one is left out.
    EXPECT_EQ(textOf(day()->getBox(0)->getRewards()), "20_1");
    EXPECT_FALSE(day()->getBox(0)->getRewards().front()->getIsLivesOverMax());
    // Rewards that need no draw are not saved with the box; they can be read from the
    // configuration again.
    EXPECT_EQ(fieldsOf(day()->getBox(0)), R"({"0":1})");
    ASSERT_TRUE(day()->getBox(1)->getRewards().front()->isPropBooster());
    const std::string drawn = textOf(day()->getBox(1)->getRewards());
    // The box now promises something else, but what was drawn before has been saved and outlasts
    // both the change and the restart.
    configure("Missions/DailyMissions.bin", R"([{"ID": 2, "Active": 60, "Rewards": [{"ID": 82, "Num": 1}]}])");
    restart();
    EXPECT_EQ(textOf(day()->getBox(1)->getRewards()), drawn);
}

TEST_F(DailyMissionsDataTest, TheBadgeFallsAtOnceAndRisesWhenItIsTold) {
    open();
    user()->completeMission(MissionID::WinMoreLevels, 1);
    // One mission can be claimed, yet the badge still shows the old number. The difference waits
    // in the delta until it is told, or until a restart takes it over.
    EXPECT_EQ(day()->getDisplayReminderNum(), 0);
    EXPECT_EQ(day()->getDeltaReminderNum(), 1);
    EXPECT_FALSE(day()->checkIsSynedReminderNum());
    restart();
    EXPECT_EQ(day()->getDisplayReminderNum(), 1);
    claimFirst();
    // Going down needs no telling: the claim lowers the number at once, and the two agree again.
    EXPECT_EQ(day()->getDisplayReminderNum(), 0);
    EXPECT_TRUE(day()->checkIsSynedReminderNum());
}

TEST_F(DailyMissionsDataTest, KeepsItsKeys) {
    expectKeeps(day(), R"({"0":true, "1":20, "2":10.5, "3":[<"1":1, "2":3, "3":1>, <"1":77>],
                           "4":[<"0":2, "1":true, "2":[{"1":41, "2":2}]>], "5":9.5, "6":true})");
    // The second is no longer configured.
    claimFirst();
    // The claim above finds nothing to give, so the 20 points that were read stay as they are.
    EXPECT_FALSE(day()->hasMissionCanClaim());
    EXPECT_EQ(day()->getActiveValue(), 20);
}

}
