/*
 * Runs a season from its opening to its end and checks the three things a player collects in it:
 * keys that fill boxes, medals that raise the cup, and rounds that draw levels. The season opens
 * through checkOpen() and takes its end from a remote date tied to the app version. Boxes and cup
 * keep a shown value beside the real one, and the shown one catches up in a separate step. Most
 * state is checked again after restart(), so it has to come back from the save.
 */
#include "data/events/challenge/TreasureChallenge.h"

#include "data/app/AppInfo.h"
#include "data/config/DataConfig.h"
#include "data/events/challenge/TreasureChallengeCfg.h"
#include "puzzle/model/play/Level.h"
#include "tests/data/CalendarTest.h"

#include <set>

namespace {

class TreasureChallengeTest : public CalendarTest {
protected:
    TreasureChallengeTest() {
        // Box 1 needs 5 keys and the others 8. Its two equal rewards of 84 are drawn as two
        // different items, 60 and 61, in either order.
        configureSection("TreasureChallenge",
                         R"([{"ID": 1, "Key": 5, "Rewards": [{"ID": 84, "Num": 1}, {"ID": 84, "Num": 1}]},
                                                  {"ID": 2, "Key": 8}, {"ID": 3, "Key": 8}, {"ID": 4, "Key": 8}])");
        configureSection("CupChallenge", R"([{"Level": 1}, {"Level": 2, "Medal": 10}, {"Level": 3, "Medal": 20},
                                             {"Level": 4, "Medal": 30}, {"Level": 5, "Medal": 40}])");
        // Level 102 has a guide in both tables, which keeps it out of the draw.
        configureSection("levelGuide", R"([{"ID": 102}])");
        configureSection("levelGuide_B", R"([{"ID": 102}])");
        // Without levels, a test that needs them must configure its own packs, so it knows exactly
        // which can be drawn.
        removeConfig("Levels");
        clock.setWallSeconds(at("2025-01-01"));
        reachLevel(1521);
    }

    static TreasureChallenge* season() { return user()->getTreasureChallenge(); }

    static bool opens() {
        season()->checkOpen();
        return season()->isOpen();
    }

    static void fetchEnd(const std::string& date) {
        // The date counts for the version written in front of it, so the running one is used here.
        fetchRemote({{"tc_end_date", AppInfo::currentAppVersionStr() + "," + date}});
    }
};

TEST_F(TreasureChallengeTest, OpensAfterTheLastLevelAndUntilItsEnd) {
    reachLevel(1520);
    EXPECT_FALSE(opens());
    reachLevel(1521);
    // One second after the built-in end, 2025-01-31 00:00. The fetched date then moves the end and
    // lets the season open after all.
    clock.passUntil("2025-01-31 00:00:01");
    EXPECT_FALSE(opens() || season()->isChanceToJoin());
    fetchEnd("2025-2-10");
    EXPECT_TRUE(season()->isChanceToJoin());
    EXPECT_TRUE(opens());
    restart();
    clock.passUntil("2025-02-10");
    season()->checkClose();
    EXPECT_TRUE(season()->isOpen());
    clock.pass(1);
    season()->checkClose();
    EXPECT_FALSE(season()->isOpen());
}

TEST_F(TreasureChallengeTest, NeverHasMoreThanNinetyNineDaysLeft) {
    fetchEnd("2025-6-1");
    opens();
    EXPECT_EQ(season()->getLeftTime(), days(99));
    clock.pass(days(10));
    // The limit of 99 days is applied when the end is set, not on each read: ten days later 89 are
    // left. A new date sets the end again, counted from the current day, and may also shorten it
    // to one day.
    EXPECT_EQ(season()->getLeftTime(), days(89));
    fetchEnd("2026-1-1");
    EXPECT_EQ(season()->getLeftTime(), days(99));
    fetchEnd("2025-1-12");
    EXPECT_EQ(season()->getLeftTime(), days(1));
}

