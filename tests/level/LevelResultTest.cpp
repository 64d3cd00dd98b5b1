/*
 * Wins levels and checks what follows: the success dialog, its video multiplier, gifts, the piggy
 * bank and new props, and that each payment arrives once and survives a restart. kDialogs lists
 * the dialogs for EveryDialog. Winning prepares a save, wins the next level and keeps its play, so
 * that tests can compare the player's coins with the reward of that play. The coins a player owns
 * are booked before the counter on screen shows them, so the tests look at both values. PropOffer
 * and LevelTutorial cover buying a hammer and the first tutorials.
 */
#include "app/ads/AdVideoCallback.h"
#include "data/offers/NewUserGift.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/Prop.h"
#include "data/player/ads/AdData.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/MoneyData.h"
#include "guide/LevelGuideLayer.h"
#include "home/scene/MainLayerBase.h"
#include "level/LevelGoalAlert.h"
#include "level/PropAlert.h"
#include "level/success/CoinMultiplier.h"
#include "level/success/LevelCompleteAlert.h"
#include "level/success/LevelSuccessAlert.h"
#include "level/success/NewUserGiftRewardLayer.h"
#include "puzzle/scene/ToolLayer.h"
#include "puzzle/scene/ToolMenuItem.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/piggy/PiggyBankCoinBubble.h"
#include "store/piggy/PiggyBankCollectAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"
#include "tests/support/board/LevelTest.h"
#include "tests/support/home/PlayerSteps.h"
#include "tests/support/pictures/LostSkeleton.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/home/MainSceneType.h"
#include "ui/home/MainSource.h"
#include "ui/places/Places.h"

