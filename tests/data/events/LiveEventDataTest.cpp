/*
 * Ends a level by a win, a loss or an exit and checks what the running events get out of it. The
 * fixture opens the events at level 110. play() then builds a GameData, attaches the events, calls
 * the given end handler, drops the game and runs the checks for levels that were broken off.
 * standing() gathers the counters to compare.
 */
#include "data/events/LiveEventData.h"

#include "data/events/challenge/TreasureChallenge.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/Prop.h"
#include "puzzle/model/play/GameData.h"
#include "tests/data/CalendarTest.h"

namespace {

// A player in the midst of all events.
class LiveEventsTest : public CalendarTest {
protected:
    LiveEventsTest() {
        configure("Levels/LevelPack3.bin", R"({"110": {"2": 7}})");
        reachLevel(110);
        collect()->checkOpen();
        streak()->checkOpen();
        // Puts the streak at stage 1, so that a loss and an exit can be told apart: 0 and 1.
        streak()->levelCompleted();
        race()->checkOpen();
        race()->joinNextRace();
        quest()->checkOpen();
        quest()->startChallenge(110);
        user()->getProp(PropID::Multiplier)->rewardUnlimited(60);
        restart();
    }

    static TreasureCollect* collect() { return user()->getTreasureCollect(); }
    static StreakWinChallenge* streak() { return user()->getStreakWinChallenge(); }
    static RaceChallenge* race() { return user()->getRaceChallenge(); }
    static DungeonQuestData* quest() { return user()->getDungeonQuestData(); }

    static void attachAll(LiveEventData& events) {
        events.setTreasureCollect(collect());
        events.setRaceRound(race()->getRaceRound());
        events.setQuestRound(quest()->getQuestRound());
        events.addTreasureCollectNum(12);
        // Marks the level as being played before the save. If the end handler does not clear the
        // marks, the checks at the end of play() take the level for a loss.
        streak()->levelPlaying();
        quest()->getQuestRound()->levelStart();
        user()->save();
    }

    // Only what the events have saved by themselves outlives the play.
    static void play(void (LiveEventData::*end)(GameData*), void (*attach)(LiveEventData&) = attachAll,
                     LevelScene scene = LevelScene::Main) {
        {
            GameData game(makeRef<Level>(110, scene), nullptr);
            LiveEventData& events = *game.getLiveEventData();
            events.setMultiplyNum(game.getLevel(), user()->getProp(PropID::Multiplier));
            attach(events);
            (events.*end)(&game);
        }
        killGame();
        streak()->checkLevelFailed();
        quest()->getQuestRound()->checkLevelFailed();
    }

    // Items, streak, levels in the race, levels in the dungeon, keys.
    static std::vector<int> standing() {
        return {collect()->getCollectedNum(), streak()->getStage(),
                race()->getRaceRound()->getRacePlayerYou()->getLevels(), quest()->getQuestRound()->getLevelPassed(),
                user()->getTreasureChallenge()->getKeyNum()};
    }
};

TEST_F(LiveEventsTest, AWinCountsForEveryEventWithTheMovesLeftAsItems) {
    play(&LiveEventData::levelCompleted);
    // 12 items and 7 moves at 5 each are 47, doubled by the multiplier to 94.
    EXPECT_EQ(standing(), (std::vector{(12 + 7 * 5) * 2, 2, 1, 1, 0}));
    EXPECT_TRUE(collect()->isCompleteLevelAfterOpen());
}

TEST_F(LiveEventsTest, AMoveIsWorthOneSingleBombAndTheMultiplierRunsOut) {
    readFields(collect(), R"({"1": 2, "2": true})");
    // One second past the 60 of the multiplier, so nothing is doubled below.
    clock.pass(61);
    play(&LiveEventData::levelCompleted);
    EXPECT_EQ(collect()->getCollectedNum(), 12 + 7);
}

TEST_F(LiveEventsTest, ALossDropsTheItemsTheStreakAndTheQuest) {
    play(&LiveEventData::levelFailed);
    // The dungeon counts the lost level as passed too, hence the 1 beside the failed flag.
    EXPECT_EQ(standing(), (std::vector{0, 0, 0, 1, 0}));
    EXPECT_TRUE(quest()->getQuestRound()->getIsLevelFailed());
}

TEST_F(LiveEventsTest, AnExitCostsNothing) {
    play(&LiveEventData::levelExited);
    // The streak keeps its 1, as leaving has cleared the marks that play() checks afterwards.
    EXPECT_EQ(standing(), (std::vector{0, 1, 0, 0, 0}));
}

TEST_F(LiveEventsTest, TheStreakAndTheTreasureChallengeNeedNoAttaching) {
    play(
        &LiveEventData::levelCompleted, [](LiveEventData&) {}, LevelScene::TreasureChallenge);
    EXPECT_EQ(standing(), (std::vector{0, 2, 0, 0, 2}));
    EXPECT_EQ(user()->getTreasureChallenge()->getMedalNum(), 2);
}

TEST_F(LiveEventsTest, EventsThatClosedDuringThePlayGetNothing) {
    clock.pass(days(4));
    play(&LiveEventData::levelCompleted, [](LiveEventData& events) {
        // The events close only after they were attached, so the end handler still holds them and
        // has to notice by itself that they are no longer open.
        attachAll(events);
        collect()->checkClose();
        race()->checkClose();
    });
    EXPECT_EQ(collect()->getCollectedNum(), 0);
    EXPECT_EQ(race()->getRaceRound()->getRacePlayerYou()->getLevels(), 0);
}

}
