/*
 * Covers the way into a level from its begin dialog: choosing and paying boosters, videos, running
 * events, the lives store and the record that is sent when a try ends. Most cases call open(),
 * which prepares a player and shows the dialog on an empty scene, and then tap their way into the
 * game, where the bot makes the moves. Lives and boosters are paid with the first move, so a case
 * that checks the stock moves first and often restarts to read what was saved. LevelRecordTest
 * starts inside a running level, and WithoutLivesTest starts at the store for lives.
 */
#include "app/ads/AdVideoCallback.h"
#include "data/events/LiveEventData.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "desktop/SamplePlayer.h"
#include "engine/scene/Scene.h"
#include "events/collect/MysteryDetailBubble.h"
#include "events/streak/RoyalGiftAlert.h"
#include "guide/RoomGuideLayer.h"
#include "home/items/MainPlayItem.h"
#include "level/LivesStoreAlert.h"
#include "level/PropAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/begin/LevelBeginCard.h"
#include "level/begin/LevelStreakWinNode.h"
#include "level/begin/PropMenuItem.h"
#include "level/begin/VideoPropLayer.h"
#include "level/loss/PlayOnAlert.h"
#include "level/loss/QuitLevelAlert.h"
#include "level/success/LevelSuccessAlert.h"
#include "puzzle/model/play/Booster.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Level.h"
#include "puzzle/scene/GameLayer.h"
#include "rewards/RewardsAlert.h"
#include "rewards/flights/RewardFlight.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"
#include "tests/support/board/Bot.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/home/PlayerSteps.h"

namespace {

using namespace progress;

// The two play buttons are told apart by their images: this one starts the level directly, the
// other one after a video.
constexpr const char* kPlay = "Button5.webp";
constexpr const char* kPlayWithVideo = "Button4.webp";

class BeginningTest : public GameTest {
protected:
    void open(
        const std::function<void()>& save = [] {}, LevelDifficulty difficulty = LevelDifficulty::Normal) {
        // The caller's save runs last, so it can replace what is set here, such as the 1000 coins.
        prepare([&] {
            reach(difficulty);
            setCoins(1000);
            // From the second try on, a video is offered for every level.
            player()->getLevelBeginData()->challegeCurrentLevel(playWithEvents());
            save();
        });
        start();
        // The empty scene stands in for home, so no greeting or queued task gets in the way of the
        // dialog.
        Scene* scene = showEmptyScene(*this);
        LevelBeginAlert::create(player()->getUnlockedLevel(), LevelBeginTag::Begin)->showInNode(scene);
        await<LevelBeginAlert>();
    }

    // Expects the booster buttons in the order of their IDs, which start at 1, so ID 3 is found at
    // index 2.
    static PropMenuItem* button(PropID id) { return onScreen::all<PropMenuItem>().at(static_cast<int>(id) - 1); }
    static int stock(PropID id) { return player()->getProp(id)->getNum(); }
    static int lives() { return player()->getLivesData()->getNumReal(); }
    static int coins() { return player()->getCoinData()->getRealValue(); }

    void collectRewards() {
        await<RewardsAlert>();
        // Taps near the corner of the screen, away from the dialog's content, to collect.
        tapAt({30, 30});
        awaitGone<RewardsAlert>();
    }

