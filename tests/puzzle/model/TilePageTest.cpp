/*
 * Exercises a page's cells and layers: lookups, entering elements, belts, curtains, covers, walls,
 * collectors and the visible window. After that it takes single elements and checks how hits lower
 * or empty them. Every test builds its own page from text and mostly changes it step by step, so
 * later checks rely on the calls before them.
 */
#include "puzzle/model/elements/ElementPotion.h"
#include "puzzle/model/elements/ElementPufferfish.h"
#include "puzzle/model/play/Minecart.h"
#include "tests/support/Allocations.h"
#include "tests/support/board/TextBoard.h"

#include <gtest/gtest.h>

namespace {

TEST(TilePage, LooksCellsUpWithoutAllocating) {
    auto page = textPage("31_1 . r\n. . #");
    // Counting starts after the page is built, so only the lookups are measured.
    Allocations allocations;
    // 31_1 covers two rows and two columns, so both cells must give the same element.
    EXPECT_EQ(page->getElementAt({1, 1}), page->getElementAt({0, 0}));
    EXPECT_FALSE(page->getTileAt({1, 2}));
    // By plain arithmetic this cell has key -1 * 200 + 200 = 0, the key of {0, 0}. The lookup must
    // check the range and not just the key.
    EXPECT_FALSE(page->getElementAt({-1, 200}));
    EXPECT_EQ(allocations.count(), 0u);
}

TEST(TilePage, EntriesBringTheirFirstElementsThenSpecialOnesThenGems) {
    auto page =
        textPage(". .\n. .", {.enterRules = R"([{"2": [0, 0, 5], "3": ["1_100_1_2_2"], "4": ["7_", "22_0"]}])"});
    // Each call uses up part of the entry's supply, so the order of the checks below is the order
    // of arrival.
    auto next = [&] { return page->createElementAt(page->getTileAt({0, 1})); };
    EXPECT_TRUE(next()->isKey());
    EXPECT_EQ(next()->getColor(), ElementColor::None) << "an empty jar";

    Element* vase = next();
    EXPECT_TRUE(vase->isVase() && vase->getLevel() == 2);
    // The limit of one at a time counts vases on the board, so the vase has to be placed before
    // the next call and removed to let the second one in.
    page->setElement(vase);
    EXPECT_TRUE(next()->isMatch(ElementColor::Yellow)) << "one vase at a time";
    page->removeElement(vase);
    EXPECT_TRUE(next()->isVase());
    EXPECT_FALSE(next()->isVase()) << "two in all";
    EXPECT_FALSE(page->createElementAt(page->getTileAt({1, 1})));
}

TEST(TilePage, BeltsCarryElementsAndFreeCellsAlike) {
    auto page = textPage("18_1_4@||3_0_1 g@||3_1_1\n.@||3_0_0 y@||3_1_0");
    EXPECT_TRUE(page->conveyorElements());
    // Each belt names the cell it passes to, here in a ring: the free cell at {1, 0} moves to {0,
    // 0} just as the elements move on.
    EXPECT_EQ(boardText(*page), tidyBoard(". X\ny g"));
    // The page must also find the collector under its new key.
    EXPECT_EQ(page->getCanCollectWeederKey(textPage("r")->getElementAt({})), (TilePos{0, 1}.getKey()));
}

TEST(TilePage, CurtainsShrinkFromTheirFarEnd) {
    // A width of -3 from column 2 covers columns 2, 1 and 0, so column 0 is the far end and opens
    // first.
    auto page = textPage("C C C r", {.legend = {{"C", "g@||||||||0_2_-3_1"}}});
    EXPECT_TRUE(page->clearCurtain(page->getTileCurtain({0, 1})));
    EXPECT_FALSE(page->isUnderCurtain({0, 0}));
    // The displayed curtain still covers the cell that the rules have already freed.
    EXPECT_TRUE(page->isUnderCurtainDisplay({0, 0}));
    EXPECT_TRUE(page->isUnderCurtain({0, 1}));
    // Two of the three cells are left, and this call clears them together.
    EXPECT_EQ(page->clearCurtainSpecial(page->getTileCurtain({0, 2})), 2);
    EXPECT_TRUE(page->isTileMatchable({0, 2}));
}

TEST(TilePage, AHitLowersALayerOnceWhetherOrNotTheRulesWereFirst) {
    auto page = textPage("S\nS", {.legend = {{"S", "r@||1_2|1_1__0_0"}}});
    // The rules lower the first cover ahead of the page's hit, which must then not lower it again.
    // The second cover gets the page's hit alone, and both end at level 1.
    page->getTileCoverAt({0, 0})->clearCover();
    for (TilePos pos : {TilePos{0, 0}, TilePos{1, 0}}) {
        page->clearTileCoverAt(pos);
        EXPECT_EQ(page->getTileCoverAt(pos)->getTileCoverLevel(), 1);
        EXPECT_FALSE(page->spreadWaterTo(pos));
        EXPECT_FALSE(page->isTileUnderCanCollected({0, 0}));
        page->clearTileCoverAt(pos);
    }
    // The layer below spans both cells: after the first round {0, 0} was bare, yet nothing could
    // be collected until {1, 0} was bare too.
    EXPECT_TRUE(page->isTileUnderCanCollected({0, 0}));
    EXPECT_TRUE(page->spreadWaterTo({0, 0}));
}

TEST(TilePage, DiagonalsAreWalledOnlyWhenBothWaysRoundAre) {
    // The wall right of {0, 0} closes one way round, but the way through {1, 0} is open until the
    // second board adds a wall left of {1, 1}.
    EXPECT_FALSE(textPage("r@|||||||______2 g\ny b")->hasWallBetween({0, 0}, {1, 1}));
    EXPECT_TRUE(textPage("r@|||||||______2 g\ny b@|||||||____1_1")->hasWallBetween({0, 0}, {1, 1}));
}

TEST(TilePage, TheCollectorOfTheHighestPriorityWinsThenTheFirst) {
    auto chosen = [](const char* board) {
        auto page = textPage(board);
        return page->getCanCollectWeederKey(page->getElementAt({}));
    };
    // All cells are in row 0, so a key equals its column. The collector in column 1 is passed
    // over, and column 2 comes before its equal in column 3.
    EXPECT_EQ(chosen("r 18_2_1 18_1_1 18_1_1"), 2);
    EXPECT_EQ(chosen("r 18_1_1 18_1_1||||5_1"), 2);
    // The layer on its tile rules out the collector with the higher priority.
    EXPECT_EQ(chosen("r 18_1_1 18_1_1||||5_1@||||||1_1"), 1);
    EXPECT_EQ(chosen("r 18_1_1||||5_-1"), TilePage::kNoKey);
}

TEST(TilePage, TheWindowFollowsTheCheckPoints) {
    auto page = textPage("B B B B B B B B B B B B B 7_", {.checkPoints = {"0,0", "0,5"}});
    EXPECT_EQ(page->getCurrentWindow(), (TileArea{{0, 0}, {0, 10}}));
    EXPECT_TRUE(page->hasElementInRemainCheckPoint(ElementType::Key));
    // The next window starts at column 5, so only the boxes in columns 0 to 4 belong to this check
    // point alone.
    EXPECT_EQ(page->getAllElementOnlyInCurrentCheckPoint(ElementType::Box).size(), 5u);
    page->nextCheckPoint();
    // A step past the last check point leaves the window there.
    page->nextCheckPoint();
    EXPECT_EQ(page->getCurrentWindow(), (TileArea{{0, 5}, {0, 13}}));
    EXPECT_EQ(page->getSurroundingCoef(), TilePage::kElementsLeft);
}

TEST(Elements, LoseLevelsAsTheirKindSays) {
    // The levels are those after each hit. Some kinds stop at 0, while 11_1 and 29_ go from 1 back
    // to 3.
    const std::pair<const char*, std::vector<int>> cases[] = {
        {"2_2", {1, 0, 0}}, {"11_1", {2, 1, 3}}, {"29_", {2, 1, 3}}, {"22_0_1", {1, 0}}, {"22_0", {2}}, {"27_2", {1}}};
    for (const auto& [text, levels] : cases) {
        // The page is gone after this line, so the element needs a reference of its own.
        RefPtr<Element> element = textPage(text)->getElementAt({});
        int shown = element->getDisplayLevel();
        for (int level : levels) {
            element->clearLevel();
            EXPECT_EQ(element->getLevel(), level) << text;
        }
        // Hits change the real level only; the displayed one has to stay as it was.
        EXPECT_EQ(element->getDisplayLevel(), shown) << text;
    }
}

TEST(Elements, APufferfishHasOneTurnOfGraceAfterThePlayersOwnHit) {
    for (bool byPlayer : {true, false}) {
        auto page = textPage("32_2");
        auto* fish = static_cast<ElementPufferfish*>(page->getElementAt({}));
        fish->setClearedByPlayer(byPlayer);
        fish->clearLevel();
        // Asking uses up the grace: after the player's hit the first call says no and the second
        // yes, so the query is not free of side effects.
        EXPECT_EQ(fish->canBackLevel(), !byPlayer);
        EXPECT_TRUE(fish->canBackLevel());
    }
}

TEST(Elements, ABlastEmptiesTheNearestPotionsFirst) {
    using enum BombType;
    const struct {
        BombType first, second;
        TilePos from;
        // Positions inside the potion element, in the order in which they should be emptied. For
        // the row blast from column 4, {0, 1} is 3 columns away and {0, 0} is 4.
        std::vector<TilePos> order;
    } cases[] = {{Row, None, {0, 4}, {{0, 1}, {0, 0}}},    {Column, None, {5, 0}, {{1, 0}, {0, 0}}},
                 {Single, None, {1, 2}, {{1, 0}}},         {Area, None, {3, 2}, {{1, 1}, {1, 0}, {0, 1}, {0, 0}}},
                 {Row, Column, {-2, 1}, {{0, 1}, {1, 1}}}, {Area, Row, {4, -1}, {{1, 0}, {0, 0}}}};
    for (const auto& blast : cases) {
        auto page = textPage("6_1|0_0_1#0_1_2#1_0_3#1_1_4 .\n. .");
        auto* potion = static_cast<ElementPotion*>(page->getElementAt({}));
        for (TilePos expected : blast.order) {
            // Each round needs fresh hit data, while the potions already emptied stay empty, which
            // is what moves the choice on to the next one.
            potion->clearMatchInfo();
            MatchInfo* hit = potion->getMatchInfo();
            hit->setMatchType(blast.second == None ? MatchType::Explosion : MatchType::Combination);
            hit->setExplode(blast.first, blast.second);
            hit->setBombPos(blast.from);
            potion->clearRemainPotion();
            EXPECT_EQ(hit->getInsidePos(), expected) << blast.from.getPosString();
        }
    }
}

}
