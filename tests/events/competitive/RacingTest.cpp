/*
 * Plays the boat and knight races through invitation, board, box and next round, including races
 * that expire under an open dialog and games that are killed. The data of a round is advanced
 * first; the board then moves its racers from the places last shown to the new ones, and leaving
 * it leads to a box if the player has won one. Positions are compared in the board's own units,
 * and the coins due are worked out before a box is claimed.
 */
#include "data/daily/DailyMissionsData.h"
#include "data/events/race/RaceRoundCfg.h"
#include "events/competitive/race/RaceBoatAlert.h"
#include "events/competitive/race/RaceChallengeHelp.h"
#include "events/competitive/race/RaceKnightAlert.h"
#include "events/competitive/race/RaceRewardsAlert.h"
#include "events/competitive/race/RaceUnlockAlert.h"
#include "events/competitive/race/parts/RaceChallengeBox.h"
#include "events/competitive/race/parts/RaceChallengeBoxBubble.h"
#include "events/competitive/race/parts/RaceChallengePlayer.h"
#include "tests/events/competitive/ContestTest.h"
#include "tests/support/Existing.h"
#include "tests/support/home/MissionCards.h"

namespace {

using namespace contest;
using UnlockType = RaceUnlockAlert::RaceUnlockType;
constexpr auto kBoat = RaceChallengeType::Boat;
constexpr auto kKnight = RaceChallengeType::Knight;
constexpr int kYou = RaceRound::kYourTrack;
constexpr const char* kPlay = "Common.Button.PlayMin";

class RacingTest : public ContestTest {
protected:
    static void greet() {
        queue({MainTaskType::RaceChallenge, MainTaskType::RaceChallengeClaim, MainTaskType::RaceChallengeUnlock});
    }

    void arriveInRound(RaceChallengeType type) {
        // openRace moves the clock when the knights are wanted, so it runs before the home screen
        // starts.
        arrive(RaceChallenge::kUnlockLevel, [&] {
            openRace(type, clock);
            raceChallenge()->joinNextRace();
        });
    }
    void openBoard() {
        press(Type::RaceChallenge);
        await<RaceChallengeAlertBase>();
    }
    // The board holds the player while anybody runs.
    void leaveBoard() {
        const auto* board = await<RaceChallengeAlertBase>();
        // One back key may not be enough, since the board ignores it while racers move and an open
        // help takes it first. The wait ends at isDismissing, while the board still exists and the
        // pointer can be used.
        until([&] { return pressBack(), board->isDismissing(); }, "the board to close");
        awaitGone<RaceChallengeAlertBase>();
    }
    void takeBox() {
        leaveBoard();
        await<RaceRewardsAlert>();
        until([this] { return tapAnywhere(), existing(find<RaceRewardsAlert>())->isDismissing(); },
              "the box to be emptied");
    }
    // Depends on the player's current ranking, so it has to be read after the levels are advanced
    // and before the claim. A box without coins counts as 0.
    static int coinsInBox() {
        const int place = raceRound()->getRacePlayerYou()->getRanking();
        for (const Reward* reward : raceRound()->getRaceRoundCfg()->getRewardBox(place)->getRewards()) {
            if (reward->getID() == RewardID::Coin) return reward->getNum();
        }
        return 0;
    }

