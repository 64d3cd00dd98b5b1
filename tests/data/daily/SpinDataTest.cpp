/*
 * Checks the player's daily free spins with a clock that the tests move by hand. They count spins,
 * pass time or restart, and then read back the cool time, the spins left and the gift progress.
 * These counts belong to a calendar day, while the limit on spins without a video outlives it. The
 * last tests feed in saved fields and reward configuration directly.
 */
#include "data/daily/SpinData.h"

#include "app/ads/AdManager.h"
#include "data/config/DataConfig.h"
#include "data/daily/SpinCfg.h"
#include "tests/data/CalendarTest.h"

#include <set>

namespace {

class SpinDataTest : public CalendarTest {
protected:
    static SpinData* spin() { return user()->getSpinData(); }

    static void turn(int times) {
        for (int i = 0; i < times; ++i) spin()->freeSpinWatchSuccess();
    }
};

TEST_F(SpinDataTest, CoolsDownBetweenSpinsAndUntilMidnightAfterTheLast) {
    EXPECT_EQ(spin()->getFreeSpinCoolTime(), 0);
    // Counting a spin does not enforce the wait, so two can follow at once. After 120 of the 300
    // seconds, 180 are left.
    turn(2);
    clock.pass(120);
    EXPECT_EQ(spin()->getFreeSpinCoolTime(), 180);
    EXPECT_EQ(spin()->freeSpinRemain(), 3);
    turn(3);
    restart();
    clock.passUntil("2025-03-12 23:59:59");
    EXPECT_EQ(spin()->getFreeSpinCoolTime(), 1);
    EXPECT_EQ(spin()->freeSpinRemain(), 0);
    clock.pass(1);
    EXPECT_EQ(spin()->freeSpinRemain(), 5);
    EXPECT_EQ(spin()->getGiftProgress(), 0);
}

TEST_F(SpinDataTest, AClockSetBackStartsTheWaitAgain) {
    turn(1);
    clock.setWallSeconds(at("2025-03-12 09:00"));
    EXPECT_EQ(spin()->getFreeSpinCoolTime(), 300);
    clock.pass(300);
    EXPECT_EQ(spin()->getFreeSpinCoolTime(), 0);
}

TEST_F(SpinDataTest, AWheelThatStopsAfterMidnightCountsForTheNewDayAlone) {
    for (void (SpinData::*count)() : {&SpinData::freeSpinWatchSuccess, &SpinData::spinSuccessWithNoAd}) {
        turn(4);
        clock.pass(days(1));
        (spin()->*count)();
        // Yesterday's four spins are dropped before the new one is counted: 5 - 1 leaves 4, and
        // the gift stands at 1 rather than 5.
        EXPECT_EQ(spin()->freeSpinRemain(), 4);
        EXPECT_EQ(spin()->getGiftProgress(), 1);
        clock.pass(days(1));
    }
}

TEST_F(SpinDataTest, SpinsWithoutAVideoAreLimitedForLife) {
    for (int i = 0; i < SpinData::kMaxNoAdSpinTimes; ++i) {
        EXPECT_TRUE(spin()->hasNoAdSpinTimes());
        spin()->setIsNextSpinForFree(true);
        spin()->spinSuccessWithNoAd();
        EXPECT_FALSE(spin()->getIsNextSpinForFree());
    }
    // Spins without a video draw on the same daily five, so two of them leave 3.
    EXPECT_EQ(spin()->freeSpinRemain(), 3);
    clock.pass(days(1));
    spin()->updateLuckySpin();
    restart();
    EXPECT_FALSE(spin()->hasNoAdSpinTimes());
}

TEST_F(SpinDataTest, ATakenGiftIsNotFullAgainAfterARestart) {
    turn(5);
    spin()->gainSpinGift();
    restart();
    EXPECT_EQ(spin()->getGiftProgress(), 0);
    // Counting goes on past the daily five, and taking the gift costs five: 7 - 5 leaves 2 towards
    // the next one.
    turn(7);
    spin()->gainSpinGift();
    EXPECT_EQ(spin()->getGiftProgress(), 2);
}

TEST_F(SpinDataTest, OldSavesKnowOnlyWhetherTheGiftWasTaken) {
    // With "c" set and no number of taken spins, five are subtracted from the 7 in "a".
    readFields(spin(), R"({"a": 7, "c": true})");
    EXPECT_EQ(spin()->getGiftProgress(), 2);
    readFields(spin(), R"({"a": 4})");
    EXPECT_EQ(spin()->getGiftProgress(), 4);
    expectKeeps(spin(), R"({"a":3, "e":2, "b":10.5, "f":9.5, "g":1, "h":true, "d":[{"1":40, "2":1}]})");
}

TEST_F(SpinDataTest, DrawsItsRandomRewardsAndKeepsThePrizeForTheDay) {
    // The bare 7 is no reward and is skipped, which moves the jackpot from third place to index 1
    // and leaves index 2 empty.
    configureSection("spin", R"({"Spin": [{"ID": "30", "Num": 5}, 7, {"ID": "Jackpot", "Num": 1}],
                                 "Jackpot": [{"ID": "84", "Num": 3}], "Prize": [{"ID": "80", "Num": 1}]})");
    const SpinCfg* cfg = DataConfig::sharedInstance()->getSpinCfg();
    EXPECT_EQ(cfg->getJackpotIndex(), 1);
    EXPECT_EQ(cfg->getRewardByIndex(0)->getCfgString(), "30_5");
    EXPECT_FALSE(cfg->getRewardByIndex(2) || cfg->getRewardByIndex(-1));
    std::set<std::string> jackpots;
    for (int i = 0; i < 50; ++i) jackpots.insert(cfg->getRandomJackpotReward()->getCfgString());
    EXPECT_EQ(jackpots, (std::set<std::string>{"60_3", "61_3"}));

    ASSERT_TRUE(spin()->getPrizeRewards().front()->isPropBooster());
    const std::string prize = textOf(spin()->getPrizeRewards());
    // A changed configuration must not touch a prize already drawn; the update on the next day
    // takes up 30_9.
    configureSection("spin", R"({"Prize": [{"ID": "30", "Num": 9}]})");
    restart();
    turn(1);
    EXPECT_EQ(textOf(spin()->getPrizeRewards()), prize);
    clock.pass(days(1));
    spin()->updateLuckySpin();
    EXPECT_EQ(textOf(spin()->getPrizeRewards()), "30_9");
}

}