TEST_F(TreasureChallengeTest, EachVersionHasOneSeasonWhichStartsFromScratch) {
    const std::string running = AppInfo::currentAppVersionStr();
    // A season saved under the running version with .7 added counts as this version's season, so
    // no second one opens.
    readFields(season(), R"({"3": ")" + running + R"(.7"})");
    EXPECT_FALSE(opens() || season()->isChanceToJoin());
    readFields(season(), R"({"d": 1, "3": "1.9", "4": 9, "5": 200, "7": 3, "8": 4, "a": 7, "b": true, "c": 3})");
    EXPECT_TRUE(opens());
    // Of the old season just "d" lives on, raised from 1 to 2. Round, keys, medals and the rest
    // are gone, and box 1 is fresh.
    EXPECT_EQ(fieldsOf(season()),
              R"({"d":2,"1":true,"2":1738281600.0,"3":")" + running + R"(","9":)" + coded(R"({"1":1,"3":2})") + "}");
    EXPECT_TRUE(season()->isDisplaySyned());
}

TEST_F(TreasureChallengeTest, StaysActiveAfterItsEndWhileTheCupOrAFullBoxWaits) {
    opens();
    season()->rewardKey(5);
    // 40 days from January 1 is well past the end. The 5 keys have filled box 1, so the season
    // stays active after the cup is claimed, until that box is left.
    clock.pass(days(40));
    season()->didClaimCup();
    EXPECT_TRUE(season()->isOpenAndActive());
    season()->enterNextBox();
    EXPECT_FALSE(season()->isOpenAndActive());
    // The end lies far back and no cup claim is stored, which alone keeps the season active.
    readFields(season(), R"({"1": true, "2": 10})");
    EXPECT_TRUE(season()->isOpenAndActive());
}

TEST_F(TreasureChallengeTest, DrawsEachPlayableLevelOnceAndKeepsItUntilItIsWon) {
    configure("Levels/LevelPack2.bin", R"({"100": {"2": 40}})");
    configure("Levels/LevelPack3.bin", R"({"101": {"2": 40}, "102": {"2": 40}})");
    configure("Levels/LevelPack30.bin", R"({"1470": {"2": 40}, "1471": {"2": 40}})");
    opens();
    const int first = season()->getLevel()->getLevelID();
    restart();
    EXPECT_EQ(season()->getLevel()->getLevelID(), first);
    EXPECT_EQ(season()->getLevel()->getLevelScene(), LevelScene::TreasureChallenge);
    EXPECT_EQ(season()->getLevel()->getMoves(), 36);
    season()->roundCompleted();
    // A set of two proves that the second draw differs from the first. 100 and 1471 lie just
    // outside the range and 102 has a guide, so 101 and 1470 remain. With both used up, the third
    // draw must still find a level.
    EXPECT_EQ((std::set{first, season()->getLevel()->getLevelID()}), (std::set{101, 1470}));
    season()->roundCompleted();
    EXPECT_TRUE(season()->getLevel());
}

TEST_F(TreasureChallengeTest, LaterRoundsTakeMoreMoves) {
    configure("Levels/LevelPack3.bin", R"({"101": {"2": 40}, "103": {"2": 30}})");
    // The cut grows after round 50 and again after round 200. It is neither a fixed number nor a
    // fixed share: in round 201, 40 moves lose 8 but 30 lose 4.
    for (auto [round, level, moves] :
         {std::tuple{50, 101, 36}, {51, 101, 34}, {200, 101, 34}, {201, 101, 32}, {201, 103, 26}}) {
        // The "x" in the list of drawn levels is skipped, and the last entry is the level being
        // played.
        readFields(season(), R"({"4": )" + std::to_string(round) + R"(, "6": ["x", )" + std::to_string(level) + "]}");
        EXPECT_EQ(season()->getLevel()->getMoves(), moves) << round;
    }
}