namespace {
using progress::player;

// A tap here hits no button and serves to move a dialog on.
const Vec2 kSomewhere{430, 470};

// The amount owned, which can be ahead of the counter that getDisplayValue reports while coins are
// still flying.
int coins() { return player()->getCoinData()->getCoinsReal(); }
// Reads the unlocked level at the time of the call. After a win that is already the following
// level.
GameData* nextPlay() { return GameData::create(player()->getUnlockedLevelID(), nullptr); }

// Switches the gifts for new players off, so that a test about coins is not joined by a gift.
void reachWithoutGifts(LevelDifficulty difficulty) {
    progress::reach(difficulty);
    player()->getABTestData()->setIsNewGiftEnable(false);
}

// The counterpart of reachWithoutGifts: introductions are skipped, but the gifts are on.
void beNew(int level) {
    sample::reachLevel(level);
    sample::skipIntroductions();
    player()->getABTestData()->setIsNewGiftEnable(true);
}

void withoutVideos(Game& game) { game.setPhone("video", "none"); }

auto success() { return LevelSuccessAlert::create(nextPlay()); }

// Turns a prop and a tag into a function without parameters, which a row can take as its create
// step.
template <PropID id, PropTag tag> auto prop() { return PropAlert::create(player()->getProp(id), tag, nullptr); }

// For dialogs that leave by themselves within two seconds. It must stay above kDialogs, since
// objects of one file are initialized in their order and the table uses it.
const Way kWaiting("waiting", [](Game& game) { game.seconds(2); });

// Several rows share success and differ in the save and the steps before it: with or without a
// video, after a OneShot level, or with a gift waiting. Tapping the gift must not close the
// dialog, while a tap beside it must.
const EveryDialog kDialogs("LevelResultDialogs",
                           {
                               {.name = "Goals",
                                .save = [] { sample::reachLevel(13); },
                                .create = [] { return LevelGoalAlert::create(nextPlay()); },
                                .leftBy = {kWaiting}},
                               {.name = "Cheer",
                                .create = [] { return LevelCompleteAlert::create(nullptr); },
                                .leftBy = {kWaiting, Way::tapOutside}},
                               {.name = "Success",
                                .save = [] { reachWithoutGifts(LevelDifficulty::Normal); },
                                .phone = withoutVideos,
                                .create = success,
                                .settles = 0.5,
                                .leftBy = {Way::tapOutside, Way::backKey}},
                               {.name = "SuccessWithVideo",
                                .save = [] { reachWithoutGifts(LevelDifficulty::Hard); },
                                .before = [](Game& game) { game.seconds(2); },
                                .create = success,
                                .watch = "Common.Button.Claim2",
                                .leftBy = {Way::tapOutside}},
                               {.name = "SuccessOfOneShot",
                                .save = [] { reachWithoutGifts(LevelDifficulty::OneShot); },
                                .create = success,
                                .settles = 0.5,
                                .leftBy = {Way::backKey}},
                               {.name = "SuccessWithGift",
                                .save = [] { beNew(1); },
                                .before =
                                    [](Game&) {
                                        player()->getSnowItemData()->forceToOpen();
                                        player()->setLastMainSceneType(MainSceneType::SnowRoom);
                                    },
                                .create = success,
                                .settles = 0.5,
                                .leftBy = {Way::tapOutside},
                                .notLeftBy = {"LevelSuccessAlert/Gift.png"}},
                               {.name = "SuccessOfTreasureChallenge",
                                .save = [] { sample::become(SamplePlayer::Veteran); },
                                .create =
                                    [] {
                                        return LevelSuccessAlert::create(GameData::create(
                                            Level::create(101, LevelScene::TreasureChallenge), nullptr));
                                    },
                                .settles = 0.5,
                                .leftBy = {Way::tapOutside}},
                               {.name = "PiggyBank",
                                .save = [] { sample::become(SamplePlayer::Regular); },
                                .before = [](Game&) { player()->getPiggyBankData()->checkOpen(); },
                                .create = [] { return PiggyBankCollectAlert::create(nextPlay()); },
                                .leftBy = {kWaiting}},
                               {.name = "PropOffer",
                                .create = prop<PropID::BoosterRainbow, PropTag::Buy>,
                                .leftBy = {"Close0.webp", Way::backKey},
                                .notLeftBy = {Way::tapOutside}},
                               {.name = "NewProp",
                                .create = prop<PropID::HammerCross, PropTag::Unlocked>,
                                .leftBy = {"Common.Button.Continue", Way::tapOutside, Way::backKey}},
                           });

// Runs a whole win from a prepared save up to the cheer. The helpers build on win() and differ in
// what they prepare and which dialog they wait for.
class Winning : public GameTest {
protected:
    // The save has to be prepared before the game starts, and nextPlay() has to come after the
    // start, as it asks the loaded player for the level. On return the cheer has been tapped away,
    // and the dialog that follows may not be there yet.
    void win(const std::function<void()>& save) {
        prepare(save);
        start();
        bot.open(nextPlay());
        bot.winQuickly();
        // Held here because tests read the rewards after the scene has gone.
        play = bot.play();
        await<LevelCompleteAlert>();
        tapAt(kSomewhere);
    }

    // Where no dialog has anything.
    int brightnessOfCorner() {
        // Averages 160 by 50 pixels with three channels each, which is 24000 values between 0 and
        // 255. Their sum stays far within an int.
        const Picture screen = draw("Winning.Shade");
        int sum = 0;
        for (int x = 1100; x < 1260; ++x) {
            for (int y = 10; y < 60; ++y) sum += screen.at(x, y).r + screen.at(x, y).g + screen.at(x, y).b;
        }
        return sum / (160 * 50 * 3);
    }

    void winWithVideo() {
        win([] { reachWithoutGifts(LevelDifficulty::Normal); });
        await<LevelSuccessAlert>();
        // The roulette changes its value all the time. Waiting for 3 lets the tests tap at a known
        // multiplier.
        until([] { return existing(find<CoinMultiplier>())->getCoefficient() == 3; }, "x3");
    }

    // Two wins are recorded in the save, so the level won here is the third and completes the
    // gift.
    void winAGift() {
        win([] {
            beNew(3);
            player()->getNewUserGift()->completeLevel();
            player()->getNewUserGift()->completeLevel();
            player()->getNewUserGift()->save();
        });
        await<LevelSuccessAlert>();
    }