    Bot bot{*this};
};

using BeginningAtHomeTest = HomeTest;

TEST_F(BeginningAtHomeTest, TheHomeButtonLeadsIntoTheLevelForOneLife) {
    prepare([] { reach(LevelDifficulty::Normal); });
    startAtHome();
    tap<MainPlayItem>();
    await<LevelBeginAlert>();
    ASSERT_TRUE(shows(kPlayWithVideo)) << "also at the first try";
    // The place is kept before the first tap, since the button may be gone when the second one
    // lands.
    const Vec2 play = middleOf(onScreen::findButton(kPlay));
    tapAt(play);
    tapAt(play);
    // A double tap and the back key in the same moment must still lead into the level once and
    // cost one life.
    pressBack();

    await<GameLayer>();
    Bot bot(*this);
    bot.move();
    bot.awaitTurn();
    EXPECT_EQ(bot.play()->getLevelID(), player()->getUnlockedLevelID());
    // Checks the saved state: of five lives, four are left after the first move.
    restart();
    EXPECT_EQ(player()->getLivesData()->getNumReal(), 4);
}

TEST_F(BeginningTest, ChosenBoostersArePaidWithTheFirstMoveUnlessUnlimited) {
    open([] {
        for (PropID id : {PropID::BoosterRowCol, PropID::BoosterBomb, PropID::BoosterRainbow})
            player()->getProp(id)->reward(2);
        player()->getProp(PropID::BoosterRainbow)->rewardUnlimited(600);
    });
    const int before[] = {stock(PropID::BoosterRowCol), stock(PropID::BoosterBomb), stock(PropID::BoosterRainbow)};
    // The bomb is tapped twice, which chooses it and takes it back. Two boosters remain, and just
    // the row and column booster is paid from the stock, because the rainbow is unlimited.
    for (PropID id : {PropID::BoosterRowCol, PropID::BoosterBomb, PropID::BoosterBomb, PropID::BoosterRainbow})
        tap(button(id));
    tap(kPlay);

    await<GameLayer>();
    EXPECT_EQ(bot.play()->getUsedBooster().size(), 2u);
    // The stock is charged with the first move and not on entering the level, so a move is needed
    // before the restart.
    bot.move();
    bot.awaitTurn();
    restart();
    EXPECT_EQ(stock(PropID::BoosterRowCol), before[0] - 1);
    EXPECT_EQ(stock(PropID::BoosterBomb), before[1]);
    EXPECT_EQ(stock(PropID::BoosterRainbow), before[2]);
}

TEST_F(BeginningTest, ABoosterThatRunsOutWhileTheDialogIsOpenIsNoLongerChosen) {
    open(
        [] {
            player()->getProp(PropID::BoosterBomb)->rewardUnlimited(600);
            player()->getProp(PropID::Multiplier)->rewardUnlimited(600);
        },
        LevelDifficulty::SuperHard);
    // Chosen without a tap, because its unlimited time is running.
    EXPECT_TRUE(button(PropID::BoosterBomb)->isPropSelected());
    EXPECT_EQ(existing(find<LevelBeginCard>())->getStyle(), LevelBeginCard::Style::HardDouble);
    seconds(1);
    tap("LevelBeginAlert/Card/HelpOrange.png");
    seconds(0.3);
    EXPECT_TRUE(shows("A win counts 6 times in all events!"));
    draw("LevelBegin.Detail");

    // As long as the time granted above, so both unlimited items run out while the dialog stays
    // open.
    stayAway(600);
    seconds(1.1);
    EXPECT_FALSE(button(PropID::BoosterBomb)->isPropSelected());
    EXPECT_NE(existing(find<LevelBeginCard>())->getStyle(), LevelBeginCard::Style::HardDouble);
}

TEST_F(BeginningTest, ALockedBoosterTellsItsLevel) {
    // Starts without preparing a player, since open() would bring the player to a level of the
    // wanted difficulty, where the boosters may be unlocked already.
    start();
    Scene* scene = showEmptyScene(*this);
    LevelBeginAlert::create(player()->getUnlockedLevel(), LevelBeginTag::Begin)->showInNode(scene);
    await<LevelBeginAlert>();
    const auto hint = [](PropID id) {
        return "Unlocks at level " + std::to_string(player()->getProp(id)->getUnlcokLevel());
    };

    for (PropID id : {PropID::BoosterRowCol, PropID::BoosterRainbow}) {
        tap(button(id));
        seconds(0.5);
        EXPECT_TRUE(shows(hint(id)));
        EXPECT_FALSE(button(id)->isPropSelected());
    }
    draw("LevelBegin.Locked");
    // A second tap on the same button hides its hint again.
    tap(button(PropID::BoosterRainbow));
    seconds(0.3);
    EXPECT_FALSE(shows(hint(PropID::BoosterRainbow)));
}

TEST_F(BeginningTest, AMissingBoosterIsBoughtAndThenChosen) {
    open([] {
        // use() returns false once nothing is left, which ends the loop with an empty stock.
        while (player()->getProp(PropID::BoosterRowCol)->use()) {
        }
        setCoins(5000);
    });
    tap(button(PropID::BoosterRowCol));
    await<PropAlert>();
    tap("PropAlert/Coin.png");
    awaitGone<PropAlert>();
    await<LevelBeginAlert>();
    // The stock was empty, so a purchase brings three.
    EXPECT_EQ(stock(PropID::BoosterRowCol), 3);
    // Buying does not choose the booster, so it needs another tap.
    tap(button(PropID::BoosterRowCol));
    EXPECT_TRUE(button(PropID::BoosterRowCol)->isPropSelected());
}

TEST_F(BeginningTest, ThePlayCountsForTheRunningEvents) {
    // Joins every event before the dialog opens, because the game takes over those that are
    // running when the level starts.
    open(
        [] {
            startStreak(2);
            joinRace();
            joinDungeonQuest();
            startTreasureCollect();
        },
        LevelDifficulty::Hard);
    tap<LevelStreakWinNode>();
    await<RoyalGiftAlert>();
    tap("Common.Button.PlayMin");
    awaitGone<RoyalGiftAlert>();
    tap(kPlay);

    await<GameLayer>();
    const LiveEventData* events = bot.play()->getLiveEventData();
    EXPECT_EQ(events->getMultiplyNum(), 2);
    // Each event that was joined must have reached the game's own data.
    EXPECT_TRUE(events->getTreasureCollect() && events->getRaceRound() && events->getQuestRound());
    EXPECT_TRUE(bot.play()->getStreakWinStageCfg());
}

TEST_F(BeginningTest, TheFirstOneShotLevelIsExplainedBeforeItCanBePlayed) {
    open([] { startTreasureCollect(); }, LevelDifficulty::OneShot);
    await<RoomGuideLayer>();
    // The back key must not close the dialog under the guide, which is checked once the guide is
    // gone.
    pressBack();
    int step = 0;
    // Taps the guide away step by step. After 20 steps the loop gives up, and the checks below
    // decide.
    while (find<RoomGuideLayer>() && step < 20) {
        seconds(3);
        if (++step <= 2) draw("LevelBegin.Guide" + std::to_string(step));
        tapAt({20, 20});
        seconds(1);
    }
    ASSERT_TRUE(find<LevelBeginAlert>());
    EXPECT_FALSE(find<MysteryDetailBubble>());
    tap(kPlay);
    await<GameLayer>();
    // Having seen the guide once is enough, so it will not come again.
    EXPECT_FALSE(player()->getOneShotData()->needGuide());
}

TEST_F(BeginningTest, AVideoAddsABoosterThatCostsNoStock) {
    open([] { player()->getProp(PropID::BoosterBomb)->reward(1); });
    // Read after open(), so the bomb given there is already counted.
    const int bombs = stock(PropID::BoosterBomb);
    tap(button(PropID::BoosterBomb));
    tap(kPlayWithVideo);
    await<VideoPropLayer>();
    // A second report for the same video, next to the phone's own. It must not add another
    // booster.
    AdVideoCallback::adVideoCompleted({});
    seconds(2.4);
    EXPECT_EQ(onScreen::all<VideoPropLayer>().size(), 1u) << "though the video has reported twice";
    draw("LevelBegin.VideoBooster");
    // The level is already on its way, and the back key must not stop it.
    pressBack();

    await<GameLayer>();
    const RefVector<Booster>& boosters = bot.play()->getUsedBooster();
    // One booster comes from the video and one from the player's choice. The one from the video is
    // first in the list and cannot be consumed, so the stock falls by a single bomb.
    ASSERT_EQ(boosters.size(), 2u);
    EXPECT_FALSE(boosters.front()->getIsConsumable());
    bot.move();
    bot.awaitTurn();
    EXPECT_EQ(stock(PropID::BoosterBomb), bombs - 1);
    EXPECT_EQ(lives(), 4);
    EXPECT_EQ(player()->getLevelBeginData()->getTodayVideoNum(), 1);
}

TEST_F(BeginningTest, AVideoThatGoesWrongTakesNothingAndLeavesAWayOut) {
    for (const char* end : {"refuse", "fail", "close", "silent"}) {
        SCOPED_TRACE(end);
        // Each way to fail gets a new player, so nothing is carried over from the one before.
        startOver();
        open();
        setPhone("video", end);
        tap(kPlayWithVideo);
        seconds(6);
        EXPECT_FALSE(find<VideoPropLayer>());
        // The dialog must still react to the back key after the video has failed, including the
        // case in which no answer comes.
        pressBack();
        awaitGone<LevelBeginAlert>();
        EXPECT_EQ(lives(), 5);
        EXPECT_EQ(player()->getLevelBeginData()->getTodayVideoNum(), 0);
    }
}

// What the analytics service hears of a try with one booster from the stock and one that is unlimited.
class LevelRecordTest : public BeginningTest {
protected:
    void SetUp() override {
        open([] {
            player()->getProp(PropID::BoosterRowCol)->reward(1);
            player()->getProp(PropID::BoosterRainbow)->rewardUnlimited(600);
        });
        tap(button(PropID::BoosterRowCol));
        tap(kPlay);
        await<GameLayer>();
        bot.awaitTurn();
        // Fetched while the level runs and held by reference, because the record is compared after
        // the level's scene may have gone.
        play = bot.play();
    }