TEST_F(TreasureChallengeTest, GivesUpWhenNoLevelCanBePlayed) {
    configure("Levels/LevelPack3.bin", R"({"102": {"2": 40}})");
    opens();
    EXPECT_FALSE(season()->getLevel());
}

TEST_F(TreasureChallengeTest, BoxesMoveUpFromTheMiddleOfTheBackRow) {
    opens();
    // 7 of 5 keys gives 140 percent. The 2 spare keys go on to the next box, where 2 of 8 is 25
    // percent; the 8 keys added in each turn of the loop leave 2 over again.
    season()->rewardKey(7);
    EXPECT_EQ(season()->getBoxPercent(), 140);
    EXPECT_EQ(season()->getBoxDisplayPercent(), 0);
    const std::string drawn = textOf(season()->getBoxData()->getRewards());
    EXPECT_TRUE(drawn == "60_1 61_1" || drawn == "61_1 60_1") << drawn;

    std::vector<int> boxes;
    for (int count = 2; count <= 7; ++count) {
        // Has to be read before enterNextBox(), since the box in the middle is the one expected to
        // come to the front with its skin.
        const RefVector<TCBoxData> row = season()->getBackBoxList();
        std::set skins{season()->getBoxData()->getSkinID()};
        for (TCBoxData* box : row) skins.insert(box->getSkinID());
        EXPECT_EQ(skins.size(), 4u);
        EXPECT_EQ(row[1]->getBoxID(), count);
        season()->enterNextBox();
        EXPECT_EQ(season()->getBoxData()->getSkinID(), row[1]->getSkinID());
        EXPECT_EQ(season()->getBoxDisplayPercent(), 25);
        boxes.push_back(season()->getBoxData()->getBoxID());
        season()->rewardKey(8);
        restart();
    }
    // The back row counts on from 2 to 7, but there are four configured boxes. Past the fourth,
    // the last two take turns, so 5, 6 and 7 become 4, 3 and 4.
    EXPECT_EQ(boxes, (std::vector{2, 3, 4, 4, 3, 4}));
}

TEST_F(TreasureChallengeTest, MedalsRaiseTheCupOnceTheyWereShown) {
    opens();
    // 35 medals pay 10 for the second cup and 20 for the third, which leaves 5. The level stays at
    // First until synCupLevel().
    season()->rewardMedal(35);
    restart();
    EXPECT_EQ(season()->getCupLevel(), CupChallengeLevel::First);
    EXPECT_FALSE(season()->isDisplaySyned());
    season()->synCupLevel();
    EXPECT_EQ(season()->getCupLevelDisplay(), CupChallengeLevel::Third);
    EXPECT_EQ(season()->getMedalNum(), 5);
    season()->rewardMedal(10);
    // 15 of the 30 medals for the next cup. The shown percentage still stands at 5 of 30, just
    // under 17.
    EXPECT_EQ(season()->getCupPercent(), 50);
    EXPECT_LT(season()->getCupItemDisplayPercent(), 17);
    season()->rewardMedal(1000);
    season()->synCupLevel();
    EXPECT_TRUE(season()->isMaxCupLevel() && season()->isDisplaySyned());
    EXPECT_FALSE(season()->getNextCupCfg());
}

TEST_F(TreasureChallengeTest, KeepsItsKeys) {
    expectKeeps(season(),
                R"({"d":2, "1":true, "2":2000000000.5, "3":"1.2", "4":3, "5":200, "e":-4, "6":[101, 300], "7":4,
        "8":5, "9":<"1":4, "2":[{"1":40, "2":1}], "3":2>, "0":[<"1":7>, <"1":6, "3":3>, <"1":8>], "a":6, "b":true, "c":2})");
    // A level list with one entry and a list of two empty boxes are dropped on reading, so neither
    // is written back.
    readFields(season(), R"({"1": true, "2": 10.5, "6": [101], "0": [)" + coded("{}") + "," + coded("{}") + "]}");
    EXPECT_EQ(fieldsOf(season()), R"({"1":true,"2":10.5})");
}

}
