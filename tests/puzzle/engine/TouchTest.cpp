/*
 * Feeds presses, drags and taps to the page and checks which of them swap, select or set off
 * something, and whether they cost a move. Nearly all tests use the same small board, where one
 * known swap makes a match, so a gesture that is taken or refused shows in the board's text and in
 * the number of moves left.
 */
#include "tests/support/board/LevelTest.h"

#include "data/events/LiveEventData.h"
#include "data/events/collect/TreasureCollect.h"
#include "puzzle/engine/RepairController.h"
#include "tests/support/board/BoardAtRest.h"

namespace {

class Touching : public LevelTest {
protected:
    // The red gem at (1, 2) completes the lowest row.
    static constexpr const char* kBoard = R"(b y g b # -
                                             y b r y # #
                                             r r g b # #)";
    // The three reds of the lowest row are gone and the first three columns have dropped by one.
    // The green gem from (2, 2) went up in the swap and came down again.
    static constexpr const char* kBoardAfterMatch = R"(. . . b # -
                                                       b y g y # #
                                                       y b g b # #)";
    static constexpr TilePos kRed{1, 2};
    static constexpr TilePos kBelowRed{2, 2};

    ElementNode* selected() const { return page()->getSelectedNode(); }
};

TEST_F(Touching, ADragOrTwoTapsSwapAndCostAMove) {
    const std::function<void()> gestures[] = {
        [&] { bot.swap(kRed, kBelowRed); },
        [&] { bot.swap(kBelowRed, kRed); },
        [&] { bot.tap(kRed), bot.tap(kBelowRed); },
        [&] {
            // The first tap selects a gem that is not a neighbour, so the next one moves the
            // selection instead of swapping. Tapping the selected gem again must not drop it, or
            // the last tap would merely select.
            bot.tap({0, 0}), bot.tap(kRed), bot.tap(kRed), bot.tap(kBelowRed);
        },
    };
    for (const auto& gesture : gestures) {
        bot.open(closedBoard(kBoard, {.goals = {"1,10"}, .moves = 9}));
        gesture();
        EXPECT_EQ(boardAtRest(), tidyBoard(kBoardAfterMatch));
        EXPECT_EQ(play()->getMoves(), 8);
        EXPECT_EQ(left(GoalID::RedGem), 7);
        EXPECT_FALSE(selected());
    }
}

TEST_F(Touching, ASwapWithoutAMatchGoesBackForFree) {
    bot.open(closedBoard(kBoard, {.moves = 9}));
    ElementNode* moved = viewAt({0, 0});
    const Vec2 place = moved->getPosition();
    bot.swap({0, 0}, {0, 1});
    // The swap is really carried out before it is undone: at this moment the model has the gem in
    // the other cell.
    EXPECT_EQ(viewAt({0, 1}), moved);
    EXPECT_EQ(boardAtRest(), tidyBoard(kBoard));
    // The board counts as at rest slightly before the view has reached its place to the last
    // fraction.
    seconds(0.1);
    EXPECT_EQ(moved->getPosition(), place);
    EXPECT_EQ(play()->getMoves(), 9);
    EXPECT_FALSE(play()->isUserMoved());
}

TEST_F(Touching, TheSelectionFollowsTheFingerUntilItLeavesTheBoard) {
    bot.open(closedBoard(kBoard));
    bot.tap({0, 0});
    EXPECT_EQ(selected(), viewAt({0, 0}));
    bot.tap({1, 1});
    EXPECT_EQ(selected(), viewAt({1, 1}));
    EXPECT_FALSE(viewAt({0, 0})->isSelected());
    // There is no tile at (1, 4). Tapping it clears the selection, and so does a drag that ends
    // there.
    bot.tap({1, 4});
    EXPECT_FALSE(selected());
    bot.swap({1, 3}, {1, 4});
    EXPECT_FALSE(selected());
}

TEST_F(Touching, AFingerThatRestsTooLongLetsGo) {
    bot.open(closedBoard(kBoard));
    const Vec2 start = page()->getTileWorldPosition(kRed);
    press(start);
    // Longer than a press may last. The small move that follows lets the page notice it, after
    // which reaching the neighbour no longer swaps, though it would have made a match.
    seconds(2.5);
    move(start + Vec2(2, 0));
    move(page()->getTileWorldPosition(kBelowRed));
    lift();
    EXPECT_EQ(boardAtRest(), tidyBoard(kBoard));
}

// The four texts put a wall, a chain, ice and a bush on the red gem. The swap would match, so a
// refusal is not due to a missing match.
TEST_F(Touching, WallsLocksAndBushesKeepAGemInItsPlace) {
    for (const char* red : {"r@|||||||__2", "r||1_1", "r||3_1", "r@||||||1_1"}) {
        SCOPED_TRACE(red);
        bot.open(closedBoard(R"(b y g b # -
                                y b R y # #
                                r r g b # #)",
                             {.legend = {{"R", red}}, .moves = 9}));
        bot.swap(kRed, kBelowRed);
        bot.swap(kBelowRed, kRed);
        bot.tap(kRed);
        bot.tap(kBelowRed);
        bot.awaitTurn();
        EXPECT_EQ(play()->getMoves(), 9);
        // The last tap could not swap with the held gem, so it selects the gem that it hits.
        EXPECT_EQ(selected(), viewAt(kBelowRed));
    }
}

// Moving the yellow gem to the gap at (2, 1) matches nothing and is undone for free. The red gem
// from (2, 5) completes three in a row at (2, 4), which costs a move. A free tile also works as
// the second tap.
TEST_F(Touching, AGemGoesOntoAFreeTileOnlyToMatch) {
    constexpr const char* kGap = R"(g # # # # -
                                    b # # # # #
                                    y . r r . r)";
    bot.open(closedBoard(kGap, {.moves = 9}));
    bot.swap({2, 0}, {2, 1});
    bot.awaitTurn();
    EXPECT_EQ(play()->getMoves(), 9);

