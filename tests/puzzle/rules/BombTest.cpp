/*
 * Checks which cells a bomb clears, pushes or sets off, and when, by comparing the outcome with a
 * picture of the board. A test lays a text board, runs the bomb rule through tapBomb, pair or
 * MatchMatrixBomb itself, and turns the returned group into text with hitsOf or wallsOf. Delays,
 * flags and mixed bombs are read afterwards from the match info of the elements, which the rule
 * fills in as it runs. A run marks the board, so it is laid again before a second blast from the
 * same cells.
 */
#include "puzzle/view/BlastTimes.h"
#include "puzzle/view/PageGeometry.h"
#include "tests/puzzle/rules/RulesTest.h"
#include "tests/support/Existing.h"

namespace {

using BombTest = RulesTest;
using Walls = std::multiset<std::string>;

constexpr const char* kWalled = "r@|||||||1_1_1_1_1_1_1_1";

TEST_F(BombTest, EachBombHasItsShape) {
    const std::pair<const char*, const char*> cases[] = {
        {">", R"(. . . . . . .
                 . . x . . . .
                 . x x x . . .
                 . . x . . . .
                 . . . . . . .
                 . . . . . . .)"},
        {"-", R"(. . . . . . .
                 ~ ~ ~ ~ ~ ~ ~
                 x x x x x x x
                 ~ ~ ~ ~ ~ ~ ~
                 . . . . . . .
                 . . . . . . .)"},
        {"|", R"(. ~ x ~ . . .
                 . ~ x ~ . . .
                 . ~ x ~ . . .
                 . ~ x ~ . . .
                 . ~ x ~ . . .
                 . ~ x ~ . . .)"},
        {"*", R"(~ x x x ~ ~ .
                 x x x x x ~ .
                 x x x x x ~ ~
                 x x x x x ~ .
                 ~ x x x ~ ~ .
                 ~ ~ ~ ~ ~ . .)"},
    };
    for (auto [bomb, hits] : cases) {
        // The bomb sits off centre, so one board shows both a shape cut by the edge and its full
        // reach. In row 2, `*` clears columns 0 to 4 and pushes 5 and 6, while the corner (4,4) is
        // pushed but not cleared.
        lay(gems(6, 7, {{{2, 2}, bomb}}));
        EXPECT_EQ(hitsOf(tapBomb({2, 2})), tidyBoard(hits)) << bomb;
    }
}

TEST_F(BombTest, EachPairHasItsShapeAroundTheMovedBomb) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {">", ">", R"(x x x . . . .
                      x x x . . . .
                      x x x . . . .
                      . . . . . . .
                      . . . . . . .
                      . . . . . . .)"},
        {"*", ">", R"(. x . . . . .
                      x x x . . . .
                      . x . . . . .
                      . . . . . . .
                      . . . . . . .
                      . . . . . . .)"},
        {"-", "-", R"(~ x ~ ~ ~ ~ ~
                      x x x x x x x
                      ~ x ~ ~ ~ ~ ~
                      ~ x ~ . . . .
                      ~ x ~ . . . .
                      ~ x ~ . . . .)"},
        {"|", "*", R"(x x x x x x x
                      x x x x x x x
                      x x x x x x x
                      x x x ~ ~ ~ ~
                      x x x ~ . . .
                      x x x ~ . . .)"},
        {"*", "*", R"(x x x x x ~ .
                      x x x x x ~ ~
                      x x x x x ~ .
                      x x x x ~ ~ .
                      x x x ~ ~ . .
                      ~ ~ ~ ~ . . .)"},
    };
    for (auto [moved, other, hits] : cases) {
        // The cell of the moved bomb is the centre. Two `>` clear rows 0 to 2 and columns 0 to 2,
        // the square around (1,1); around (1,2) it would be columns 1 to 3.
        lay(gems(6, 7, {{{1, 1}, moved}, {{1, 2}, other}}));
        EXPECT_EQ(hitsOf(pair({1, 1}, {1, 2})), tidyBoard(hits)) << moved << other;
        EXPECT_TRUE(info({1, 1}).getIsMainMixBomb() && !info({1, 2}).getIsMainMixBomb());
        EXPECT_EQ(info({1, 2}).getMixBomb(), element({1, 1}));
        // Cell (0,1) is cleared in all five shapes, so its match info can be read whichever pair
        // was laid.
        EXPECT_EQ(info({0, 1}).getMatchType(), MatchType::Combination);
        EXPECT_EQ(info({0, 1}).getExplodeBomb2(), element({1, 2})->getBombType());
    }
}