    // The uses of the three hammers; how often the player has played on, how for free, the offers, the free ones among
    // them and the coins paid; and how it has ended.
    void expectRecord(const std::string& hammers, const std::string& playOns, int end, int levelsWon) {
        // Takes refreshes, coins and level from the state at the time of the call, so it must be
        // called after the result is settled. For level 41 the last number is 42 after a win and
        // 41 otherwise.
        std::ostringstream expected;
        expected << "[analytics] levelEnd 1 " << play->getLevelID() << " 0 1 0 2 " << hammers << ' ' << playOns << ' '
                 << end << " 0 0 " << play->getRefreshNum() << ' '
                 << static_cast<int>(play->getLevel()->getABTestLevel()) << ' ' << coins() << ' '
                 << play->getLevelID() + levelsWon;
        std::vector<std::string> records = takePhoneLines();
        std::erase_if(records, [](const std::string& line) { return !line.starts_with("[analytics] levelEnd"); });
        // Compares the whole list with a single record, so a try that is reported twice fails as
        // well.
        EXPECT_EQ(records, std::vector{expected.str()});
    }

    RefPtr<GameData> play;
};

TEST_F(LevelRecordTest, OfAWinHasItsHammersAndTheCoinsAndTheLevelThatItHasBrought) {
    bot.useHammer(PropID::HammerCross, bot.randomCell());
    bot.winQuickly();
    // Taps on every check until the result shows. The comma runs the tap first and returns the
    // outcome of the search.
    until([&] { return tapAt({430, 470}), find<LevelSuccessAlert>(); }, "the result");
    // The player started with 1000 coins, so the win must have added some before the record is
    // compared.
    EXPECT_GT(coins(), 1000);
    expectRecord("0 1 0", "0 0 0 0 0", 1, 1);
}

TEST_F(LevelRecordTest, OfALossHasItsOffersToPlayOn) {
    // Takes two offers, one with each button, and gives up the third below. The record therefore
    // counts three offers and 900 coins paid.
    for (const char* payment : {"PlayOnAlert/ButtonBlue.png", "PlayOnAlert/ButtonGreen.png"}) {
        bot.lose();
        tap(payment);
        awaitGone<PlayOnAlert>();
    }
    bot.lose();
    await<PlayOnAlert>()->giveUp();
    await<LevelBeginAlert>();
    expectRecord("0 0 0", "1 2 3 1 900", 2, 0);
}

TEST_F(LevelRecordTest, OfALevelThatIsLeftBeforeTheFirstMove) {
    // No move has been made, so the back key leads home without a question. The record ends with
    // the same code as a level that is quit later.
    pressBack();
    await<MainLayerBase>();
    expectRecord("0 0 0", "0 0 0 0 0", 3, 0);
}

TEST_F(LevelRecordTest, OfALevelThatIsQuit) {
    bot.move();
    bot.awaitTurn();
    pressBack();
    // Quitting may ask more than once, so the button is tapped every second until the question is
    // gone.
    for (await<QuitLevelAlert>(); find<QuitLevelAlert>(); seconds(1)) tap("Common.Button.Quit");
    expectRecord("0 0 0", "0 0 0 0 0", 3, 0);
}

// Begins each case with no lives, where the play button opens the lives store instead of the
// level.
class WithoutLivesTest : public BeginningTest {
protected:
    void openLivesStore(int coins) {
        // Copies the parameter, which hides the fixture's function of the same name inside this
        // method.
        open([=] {
            setLives(0);
            setCoins(coins);
        });
        tap(kPlay);
        await<LivesStoreAlert>();
    }

