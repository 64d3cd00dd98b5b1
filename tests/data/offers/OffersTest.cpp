/*
 * Checks the offers that are not tied to a holiday: the featured store goods, the special offer,
 * the gold pass, the piggy bank, the coupons and the gifts for new players. Purchases enter as
 * transactions and raise what is offered next, while the clock decides when an offer ends or
 * returns. Several tests set the clock back to show that a date from the future does not lock an
 * offer for long.
 */
#include "app/purchase/IAPTransaction.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/NewUserGift.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/PiggyPurchaseData.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "puzzle/model/play/GameData.h"
#include "tests/data/CalendarTest.h"

namespace {

class OfferData : public CalendarTest {
protected:
    using IDs = std::vector<IAPProductID>;

    static IAPTransaction* order(IAPProductID id) { return IAPTransaction::create("order", id); }
    static PayData* pay() { return user()->getPayData(); }
    static IAPProductID offerAt(int levelID) {
        // An offer is looked for on behalf of a level, so each call plays the part of entering it.
        // The result is 0 when none is active.
        pay()->checkActiveOffer(GameData::create(levelID, nullptr));
        return pay()->getSpecialOfferData()->getActiveProductID();
    }
};

}

TEST_F(OfferData, TheStoreFeaturesWhatIsALittleDearerThanAnyPaymentSoFar) {
    EXPECT_EQ(pay()->getStorePackFeatured(), (IDs{201, 202, 211}));
    EXPECT_EQ(pay()->getStoreCoinFeatured(), (IDs{301, 311, 312, 313}));
    pay()->completeTransaction(order(202));
    EXPECT_EQ(pay()->getStorePackFeatured(), (IDs{201, 203, 212}));
    pay()->completeTransaction(order(314));
    restart();
    // Buying coins moves the last pack from 212 to 214 but leaves 203, which had moved when a pack
    // was bought.
    EXPECT_EQ(pay()->getStorePackFeatured(), (IDs{201, 203, 214}));
    EXPECT_EQ(pay()->getStoreCoinFeatured(), (IDs{301, 316, 315, 314}));
    EXPECT_EQ(pay()->getStoreMoneyFeatured(), 360);
}

TEST_F(OfferData, TheDearestSpecialComesBackAfterThreeDays) {
    for (IAPProductID id = 357; id <= 362; ++id) {
        ASSERT_EQ(pay()->getStoreMoneyFeatured(), id);
        pay()->completeTransaction(order(id));
    }
    // The purchase now lies ten days ahead. The three days count from the earlier clock, so the
    // wait is not thirteen days.
    clock.setWallSeconds(clock.getWallSeconds() - days(10));
    EXPECT_EQ(pay()->getStoreMoneyFeatured(), 0);
    clock.pass(days(3) - 1);
    EXPECT_EQ(pay()->getStoreMoneyFeatured(), 0);
    clock.pass(1);
    EXPECT_EQ(pay()->getStoreMoneyFeatured(), 362);
}

TEST_F(OfferData, TheSpecialOfferRunsTwoDaysAndReturnsAtEveryFiftiethLevel) {
    EXPECT_EQ(offerAt(9), 0);
    EXPECT_EQ(offerAt(25), 401);
    clock.pass(days(2));
    restart();
    // Two days to the second still belong to the offer; the next second ends it.
    EXPECT_TRUE(pay()->getSpecialOfferData()->shouldAutoPopup());
    clock.pass(1);
    EXPECT_EQ(offerAt(50), 0);
    EXPECT_EQ(offerAt(99), 0);
    EXPECT_EQ(offerAt(100), 401);
    pay()->completeTransaction(order(401));
    EXPECT_EQ(offerAt(101), 0);
    // 401 was bought, so the next return brings 402. After the dearer order 316 the offers jump to
    // the top, where 407 and 406 take turns.
    EXPECT_EQ(offerAt(150), 402);

    pay()->completeTransaction(order(316));
    for (const auto& [level, tier] : {std::pair{200, 407}, {250, 406}, {300, 407}}) {
        clock.pass(days(3));
        EXPECT_EQ(offerAt(level), tier);
    }
}

TEST_F(OfferData, TheGoldPassPaysOnceADayAndLosesNoDay) {
    GoldPassData* pass = user()->getGoldPassData();
    EXPECT_FALSE(pass->canClaim());
    pass->addGoldCards(1);
    pass->claimDailyRewards();
    // Has no effect on the same day. The count at the end proves it: a card gives 30 days, and 28
    // are left after two claims that counted. The 40 days without a claim cost nothing.
    pass->claimDailyRewards();
    clock.passUntil("2025-03-12 23:59:59");
    EXPECT_FALSE(pass->canClaim());
    clock.pass(days(40));
    pass->claimDailyRewards();
    EXPECT_EQ(pass->getRemainNum(), 28);
}

TEST_F(OfferData, AClaimDatedByAWrongClockBlocksOnlyUntilTheServerConfirmsTheRightOne) {
    GoldPassData* pass = user()->getGoldPassData();
    pass->addGoldCards(1);
    clock.setWallSeconds(clock.getServerSeconds() + days(300));
    pass->claimDailyRewards();
    clock.setWallSeconds(clock.getServerSeconds());
    // Offline, the claim dated 300 days ahead still blocks after a day. Once the server time is
    // fetched, the claim counts as made now, so one more day frees it.
    for (const bool isOnline : {false, true}) {
        if (isOnline) clock.fetchServerTime();
        EXPECT_FALSE(pass->canClaim());
        clock.pass(days(1));
        EXPECT_EQ(pass->canClaim(), isOnline);
    }
}