    // Presses back on each poll until the dialog is gone, and then expects the counters on screen
    // to agree with the amounts owned. It does not wait for the home scene, so a test that needs
    // it has to do so itself.
    void collectAndGoHome() {
        until([&] { return pressBack(), !find<LevelSuccessAlert>(); }, "the end of the collection");
        EXPECT_TRUE(progress::countersHaveCaughtUp());
    }

    Bot bot{*this};
    // Tests that kill or quit the game clear this first, so that no play is held across the
    // restart.
    RefPtr<GameData> play;
};

TEST_F(Winning, ImpatientFingersArePaidOnceAndForGood) {
    int before = 0;
    // The coins are noted inside the save step, before the level has paid anything.
    win([&] {
        reachWithoutGifts(LevelDifficulty::Hard);
        before = coins();
    });
    // Taps and presses back on each poll, as fast as the test can, all the way through the
    // collection.
    until([&] { return tapAt(kSomewhere), pressBack(), !bot.scene(); }, "the way home");
    const int level = play->getLevelID();
    const int paid = play->getRewardCoins();
    play = nullptr;
    EXPECT_TRUE(progress::countersHaveCaughtUp());
    // The restart reads the saved state, which must hold one reward and one level more, however
    // often the player tapped.
    kill();
    start();
    EXPECT_EQ(coins(), before + paid);
    EXPECT_EQ(player()->getUnlockedLevelID(), level + 1);
}

TEST_F(Winning, AGameThatEndsBeforeTheBonusHasKeptTheWin) {
    win([] { reachWithoutGifts(LevelDifficulty::Hard); });
    const int level = play->getLevelID();
    // Taken right after the cheer, without waiting for the success dialog. The same amount has to
    // be there after the restart.
    const int paid = coins();
    play = nullptr;
    kill();
    start();
    EXPECT_EQ(player()->getUnlockedLevelID(), level + 1);
    EXPECT_EQ(coins(), paid);
}

TEST_F(Winning, APlayerOfAnOldVersionIsPaidMoneyToo) {
    int before = 0;
    win([&] {
        sample::become(SamplePlayer::Regular);
        player()->getABTestData()->setIsNewGiftEnable(false);
        // Makes the level pay money besides its coins.
        player()->setHasLevelMoneyReward(true);
        before = player()->getMoneyData()->getMoneyReal();
    });
    await<LevelSuccessAlert>();
    seconds(3);
    draw("Winning.Money");
    EXPECT_TRUE(shows("LevelSuccessAlert/Money.png"));
    // The picture is already showing, but the counter must keep the old amount until the
    // collection.
    EXPECT_EQ(player()->getMoneyData()->getDisplayValue(), before);
    collectAndGoHome();
    EXPECT_EQ(player()->getMoneyData()->getMoneyReal(), before + play->getRewardMoney());
}

TEST_F(Winning, AnAdThatIsDueComesBeforeTheRewardsAreCollected) {
    win([] { reachWithoutGifts(LevelDifficulty::Normal); });
    // Fills up the interstitial value between the cheer and the success dialog, until an ad is
    // due.
    AdData* ads = player()->getAdData();
    while (!ads->canShowInterstitialAd()) ads->addInterstitialValue(play, true);
    await<LevelSuccessAlert>();
    // That no ad is due any more shows that it has been shown by the time the dialog is up, before
    // anything is collected.
    EXPECT_FALSE(ads->canShowInterstitialAd());
    collectAndGoHome();
}

// The plain reward is booked before the dialog appears. With a reward of 10 the label therefore
// reads 30, but just 20 more are added to the coins noted here.
TEST_F(Winning, AVideoMultipliesTheCoinsByWhatWasShown) {
    winWithVideo();
    const int before = coins();
    tap("Common.Button.Claim2");
    // Pressing back right after the claim must not cost the player the multiplied reward.
    pressBack();
    await(std::to_string(3 * play->getRewardCoins()));
    seconds(1);
    EXPECT_FALSE(find<CoinMultiplier>());
    collectAndGoHome();
    EXPECT_EQ(coins(), before + 2 * play->getRewardCoins());
}

// With nothing earned from the video the coins stay as they were, because the plain reward is
// already in the amount noted here.
TEST_F(Winning, AVideoThatGoesWrongPaysNothingAndTheRouletteGoesOn) {
    winWithVideo();
    const int before = coins();
    for (const char* trouble : {"close", "fail"}) {
        setPhone("video", trouble);
        const int shown = existing(find<CoinMultiplier>())->getCoefficient();
        tap("Common.Button.Claim2");
        // A changed value means that the roulette is turning again after the trouble. If the
        // multiplier has gone instead, there is nothing left to tap and the loop ends.
        until([&] { return !find<CoinMultiplier>() || find<CoinMultiplier>()->getCoefficient() != shown; });
        if (!find<CoinMultiplier>()) break;
    }
    collectAndGoHome();
    EXPECT_EQ(coins(), before);
}

TEST_F(Winning, TheVideoCannotBeStartedDuringTheCollection) {
    winWithVideo();
    tapAt(kSomewhere);
    // The tap has started the collection, and from then on the button must be out of reach.
    EXPECT_FALSE(onScreen::isOn(onScreen::findButton("Common.Button.Claim2")));
}

TEST_F(Winning, AVideoThatReportsTwicePaysOnce) {
    winWithVideo();
    const int before = coins();
    tap("Common.Button.Claim2");
    await(std::to_string(3 * play->getRewardCoins()));
    // The video has already reported by itself, as the tripled label shows. This is a second
    // report of the same video.
    AdVideoCallback::adVideoCompleted({});
    seconds(0.5);
    collectAndGoHome();
    EXPECT_EQ(coins(), before + 2 * play->getRewardCoins());
}

TEST_F(Winning, AVideoThatReportsAfterTheCoinsHaveLandedPaysAndHoldsNoCounter) {
    winWithVideo();
    const int before = coins();
    // A silent video does not report, so the test can choose the moment itself.
    setPhone("video", "silent");
    tap("Common.Button.Claim2");
    // The collection runs to its end first, so the report below arrives after the coins have
    // landed.
    until([&] { return pressBack(), progress::countersHaveCaughtUp(); }, "the landing");
    AdVideoCallback::adVideoCompleted({});
    awaitGone<LevelSuccessAlert>();
    EXPECT_EQ(coins(), before + 2 * play->getRewardCoins());
    // The late coins must not leave a counter waiting for an animation that is already over.
    EXPECT_TRUE(progress::countersHaveCaughtUp());
}

TEST_F(Winning, TheRouletteLingersOnLowValues) {
    winWithVideo();
    std::string seen;
    // Takes 21 samples, a tenth of a second apart, so it covers two seconds. Each value is a
    // single digit and adds one character.
    for (int tenth = 0; tenth < 21; ++tenth, seconds(0.1))
        seen += std::to_string(existing(find<CoinMultiplier>())->getCoefficient());
    // Drops neighbouring repeats, so "3344455" becomes "345" and the order of the values remains,
    // whatever time each one took.
    seen.erase(std::ranges::unique(seen).begin(), seen.end());
    EXPECT_TRUE(seen.starts_with("345432")) << seen;
}

TEST_F(Winning, TheThirdWinOpensAGiftThatIsGrantedOnce) {
    winAGift();
    const int before = coins();
    tap("LevelSuccessAlert/Gift.png");
    seconds(0.5);
    // The first tap on the gift opens a bubble that names its content. The tap further down moves
    // on to the gift itself.
    EXPECT_TRUE(shows("200"));
    draw("Winning.GiftBubble");
    tapAt({40, 300});
    await<NewUserGiftRewardLayer>();
    // The 200 coins are owned as soon as the layer appears, while the counter still shows the old
    // amount. A game that ended here would not owe them.
    EXPECT_EQ(coins(), before + 200);
    EXPECT_EQ(player()->getCoinData()->getDisplayValue(), before);
    seconds(3.3);
    draw("Winning.Gift");
    collectAndGoHome();
    EXPECT_EQ(coins(), before + 200);
    // The count of wins starts again for the next gift.
    EXPECT_EQ(player()->getNewUserGift()->getLevelNum(), 0);
}

TEST_F(Winning, AGiftsCoinsAreCountedAlsoWithoutTheirSkeleton) {
    winAGift();
    const int before = coins();
    // Taken away after the win and before the collection, so the coins have to be counted without
    // the animation that normally carries them.
    loseSkeleton(*this, SharedSkeletons::CoinAni);
    collectAndGoHome();
    EXPECT_EQ(coins(), before + 200);
}

TEST_F(Winning, TheLastGiftHoldsMoreThanCoinsAndEndsTheChain) {
    constexpr int kWinsForAllGifts = 16;
    win([] {
        beNew(kWinsForAllGifts);
        NewUserGift* gifts = player()->getNewUserGift();
        // Records fifteen wins, moving on to the next gift whenever one is complete. The level
        // that win() plays afterwards is the sixteenth and completes the last gift.
        for (int wins = 1; wins < kWinsForAllGifts; ++wins) {
            gifts->completeLevel();
            gifts->enterNextGift();
        }
        gifts->save();
    });
    await<LevelSuccessAlert>();
    const int before = coins();
    until([&] { return tapAt({40, 300}), find<NewUserGiftRewardLayer>(); }, "the gift");
    seconds(3.3);
    draw("Winning.LastGift");
    collectAndGoHome();
    EXPECT_EQ(coins(), before + 300);
    EXPECT_TRUE(player()->getNewUserGift()->isFinished());
}

TEST_F(Winning, ANewlyUnlockedHammerIsExplainedOnTheWayHome) {
    // Winning level 6 unlocks level 7, and with it the hammer.
    win([] { beNew(6); });
    await<LevelSuccessAlert>();
    collectAndGoHome();
    EXPECT_EQ(await<PropAlert>()->getProp()->getID(), PropID::Hammer);
    tap("Common.Button.Continue");
    until([&] { return !bot.scene(); }, "the way home");
}

TEST_F(Winning, ThePiggyBankTakesItsShareAndSaysWhenItIsFull) {
    win([] {
        reachWithoutGifts(LevelDifficulty::Normal);
        PiggyBankData* bank = player()->getPiggyBankData();
        bank->checkOpen();
        // Leaves the bank just short of full, so that the coins of this win fill it. A maximum of
        // 1000 and a rate of 2, for instance, would give 499 coins.
        bank->collectCoin(bank->getCurrentCollectMaxNum() / bank->getCurrentPiggyRate() - 1);
        bank->save();
    });
    await<PiggyBankCollectAlert>();
    // The bank shows its old state first and says that it is full once the new coins have arrived.
    EXPECT_FALSE(shows("PiggyBank.Card.Full"));
    seconds(0.7);
    EXPECT_TRUE(shows("PiggyBank.Card.Full"));
    until([] { return existing(find<PiggyBankCollectAlert>())->isDismissing(); }, "the way out");
    // The brightness at the start of the way out is the measure for the next ten frames, in which
    // the rewards take over. A difference of up to 3 is allowed.
    const int dark = brightnessOfCorner();
    for (int frame = 0; frame < 10; ++frame) {
        frames(1);
        EXPECT_NEAR(brightnessOfCorner(), dark, 3) << "The screen flashes as the piggy makes way for the rewards.";
    }
    await<LevelSuccessAlert>();
    EXPECT_TRUE(player()->getPiggyBankData()->isFull());
}

TEST_F(Winning, APiggyBankThatStaysFullSaysSoOnceADay) {
    win([] {
        reachWithoutGifts(LevelDifficulty::Normal);
        PiggyBankData* bank = player()->getPiggyBankData();
        bank->checkOpen();
        // The bank is full before the first win, so that win already uses up the message for the
        // day.
        bank->collectCoin(bank->getCurrentCollectMaxNum());
        bank->save();
    });
    await<PiggyBankCollectAlert>();
    play = nullptr;
    quit();
    // An empty save step keeps what the first game has stored, including that the message was
    // shown.
    win([] {});
    // Waits for whichever dialog comes first. If it is the success dialog, the bank has kept
    // quiet.
    until([] { return find<LevelSuccessAlert>() || find<PiggyBankCollectAlert>(); });
    EXPECT_FALSE(find<PiggyBankCollectAlert>());
}

using PropOffer = LevelTest;

TEST_F(PropOffer, TakesThePriceOnceOrLeadsToTheStore) {
    Prop* hammer = player()->getProp(PropID::Hammer);
    // Uses up the player's hammers, because the offer appears when none is left.
    while (hammer->use()) {
    }
    const std::string price = std::to_string(hammer->getPriceX3());
    // One coin short of the price, so tapping it has to lead to the store and must not hand out a
    // hammer.
    progress::setCoins(hammer->getPriceX3() - 1);
    bot.open(3);
    tap(bot.scene()->getToolLayer()->getButton(PropID::Hammer));
    tap(price);
    await<CoinStoreAlert>();
    EXPECT_EQ(hammer->getNum(), 0);

    // Enough for two purchases, so a second one would show in the coins and in the number of
    // hammers. Back closes the store and returns to the offer.
    progress::setCoins(2 * hammer->getPriceX3());
    pressBack();
    const Vec2 buy = middleOf(await(price));
    tapAt(buy);
    // The second tap at the same spot must not buy again: three hammers and one price remain.
    tapAt(buy);
    awaitGone<PropAlert>();
    EXPECT_EQ(hammer->getNum(), 3);
    EXPECT_EQ(coins(), hammer->getPriceX3());
}

class LevelTutorial : public GameTest {
protected:
    // Starts a new player at the given level and returns when the tutorial has had four seconds to
    // settle.
    void enter(int level) {
        prepare([=] { beNew(level); });
        start();
        bot.enter(nextPlay());
        await<LevelGuideLayer>();
        seconds(4);
    }

