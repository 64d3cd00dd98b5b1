/*
 * Follows the offers that are not tied to a holiday: the piggy bank, the gold pass, the special
 * offer, the coin coupon and payments that arrive late. The tests begin on a prepared day, queue a
 * home task or press a button, and move the clock to see when an offer greets, ends or pays again.
 * Several hold that a task is not done before the goods it led to are collected. The last suite
 * follows the coins themselves and checks that they land on the counter the player returns to.
 */
#include "app/ads/AdVideoCallback.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/SpecialOfferData.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/rewards/Reward.h"
#include "engine/scene/Director.h"
#include "framework/core/coding/QNCoder.h"
#include "home/scene/map/MainMapLayer.h"
#include "level/PropAlert.h"
#include "level/success/LevelSuccessAlert.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/special/SpecialOfferAlert.h"
#include "offers/special/SpecialOfferCard.h"
#include "offers/special/SpecialOfferGoods.h"
#include "rewards/RewardsAlert.h"
#include "rewards/counters/MainCoinItem.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/coins/FreeCoinAlert.h"
#include "store/coupons/CouponAlert.h"
#include "store/piggy/PiggyBankAlert.h"
#include "store/piggy/PiggyBankCollectAlert.h"
#include "store/piggy/PiggyBankHelp.h"
#include "store/piggy/PiggyBankProgressItem.h"
#include "tests/offers/ShopTest.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"
#include "tests/support/board/Bot.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/places/Places.h"
#include "ui/time/LocalizedTime.h"