    void playNow() {
        tap("Common.Button.PlayNow");
        awaitGone<LivesStoreAlert>();
        tap(kPlay);
        await<GameLayer>();
        EXPECT_TRUE(countersHaveCaughtUp());
        // The move spends a life and the restart reads the saved state, so a full set of five
        // shows up as four afterwards.
        bot.move();
        bot.awaitTurn();
        restart();
    }
};

TEST_F(WithoutLivesTest, CoinsRefillThemOnce) {
    // Enough for two refills at 900 each. One charge leaves 1100 coins, and a second one through
    // the double tap would leave 200.
    openLivesStore(2000);
    const Vec2 refill = middleOf(onScreen::findButton("LivesStore.Refill"));
    tapAt(refill);
    tapAt(refill);
    playNow();
    EXPECT_EQ(coins(), 1100);
    EXPECT_EQ(lives(), 4);
}

TEST_F(WithoutLivesTest, MissingCoinsAreBoughtOnTheWay) {
    openLivesStore(0);
    tap("LivesStore.Refill");
    await<CoinStoreAlert>();
    tap("$0.99");
    tap("Common.OK");
    seconds(0.55);
    EXPECT_TRUE(shows("RewardsAlert/Icon30.png"));
    EXPECT_FALSE(shows("Store.Result.Success"));
    awaitGone<PayResultAlert>();
    // The purchase has brought coins but no lives, so the refill must be asked for again. Of 1000
    // coins bought, 100 remain after it.
    tap("LivesStore.Refill");
    playNow();
    EXPECT_EQ(coins(), 100);
    EXPECT_EQ(lives(), 4);
}

TEST_F(WithoutLivesTest, AVideoGivesOneAndNoBooster) {
    openLivesStore(0);
    // None of these endings may give a life. The same store stays open for all three, so it must
    // offer the video again after each failure.
    for (const char* end : {"refuse", "fail", "close"}) {
        setPhone("video", end);
        tap("Common.Free");
        seconds(3);
    }
    EXPECT_EQ(lives(), 0);

    setPhone("video", "");
    tap("Common.Free");
    collectRewards();
    await<LivesStoreAlert>();
    EXPECT_TRUE(countersHaveCaughtUp());
    pressBack();
    await<LevelBeginAlert>();
    seconds(1);
    // The video was watched for a life, so the begin dialog must not take it for the one that adds
    // a booster.
    EXPECT_FALSE(find<VideoPropLayer>());
    // Kills the app instead of quitting it, so the life and the count of watched videos must have
    // been saved already.
    kill();
    start();
    EXPECT_EQ(lives(), 1);
    EXPECT_EQ(player()->getVideoData()->getLivesStoreWatched(), 1);
}

TEST_F(WithoutLivesTest, MoneyBuysATimeWithoutALimit) {
    openLivesStore(0);
    setPhone("purchase", "fail");
    tap("$1.99");
    EXPECT_FALSE(await<PayResultAlert>()->isSuccess());
    tap("Common.OK");
    // Back in the store after the failed payment, the same offer has to work at the second try.
    awaitGone<PayResultAlert>();

    setPhone("purchase", "");
    tap("$1.99");
    collectRewards();
    // It fills the lives too, and so the store does not come back.
    EXPECT_FALSE(find<LivesStoreAlert>());
    EXPECT_TRUE(countersHaveCaughtUp());
    kill();
    start();
    EXPECT_TRUE(player()->getLivesData()->isInUnlimitedReal());
}

TEST_F(WithoutLivesTest, TheRefillIsOfferedAgainWheneverLivesAreMissing) {
    // Exactly the price of one refill, so the coins are gone when the button comes back.
    openLivesStore(900);
    tap("LivesStore.Refill");
    EXPECT_FALSE(shows("LivesStore.Refill"));
    // Takes a life away while the store is open. When a video then reports that it is ready, the
    // store must show the refill again and not the button to play.
    setLives(4);
    AdVideoCallback::adVideoDidCache({});
    seconds(0.2);
    EXPECT_TRUE(shows("LivesStore.Refill"));
    EXPECT_FALSE(shows("Common.Button.PlayNow"));
}

}
