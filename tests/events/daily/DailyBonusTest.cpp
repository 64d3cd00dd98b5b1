/*
 * Tries the bonus dialog in an empty scene, from the claim to the saved coins and the counter.
 * Each test starts alone and opens the dialog, then claims by button, card or back key, or moves
 * the clock. Coins in the data and coins on display are compared separately, because the data
 * changes first and the display follows when the reward lands.
 */
#include "data/player/rewards/LivesData.h"
#include "events/daily/bonus/DailyBonusAlert.h"
#include "events/daily/bonus/DailyBonusCard.h"
#include "tests/events/daily/DailyTest.h"

namespace {

class DailyBonusTest : public DailyTest {
protected:
    void tapCard(int day) {
        for (const DailyBonusCard* card : onScreen::all<DailyBonusCard>()) {
            // The picture can lie away from the card's middle, so its offset is scaled to the
            // screen and added.
            if (card->getDay() == day) tapAt(middleOf(card) + fitted(card->getPictureOffset()));
        }
    }
    void claim() {
        open<DailyBonusAlert>();
        tap("Common.Button.Claim");
        awaitGone<DailyBonusAlert>();
    }
};

TEST_F(DailyBonusTest, PaysAWeekOfCoinsAndThenGoesOnWithLives) {
    startAlone();
    for (int amount : {50, 100, 150, 200, 250, 300, 500}) {
        const int before = coins();
        claim();
        EXPECT_EQ(coins(), before + amount);
        EXPECT_EQ(shownCoins(), coins());
        stayAway(days(1));
    }
    const LivesData* lives = user()->getLivesData();
    // Lives must be full beforehand, so that the eighth day's heart has to go above the maximum,
    // to getMaxNum() + 1.
    ASSERT_TRUE(lives->isFullReal());
    claim();
    EXPECT_EQ(lives->getNumReal(), lives->getMaxNum() + 1);
    EXPECT_EQ(lives->getDispalyNum(), lives->getNumReal()) << "The dialog has left before its heart landed";
}

TEST_F(DailyBonusTest, ClaimsOnceWhateverIsTappedAndSavesAtOnce) {
    startAlone();
    const int before = coins();
    DailyBonusAlert::create()->showInNode(scene);
    seconds(1.1);
    tapCard(1);
    EXPECT_EQ(coins(), before) << "It is still coming in";
    await<DailyBonusAlert>();
    // Tomorrow's card pays nothing, although the dialog now accepts taps.
    tapCard(2);
    EXPECT_EQ(coins(), before);

    // Three inputs in a row each could claim, but only one payment of 50 may result. The counter
    // still shows the old sum, as the coins are on their way.
    tapCard(1);
    tapCard(1);
    pressBack();
    EXPECT_EQ(coins(), before + 50);
    EXPECT_EQ(shownCoins(), before);
    seconds(0.7);
    draw("DailyBonus.Claimed");
    // The game ends before the flight does, so the coins can only come back if the claim itself
    // has saved them.
    kill();
    start();
    EXPECT_EQ(coins(), before + 50);
    EXPECT_EQ(bonus()->getSignedDays(), 1);
}

TEST_F(DailyBonusTest, OnlyTheCloseButtonLeavesTheBonusBehind) {
    startAlone();
    open<DailyBonusAlert>();
    tap("DailyBonusAlert/Close.png");
    awaitGone<DailyBonusAlert>();
    EXPECT_EQ(bonus()->getSignedDays(), 0);

    open<DailyBonusAlert>();
    // Unlike the close button, the back key claims the day before the dialog goes.
    pressBack();
    awaitGone<DailyBonusAlert>();
    EXPECT_EQ(bonus()->getSignedDays(), 1);
}

TEST_F(DailyBonusTest, CountsDownToTheNextDayAndOffersItByItself) {
    startAlone();
    claim();
    // Ten seconds before midnight the dialog can only count down. It stays open over the change of
    // day and must offer the claim without being opened again.
    clock.passUntil("2025-03-12 23:59:50");
    open<DailyBonusAlert>();
    EXPECT_FALSE(shows("Common.Button.Claim"));
    await("00s00s05");
    draw("DailyBonus.Waiting");
    tap("Common.Button.Claim");
    EXPECT_EQ(bonus()->getSignedDays(), 2);
}

TEST_F(DailyBonusTest, AsksForTheTimeAgainOnlyWhenThePlayerDoes) {
    clock.setOffline(true);
    startAlone();
    open<DailyBonusAlert>();
    await("DailyBonus.Message.Retry");
    clock.setOffline(false);
    seconds(3);
    // The connection has been back for three seconds, yet the card stays without effect until
    // Retry is tapped.
    tapCard(1);
    EXPECT_EQ(bonus()->getSignedDays(), 0);

    tap("Common.Button.Retry");
    tap("Common.Button.Claim");
    EXPECT_EQ(bonus()->getSignedDays(), 1);
}

}
