/*
 * Checks what offers do once a level is lost and the play-on dialog shows a card for one of them.
 * The tests begin a day with an offer, open a level through the bot and lose it, then pay by card,
 * in the store or by a late order. A purchase taken by the dialog itself must close it and give
 * the free moves once, while one made in the store over it gives none.
 */
#include "data/offers/GoldPassData.h"
#include "level/loss/PlayOnAlert.h"
#include "offers/holiday/HolidayCards.h"
#include "offers/holiday/HolidayOfferAlert.h"
#include "offers/special/SpecialOfferCard.h"
#include "puzzle/model/play/GameData.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "tests/offers/ShopTest.h"
#include "tests/support/Existing.h"
#include "tests/support/board/Bot.h"

namespace {

constexpr int kFreeMoves = 5;

class PlayOnOfferTest : public ShopTest {
protected:
    void enterLevel(LiveOffer offer) {
        begin(offer);
        bot.open(progress::playWithEvents());
    }

    void runOutOfMoves() {
        bot.lose();
        await<PlayOnAlert>();
    }

    void expectFreeMoves() {
        awaitGone<PlayOnAlert>();
        ASSERT_TRUE(bot.awaitTurn());
        EXPECT_EQ(bot.play()->getMoves(), kFreeMoves);
        EXPECT_FALSE(isAnyPending());
    }

    Bot bot{*this};
};

TEST_F(PlayOnOfferTest, AHolidayComesBeforeTheSpecialOfferAndItsDialogLeadsBack) {
    enterLevel(Halloween);
    runOutOfMoves();
    ASSERT_TRUE(isOnOffer(Special));
    // Both offers run, yet there is room for one card, and the holiday takes it.
    EXPECT_EQ(onScreen::all<EventCardBase>().size(), 1u);
    tapCard();
    await<HolidayOfferAlert>();
    pressBack();
    await<PlayOnAlert>();
    EXPECT_TRUE(find<HalloweenOfferCard>());
}

TEST_F(PlayOnOfferTest, IsNotTakenForClosedByAnOfferThatMakesWayForItsGoods) {
    enterLevel(Halloween);
    runOutOfMoves();
    int closings = 0;
    // Hooked in before the purchase to count closings. Stepping aside for the holiday's dialog and
    // for the goods must not count, so only the final closing makes it 1.
    existing(find<PlayOnAlert>())->didCloseCallback = [&](auto*) { ++closings; };
    tapCard();
    buy(614);
    collect();
    expectFreeMoves();
    EXPECT_EQ(closings, 1);
}

TEST_F(PlayOnOfferTest, AnOfferBoughtInTheStoreTakesItsCardAwayAndGivesNoMoves) {
    enterLevel(Special);
    runOutOfMoves();
    ASSERT_TRUE(find<SpecialOfferCard>());
    existing(find<PlayOnAlert>())->addCoin();
    await<CoinStoreAlert>();
    tapCard();
    collect();
    await<PlayOnAlert>();
    EXPECT_FALSE(find<EventCardBase>());
    EXPECT_EQ(bot.play()->getMoves(), 0);
}

TEST_F(PlayOnOfferTest, ItsCardSellsNothingWhileTheDialogIsStillComing) {
    enterLevel(Special);
    bot.lose();
    until([] { return find<PlayOnAlert>(); }, "the dialog");
    EXPECT_FALSE(sellsWhileItMoves());
}

TEST_F(PlayOnOfferTest, AFailedPaymentLeavesTheCardForAnotherTry) {
    enterLevel(Special);
    runOutOfMoves();
    setPhone("purchase", "fail");
    tapCard();
    EXPECT_FALSE(await<PayResultAlert>()->isSuccess());
    tap("Common.OK");
    awaitGone<PayResultAlert>();
    setPhone("purchase", "");
    tapCard();
    collect();
    expectFreeMoves();
}

TEST_F(PlayOnOfferTest, WhatWasPaidDuringTheLevelIsShownInTurnAndGivesTheMovesOnce) {
    enterLevel(Special);
    int expected = 0;
    // These payments come in while the board is still in play and have to wait: coins stay at 0
    // until the level is lost. Three sets of goods then show in turn, but the moves are given
    // once, 5 and not 15.
    for (IAPProductID id : {401, 402, IAPProducts::kGoldPass}) {
        deliver(id);
        expected += product(id)->getRewardCoins();
    }
    seconds(1);
    EXPECT_EQ(coins(), 0);
    bot.lose();
    until([] { return goods(); }, "the goods");
    until([this] {
        if (goods()) tapAt({5, 5});
        seconds(0.2);
        return !find<Dialog>();
    });
    expectFreeMoves();
    EXPECT_EQ(coins(), expected + GoldPassData::kCoinNumPerDay);
    EXPECT_TRUE(progress::countersHaveCaughtUp());
}

TEST_F(PlayOnOfferTest, AnOrderThatArrivesWhileAVideoIsOnItsWayDoesNotCostItsMoves) {
    enterLevel(Special);
    runOutOfMoves();
    tap("PlayOnAlert/ButtonBlue.png");
    // Lands while the video asked for above is still pending, so two sources of moves overlap.
    deliver(IAPProducts::kGoldPass);
    // By then the video has ended.
    seconds(2);
    collect();
    expectFreeMoves();
}

}
