/*
 * Checks where flying bombs and shooters may land when several targets are open to them. Since the
 * choice can vary, targetsOf repeats a shot on a freshly laid board and merges the pictures, so
 * the expected text shows the whole set of possible targets. Single bombs fly alone through
 * flyAlone or carry a second bomb, while shooters have their own MatchMatrix types. The last test
 * runs shooters directly, as it needs the number of shots and not their places.
 */
#include "puzzle/rules/Covers.h"
#include "puzzle/rules/MatchMatrixShooter.h"
#include "tests/puzzle/rules/RulesTest.h"
#include "tests/support/Existing.h"

namespace {

// Enough for each of a few targets to be drawn.
constexpr int kDraws = 60;

class TargetTest : public RulesTest {
protected:
    // All that the flights from the first cell ever end on. What a flight has marked or worn down is laid anew.
    template <class Aim> std::string targetsOf(const char* board, const LevelRules& rules, Aim aim) {
        std::string all;
        for (int draw = 0; draw < kDraws; ++draw) {
            // The aim comes after this and must fetch its bomb from the fixture, since the one
            // from the previous draw belongs to a page that has been replaced.
            lay(board, rules);
            std::string hits = hitsOf(aim());
            if (all.empty()) all = hits;
            // All draws use the same board, so equal indexes mean equal cells. A dot keeps what
            // earlier draws found: `. x .` and then `. . x` give `. x x`.
            for (std::size_t i = 0; i < hits.size(); ++i) all[i] = hits[i] == '.' ? all[i] : hits[i];
        }
        return all;
    }