namespace {

using PiggyBankTest = ShopTest;
using GoldPassTest = ShopTest;
using SpecialOfferTest = ShopTest;
using CouponTest = ShopTest;

TEST_F(PiggyBankTest, CountsUpWhatIsNewAndSellsNothingBelowItsMinimum) {
    begin(GoldPass);
    offers::fillPiggyBank(1000);
    queue({MainTaskType::PiggyBank});
    until(tasksAreDone);
    EXPECT_TRUE(user()->getPiggyBankData()->isSynedItem());

    open(PiggyBank);
    PiggyBankProgressItem* progress = find<PiggyBankProgressItem>();
    EXPECT_LT(progress->getPercent(), 27);
    seconds(3);
    EXPECT_FLOAT_EQ(progress->getPercent(), 27);
    // The bar is not linear in the coins: 1000 fill 27 percent and 2000 fill 49. The value for
    // 2999 fits a rise of 0.043 a coin from there, 49 + 999 × 0.043 = 91.957, and the last coin
    // makes it jump to 100.
    for (const auto& [saved, percent] : {std::pair(0, 0.f), {2000, 49}, {2999, 91.957f}, {3000, 100}}) {
        progress->setDisplayNum(saved);
        EXPECT_NEAR(progress->getPercent(), percent, 0.001) << saved;
    }

    // The first try on a bank that is too empty brings up the explanation and the second takes it
    // away; neither of them buys.
    for (bool explains : {true, false}) {
        buy(501);
        seconds(1);
        EXPECT_EQ(static_cast<bool>(shows("PiggyBankAlert/Arrow.png")), explains);
        if (explains) draw("Offers.PiggyNotEnough");
    }
    EXPECT_EQ(coins(), 0);
}

TEST_F(PiggyBankTest, ItsHelpTakesTheBackKey) {
    begin(PiggyBank);
    open(PiggyBank);
    tap("PiggyBankAlert/Help.png");
    // Comes while the help is still on its way in and must be ignored, since the help is found
    // standing afterwards. The next press closes the help but not the dialog below it.
    pressBack();
    seconds(1.6);
    draw("Offers.PiggyHelp");
    ASSERT_TRUE(find<PiggyBankHelp>());
    pressBack();
    awaitGone<PiggyBankHelp>();
    EXPECT_FALSE(existing(find<PiggyBankAlert>())->isDismissing());
}

TEST_F(PiggyBankTest, AFullOneGreetsThePlayerOnceAndItsTaskWaitsForTheCoins) {
    begin(PiggyBank);
    queue({MainTaskType::PiggyBankAlert});
    buy(501);
    await<PiggyBankOpenAlert>();
    tapAt({5, 5});
    seconds(2.3);
    draw("Offers.PiggyBroken");
    tapAt({5, 5});
    seconds(1);
    // The dialog is on its way out and the coins have yet to be counted, so the task must still
    // hold back whatever is queued behind it.
    EXPECT_FALSE(tasksAreDone());
    awaitGone<PiggyBankOpenAlert>();
    EXPECT_TRUE(tasksAreDone());
    EXPECT_EQ(user()->getCoinData()->getDisplayValue(), 3000);
}

TEST_F(PiggyBankTest, GreetsWhenItOpensWhenItIsFullAndWhenTheNextOneOpens) {
    const auto expectOneGreeting = [this] {
        EXPECT_TRUE(button(Type::Piggy));
        ASSERT_TRUE(popsUp(MainTaskType::PiggyBankAlert));
        closeAll();
        clock.pass(days(1));
        EXPECT_FALSE(popsUp(MainTaskType::PiggyBankAlert));
    };
    prepareAtLevel(PiggyBankData::kUnlockLevelID - 1);
    startAtHome();
    EXPECT_FALSE(button(Type::Piggy));
    EXPECT_FALSE(popsUp(MainTaskType::PiggyBankAlert));

    quit();
    prepareAtLevel(PiggyBankData::kUnlockLevelID);
    startAtHome();
    expectOneGreeting();
    // With 2500 coins the bank is short of the 3000 that fill it, so it keeps quiet. The same
    // again takes it past that, which earns a new greeting even though the opening one was already
    // given.
    offers::fillPiggyBank(2500);
    EXPECT_FALSE(popsUp(MainTaskType::PiggyBankAlert));
    offers::fillPiggyBank(2500);
    expectOneGreeting();

    open(PiggyBank);
    buy(501);
    collect();
    awaitBar();
    // The next bank does not open in the same session: the button stays away until the restart,
    // after which 502 is the product and greets once.
    EXPECT_FALSE(button(Type::Piggy));
    kill();
    startAtHome();
    expectOneGreeting();
    EXPECT_EQ(productOf(PiggyBank), product(502));
    EXPECT_FALSE(isOnOffer(PiggyBank));
}

TEST_F(PiggyBankTest, AFullOneShowsItselfAfterTheFirstWinOfADay) {
    begin(PiggyBank);
    Bot bot(*this);
    for (const auto& [wait, isShown] : {std::pair(0., true), {hours(2), false}, {days(1), true}}) {
        clock.pass(wait);
        bot.open(progress::playWithEvents());
        bot.winQuickly();
        // The bank's dialog, when due, comes before the success dialog, so waiting for either one
        // shows which came first. After it the success dialog must still follow.
        until([] { return find<PiggyBankCollectAlert>() || find<LevelSuccessAlert>(); }, "the level's end");
        EXPECT_EQ(find<PiggyBankCollectAlert>() != nullptr, isShown) << wait;
        await<LevelSuccessAlert>();
    }
}

TEST_F(GoldPassTest, PaysOnceADayWhereverTheClockIsSet) {
    begin(GoldPass, [] { user()->getGoldPassData()->addGoldCards(1); });
    int claims = 0;
    // The waits add up on the wall clock. The pass pays at once, not two hours later, again a day
    // after that, and not when the clock is turned back a day. That makes two claims, and the
    // restart checks that the days left went down by the same two.
    for (const auto& [wait, isDue] : {std::pair(0., true), {hours(2), false}, {days(1), true}, {-days(1), false}}) {
        clock.setWallSeconds(clock.getWallSeconds() + wait);
        queue({MainTaskType::GoldPass});
        seconds(1);
        ASSERT_EQ(goods() != nullptr, isDue) << wait;
        if (isDue) collect();
        claims += isDue;
        EXPECT_TRUE(tasksAreDone());
        EXPECT_EQ(coins(), claims * GoldPassData::kCoinNumPerDay);
    }
    kill();
    startAtHome();
    EXPECT_EQ(user()->getGoldPassData()->getRemainNum(), GoldPassData::kDaysPerGoldPass - claims);
}

TEST_F(GoldPassTest, ShowsOnItsButtonHowManyDaysAreLeftNow) {
    const auto days = [] { return onScreen::isWithin(onScreen::find("29"), button(Type::GoldPass)); };
    begin(GoldPass);
    open(GoldPass);
    // With today's coins.
    buy(IAPProducts::kGoldPass);
    collect();
    awaitBar();
    draw("Offers.GoldPassButton");
    EXPECT_TRUE(days());
}

TEST_F(SpecialOfferTest, StillSellsWhenItsTimeRunsOutBeforeThePlayersEyes) {
    begin(Special);
    queue({MainTaskType::SpecialOffer});
    await<SpecialOfferAlert>();
    // Two days is as long as the offer runs, so the open dialog now shows it as finished, and
    // buying from it has to work all the same.
    clock.pass(days(2));
    await("Common.Finished");
    buy(401);
    await<SpecialOfferRewardsAlert>();
    EXPECT_FALSE(tasksAreDone());
    collect();
    EXPECT_TRUE(tasksAreDone());
    EXPECT_EQ(coins(), 1500);
}

TEST_F(SpecialOfferTest, BeginsWithALostLevelGreetsOnceADayAndGoesAfterTwo) {
    begin(GoldPass);
    EXPECT_FALSE(button(Type::Sale));
    Bot bot(*this);
    bot.open(progress::playWithEvents());
    bot.lose();
    await<SpecialOfferCard>();
    const double end = user()->getPayData()->getSpecialOfferData()->getEndDate();
    EXPECT_NEAR(end - clock.getWallSeconds(), days(2), 10);

    // The first start of a day brings the greeting and a second start on that day does not. The
    // clock moves on only after the first round, so that the loop ends while the offer is still
    // running.
    for (int day = 1; day <= 2; ++day) {
        quit();
        startAtHome();
        ASSERT_TRUE(popsUp(MainTaskType::SpecialOffer)) << day;
        closeAll();
        quit();
        startAtHome();
        EXPECT_FALSE(popsUp(MainTaskType::SpecialOffer)) << day;
        if (day == 1) clock.pass(days(1));
    }

    // Jumps to five seconds before the end. Three seconds later the button must still be there,
    // and after five more, past the end, it must be gone without a restart.
    clock.pass(end - clock.getWallSeconds() - 5);
    seconds(3);
    EXPECT_TRUE(button(Type::Sale));
    seconds(5);
    EXPECT_FALSE(button(Type::Sale));
    EXPECT_FALSE(popsUp(MainTaskType::SpecialOffer));
    press(Type::Coin);
    await<CoinStoreAlert>();
    EXPECT_FALSE(find<SpecialOfferCard>());
}

TEST_F(SpecialOfferTest, ItsTaskEndsAtOnceWhenItsProductIsNoLongerSold) {
    begin(Special, [] {
        SpecialOfferData* offer = user()->getPayData()->getSpecialOfferData();
        // Passes the offer through its own coding to change one saved value: the number one past
        // the last special product is written after the offer's own values, so it replaces what
        // was stored under that key. The offer still wants to pop up but has nothing to sell.
        quarn2d::QNCoder saved;
        offer->encodeWithCoder(&saved);
        saved.encodeIntForKey(IAPProducts::kSpecialOffers.last + 1, "5");
        offer->initWithCoder(&saved);
    });
    ASSERT_TRUE(user()->getPayData()->getSpecialOfferData()->shouldAutoPopup());
    EXPECT_FALSE(popsUp(MainTaskType::SpecialOffer));
    EXPECT_TRUE(tasksAreDone());
    press(Type::Coin);
    await<CoinStoreAlert>();
}

TEST(SpecialOfferLayout, CentresShortRows) {
    using enum SpecialOfferRewardType;
    struct Case {
        SpecialOfferRewardType type;
        int index;
        int count;
        Vec2 place;
    };
    // Seven goods in the alert fit rows of four and three, spaced 180 apart around x 230: the
    // fourth stands at 230 + 1.5 × 180 = 500 and the fifth opens the second row at 230 - 180 = 50.
    // The two rows lie 95 above and below the single row's -238.
    const Case cases[] = {
        {Alert, 0, 1, {230, -238}},      {Alert, 1, 2, {320, -238}},       {Alert, 2, 4, {90, -333}},
        {Alert, 3, 5, {115, -333}},      {Alert, 3, 7, {500, -143}},       {Alert, 4, 7, {50, -333}},
        {StoreCard, 2, 3, {96, -298}},   {StoreCard, 4, 5, {85.5f, -298}}, {StoreCard, 6, 7, {0, -355}},
        {PlayOnCard, 5, 6, {160, -280}}, {PlayOnCard, 6, 8, {-80, -330}}};
    for (const Case& each : cases)
        EXPECT_EQ(getRewardPosition(each.type, each.index, each.count), each.place)
            << each.index << " of " << each.count;
}

TEST_F(CouponTest, LeadsIntoTheStoreAndItsTaskWaitsForWhatIsBought) {
    begin(Halloween, [] { user()->getCouponData()->checkCoinActive(0); });
    queue({MainTaskType::CouponCoin});
    tap("Common.Use");
    await<CoinStoreAlert>();
    tapCard();
    buy(611);
    await<SpecialOfferRewardsAlert>();
    EXPECT_FALSE(tasksAreDone());
    collect();
    EXPECT_TRUE(tasksAreDone());

    queue({MainTaskType::CouponCoin});
    seconds(1);
    EXPECT_FALSE(find<CouponAlert>());
    press(Type::CoinCoupon);
    tap("Common.Use");
    await<CoinStoreAlert>();
}

TEST_F(CouponTest, ItsTaskStaysWithAStoreThatComesBackFromItsFreeCoins) {
    begin(PiggyBank, [] { user()->getCouponData()->checkCoinActive(0); });
    // The second task shows whether the first has ended: the piggy bank may come only when the
    // store is closed for good, not while it makes way for the free coins.
    queue({MainTaskType::CouponCoin, MainTaskType::PiggyBankAlert});
    tap("Common.Use");
    await<CoinStoreAlert>();
    tap("Common.FreeOriginMin");
    await<FreeCoinAlert>();
    tap("Common.Collect");
    awaitGone<FreeCoinAlert>();
    seconds(2);
    EXPECT_TRUE(find<CoinStoreAlert>());
    EXPECT_FALSE(find<PiggyBankAlert>());
    pressBack();
    await<PiggyBankAlert>();
    EXPECT_FALSE(find<CoinStoreAlert>());
}

TEST_F(CouponTest, ThatRunsOutOverTheHomeScreenStillGivesWhatTheStoreShows) {
    begin(GoldPass, [] { user()->getCouponData()->checkCoinActive(0); });
    press(Type::Coin);
    await<CoinStoreAlert>();
    clock.pass(days(1));
    await("Common.Finished");
    // The home screen then looks whether the lucky spin has a video.
    AdVideoCallback::adVideoDidCache({});
    seconds(1);
    ASSERT_TRUE(shows("+200P"));
    buy(301);
    await<PayResultAlert>();
    EXPECT_EQ(coins(), 3000);
}

TEST_F(CouponTest, ThatHasRunOutStillCountsForAPlayerWhoPaysAndLeavesAtOnce) {
    begin(GoldPass, [] { user()->getCouponData()->checkCoinActive(0); });
    press(Type::Coin);
    await<CoinStoreAlert>();
    clock.pass(days(1));
    await("Common.Finished");
    // The payment arrives just before the store is left, with the coupon already finished. The
    // full 3000 coins must still be paid, as they are to a player who stays.
    deliver(301);
    pressBack();
    await<PayResultAlert>();
    EXPECT_EQ(coins(), 3000);
}

TEST_F(CouponTest, ThatRunsOutInTheStoreIsGoneWhenThatIsLeft) {
    begin(GoldPass, [] { user()->getCouponData()->checkCoinActive(0); });
    press(Type::Coin);
    await<CoinStoreAlert>();
    clock.pass(days(1));
    await("Common.Finished");
    pressBack();
    awaitBar();
    EXPECT_FALSE(shows("MainButtonLayer/CouponCoin.png"));
}

using LatePurchaseTest = ShopTest;

TEST_F(LatePurchaseTest, ThatTheStoreHandsOverLeavesTheHomeButtonsAway) {
    begin(GoldPass);
    press(Type::Coin);
    until([] { return find<CoinStoreAlert>(); }, "the store");
    deliver(311);
    await<PayResultAlert>();
    tap("Common.OK");
    awaitGone<PayResultAlert>();
    EXPECT_FALSE(shows("MainTopInfo/Crown.png"));
    pressBack();
    awaitBar();
}

TEST_F(LatePurchaseTest, OfLivesLeavesTheHomeButtonsAwayAndTheNextOnesCoinsToTheStore) {
    // Both payments come in while the player is being prepared, before the home screen starts, so
    // they are already waiting when the store opens. The lives are shown first and the coins after
    // them.
    begin(GoldPass, [this] {
        deliver(IAPProducts::kUnlimitedLives);
        deliver(311);
    });
    press(Type::Coin);
    await<RewardsAlert>();
    tapAt({5, 5});
    await<PayResultAlert>();
    EXPECT_FALSE(shows("MainTopInfo/Crown.png"));
    EXPECT_TRUE(existing(find<MainCoinItem>())->containsWorldPoint(placeOf(Place::Coins)));
    tap("Common.OK");
    awaitGone<PayResultAlert>();
    pressBack();
    awaitBar();
}

TEST_F(LatePurchaseTest, IsShownByTheNextHomeScreenWhenThisOneIsLeaving) {
    begin(GoldPass);
    press(Type::Garden);
    // From here on the old home screen is leaving, so a payment has to wait for the map to show
    // it.
    until([] { return Director::sharedInstance()->getTransition(); }, "the way to the map");
    deliver(311);
    await<MainMapLayer>();
    await<PayResultAlert>();
    tap("Common.OK");
    awaitGone<PayResultAlert>();
    EXPECT_EQ(user()->getCoinData()->getDisplayValue(), 1000);
}

TEST_F(LatePurchaseTest, IsCountedAlsoWhenThePlayerLeftBeforeItsGoodsSetOut) {
    begin(GoldPass);
    deliver(311);
    await<PayResultAlert>();
    // Makes sure that the counter is still behind before the scene is replaced; otherwise the last
    // check would pass without the replacement having done anything.
    ASSERT_FALSE(progress::countersHaveCaughtUp());
    showEmptyScene(*this);
    EXPECT_TRUE(progress::countersHaveCaughtUp());
}

TEST_F(LatePurchaseTest, IsCountedAlsoWhenItsGoodsWereStillFlyingAsThePlayerLeft) {
    begin(GoldPass);
    deliver(311);
    await<PayResultAlert>();
    tap("Common.OK");
    seconds(0.3);
    // The coins have set out 0.3 seconds after the tap but not arrived, so replacing the scene has
    // to count them in mid-flight.
    ASSERT_FALSE(progress::countersHaveCaughtUp());
    showEmptyScene(*this);
    EXPECT_TRUE(progress::countersHaveCaughtUp());
}

TEST_F(LatePurchaseTest, OfManyHoursOfLivesIsCountedInDays) {
    // 5 × 24 × 60 is 7200, five days in minutes, so that the lives bought on top are shown as a
    // span of days.
    begin(GoldPass, [] { user()->addReward(Reward::create(RewardID::UnlimitedLives, 5 * 24 * 60), false); });
    deliver(IAPProducts::kUnlimitedLives);
    await<RewardsAlert>();
    closeAll();
    EXPECT_TRUE(progress::countersHaveCaughtUp());
    EXPECT_TRUE(find<LocalizedTime>());
    draw("Offers.DaysOfLives");
}

struct CoinWay {
    const char* name;
    // Nothing for the coins of a video.
    IAPProductID product;
    // The store was opened from there, and gives way to the result.
    bool fromBooster;
    // Of a store that stands. It is still leaving when the result is closed.
    bool inHaste = false;
};

// Each dialog that pays coins out over the store or in its place.
class CoinLandingTest : public ShopTest, public testing::WithParamInterface<CoinWay> {
protected:
    // Flying coins are either an icon of the rewards dialog or the shared coin animation. Null
    // means that none is in the air, which the test uses to tell both the start and the end of the
    // flight.
    static Node* flyingCoin() {
        if (Node* coin = onScreen::find("RewardsAlert/Icon30.png")) return coin;
        for (UISpineAnimation* skeleton : onScreen::all<UISpineAnimation>()) {
            if (skeleton->getFileID() == SharedSkeletons::CoinAni) return skeleton;
        }
        return nullptr;
    }

