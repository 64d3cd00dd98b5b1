/*
 * Plays levels to a loss and checks what giving up, playing on, buying coins or watching a video
 * costs in lives and coins. One fixture prepares a saved player, opens the unlocked level through
 * a bot and drives the dialogs by tapping pictures and labels. A test has to call enter first,
 * because that sets the level and puts a board on the screen. Many tests end with a restart, so
 * the lives, coins and level they compare are those that were saved.
 */
#include "app/ads/AdVideoCallback.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "data/config/DataConfig.h"
#include "data/events/LiveEventData.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/attempts/PlayOnCfg.h"
#include "data/player/attempts/PlayOnData.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "engine/controls/Menu.h"
#include "engine/controls/MenuItem.h"
#include "home/scene/MainLayerBase.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/begin/LevelStart.h"
#include "level/loss/OneShotFailAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "level/loss/QuitLevelAlert.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/scene/GameLayer.h"
#include "rewards/counters/MainCoinItem.h"
#include "store/PayResultAlert.h"
#include "store/PurchaseFlow.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/coins/CoinStoreCard.h"
#include "tests/support/Existing.h"
#include "tests/support/Game.h"
#include "tests/support/board/Bot.h"
#include "tests/support/home/PlayerSteps.h"

namespace {

using namespace progress;

constexpr const char* kPay = "PlayOnAlert/ButtonGreen.png";
constexpr const char* kWatch = "PlayOnAlert/ButtonBlue.png";

class LosingTest : public GameTest {
protected:
    // The save callback runs last in the preparation, so it can build on the difficulty and the
    // coins that are already set.
    void enter(
        int withCoins, LevelDifficulty difficulty = LevelDifficulty::Normal,
        const std::function<void()>& save = [] {}) {
        prepare([&] {
            reach(difficulty);
            setCoins(withCoins);
            save();
        });
        start();
        level = player()->getUnlockedLevelID();
        // The bot opens the board without taking a life, so the price of entry is paid here: five
        // lives become four. Tests that expect 4 at the end therefore mean that this life was not
        // given back, and 5 means that it was.
        player()->getLivesData()->use();
        bot.open(level);
    }

    void runOutOfMoves() {
        bot.lose();
        await<PlayOnAlert>();
    }

    // Through all warnings.
    template <class Dialog> void insist(const std::string& button) {
        // Taps until the dialog is gone, so a test need not know how many warnings there are. The
        // pause is needed because a tap that follows another too quickly does not count.
        while (find<Dialog>()) {
            tap(button);
            seconds(0.6);
        }
    }

    int movesAfterPlayingOn() {
        // The dialog has to go and the board has to be ready for a move before the count is read.
        // After a level that ran out of moves, the count is just what playing on has granted.
        awaitGone<PlayOnAlert>();
        bot.awaitTurn();
        return bot.play()->getMoves();
    }

    void expectAfterRestart(int lives, int withCoins) {
        // Checked before the restart, while the running game can still show a counter that lags
        // behind its real value.
        EXPECT_TRUE(countersHaveCaughtUp());
        restart();
        EXPECT_EQ(player()->getLivesData()->getNumReal(), lives);
        EXPECT_EQ(player()->getCoinData()->getRealValue(), withCoins);
        // No way of losing may unlock the next level.
        EXPECT_EQ(player()->getUnlockedLevelID(), level);
    }

