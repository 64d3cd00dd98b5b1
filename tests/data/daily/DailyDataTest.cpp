/*
 * Checks when the daily bonus is due, which cycle of days follows which, and what is drawn and
 * saved. Most tests go through claim(), which fetches the server's time, updates the status and
 * only then asks for the reward. Time passes through the test clock, and restart() shows whether a
 * state outlives the running game.
 */
#include "data/daily/DailyData.h"

#include "tests/data/CalendarTest.h"
#include "tests/support/Trial.h"

#include <set>

namespace {

class DailyDataTest : public CalendarTest {
protected:
    static DailyData* daily() { return user()->getDailyData(); }

    // As the dialog does it. Empty when nothing is due.
    std::string claim() {
        // The order matters: without server time nothing may be claimed, and without the update
        // the status is still that of the last visit.
        clock.fetchServerTime();
        daily()->updateDailyStatus();
        if (!daily()->canSigned()) return "";
        // Read before the claim, while the reward is still the one that is due.
        const std::string reward = daily()->getTodayReward()->getCfgString();
        EXPECT_TRUE(daily()->claimDailyBonus());
        return reward;
    }

    int playWeek() {
        for (int day = 1; day <= kDailyMaxSignedDays; ++day) {
            EXPECT_NE(claim(), "");
            EXPECT_EQ(daily()->getToday(), day);
            // Each day is played by a game that has just been started, so the progress has to come
            // from the save.
            restart();
            clock.pass(days(1));
        }
        // A day has passed since the last claim, but the status has not been updated, so this is
        // still the cycle just played. The next claim moves on.
        return daily()->getCurrentDailyCfg()->getID();
    }
};

TEST_F(DailyDataTest, ShowsTheFirstDayButGivesNothingWithoutServerTime) {
    EXPECT_EQ(daily()->getToday(), 1);
    EXPECT_FALSE(daily()->canSigned());
    EXPECT_FALSE(daily()->claimDailyBonus());
    EXPECT_EQ(daily()->getRemainTime(), 0);
    // A claim that is refused must leave nothing behind to be saved.
    EXPECT_TRUE(daily()->isDefaultValue());
}

TEST_F(DailyDataTest, TheNextDayBeginsAtLocalMidnightToTheSecond) {
    // The signs are those of POSIX: JST-9 is nine hours ahead of UTC, SST11 eleven behind.
    for (const char* zone : {"UTC0", "JST-9", "PST8", "NZST-12", "SST11"}) {
        SCOPED_TRACE(zone);
        TestClock::setZone(zone);
        daily()->reset();
        clock.passUntil("2025-04-01 00:30");
        claim();
        // Claimed at 00:30, the next bonus is due after 23.5 hours and not after 24: the calendar
        // counts, not the time since the claim.
        EXPECT_EQ(daily()->getNextBonusTime(), at("2025-04-02"));
        clock.passUntil("2025-04-01 23:59:59");
        EXPECT_EQ(claim(), "");
        EXPECT_EQ(daily()->getRemainTime(), 1);
        clock.pass(1);
        EXPECT_EQ(daily()->getToday(), 2);
        EXPECT_NE(claim(), "");
    }
}

TEST_F(DailyDataTest, NeitherTheDevicesClockNorItsZoneBringsTomorrow) {
    claim();
    const double tomorrow = daily()->getNextBonusTime();
    // The device now claims a later time in another zone, but the bonus stays due at the same
    // instant as before.
    clock.setWallSeconds(at("2025-03-13 12:00"));
    TestClock::setZone("NZST-12");
    EXPECT_EQ(claim(), "");
    clock.pass(days(1));
    EXPECT_NE(claim(), "");
    // Counted on from the earlier due time, so midnight in the new zone does not shift it.
    EXPECT_EQ(daily()->getNextBonusTime(), tomorrow + days(1));
}

TEST_F(DailyDataTest, CyclesTakeTurnsAndTheCoinsComeOnlyOnce) {
    std::vector<int> cycles;
    for (int week = 0; week < 5; ++week) cycles.push_back(playWeek());
    // The first week belongs to cycle 1, which does not return; from then on 2 and 3 alternate.
    EXPECT_EQ(cycles, (std::vector{1, 2, 3, 2, 3}));
}

TEST_F(DailyDataTest, TheOnlyCycleComesAgain) {
    configureSection("daily", R"([{"CfgID": 1, "Rewards": [{"ID": 30, "Num": 1}, {"ID": 30, "Num": 2}]}])");
    // The saved due time, 10, is long past and no other cycle is configured, so the first day of
    // the same one comes up again.
    readFields(daily(), R"({"1": 7, "2": 10, "3": {"1": 1}, "4": 0, "7": true})");
    EXPECT_EQ(claim(), "30_1");
}

TEST_F(DailyDataTest, AMissedDayStartsTheNextCycle) {
    claim();
    clock.passUntil("2025-03-14");
    daily()->updateDailyStatus();
    // After a claim on the 12th, day 2 belongs to the 13th. It still stands at the midnight that
    // ends it and is lost one second later, when the next cycle begins with its first day.
    EXPECT_EQ(daily()->getToday(), 2);
    clock.pass(1);
    daily()->updateDailyStatus();
    EXPECT_EQ(daily()->getToday(), 1);
    EXPECT_EQ(daily()->getCurrentDailyCfg()->getID(), DailyCfg::kCfgIDLives);
}

TEST_F(DailyDataTest, ABonusMoreThanADayAheadIsPulledBack) {
    // The due time lies years ahead. It is replaced by the next midnight in the saved zone of -5
    // hours, which falls at 05:00 on the 13th.
    readFields(daily(), R"({"1": 2, "2": 2000000000, "4": -5})");
    EXPECT_EQ(claim(), "");
    EXPECT_EQ(daily()->getNextBonusTime(), at("2025-03-13 05:00"));
}

TEST_F(DailyDataTest, ACycleGivesEveryPropBeforeOneComesAgain) {
    // The ids 80 and 84 stand for a draw: 80 for one of 40, 41 and 42, and 84 for 60 or 61. The
    // three first 80s must therefore bring three different props, and the two 84s both of theirs.
    configureSection("daily",
                     R"([{"CfgID": 9, "Rewards": [{"ID": 80, "Num": 2}, {"ID": 84, "Num": 1}, {"ID": 80, "Num": 2},
                     {"ID": 84, "Num": 1}, {"ID": 80, "Num": 2}, {"ID": 80, "Num": 2}, {"ID": 20, "Num": 3}]}])");
    // One draw could be right by chance, so it is repeated, each time with a new player.
    trial({.brief = 20, .soak = 500}, [&](unsigned) {
        startOver();
        daily()->reset();
        const RefVector<Reward>& week = daily()->getCurrentDailyCfg()->getRewards();
        const auto on = [&](int day) { return week[day]->getCfgString(); };
        EXPECT_EQ((std::set{on(0), on(2), on(4)}), (std::set<std::string>{"40_2", "41_2", "42_2"}));
        EXPECT_EQ((std::set{on(1), on(3)}), (std::set<std::string>{"60_1", "61_1"}));
        // The fourth 80 comes when all three props have been given, so any of them may return and
        // only its kind is certain.
        EXPECT_TRUE(week[5]->isPropBooster());
        EXPECT_FALSE(week[6]->getIsLivesOverMax());
    });
    const std::string drawn = textOf(daily()->getCurrentDailyCfg()->getRewards());
    // The draw is part of the save; a restart must not draw again.
    restart();
    EXPECT_EQ(textOf(daily()->getCurrentDailyCfg()->getRewards()), drawn);
}

