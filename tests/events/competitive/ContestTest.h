/*
 * Gives the tests of the dungeon quest and the races a common set of steps. The functions in
 * contest change the data directly, so they can run before the home screen starts, while
 * ContestTest plays the same events through the screen and a bot. The data steps build on one
 * another: a quest or a race has to be joined before levels can be passed in it.
 */
#pragma once

#include "data/player/rewards/CoinData.h"
#include "events/competitive/dungeon/DungeonWords.h"
#include "events/competitive/race/RaceWords.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "level/success/LevelSuccessAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/board/Bot.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/home/PlayerSteps.h"

// Steps of the dungeon quest and the races that need no screen.
namespace contest {

inline void joinQuest() {
    sample::reachLevel(DungeonQuestData::kUnlockLevelID);
    dungeonQuest()->checkOpen();
    dungeonQuest()->resetQuestRound();
    progress::joinDungeonQuest();
}

// The board has shown all but the last of them.
inline void passDungeonLevels(int count) {
    // Calling syn ahead of the new level marks the previous one as shown. For a count of 2 that is
    // syn, win, syn, win, so the second win is left for the board to play.
    for (int level = 0; level < count; ++level) {
        dungeonRound()->getCurrentOtherPlayerAvatars();
        dungeonRound()->syn();
        dungeonRound()->levelStart();
        dungeonQuest()->levelSuccess();
    }
}

// The boats have the first turn.
inline void openRace(RaceChallengeType type, TestClock& clock) {
    sample::reachLevel(RaceChallenge::kUnlockLevel);
    raceChallenge()->checkOpen();
    // The two kinds take turns, so for the other one the running race has to expire, close and
    // cool down first. The added second puts the clock past each limit, and the clock stays moved
    // for the caller.
    if (raceChallenge()->getRaceChallengeType() == type) return;
    clock.pass(RaceChallenge::getDurationSeconds() + 1);
    raceChallenge()->checkClose();
    clock.pass(RaceChallenge::getCoolTimeSeconds() + 1);
    raceChallenge()->checkOpen();
}

inline RaceRound* raceRound() { return raceChallenge()->getRaceRound(); }

// One racer alone wins levels, and the places follow.
inline void advance(int track, int levels) {
    RacePlayer* racer = raceRound()->getRacePlayer(track);
    for (int level = 0; level < levels; ++level) racer->doLevelEnded(false, raceRound()->getLevels());
    RefVector<RacePlayer> order = raceRound()->getRankingPlayers();
    // A stable sort keeps the earlier order on equal levels, so whoever finished first stays ahead
    // of a later finisher.
    order.stableSort([](RacePlayer* a, RacePlayer* b) { return a->getLevels() > b->getLevels(); });
    for (int place = 1; RacePlayer * player : order) player->setRanking(place++);
}

// Counts from zero levels; a racer who has some already needs just the rest.
inline void finish(int track) { advance(track, raceRound()->getLevels()); }

}

class ContestTest : public HomeTest {
protected:
    ContestTest() { progress::offerNoVideoAtFirst(*this); }

    void arrive(int levelID, const std::function<void()>& more = nullptr) {
        prepareAtLevel(levelID, more);
        startAtHome();
        awaitBar();
    }
    // The player has the home screen back.
    void awaitRest() {
        until([] { return tasksAreDone() && !find<quarn2d::QNAlertBase>(); }, "the queue to go on");
        awaitBar();
        EXPECT_TRUE(bar()->isVisible());
        EXPECT_TRUE(progress::countersHaveCaughtUp());
    }
    void tapAnywhere() { Way::tapOutside(*this); }

    // From the home screen, or from the dialog before the level.
    void enterLevel() {
        if (!find<LevelBeginAlert>()) press(Type::Play);
        await<LevelBeginAlert>();
        tap("Common.Button.Play");
        until([this] { return bot.page(); }, "the level");
        // ASSERT_TRUE returns from this helper alone, so the calling test goes on after a failure
        // here.
        ASSERT_TRUE(bot.awaitTurn());
    }
    void winAndGoHome() {
        bot.winQuickly();
        await<LevelSuccessAlert>();
        // The comma expression presses back and yields false, so the wait repeats it until the
        // home screen exists.
        until([this] { return home() || (pressBack(), false); }, "the way home");
        awaitWithoutGreetings();
    }
    void giveUp() {
        bot.lose();
        await<PlayOnAlert>()->giveUp();
    }
    void declineRetry() {
        await<LevelBeginAlert>();
        pressBack();
        awaitWithoutGreetings();
    }

    Bot bot{*this};
};
