/*
 * Plays the treasure challenge, a seasonal event with a room of its own: won rounds bring keys and
 * medals, keys open boxes, and medals fill a cup that pays coins. The fixture walks the real way
 * in, from home through the door to the room, and settle closes whatever dialogs greet the player
 * there. Tests then often add keys or medals directly to the model and queue the ChallengeBox
 * task, which makes the room react to them. Several tests move the clock past the end of the
 * season, or kill the game, to see that rewards are paid once and not lost. A table at the top
 * covers the event's dialogs one by one.
 */
#include "data/events/challenge/TCBoxData.h"
#include "data/events/challenge/TCCupCfg.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "events/EventSkeletons.h"
#include "events/boxes/TCRewardBoxAlert.h"
#include "events/boxes/TreasureRewardsAlert.h"
#include "events/rooms/cup/CupChallengeAlert.h"
#include "events/rooms/cup/CupChallengeHelp.h"
#include "events/rooms/cup/CupProgressItem.h"
#include "events/rooms/treasure/TreasureBoxInfoItem.h"
#include "events/rooms/treasure/TreasureChallengeAlert.h"
#include "events/rooms/treasure/TreasureDoorLayer.h"
#include "events/rooms/treasure/TreasureRoomLayer.h"
#include "home/scene/TreasureChallengeLayer.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "level/success/LevelSuccessAlert.h"
#include "offers/holiday/LastChanceAlert.h"
#include "prompts/ComingSoonAlert.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Level.h"
#include "rooms/model/StoryBuildingType.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/board/Bot.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/home/PlayerSteps.h"
#include "tests/support/pictures/LostSkeleton.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/home/MainSceneType.h"
#include "ui/places/Places.h"

namespace {

// The clock of the dialogs and of the fixture starts here, inside a season. The last but one test
// also returns to it to let an ended season go on.
constexpr const char* kInSeason = "2025-01-15 12:00";

// Asks the current player on each call, so that no pointer is kept across a kill or a restart.
TreasureChallenge* challenge() { return progress::player()->getTreasureChallenge(); }

// Joins the season directly on the model, without a visit to the door. The sample has to be in
// place first, because checkOpen works on the player of that moment.
void join() {
    sample::become(SamplePlayer::Veteran);
    challenge()->checkOpen();
}

// TreasureChallengeAlert is listed twice because it differs with the save: before joining it is
// left by its close button or a tap outside, after joining by its play button. The box dialogs are
// created in lambdas, so that the box data is read after join has run.
const EveryDialog kDialogs("TreasureRoomDialogs",
                           {
                               {.name = "Invitation",
                                .date = kInSeason,
                                .create = TreasureChallengeAlert::create,
                                .leftBy = {"Close0.webp", Way::tapOutside}},
                               {.name = "Open",
                                .date = kInSeason,
                                .save = join,
                                .create = TreasureChallengeAlert::create,
                                .leftBy = {"Common.Button.PlayMin"}},
                               {.name = "Cup",
                                .date = kInSeason,
                                .save = join,
                                .create = CupChallengeAlert::create,
                                .leftBy = {"CupChallengeAlert/Close.png", Way::backKey, Way::tapOutside}},
                               {.name = "Box",
                                .date = kInSeason,
                                .save = join,
                                .create = [] { return TCRewardBoxAlert::create(challenge()->getBoxData()); },
                                .leftBy = {Way::tapOutside, Way::backKey}},
                               {.name = "Rewards",
                                .date = kInSeason,
                                .save = join,
                                .create = [] { return TreasureRewardsAlert::create(challenge()->getBoxData()); },
                                .leftBy = {Way::tapOutside}},
                           });

class TreasureRoomTest : public HomeTest {
protected:
    TreasureRoomTest() : HomeTest(kInSeason) {}

    // Null while another scene is up, which the tests also use to wait for the return to the room.
    static TreasureChallengeLayer* room() { return find<TreasureChallengeLayer>(); }

