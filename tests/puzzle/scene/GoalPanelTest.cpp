/*
 * Checks that the numbers on the goal panel follow the model, but only once the gems have landed,
 * and that they still count when their light animations are missing.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/scene/GoalLayer.h"
#include "puzzle/scene/TapToContinue.h"
#include "tests/support/board/BoardViewTest.h"

namespace {

using GoalPanel = BoardViewTest;

TEST_F(GoalPanel, CountsDownAsGemsLandAndTicksOffWhatIsMet) {
    bot.open(closedBoard("r - g g r r # *", {.goals = {"1,55", "2,2"}, .moves = 77}));
    bot.tap({0, 1});
    // The model drops to 55 - 3 = 52 at once, while the panel waits for the flying gems.
    until([&] { return left(GoalID::RedGem) == 52; });
    EXPECT_TRUE(shows("76"));
    EXPECT_FALSE(shows("52"));
    bot.awaitTurn();
    EXPECT_TRUE(shows("52"));
    EXPECT_FALSE(shows("0"));
}

TEST_F(GoalPanel, CountsMovesAndCoinsUpWithoutItsLights) {
    bot.open(closedBoard("r - g # *", {.goals = {"1,1"}, .moves = 70}));
    loseSkeleton(BoardSkeletons::PlayOnMovesAni);
    loseSkeleton(BoardSkeletons::CompleteCoinAni);
    bot.scene()->getGoalLayer()->playAddExtraMovesAction(3);
    for (const char* count : {"71", "72", "73"}) await(count);
    seconds(1.2);
    bot.tap({0, 1});
    // 70 + 3 = 73, less the move of the tap.
    EXPECT_TRUE(shows("72"));
    await<TapToContinue>();
}

}