TEST_F(DailyDataTest, OpensByItselfOnceForEachBonusButNotForABeginner) {
    clock.fetchServerTime();
    reachLevel(10);
    EXPECT_FALSE(daily()->canAutoShow());
    reachLevel(11);
    EXPECT_TRUE(daily()->canAutoShow());
    // Uses up the one opening that this bonus has, whether or not it is claimed. Only the bonus of
    // the next day allows another.
    daily()->autoShow();
    EXPECT_FALSE(daily()->canAutoShow());
    claim();
    EXPECT_FALSE(daily()->canAutoShow());
    clock.pass(days(1));
    EXPECT_TRUE(daily()->canAutoShow());
}

TEST_F(DailyDataTest, OldPlayersWhoHaveClaimedSkipTheCoins) {
    // An empty save stays empty. A saved "4" shows that something was claimed, so "7" is set and
    // "6" names the cycle to follow: 2 as a rule, but 3 when the current one in "3" is already 2.
    const std::pair<const char*, const char*> cases[] = {
        {"{}", "{}"},
        {R"({"4":2})", R"({"4":2,"6":2,"7":true})"},
        {R"({"3":{"1":2},"4":2})", R"({"3":{"1":2},"4":2,"6":3,"7":true})"},
        {R"({"3":{"1":3},"4":2})", R"({"3":{"1":3},"4":2,"6":2,"7":true})"},
    };
    for (auto [before, after] : cases) {
        readFields(daily(), before);
        daily()->checkOldUserCompleteCfgCoins();
        EXPECT_EQ(fieldsOf(daily()), after);
    }
}

TEST_F(DailyDataTest, KeepsItsKeys) {
    expectKeeps(daily(), R"({"1":3, "2":10.5, "3":{"1":2, "2":[{"1":20, "2":1, "3":false}]}, "4":-5, "5":9.5, "6":3,
                             "7":true})");
}

}