    // Handles at most one dialog and does nothing while that one is still coming in or already
    // leaving. It is therefore meant to be called again and again from a wait.
    void sendDialogAway() {
        auto* dialog = find<quarn2d::QNAlertBase>();
        if (!dialog || dialog->isShowing() || dialog->isDismissing()) return;
        // This offer is answered with its own button. The other dialogs take the back key.
        if (dynamic_cast<LastChanceAlert*>(dialog)) return tap("Yes");
        pressBack();
    }
    // Sends away what greets the player, until the room is theirs.
    void settle() {
        // The loop below dereferences room(), so the layer has to exist first.
        await<TreasureChallengeLayer>();
        // A missing dialog alone does not mean that the room is free, since the next task may be
        // about to open one. The guide, the tasks and the buttons have to be done as well. Tests
        // also use this to back out of a dialog they opened themselves.
        until([this] {
            sendDialogAway();
            return !room()->isGuiding() && tasksAreDone() && !find<quarn2d::QNAlertBase>() &&
                   room()->getButtonLayer()->didShowNormalItems();
        });
    }
    // Leaves the challenge unjoined, unlike join above. The main room is set as the last scene, so
    // that the start leads home and the door is reached from there.
    void prepareVeteran() {
        prepare([] {
            sample::become(SamplePlayer::Veteran);
            user()->setCurrentRoomData(user()->getRoomData(StoryBuildingType::Main, 1, 1));
            user()->setLastMainSceneType(MainSceneType::MainRoom);
        });
    }
    void goToDoor() {
        startAtHome();
        press(Type::Play);
        await<TreasureDoorLayer>();
    }
    void enter() {
        prepareVeteran();
        goIn();
    }
    // Kept apart from enter so that a test can go in again with the save it already has. enter
    // would replace the player with a new sample.
    void goIn() {
        goToDoor();
        draw("TreasureRoom.Door");
        tap("Common.Enter");
        seconds(0.9);
        draw("TreasureRoom.Entering");
        settle();
    }
    void pressInRoom(Type type) { tap(room()->getButtonLayer()->getItem(type)); }
    // Returns right after the tap. The level is still loading then, and it is left to the Bot to
    // wait for it.
    void beginRound() {
        pressInRoom(Type::Play);
        await<LevelBeginAlert>();
        tap("Common.Button.Play");
    }
    void takeBox() {
        tapAt(middleOf(await<TCRewardBoxAlert>()));
        // When several boxes are full, the next alert follows the one just tapped. The wait ends
        // either with no alert left or with a new one coming in, so a second takeBox can follow at
        // once.
        until([] { return onScreen::all<TCRewardBoxAlert>().empty() || find<TCRewardBoxAlert>()->isShowing(); });
    }
};

}

TEST_F(TreasureRoomTest, WhoStandsAtTheDoorHasJoinedAlsoWhenTheGameIsKilled) {
    prepareVeteran();
    goToDoor();
    // The player only stands at the door and has not pressed Enter, yet the joining must survive
    // the kill.
    kill();
    start();
    EXPECT_TRUE(challenge()->isOpen());
}

TEST_F(TreasureRoomTest, AWonRoundBringsKeysAndMedals) {
    enter();
    tapAt(placeOf(Place::TreasureBox));
    seconds(0.5);
    draw("TreasureRoom.Inside");
    EXPECT_TRUE(find<TreasureBoxInfoItem>());
    // Allows a difference of 1 between the box and the middle of the room.
    EXPECT_NEAR(placeOf(Place::TreasureBox).x, middleOf(room()).x, 1);

    beginRound();
    Bot(*this).winQuickly();
    await<LevelSuccessAlert>();
    pressBack();
    settle();
    // The displayed numbers rise later than the saved ones, so they are waited for before they are
    // compared.
    until([] { return challenge()->getKeyNumDisplay() > 0 && challenge()->getMedalCupItemNumDisplay() > 0; });
    EXPECT_EQ(challenge()->getRound(), 2);
    EXPECT_EQ(challenge()->getKeyNumDisplay(), challenge()->getKeyNum());
}

