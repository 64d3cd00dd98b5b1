/*
 * Checks how a player's lives, coins, props and rewards add up while time passes, the game
 * restarts and displays lag behind. Rewards are made from short texts such as 30_20, whose last
 * number is the amount, and most are granted through user(). The tests then compare the real
 * count, the displayed one or both. Time is moved by hand, through the clock or, for delayed
 * displays, by running the director's frames.
 */
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/Reward.h"
#include "engine/scene/Director.h"
#include "tests/support/PlayerTest.h"

namespace {

class Counters : public PlayerTest {
protected:
    static LivesData* lives() { return user()->getLivesData(); }
    static CoinData* coins() { return user()->getCoinData(); }
    static Reward* reward(const std::string& text) { return Reward::create(text); }
    // updateLives credits the lives that have come back by now, so it has to run before the count
    // is read.
    static int livesNow() {
        lives()->updateLives();
        return lives()->getNumReal();
    }
    static void spendLives(int count) {
        while (count--) EXPECT_TRUE(lives()->use());
    }
};

}

TEST_F(Counters, ALifeComesBackEveryHalfHourAlsoWhileTheGameIsClosed) {
    spendLives(5);
    EXPECT_FALSE(lives()->use());
    EXPECT_TRUE(lives()->isEmptyReal());
    restart();
    // After 70 minutes two waits of 30 are over and 10 minutes of the third have run, so 20 are
    // left. A whole day would bring 48 lives, but waiting fills them up to five only.
    clock.pass(minutes(70));
    EXPECT_EQ(livesNow(), 2);
    EXPECT_EQ(lives()->getDisplayNextLivesTime().first, minutes(20));
    clock.pass(days(1));
    EXPECT_EQ(livesNow(), 5);
    // From full lives a new wait starts with the spending, so all 30 minutes are shown.
    spendLives(1);
    EXPECT_EQ(lives()->getDisplayNextLivesTime().first, minutes(30));
}

TEST_F(Counters, AClockThatIsSetBackNeitherGivesNorTakesLives) {
    spendLives(2);
    clock.setWallSeconds(clock.getWallSeconds() - days(3));
    EXPECT_EQ(livesNow(), 3);
    // The wait must not grow by the three days: half an hour after the change the fourth life is
    // there.
    clock.pass(minutes(30));
    EXPECT_EQ(livesNow(), 4);
}

TEST_F(Counters, UnlimitedLivesFillUpCostNothingAndAddUp) {
    spendLives(3);
    user()->addReward(reward("21_30"), false);
    clock.pass(minutes(20));
    // Of the first 30 minutes 10 are left, and two times 30 are added to them: 70.
    user()->addReward(reward("21_30"), 2, false);
    spendLives(7);
    EXPECT_EQ(lives()->getDisplayUnlimitedTime().first, minutes(70));
    EXPECT_FALSE(lives()->canLivesReturn());
    clock.pass(minutes(70) + 1);
    spendLives(1);
    EXPECT_EQ(livesNow(), 4);
}

TEST_F(Counters, TheLifeOfALevelWithoutAMoveIsGivenBackOnce) {
    for (const int before : {1, 5, 8}) {
        lives()->reward(before - livesNow(), true, true);
        spendLives(1);
        restart();
        lives()->checkLivesReturn();
        const int after = livesNow();
        lives()->checkLivesReturn();
        EXPECT_EQ(livesNow(), after);
        // Without a wait that is running, a lack of lives is filled up.
        EXPECT_EQ(after, std::max(before, 5));
    }
    spendLives(1);
    // This settles the life as spent, so the check after it leaves 8 - 1 = 7.
    lives()->finishLivesReturn();
    lives()->checkLivesReturn();
    EXPECT_EQ(livesNow(), 7);
}

TEST_F(Counters, OnlySomeRewardsRaiseTheLivesAboveFive) {
    // The capped reward stops 4 + 3 at 5, while the plain one goes from 5 to 8. Granted again, the
    // capped one adds nothing, but must not pull the 8 down to 5 either.
    spendLives(1);
    Reward* capped = reward("20_3");
    capped->setIsLivesOverMax(false);
    user()->addReward(capped, false);
    EXPECT_EQ(livesNow(), 5);
    user()->addReward(reward("20_3"), false);
    user()->addReward(capped, false);
    EXPECT_EQ(livesNow(), 8);
}

TEST_F(Counters, AHeldCounterCatchesUpRewardByReward) {
    coins()->reward(100, true);
    Reward* first = reward("30_20");
    Reward* second = reward("30_5");
    user()->addReward(first, true);
    user()->addReward(second, 3, true);
    EXPECT_EQ(coins()->getCoinsReal(), 135);
    EXPECT_EQ(coins()->getDisplayCoins(), 100);

    EXPECT_TRUE(coins()->use(30, true));
    EXPECT_FALSE(coins()->use(106, true));
    // A reward is matched by the object and not by its text: this equal but separate one releases
    // nothing.
    coins()->finishDisplayRewardTemp(reward("30_20"));
    EXPECT_EQ(coins()->getDisplayCoins(), 70);
    coins()->finishDisplayRewardTemp(first);
    EXPECT_EQ(coins()->getDisplayCoins(), 90);
    // It was granted three times, so 15 coins arrive at once.
    coins()->finishDisplayRewardTemp(second);
    EXPECT_EQ(coins()->getDisplayCoins(), 105);
    EXPECT_FALSE(coins()->isTempDisplay());
}

