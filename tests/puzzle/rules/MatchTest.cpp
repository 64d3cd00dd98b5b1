/*
 * Checks how gems of one colour form matches, which bomb a match earns and how the resulting group
 * is ordered and filled. A swap goes through swapped and MatchMatrix, which gives one group or
 * none. A cascade goes through landed and MatchMatrixGroup, which first gives provisional matches
 * that are then turned into groups. Both work on the board that lay has put into the fixture, and
 * their results are compared as pictures or read from the match info.
 */
#include "puzzle/rules/MatchMatrix.h"
#include "puzzle/rules/MatchMatrixGroup.h"
#include "tests/puzzle/rules/RulesTest.h"
#include "tests/support/Existing.h"

namespace {

using enum ExchangeDirection;

class MatchTest : public RulesTest {
protected:
    // The board must be written as it is after the swap, since nothing is moved here. The
    // direction tells from which side the gem came, and so where its partner now lies: a gem that
    // went Up has it below. The result is null without a match.
    MatchingGroup* swapped(TilePos pos, ExchangeDirection way, bool partnerMatches = false) {
        return MatchMatrix(view(pos), way, partnerMatches).checkMatching(layer);
    }

    // Unlike swapped, this gives an empty group and not null when nothing matches. It suits boards
    // whose gems are at rest, as a match that still waits for a gem yields no group.
    MatchingGroup* landed(TilePos pos) {
        MatchingGroup* all = MatchingGroup::create();
        for (MatchingGroupRepair* match : MatchMatrixGroup(view(pos)).checkMatching(layer)) {
            all->addMatchingGroup(match->createMatchingGroup());
        }
        return all;
    }