TEST_F(BombTest, ALineHitsWhatLiesOnTopOfEachCell) {
    lay("- |@||1_1 *||1_1 .@||1_2 8_@||||||1_1 r@||||||||0_5 r 7_ 33_1@||||||1_2 # r\n. . . . . . . . . . .",
        {.minecarts = {"0_6_1_1_1_5"}});
    MatchingGroup* group = tapBomb({0, 0});
    // The line runs on past what it leaves alone: column 9 holds `#`, yet the gem in column 10 is
    // cleared.
    EXPECT_EQ(hitsOf(group), tidyBoard("x ! x g h c . . h . x\n. . . . . . . . . . ."));
    // The picture has a single `g`, because hitsOf draws the `!` of the bomb at (0,1) over the
    // grass there. The list itself holds both hits.
    EXPECT_EQ(group->getNoElementGrass().size(), 2u) << "below the next bomb too";
    // The level that the rules use has already dropped to 1, while the level on display is still
    // 2.
    EXPECT_EQ(page().getTileCoverAt({0, 3})->getTileCoverLevel(), 1);
    EXPECT_EQ(page().getTileCoverAt({0, 3})->getTileCoverDisplayLevel(), 2);
    EXPECT_FALSE(page().isUnderBush({0, 4}));
}

TEST_F(BombTest, ALineIsClearedAtOneMomentAndCarriesWaterOnwardsOnly) {
    lay("r - r r@||2 r");
    tapBomb({0, 1});
    // A cell nearer the bomb is matched earlier but takes longer to clear, so the sum of both
    // delays is the same along the whole line.
    auto endOf = [&](int col) { return info({0, col}).getMatchDelayTime() + info({0, col}).getClearDelayTime(); };
    EXPECT_NEAR(info({0, 1}).getMatchDelayTime(), 0.064f, kExactly);
    EXPECT_LT(info({0, 2}).getMatchDelayTime(), info({0, 3}).getMatchDelayTime());
    EXPECT_NEAR(info({0, 4}).getClearDelayTime(), 0.095f, kExactly);
    for (int col = 0; col < 4; ++col) EXPECT_NEAR(endOf(col), endOf(4), kExactly);
    // The water lies below column 3 and the blast comes from column 1, so columns 3 and 4 get it.
    // Columns 0 and 2 are reached without crossing it and stay dry.
    for (int col : {0, 2, 3, 4}) EXPECT_EQ(info({0, col}).getHasWater(), col >= 3) << col;
}

TEST_F(BombTest, AFreePocketWatchStopsALine) {
    // The watch in column 1 has a layer on it and lets the line through to column 0. The one in
    // column 3 has none: it is hit itself, but column 4 is neither cleared nor pushed.
    lay("r 14_1||1_1 - 14_1@|||||||____1_1_1_1 r\ng g g g g");
    MatchingGroup* group = tapBomb({0, 2});
    EXPECT_EQ(hitsOf(group), tidyBoard("x x x x .\n~ ~ ~ ~ ."));
    EXPECT_EQ(wallsOf(group), Walls{"0,3 left"});
    EXPECT_EQ(info({0, 2}).getStopRowColElements().front(), element({0, 3}));

    // The row part of a mixed blast obeys the same stop, and the column part still clears (1,0).
    lay("- | r 14_1 r\ng g g g g");
    EXPECT_EQ(hitsOf(pair({0, 0}, {0, 1})), tidyBoard("x x x x .\nx ~ ~ ~ ."));
}