    Bot bot{*this};
};

TEST_F(LevelTutorial, TheFirstLevelAllowsOnlyItsSwapAndIsThenWon) {
    enter(1);
    draw("LevelTutorial.Swap");
    // Not the swap that the tutorial asks for, so the board must not move. The next one is.
    bot.swap({2, 3}, {2, 2});
    EXPECT_TRUE(bot.isStill());
    bot.swap({3, 2}, {3, 3});
    seconds(8);
    EXPECT_TRUE(shows("LevelGuide.1_2"));
    // A swap made for the tutorial does not count as a move of the player.
    EXPECT_FALSE(bot.play()->isUserMoved());
    draw("LevelTutorial.Goals");
    tapAt(kSomewhere);
    awaitGone<LevelGuideLayer>();
    bot.win();
    // Raised before the wait, since playing the level to its end takes longer than usual.
    patience = 120;
    await<LevelSuccessAlert>();
    EXPECT_EQ(player()->getUnlockedLevelID(), 2);
}

TEST_F(LevelTutorial, ALevelThatIsLeftInTheMiddleOfItIsFreed) {
    enter(1);
    // Holds the page beyond its scene. A count of 1 at the end means that this is the last
    // reference, so nothing else keeps the page alive.
    const RefPtr board = bot.page();
    bot.scene()->backToMap(MainSource::LevelQuit);
    await<MainLayerBase>();
    EXPECT_EQ(board->getReferenceCount(), 1);
}

TEST_F(LevelTutorial, TheHammerIsLentStrikesForFreeAndComesBack) {
    enter(7);
    ToolMenuItem* button = bot.scene()->getToolLayer()->getButton(PropID::Hammer);
    // Noted before the loan, since the button leaves its parent while the hammer is lent.
    const Node* bar = button->getParent();
    const int owned = button->getProp()->getNum();
    // Ends the talk. After that the hammer is lent and has to be tapped before it can strike.
    tapAt(kSomewhere);
    seconds(4);
    draw("LevelTutorial.Hammer");
    tapAt(middleOf(button));
    seconds(4);
    bot.tap({3, 2});
    awaitGone<LevelGuideLayer>();
    EXPECT_EQ(button->getParent(), bar);
    EXPECT_LT(middleOf(button).distance(placeOf(Place::Hammer)), 0.1f);
    EXPECT_FALSE(button->isPropSelected());
    // The strike was free, so the count is the one from before the loan.
    EXPECT_EQ(button->getProp()->getNum(), owned);
    // A normal move shows that the board takes the player's touches again.
    EXPECT_TRUE(bot.move());
}

}