    bot.tap({2, 5});
    bot.tap({2, 4});
    bot.awaitTurn();
    EXPECT_EQ(play()->getMoves(), 8);
    for (int col = 2; col <= 5; ++col) EXPECT_FALSE(tiles()->getElementAt({2, col})) << col;
}

// While the gem is away its own cell looks empty. Repeated requests to fill that cell over 30
// frames must leave it reserved, or two elements would end up in one place.
TEST_F(Touching, NothingComesIntoTheCellOfAGemThatIsOnItsWayBack) {
    bot.open("y .@3 # -");
    const ElementNode* gem = viewAt({0, 0});
    bot.swap({0, 0}, {0, 1});
    // As a cascade nearby would.
    for (int frame = 0; frame < 30; ++frame, frames(1)) page()->getRepairController()->repairElementAt({0, 0});
    bot.awaitTurn();
    EXPECT_EQ(viewAt({0, 0}), gem);
    EXPECT_EQ(faultsAtRest(page()), std::vector<std::string>());
}

TEST_F(Touching, OneTapSetsABombOffButARainbowNeedsSomethingToClear) {
    bot.open(closedBoard("r - g b # *", {.moves = 9}));
    press(page()->getTileWorldPosition({0, 1}));
    // A finger that moves this far is a drag. It leads to no swap here, and must not count as a
    // tap on the bomb either.
    move(page()->getTileWorldPosition({0, 1}) + Vec2(0, 100));
    lift();
    EXPECT_EQ(play()->getMoves(), 9);
    bot.tap({0, 1});
    EXPECT_EQ(play()->getMoves(), 8);

    // Beside the rainbow there is a box and a row bomb but no gem, so the tap is ignored and costs
    // nothing.
    bot.open(closedBoard("% B # -", {.moves = 9}));
    bot.tap({0, 0});
    EXPECT_EQ(boardAtRest(), tidyBoard("% B # -"));
    EXPECT_EQ(play()->getMoves(), 9);
}

// The first tap selects the gem, and then a gift turns it into a bomb or puts it in a chain. The
// second tap must not swap on the strength of the old selection. The text is taken after the
// change, since that is what has to stay.
TEST_F(Touching, AGemThatIsReplacedOrLockedUnderTheFingerIsNotSwapped) {
    for (GiftShootType shot : {GiftShootType::BombArea, GiftShootType::ChainLeft1}) {
        bot.open(closedBoard(kBoard));
        bot.tap(kRed);
        page()->changeElementByGift(viewAt(kRed), shot);
        const std::string before = boardText(*tiles());
        bot.tap(kBelowRed);
        EXPECT_EQ(boardAtRest(), before);
    }
}

TEST_F(Touching, ACollectEventCountsTheRedGemsThatABombTakes) {
    GameData* level = closedBoard("r - g r r||1_1 # #\n# # # # # # -");
    level->getLiveEventData()->setTreasureCollect(user()->getTreasureCollect());
    // The number below counts red gems, so it means something only if this event collects red.
    ASSERT_EQ(user()->getTreasureCollect()->getCollectType(), ElementCollectType::Red);
    bot.open(level);
    bot.tap({0, 1});
    bot.awaitTurn();
    // The bomb's row holds three reds. The two free ones count, the one in the chain does not.
    EXPECT_EQ(play()->getLiveEventData()->getTreasureCollectNum(), 2);
}

}