TEST_F(Counters, ShowNoDebtWhenARewardIsSpentBeforeItHasArrived) {
    Reward* first = reward("30_20");
    user()->addReward(first, true);
    user()->addReward(reward("30_5"), true);
    EXPECT_TRUE(coins()->use(15, true));
    EXPECT_EQ(coins()->getDisplayCoins(), 0);
    // The debt is hidden but kept: 20 - 15 shows 5 and not 20.
    coins()->finishDisplayRewardTemp(first);
    EXPECT_EQ(coins()->getDisplayCoins(), 5);
}

TEST_F(Counters, ADelayedRewardShowsByItself) {
    Director* director = Director::sharedInstance();
    director->setFixedStep(1.0 / 60);
    const auto pass = [&](float seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) director->frame();
    };
    spendLives(3);
    user()->addRewardAndDisplayDelay(reward("30_20"), 1);
    user()->addRewardAndDisplayDelay(reward("30_5"), 5);
    user()->addRewardAndDisplayDelay(reward("20_1"), 5);
    EXPECT_EQ(coins()->getDisplayCoins(), 0);
    pass(3);
    EXPECT_EQ(coins()->getDisplayCoins(), 20);
    EXPECT_EQ(lives()->getDispalyNum(), 2);
    pass(4);
    EXPECT_EQ(coins()->getDisplayCoins(), 25);
    EXPECT_EQ(lives()->getDispalyNum(), 3);
    EXPECT_FALSE(coins()->isTempDisplay() || lives()->isTempDisplay());
}

TEST_F(Counters, ARewardIsWrittenAsItWasRead) {
    for (const char* text : {"30_500", "21_60", "101_3_2"}) {
        EXPECT_EQ(reward(text)->getCfgString(), text);
        Reward saved;
        saved.initWithDictionary(reward(text)->encodeWithDictionary());
        EXPECT_EQ(saved.getCfgString(), text);
        EXPECT_EQ(Reward::drawnFrom({reward(text)}).front()->getCfgString(), text);
    }
    for (const char* text : {"", "30", "30_0", "30_-4", "0_5", "0_3_2", "101_3_0"})
        EXPECT_TRUE(reward(text)->isEmpty()) << text;
}

TEST_F(Counters, ARandomRewardGrantsOnlyOnceItIsDrawn) {
    const auto hammers = [] {
        return user()->getProp(PropID::Hammer)->getNum() + user()->getProp(PropID::HammerCross)->getNum();
    };
    user()->addReward(reward("84_2"), false);
    EXPECT_EQ(hammers(), 0);
    // Which of the two hammers comes is up to the draw, so only their sum is certain: 20 draws of
    // two each.
    for (int draw = 0; draw < 20; ++draw) user()->addReward(Reward::create(reward("84_2"), true), false);
    EXPECT_EQ(hammers(), 40);
}

TEST_F(Counters, AHammerIsFreeOnceInItsOwnLevelAndABoosterNever) {
    Prop* hammer = user()->getProp(PropID::Hammer);
    hammer->reward(1);
    reachLevel(hammer->getUnlcokLevel());
    hammer = user()->getProp(PropID::Hammer);
    // The first use is free and leaves the 1, the second takes it, and the third finds nothing.
    EXPECT_TRUE(hammer->use());
    EXPECT_EQ(hammer->getNum(), 1);
    EXPECT_TRUE(hammer->use());
    EXPECT_FALSE(hammer->use());

    reachLevel(user()->getProp(PropID::BoosterBomb)->getUnlcokLevel());
    Prop* bomb = user()->getProp(PropID::BoosterBomb);
    EXPECT_FALSE(bomb->use());
    EXPECT_TRUE(bomb->rewardInitNum());
    restart();
    EXPECT_FALSE(user()->getProp(PropID::BoosterBomb)->rewardInitNum());
    EXPECT_EQ(user()->getProp(PropID::BoosterBomb)->getNum(), 3);
}

TEST_F(Counters, TheTimeOfAPropIsExtendedAndOutlastsARestart) {
    user()->addReward(reward("50_15"), false);
    clock.pass(minutes(10));
    // 5 of the 15 minutes are left, so 15 more make 20.
    user()->addReward(reward("50_15"), false);
    restart();
    EXPECT_EQ(user()->getProp(PropID::BoosterRowCol)->getDisplayUnlimitedSeconds().first, minutes(20));
    clock.pass(minutes(20) + 1);
    EXPECT_FALSE(user()->getProp(PropID::BoosterRowCol)->isInUnlimited());
}
