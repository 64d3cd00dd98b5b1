#include "tests/support/LevelTest.h"

#include "tests/support/BoardAtRest.h"
#include "tests/support/RandomBoard.h"
#include "tests/support/Trial.h"

namespace {

constexpr int kSampleLevels = 22;
// The same boards once more, far from any tutorial.
constexpr int kFirstRepeat = 5 * kSampleLevels;

class PlayTrial : public LevelTest {
protected:
    // So many moves, and after each a look at the board. Stops early when the play ends.
    void playAndWatch(int moves) {
        for (int move = 0; move < moves && !HasFailure(); ++move) {
            if (play()->getMoves() < 5) play()->addMoves(5);
            const int movesBefore = play()->getMoves();
            const std::string before = boardText(*tiles());
            bot.mischief = move % 2 ? 0.7f : 0;
            if (!bot.move() || !awaitRest(*this, bot)) return;

            if (bot.mischief == 0) {
                EXPECT_EQ(play()->getMoves(), movesBefore - 1);
            }
            EXPECT_EQ(faultsAtRest(page()), std::vector<std::string>())
                << "Move " << move << " has made of" << before << "\nthis:" << boardText(*tiles());
        }
    }

    // By the goal that wants them: the kinds that count once each, and that nothing brings onto the board.
    std::map<GoalID, int> countBlockers() const {
        using enum GoalID;
        constexpr GoalID kCountedOnce[] = {Box,     Artwork, PocketWatch, ColorBox, Safe, BowKnot,
                                           Lantern, JamJar,  Pufferfish,  PearlBox, Swan};
        std::map<GoalID, int> counts;
        for (const auto& [key, element] : tiles()->getElements()) {
            const GoalItem* item = play()->getGoal()->getGoalItem(element.get());
            if (item && key == element->getPosKey() && std::ranges::count(kCountedOnce, item->getID())) {
                ++counts[item->getID()];
            }
        }
        return counts;
    }
};

class SampleLevel : public PlayTrial, public testing::WithParamInterface<int> {};

TEST_P(SampleLevel, StaysSoundAndIsWon) {
    trial({.brief = 1, .soak = 200}, [&](unsigned) {
        bot.open(kFirstRepeat + GetParam());
        playAndWatch(isSoaking() ? 40 : 4);
        bot.mischief = 0.1f;
        if (!HasFailure()) bot.win();
    });
}

INSTANTIATE_TEST_SUITE_P(All, SampleLevel, testing::Range(1, kSampleLevels + 1), testing::PrintToStringParamName());

TEST_F(PlayTrial, BoardsThatMixTheKindsStaySound) {
    trial({.brief = 6, .soak = 3000}, [&](unsigned) {
        const RandomBoard level;
        SCOPED_TRACE("\n" + level.board);
        bot.open(level.board, level.rules);
        std::map<GoalID, int> wanted;
        for (const GoalItem* item : play()->getGoal()->getItems()) wanted[item->getID()] = item->getNum();
        const std::map<GoalID, int> before = countBlockers();
        playAndWatch(isSoaking() ? 25 : 10);
        if (play()->getStatus() != GameStatus::Playing) return;

        std::map<GoalID, int> after = countBlockers();
        for (const auto& [id, count] : before) {
            const GoalItem* item = play()->getGoal()->getGoalItem(id);
            EXPECT_EQ(item->getNum(), std::max(0, wanted[id] - (count - after[id]))) << "Miscounted goal " << numeral(id);
        }
    });
}

}