TEST_F(BombTest, ABlastEndsAtTheWindow) {
    // The board is 13 columns wide, but with these check points the blast reaches no further than
    // column 10. The second board puts the bomb on that last column, so the right half of its
    // circle is cut off.
    lay("r r r r r r r r r - r r r", {.checkPoints = {"0,0", "0,2"}});
    EXPECT_EQ(hitsOf(tapBomb({0, 9})), tidyBoard("x x x x x x x x x x x . ."));
    lay("r r r r r r r r r r * r r", {.checkPoints = {"0,0", "0,2"}});
    EXPECT_EQ(hitsOf(tapBomb({0, 10})), tidyBoard(". . . . . . ~ ~ x x x . ."));
}

TEST_F(BombTest, RoundBlastsHitOnlyTheWallsInsideThemThatNoBushShelters) {
    const LevelRules rules{.legend = {{"W", kWalled}, {"H", "r@||||||1_1"}}};
    lay("* r W\nr r r\nH W r", rules);
    // The right side of (0,2) faces out of the blast and is spared. The left side of (2,1) faces
    // the bush at (2,0), which shelters it, and its right side faces the corner (2,2), which the
    // round shape leaves out.
    EXPECT_EQ(wallsOf(tapBomb({0, 0})), (Walls{"0,2 up", "0,2 down", "0,2 left", "2,1 up"}));
    lay("> W\nW W", rules);
    EXPECT_EQ(wallsOf(tapBomb({0, 0})), (Walls{"0,1 left", "1,0 up"}));
    lay("> >\nH W", rules);
    EXPECT_EQ(wallsOf(pair({0, 0}, {0, 1})), Walls{"1,1 up"});
}

TEST_F(BombTest, TheWideCrossHitsItsColumnsLaterAndPushesCornersTwice) {
    lay(gems(5, 5, {{{2, 2}, "*"}, {{2, 3}, "-"}}));
    MatchingGroup* group = pair({2, 2}, {2, 3});
    EXPECT_NEAR(info({0, 2}).getMatchDelayTime() - info({2, 0}).getMatchDelayTime(), 0.4f, kExactly);
    // The corner (0,4) lies beside both the wide row and the wide column, so it is listed once for
    // each. The pushes add up to a shift along both axes, 0.16 of a tile on each.
    EXPECT_EQ(std::ranges::count(group->getBlastedElements(), view({0, 4}), &RefPtr<ElementNode>::get), 2);
    EXPECT_NEAR(info({0, 4}).getBlastDisX() / tileSide(), 0.16f, kExactly);
    EXPECT_NEAR(info({0, 4}).getBlastDisY() / tileSide(), 0.16f, kExactly);
}

TEST_F(BombTest, AnAreaBombHitsACanBoxOnEachCell) {
    lay("* 24_|0_0_2_1#0_2_2_2|||||0_1_0_2_0_3 . .");
    MatchingGroup* group = tapBomb({0, 0});
    ASSERT_EQ(group->getMatchedMultiInfo().size(), 2u);
    // A box is recorded by struck cell in the multi info, with the position inside the box, and
    // does not become a matched element of the group.
    EXPECT_EQ(group->getMatchedMultiInfo()[1].insidePos, (TilePos{0, 1}));
    EXPECT_FALSE(group->contains(view({0, 1})));
}

TEST_F(BombTest, ABombThatWasFlownInHitsItsLandingCell) {
    for (const char* bomb : {"-", "|", "*", ">"}) {
        lay(std::string(bomb) + " B");
        ElementNode* flown = view({0, 0})->createCopy();
        // The copy now stands on the cell of `B` without being the element that the page holds
        // there. The blast must therefore count its own starting cell as a target too.
        flown->getElement()->setTilePos({0, 1});
        flown->getElement()->setStatusOutOfTile(true);
        MatchingGroup* group = MatchingGroup::create();
        group->addMatchingElement(flown, MatchType::Explosion);
        MatchMatrixBomb::checkExploding(group, layer);
        EXPECT_TRUE(group->contains(view({0, 1}))) << bomb;
    }
}

