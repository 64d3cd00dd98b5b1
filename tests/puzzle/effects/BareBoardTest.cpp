/*
 * Plays up to twelve moves in each level from 2 to kSampleLevels, after losing the skeletons from
 * LockChainAniNew up to but not including DrinkMachineAni, so that bot.move and bot.awaitTurn have
 * to get through without them.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "tests/support/board/BoardViewTest.h"
#include "tests/support/board/SampleLevels.h"

namespace {

using BareBoardTest = BoardViewTest;

// Only the drink machine cannot do without its skeleton.
TEST_F(BareBoardTest, NoLevelWaitsForASkeletonThatIsMissing) {
    for (int file = static_cast<int>(BoardSkeletons::LockChainAniNew);
         file < static_cast<int>(BoardSkeletons::DrinkMachineAni); ++file) {
        loseSkeleton(static_cast<UISpineFileID>(file));
    }
    constexpr int kMoves = 12;
    for (int level = 2; level <= kSampleLevels; ++level) {
        SCOPED_TRACE(level);
        bot.open(level);
        for (int move = 0; move < kMoves && bot.move(); ++move) {
        }
        bot.awaitTurn();
    }
}

}
