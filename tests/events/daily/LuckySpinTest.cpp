/*
 * Tries the lucky wheel, its rewards and the gift that fills with each spin. Most tests start
 * alone, fill the wheel's shared configuration with known rewards, open the dialog and spin after
 * a video. A reward is booked before it is claimed on screen, so the tests compare the coins in
 * the data with the counter at each stage. Five spins fill the gift and use up the day, and
 * between two spins the wheel rests for five minutes. One group of checks runs the wheel without
 * its dialog.
 */
#include "data/config/DataConfig.h"
#include "data/daily/SpinCfg.h"
#include "data/player/Prop.h"
#include "desktop/GameView.h"
#include "engine/render/ColorLayer.h"
#include "events/EventSkeletons.h"
#include "events/daily/spin/LuckyRewardLayer.h"
#include "events/daily/spin/LuckySpinAlert.h"
#include "events/daily/spin/LuckySpinGift.h"
#include "events/daily/spin/LuckySpinHelp.h"
#include "events/daily/spin/LuckySpinWheel.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "tests/events/daily/DailyTest.h"
#include "tests/support/Allocations.h"
#include "tests/support/Existing.h"
#include "tests/support/Trial.h"
#include "tests/support/home/PlayerSteps.h"
#include "tests/support/pictures/LostSkeleton.h"

#include <cmath>

namespace {

constexpr const char* kWatch = "Common.Button.Watch";
// What the full gift adds to the player's coins, apart from anything the wheel has given.
constexpr int kPrizeCoins = 200;

class LuckySpinTest : public DailyTest {
protected:
    // Needs a wheel on screen, so it can be asked only while the dialog is open.
    static bool isSpinning() { return existing(find<LuckySpinWheel>())->isSpining(); }
    static const RefVector<Reward>& slots() { return DataConfig::sharedInstance()->getSpinCfg()->getSpinRewards(); }

    void spin() {
        tap(kWatch);
        until(isSpinning, "the wheel to turn");
    }
    void awaitReward() {
        // The layer has to be there and to have finished coming in, so that a tap on its button
        // counts.
        until([] { return find<LuckyRewardLayer>() && !find<LuckyRewardLayer>()->isShowing(); }, "a reward");
    }
    void claimReward() {
        awaitReward();
        tap("Common.Button.Claim");
    }
    // The cool time of the last is over.
    void countSpins(int count) {
        // Enters the spins straight into the data, without turning a wheel. After four the next
        // real spin fills the gift, and after five it is already full.
        for (int i = 0; i < count; ++i) spins()->freeSpinWatchSuccess();
        clock.pass(minutes(5));
    }
    // All slots hold this.
    static void rigWheel(const std::string& reward, int count = 8) {
        // Changes the list that the whole game reads, hence the cast, and has to come before the
        // wheel is created. Each slot gets a Reward object of its own, so equal rewards can still
        // be told apart by their address.
        auto& list = const_cast<RefVector<Reward>&>(slots());
        list.clear();
        for (int i = 0; i < count; ++i) list.append(Reward::create(reward));
    }

