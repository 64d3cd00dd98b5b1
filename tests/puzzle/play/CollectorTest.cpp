/*
 * Plays matches, hammer hits and blasts on small boards and checks who receives what they clear: a
 * minecart, a weeder, a treasure holder or the goal. A test opens a board, acts through match,
 * hammer or bot, and then reads tiles, cells and goal counts. Those reads need the board at rest,
 * which match and hammer see to themselves, while a bare bot.tap has to be followed by rest or
 * awaitTurn. Boards with check points are opened through bot directly, and there only what lies in
 * the current window may take part.
 */
#include "tests/puzzle/play/ClearTest.h"

#include "puzzle/view/machines/TreasureNode.h"

namespace {

using Collector = ClearTest;
using enum ElementColor;

constexpr TilePos kRow{0, 0};

TEST_F(Collector, WhatAMinecartUncoversFallsMatchesOrSwimsAway) {
    open(R"(. . . # g g g # b # 8_
            # # # # # # # # . # .@||2)",
         {.goals = {"2,3", "13,1"}, .minecarts = {"0_4_7_1_1_3"}});
    rest();
    // Under the cart the three green gems do not match, the blue one does not fall to the free
    // cell below it, and the swan does not leave over the water. The red match sends the cart off
    // and sets all three going.
    EXPECT_EQ(left(GoalID::GreenGem), 3);
    EXPECT_EQ(left(GoalID::Swan), 1);
    EXPECT_FALSE(at({1, 8}));
    match(kRow);
    EXPECT_EQ(left(GoalID::GreenGem), 0);
    EXPECT_EQ(left(GoalID::Swan), 0);
    EXPECT_TRUE(at({1, 8}));
}

TEST_F(Collector, MinecartsAreFilledByPriorityAndTheGoalGetsTheRest) {
    // Each cart takes two gems. Of the first three red ones, two fill the cart at column 6 and one
    // goes to the other. Of the next three, one fills the cart at column 4 and two reach the goal:
    // 9 - 2 = 7.
    open(". . . # . # .", {.goals = {"1,9"}, .minecarts = {"0_4_1_1_1_2_1", "0_6_1_1_1_2_2"}});
    match(kRow);
    EXPECT_TRUE(tiles()->isUnderMinecart({0, 4}));
    EXPECT_FALSE(tiles()->isUnderMinecart({0, 6}));
    match(kRow);
    EXPECT_FALSE(tiles()->isUnderMinecart({0, 4}));
    EXPECT_EQ(left(GoalID::RedGem), 7);
}

TEST_F(Collector, MinecartShieldsItsCellsFromABlast) {
    // The blast runs along the row over both boxes. The one under the cart at column 1 stays, the
    // open one at column 2 goes, so one of two is left.
    open("- B B", {.goals = {"8,2"}, .minecarts = {"0_1_1_1_1_3"}});
    bot.tap(kRow);
    rest();
    EXPECT_TRUE(at({0, 1}));
    EXPECT_EQ(left(GoalID::Box), 1);
}

TEST_F(Collector, GemThatBecomesABombGoesToNoMinecartOutsideTheWindow) {
    // The cart at column 19 would be full with this one gem, but it stands beyond the first
    // window. The gem goes to the goal instead: 5 - 1 = 4.
    bot.open(closedBoard("r B - # # # # # # # # # # # # # # # # .",
                         {.goals = {"1,5", "8,1"}, .checkPoints = {"0,0", "0,11"}, .minecarts = {"0_19_1_1_1_1"}}));
    page()->changeElementToBomb(viewAt(kRow), BombType::Area);
    bot.awaitTurn();
    EXPECT_EQ(left(GoalID::RedGem), 4);
    EXPECT_TRUE(tiles()->isUnderMinecart({0, 19}));
}

TEST_F(Collector, NoneOutsideTheWindowTakesWhatOneInsideWants) {
    // One gem and one treasure piece are cleared, and each is wanted twice: by a cart and a holder
    // in row 2 of this window, and by a second pair at columns 14 and 15, outside it.
    bot.open(closedBoard(
        R"(- r 30_1_1 # # # # # # # # # # # . 30_2||||1+1_4
                            # # # # b@1
                            30_2||||1+1_4 # . # B # # # # # # # # # # #)",
        {.goals = {"1,5", "8,1"}, .checkPoints = {"0,0", "0,11"}, .minecarts = {"0_14_1_1_1_1", "2_2_1_1_1_1"}}));
    bot.tap(kRow);
    bot.awaitTurn();
    EXPECT_FALSE(tiles()->isUnderMinecart({2, 2}));
    EXPECT_TRUE(tiles()->isUnderMinecart({0, 14}));
    EXPECT_FALSE(at({2, 0})->isTreasureHolder());
    EXPECT_TRUE(at({0, 15})->isTreasureHolder());
}

TEST_F(Collector, TreasureBoxIsLitWhenItsWindowComes) {
    bot.open(closedBoard("B * # # # # # # # # # 30_2||||1+2_1 30_1_1 *",
                         {.goals = {"8,2"}, .checkPoints = {"0,0", "0,11"}}));
    // The hammer clears the box in the first window, and the turn then ends with the holder's
    // window in view.
    bot.useHammer(PropID::Hammer, {0, 0});
    ASSERT_TRUE(bot.awaitTurn());
    EXPECT_TRUE(static_cast<TreasureNode*>(viewAt({0, 11}))->isLighted());
}

TEST_F(Collector, WeederMowsEveryLevelOfWhatLiesInItsWay) {
    open(". . . # 18_1_4||||3 2_3 g@||||||1_3 .@||1_2 3_2@|||||||____1_2 b||1_2", {.goals = {"8,1", "20,1"}});
    // Green leaves the weeder standing. It is the colour that counts and not the number of
    // matches, for in the next test a single red match starts the same weeder.
    match(kRow, Green);
    EXPECT_EQ(count(ElementType::Weeder), 1);
    match(kRow);
    EXPECT_EQ(left(GoalID::Box), 0);
    EXPECT_EQ(left(GoalID::Bush), 0);
    EXPECT_TRUE(tiles()->getTileCoverAt({0, 7})->isEmpty());
    EXPECT_FALSE(tiles()->hasWallBetween({0, 7}, {0, 8}));
    for (int col : {4, 5, 8}) EXPECT_FALSE(at({0, col})) << col;
    EXPECT_FALSE(at({0, 9})->isLocked());
}

TEST_F(Collector, WeederFillsTheNextOneWithWhatItMows) {
    open(". . . # 18_1_4||||3 g g\n#\n18_2_4||||2 B", {.goals = {"8,1", "2,5"}});
    match(kRow);
    EXPECT_EQ(count(ElementType::Weeder), 0);
    EXPECT_EQ(left(GoalID::Box), 0);
    // The two green gems went into the second weeder, which starts with them and clears the box,
    // so the goal still wants all five.
    EXPECT_EQ(left(GoalID::GreenGem), 5);
}

TEST_F(Collector, PearlMayReachTheGoalBeforeTheWeederHasDrivenOff) {
    open(". . .\n#\n#\n18_1_4||||3 10_1_1 . . . . . . . . .", {.goals = {"11,1"}});
    match(kRow);
    EXPECT_EQ(left(GoalID::PearlBox), 0);
}

TEST_F(Collector, WeederTakesABoxWhoseChainABombHasJustBroken) {
    // Steps of 0.05 seconds move the tap across the time in which the weeder comes down to the
    // box. It needs startMatch, since match would wait until the weeder is done.
    for (float wait = 0.7f; wait < 1.1f; wait += 0.05f) {
        SCOPED_TRACE(wait);
        open(". . . # 18_1_2||||1\n- # # # 10_1_2||1_1", {.goals = {"11,1"}});
        startMatch(kRow);
        seconds(wait);
        bot.tap({1, 0});
        rest();
        EXPECT_EQ(left(GoalID::PearlBox), 0);
    }
}

TEST_F(Collector, TreasureHoldersOpenByPriorityAndTheirContentFalls) {
    // One piece opens either holder. The one at column 5 comes first and its bomb drops to the
    // free cell below. The other has no cell below it, so its bomb stays in place.
    open(R"(30_1_1 30_1_1 # 30_2||||1_1+1_4 # 30_2||||1_2+1_4
            #      #      # #               # .)");
    hammer({0, 0});
    EXPECT_TRUE(at({0, 3})->isTreasureHolder());
    ASSERT_TRUE(at({1, 5}));
    EXPECT_TRUE(at({1, 5})->isBomb(BombType::Area));
    hammer({0, 1});
    EXPECT_TRUE(at({0, 3})->isBomb(BombType::Area));
}

TEST_F(Collector, TreasureHolderUnderABushOpensWhenThatHasGone) {
    open("30_1_1 # 30_2||||1+1_4@||||||1_1");
    hammer({0, 0});
    EXPECT_TRUE(tiles()->isUnderBush({0, 2}));
    hammer({0, 2});
    EXPECT_TRUE(at({0, 2})->isBomb(BombType::Area));
}

TEST_F(Collector, BlastOpensATreasureHolderOnlyThroughItsPieces) {
    for (const char* pieces : {". .", "30_1_1 30_1_2"}) {
        open(std::string("- 30_2||||2+1_4 ") + pieces + "\n#\n30_1_1 30_1_1");
        // Read before the tap, because the blast clears the pieces. Both rounds hit the holder
        // itself, and both have two pieces in row 2 that the blast does not reach.
        const bool hasPieces = at({0, 2});
        bot.tap(kRow);
        rest();
        ASSERT_TRUE(at({0, 1}));
        EXPECT_EQ(at({0, 1})->isTreasureHolder(), !hasPieces);
    }
}

}
