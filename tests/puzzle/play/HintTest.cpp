#include "tests/puzzle/play/ClearTest.h"

#include "puzzle/engine/MatchHintNode.h"
#include "puzzle/view/PageGeometry.h"

namespace {

class Hint : public ClearTest {
protected:
    static MatchHintNode* shown() { return find<MatchHintNode>(); }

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
    bot.swap({0, 0}, {0, 1});
    EXPECT_FALSE(shown());
    bot.awaitTurn();
    EXPECT_NEAR(secondsUntil(true), 5, 0.1);
}

TEST_F(Hint, OutlinesTheMatchAsItWillStandAndThenTheNextMove) {
    open("r # # #\nr # # #\ng r r #\nr # # #");
    secondsUntil(true);
    // Round an L of five cells.
    EXPECT_EQ(shown()->getChildrenCount(), 12);
    EXPECT_EQ(shown()->getContentSize(), Size(3 * tileSide(), 3 * tileSide()));
    const Vec2 corner = shown()->toWorld(Vec2(tileSide(), tileSide()) / 2);
    EXPECT_LT(corner.distance(page()->getTileWorldPosition({2, 0})), 0.1f);

    secondsUntil(false);
    secondsUntil(true);
    EXPECT_LT(shown()->getChildrenCount(), 12);
}

}