    std::string orderOf(std::initializer_list<TilePos> cells) {
        MatchingGroup* group = MatchingGroup::create();
        for (TilePos pos : cells) group->addMatchedElement(view(pos), MatchType::Match);
        group->frontUpAndUnrepairPos(layer);
        std::string order;
        for (ElementNode* node : group->getMatchedElements()) order += node->getTilePos().getPosString() + " ";
        return order;
    }
};

TEST_F(MatchTest, ASwapEarnsTheBestBombOfItsShape) {
    const struct {
        const char* board;
        TilePos gem;
        ExchangeDirection way;
        const char* hits;
        bool partnerMatches = false;
    } cases[] = {
        {"r r r g", {0, 1}, Up, "x x x ."},
        {"r r g r", {0, 1}, Up, ". . . ."},
        {"r r r r", {0, 1}, Up, "x | x x"},
        {"r\nr\nr\nr", {2, 0}, Left, "x\nx\n-\nx"},
        {"r r r r r", {0, 2}, Down, "x x % x x"},
        {"r r r r r\n. . r . .\n. . r . .", {0, 2}, Down, "x x % x x\n. . x . .\n. . x . ."},
        {"r r r\nr . .\nr . .", {0, 0}, Right, "* x x\nx . .\nx . ."},
        {". r .\n. r .\nr r r", {2, 1}, Up, ". x .\n. x .\nx * x"},
        {"r r r\n. r r", {0, 2}, Left, "x x >\n. x x"},
        // What lies behind a gem counts only when its partner has its colour.
        {"r r r\n. r .\n. r .", {0, 1}, Up, "x x x\n. . .\n. . ."},
        {"r r r\n. r .\n. r .", {0, 1}, Up, "x * x\n. x .\n. x .", true},
        {". r .\nr r r\n. r .", {1, 1}, Up, ". . .\nx x x\n. . .", true},
        // The bomb goes to the nearest gem that can become one.
        {"r||1_1 28_1_1 r||3_1 r", {0, 1}, Up, "x x x |"},
        {"r||1_1 28_1_1 r||3_1 30_1_1", {0, 1}, Up, "x x x x"},
        {"r r r@||||||1_1", {0, 1}, Up, ". . ."},
        {"r r r@||||||||0_2", {0, 1}, Up, ". . ."},
    };
    for (const auto& each : cases) {
        lay(each.board);
        // A null group is drawn as a board of dots, so the same comparison covers swaps that match
        // nothing. In `r||1_1 28_1_1 r||3_1 r` the box and both covered neighbours cannot become a
        // bomb, so it goes to column 3.
        EXPECT_EQ(hitsOf(swapped(each.gem, each.way, each.partnerMatches)), tidyBoard(each.hits)) << each.board;
    }
}

TEST_F(MatchTest, EitherNeighbourMayGetTheBombOfABox) {
    std::set<std::string> seen;
    // Columns 0 and 2 are equally near to the box, and the choice between them varies. With even
    // odds, 40 rounds would miss one of them about once in 2 to the power of 39 runs.
    for (int round = 0; round < 40; ++round) {
        lay("r 28_1_1 r r");
        seen.insert(hitsOf(swapped({0, 1}, Up)));
        // The position is optional, so it has to be there before the next line reads through it.
        ASSERT_TRUE(info({0, 3}).getCombinePos());
        EXPECT_EQ(info({0, 3}).getCombinePos()->position, view(*info({0, 3}).getCombinePos())->getPosition());
    }
    EXPECT_EQ(seen, (std::set{tidyBoard("| x x x"), tidyBoard("x x | x")}));
}

TEST_F(MatchTest, WaterBelowAFreeGemSpreadsBelowTheWholeMatch) {
    lay("r@||2 r r||1_1@||4");
    swapped({0, 1}, Up);
    EXPECT_TRUE(info({0, 2}).getHasWater());
    // The carpet lies below a gem that has a layer on it, so it does not spread, while the water
    // below the free gem at (0,0) does.
    EXPECT_FALSE(info({0, 0}).getHasCarpet());
    lay("r@||4 r r");
    landed({0, 2});
    EXPECT_TRUE(info({0, 2}).getHasCarpet());
}

TEST_F(MatchTest, ACascadeFindsTheBestShapesOfAllThatTouchTheGem) {
    const std::pair<const char*, const char*> cases[] = {
        {"r r r r r", "x x % x x"},
        {"r r r r", "x | x x"},
        {"r\nr\nr\nr", "x\n-\nx\nx"},
        {"r . .\nr . .\nr r r", "x . .\nx . .\n* x x"},
        {"r r\nr r", "> x\nx x"},
        {"r r r . .\n. . r r r", "x x x . .\n. . x x x"},
        {"r r . . .\n. r . . .\n. r r r r", ". x . . .\n. x . . .\n. * x x ."},
        {"r r g r", ". . . ."},
    };
    for (auto [board, hits] : cases) {
        lay(board);
        // The gem at (0,0) need not be part of the match. In the board with four reds in its last
        // row, the corner at (2,1) takes two gems along each arm, and both (0,0) and (2,4) are
        // left.
        EXPECT_EQ(hitsOf(landed({0, 0})), tidyBoard(hits)) << board;
    }
}

TEST_F(MatchTest, OnlyACascadeTakesAllFourArmsOfACross) {
    const char* cross = ". . r . .\n. . r . .\nr r r r r\n. . r . .\n. . r . .";
    lay(cross);
    // Nine is the centre with four arms of two gems; the seven of the swap below is the centre
    // with three arms.
    EXPECT_EQ(landed({0, 2})->getMatchedElements().size(), 9u);
    lay(cross);
    EXPECT_EQ(existing(swapped({2, 2}, Up, true))->getMatchedElements().size(), 7u);
}

TEST_F(MatchTest, ACascadeWaitsForAGemOnItsLastStep) {
    lay("r r r");
    element({0, 1})->setStatus(MoveStatus::Falling);
    element({0, 1})->addMovePath({0, 1}, 0);
    EXPECT_FALSE(swapped({0, 0}, Right));
    auto matches = MatchMatrixGroup(view({0, 0})).checkMatching(layer);
    ASSERT_EQ(matches.size(), 1u);
    // The match is found and holds its gems, but gives no group while the middle one is still
    // falling.
    EXPECT_FALSE(matches[0]->createMatchingGroup());
    RefVector<ElementNode> again{view({0, 0})};
    // Revoking adds the other two gems to the list, so that they can be checked again, and frees
    // them from the match.
    matches[0]->revokeMatching(again);
    EXPECT_EQ(again.size(), 3u);
    EXPECT_EQ(element({0, 2})->getMatchStatus(), MatchStatus::None);

    // A second step on the path means that the gem is no longer on its last one, so there is not
    // even a match to wait for.
    element({0, 1})->addMovePath({0, 1}, 0);
    EXPECT_TRUE(MatchMatrixGroup(view({0, 0})).checkMatching(layer).empty());
}

TEST_F(MatchTest, AGroupIsClearedDownwardsWithItsLastBombsLast) {
    lay("g g g\nr - |\nr y B\nr b B\n# # B\n# # r");
    // The red column goes in from the bottom up and comes out from the top down. The two bombs
    // move behind all gems and keep the order in which they were added.
    EXPECT_EQ(orderOf({{3, 0}, {2, 0}, {1, 0}, {5, 2}, {1, 2}, {1, 1}}), "5,2 1,0 2,0 3,0 1,2 1,1 ");
    // The portals make a loop, in which neither cell is above the other, so the order stays as
    // given.
    lay("r@3_3\nr@3");
    EXPECT_EQ(orderOf({{0, 0}, {1, 0}}), "0,0 1,0 ") << "each is refilled from the other";
}

TEST_F(MatchTest, AGroupTakesABusyElementOnlyForSpecialHitsOrSeveralHits) {
    lay("r 13_@||||||1_1 . *@||||||1_1\n. . . .");
    MatchingGroup* group = MatchingGroup::create();
    element({0, 0})->setStatus(MatchStatus::Clearing);
    EXPECT_FALSE(group->addMatchingElement(view({0, 0}), MatchType::Prop));
    EXPECT_TRUE(group->addMatchingElement(view({0, 0}), MatchType::Key));
    EXPECT_FALSE(group->addMatchingElement(view({0, 0}), MatchType::Key));
    for (TilePos pos : {TilePos{0, 1}, {1, 1}, {0, 3}})
        EXPECT_TRUE(group->addMatchingElement(view(pos), MatchType::Prop));
    // The gem counts once and the bookcase twice, for its two cells. The bomb below the bush is
    // held among the exploding elements until moveBushExplodingElement makes it a plain hit.
    EXPECT_EQ(group->getMatchedElements().size(), 3u);

    group->clearBushMultiElement(layer);
    EXPECT_EQ(group->getMatchedElements().size(), 2u) << "a bookcase below a bush takes one hit";
    group->moveBushExplodingElement(layer);
    EXPECT_EQ(hitsOf(group), tidyBoard("x x . x\n. . . ."));
}

}