TEST_F(TreasureRoomTest, ALostRoundCostsALifeAndIsPlayedAgain) {
    enter();
    // Taken before the round, to compare with the level that is offered after the loss.
    const int levelID = challenge()->getLevel()->getLevelID();
    const int lives = user()->getLivesData()->getNumReal();
    Bot bot(*this);
    beginRound();
    bot.lose();
    await<PlayOnAlert>()->giveUp();
    // Further dialogs may come between giving up and the return, so they are sent away until the
    // room is back.
    until([this] {
        sendDialogAway();
        return room();
    });
    settle();
    EXPECT_EQ(room()->getSourceFrom(), MainSource::LevelLost);

    // The checks below read the state after a new start, so they show what was saved: one life
    // less, still round 1, and neither keys nor medals.
    restart();
    settle();
    EXPECT_EQ(user()->getLivesData()->getNumReal(), lives - 1);
    EXPECT_EQ(challenge()->getRound(), 1);
    EXPECT_EQ(challenge()->getKeyNum() + challenge()->getMedalNum(), 0);
    beginRound();
    bot.awaitTurn();
    EXPECT_EQ(bot.play()->getLevel()->getLevelID(), levelID);
}

TEST_F(TreasureRoomTest, OpensFullBoxesOneAfterAnotherAndEachOnce) {
    enter();
    const int before = coins();
    // The first box takes 3 keys and the second 5, so 9 keys open both and leave 1 for the third.
    challenge()->rewardKey(3 + 5 + 1);
    queue({MainTaskType::ChallengeBox});
    takeBox();
    // One task opens both boxes, so it must still be running between them.
    EXPECT_FALSE(tasksAreDone());
    takeBox();
    until(tasksAreDone);
    until(progress::countersHaveCaughtUp);
    EXPECT_EQ(challenge()->getBoxData()->getBoxID(), 3);
    EXPECT_EQ(challenge()->getKeyNum(), 1);
    // The first box pays 100 coins and the second 150.
    EXPECT_EQ(coins(), before + 100 + 150);

    // Together with the key left over this fills the third box. The game is killed while its alert
    // is up, and after the start the box must count as opened once: the fourth is next, not the
    // third again and not the fifth.
    challenge()->rewardKey(6);
    queue({MainTaskType::ChallengeBox});
    until([] { return find<TCRewardBoxAlert>(); });
    kill();
    start();
    settle();
    EXPECT_EQ(challenge()->getBoxData()->getBoxID(), 4);
    // No round was played, so these 10 medals come from the three boxes alone.
    EXPECT_EQ(challenge()->getMedalNum(), 2 + 3 + 5);
}

TEST_F(TreasureRoomTest, TheCupRisesWithItsMedalsAndPaysAtTheTop) {
    enter();
    // The first cup takes 10 medals, so 14 fill it and leave 4 of the 20 for the second.
    challenge()->rewardMedal(14);
    pressInRoom(Type::CupChallenge);
    await<CupChallengeAlert>();
    // This press does not close the dialog: the steps below still read its progress and tap its
    // help button.
    pressBack();
    await("4 / 20");
    seconds(2);
    // The buttons of the progress bar are picked by where they lie, since the test has no name for
    // them.
    for (MenuItem* item : onScreen::buttons()) {
        if (onScreen::isWithin(item, find<CupProgressItem>())) tap(item);
    }
    seconds(0.5);
    draw("TreasureRoom.SecondCup");
    EXPECT_TRUE(shows(std::to_string(challenge()->getNextCupCfg()->getRewardCoins())));
    EXPECT_EQ(challenge()->getCupLevel(), CupChallengeLevel::Second);
    tap("CupChallengeAlert/Help.png");
    seconds(1.5);
    draw("TreasureRoom.CupHelp");
    pressBack();
    awaitGone<CupChallengeHelp>();
    pressBack();
    settle();

    const int before = coins();
    // 14 + 86 = 100 medals, which is the top of the cup.
    challenge()->rewardMedal(86);
    pressInRoom(Type::CupChallenge);
    await("Common.Button.Claim");
    seconds(0.5);
    tap("Common.Button.Claim");
    seconds(1.4);
    draw("TreasureRoom.CupOpens");
    // Claiming closes the dialog by itself. By then the 2000 coins are booked and the counters
    // show them.
    awaitGone<CupChallengeAlert>();
    EXPECT_EQ(coins(), before + 2000);
    EXPECT_TRUE(progress::countersHaveCaughtUp());
    pressInRoom(Type::CupChallenge);
    await("Common.Button.Claimed");
}

