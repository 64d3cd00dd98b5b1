/*
 * Plays whole levels, both samples and random boards, and looks for faults whenever a board has
 * come to rest. A test calls begin in each round, which sets up a new game and level, and then
 * lets playAndWatch, hurry or the bot make the moves. The trials run a few rounds as a rule and
 * many when soaking. The moves depend on the random engine, so a round can be repeated from its
 * seed, which one test proves.
 */
#include "tests/support/board/LevelTest.h"

#include "engine/base/Random.h"
#include "puzzle/model/records/MatchHintGroup.h"
#include "puzzle/model/search/MatchMatrixHint.h"
#include "tests/support/Trial.h"
#include "tests/support/board/BoardAtRest.h"
#include "tests/support/board/RandomBoard.h"
#include "tests/support/board/SampleLevels.h"

namespace {

// How often hurry tries to move. Each turn of playAndWatch adds three more moves than this, so one
// move of the bot and eight hasty ones, nine in all, do not use up the eleven.
constexpr int kHastyMoves = 8;

// What a goal wants, and how much of it each of these gives. A curtain also names its cell.
struct Wanted {
    const char* cell;
    GoalID goal;
    // What one such cell adds to the goal. A toaster adds 3, and 16_1 adds nothing, while the
    // flower goal also grows by 1 for each ?@||5_1.
    int yield = 1;
};
constexpr Wanted kWanted[] = {
    {"2_2", GoalID::Box},          {"3_1", GoalID::Vase},
    {"4_1_1", GoalID::Doghouse},   {"5_", GoalID::Toaster, 3},
    {"9_1", GoalID::Artwork},      {"10_1_1", GoalID::PearlBox},
    {"14_1", GoalID::PocketWatch}, {"15_1_1", GoalID::ColorBox},
    {"16_1", GoalID::Flower, 0},   {"20_2_1", GoalID::PinataCandy, 3},
    {"22_1_1", GoalID::JamJar},    {"29_", GoalID::Pumpkin, 3},
    {"32_2", GoalID::Pufferfish},  {"?||1_1", GoalID::Chain},
    {"?||3_1", GoalID::Ice},       {"?@||5_1", GoalID::Flower},
    {"?@||||||1_1", GoalID::Bush}, {"?@||||||||", GoalID::Curtain},
};

// A wide level of two to four windows, which follow each other to the right or to the left. It wants all that it has.
GameData* levelOfWindows() {
    constexpr int kRows = 7;
    const int windows = randomInt(2, 4);
    // A step is at most as wide as the screen, so neighbouring windows overlap or touch and no
    // column is left out. Three windows with a step of 5 make a board 10 columns wider than the
    // screen.
    const int step = randomInt(5, kMaxTileColNumOneScreen);
    const int cols = kMaxTileColNumOneScreen + (windows - 1) * step;
    std::vector<std::string> cells(kRows * cols, "?");
    std::map<GoalID, int> wanted;
    for (int kinds = randomInt(1, 4); kinds > 0; --kinds) {
        const Wanted& each = kWanted[randomInt(0, std::size(kWanted) - 1)];
        for (int count = randomInt(1, 3 * windows); count > 0; --count) {
            // Row 0 is kept for plain cells.
            const TilePos pos{randomInt(1, kRows - 1), randomInt(0, cols - 1)};
            std::string& cell = cells[pos.row * cols + pos.col];
            // A taken cell is skipped and not replaced by another. Fewer may be placed than were
            // drawn, and wanted grows only for those that were.
            if (cell != "?") continue;
            cell = each.cell;
            // A curtain at row 2, column 9 becomes ?@||||||||2_9.
            if (each.goal == GoalID::Curtain) cell += numeral(pos.row) + "_" + numeral(pos.col);
            wanted[each.goal] += each.yield;
        }
    }

    LevelRules rules{.goals = {}, .moves = 99, .colors = "1,2,3,4"};
    for (const auto& [id, count] : wanted) rules.goals.push_back(numeral(id) + "," + numeral(count));
    for (int window = 0; window < windows; ++window) rules.checkPoints.push_back("0," + numeral(window * step));
    // Half of the levels start with the window on the far right.
    if (randomInt(0, 1)) std::ranges::reverse(rules.checkPoints);
    std::string board;
    for (int i = 0; i < std::ssize(cells); ++i) board += cells[i] + (i % cols == cols - 1 ? "\n" : " ");
    return GameData::create(textLevel(board, rules, kFirstRepeat).get(), nullptr);
}

GameData* lawnAround(const std::string& middle) {
    constexpr const char* kLawn = R"(G G G G G G G
                                     G G G G G G G
                                     G G M M M G G
                                     G G M M M G G
                                     G G G G G G G
                                     G G G G G G G)";
    // Thirty-six cells of grass surround the six in the middle, which get the given text.
    const LevelRules rules{.legend = {{"G", "?@||1_1"}, {"M", middle}}, .colors = "1,2,3,4"};
    return GameData::create(textLevel(kLawn, rules, kFirstRepeat).get(), nullptr);
}

