/*
 * Measures when the hint for the next move comes and goes, and checks the outline it draws. The
 * tests wait for it with secondsUntil and find it as a node on the screen, which is there only
 * while the hint is shown.
 */
#include "tests/puzzle/play/ClearTest.h"

#include "puzzle/engine/MatchHintNode.h"
#include "puzzle/view/PageGeometry.h"

#include <map>

namespace {

class Hint : public ClearTest {
protected:
    static MatchHintNode* shown() { return find<MatchHintNode>(); }

    // Counts the looks that until takes, one for each frame at sixty frames a second.
    double secondsUntil(bool isShown) {
        int count = 0;
        until([&] { return ++count, (shown() != nullptr) == isShown; }, "the hint to come or go");
        return count / 60.0;
    }
};

TEST_F(Hint, ComesAfterFiveIdleSecondsAndThenEveryFewAndAWrongSwapBeginsAnew) {
    open("r r g r");
    EXPECT_NEAR(secondsUntil(true), 5, 0.1);
    EXPECT_NEAR(secondsUntil(false), 3.8, 0.1);
    EXPECT_NEAR(secondsUntil(true), 2, 0.1);
    // Both gems are red, so the swap makes no match.
    bot.swap({0, 0}, {0, 1});
    EXPECT_FALSE(shown());
    bot.awaitTurn();
    EXPECT_NEAR(secondsUntil(true), 5, 0.1);
}

TEST_F(Hint, GivesWayToEveryTouchOnTheBoardAndComesFiveSecondsAfterTheLast) {
    open("r r g r # .\nB");
    constexpr TilePos kGem{0, 2};
    constexpr TilePos kBox{1, 0};
    constexpr TilePos kFreeTile{0, 5};
    for (TilePos cell : {kGem, kBox, kFreeTile}) {
        SCOPED_TRACE(testing::PrintToString(cell));
        secondsUntil(true);
        bot.tap(cell);
        EXPECT_FALSE(shown());
        // Four seconds are not enough for the hint. Without a new start at the second tap it would
        // come one second later instead of five.
        seconds(4);
        bot.tap(cell);
        EXPECT_NEAR(secondsUntil(true), 5, 0.1);
    }
}

TEST_F(Hint, OutlinesTheMatchAsItWillStandAndThenTheNextMove) {
    // Two moves fill the gap at row 2, column 0. The gem below it makes an L in 3 by 3 cells, with
    // 12 sides around it. The gem to its right makes a column of four, with 2 * (1 + 4) = 10.
    open("r # # #\nr # # #\ng r r #\nr # # #");
    struct Outline {
        Size cells;
        TilePos lowerLeft;
    };
    // By their number of lines: round an L of five cells, and round a column of four. Chance decides which is first.
    std::map<int, Outline> unseen{{12, {{3, 3}, {2, 0}}}, {10, {{1, 4}, {3, 0}}}};
    while (!unseen.empty()) {
        secondsUntil(true);
        // Taking the entry out makes the loop wait for the other outline. One that comes twice
        // finds no entry and fails.
        const auto outline = unseen.extract(shown()->getChildrenCount());
        ASSERT_TRUE(outline) << shown()->getChildrenCount() << " lines";
        const auto [cells, lowerLeft] = outline.mapped();
        EXPECT_EQ(shown()->getContentSize(), Size(cells.width * tileSide(), cells.height * tileSide()));
        const Vec2 corner = shown()->toWorld(Vec2(tileSide(), tileSide()) / 2);
        EXPECT_LT(corner.distance(page()->getTileWorldPosition(lowerLeft)), 0.1f);
        secondsUntil(false);
    }
}

}