TEST_F(BombTest, ARainbowTakesTheColourOfItsPartnerOrTheCommonest) {
    const char* board = "% g r r\ng 28_2_1 r r||1_1\n- g@||||||1_1 y r";
    lay(board);
    EXPECT_EQ(hitsOf(pair({0, 0}, {0, 1})), tidyBoard("x x . .\nx x . .\n. . . ."));
    lay(board);
    // Red wins by five to four. The green gem below the bush at (2,1) would not be hit in any
    // case, as the first picture shows.
    EXPECT_EQ(hitsOf(tapBomb({0, 0})), tidyBoard("x . x x\n. . x x\n. . . x"));
    EXPECT_EQ(info({0, 2}).getMatchDelayTime(), info({2, 3}).getMatchDelayTime());
    EXPECT_GT(info({0, 2}).getMatchDelayTime(), 0.05f + 4 * 0.08f + 0.2f);
}

TEST_F(BombTest, TheGemThatABombWasSwappedWithMakesItsOwnMatch) {
    lay("g g g g\nr | y b");
    // The board is written as it looks after the swap: the gem has gone up to (0,1) and the bomb
    // down to (1,1). The four greens turn that gem into `|`, and the blast of the old bomb through
    // the same column does not undo this.
    auto* group = MatchMatrixBomb(view({1, 1}), view({0, 1}), ExchangeDirection::Down, ExchangeDirection::Up)
                      .checkMatching(layer);
    EXPECT_EQ(hitsOf(group), tidyBoard("x | x x\n~ x ~ ."));
    EXPECT_FALSE(pair({1, 2}, {1, 3}));
}

TEST_F(BombTest, ARainbowMakesItsPartnersKindOfTheCommonestGems) {
    // Both `28_1_1` match red, so red would tie with green at three if they counted. They are not
    // gems, so green wins by three to one.
    lay("* % g g\n28_1_1 28_1_1 r g");
    EXPECT_EQ(hitsOf(pair({0, 0}, {0, 1})), tidyBoard(". x x x\n. . . x"));
    EXPECT_EQ(info({1, 3}).getTintBomb(), BombType::Area);
    EXPECT_TRUE(info({0, 1}).getIsMainMixBomb());
    EXPECT_EQ(info({0, 1}).getExplodedElements().size(), 4u);
    // The area bomb is missing from the picture but is marked as matched all the same.
    EXPECT_EQ(element({0, 0})->getMatchStatus(), MatchStatus::Matched);

    // With a line bomb as the partner, the 38 gems get a mixture of rows and columns, whichever
    // way the partner itself lies.
    lay(gems(5, 8, {{{0, 0}, "%"}, {{0, 1}, "-"}}));
    std::set<BombType> tints;
    for (ElementNode* gem : existing(pair({0, 0}, {0, 1}))->getMatchedElements())
        tints.insert(info(gem->getTilePos()).getTintBomb());
    EXPECT_EQ(tints, (std::set{BombType::None, BombType::Row, BombType::Column}));
}

TEST_F(BombTest, TwoRainbowsTakeAllButAThird) {
    lay("% % g B\n%@||||||1_1 - 8_ r");
    // The rainbow at (1,0) is below a bush, so the bush takes the hit, and the line bomb at (1,1)
    // goes off next instead of being cleared.
    EXPECT_EQ(hitsOf(pair({0, 0}, {0, 1})), tidyBoard("x x x x\nh ! . x"));
    EXPECT_GT(info({0, 2}).getMatchDelayTime(), kTimeBombMixRainbowPrepare);
    // The first rainbow stays until 0.2 after the last cell of the board is matched.
    EXPECT_NEAR(info({0, 0}).getClearDelayTime(), info({1, 3}).getMatchDelayTime() + 0.2f, kExactly);
}

}