TEST_F(TreasureRoomTest, TheCupPaysAlsoWithoutItsSkeletons) {
    enter();
    const int before = coins();
    // The animations are taken away before the cup is opened, so the claim has to pay and close
    // without any of them to wait for.
    for (UISpineFileID file :
         {EventSkeletons::CupChallengeAni, EventSkeletons::CupChallengeAni1, SharedSkeletons::CoinAni})
        loseSkeleton(*this, file);
    challenge()->rewardMedal(100);
    pressInRoom(Type::CupChallenge);
    await("Common.Button.Claim");
    seconds(0.5);
    tap("Common.Button.Claim");
    awaitGone<CupChallengeAlert>();
    EXPECT_EQ(coins(), before + 2000);
    EXPECT_TRUE(progress::countersHaveCaughtUp());
}

TEST_F(TreasureRoomTest, TheBubbleTellsWhatIsInTheBoxThatStandsThereNow) {
    enter();
    // Looks inside the bubble alone, because the same amount may also stand elsewhere on the
    // screen.
    const auto bubbleShows = [](const std::string& amount) {
        const Node* label = onScreen::find(amount);
        return label && onScreen::isWithin(label, find<TreasureBoxInfoItem>());
    };
    // The tap toggles the bubble: it opens a closed one and closes an open one, as the end of the
    // test checks.
    const auto tapBox = [this] {
        tapAt(placeOf(Place::TreasureBox));
        seconds(0.5);
    };
    tapBox();
    EXPECT_TRUE(bubbleShows("x100"));
    challenge()->rewardKey(3);
    queue({MainTaskType::ChallengeBox});
    takeBox();
    settle();
    // The bubble must be gone with the old box. Otherwise the next tap would close it instead of
    // showing the 150 of the new one.
    EXPECT_FALSE(find<TreasureBoxInfoItem>());
    tapBox();
    EXPECT_TRUE(bubbleShows("x150"));
    EXPECT_FALSE(bubbleShows("x100"));
    tapBox();
    EXPECT_FALSE(find<TreasureBoxInfoItem>());
}

TEST_F(TreasureRoomTest, AtTheEndOfTheSeasonComeTheBoxTheCupAndTheWayHome) {
    enter();
    const int before = coins();
    challenge()->rewardKey(3);
    challenge()->rewardMedal(7);
    // One second past the end of the season, with a full box still waiting.
    stayAway(challenge()->getLeftTime() + 1);
    queue({MainTaskType::ChallengeBox});
    takeBox();
    await<CupChallengeAlert>();
    // Leaves time for a second cup dialog to appear on top of the first, which must not happen.
    seconds(4);
    EXPECT_EQ(onScreen::all<CupChallengeAlert>().size(), 1u);
    pressBack();
    tap("Common.Button.Continue");
    awaitGone<TreasureChallengeAlert>();
    // The room is being left, so the back key must open nothing here.
    pressBack();
    EXPECT_FALSE(find<quarn2d::QNAlertBase>()) << "The player is on the way home already";
    awaitWithoutGreetings();
    EXPECT_EQ(home()->getSourceFrom(), MainSource::TreasureRoom);
    EXPECT_FALSE(challenge()->isOpen());
    // The box pays 100, as in the test of the full boxes, and another 100 has come by the time the
    // player is home.
    EXPECT_EQ(coins(), before + 100 + 100);
}

