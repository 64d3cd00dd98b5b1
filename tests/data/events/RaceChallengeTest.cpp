/*
 * Runs boat and knight races on a test clock with short rounds of five to eight levels. The path
 * goes from checkOpen to joinNextRace, through levelEnded until the round is finished, then to
 * rewardClaimed after a win, and on to the next round or to checkClose. Computers move in two
 * ways: along with your own levels, and by server time in checkLevelProgress. The pace and
 * strength of opponents and the fall of a knight are also tested without a race.
 */
#include "data/events/race/RaceChallenge.h"

#include "data/config/DataConfig.h"
#include "data/events/race/PlayerAbilityCfg.h"
#include "data/events/race/RaceChallengeCfg.h"
#include "tests/data/CalendarTest.h"
#include "tests/support/Trial.h"

namespace {

using enum RaceChallengeType;
using enum RacePlayerAbility;

class RaceTest : public CalendarTest {
protected:
    RaceTest() {
        // Boats get rounds of 5 and 6 levels, knights one of 8. A reward box given as 0 instead of
        // a list does not exist.
        configure("RaceChallenge/RaceChallenge.bin", R"({
            "1": [{"RoundID": 1, "Levels": 5, "Rewards": {"1": [{"ID": 30, "Num": 9}], "2": 0}}, {"RoundID": 4, "Levels": 6}],
            "2": [{"RoundID": 1, "Levels": 8}]})");
        reachLevel(RaceChallenge::kUnlockLevel);
    }

    static RaceChallenge* race() { return user()->getRaceChallenge(); }
    static RaceRound* round() { return race()->getRaceRound(); }

    static void start() {
        race()->checkOpen();
        race()->joinNextRace();
    }

    // Faster than a computer plays along.
    static void win() {
        while (!round()->isFinished()) round()->levelEnded(false, false);
    }

    // You fail each time, so the loop ends only through the computers. The second true lets them
    // play although no time passes.
    static void lose() {
        while (!round()->isFinished()) round()->levelEnded(true, true);
    }

    // Asking can close the race. Behind || or && it runs only if the left side leaves the result
    // open.
    static bool closes() {
        race()->checkClose();
        return !race()->isOpen();
    }

    static std::vector<int> tracksByRanking() {
        std::vector<int> tracks;
        for (RacePlayer* player : round()->getRankingPlayers()) tracks.push_back(player->getRaceTrackID());
        return tracks;
    }
};

TEST_F(RaceTest, IsATeaserUntilTheFirstRaceAndEndsWithTheLevels) {
    // The race opens at level 80. From 50 on it is only announced, and at 1521 it is hidden again.
    for (auto [level, shown] : {std::pair{49, false}, {50, true}, {79, true}, {1521, false}}) {
        reachLevel(level);
        race()->checkOpen();
        EXPECT_FALSE(race()->isOpen());
        EXPECT_EQ(race()->checkDisplay(), shown) << level;
    }
    reachLevel(80);
    fetchRemote({{"race_challenge_enable", "false"}});
    race()->checkOpen();
    EXPECT_FALSE(race()->checkDisplay());
    fetchRemote({{"race_challenge_enable", "true"}, {"race_challenge_duration", "48"}, {"race_challenge_cd", "7"}});
    race()->checkOpen();
    EXPECT_EQ(race()->getLeftTime(), hours(48));
    EXPECT_EQ(race()->getCoolTimeSeconds(), minutes(7));
}

TEST_F(RaceTest, BoatsAndKnightsTakeTurnsWithADayBetweenThem) {
    for (RaceChallengeType type : {Boat, Knight, Boat}) {
        race()->checkOpen();
        EXPECT_EQ(race()->getRaceChallengeType(), type);
        EXPECT_FALSE(round());
        race()->joinNextRace();
        restart();
        clock.pass(days(3));
        EXPECT_FALSE(closes());
        // The race runs for three days, and the day of pause counts from that end, not from the
        // closing. Closed one second before the fourth day is over, it makes way for the next race
        // a second later.
        clock.pass(days(1) - 1);
        EXPECT_TRUE(closes());
        race()->checkOpen();
        EXPECT_FALSE(race()->checkDisplay());
        clock.pass(1);
    }
}

TEST_F(RaceTest, ALostRoundIsRunAgainAndTheLastWonOneEndsTheRace) {
    start();
    win();
    EXPECT_EQ(textOf(round()->getRaceRoundCfg()->getRewardBox(1)->getRewards()), "30_9");
    EXPECT_FALSE(round()->getRaceRoundCfg()->getRewardBox(2));
    // Refused while the reward is unclaimed, so the round stays the first.
    race()->joinNextRace();
    EXPECT_EQ(round()->getRoundID(), 1);
    round()->rewardClaimed();
    for (int i = 0; i < 2; ++i) {
        race()->joinNextRace();
        lose();
        EXPECT_FALSE(race()->hasRewardToClaim() || race()->isInRaceRound());
    }
    race()->joinNextRace();
    EXPECT_NE(fieldsOf(race()).find(R"("4":1,"5":2,"6")"), std::string::npos);
    win();
    // No reward is configured for this round, yet it has to be claimed before the race can close.
    // It then takes one more join to find that no round is left.
    EXPECT_FALSE(race()->isAllRaceComplete() || closes());
    round()->rewardClaimed();
    race()->joinNextRace();
    EXPECT_TRUE(race()->isAllRaceComplete() && race()->isFinished() && closes());
    EXPECT_EQ(takeReports(), (Lines{"raceBegin 1 1 0", "raceBegin 1 2 1", "raceBegin 1 2 4", "raceBegin 1 3 4",
                                    "raceBegin 1 3 4", "raceEnd 1 5 4 1"}));
    clock.pass(days(1));
    EXPECT_FALSE(race()->isInCoolTime());
}

