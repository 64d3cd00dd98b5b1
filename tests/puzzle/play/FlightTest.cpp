/*
 * Follows what flies through the air layer: collected gems, shots, the banner of praise and
 * singles. Most tests start a match or a shot, let a measured time pass, and compare the goal's
 * real count with the one on display, or ask the layer whether it is done. They use startMatch and
 * seconds instead of match, because match returns only when everything has landed.
 */
#include "tests/puzzle/play/ClearTest.h"

#include "puzzle/model/elements/ElementPumpkin.h"
#include "puzzle/scene/GoalLayer.h"
#include "puzzle/view/boxes/KeyGeneratorNode.h"
#include "puzzle/view/machines/PinataNode.h"
#include "puzzle/view/machines/PumpkinNode.h"

namespace {

class BoardFlight : public ClearTest {
protected:
    AnimationLayer* air() const { return page()->getAnimationLayer(); }
    // Gives null when the view in the cell is of another kind.
    template <class View> View* viewOf(TilePos cell) const { return dynamic_cast<View*>(viewAt(cell)); }
};

TEST_F(BoardFlight, GemIsCountedAtOnceAndShownAsCountedWhenItLandsOnItsIcon) {
    open(". . .", {.goals = {"1,10"}});
    const GoalItem* gems = play()->getGoal()->getGoalItem(GoalID::RedGem);
    startMatch({0, 0});
    // Holding a reference keeps the view readable after the flight, when its position is compared
    // with the icon.
    const RefPtr gem = viewAt({0, 2});
    EXPECT_EQ(gems->getNum(), 7);

    seconds(0.5);
    EXPECT_EQ(gem->getParent(), air());
    EXPECT_EQ(gems->getDisplayNum(), 10);
    seconds(0.7);
    EXPECT_EQ(gems->getDisplayNum(), 7);
    EXPECT_TRUE(air()->isAnimationDone());
    const Vec2 icon = bot.scene()->getGoalLayer()->getGoalItemPosition(GoalID::RedGem);
    EXPECT_LT(air()->toWorld(gem->getPosition()).distance(icon), 0.5f);
}

TEST_F(BoardFlight, GemThatARainbowHasLitLeavesFromItsOwnCell) {
    open(". . .", {.goals = {"1,10"}});
    for (int col = 0; col < 3; ++col) {
        putGem({0, col}, ElementColor::Red);
        viewAt({0, col})->runRainbowShineAction();
    }
    // The shine gets a few frames to move the gem before its middle is measured, so that a start
    // from any other place would show.
    frames(3);
    const RefPtr gem = viewAt({0, 2});
    const Vec2 cell = middleOf(gem);
    page()->checkMatchingByRepaired(gem);
    until([&] { return gem->getParent() == air(); });
    EXPECT_LT(middleOf(gem).distance(cell), 20);
    rest();
}

TEST_F(BoardFlight, StandsStillWhileTheGameIsPaused) {
    open(". . .", {.goals = {"1,10"}});
    const GoalItem* gems = play()->getGoal()->getGoalItem(GoalID::RedGem);
    startMatch({0, 0});
    const RefPtr gem = viewAt({0, 2});
    seconds(0.4);
    air()->pause();
    const Vec2 place = gem->getPosition();
    // Far longer than the flight, which is over 1.2 seconds after the match in the first test.
    // Only the pause can keep the gem in the air.
    seconds(2);
    EXPECT_EQ(gem->getPosition(), place);
    EXPECT_EQ(gems->getDisplayNum(), 10);
    air()->resume();
    rest();
}

TEST_F(BoardFlight, ShotsTellHowLongTheyTakeAndKeepThePageBusyForAsLong) {
    open("20_2_1 29_ 25_1 . r\n# # . . #");
    ElementNode* target = viewAt({0, 4});
    // Looks a tenth of a second before and after the told end: busy at the first look, done at the
    // second. Each shot has therefore ended before the next one starts.
    auto expectBusyFor = [&](float told, float expected) {
        EXPECT_NEAR(told, expected, 0.005f);
        seconds(told - 0.1);
        EXPECT_FALSE(air()->isAnimationDone());
        seconds(0.2);
        EXPECT_TRUE(air()->isAnimationDone());
    };

    float time = 0;
    EXPECT_TRUE(air()->runPinataShootPinataAction(viewOf<PinataNode>({0, 0}), {}, target, time)->isPinataCandy());
    expectBusyFor(time, 0.87f);
    // The call finds the pinata's 0.87 in time and still tells 0.8, so it sets the value and does
    // not add to it.
    EXPECT_TRUE(air()->runGeneratorShootKeyAction(viewOf<KeyGeneratorNode>({0, 2}), target, time)->isKey());
    expectBusyFor(time, 0.8f);
    time = 0.5f;
    EXPECT_TRUE(air()->runShootPumpkinAction(viewOf<PumpkinNode>({0, 1}), target, time)->isLoosePumpkin());
    expectBusyFor(time, 1.534f);
}

TEST_F(BoardFlight, OneBannerPraisesEveryLongTurn) {
    open("r");
    air()->playComboAni(3);
    EXPECT_EQ(air()->getChildrenCount(), 0);
    for (int clears : {4, 19, 99}) {
        air()->playComboAni(clears);
        // Still one child after the second and third call: the banner is hidden when its time is
        // over and then used again.
        ASSERT_EQ(air()->getChildrenCount(), 1);
        EXPECT_TRUE(air()->getChildren().front()->isVisible());
        seconds(3);
        EXPECT_FALSE(air()->getChildren().front()->isVisible());
    }
}

TEST_F(BoardFlight, LeavingALevelInMidFlightLeaksNothing) {
    open("> >\n#\nB B B");
    bot.swap({0, 0}, {0, 1});
    seconds(0.4);
    const RefPtr clears = page()->getClearController();
    ASSERT_TRUE(clears->isSingleFlying());
    open("r");
    // The new level has replaced the page, so the test's own reference must be the last one.
    EXPECT_EQ(clears->getReferenceCount(), 1u);
}

}