TEST_F(TreasureRoomTest, AHighestCupThatWasNeverClaimedPaysWhenItIsClosedAfterTheSeason) {
    enter();
    const int before = coins();
    challenge()->rewardMedal(100);
    pressInRoom(Type::CupChallenge);
    await("Common.Button.Claim");
    // Backs out of the dialog with the claim button untouched, so nothing is paid yet.
    settle();
    EXPECT_EQ(coins(), before);

    // A medal beyond the 100 must not change the 2000 coins that follow.
    challenge()->rewardMedal(1);
    stayAway(challenge()->getLeftTime() + 1);
    queue({MainTaskType::ChallengeBox});
    await<CupChallengeAlert>();
    pressBack();
    await("Common.Button.Continue");
    EXPECT_EQ(coins(), before + 2000);
}

TEST_F(TreasureRoomTest, IsFreeAgainWhenTheSeasonGoesOnUnderTheLastDialogAfterABox) {
    enter();
    // Gives exactly the keys that the current box takes, then lets the season end. The end is
    // noticed when Play is pressed, and the box comes after the player has continued.
    const auto openBoxAfterTheEnd = [this] {
        challenge()->rewardKey(challenge()->getBoxData()->getKeyNum());
        stayAway(challenge()->getLeftTime() + 1);
        pressInRoom(Type::Play);
        tap("Common.Button.Continue");
        takeBox();
    };
    const auto turnClockBack = [this] { clock.setWallSeconds(TestClock::secondsOf(kInSeason)); };
    // The room counts as free when Play leads to a level again. settle then closes that dialog, so
    // the next part starts from an idle room.
    const auto isFree = [this] {
        settle();
        pressInRoom(Type::Play);
        await<LevelBeginAlert>();
        settle();
    };
    openBoxAfterTheEnd();
    await<CupChallengeAlert>();
    turnClockBack();
    isFree();

    // With the cup already claimed, the last dialog is the challenge's own instead of the cup's,
    // so the second pass covers the other ending.
    challenge()->didClaimCup();
    openBoxAfterTheEnd();
    await<TreasureChallengeAlert>();
    turnClockBack();
    isFree();
}

TEST_F(TreasureRoomTest, TheNextSeasonComesWithTheNextVersionAndBeginsFromScratch) {
    // The end date carries the version it is meant for, so both values have to change together.
    const auto install = [this](const std::string& version) {
        setPhone("version", version);
        setPhone("remote.tc_end_date", version + ",2025-12-1");
    };
    enter();
    // Leaves progress of each kind behind, so that a new season which kept some of it would be
    // noticed below.
    challenge()->roundCompleted();
    challenge()->rewardKey(2);
    challenge()->rewardMedal(14);
    stayAway(challenge()->getLeftTime() + 1);
    queue({MainTaskType::ChallengeBox});
    until([this] {
        sendDialogAway();
        return home();
    });
    // The old season has to be fully closed before the new versions are tried, or the checks below
    // would say nothing.
    ASSERT_TRUE(challenge()->isClaimedCupReward());
    quit();

    install("2.5.1");
    startAtHome();
    press(Type::Play);
    await<ComingSoonAlert>();
    EXPECT_FALSE(challenge()->isOpen()) << "A patch brings no season";
    quit();

    install("2.6.0");
    // goIn keeps the save with the finished season, which is why the join count reaches 2.
    goIn();
    EXPECT_EQ(challenge()->getJoinNum(), 2);
    EXPECT_EQ(challenge()->getRound(), 1);
    EXPECT_EQ(challenge()->getKeyNum(), 0);
    pressInRoom(Type::CupChallenge);
    await("0 / 10");
    EXPECT_FALSE(shows("Common.Button.Claimed"));
}
