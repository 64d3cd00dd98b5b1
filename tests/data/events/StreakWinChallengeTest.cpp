/*
 * Drives a win streak event through its rounds on a test clock. A round begins in checkOpen(),
 * which opens() calls before it asks for the state; wins and losses then move the stage, and the
 * passing of time ends the round. A restart() in the middle of a test makes the expectations after
 * it depend on what was saved.
 */
#include "data/events/streak/StreakWinChallenge.h"

#include "data/events/streak/StreakWinChallengeCfg.h"
#include "tests/data/CalendarTest.h"

namespace {

class WinStreakTest : public CalendarTest {
protected:
    WinStreakTest() {
        // Stage "2" mixes kinds of amounts: the rewards read later keep 40 and the text "2" of 41,
        // while the zero for 42 and the key x drop out. The bare 7 under "4" does not count as a
        // stage, so wins stop at 3.
        configure("StreakWin/StreakWin.bin", R"({"1": {"0": {"40": 1}, "2": {"40": 1, "41": "2", "42": 0, "x": 1},
                                                       "1": {"40": 1}, "3": {"42": 1}, "4": 7}, "2": {"1": {}}})");
        reachLevel(StreakWinChallenge::kUnlockLevel);
    }

    static StreakWinChallenge* streak() { return user()->getStreakWinChallenge(); }

    static bool opens() {
        streak()->checkOpen();
        return streak()->isOpenAndActive();
    }
};

TEST_F(WinStreakTest, IsATeaserUntilTheFirstRoundAndHiddenBetweenRounds) {
    // checkDisplay() is asked before opens(), so at level 100 the event must already show while no
    // round has been opened yet.
    for (auto [level, shown, open] :
         {std::tuple{79, false, false}, {80, true, false}, {99, true, false}, {100, true, true}}) {
        reachLevel(level);
        EXPECT_EQ(streak()->checkDisplay(), shown) << level;
        EXPECT_EQ(opens(), open) << level;
    }
    clock.pass(days(1) + 1);
    EXPECT_FALSE(streak()->checkDisplay());
    EXPECT_FALSE(streak()->isOpen());
}

TEST_F(WinStreakTest, RoundsTakeTurnsWithACoolTimeBetweenThem) {
    for (StreakWinType type : {StreakWinType::RoyalGift, StreakWinType::MagicGift, StreakWinType::RoyalGift}) {
        ASSERT_TRUE(opens());
        EXPECT_EQ(streak()->getType(), type);
        EXPECT_EQ(streak()->getStage(), 0);
        streak()->levelCompleted();
        restart();
        clock.pass(days(1));
        EXPECT_TRUE(streak()->isOpenAndActive());
        // A round still runs at exactly one day. The next one may open 30 minutes after that, so
        // one second less must fail, and the last pass(1) puts the clock on the moment at which
        // the next turn of the loop opens.
        clock.pass(minutes(30) - 1);
        EXPECT_FALSE(opens());
        clock.pass(1);
    }
}

TEST_F(WinStreakTest, FollowsTheRemoteLengthsAndRemembersTheLimit) {
    fetchRemote({{"streak_win_duration", "6"}, {"streak_win_cd", "5"}, {"streak_win_max_join_num", "2"}});
    for (int round = 0; round < 2; ++round) {
        ASSERT_TRUE(opens());
        EXPECT_EQ(streak()->getLeftTime(), hours(6));
        // Six hours of round and five minutes of cool time, so the second round opens at the first
        // moment it can.
        clock.pass(hours(6) + minutes(5));
    }
    restart();
    clock.pass(days(1));
    EXPECT_FALSE(opens());
}

TEST_F(WinStreakTest, CanBeSwitchedOff) {
    reachLevel(1521);
    EXPECT_FALSE(streak()->checkDisplay() || opens());
    fetchRemote({{"streak_win_enable_tc", "true"}, {"streak_win_enable", "false"}});
    EXPECT_FALSE(streak()->checkDisplay() || opens());
    fetchRemote({{"streak_win_enable", "true"}, {"streak_win_max_join_num", "0"}});
    EXPECT_FALSE(streak()->checkDisplay() || opens());
    // Names the limit alone. The round opens because streak_win_enable_tc is still in force from
    // the earlier fetch; without it, this level had no event at the top of the test.
    fetchRemote({{"streak_win_max_join_num", "1"}});
    EXPECT_TRUE(opens());
}

TEST_F(WinStreakTest, WinsClimbToTheHighestStageAndALossFallsToNone) {
    opens();
    EXPECT_FALSE(streak()->getCurrentStageCfg());
    streak()->levelCompleted();
    streak()->levelCompleted();
    EXPECT_EQ(textOf(streak()->getCurrentStageCfg()->getRewards()), "40_1 41_2");
    // With the two wins above this makes five, yet the stage stays at 3.
    for (int i = 0; i < 3; ++i) streak()->levelCompleted();
    EXPECT_EQ(streak()->getStage(), 3);
    EXPECT_FALSE(streak()->isSyned());
    restart();
    EXPECT_EQ(streak()->getStageDisplay(), 3);
    streak()->levelFailed();
    EXPECT_EQ(streak()->getStage(), 0);
}

TEST_F(WinStreakTest, ALevelThatTheGameEndedInIsLostUnlessItWasLeft) {
    opens();
    streak()->levelCompleted();
    streak()->levelPlaying();
    streak()->levelExited();
    streak()->checkLevelFailed();
    EXPECT_EQ(streak()->getStage(), 1);
    // Same start as before but without levelExited(), so the mark of a running level outlives the
    // restart and counts as a loss.
    streak()->levelPlaying();
    restart();
    streak()->checkLevelFailed();
    EXPECT_EQ(streak()->getStage(), 0);
}

TEST_F(WinStreakTest, SurvivesAClockThatStepsBackTenSecondsButNoMore) {
    opens();
    clock.setWallSeconds(at(TestClock::kStart) - 10);
    EXPECT_EQ(streak()->getLeftTime(), days(1) + 10);
    // One second past the tolerated ten drops the round: the end date becomes 0 and the next
    // opening counts as a second join.
    clock.setWallSeconds(at(TestClock::kStart) - 11);
    EXPECT_EQ(streak()->getEndDate(), 0);
    EXPECT_TRUE(opens());
    EXPECT_EQ(streak()->getJoinNum(), 2);
}

TEST_F(WinStreakTest, KeepsItsKeys) {
    expectKeeps(streak(), R"({"1":3, "2":1, "3":true, "4":9.5, "5":10.5, "6":9, "8":true, "7":4})");
    EXPECT_EQ(streak()->getCurrentStageCfg()->getStageID(), 3);
}

}