TEST_F(RaceTest, NeverClosesOverAReward) {
    start();
    race()->save();
    win();
    restart();
    clock.pass(days(30));
    EXPECT_FALSE(race()->isFinished() || closes());
    round()->rewardClaimed();
    EXPECT_TRUE(closes());
}

TEST_F(RaceTest, ComputersPlayAlongOnlyEveryTwoMinutesOrSo) {
    start();
    round()->levelEnded(true, false);
    const double first = at(TestClock::kStart);
    // At 129 seconds the computers still wait, at 130 they play. The attempt in between does not
    // start the wait again.
    clock.pass(129);
    round()->levelEnded(true, false);
    EXPECT_EQ(round()->getRacePlayer(2)->getLastPlayTime(), first);
    clock.pass(1);
    round()->levelEnded(true, false);
    EXPECT_EQ(round()->getRacePlayer(2)->getLastPlayTime(), first + 130);
}

TEST_F(RaceTest, ComputersCatchUpByServerTimeAlone) {
    start();
    clock.pass(days(1));
    // Without server time a whole day brings no progress. After the fetch, a wall clock moved on
    // by a day is ignored as well.
    round()->checkLevelProgress();
    EXPECT_TRUE(round()->isSynedAlert());
    clock.fetchServerTime();
    round()->checkLevelProgress();
    clock.setWallSeconds(clock.getWallSeconds() + days(1));
    round()->checkLevelProgress();
    EXPECT_TRUE(round()->isSynedAlert());
    for (int day = 0; day < 100; ++day) {
        clock.pass(days(1));
        round()->checkLevelProgress();
    }
    EXPECT_TRUE(round()->isFinished() && round()->hasNewPlayerFinishedAlert() && round()->isRankingBoxDisplayChanged());
    // Without a level of your own you stay outside the first three places, which are the ones that
    // win a boat race.
    EXPECT_GE(round()->getRacePlayerYou()->getRanking(), 4);
}

TEST_F(RaceTest, AComputersPaceDependsOnItsAbilityAndOnWhetherItIsBehind) {
    clock.fetchServerTime();
    // The pace changes between 6 and 7 levels of 20: the strongest needs more than 1200 seconds
    // for a level at 7, but more than 900 at 6. The weakest plays at exactly 18000. The 25 shows
    // that the result is not cut to the 20 levels; an end time in the future gives 0, and an
    // unknown ability still gets a pace.
    const struct {
        RacePlayerAbility ability;
        int levelsOf20;
        double away;
        int played;
    } cases[] = {
        {Strongest, 7, 1200, 0},   {Strongest, 7, 1201, 1},
        {Strongest, 6, 900, 0},    {Strongest, 6, 901, 1},
        {Strongest, 0, 99999, 25}, {Strong, 7, 3600, 2},
        {Average, 0, 3000, 2},     {Weak, 7, 99999, 5},
        {Weakest, 7, 17999, 0},    {Weakest, 7, 18000, 1},
        {Weakest, 6, 2700, 1},     {Weakest, 0, 99999, 3},
        {Weakest, 0, -99999, 0},   {RacePlayerAbility(-1), 0, 2400, 2},
    };
    for (auto [ability, levels, away, played] : cases) {
        EXPECT_EQ(PlayerAbilityCfg::getLevelNumFromEndedTime(clock.getServerSeconds() - away, ability, levels, 20),
                  played)
            << int(ability) << " after " << away;
    }
}

