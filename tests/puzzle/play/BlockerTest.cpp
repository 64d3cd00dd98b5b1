/*
 * Plays small boards written as text and checks how blockers take hits, leave the board and count
 * towards the goals. Many tests put one blocker at the end of a free row with besideRow(), strike
 * it, and then compare at(), the element left in a cell, and left(), what a goal still wants, with
 * numbers worked out from the board string. The tests read the result straight after match() and
 * hammer(), while after blast() and startMatch() they first wait with rest(), until() or a span of
 * time. Waits of a few frames between two strikes are deliberate: they put the second one inside
 * the first one's animation.
 */
#include "tests/puzzle/play/ClearTest.h"

#include "puzzle/view/machines/GeneratorNode.h"

namespace {

using Blocker = ClearTest;
using enum ElementColor;

// The blocker stands at the end of a free row. A large one reaches into the row above.
std::string besideRow(const std::string& blocker, bool isLarge = false) {
    // A small blocker is written at {1, 3}, right of the free cells {1, 0} to {1, 2}. A large one
    // is written at {0, 3} and covers {1, 3} as well, so in both layouts the same match touches
    // it.
    return isLarge ? "# # # " + blocker + " .\n. . . . ." : "# # # # #\n. . . " + blocker + " #";
}
// The first cell of the match. The three gems fill {1, 0} to {1, 2}, and the last of them touches
// the blocker.
constexpr TilePos kRow{1, 0};
// For a large blocker this is one of its lower cells, not the one it is written at.
constexpr TilePos kBlocker{1, 3};

// Strikes each blocker exactly as often as it should bear, once by matches and once by hammers, on
// a fresh board each time. It must stand before the last hit and be gone after it.
TEST_F(Blocker, GoesAfterItsHitsAndIsCountedForTheGoal) {
    struct Case {
        const char* element;
        GoalID goal;
        // Red matches beside it, or else hammers.
        int matches;
        // Kept apart from the matches because the two can differ: a box of level 3 takes three
        // matches but a single hammer.
        int hammers;
        // By how much the goal falls in total. The bookcase gives one book for each of its ten
        // hits, so 50 - 10 = 40 are left.
        int counted = 1;
        bool isLarge = false;
    };
    // Zero matches marks a blocker that a match beside it does not harm. The drink machine needs
    // two matches but one hammer for a cup, hence 6 and 3 hits for the same 3 cups.
    const Case cases[] = {
        {"2_3", GoalID::Box, 3, 1},
        {"3_2", GoalID::Vase, 2, 1},
        {"4_1_2", GoalID::Doghouse, 2, 1},
        {"6_1|0_0_1#0_1_1#1_0_1#1_1_1", GoalID::Potion, 4, 4, 4, true},
        {"9_2", GoalID::Artwork, 0, 1},
        {"10_1_2", GoalID::PearlBox, 2, 1},
        {"13_", GoalID::Bookcase, 10, 10, 10, true},
        {"14_2", GoalID::PocketWatch, 2, 1},
        {"15_1_2", GoalID::ColorBox, 2, 1},
        {"17_1_2", GoalID::Lantern, 2, 1},
        {"20_3_1", GoalID::PinataCandy, 1, 1},
        {"21_3", GoalID::BowKnot, 3, 1},
        {"22_0", GoalID::JamJar, 3, 1},
        {"24_|0_0_2_1#0_1_2_1#0_2_2_1|||||0_3_1_3", GoalID::CanBox, 3, 3, 3, true},
        {"31_3", GoalID::Safe, 0, 1, 1, true},
        {"32_2", GoalID::Pufferfish, 2, 1},
        {"33_|0_1_1", GoalID::DrinkMachine, 6, 3, 3, true},
    };
    // Well above the largest count in the table, so no case uses up its goal and the difference
    // can be read off exactly.
    constexpr int kWanted = 50;
    for (const Case& blocker : cases) {
        for (bool byHammer : {false, true}) {
            SCOPED_TRACE(std::string(blocker.element) + (byHammer ? " under the hammer" : " beside matches"));
            open(besideRow(blocker.element, blocker.isLarge),
                 {.goals = {numeral(blocker.goal) + "," + numeral(kWanted)}});
            const int hits = byHammer ? blocker.hammers : blocker.matches;
            // For a blocker that matches cannot hurt, one match must leave the level that its
            // configuration gave it. The checks for its departure below would fail, so they are
            // skipped.
            if (hits == 0) {
                match(kRow);
                EXPECT_EQ(at(kBlocker)->getLevel(), at(kBlocker)->getElementCfg()->getLevel());
                continue;
            }
            for (int hit = 0; hit < hits; ++hit) {
                // Catches a blocker that goes too early, and ends the test before the next hit
                // strikes an empty cell.
                ASSERT_TRUE(at(kBlocker)) << "after " << hit << " hits";
                byHammer ? hammer(kBlocker) : match(kRow);
            }
            EXPECT_FALSE(at(kBlocker));
            EXPECT_EQ(left(blocker.goal), kWanted - blocker.counted);
        }
    }
}

// These boards are opened without any goal, so a blocker must be able to leave when nothing is
// there to collect it. One hammer is enough for each entry.
TEST_F(Blocker, ThatNoGoalWantsLeavesWithoutATrace) {
    for (const char* element : {"2_1", "3_1", "4_1_1", "9_1", "10_1_1", "14_1", "16_1", "17_1_1", "20_3_1", "21_1",
                                "22_1_1", "26_1", "28_2_1", "32_2", "24_|0_0_2_1|||||1_3"}) {
        SCOPED_TRACE(element);
        open(besideRow(element));
        hammer(kBlocker);
        EXPECT_FALSE(at(kBlocker));
    }
}

// A level of 0 must yield an empty cell, whether it stands in the board string or comes in through
// the enter rules.
TEST_F(Blocker, WithoutALevelNeverComesOntoTheBoard) {
    for (const char* element : {"2_0", "15_1_0", "21_0", "22_1_0"}) {
        SCOPED_TRACE(element);
        open(besideRow(element));
        EXPECT_FALSE(at(kBlocker));
    }
    // An entry that names no level: a vase, a jam jar, and a box among its first elements.
    for (const char* rule : {R"("3": ["1_60"])", R"("3": ["15_60"])", R"("4": ["2_0", "2_0", "2_0"])"}) {
        SCOPED_TRACE(rule);
        // The moves open gaps, and the refill then draws from the rule. Three of them give the
        // faulty entry several chances to come in, and the board is checked after each.
        bot.open("? ? ? ? ?\n? ? ? ? ?\n- - - - -", {.enterRules = "[{" + std::string(rule) + "}]"});
        for (int move = 0; move < 3; ++move) {
            bot.move();
            awaitRest(*this, bot);
            EXPECT_EQ(faultsAtRest(page()), std::vector<std::string>());
        }
    }
}

// The blockers are opened in a form that red matches would hurt, and then get a green match.
TEST_F(Blocker, OfAColourIgnoresMatchesOfAnother) {
    const std::pair<const char*, bool> cases[] = {
        {"15_1_1", false},
        {"22_1_1", false},
        {"6_1|0_0_1#0_1_1#1_0_1#1_1_1", true},
        {"24_|0_0_2_1|||||0_3_1_3", true},
        {"33_|0_1_1", true},
        {"23_|0_0_2_1#0_1_2_1#0_2_2_1#0_3_2_1", true},
    };
    for (const auto& [element, isLarge] : cases) {
        SCOPED_TRACE(element);
        open(besideRow(element, isLarge));
        // The configuration string is compared as well as the level, so that a change in the parts
        // a box holds shows up too. It is taken as text before the match, since the element itself
        // may change.
        const std::string before = at(kBlocker)->createCfgString();
        const int level = at(kBlocker)->getLevel();
        match(kRow, Green);
        ASSERT_TRUE(at(kBlocker));
        EXPECT_EQ(at(kBlocker)->createCfgString(), before);
        EXPECT_EQ(at(kBlocker)->getLevel(), level);
    }
}

// The box has one level, so without the wall between it and the row this match would remove it.
TEST_F(Blocker, BehindASoftWallIsSpared) {
    open(besideRow("2_1@|||||||____1_1"));
    match(kRow);
    EXPECT_TRUE(at(kBlocker));
}

TEST_F(Blocker, BookcaseGivesABookToEachGemAndPotionOneToEachMatch) {
    // The bookcase covers columns 1 and 2, and the potion columns 5 and 6, both down to row 1. Two
    // gems of each match therefore lie directly below one of them: the bookcase gives 10 - 2 = 8,
    // the potion 10 - 1 = 9.
    open("# 13_ . # # 6_1|0_0_1#0_1_1#1_0_1#1_1_1 .\n# . . # # . .\n. . . # . . .", {.goals = {"21,10", "16,10"}});
    match({2, 0});
    match({2, 4});
    EXPECT_EQ(left(GoalID::Bookcase), 8);
    EXPECT_EQ(left(GoalID::Potion), 9);
}

// The gems at {1, 0} and {1, 2} each touch a toaster, so the first match takes the goal from 3 to
// 1. The second match offers two slices again, but one is wanted. Both toasters must then be at
// level 0, and they stay on the board, which is why at() can be followed without a check.
TEST_F(Blocker, ToastersCloseWithTheLastSlice) {
    open("5_ # 5_\n. . .", {.goals = {"15,3"}});
    match(kRow);
    EXPECT_EQ(left(GoalID::Toaster), 1);
    match(kRow);
    EXPECT_EQ(left(GoalID::Toaster), 0);
    EXPECT_EQ(at({0, 0})->getLevel() + at({0, 2})->getLevel(), 0);
}

TEST_F(Blocker, DrinkMachineServesItsCupThoughTheClockIsSetBackWhileItPours) {
    open(besideRow("33_|0_1_1", true), {.goals = {numeral(GoalID::DrinkMachine) + ",3"}});
    blast(kBlocker);
    // The wall clock jumps back a day between the two blasts that make one cup. If pouring were
    // timed by that clock, the cup would be held up; it must still be counted, leaving 3 - 1 = 2.
    clock.setWallSeconds(clock.getWallSeconds() - days(1));
    blast(kBlocker);
    rest();
    EXPECT_EQ(left(GoalID::DrinkMachine), 2);
}

TEST_F(Blocker, DrinkMachineAlsoShowsTheCupThatARingTakesBeforeItStandsThere) {
    open(besideRow("33_|0_1_1", true), {.goals = {numeral(GoalID::DrinkMachine) + ",3"}});
    // Four ring hits make two cups, so 3 - 2 = 1 is left. The short gaps let later hits arrive
    // while an earlier cup is still on its way to its place.
    for (double wait : {1.0, 0.3, 0.3, 0.0}) {
        MatchingGroup* group = MatchingGroup::create();
        group->addMatchingElement(viewAt(kBlocker), MatchType::RingMove);
        page()->getClearController()->clear(group);
        seconds(wait);
    }
    rest();
    EXPECT_EQ(left(GoalID::DrinkMachine), 1);
}

TEST_F(Blocker, DogRunsToAnEmptyHouseNextDoor) {
    // The match frees the dog of the house at {1, 3}, but the empty house at {1, 4} takes it in,
    // so the goal stays at 1. Only when that house is struck too does the dog count.
    open("# # # # #\n. . . 4_1_1 4_2_1", {.goals = {"7,1"}});
    match(kRow);
    EXPECT_EQ(left(GoalID::Doghouse), 1);
    EXPECT_EQ(at({1, 4})->getHoldType(), HoldType::DogAtHome);
    hammer({1, 4});
    EXPECT_EQ(left(GoalID::Doghouse), 0);
}

// The house goes after one match like a full one, but the goal must stay at 1 because no dog was
// inside.
TEST_F(Blocker, EmptyDoghouseBreaksWithoutGivingADog) {
    open(besideRow("4_2_1"), {.goals = {"7,1"}});
    match(kRow);
    EXPECT_FALSE(at(kBlocker));
    EXPECT_EQ(left(GoalID::Doghouse), 1);
}

TEST_F(Blocker, ThatHoldsNothingBearsWhatLiesOnItUntilItBreaks) {
    for (const std::string empty : {"4_0_", "10_0_"}) {
        SCOPED_TRACE(empty);
        // The gem lies on a blocker of level 2. After the first blast the blocker must still be in
        // {1, 0}; after the second the gem has fallen there, so the cell holds a normal element.
        // The two goals of 1 keep their sum of 2, as nothing was inside.
        open("g\n" + empty + "2", {.goals = {"7,1", "11,1"}});
        for (bool isStanding : {true, false}) {
            blast({1, 0});
            rest();
            ASSERT_TRUE(at({1, 0}));
            EXPECT_EQ(at({1, 0})->isNormalElement(), !isStanding);
        }
        EXPECT_EQ(left(GoalID::Doghouse) + left(GoalID::PearlBox), 2);
    }
}

TEST_F(Blocker, LanternsLeaveWhenAllOfTheirColourAreLit) {
    // A level may begin with lit ones.
    for (const char* third : {"17_1_1", "17_1_0"}) {
        open(std::string("17_1_1 17_2_1 ") + third, {.goals = {"26,3"}});
        hammer({0, 2});
        // All three still stand, since the lantern at {0, 0} has the same colour and is not lit
        // yet. Lighting it sends the pair away together: 3 - 2 = 1, the one of the other colour.
        ASSERT_EQ(count(ElementType::Lantern), 3);
        hammer({0, 0});
        EXPECT_EQ(count(ElementType::Lantern), 1);
        EXPECT_EQ(left(GoalID::Lantern), 1);
    }
    // Both colours are fully lit from the start, so they must leave and count without any strike.
    open("17_1_0 17_2_0", {.goals = {"26,2"}});
    rest();
    EXPECT_EQ(left(GoalID::Lantern), 0);
}

TEST_F(Blocker, EmptiedBowKnotTakesAlongThoseTiedToIt) {
    // The string after the wall fields names the next knot, so {1, 3}, {1, 4} and {1, 5} form a
    // chain. The match empties the first, and the others go with it although they have 3 and 2
    // levels left: 4 - 3 = 1. The knot at {1, 6} is tied to none and stays.
    open("#\n. . . 21_1@|||||||||1_1_4 21_3@|||||||||1_1_5 21_2@|||||||||1 21_1", {.goals = {"29,4"}});
    match(kRow);
    EXPECT_EQ(left(GoalID::BowKnot), 1);
    EXPECT_TRUE(at({1, 6}));
}

// Four knots of level 1 are tied in a ring, and a free one of level 2 stands at {0, 7}. The first
// bomb to hit the ring dooms all four, so the second must pick the free knot, taking it from 2 to
// 1. If it chose one of the ring, its hit would be lost.
TEST_F(Blocker, BowKnotTiedToOneThatLeavesIsSparedByTheNextSingleBomb) {
    open(R"(> # > # 21_1@|||||||||1_0_5 21_1@|||||||||1_1_5 # 21_2
            # # # # 21_1@|||||||||1_0_4 21_1@|||||||||1_1_4 #)",
         {.goals = {"29,9"}});
    bot.tap({0, 0});
    bot.tap({0, 2});
    rest();
    EXPECT_EQ(left(GoalID::BowKnot), 9 - 4);
    EXPECT_EQ(at({0, 7})->getLevel(), 1);
}

TEST_F(Blocker, BowKnotsTiedTogetherAreSparedThoughOneBlastHasHitThemAll) {
    open(R"(- 21_1@|||||||||1_0_2 21_3@|||||||||1_0_3 21_3@|||||||||1_0_4 21_3@|||||||||1_0_5 21_3@|||||||||1 #
            #
            > #                   #                   #                   #                   #               21_2)",
         {.goals = {"29,9"}});
    // The row bomb strikes all five tied knots. Four of them would have levels left, but the first
    // is emptied and takes them along. The single bomb, tapped straight afterwards, must see that
    // and fly to {2, 6}.
    bot.tap({0, 0});
    bot.tap({2, 0});
    rest();
    EXPECT_EQ(left(GoalID::BowKnot), 9 - 5);
    EXPECT_EQ(at({2, 6})->getLevel(), 1);
}

TEST_F(Blocker, BowKnotGoesThoughItsLastHitLandsWhileItShowsAnother) {
    open("#\n. . . 21_2 #", {.goals = {"29,2"}});
    for (int hit = 0; hit < 2; ++hit) {
        blast(kBlocker);
        // Two frames are too few for the first hit's animation to end, so the second and last hit
        // arrives during it and must not be dropped.
        frames(2);
    }
    rest();
    EXPECT_EQ(left(GoalID::BowKnot), 1);
}

TEST_F(Blocker, BombBoxLocksThePageAndThenBlastsTheWindow) {
    open("# # # 23_|0_0_2_1#0_1_2_1#0_2_2_1#0_3_2_1 . # B\n. . . . . # B", {.goals = {"8,2"}});
    // The box holds four parts, and each match takes one. Three matches therefore leave the boxes
    // at the right untouched, and the fourth sets off the blast.
    for (int hit = 0; hit < 3; ++hit) match(kRow);
    EXPECT_EQ(left(GoalID::Box), 2);
    // Started without waiting, because the lock exists only between the last hit and the blast.
    startMatch(kRow);
    until([&] { return page()->isLock(); }, "the lock");
    until([&] { return left(GoalID::Box) == 0; }, "the blast");
    EXPECT_FALSE(at(kBlocker));
}

// The can has a count of 0, so the hammer finds nothing to hand out. The clearing must still end.
TEST_F(Blocker, CanBoxWithoutACanToGiveDoesNotKeepThePageBusy) {
    open(besideRow("24_|0_0_2_0|||||0_3_1_3", true));
    hammer(kBlocker);
    EXPECT_FALSE(page()->getClearController()->isClearing());
}

TEST_F(Blocker, CanBoxWaitsForTheBombThatFliesToItsLastCan) {
    open(besideRow("24_|0_0_2_1#0_1_2_2|||||0_3_1_3", true) + "\n#\n>", {.goals = {"31,2"}});
    // The red match takes one can, and three frames later the single bomb sets off for the other.
    // Both cans must count, so the box may not close while the bomb is in the air.
    startMatch(kRow);
    frames(3);
    bot.tap({3, 0});
    rest();
    EXPECT_EQ(left(GoalID::CanBox), 0);
}

TEST_F(Blocker, SmallFishBoxIsCollectedOnlyWithItsFish) {
    open("# # # 27_1_1 . # #\n. . . . . # 27_2", {.goals = {"32,1"}});
    // Hammering the fish first must not count, because its box still stands. After the match has
    // opened the box, the same blow collects it.
    hammer({1, 6});
    EXPECT_EQ(left(GoalID::FishBox), 1);
    match(kRow);
    EXPECT_FALSE(at(kBlocker));
    hammer({1, 6});
    EXPECT_EQ(left(GoalID::FishBox), 0);
}

TEST_F(Blocker, FlowerBurstsOverTheTilesAroundIt) {
    open("#\n. . . 16_1", {.goals = {"25,0"}});
    hammer(kBlocker);
    EXPECT_TRUE(tiles()->hasFlowerAt({1, 2}));
    // The goal is written as 0, so the number does not come from the string. Of the four cells in
    // the row, {1, 2} and {1, 3} are covered, which leaves 2.
    EXPECT_EQ(left(GoalID::Flower), 2);
}

TEST_F(Blocker, CollectorsAreServedBeforeTheGoal) {
    open("#\n. . . # 18_1_4||||3 B B # .", {.goals = {"1,10", "8,2"}, .minecarts = {"1_8_1_1_1_3"}});
    // Each match brings three red gems. The first three go to the minecart, the next three to the
    // weeder, which then mows both boxes, and only the third match reaches the goal: 10 - 3 = 7.
    match(kRow);
    EXPECT_FALSE(tiles()->isUnderMinecart({1, 8}));
    EXPECT_EQ(left(GoalID::Box), 2);
    match(kRow);
    EXPECT_EQ(left(GoalID::Box), 0) << "The weeder has not mown its row";
    EXPECT_EQ(left(GoalID::RedGem), 10);
    match(kRow);
    EXPECT_EQ(left(GoalID::RedGem), 7);
}

TEST_F(Blocker, TreasureHolderOpensWithItsLastPiece) {
    open("30_1_1 # 30_2||||1+1_4");
    hammer({0, 0});
    EXPECT_TRUE(at({0, 2})->isBomb(BombType::Area));
}

// The targets are the gems in row 3, out of reach of the matches in row 1. In the pinata boxes the
// last number of each part is how many it gives, so parts of 1, 0 and 1 make 2 pinatas, and a box
// without parts makes none.
TEST_F(Blocker, ShootersChangeTheirTargets) {
    struct Case {
        const char* shooter;
        int matches;
        ElementType product;
        int products;
        bool isLarge = false;
    };
    const Case cases[] = {
        {"19_2|||2||12_5", 2, ElementType::Vase, 2},
        {"20_2_1", 1, ElementType::Pinata, 3},
        {"20_1_1|0_0_1_1#0_1_1_1#1_0_1_1#1_1_1_1", 1, ElementType::Pinata, 4, true},
        {"20_1_1|0_0_1_1#0_1_1_0#1_1_1_1", 1, ElementType::Pinata, 2, true},
        {"20_1_1", 1, ElementType::Pinata, 0, true},
        {"25_2", 2, ElementType::Key, 1, true},
        {"29_", 3, ElementType::Pumpkin, 3},
    };
    for (const Case& shooter : cases) {
        SCOPED_TRACE(shooter.shooter);
        open(besideRow(shooter.shooter, shooter.isLarge) + "\n#\ng y b p g y", {.goals = {"33,2", "18,1"}});
        for (int hit = 0; hit < shooter.matches; ++hit) match(kRow);
        EXPECT_EQ(count(shooter.product), shooter.products);
    }
}

// The aim left over from an earlier hit is set by hand before the loaded bomb sets off. The
// machine must then lose a level and return to the status None, so that it can be hit again.
TEST_F(Blocker, DrinkMachineIsHitByALoadedSingleBombWhateverABlastHasAimedAtBefore) {
    constexpr TilePos kMachine{0, 4};
    open("> - # # 33_|0_4_4 # # #\n# # # # . # # #", {.goals = {"36,3"}});
    // An earlier hit has left its aim, which names a cup.
    at(kMachine)->getMatchInfo()->setInsidePos(TilePos{0, 4});
    bot.swap({0, 0}, {0, 1});
    rest();
    EXPECT_EQ(at(kMachine)->getMatchStatus(), MatchStatus::None);
    EXPECT_LT(at(kMachine)->getLevel(), at(kMachine)->getElementCfg()->getLevel());
}

TEST_F(Blocker, KeysSpareBoxesOfPumpkinsUnlessTheLevelNamesTheirCells) {
    const LevelRules rules{.goals = {"18,1", "33,1"}};
    // Otherwise it lands by chance.
    for (int time = 0; time < 5; ++time) {
        // The bomb at {3, 5} is the one cell in that row without a pumpkin, so the key has to land
        // there. By chance alone it could do so once, hence the five rounds.
        open(besideRow("25_1", true) + "\n#\n29_ 29_ 29_ 29_ 29_ *", rules);
        hammer(kBlocker);
        EXPECT_EQ(count(ElementType::Pumpkin), 5);
        EXPECT_EQ(count(ElementType::Key), 1);
    }

    // Here the shooter's string names {3, 0}, and that overrules the sparing: the pumpkin there
    // becomes the key.
    open(besideRow("25_1|||1_3_0", true) + "\n#\n29_ 29_", rules);
    hammer(kBlocker);
    EXPECT_TRUE(at({3, 0})->isKey());
}

TEST_F(Blocker, OpenedBoxesWaitForATargetAndThenLeave) {
    struct Case {
        const char* shooter;
        ElementType product;
        bool isLarge;
    };
    for (const Case& box :
         {Case{"19_1|||1||12_5", ElementType::Vase, false}, {"25_1|||1_3_0", ElementType::Key, true}}) {
        SCOPED_TRACE(box.shooter);
        open(besideRow(box.shooter, box.isLarge) + "\n#\n.", {.goals = {"18,1"}});
        startMatch(kRow);
        seconds(3);
        // The match has opened the box, but {3, 0} is empty and there is nothing to change. The
        // box must wait on the board, and go only after the gem put there gives it a target.
        ASSERT_TRUE(at(kBlocker));
        putGem({3, 0}, Blue);
        frames(1);
        seconds(3);
        rest();
        EXPECT_EQ(count(box.product), 1);
        EXPECT_FALSE(at(kBlocker));
    }
}

TEST_F(Blocker, PinataWhoseTargetHasGoneLeavesNothingInTheAir) {
    open("g");
    // The reference keeps the node alive after it has left the board, so that the late pinata can
    // still be handed its target.
    const RefPtr target = viewAt({0, 0});
    page()->getClearController()->clearElementDirect(target);
    page()->changeElementToPinata(target, ElementFactory::createElement(makeValue<ElementCfg>("20_2_2", TilePos())));
    rest();
    EXPECT_FALSE(at({0, 0}));
}

// One box gives three shots, and each must pick a different wanted box: 4 - 3 = 1.
TEST_F(Blocker, SingleBoxFiresItsShotsAtWhatTheGoalWants) {
    open("28_1_1 # B B B B", {.goals = {"8,4"}});
    hammer({0, 0});
    EXPECT_EQ(left(GoalID::Box), 1);
}

TEST_F(Blocker, ArmedShooterWaitsUnfeltAndFiresWhenThereIsRoom) {
    open(besideRow("11_2|||1") + "\n#\n.");
    auto* generator = static_cast<GeneratorNode*>(viewAt(kBlocker));
    // Three green matches arm the generator, but with {3, 0} empty there is no gem to shoot at.
    for (int hit = 0; hit < 3; ++hit) match(kRow, Green);
    ASSERT_TRUE(generator->isReady());

    // Empties what has been recorded so far, so that the next call returns just the lines of the
    // two seconds of waiting. Neither those nor the number of running actions may grow while it
    // waits.
    takePhoneLines();
    const int actions = page()->getRunningActionCount();
    seconds(2);
    EXPECT_EQ(takePhoneLines(), std::vector<std::string>());
    EXPECT_LE(page()->getRunningActionCount(), actions);

    putGem({3, 0}, Blue);
    frames(1);
    rest();
    EXPECT_FALSE(generator->isReady());
    // The gem was put in as blue, so green shows that the shot has landed and carried the colour
    // of the matches.
    EXPECT_EQ(at({3, 0})->getColor(), Green);
    EXPECT_TRUE(generator->getElement()->isStatusExchangeable());
}

}
