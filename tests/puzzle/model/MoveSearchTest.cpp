/*
 * Checks which moves a page offers, and that new and reshuffled boards end with a move but without
 * a finished match. movesOn turns the page's hints into short strings, in the order in which the
 * page lists them, so the tables test ranking along with presence. Boards filled by chance are
 * tried many times, while small fixed boards cover the cases where no move can be made and the
 * search has to give up.
 */
#include "puzzle/model/records/MatchHintGroup.h"
#include "tests/support/Trial.h"
#include "tests/support/board/TextBoard.h"

#include <gtest/gtest.h>

namespace {

// Each as its cell, its way and the sign of the bomb that it makes.
std::vector<std::string> movesOn(std::string_view board, const LevelRules& rules = {}) {
    auto page = textPage(board, rules);
    std::vector<std::string> moves;
    for (const MatchHint* hint : page->getMatchHints()->getMatchHints()) {
        const char* ways[] = {" tap", " left", " right", " up", " down"};
        // The bomb's value can be as low as -1, hence the shift by one; -1 and 0 both print no
        // sign.
        const char* bombs[] = {"", "", " >", " -", " |", " *", " %"};
        moves.push_back(hint->getMatchElement()->getTilePos().getPosString() +
                        ways[static_cast<int>(hint->getMatchDirection())] +
                        bombs[static_cast<int>(hint->getCreateBomb()) + 1]);
    }
    return moves;
}

// Looks only inside the current window. The flag is needed for the call, and what it holds
// afterwards is ignored.
bool hasStandingMatch(const TilePage& page) {
    bool isFixed = false;
    return !page.getMatchingElements(page.getCurrentWindow(), false, isFixed).empty();
}

constexpr const char* kChance = "? ? ? ? ?\n? ? ? ? ?\n? ? ? ? ?\n? ? ? ? ?";

TEST(MoveSearch, OffersTheBestKindsOfMove) {
    // Cells are row,column: in r r g r the gem at 0,3 goes left and completes three. That plain
    // move is listed last when no gem move makes a bomb, and disappears when 1,2 up makes one.
    const std::pair<const char*, std::vector<std::string>> cases[] = {
        {"r r g r", {"0,3 left"}},
        {"r r . r", {"0,3 left"}},
        {"r r B r", {}},
        {"r r g r||1_1", {}},
        {"r||1_1 28_1_1 g r", {"0,3 left"}},
        {"r r g 28_1_1", {}},
        {"r r g r@|||||||____2", {}},
        {"r r@||||||1_1 g r", {}},
        {"r r B\nr||1_1 g B\nB r B", {"2,1 up >"}},
        {"r r g r\nB B r B", {"1,2 up |"}},
        {"r B\nr B\ng r\nr B", {"2,1 left -"}},
        {"r r g r r\nB B r B B", {"1,2 up %"}},
        {"r r g r B - |\nB B r B B B B", {"1,2 up |", "0,5 right"}},
        {"r r g r B - |", {"0,5 right", "0,3 left"}},
        {"- | B * %", {"0,3 right", "0,0 right"}},
        {"* B g", {"0,0 tap"}},
        {"% B g", {"0,0 tap"}},
        {"% B B", {}},
    };
    for (const auto& [board, moves] : cases) EXPECT_EQ(movesOn(board), moves) << board;
    // A cart of one cell at 0,0 takes away the first of the three gems that the move needs.
    EXPECT_EQ(movesOn("r r g r", {.minecarts = {"0_0_1_1_1_5"}}).size(), 0u);
}

TEST(NewBoard, HasAMoveAndNoMatch) {
    trial({.brief = 50, .soak = 5000}, [](unsigned) {
        auto page = textPage(kChance, {.colors = "1,2,3"});
        EXPECT_FALSE(hasStandingMatch(*page)) << boardText(*page);
        EXPECT_TRUE(page->hasMatchHints()) << boardText(*page);
    });
}

TEST(NewBoard, KeepsTheColoursThatTheLevelFixes) {
    // The fixed row of reds stays although it is a match and red is not among the colours. The
    // open cell must be blue, as green would complete a second match.
    EXPECT_EQ(boardText(*textPage("r r r\ng g ?", {.colors = "2,4"})), tidyBoard("r r r\ng g b"));
}

TEST(NewBoard, OfOneColourComesToAnEnd) {
    auto page = textPage("? ? ?\n? ? ?", {.colors = "4"});
    // Every filling with one colour is a match, so the refresh has to report failure instead of
    // trying for ever.
    EXPECT_FALSE(page->refreshElements());
    EXPECT_EQ(boardText(*page), tidyBoard("b b b\nb b b"));
}

TEST(Reshuffle, MovesEveryLooseGemAndLeavesAMoveButNoMatch) {
    trial({.brief = 30, .soak = 3000}, [](unsigned) {
        auto page = textPage("r g y b\ny B r g\nr g y||1_1 b\ny b r g");
        // Keyed by the element itself, because a reshuffle moves the same objects; a new one would
        // make at() throw below.
        std::map<const Element*, TilePos> before;
        for (const auto& [key, element] : page->getElements()) before[element] = element->getTilePos();

        ASSERT_TRUE(page->refreshElements());
        EXPECT_FALSE(hasStandingMatch(*page));
        for (const auto& [key, element] : page->getElements()) {
            EXPECT_EQ(element->getPosKey(), key);
            // Works both ways: a movable gem must leave its cell, and a fixed one must stay in it.
            EXPECT_EQ(element->getTilePos() != before.at(element), element->isMovable());
        }
        // The hint has to be built from the new positions, not those before the reshuffle.
        for (const auto& [key, gem] : page->getMatchHints()->currentMatchHint()->getToMatchElements()) {
            EXPECT_EQ(gem->getPosKey(), key);
        }
    });
}

TEST(Reshuffle, RecoloursOneGemOnlyWhenThatGivesAMove) {
    // Two reds cannot form a three, so one other gem turns red, which makes 3.
    auto page = textPage("r r g y", {.colors = "1"});
    EXPECT_TRUE(page->refreshElements());
    EXPECT_EQ(std::ranges::count(boardText(*page), 'r'), 3);

    // Two cells can never hold a match. No gem is recoloured then, though the two still change
    // places.
    page = textPage("r g", {.colors = "4"});
    EXPECT_FALSE(page->refreshElements());
    EXPECT_EQ(boardText(*page), tidyBoard("g r"));
}

}