    void openStore(bool fromBooster) {
        if (!fromBooster) return press(Type::Coin);
        home()->present(PropAlert::create(user()->getProp(PropID::BoosterBomb), PropTag::Buy, nullptr));
        await<PropAlert>();
        tap<MainCoinItem>();
        await<CoinStoreAlert>();
    }

    // No product means the free coins of a video, 311 ends in a payment result, and other products
    // are opened as a piggy bank. In haste, the payment waits until the store stands but the
    // result is closed at once; otherwise the payment meets the store still coming, and the result
    // is given a second.
    void collectCoins(IAPProductID product, bool inHaste) {
        if (!product) {
            await<CoinStoreAlert>();
            tap("Common.FreeOriginMin");
            await<FreeCoinAlert>();
            seconds(1);
            return tap("Common.Collect");
        }
        // One that finds the store still on its way is shown over it.
        until([] { return find<CoinStoreAlert>(); }, "the store");
        if (inHaste) await<CoinStoreAlert>();
        deliver(product);
        if (product == 311) {
            await<PayResultAlert>();
            if (!inHaste) seconds(1);
            return tap("Common.OK");
        }
        await<PiggyBankOpenAlert>();
        tapAt({5, 5});
        seconds(3);
        tapAt({5, 5});
    }
};

TEST_P(CoinLandingTest, IsOnTheCounterThatThePlayerReturnsTo) {
    const CoinWay& way = GetParam();
    begin(PiggyBank);
    openStore(way.fromBooster);
    collectCoins(way.product, way.inHaste);
    until(flyingCoin, "the coins");
    Vec2 lastSeen;
    // Keeps the place of the coin for as long as one is found, so that when it vanishes lastSeen
    // holds where it was just before. That point must lie within 15 of the counter.
    until([&] {
        const Node* coin = flyingCoin();
        if (coin) lastSeen = coin->toWorldFromAnchor({});
        return !coin;
    });
    // Opened from a booster, the store has gone and the booster's dialog is back. Otherwise the
    // store still stands, except after the purchase in haste, when neither is there and the coins
    // land on the home screen's counter.
    EXPECT_EQ(static_cast<bool>(find<PropAlert>()), way.fromBooster);
    EXPECT_EQ(static_cast<bool>(find<CoinStoreAlert>()), !way.fromBooster && !way.inHaste);
    EXPECT_TRUE(find<MainCoinItem>()->containsWorldPoint(placeOf(Place::Coins)));
    EXPECT_LT(lastSeen.distance(placeOf(Place::Coins)), 15);
}

INSTANTIATE_TEST_SUITE_P(Ways, CoinLandingTest,
                         testing::Values(CoinWay{"FreeCoins", {}, false}, CoinWay{"LateOrder", 311, false},
                                         CoinWay{"BoughtInHaste", 311, false, true},
                                         CoinWay{"BoughtForABooster", 311, true},
                                         CoinWay{"PiggyBankForABooster", 501, true}),
                         [](const auto& test) { return test.param.name; });

}
