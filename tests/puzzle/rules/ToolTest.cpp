/*
 * Lays small boards from text and asks each tool's matcher which cells it would hit, without
 * playing a level. The matcher returns a group of hits and leaves times and flags in the info of
 * the cells it touches, so the tests read both after the call. Expected hits are written as a grid
 * of the same shape as the board. Only the carpet roll needs a running scene, since its carpet
 * spreads over time.
 */
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "puzzle/model/elements/ElementWeeder.h"
#include "puzzle/rules/MatchMatrixBombBox.h"
#include "puzzle/rules/MatchMatrixCarpetRolls.h"
#include "puzzle/rules/MatchMatrixProp.h"
#include "puzzle/rules/MatchMatrixWeeder.h"
#include "tests/puzzle/rules/RulesTest.h"

namespace {

class ToolTest : public RulesTest {
protected:
    MatchingGroup* use(PropID hammer, TilePos pos) { return MatchMatrixProp::checkMatching(layer, hammer, pos); }
    float endOf(TilePos pos) { return info(pos).getMatchDelayTime() + info(pos).getClearDelayTime(); }
};

TEST_F(ToolTest, TheHammerHitsWhatLiesOnTopOfItsCell) {
    const std::pair<const char*, const char*> cases[] = {{"2_5", "x"},           {"*", "!"},
                                                         {"r@||||||||0_0", "c"}, {"7_@||||||1_3", "h"},
                                                         {".@||1_2", "g"},       {".@||1_2||||1_1", "h"}};
    for (auto [board, hits] : cases) {
        lay(board);
        MatchingGroup* group = use(PropID::Hammer, {});
        EXPECT_EQ(hitsOf(group), tidyBoard(hits)) << board;
        // The last two boards differ by a bush alone: the hit changes from g to h, and the grass
        // must then stay out of the group. For a board without a bush this loop checks nothing.
        for (auto& bush : group->getNoElementBush()) EXPECT_TRUE(bush.isSpecial && group->getNoElementGrass().empty());
    }
    lay("7_ 2_5 6_1|0_0_1#1_1_4 .\n. . . .");
    EXPECT_FALSE(use(PropID::Hammer, {0, 0}));
    // The same cell accepts the Hammer on the next line, so the refusal here comes from the tool
    // and not from the cell.
    EXPECT_FALSE(use(PropID::BoosterBomb, {0, 1}));
    use(PropID::Hammer, {0, 1});
    EXPECT_TRUE(element({0, 1})->isSpecialCenter());
    // {1, 3} is covered by the thing laid at {0, 2}, so the hit is recorded there, with {1, 3} -
    // {0, 2} = {1, 1} as the place inside it.
    use(PropID::Hammer, {1, 3});
    EXPECT_EQ(info({0, 2}).getInsidePos(), (TilePos{1, 1}));
}

TEST_F(ToolTest, TheCrossHammerPassesEverythingAndEndsTogether) {
    lay("r 10_1_1 r r r\nr 2_3 14_1 8_ r\nr .@||1_2 r r r");
    MatchingGroup* group = use(PropID::HammerCross, {1, 1});
    EXPECT_EQ(hitsOf(group), tidyBoard(". x . . .\nx x x . x\n. g . . ."));
    EXPECT_TRUE(element({1, 1})->isSpecialCenter() && !element({1, 2})->isSpecialCenter());
    EXPECT_FALSE(group->getNoElementGrass()[0].isSpecial);
    EXPECT_NEAR(info({1, 4}).getMatchDelayTime(), 1 + 3 * 0.038f, kExactly);
    // {1, 0} is only one cell from the blow but ends at 1.214, timed by the farthest cell, which
    // is hit at 1 + 3 * 0.038 = 1.114.
    EXPECT_NEAR(endOf({1, 0}), 1 + 3 * 0.038f + 0.1f, kExactly);
    EXPECT_NEAR(endOf({0, 1}), endOf({1, 4}) + 0.45f, kExactly) << "a pearl box takes longer";
}

TEST_F(ToolTest, TheColourHammerAndTheBombBoxSpreadOverAllButRainbows) {
    lay("r@||2 g y\n% - 7_");
    EXPECT_EQ(hitsOf(use(PropID::HammerColor, {0, 0})), tidyBoard("x x x\n. ! ."));
    EXPECT_NEAR(info({0, 2}).getMatchDelayTime() - 0.9f, 2 * (info({0, 1}).getMatchDelayTime() - 0.9f), kExactly);
    EXPECT_TRUE(info({0, 2}).getHasWater());

    lay("r 23_|0_0_2_1#0_1_2_2#0_2_2_3#0_3_2_4 . g\n% .@||1_1 .@||4 B");
    EXPECT_EQ(hitsOf(MatchMatrixBombBox(element({0, 1})).checkMatching(layer)), tidyBoard("x . . x\n. g . x"));
    // Unlike the colour hammer, the box gives near and far cells the same delay.
    EXPECT_NEAR(info({0, 0}).getMatchDelayTime(), info({1, 3}).getMatchDelayTime(), kExactly);
    EXPECT_TRUE(info({0, 0}).getHasCarpet());
    EXPECT_FALSE(MatchMatrixBombBox(element({1, 3})).checkMatching(layer));
}

TEST_F(ToolTest, ARollLaysCarpetUpToAPocketWatch) {
    lay(". r@||2 26_1 . 14_1 .\nB B B B B B");
    // The carpet is laid by the running scene, so the layer must be in it before time passes.
    Director::sharedInstance()->getRunningScene()->addChild(layer);
    EXPECT_EQ(hitsOf(MatchMatrixCarpetRolls::checkMatching(layer, element({0, 2}))),
              tidyBoard(". x x . x .\n. . x . . ."));
    EXPECT_TRUE(info({0, 1}).getHasCarpet() && !info({0, 1}).getHasWater());
    EXPECT_EQ(info({0, 2}).getStopRowColElements().front(), element({0, 4}));
    seconds(0.3);
    EXPECT_FALSE(page().hasCarpetAt({0, 3}));
    seconds(1);
    EXPECT_TRUE(page().hasCarpetAt({0, 0}) && page().hasCarpetAt({0, 3}));
    EXPECT_FALSE(page().hasCarpetAt({0, 5}));
    layer->removeFromParent();
}

TEST_F(ToolTest, AWeederRazesAllOnItsWay) {
    lay("r 18_1_4||||1 14_3 .@||1_3 r@||||||||0_4 24_|0_0_2_1#0_1_2_2#0_2_2_3|||||0_5_0_6 . 2_5");
    static_cast<ElementWeeder*>(element({0, 1}))->getCarGoal()->collectItem(element({0, 0}));
    static_cast<ElementWeeder*>(element({0, 1}))->getCarGoal()->didCollectItem(element({0, 0}));
    MatchingGroup* group = MatchMatrixWeeder::checkMatching(layer, element({0, 1}));
    EXPECT_EQ(hitsOf(group), tidyBoard(". x x g c . . x"));
    EXPECT_TRUE(group->getNoElementGrass()[0].isSpecial && group->getMatchedCurtains()[0].isSpecial);
    EXPECT_TRUE(element({0, 7})->isSpecialCenter());
    EXPECT_EQ(group->getMatchedMultiInfo().size(), 4u);
    EXPECT_EQ(wallsOf(group).count("0,1 left"), 0u);
    EXPECT_EQ(wallsOf(group).count("0,1 right"), 1u);
    // The neighbour ends at 6 * 0.08 = 0.48, six being the columns from the weeder to the last
    // cell hit, {0, 7}.
    EXPECT_NEAR(endOf({0, 2}), 6 * 0.08f, kExactly);
}

}