class PlayTrial : public LevelTest {
protected:
    // Each round starts a game of its own.
    void SetUp() override {}

    // Takes a function, since the level has to be made after the new game is set up. The mischief
    // is put back to 0, or that of the last round would carry over. It returns with the board at
    // rest.
    void begin(const std::function<GameData*()>& makeLevel) {
        startOver();
        LevelTest::SetUp();
        bot.mischief = 0;
        bot.enter(makeLevel());
        awaitRest(*this, bot);
    }
    void begin(int levelID) {
        begin([=] { return GameData::create(levelID, nullptr); });
    }
    void begin(const RandomBoard& level) {
        begin([&] { return GameData::create(textLevel(level.board, level.rules, kFirstRepeat).get(), nullptr); });
    }

    // So many turns, calm, careless and hasty ones, and after each a look at the board. Stops when the play ends.
    void playAndWatch(int turns) {
        for (int turn = 0; turn < turns && !HasFailure(); ++turn) {
            play()->addMoves(kHastyMoves + 3);
            const int movesBefore = play()->getMoves();
            const std::string before = boardText(*tiles());
            // Turns go round in threes: 0 is calm, 1 is careless and 2 is hasty.
            bot.mischief = turn % 3 == 1 ? 0.7f : 0;
            if (!bot.move()) return;
            if (turn % 3 == 2) hurry();
            if (!awaitRest(*this, bot)) return;

            // Only a calm turn is sure to cost exactly one move. The number was read after the
            // extra moves were added, so these do not disturb the comparison.
            if (turn % 3 == 0) {
                EXPECT_EQ(play()->getMoves(), movesBefore - 1) << before << "\nhas become" << boardText(*tiles());
            }
            EXPECT_EQ(faultsAtRest(page()), std::vector<std::string>())
                << "Turn " << turn << " has made of" << before << "\nthis:" << boardText(*tiles());
        }
    }

    // A quick player makes the next move as soon as it can be seen.
    void hurry() {
        for (int move = 0; move < kHastyMoves; ++move) {
            frames(randomInt(1, 30));
            // Searches the board as it is, even while parts of it still move. A search that finds
            // nothing uses up its try, so a call may make fewer than eight moves.
            const RefPtr found = MatchMatrixHint::checkMatchHint(*tiles());
            if (play()->getStatus() != GameStatus::Playing || found->isEmpty()) continue;
            const MatchHint* hint = found->getMatchHints()[randomInt(0, found->getMatchHints().size() - 1)];
            const TilePos from = hint->getMatchElement()->getTilePos();
            // A hint without a second tile is played with a tap.
            hint->getExchangedTile() ? bot.swap(from, hint->getExchangedTile()->getTilePos()) : bot.tap(from);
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
            // A large element is found under each of its cells, and counts only under the one that
            // is its own position.
            if (item && key == element->getPosKey() && std::ranges::count(kCountedOnce, item->getID())) {
                ++counts[item->getID()];
            }
        }
        return counts;
    }
};

class SampleLevelTrial : public PlayTrial, public testing::WithParamInterface<int> {};

TEST_P(SampleLevelTrial, StaysSoundAndIsWon) {
    trial({.brief = 1, .soak = 200}, [&](unsigned) {
        begin(kFirstRepeat + GetParam());
        playAndWatch(isSoaking() ? 20 : 6);
        // Enough turns have been played and watched, and now the level has to be won, with only a
        // few careless moves.
        bot.mischief = 0.1f;
        if (!HasFailure()) bot.win();
    });
}

// Range leaves out its end, hence the 1 that is added.
INSTANTIATE_TEST_SUITE_P(All, SampleLevelTrial, testing::Range(1, kSampleLevels + 1),
                         testing::PrintToStringParamName());