    MatchingGroup* flyAlone() {
        // The bomb is already being cleared when it takes off, and its own cell does not turn up
        // among the expected targets.
        element({})->setStatus(MatchStatus::Clearing);
        MatchingGroup* group = MatchingGroup::create();
        MatchMatrixBomb::checkExplodingSingleTarget(group, layer, view({}));
        return group;
    }
};

struct Flight {
    const char* board;
    std::vector<std::string> goals;
    // A sign means that some draw ended there, and a dot that none did, so a wrong extra target
    // fails the test as well as a missing one.
    const char* targets;
    std::vector<std::string> minecarts{};
};

TEST_F(TargetTest, ASingleBombFliesToWhatHelpsAGoalMost) {
    const Flight flights[] = {
        {"> r g g||1_1 g@||||||1_1", {"2,5"}, ". . . x ."},
        {"> r B 3_1 B", {"1,5", "8,2"}, ". . x . x"},
        {"> 21_3 21_2 21_2", {"29,3"}, ". . x x"},
        {"> 32_2 32_1", {"35,2"}, ". . x"},
        {"> 10_2_1 B", {"11,1", "8,1"}, ". . x"},
        {"> r .@||1_1|1_1__0_2 g", {"12,1", "1,9"}, ". . g ."},
        {"> r .@||||||1_1", {"20,1"}, ". . h"},
        {"> B r@||||||||0_2", {"27,1"}, ". . c"},
        {"> r@||5_1 16_1", {"25,1"}, ". . x"},
        {"> B 26_1", {"23,9"}, ". . x"},
        {"> B B@||4 r", {"23,9"}, ". . x ."},
        {">@||4 B r@||4 r", {"23,9"}, ". . . x"},
        {"> B B@||2 8_", {"13,1"}, ". . x ."},
        {">@||2 r g 8_", {"13,1"}, ". . x ."},
        {"> 7_ B\nB r B\nB B B\nB .@2 B", {"18,1"}, ". . .\n. . .\n. x .\n. . ."},
        {"> 7_ 17_1_1\nB 17_1_1@2 17_2_1", {"18,1"}, ". . x\n. x ."},
        // The key's portal leads back to the key.
        {"> 7_@|||||2_1_1\nB r@|||||1___0_1", {"18,1"}, ". .\n. x"},
        // When no goal can be helped.
        {"> r g B y", {"9,1"}, ". . x . .", {"0_4_1_1_2_5"}},
        {"> r 30_1_1 B", {"9,1"}, ". . . x"},
        {"28_1_1 28_2_1 30_1_1", {"9,1"}, ". . x"},
        {"> r g", {"9,1"}, ". x x"},
        {"> . .@||2 8_", {"9,1"}, ". g . ."},
        {"> 8_", {"9,1"}, ". ."},
    };
    for (const Flight& flight : flights) {
        auto found =
            targetsOf(flight.board, {.goals = flight.goals, .minecarts = flight.minecarts}, [&] { return flyAlone(); });
        // With no goal to help, `> r g` reaches both gems over the draws. In `> 8_` there is
        // nothing to hit, and an empty picture is the right result.
        EXPECT_EQ(found, tidyBoard(flight.targets)) << flight.board;
    }
}

TEST_F(TargetTest, ASingleBombAimsAtThePartOfALargeElementThatComesNext) {
    lay("> 13_ .\n# . .");
    // The level has to be set before the flight, because it decides which part comes next.
    element({0, 1})->setLevel(7);
    flyAlone();
    EXPECT_EQ(info({0, 1}).getInsidePos(), (TilePos{0, 1}));
    EXPECT_TRUE(info({0, 1}).getIsSingleTarget());
}

TEST_F(TargetTest, ALoadedSingleBombLandsWhereItsLoadDoesMost) {
    const Flight flights[] = {
        {"> - B\nB g B\ng g B", {"8,4"}, ". . .\nx . x\n. . ."},
        {"> | B\nB g B\ng g B", {"8,4"}, ". . x\n. . x\n. . x"},
        {"> * B . . . B B B", {"8,4"}, ". . . . . . x x x"},
        {"> - r\n.@||1_1 .@||1_1 #", {"8,1"}, ". . .\ng g ."},
        {"> - r@||2\n. . .\n. r@||2 .\n. 8_ .", {"13,1"}, ". . .\n. . .\n. x .\n. . ."},
        {"> * .@||2 .@||1_1", {"8,1"}, ". . . g"},
    };
    for (const Flight& flight : flights) {
        auto aim = [&] { return MatchMatrixBomb(view({0, 0}), view({0, 1})).checkMatchingSingleBombTarget(layer); };
        // The gain is counted for the whole blast of the load. In the first board the row bomb
        // clears two `B` in row 1 but one in the other rows, so it lands on (1,0) or (1,2).
        EXPECT_EQ(targetsOf(flight.board, {.goals = flight.goals}, aim), tidyBoard(flight.targets)) << flight.board;
    }
}

TEST_F(TargetTest, ALoadedSingleBombTakesWaterToSwansAndCarpetToBareFloor) {
    auto carrying = [&](Covers covers) {
        // The inner function outlives this call, so it keeps its own copy of the covers. It hands
        // them over on every draw, as each draw has a new bomb at (0,0).
        return [=, this] {
            covers.handTo(*element({0, 0}));
            return MatchMatrixBomb(view({0, 0}), view({0, 1})).checkMatchingSingleBombTarget(layer);
        };
    };
    // The gem at (0,3) is chosen because it lies right above the swan.
    EXPECT_EQ(targetsOf("> - r g\n# # # 8_", {.goals = {"13,1"}}, carrying({.water = true})),
              tidyBoard(". . . x\n. . . ."));
    // Row 0 has carpet below both gems already, so the bomb goes to either gem of row 1.
    EXPECT_EQ(targetsOf("> - r@||4 g@||4\n# # g r", {.goals = {"23,9"}}, carrying({.carpet = true})),
              tidyBoard(". . . .\n. . x x"));
}

TEST_F(TargetTest, ShootersPreferNamedCellsAndSpareWhatIsCollected) {
    // The shooter is made inside the function, so that each draw starts from the element on the
    // new board.
    auto generator = [&] { return MatchMatrixGenerator(view({})).checkMatching(layer); };
    EXPECT_EQ(targetsOf("11_2|||1 r g y b||1_1 p@||||||1_1 c", {}, generator), tidyBoard(". . . x . . x"));
    EXPECT_EQ(targetsOf("11_2|||1_0_1 r y", {}, generator), tidyBoard(". x ."));
    EXPECT_EQ(targetsOf("11_2|||1 r y b 18_4_1 c", {.minecarts = {"0_5_1_1_3_5"}}, generator),
              tidyBoard(". . x . . ."));

    auto keys = [&] { return MatchMatrixKeyGenerator(element({})).checkMatching(layer); };
    EXPECT_EQ(targetsOf("25_1|||2_0_2_0_3 . B 8_ g\n. . g g g", {}, keys), tidyBoard(". . x . .\n. . . . ."));
    auto ice = [&] { return MatchMatrixGift(element({})).checkMatching(layer); };
    EXPECT_EQ(targetsOf("19_1|||||10_1 3_1 14_1 B", {}, ice), tidyBoard(". . x ."));
    // The board of the last draw is still in place, and its shot went to (0,2) like all the
    // others.
    EXPECT_EQ(info({0, 2}).getGiftShootType(), GiftShootType::Ice1);
}

TEST_F(TargetTest, AShooterTellsWhetherAllItsShotsFoundATarget) {
    auto expectShots = [&](MatchMatrixShooter&& shooter, std::size_t shots, bool isEnough) {
        EXPECT_EQ(existing(shooter.checkMatching(layer))->getMatchedElements().size(), shots);
        EXPECT_EQ(shooter.isEnough(), isEnough);
    };
    lay("20_2_1|||7 g g g g g");
    expectShots(MatchMatrixPinata(element({})), 3, true);
    // The board is not laid again: the first three shots have taken three of the five gems, so two
    // are left and the shooter falls short.
    expectShots(MatchMatrixPinata(element({})), 2, false);
    lay("19_1|||||10_1 B");
    // Finding no target still gives a group, though an empty one.
    expectShots(MatchMatrixGift(element({})), 0, false);
    lay("29_ g g g g", {.goals = {"33,2"}});
    expectShots(MatchMatrixPumpkin(element({})), 2, true);
    lay("29_ g", {.goals = {"33,0"}});
    // Here there is no group at all, in contrast to the empty one of the gift above.
    EXPECT_FALSE(MatchMatrixPumpkin(element({})).checkMatching(layer));
}

}