    // Tracks count from 1 and the list from 0; this relies on the list being in track order.
    static RaceChallengePlayer* racer(int track) { return onScreen::all<RaceChallengePlayer>().at(track - 1); }
    // From the board's middle.
    static float xOf(int track) {
        auto* board = find<RaceChallengeAlertBase>();
        // Takes away the screen's scale and the dialog's own, so that the result can be compared
        // with layout numbers such as -693.
        return unfitted(middleOf(racer(track)).x - middleOf(board).x) / board->alertContainerScale();
    }
    static void showAll() {
        for (RacePlayer* player : raceRound()->getRacePlayers()) player->synAlert();
    }
};

TEST_F(RacingTest, TheBoatsAreLivedThroughFromTheUnlockToTheLastBoxAndTheKnightsFollow) {
    arrive(RaceChallenge::kUnlockLevel);
    greet();
    await<RaceUnlockAlert>();
    tap("Common.Start");
    await<RaceBoatAlert>();
    tap(kPlay);
    await<LevelBeginAlert>();
    EXPECT_FALSE(tasksAreDone());
    enterLevel();
    winAndGoHome();
    greet();
    await("MainButtonLayer/RaceChallenge/Boat.png");
    until([] { return raceRound()->getRacePlayerYou()->getLevelsDisplayItem() == 1; }, "the level to reach the button");

    for (int round = 1; round <= 3; ++round) {
        SCOPED_TRACE(round);
        awaitRest();
        ASSERT_EQ(raceRound()->getRoundID(), round);
        // In the first round the bot has already won one level, so just the remaining ones are
        // added. The coins due are read after that, when the ranking is settled.
        advance(kYou, raceRound()->getLevels() - raceRound()->getRacePlayerYou()->getLevels());
        const int due = coins() + coinsInBox();
        greet();
        takeBox();
        EXPECT_EQ(await<RaceUnlockAlert>()->getRaceUnlockType(),
                  round < 3 ? UnlockType::NextRound : UnlockType::Finished);
        EXPECT_EQ(coins(), due);
        tap(round < 3 ? "Common.Start" : "Common.Finished");
        // After the third round no board follows. Before that a new round has begun, and its board
        // must be left because awaitRest at the top of the loop needs the screen free of dialogs.
        if (round == 3) break;
        await<RaceBoatAlert>();
        leaveBoard();
    }
    awaitRest();
    EXPECT_FALSE(raceChallenge()->isOpen());
    EXPECT_FALSE(button(Type::RaceChallenge));

    greet();
    EXPECT_TRUE(tasksAreDone());
    stayAway(days(1) + 1);
    greet();
    await<RaceUnlockAlert>();
    tap("Common.Start");
    await<RaceKnightAlert>();
}

TEST_F(RacingTest, AKnightWhoLosesALevelRidesToItsFallAndBeginsAnew) {
    arriveInRound(kKnight);
    advance(kYou, 2);
    enterLevel();
    giveUp();
    declineRetry();
    greet();
    awaitRest();
    advance(kYou, 1);

    openBoard();
    constexpr float kStart = -693;
    constexpr float kLevelLength = 414;
    // Two levels won before the loss place the fall at -693 + 2 * 414 = 135. The board rides
    // there, returns to -693, and then shows the level won since at -279.
    until([] { return std::abs(xOf(kYou) - (kStart + 2 * kLevelLength)) < 1; }, "the place of the fall");
    until([] { return std::abs(xOf(kYou) - kStart) < 1; }, "the start");
    seconds(5);
    EXPECT_NEAR(xOf(kYou), kStart + kLevelLength, 1);

    // It now falls where it stands, with no way to ride.
    leaveBoard();
    // Here true marks a lost level. The racer was last shown at one level and loses from there, so
    // the board has just the way back to the start to show.
    raceRound()->getRacePlayerYou()->doLevelEnded(true, 3);
    openBoard();
    seconds(3);
    EXPECT_NEAR(xOf(kYou), kStart, 1);
    leaveBoard();
    awaitRest();
}

TEST_F(RacingTest, TheBoardCatchesUpOnceAndMovesTheBoxesToTheirNewHolders) {
    arriveInRound(kBoat);
    advance(1, 1);
    showAll();
    // showAll has marked the first move as shown, so this is the one the board must catch up on.
    // Two of three levels put boat 5 at -565 + 1043 * 2 / 3, about 130.
    advance(5, 2);
    openBoard();
    const auto isBesideABox = [](int track) {
        return std::ranges::any_of(onScreen::all<RaceChallengeBox>(), [track](const Node* box) {
            return std::abs(middleOf(box).y - middleOf(racer(track)).y) < fitted(10);
        });
    };
    pressBack();
    seconds(4.3);
    ASSERT_TRUE(find<RaceBoatAlert>()) << "it cannot be left while a boat sails";
    EXPECT_NEAR(xOf(5), -565 + 1043 * 2 / 3.0f, 1);
    for (int track = 1; track <= 5; ++track)
        EXPECT_EQ(isBesideABox(track), raceRound()->getRacePlayer(track)->getRanking() <= 3) << track;

    // The first place's box stands on the last lane now.
    tap(onScreen::all<RaceChallengeBox>().back());
    await("x200");
    seconds(0.3);
    draw("Race.BoxBubble");
    tapAnywhere();
    awaitGone<RaceChallengeBoxBubble>();
    EXPECT_FALSE(existing(find<RaceBoatAlert>())->isDismissing());

    kill();
    startAtHome();
    EXPECT_TRUE(raceRound()->isSynedAlert());
}

TEST_F(RacingTest, ALostRoundIsShownOnceAndThenRunAgain) {
    arriveInRound(kKnight);
    finish(3);
    openBoard();
    EXPECT_TRUE(shows("RaceChallenge.Race.Fail"));
    leaveBoard();
    EXPECT_FALSE(find<RaceRewardsAlert>());

    press(Type::RaceChallenge);
    EXPECT_EQ(await<RaceUnlockAlert>()->getRaceUnlockType(), UnlockType::Restart);
    tap("Common.Start");
    await<RaceKnightAlert>();
    EXPECT_EQ(raceRound()->getRoundID(), 1);
    tap(kPlay);
    await<LevelBeginAlert>();
}

TEST_F(RacingTest, TheButtonHandsOutABoxThatTakesTwoTaps) {
    arriveInRound(kBoat);
    finish(2);
    // Both have now finished with equal levels, and the stable sort in advance keeps track 2
    // ahead, so the player is second.
    finish(kYou);
    const int before = coins();
    openBoard();
    leaveBoard();
    await<RaceRewardsAlert>();
    EXPECT_EQ(coins(), before + 100) << "the second place's box";
    // The coins are already in the data when the box dialog appears, while the counters on screen
    // still lag behind.
    EXPECT_FALSE(progress::countersHaveCaughtUp());
    tapAnywhere();
    seconds(1.5);
    pressBack();
    EXPECT_FALSE(existing(find<RaceRewardsAlert>())->isDismissing()) << "it is still opening";
    seconds(0.5);
    draw("Race.OpenBox");
    tapAnywhere();
    await<RaceUnlockAlert>();
    tap("RaceUnlock/BoatClose.png");
    awaitRest();
    EXPECT_FALSE(raceChallenge()->isInRaceRound());
}

TEST_F(RacingTest, APlaceWithoutABoxDoesNotHoldTheQueue) {
    arriveInRound(kBoat);
    finish(kYou);
    // Overrides the first place that finish gave. The claim must then pass by without paying
    // coins, and the queue must still end.
    raceRound()->getRacePlayerYou()->setRanking(0);
    const int before = coins();
    queue({MainTaskType::RaceChallengeClaim});
    await<RaceBoatAlert>();
    leaveBoard();
    awaitRest();
    EXPECT_EQ(coins(), before);
}

TEST_F(RacingTest, TheKnightsHelpShowsWhatTheRoundsAheadWin) {
    arriveInRound(kKnight);
    finish(kYou);
    // Claims the first round's box without its dialog and joins the second, so the help shows a
    // won round, whose button is disabled, beside those ahead.
    raceRound()->rewardClaimed();
    raceChallenge()->joinNextRace();
    openBoard();
    tap("RaceChallenge/KnightHelp.png");
    seconds(1.5);
    EXPECT_FALSE(existing(onScreen::findButton("RaceChallenge/Copper2.png"))->isEnabled());
    tap("RaceChallenge/Silver1.png");
    await("x600");
    tap("RaceChallenge/Gold1.png");
    await("x1200");
    seconds(0.3);
    draw("Race.KnightHelp");
    tapAnywhere();
    drag(fitted(100, 100), fitted(600, 100));
    seconds(1);
    EXPECT_FALSE(find<RaceChallengeBoxBubble>());
    EXPECT_TRUE(find<RaceChallengeHelp>());
    tapAnywhere();
    awaitGone<RaceChallengeHelp>();

    tap("RaceChallenge/KnightHelp.png");
    seconds(1.5);
    pressBack();
    awaitGone<RaceChallengeHelp>();
    EXPECT_FALSE(existing(find<RaceKnightAlert>())->isDismissing());
}

TEST_F(RacingTest, AKilledGameRemembersWhatWasJoinedAndClosedByTheButton) {
    arrive(RaceChallenge::kUnlockLevel, [this] { openRace(kBoat, clock); });
    press(Type::RaceChallenge);
    tap("Common.Start");
    await<RaceBoatAlert>();
    kill();
    startAtHome();
    EXPECT_TRUE(raceChallenge()->isInRaceRound());

    // The round expires while the player is away. The board is still shown, and the end confirmed
    // with the button has to survive another kill.
    stayAway(days(3) + 1);
    openBoard();
    leaveBoard();
    tap("Common.Finished");
    awaitRest();
    kill();
    startAtHome();
    EXPECT_FALSE(raceChallenge()->isOpen());
}

TEST_F(RacingTest, TheRaceEndsUnderItsInvitation) {
    arrive(RaceChallenge::kUnlockLevel);
    greet();
    await<RaceUnlockAlert>();
    clock.pass(days(3) + 1);
    await("RaceChallenge.Info.Finished");
    tap("Common.Finished");
    awaitRest();
    EXPECT_FALSE(raceChallenge()->isOpen());
    EXPECT_FALSE(raceRound());
    EXPECT_FALSE(button(Type::RaceChallenge));
}

TEST_F(RacingTest, TheRaceEndsUnderItsBoard) {
    arriveInRound(kBoat);
    openBoard();
    tap("RaceChallenge/BoatHelp.png");
    seconds(1.5);
    draw("Race.BoatHelp");
    // The help lies over the board as the time runs out; leaveBoard presses back until the board
    // closes too.
    clock.pass(days(3) + 1);
    leaveBoard();
    await<RaceUnlockAlert>();
    tap("Common.Finished");
    awaitRest();
    EXPECT_FALSE(raceChallenge()->isOpen());
}

TEST_F(RacingTest, TheRaceEndsDuringALevel) {
    arriveInRound(kBoat);
    enterLevel();
    clock.pass(days(3) + 1);
    winAndGoHome();
    greet();
    awaitRest();
    EXPECT_FALSE(raceChallenge()->isOpenAndActive());
}

TEST_F(RacingTest, ABoxOutlastsTheRaceAndIsPaidOnceThoughTheGameIsEndedAndTheServerSilent) {
    clock.setOffline(true);
    arriveInRound(kBoat);
    finish(kYou);
    // Read before quitting, while the ranking stands. The box is opened five days late and
    // offline, and the kill comes with its dialog still open, so the final amount shows that it
    // was paid exactly once.
    const int due = coins() + coinsInBox();
    quit();
    clock.pass(days(5));

    startAtHome();
    greet();
    await<RaceBoatAlert>();
    leaveBoard();
    await<RaceRewardsAlert>();
    kill();

    startAtHome();
    greet();
    awaitRest();
    EXPECT_EQ(coins(), due);
}

TEST_F(RacingTest, AMissionsGoLeadsOverTheRaceToALevelAndAWonRoundFulfilsIt) {
    arrive(RaceChallenge::kUnlockLevel, [this] { openRace(kBoat, clock); });
    queue({MainTaskType::DailyMissionsAlert});
    pressGo(*this, MissionID::WinBoatRace);
    await<RaceUnlockAlert>();
    tap("Common.Start");
    await<RaceBoatAlert>();
    tap(kPlay);
    await<LevelBeginAlert>();
    EXPECT_FALSE(tasksAreDone());
    pressBack();
    awaitRest();

    // Joining is not enough for the mission; it can be claimed after the won round has been shown
    // on the board.
    EXPECT_FALSE(user()->getDailyMissionsData()->hasMissionCanClaim());
    finish(kYou);
    greet();
    leaveBoard();
    EXPECT_TRUE(user()->getDailyMissionsData()->hasMissionCanClaim());
}

}