TEST_F(PlayTrial, ARoundIsTheSameAloneAndAfterAnother) {
    const auto outcomeOf = [this](unsigned seed) {
        randomEngine().seed(seed);
        begin(RandomBoard());
        playAndWatch(4);
        // The next random number belongs to the outcome, because it shows whether both rounds drew
        // equally many, even if the screens look the same.
        return std::tuple(onScreen::fingerprint(), clock.getWallSeconds(), randomEngine()());
    };
    const auto alone = outcomeOf(seedOfRun());
    // The other seed must give another outcome, or the comparison below would prove nothing. It
    // also is the round in between that could leave something behind.
    EXPECT_NE(outcomeOf(seedOfRun() + 1), alone);
    EXPECT_EQ(outcomeOf(seedOfRun()), alone);
}

TEST_F(PlayTrial, TheBonusAfterAWinComesToItsEndOnAnyBoard) {
    patience = 300;
    trial({.brief = 3, .soak = 1000}, [&](unsigned) {
        RandomBoard level;
        level.rules.moves = 12;
        SCOPED_TRACE("\n" + level.board);
        begin(level);
        // A board may end its play while it comes to rest, and then there is nothing to win.
        if (play()->getStatus() != GameStatus::Playing) return;
        bot.winQuickly();
        // Keeps the board alive, so that it can still be asked when the scene has let go of it.
        const RefPtr board = page();
        until([&] { return board->getOpacity() == 0 || !board->isVisible(); }, "the board to fade away");
    });
}

TEST_F(PlayTrial, NoWindowKeepsWhatTheGoalWantsNorThePlayer) {
    trial({.brief = 8, .soak = 3000}, [&](unsigned) {
        // The goal wants everything that was placed, in all windows. The bot can win only if no
        // window is left while it still holds some of that.
        begin(levelOfWindows);
        bot.mischief = 0.6f;
        bot.win();
    });
}

TEST_F(PlayTrial, BoardsThatMixTheKindsStaySound) {
    trial({.brief = 6, .soak = 3000}, [&](unsigned) {
        const RandomBoard level;
        SCOPED_TRACE("\n" + level.board);
        begin(level);
        std::map<GoalID, int> wanted;
        for (const GoalItem* item : play()->getGoal()->getItems()) wanted[item->getID()] = item->getNum();
        const std::map<GoalID, int> before = countBlockers();
        playAndWatch(isSoaking() ? 25 : 10);
        if (play()->getStatus() != GameStatus::Playing) return;

        // Not const, because looking up a kind that has gone completely adds it with 0.
        std::map<GoalID, int> after = countBlockers();
        for (const auto& [id, count] : before) {
            const GoalItem* item = play()->getGoal()->getGoalItem(id);
            // With 5 wanted, and 7 on the board before and 4 after, 5 - (7 - 4) = 2 must be left.
            // More may be cleared than is wanted, and the goal then stops at 0.
            EXPECT_EQ(item->getNum(), std::max(0, wanted[id] - (count - after[id])))
                << "Miscounted goal " << numeral(id);
        }
    });
}

TEST_F(PlayTrial, WaterAndCarpetJoinWhereTheySpreadOverGrass) {
    for (const char* spreading : {"?@||2", "?@||4"}) {
        trial({.brief = 3, .soak = 500}, [&](unsigned) {
            begin([&] { return lawnAround(spreading); });
            // There is no check of its own here: playAndWatch looks for faults after each turn.
            playAndWatch(6);
        });
    }
}

TEST_F(PlayTrial, OnceALevelIsLostNothingMoreIsCollected) {
    trial({.brief = 6, .soak = 3000}, [&](unsigned) {
        RandomBoard level;
        // So few moves that hasty play soon uses them up, often while earlier clears are still
        // running.
        level.rules.moves = randomInt(1, kHastyMoves);
        SCOPED_TRACE("\n" + level.board);
        begin(level);
        while (!play()->isOutOfMoves() && play()->getStatus() != GameStatus::Failed) hurry();
        until([&] { return play()->getStatus() == GameStatus::Failed; }, "the loss");

        const auto wanted = [&] {
            std::vector<int> counts;
            for (const GoalItem* item : play()->getGoal()->getItems()) counts.push_back(item->getNum());
            return counts;
        };
        const std::vector<int> atTheLoss = wanted();
        const std::string lost = boardText(*tiles());
        // Gives whatever was still under way at the loss the time to arrive. Neither the status
        // nor any count may change by it.
        seconds(3);
        EXPECT_EQ(play()->getStatus(), GameStatus::Failed) << "The next window has come";
        EXPECT_EQ(wanted(), atTheLoss) << lost << "\nhas become" << boardText(*tiles());
    });
}

}