    Bot bot{*this};
    // Set by enter, and compared with the unlocked level after a restart.
    int level = 0;
};

// Lives go from five to four on entry and to three with the retry. Giving up the second time takes
// no further life, and the coins stay untouched.
TEST_F(LosingTest, GivingUpCostsTheLifeAndARetryAnother) {
    enter(1000);
    runOutOfMoves();
    pressBack();
    insist<PlayOnAlert>("Close0.webp");
    await<LevelBeginAlert>();
    draw("Level.Retry");
    tap("Button5.webp");
    awaitGone<LevelBeginAlert>();
    await<GameLayer>();

    runOutOfMoves();
    insist<PlayOnAlert>("Close0.webp");
    await<LevelBeginAlert>();
    pressBack();
    await<MainLayerBase>();
    expectAfterRestart(3, 1000);
}

// The first offer costs 900 and the second 1400, so 3000 coins end as 700. A second tap that paid
// again would leave less.
TEST_F(LosingTest, PlayingOnGrowsDearerAndIsPaidOnceForTwoTaps) {
    enter(3000);
    for (int time = 0; time < 2; ++time) {
        runOutOfMoves();
        // A video can pay only for the first offer of an attempt.
        EXPECT_EQ(existing(find<PlayOnAlert>())->isVideoMode(), time == 0);
        // The place is taken before the first tap, so the second tap lands there even if the
        // button has already gone.
        const Vec2 pay = middleOf(onScreen::findButton(kPay));
        tapAt(pay);
        tapAt(pay);
        EXPECT_EQ(movesAfterPlayingOn(), 5);
    }
    expectAfterRestart(4, 3000 - 900 - 1400);
}

// Its last move clears a window, and not the level.
TEST_F(LosingTest, ALevelOfTwoWindowsWaitsForThePlayersAnswerBetweenThem) {
    // The first window is columns 0 to 3 and the second columns 11 to 14. Swapping columns 3 and 2
    // of the top row turns r r g r into r r r g, a match that uses up the single move.
    const auto lose = [&] {
        bot.open("r r g r # # # # # # # B r g b\n"
                 "g B b g # # # # # # # r g b g",
                 {.goals = {"8,2"}, .moves = 1, .checkPoints = {"0,0", "0,11"}});
        // The next offer brings bombs, too.
        bot.play()->playOn(DataConfig::sharedInstance()->getPlayOnCfg()->getPlayOnItemByNum(1), false);
        bot.swap({0, 3}, {0, 2});
        await<PlayOnAlert>();
    };
    enter(0);
    lose();
    tap(kPay);
    await<CoinStoreAlert>();
    // Leaves time for a dialog that would wrongly come back over the store, or for a board that
    // would wrongly move on to its second window.
    seconds(3);
    EXPECT_FALSE(find<PlayOnAlert>());
    pressBack();
    // Belongs to the board of the first loss. The second loss opens another board, so this pointer
    // is not used after it.
    const TilePage* board = bot.page()->getTilePage();
    EXPECT_EQ(board->getCurrentCheckPointIndex(), 0);
    // The helper has already played on once, so this is the second offer, at 1400 coins and not
    // 900.
    setCoins(1400);
    tap(kPay);
    EXPECT_EQ(movesAfterPlayingOn(), 5);
    EXPECT_EQ(board->getCurrentCheckPointIndex(), 1);
    seconds(1);
    for (BombType bomb : {BombType::Row, BombType::Column}) {
        // Stops the test if the bomb is missing, because the next line takes the front of the same
        // list.
        ASSERT_EQ(board->getAllUnlockBomb(bomb).size(), 1u);
        // The bombs must lie in the second window. In the first one, which is done, the player
        // could not use them.
        EXPECT_TRUE(board->isTileActive(board->getAllUnlockBomb(bomb).front()->getTilePos()));
    }

    lose();
    while (find<PlayOnAlert>()) tap("Close0.webp");
    // Once refused, the offer must stay away, so the test waits before it looks again.
    seconds(4);
    EXPECT_FALSE(find<PlayOnAlert>());
}

// Leaving the store without buying must lead back to the offer, and a purchase must then be enough
// to accept it.
TEST_F(LosingTest, MissingCoinsAreBoughtWithoutLosingTheLevel) {
    enter(0);
    runOutOfMoves();
    tap(kPay);
    await<CoinStoreAlert>();
    pressBack();
    awaitGone<CoinStoreAlert>();

    tap(kPay);
    await<CoinStoreAlert>();
    // The special offer costs the same.
    for (MenuItem* button : onScreen::buttons()) {
        // The card is two parents above its button. For other buttons the cast gives null, and
        // they are passed over.
        const auto* card = dynamic_cast<CoinStoreCard*>(button->getParent()->getParent());
        if (card && card->getProduct() && card->getProduct()->getID() == IAPProducts::kSpecialCoins.first) tap(button);
    }
    tap("Common.OK");
    awaitGone<PayResultAlert>();
    tap(kPay);
    EXPECT_EQ(movesAfterPlayingOn(), 5);
    // The pack brings 1000 coins and playing on takes 900 of them, which leaves 100.
    expectAfterRestart(4, 100);
}

TEST_F(LosingTest, CoinsOfALateOrderFlyToTheCounterThatThePlayerSees) {
    enter(0);
    runOutOfMoves();
    PurchaseFlow::buy(IAPManager::sharedInstance()->getProduct(IAPProducts::kSpecialCoins.first), TAPayScene{});
    tap("Common.OK");
    // The coins have to appear first. Otherwise the next wait would end at once, with no position
    // recorded.
    until([] { return onScreen::find("RewardsAlert/Icon30.png"); }, "the coins");
    Vec2 lastSeen;
    until([&] {
        const Node* coin = onScreen::find("RewardsAlert/Icon30.png");
        // Keeps the position from the last look at which a coin was still there, which is where
        // its flight ended.
        if (coin) lastSeen = middleOf(coin);
        return !coin;
    });
    EXPECT_TRUE(find<MainCoinItem>()->containsWorldPoint(lastSeen));
}

TEST_F(LosingTest, OnlyAVideoThatWasWatchedPaysForMoreMoves) {
    enter(1000);
    runOutOfMoves();
    // Each of these ends must leave the offer open, so that the player can try again.
    for (const char* end : {"refuse", "fail", "close", "silent"}) {
        setPhone("video", end);
        tap(kWatch);
        seconds(6);
        ASSERT_TRUE(find<PlayOnAlert>()) << end;
    }
    setPhone("video", "");
    tap(kWatch);
    EXPECT_EQ(movesAfterPlayingOn(), 5);
    // Five videos were started, and only the last one counts.
    EXPECT_EQ(player()->getPlayOnData()->getVideoWatchedNum(), 1);
    expectAfterRestart(4, 1000);
}

TEST_F(LosingTest, AVideoThatReportsAfterCoinsWerePaidAddsNothing) {
    enter(1000);
    runOutOfMoves();
    tap(kPay);
    // The report comes right after the payment. The five moves must come from the coins alone, and
    // the video must not be counted.
    AdVideoCallback::adVideoCompleted({});
    EXPECT_EQ(movesAfterPlayingOn(), 5);
    EXPECT_EQ(player()->getPlayOnData()->getVideoWatchedNum(), 0);
}

TEST_F(LosingTest, AVideoThatReportsOnTheWayBackFromTheStoreWaitsForTheDialog) {
    enter(0);
    runOutOfMoves();
    tap(kPay);
    await<CoinStoreAlert>();
    pressBack();
    // Ends at the first sight of the dialog, so the report arrives while it is still coming back.
    // Without coins, only the video can bring the five moves.
    until([] { return find<PlayOnAlert>(); }, "the way back");
    AdVideoCallback::adVideoCompleted({});
    EXPECT_EQ(movesAfterPlayingOn(), 5);
    EXPECT_EQ(player()->getPlayOnData()->getVideoWatchedNum(), 1);
}

TEST_F(LosingTest, WhoKeepsFailingGetsMoreForTheCoins) {
    enter(1000, LevelDifficulty::Normal, [] {
        player()->getABTestData()->setExtraPlayOn(ABTestTag::ExtraPlayOn);
        // The failures are recorded before the level is opened, so its first offer already takes
        // them into account.
        for (int failure = 0; failure < 7; ++failure) player()->getLevelBeginData()->failCurrentLevel(playWithEvents());
    });
    bot.lose();
    until([] { return find<PlayOnAlert>(); });
    seconds(1);
    draw("Level.ExtraMoves");
    // This early tap on the place of the button must not pay, so the coins are still 1000. The
    // later tap pays and brings 15 moves instead of 5.
    tapAt(middleOf(onScreen::findButton(kPay)));
    EXPECT_EQ(player()->getCoinData()->getRealValue(), 1000);

    await<PlayOnAlert>();
    tap(kPay);
    EXPECT_EQ(movesAfterPlayingOn(), 15);
}

TEST_F(LosingTest, QuittingIsAskedAboutAndCostsTheLife) {
    enter(1000);
    // A move has to be made first, because leaving before any move counts costs nothing.
    bot.move();
    bot.awaitTurn();
    bot.scene()->exitButtonAction();
    tap("Common.Button.Continue");
    awaitGone<QuitLevelAlert>();
    // After Continue, the board must take moves again.
    EXPECT_TRUE(bot.move());
    bot.awaitTurn();

    bot.scene()->exitButtonAction();
    await<QuitLevelAlert>();
    insist<QuitLevelAlert>("Common.Button.Quit");
    await<LevelBeginAlert>();
    tap("Close0.webp");
    await<MainLayerBase>();
    expectAfterRestart(4, 1000);
}

TEST_F(LosingTest, LeavingWhileTheFirstSwapIsStillOnItsWayCostsNothing) {
    enter(1000, LevelDifficulty::Normal, [] {
        startStreak(2);
        joinDungeonQuest();
    });
    bot.play()->getLiveEventData()->setQuestRound(player()->getDungeonQuestData()->getQuestRound());
    bot.move();
    frames(3);
    // Guards the moment under test. Had the swap already counted as a move, leaving would cost a
    // life and the checks below would mean something else.
    ASSERT_FALSE(bot.play()->isUserMoved());
    pressBack();
    await<MainLayerBase>();
    EXPECT_EQ(player()->getStreakWinChallenge()->getStage(), 2);
    EXPECT_TRUE(player()->getDungeonQuestData()->isOpenAndChallenging());
    // The life taken on entry is given back, so four become five again.
    expectAfterRestart(5, 1000);
}

TEST_F(LosingTest, WhoHasNoLifeLeftIsNotOfferedARetry) {
    enter(1000);
    // One life went on entry and four go here, which leaves none of the five.
    for (int life = 0; life < 4; ++life) player()->getLivesData()->use();
    runOutOfMoves();
    insist<PlayOnAlert>("Close0.webp");
    EXPECT_FALSE(find<LevelBeginAlert>());
    await<MainLayerBase>();
    expectAfterRestart(0, 1000);
}

TEST_F(LosingTest, ALostOneShotLevelIsAnOrdinaryOneFromThenOn) {
    enter(1000, LevelDifficulty::OneShot);
    runOutOfMoves();
    insist<PlayOnAlert>("Close3.webp");
    await<OneShotFailAlert>();
    tap("Common.Button.Continue");
    await<MainLayerBase>();
    expectAfterRestart(4, 1000);
    // The unlocked level is still the same one, but it is no longer shown as a one-shot level.
    EXPECT_EQ(player()->getUnlockedLevel()->getDisplayDifficulty(), LevelDifficulty::Normal);
}

}
