/*
 * Sets up small boards as text, lets them come to rest and compares the text that results, to
 * check how elements fall, slide, pass portals and refill empty cells. The closed boards get no
 * new gems from above, so the outcome is exact. Other tests follow a single fall frame by frame,
 * or count what a cascade adds to combos and goals.
 */
#include "tests/support/board/LevelTest.h"

namespace {

using Gravity = LevelTest;

TEST_F(Gravity, LetsElementsFallAsFarAsTheTilesAllow) {
    struct Case {
        const char* name;
        const char* before;
        const char* after;
    };
    // Each pair differs in what blocks or leads the fall. Under a box the cell is filled
    // diagonally, so the red gem goes from {0, 1} to {1, 0}. With a blue gem in place of the box,
    // that gem drops straight down and the red one stays.
    const Case cases[] = {
        {"straight", "r # -\n g # #\n . # #\n . # #", ". # -\n . # #\n r # #\n g # #"},
        {"round a box", "B r # -\n . g # #", "B . # -\n r g # #"},
        {"not round one where something comes straight", "b r # -\n . g # #", ". r # -\n b g # #"},
        {"not through a wall", "r # -\n W # #", "r # -\n . # #"},
        {"sideways", "< < R # -", "r . . # -"},
        {"not out of a chain", "r||1_1 # -\n . # #", "r # -\n . # #"},
        {"not into a curtain", "r # -\n C # #", "r # -\n . # #"},
        {"through a portal", "r # O # -\n I # . # #", ". # r # -\n . # g # #"},
        {"a key into its exit", "7_ # -\n .@2 # #", ". # -\n . # #"},
    };
    const LevelRules rules{.legend = {{"W", ".@|||||||2"},
                                      {"<", ".@3_1"},
                                      {"R", "r@3_1"},
                                      {"C", ".@||||||||1_0_1_1"},
                                      {"I", "g@|||||1___0_2"},
                                      {"O", ".@|||||2_1_0"}}};
    for (const auto& [name, before, after] : cases) {
        SCOPED_TRACE(name);
        bot.open(closedBoard(before, rules));
        EXPECT_EQ(boardAtRest(), tidyBoard(after));
        // The text shows just the model. Each element must also have its view registered in the
        // same cell and resting exactly in the middle of it.
        for (const auto& [key, element] : tiles()->getElements()) {
            const ElementNode* view = viewAt(element->getTilePos());
            ASSERT_TRUE(view);
            EXPECT_EQ(view->getElement(), element);
            EXPECT_LT(middleOf(view).distance(page()->getTileWorldPosition(element->getTilePos())), 0.01f);
        }
    }
}

TEST_F(Gravity, FillsAnEmptyBoardFromItsEntriesAndRoundItsHoles) {
    bot.open(R"(. . . . .
                . . . . .
                . # . B .
                . . . . .
                . . . . -)",
             {.goals = {"9,1"}});
    // Holes have no tile and so are not visited. What remains has to be filled, also the cells
    // below the box and the hole.
    for (const auto& [key, tile] : tiles()->getTiles()) EXPECT_TRUE(viewAt(tile->getTilePos())) << boardText(*tiles());
}

// The bomb clears its column and leaves {2, 1} empty with nothing above to fall in. The green gem
// at {1, 0}, held up by the box, then has to slide into it diagonally.
TEST_F(Gravity, AGemSlidesIntoACellThatHasWaitedForABombAboveIt) {
    bot.open(closedBoard(R"(# | # -
                            g b # #
                            B r # #)"));
    bot.tap({0, 1});
    EXPECT_EQ(boardAtRest(), tidyBoard(R"(# . # -
                                          . . # #
                                          B g # #)"));
}

TEST_F(Gravity, AFallHasNoHitchAtTheCellsThatItPasses) {
    bot.enter(closedBoard("r -\n . #\n . #\n . #\n . #\n . #"));
    const ElementNode* gem = viewAt({0, 0});
    until([&] { return gem->getElement()->getMoveStatus() == MoveStatus::Falling; });
    float step = 0;
    // Compares the distance of each frame with the one before, which may never shrink while the
    // gem falls through five cells. The condition advances the frame first and ends the loop once
    // the move is over, so the landing frame itself is not measured.
    for (float y = gem->getPositionY(); frames(1), gem->getElement()->getMoveInfo(); y = gem->getPositionY()) {
        EXPECT_GE(y - gem->getPositionY(), step - 0.01f);
        step = y - gem->getPositionY();
    }
    EXPECT_GT(step, 0);
}

TEST_F(Gravity, WhatLandsMatchesAgainWithoutCostingAMove) {
    bot.open(closedBoard(R"(# # g # # -
                            # # r # # #
                            # # r r # #
                            g g b r # #
                            B B y B # #)",
                         {.goals = {"1,10", "2,10"}, .moves = 9}));
    // Puts three reds in column 2. When they are gone, the green gem from the top lands beside the
    // two in row 3 and makes the second match: three greens off 10 leave 7, and just the swap is
    // paid for.
    bot.swap({3, 3}, {3, 2});
    until([&] { return page()->getComboCount() == 2; }, "the cascade");
    EXPECT_EQ(page()->getNormalElementComboCount(), 2);
    bot.awaitTurn();
    EXPECT_EQ(left(GoalID::GreenGem), 7);
    EXPECT_EQ(play()->getMoves(), 8);
    seconds(1);
    EXPECT_EQ(page()->getNormalElementComboCount(), 0);
}

// A cell counts as waiting in vain when no gem stands directly above it: {0, 0} is the top, and
// {1, 1} lies below a box, even with gems diagonally above. The cell {1, 0} has the red gem over
// it.
TEST_F(Gravity, TellsWhichCellsNothingStandsReadyToFill) {
    bot.open(closedBoard("r B g B # -\n b y r b # #"));
    EXPECT_TRUE(page()->isUnrepairAt({0, 0}));
    EXPECT_TRUE(page()->isUnrepairAt({1, 4}));
    EXPECT_FALSE(page()->isUnrepairAt({1, 0}));
    EXPECT_TRUE(page()->isUnrepairAt({1, 1}));
}

}