TEST_F(RaceTest, OpponentsGetStrongerWithWinsAndWeakerWithLosses) {
    const struct {
        RaceChallengeType type;
        int wins;
        int losses;
        int opponent;
        // From the strongest on.
        std::array<double, 3> shares;
    } cases[] = {
        {Boat, 0, 0, 0, {0, 0.03, 0.323}},
        {Boat, 0, 1, 3, {0, 0.005, 0.1}},
        {Boat, 1, 2, 1, {0.03, 0.1, 0.29}},
        {Boat, 1, 3, 1, {0.01, 0.05, 0.313}},
        {Boat, 2, 0, 0, {1, 0, 0}},
        {Boat, 2, 0, 1, {0.2, 0.2, 0.2}},
        {Boat, 2, 1, 0, {0.7, 0.3, 0}},
        {Knight, 2, 4, 0, {0.5, 0.5, 0}},
        {Boat, 2, 5, 0, {0.1, 0.9, 0}},
        {Knight, 2, 9, 0, {0.05, 0.55, 0.4}},
        {Knight, 2, 10, 0, {0.01, 0.29, 0.7}},
        {Boat, 2, 5, 1, {0.046, 0.1, 0.285}},
        {Knight, 2, 1, 1, {0.0125, 0.05, 0.312}},
    };
    constexpr int kDraws = 10000;
    for (const auto& [type, wins, losses, opponent, shares] : cases) {
        std::array<double, 5> seen{};
        for (int i = 0; i < kDraws; ++i) {
            seen.at(int(PlayerAbilityCfg::createPlayerAbility(type, wins, losses).at(opponent))) += 1.0 / kDraws;
        }
        for (int ability = 0; ability < 3; ++ability) {
            const double spread = std::sqrt(shares[ability] * (1 - shares[ability]) / kDraws);
            // Five standard deviations, 0.025 for a share of 0.5. For shares of 0 and 1 they come
            // to nothing, and the 1e-6 covers the rounding of 10000 additions.
            EXPECT_NEAR(seen[ability], shares[ability], 5 * spread + 1e-6) << wins << " wins, " << losses << " losses";
        }
    }
}

TEST_F(RaceTest, AKnightFallsToTheStartAndTheBoardShowsTheHighestFall) {
    RacePlayer knight(nullptr, Knight, 1, RacePlayer::PlayerType::You);
    // Both climbs stay below 8, so the knight does not finish and can still fall. The alert keeps
    // the higher fall, 7, and not the latest.
    for (int height : {7, 3}) {
        for (int i = 0; i < height; ++i) knight.levelEnded(false, 8, false);
        EXPECT_TRUE(knight.levelEnded(true, 8, false));
    }
    EXPECT_EQ(knight.getLevels(), 0);
    EXPECT_EQ(knight.getLevelsFailbackAlert(), 7);
    knight.synAlert();
    EXPECT_TRUE(knight.isSynedAlert());

    RacePlayer boat(nullptr, Boat, 1, RacePlayer::PlayerType::You);
    boat.levelEnded(false, 8, false);
    EXPECT_FALSE(boat.levelEnded(true, 8, false));
    EXPECT_EQ(boat.getLevels(), 1);
}

TEST_F(RaceTest, RacersStandInTheOrderOfTheirLevelsAndTiesKeepTheirs) {
    trial({.brief = 40, .soak = 5000}, [&](unsigned seed) {
        startOver();
        reachLevel(RaceChallenge::kUnlockLevel);
        clock.fetchServerTime();
        readFields(race(), seed % 2 ? R"({"0": 1})" : "{}");
        start();
        ASSERT_EQ(tracksByRanking(), (std::vector{1, 2, 3, 4, 5}));
        for (int level = 0; !round()->isFinished(); ++level) {
            // Taken before the level is played. A stable sort of this old order by the new levels,
            // highest first, leaves ties in place, which is what the board has to show.
            std::vector<int> expected = tracksByRanking();
            clock.pass(minutes(level % 7 * 10));
            // You fail the second level and every eleventh after it, which leaves a knight room
            // for 8 wins in a row.
            round()->levelEnded(level % 11 == 1, false);
            std::ranges::stable_sort(expected, std::greater(),
                                     [](int track) { return round()->getRacePlayer(track)->getLevels(); });
            ASSERT_EQ(tracksByRanking(), expected);
        }
        const RacePlayer* you = round()->getRacePlayerYou();
        EXPECT_LE(round()->getRacePlayerRanking(1)->getLevels(), round()->getLevels());
        // Reaching the end is not enough: a boat has to be among the first three, a knight has to
        // be first.
        EXPECT_EQ(round()->isWin(), you->isFinished() && you->getRanking() <= (round()->getType() == Boat ? 3 : 1));
    });
}

TEST_F(RaceTest, ComputersWearTheFirstPicturesWhenNoneAreConfigured) {
    configureSection("Avatar", "[]");
    configureSection("Frame", "[]");
    restart();
    start();
    EXPECT_EQ(round()->getRacePlayer(5)->getAvatarID(), 1);
    EXPECT_EQ(round()->getRacePlayer(5)->getFrameID(), 1);
    EXPECT_EQ(round()->getRacePlayerYou()->getAvatarID(), 4);
}

TEST_F(RaceTest, KeepsItsKeys) {
    // The first racer is saved with "7" alone, so its other keys may be missing.
    expectKeeps(race(),
                R"({"0":2, "1":2, "2":9.5, "3":10.5, "4":1, "5":3, "7":1, "6":<"0":2, "1":3, "2":true, "3":[<"7":1>,
        <"0":2, "1":3, "2":1, "3":2, "4":5, "5":6, "6":true, "7":8, "c":4, "d":7, "8":2, "e":3, "9":0, "a":8.5, "b":9>]>})");
    EXPECT_TRUE(round()->getRacePlayer(2)->isSynedItem());
}

}