    void expectWheelToStopOnItsRewards() {
        // The wheel stands here without the dialog, so its sheets are loaded by hand and held for
        // as long as the wheel is in use.
        Resources sheets;
        sheets.load({.sheets = {"Alert/LuckySpin/LuckySpinAlert", "Common/RewardIcon"}});
        Reward* won = nullptr;
        // The callback writes to a local variable, which is why it is emptied before each spin and
        // the wheel is removed at the end.
        LuckySpinWheel* wheel = put(scene, LuckySpinWheel::create([&](Reward* reward) { won = reward; }));
        const Node* disc = onScreen::find("LuckySpinAlert/Spin.png");
        // Each spin begins where the last has ended.
        for (int turn = 0; turn < 4; ++turn) {
            won = nullptr;
            wheel->spin();
            until([&] { return !wheel->isSpining(); });
            ASSERT_TRUE(won);
            // Each slot's holder stands upright when it is under the pointer.
            const int slot = static_cast<int>(std::find(slots().begin(), slots().end(), won) - slots().begin());
            // The disc's turn and the holder's own angle add up to a multiple of 360 when the
            // holder is upright. The remainder lies between -180 and 180, so a lean of 710 counts
            // as -10. Eight slots are 45 degrees wide, which puts an edge at 22.5, and the limit
            // of 20.01 keeps the pointer clear of it.
            const float lean = disc->getRotation() + disc->getChildren().at(slot)->getRotation();
            EXPECT_LE(std::abs(std::remainder(lean, 360.0f)), 20.01f);
            // The first slot is the jackpot, and no other may claim to be.
            EXPECT_EQ(wheel->rewardIsJackpot(), slot == 0);
            EXPECT_NE(won->getID(), RewardID::UnlimitedBoosterBomb) << "A new player's bomb is locked";
        }
        wheel->removeFromParent();
    }
};

TEST_F(LuckySpinTest, TheWheelStopsOnTheRewardThatItGives) {
    startAlone();
    trial({.brief = 6, .soak = 100}, [&](unsigned) { expectWheelToStopOnItsRewards(); });
}

TEST_F(LuckySpinTest, AWheelWithFewerThanEightRewardsStopsOnlyOnOneOfThem) {
    startAlone();
    for (int count = 1; count < 8; ++count) {
        SCOPED_TRACE(count);
        rigWheel("30_70", count);
        // With three rewards only slots 0 to 2 can be won, and the check of the lean proves that
        // the wheel really stopped at the winner.
        expectWheelToStopOnItsRewards();
    }
}

TEST_F(LuckySpinTest, TheTurningWheelAllocatesNothing) {
    const auto allocationsOfASecond = [&] {
        // Lets the one-time work of an opening dialog or a starting spin pass before the count
        // begins.
        seconds(1);
        const Allocations allocations;
        for (int frame = 0; frame < 60; ++frame) GameView::drawFrame();
        return allocations.count();
    };
    startAlone();
    // Drawing an empty scene may allocate too, so this is the measure. The turning wheel must add
    // nothing to it.
    const std::size_t ofTheFramesThemselves = allocationsOfASecond();
    open<LuckySpinAlert>();
    spin();
    EXPECT_EQ(allocationsOfASecond(), ofTheFramesThemselves);
}

TEST_F(LuckySpinTest, TheCounterCatchesUpWhenThePlayerLeavesBeforeTheRewardHasLanded) {
    startAlone();
    rigWheel("30_70");
    // Leaves once with the reward unclaimed and once while it is still flying. Both times the
    // coins are already booked, so the counter has to catch up as the dialog goes.
    for (bool claims : {false, true}) {
        open<LuckySpinAlert>();
        spin();
        claims ? claimReward() : awaitReward();
        pressBack();
        awaitGone<LuckySpinAlert>();
        EXPECT_EQ(shownCoins(), coins()) << claims;
        stayAway(minutes(5));
    }
}

TEST_F(LuckySpinTest, AVideoPaysOneSpinAndTheWheelRestsAfterIt) {
    startAlone();
    rigWheel("30_70");
    const int before = coins();
    const LuckySpinAlert* alert = open<LuckySpinAlert>();
    spin();
    seconds(1);
    // The back key is refused while the wheel turns.
    pressBack();
    EXPECT_FALSE(alert->isDismissing());

    awaitReward();
    draw("LuckySpin.Reward");
    EXPECT_EQ(shownCoins(), before);
    // The reward is booked when it appears, so the gain can be read before the claim, while the
    // counter still shows the old sum.
    const int won = coins() - before;
    claimReward();
    seconds(0.5);
    draw("LuckySpin.Streak");
    awaitGone<LuckyRewardLayer>();
    EXPECT_EQ(shownCoins(), before + won);
    EXPECT_TRUE(shows("LuckySpin.Info.CoolTime"));
    await("04s50");

    // After the rest the button returns. The coins and the gift's first step must then outlast a
    // kill.
    stayAway(minutes(5));
    await(kWatch);
    kill();
    start();
    EXPECT_EQ(coins(), before + won);
    EXPECT_EQ(spins()->getGiftProgress(), 1);
}

TEST_F(LuckySpinTest, AVideoThatGoesWrongTurnsNothingAndLocksNobodyIn) {
    startAlone();
    for (const char* how : {"refuse", "fail", "close", "silent"}) {
        SCOPED_TRACE(how);
        // The dialog opens with videos working, so that the button appears. The failure is set
        // only just before the tap.
        setPhone("video", "");
        open<LuckySpinAlert>();
        await(kWatch);
        setPhone("video", how);
        tap(kWatch);
        // Long enough for the silent video as well, after which the close button has to work.
        seconds(5.5);
        EXPECT_FALSE(isSpinning());
        tap("LuckySpinAlert/Close.png");
        awaitGone<LuckySpinAlert>();
    }
    EXPECT_EQ(spins()->getFreeSpinWatched(), 0);
}

TEST_F(LuckySpinTest, TheFifthSpinOpensTheGiftOnceAndEndsTheDay) {
    startAlone();
    // The wheel gives hearts here, so a change in coins can come only from the gift.
    rigWheel("20_1");
    countSpins(4);
    const LuckySpinAlert* alert = open<LuckySpinAlert>();
    draw("LuckySpin.FourSpins");
    spin();
    awaitReward();
    const int before = coins();
    claimReward();
    pressBack();
    EXPECT_FALSE(alert->isDismissing()) << "The full gift has to be opened first";

    // The progress falls back to 0 when the gift opens, and a second reward then comes without
    // another spin.
    until([] { return spins()->getGiftProgress() == 0; }, "the gift");
    awaitReward();
    draw("LuckySpin.Prize");
    claimReward();
    seconds(0.4);
    EXPECT_FALSE(shows("LuckySpinAlert/RewardIcon/20.png")) << "The wheel's heart flies again";
    awaitGone<LuckyRewardLayer>();
    EXPECT_EQ(coins(), before + kPrizeCoins);
    EXPECT_EQ(shownCoins(), coins());
    EXPECT_TRUE(shows("LuckySpin.Info.Tomorrow"));
    // Twelve hours lead into the next day, when the wheel can be turned again.
    stayAway(hours(12));
    await(kWatch);
}

TEST_F(LuckySpinTest, AGiftThatFillsWhileTheDisplayIsBusyWaitsForIt) {
    startAlone();
    rigWheel("30_70");
    countSpins(4);
    open<LuckySpinAlert>();
    spin();
    until([] { return !isSpinning(); });
    // The wheel's own coins are already included, so only the gift's 200 may follow.
    const int before = coins();
    // Makes the gift look at its progress while the wheel's reward still occupies the display. It
    // has to stay at 5 for now and open later by itself.
    existing(find<LuckySpinGift>())->updateLoadingBar();
    seconds(1);
    EXPECT_EQ(spins()->getGiftProgress(), 5);

    until([] { return spins()->getGiftProgress() == 0; }, "the gift");
    claimReward();
    awaitGone<LuckyRewardLayer>();
    EXPECT_EQ(coins(), before + kPrizeCoins);
    EXPECT_EQ(shownCoins(), coins());
}

TEST_F(LuckySpinTest, AGiftLeftUnopenedIsPaidAtTheNextVisitEvenWithoutItsAnimation) {
    startAlone();
    loseSkeleton(*this, EventSkeletons::LuckySpinRewardAni);
    countSpins(5);
    const int before = coins();
    // Nobody spins here. Opening the dialog is enough to bring the full gift, although its
    // animation is missing.
    open<LuckySpinAlert>();
    claimReward();
    awaitGone<LuckyRewardLayer>();
    EXPECT_EQ(shownCoins(), before + kPrizeCoins);
}

TEST_F(LuckySpinTest, AWheelOfLockedBoostersOffersNoSpin) {
    startAlone();
    rigWheel("52_15");
    open<LuckySpinAlert>();
    // No slot holds anything that this player could win. The wait makes sure that a button does
    // not turn up late.
    seconds(2);
    EXPECT_EQ(onScreen::findButton(kWatch), nullptr);
}

TEST_F(LuckySpinTest, AWheelWithoutItsConfigurationOffersNoSpin) {
    launch();
    // Replaced after the launch but before the home screen is reached, so that the game loads the
    // changed file. A number in place of the section leaves no configuration for the wheel.
    changeConfig(*this, "Config/config.bin",
                 [](quarn2d::QNDictionary* config) { config->set(quarn2d::QNNumber::create(0), "spin"); });
    preferDamagedFiles();
    await<MainLayerBase>();
    ASSERT_FALSE(DataConfig::sharedInstance()->getSpinCfg());

    scene = showEmptyScene(*this);
    open<LuckySpinAlert>();
    seconds(2);
    EXPECT_EQ(onScreen::findButton(kWatch), nullptr);
    // The gift and the close button must still take a tap without any configuration.
    tap("LuckySpinAlert/Gift.png");
    tap("LuckySpinAlert/Close.png");
    awaitGone<LuckySpinAlert>();
}

TEST_F(LuckySpinTest, TheJackpotComesOutOfABox) {
    startAlone();
    // A new player can win no bomb.
    auto& list = const_cast<RefVector<Reward>&>(slots());
    // Keeps the jackpot in the first slot and fills the other seven with bombs that are locked for
    // a new player, so the spin can end only on the jackpot.
    list = {list.front()};
    for (int i = 1; i < 8; ++i) list.append(Reward::create(RewardID::UnlimitedBoosterBomb, 900));
    open<LuckySpinAlert>();
    spin();
    awaitReward();
    seconds(1);
    draw("LuckySpin.Jackpot");
    EXPECT_TRUE(existing(find<LuckySpinWheel>())->rewardIsJackpot());
    claimReward();
    awaitGone<LuckyRewardLayer>();
    EXPECT_TRUE(progress::countersHaveCaughtUp());
}

TEST_F(LuckySpinTest, AFreeSpinNeedsNoVideoButCountsForTheDay) {
    setPhone("video", "none");
    startAlone();
    // Without videos this mark is what makes the spin possible. The spin uses it up, leaves 4 of
    // the day's 5 and adds a step to the gift, but starts no rest.
    spins()->setIsNextSpinForFree(true);
    open<LuckySpinAlert>();
    tap("Common.FreeOriginMin");
    awaitReward();
    EXPECT_EQ(spins()->getNoAdClaimedTimes(), 1);
    EXPECT_FALSE(spins()->getIsNextSpinForFree());
    EXPECT_EQ(spins()->freeSpinRemain(), 4);
    EXPECT_EQ(spins()->getGiftProgress(), 1);
    EXPECT_EQ(spins()->getFreeSpinCoolTime(), 0);
}

TEST_F(LuckySpinTest, TheScreenBelowIsBrightAgainWhenTheWheelHasGone) {
    startAlone();
    const auto* wheel = open<LuckySpinAlert>();
    const Node* shade = onScreen::all<ColorLayer>().back();
    // The last layer found has to be the dialog's own shade, or the test would watch the wrong
    // one.
    ASSERT_TRUE(onScreen::isWithin(shade, wheel));
    pressBack();
    // Starts opaque, so the test fails if the fading is not seen at all. The shade is read only
    // while the dialog exists, and its last value must be below 10 of 255, which rules out a
    // sudden jump to bright.
    int darkness = 255;
    until([&] {
        if (find<LuckySpinAlert>()) darkness = shade->getDisplayedOpacity();
        return !find<LuckySpinAlert>();
    });
    EXPECT_LT(darkness, 10);
}

TEST_F(LuckySpinTest, TheBackKeyClosesTheHelpAndThePrizeBubbleFirst) {
    startAlone();
    open<LuckySpinAlert>();
    // The bubble is opened first and the help above it. Three presses of the back key then take
    // away the help, the bubble and the dialog, one at a time.
    seconds(0.5);
    tap("LuckySpinAlert/Gift.png");
    seconds(0.3);
    draw("LuckySpin.Bubble");
    tap("LuckySpinAlert/Help.png");
    seconds(1.5);
    draw("LuckySpin.Help");
    pressBack();
    awaitGone<LuckySpinHelp>();
    EXPECT_TRUE(existing(find<LuckySpinGift>())->isShowDetail());
    pressBack();
    EXPECT_FALSE(existing(find<LuckySpinGift>())->isShowDetail());
    pressBack();
    awaitGone<LuckySpinAlert>();
}

}
