/*
 * Follows a collecting event whose rounds take turns between the weekdays and the weekend.
 * checkOpen() picks the window and its end from the local calendar, rewardNum() adds items, and
 * updateCollectedStage() hands out one finished stage per call. checkClose() ends a round when its
 * time is over or all stages are done, but not while something earned is still to be collected or
 * shown.
 */
#include "data/events/collect/TreasureCollect.h"

#include "data/events/collect/TreasureCollectItemCfg.h"
#include "tests/data/CalendarTest.h"

namespace {

using enum ElementCollectType;

class TreasureCollectTest : public CalendarTest {
protected:
    TreasureCollectTest() {
        // Stage 1 takes 100 items and stage 2 another 50, so 150 complete a round.
        configureSection("RedCollect", R"([{"ID": 1, "Count": 100, "Rewards": [{"ID": 30, "Num": 5}]},
                                           {"ID": 2, "Count": 50}])");
        reachLevel(kTreasureCollectUnlockLevel);
    }

    static TreasureCollect* collect() { return user()->getTreasureCollect(); }

    static bool closes() {
        collect()->checkClose();
        return !collect()->isOpen();
    }
};

TEST_F(TreasureCollectTest, EachWindowEndsAtTheStartOfFridayOrMonday) {
    const struct {
        const char* now;
        bool hasJoined;
        ElementCollectType type;
        const char* end;
    } cases[] = {
        {"2025-03-17", false, Red, "2025-03-21"},
        {"2025-03-20 23:00", false, Red, "2025-03-21"},
        {"2025-03-20 23:30", true, Red, "2025-03-21"},
        {"2025-03-21", true, Single, "2025-03-24"},
        // A first window of less than an hour takes the next along.
        {"2025-03-20 23:30", false, Single, "2025-03-24"},
        {"2025-03-23 23:30", false, Red, "2025-03-28"},
        // The clocks change on these Sundays.
        {"2025-03-28 12:00", true, Single, "2025-03-31"},
        {"2025-10-24 12:00", true, Single, "2025-10-27"},
        {"2025-10-26 23:30", true, Single, "2025-10-27"},
    };
    // A zone with summer time makes the weekend in March 71 hours long and the one in October 73,
    // so an end reckoned in fixed days would miss midnight by an hour.
    TestClock::setZone(kCentralEurope);
    for (const auto& [now, hasJoined, type, end] : cases) {
        SCOPED_TRACE(now);
        // Replaces the fields before each case, so no round is left open from the one before. A
        // join count of 1 stands for a player who has had a round.
        readFields(collect(), hasJoined ? R"({"0": 1})" : "{}");
        clock.setWallSeconds(at(now));
        collect()->checkOpen();
        EXPECT_EQ(collect()->getCollectType(), type);
        EXPECT_EQ(collect()->getEndDate(), at(end));
    }
}

TEST_F(TreasureCollectTest, ShowsLockedUntilTheFirstRoundAndHidesBetweenRounds) {
    reachLevel(5);
    EXPECT_FALSE(collect()->checkDisplay());
    reachLevel(20);
    collect()->checkOpen();
    EXPECT_TRUE(collect()->checkDisplay() && collect()->shouldDisplayLocked());
    reachLevel(21);
    collect()->checkOpen();
    EXPECT_TRUE(collect()->checkDisplay() && !collect()->shouldDisplayLocked());
    // Exactly one report for both calls of checkOpen(): the locked teaser at level 20 sends none.
    EXPECT_EQ(takeReports(), Lines{"collectUpgraded 1 1 0 0"});
    clock.passUntil("2025-03-14");
    // Friday's midnight still belongs to the round; it closes one second later.
    EXPECT_FALSE(closes());
    clock.pass(1);
    EXPECT_TRUE(closes());
    EXPECT_FALSE(collect()->checkDisplay());
}

TEST_F(TreasureCollectTest, ItemsFillOneStageAfterTheOther) {
    collect()->checkOpen();
    // Gives 130 items, the amount times the multiplier. The call with 0 items after it must leave
    // the shown multiplier at 2.
    collect()->rewardNum(65, 2);
    collect()->rewardNum(0, 5);
    EXPECT_EQ(collect()->getLevelRewardMultiplyDisplay(), 2);
    EXPECT_EQ(collect()->getCollectPrecent(), 100);
    EXPECT_EQ(textOf(collect()->updateCollectedStage()->getRewards()), "30_5");
    // Stage 1 took 100 of the 130, and the 30 left do not reach the 50 of stage 2. That is why the
    // percentage is 60.
    EXPECT_FALSE(collect()->updateCollectedStage());
    EXPECT_EQ(collect()->getCollectedNum(), 30);
    EXPECT_FLOAT_EQ(collect()->getCollectPrecent(), 60);
    // The shown number moves in synCollectedNum(), not when stages are handed out.
    EXPECT_EQ(collect()->getCollectedNumDisplay(), 0);
    collect()->synCollectedNum();
    EXPECT_EQ(collect()->getLevelRewardNumDisplay(), 0);
}

TEST_F(TreasureCollectTest, AnExpiredRoundWaitsForWhatThePlayerHasEarned) {
    collect()->checkOpen();
    collect()->rewardNum(110, 1);
    restart();
    clock.pass(days(30));
    // Two things hold the round open in turn: first the finished stage, then the 10 items left
    // over that have not been shown.
    EXPECT_FALSE(closes());
    EXPECT_TRUE(collect()->updateCollectedStage());
    EXPECT_FALSE(closes());
    collect()->synCollectedNum();
    EXPECT_TRUE(closes());
}

TEST_F(TreasureCollectTest, ACompletedRoundDoesNotComeAgainInItsWindow) {
    collect()->checkOpen();
    collect()->rewardNum(150, 1);
    EXPECT_FALSE(collect()->isLastCollectItem(collect()->updateCollectedStage()));
    EXPECT_TRUE(collect()->isLastCollectItem(collect()->updateCollectedStage()));
    EXPECT_FALSE(collect()->isOpenAndActive());
    EXPECT_TRUE(closes());
    // The window of this round still runs, so a new round has to wait for the next one, which
    // starts on Friday with the other type and at stage 0.
    collect()->checkOpen();
    EXPECT_FALSE(collect()->isOpen());
    clock.passUntil("2025-03-14 00:01");
    collect()->checkOpen();
    EXPECT_EQ(collect()->getCollectType(), Single);
    EXPECT_TRUE(collect()->isOpenAndActive());
    EXPECT_EQ(collect()->getCollectedStage(), 0);
}

TEST_F(TreasureCollectTest, ReadsTheOlderBackupLastAndKeepsItsKeys) {
    // With no other save present, the join count has to come from this older backup.
    writeSave("treasurecollectbk.bin", R"({"0": 4})");
    EXPECT_EQ(collect()->getJoinNum(), 4);
    collect()->checkOpen();
    restart();
    EXPECT_EQ(readSave("treasurecollectbk2.bin"), readSave("treasurecollect.bin"));
    EXPECT_EQ(readSave("treasurecollectbk.bin"), R"({"0": 4})");
    // Opening a round raised the count to 5 in both newer files, while the oldest still holds 4.
    // Reading 5 after the damage proves that bk2 is tried before bk.
    writeSave("treasurecollect.bin", "damaged");
    EXPECT_EQ(collect()->getJoinNum(), 5);
    expectKeeps(collect(), R"({"0":3, "1":2, "2":true, "3":9.5, "4":10.5, "5":4, "6":5, "7":6})");
}

}