TEST_F(OfferData, ThePiggyBankFillsIsBoughtAndGrows) {
    const auto buy = [](IAPProductID id) {
        IAPTransaction* transaction = order(id);
        user()->getPiggyBankData()->completePurchaseWithTransaction(transaction);
        // The cast is unchecked and relies on the call above having attached the purchase data to
        // the transaction.
        return static_cast<PiggyPurchaseData*>(transaction->getUserObject())->getRewardCoins();
    };
    PiggyBankData* bank = user()->getPiggyBankData();
    reachLevel(24);
    bank->checkOpen();
    bank->collectCoin(100);
    EXPECT_EQ(bank->getCollectedNum(), 0);

    reachLevel(25);
    bank->checkOpen();
    bank->didAutoPopup();
    bank->collectCoin(400);
    EXPECT_TRUE(bank->canPurchasePiggyBank());
    // 400 coins are enough to buy the bank, but having popped up once it stays quiet until it is
    // full.
    EXPECT_FALSE(bank->shouldAutoPopup());
    bank->collectCoin(400);
    EXPECT_TRUE(bank->isFull() && bank->shouldAutoPopup());

    // The coins follow the product that was ordered, even though nothing is collected between
    // these purchases.
    EXPECT_EQ(buy(503), 10000);
    EXPECT_EQ(buy(501), 3000);
    EXPECT_EQ(buy(502), 4500);
    EXPECT_EQ(buy(503), 10000);
    restart();
    EXPECT_EQ(readSave("piggybank.bin"), R"({"2":4,"4":3})");
}

TEST_F(OfferData, ACouponOpensOnWeekdaysAndWeakensWhenItIsUsed) {
    reachLevel(70);
    StoreCouponData* coupons = user()->getCouponData();
    const auto percentOn = [&](const char* date) {
        clock.passUntil(date);
        // An expired coupon has to go first, or the checks after it would find it still in place.
        coupons->checkClose();
        coupons->checkCoinActive(0);
        coupons->checkMoneyActive(0);
        return coupons->isCoinActive() ? coupons->getCoinCouponPercent() : 0;
    };
    EXPECT_EQ(percentOn("2025-03-15 10:00"), 0);
    EXPECT_EQ(percentOn("2025-03-17 10:00"), 200);
    EXPECT_FALSE(coupons->isMoneyOpen());
    coupons->completeTransaction(order(351));
    // Exactly one day after it opened the coupon still runs, and order 351 did not use it up.
    // Order 311 does, which is why the next one gives 150.
    EXPECT_EQ(percentOn("2025-03-18 10:00"), 200);
    coupons->completeTransaction(order(311));
    EXPECT_EQ(percentOn("2025-03-31 09:59"), 0);
    // Two weeks to the minute after the opening on March 17. This coupon runs out unused, so the
    // one two weeks later is back at 200.
    EXPECT_EQ(percentOn("2025-03-31 10:00"), 150);
    EXPECT_EQ(percentOn("2025-04-01 10:01"), 0);
    EXPECT_EQ(percentOn("2025-04-14 10:00"), 200);
}

TEST_F(OfferData, ACouponOfAClockThatWasAheadRestsNoLongerThanAnyOther) {
    reachLevel(70);
    StoreCouponData* coupons = user()->getCouponData();
    const auto isActiveOn = [&](const char* date) {
        clock.setWallSeconds(at(date));
        coupons->checkClose();
        coupons->checkCoinActive(0);
        return coupons->isCoinActive();
    };
    EXPECT_TRUE(isActiveOn("2026-03-16 10:00"));
    EXPECT_FALSE(isActiveOn("2026-03-17 10:01"));
    // A Monday that would open a coupon, but the last one is dated a year ahead. The rest then
    // counts from this visit and ends after the usual two weeks.
    EXPECT_FALSE(isActiveOn("2025-03-17 10:00"));
    EXPECT_TRUE(isActiveOn("2025-03-31 10:00"));
}

TEST_F(OfferData, SpareWinsCountForTheNextGiftUntilThereIsNone) {
    // There is no gift with ID 3, so the chain ends after the second although a fourth is
    // configured.
    configure("NewUserGift/NewUserGift.bin", R"([{"ID":1,"LevelNum":2},{"ID":2,"LevelNum":4},{"ID":4,"LevelNum":1}])");
    NewUserGift* gift = user()->getNewUserGift();
    for (int win = 0; win < 3; ++win) gift->completeLevel();
    gift->enterNextGift();
    // Asks too early: 3 wins less the 2 of the first gift leave 1 of 4, so this call must change
    // nothing and the percentage is 25.
    gift->enterNextGift();
    EXPECT_EQ(gift->getPercent(), 25);
    for (int win = 0; win < 3; ++win) gift->completeLevel();
    gift->enterNextGift();
    // Comes after the last gift, so it must not add any progress to the save.
    gift->completeLevel();
    restart();
    EXPECT_EQ(readSave("newusergift.bin"), R"({"0":true,"2":3})");
}
