/*
 * Checks what the views of board elements show and how they move, from plain gems and bombs to
 * boxes, machines and locks. A test lays out a board from text, fetches a view by its cell, runs
 * its actions and lets time pass. It then compares the names of the pictures and animations on
 * screen, which looks joins into one string. Hits come as a pair, the match action first and the
 * clear action after it, where a view has both. Checks made straight after a call see the
 * animation that has just begun, and those made after a wait see what it leaves behind.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/play/CarGoal.h"
#include "puzzle/view/boxes/GiftNode.h"
#include "puzzle/view/boxes/KeyGeneratorNode.h"
#include "puzzle/view/boxes/PearlBoxNode.h"
#include "puzzle/view/boxes/PufferfishNode.h"
#include "puzzle/view/containers/BombBoxNode.h"
#include "puzzle/view/containers/CanBoxNode.h"
#include "puzzle/view/containers/DoghouseNode.h"
#include "puzzle/view/containers/DrinkMachineNode.h"
#include "puzzle/view/containers/FishBoxNode.h"
#include "puzzle/view/containers/JamJarNode.h"
#include "puzzle/view/elements/BombNode.h"
#include "puzzle/view/elements/BowKnotNode.h"
#include "puzzle/view/machines/GeneratorNode.h"
#include "puzzle/view/machines/PinataNode.h"
#include "puzzle/view/machines/PumpkinNode.h"
#include "puzzle/view/machines/WeederNode.h"
#include "tests/support/board/BoardViewTest.h"

namespace {

using enum ElementColor;

class ElementViewTest : public BoardViewTest {
protected:
    // In the top left corner of an empty board.
    template <class View = ElementNode> View* only(const std::string& element) {
        // The board has three rows of four cells, so an element larger than one cell, such as
        // 31_1, has room to the right and below. Every call lays the board anew.
        lay(element + " . . .\n . . . .\n . . . .");
        return at<View>({0, 0});
    }

    // Whatever lies in the view's content and is of that class.
    template <class Part> static Part* partOf(Node* node) {
        // The search goes depth first: a child is tested before its own children, and its whole
        // branch before the next child. The node passed in is not tested itself. Callers that use
        // the result at once rely on the part being there, as null comes back when nothing
        // matches.
        for (Node* child : node->getChildren()) {
            if (auto* part = dynamic_cast<Part*>(child)) return part;
            if (auto* part = partOf<Part>(child)) return part;
        }
        return nullptr;
    }
};

TEST_F(ElementViewTest, ShowsEveryKindByItsColourAndLevel) {
    // Each row pairs an element's code with the names it must show, in order. The number in a name
    // need not be the one in the code: 2_4 shows Box_4, but 11_2 shows Idle3. A lock follows two
    // bars, so r||3_1 is a red gem between two pictures of thin ice, while r||3_2 has a single
    // Ice_2 after the gem.
    const std::pair<const char*, const char*> cases[] = {
        {"y", "Glint_3"},
        {">", "BombSingleWait"},
        {"-", "BombRowWait"},
        {"|", "BombColWait"},
        {"*", "BombExplodeAreaWait"},
        {"%", "BombRainbowWait"},
        {"2_4", "Box_4"},
        {"3_2", "Vase_2"},
        {"4_1_1", "BoxDogOutWait"},
        {"4_1_3", "BoxDogInWait HousePiece_3"},
        {"4_2_1", "Doghouse"},
        {"5_", "Idle"},
        {"6_1|0_0_1#0_1_2#1_0_3#1_1_4", "PotionBox Potion_1 Potion_2 Potion_3 Potion_4"},
        {"7_", "Key"},
        {"8_", "SwanIdle"},
        {"9_3", "Artwork_3"},
        {"10_1_1", "PearlBox_1"},
        {"10_0_1", "PearlBox_0"},
        {"11_2", "Idle3"},
        {"12_0", "Idle"},
        {"12_2", "BoxIdle"},
        {"14_2", "PocketWatch_2"},
        {"15_4_2", "ColorBox_4_2"},
        {"16_2", "Flower_2"},
        {"17_5_2", "Lantern_5_2"},
        {"18_2_3", "Weeder_2_8 Idle Weeder_2_3 Weeder_2_5"},
        {"19_5", "Gift_5"},
        {"20_1_3", "Pinata_1_3"},
        {"20_2_2", "Idle"},
        {"20_3_1", "Pinata_3_1"},
        {"21_4", "IdleLv4"},
        {"22_2_1", "IdleFull"},
        {"22_0", "Idle"},
        {"25_3", "KeyGeneratorBox1 KeyGeneratorKey KeyGeneratorGlass KeyGeneratorBox2"},
        {"26_3", "CarpetRolls_3"},
        {"27_1_2", "Idle Idle Idle"},
        {"27_2", "Idle"},
        {"28_1_3", "SingleBox_1_2 SingleBox_Tape"},
        {"29_", "IdleLv3"},
        {"30_1_6", "Treasure_6"},
        {"31_5", "IdleLv5"},
        {"32_2", "IdleLv2"},
        {"33_1", "IdleLv2_3 CupEmpty"},
        {"r||3_1", "Ice_1_2 Glint_1 Ice_1_1"},
        {"r||3_2", "Glint_1 Ice_2"},
    };
    // The code is added to the message because all rows share this one line, and a failed row does
    // not stop the others.
    for (const auto& [element, look] : cases) EXPECT_EQ(looks(only(element)), look) << element;
}

TEST_F(ElementViewTest, ALayeredBlockerShowsItsNextLevelAndLandsWhereItStood) {
    // Here the second string is what remains after one hit. Thus 2_2 drops to Box_1, while 2_1 has
    // no level left and must show nothing at all.
    const std::pair<const char*, const char*> cases[] = {
        {"2_2", "Box_1"},
        {"2_1", ""},
        {"3_2", "Vase_1"},
        {"9_2", "Artwork_1"},
        {"14_3", "PocketWatch_2"},
        {"16_2", "Flower_1"},
        {"17_1_1", "Lantern_1_0 IdleLv1"},
        {"19_2", "Gift_1"},
        {"26_2", "CarpetRolls_1"},
        {"28_2_3", "SingleBox_2_2"},
        {"28_2_1", "SingleBox_2_0"},
        {"25_2", "KeyGeneratorBox1 KeyGeneratorKey"},
        {"31_3", "IdleLv2"},
        {"32_2", "IdleLv1"},
    };
    for (const auto& [element, look] : cases) {
        auto* box = only<BoxNode>(element);
        box->runMatchBoxAction();
        box->runClearBoxAction();
        seconds(1);
        EXPECT_EQ(looks(box), look) << element;
        // A box that is used up or drawn by an animation may have no picture, and then there is no
        // place to measure.
        if (Sprite* picture = partOf<Sprite>(box)) {
            // The middles are compared, so a picture that a hit has shifted must be back in the
            // centre of its box once the second is over.
            EXPECT_LT(middleOf(picture).distance(middleOf(box)), 0.01f) << element;
        }
    }
}

TEST_F(ElementViewTest, LocksBreakLayerByLayer) {
    lay("r||3_2 g||2_2");
    // Hits both cells once, then joins the looks of the first element with the last name in the
    // whole layer. While the second cell's lock stands, that last name is the lock's animation.
    // Without a space in the string, rfind gives npos, and adding 1 wraps to 0, so the whole
    // string is taken.
    const auto hitBoth = [this] {
        for (int col : {0, 1}) {
            at({0, col})->runMatchLockAction();
            at({0, col})->runClearLockAction();
        }
        seconds(0.1);
        return looks(at({0, 0})) + " / " + looks(elements).substr(looks(elements).rfind(' ') + 1);
    };
    // The touch animation starts before the first hit and must still be playing 0.1 seconds after
    // it. The lock's idle animation of the lower level may show only once that is over.
    at({0, 1})->runLockTouchAnim();
    EXPECT_EQ(hitBoth(), "Ice_1_2 Glint_1 Ice_1_1 / TouchRightLv2");
    seconds(0.7);
    EXPECT_TRUE(looks(elements).ends_with("IdleRightLv1"));
    EXPECT_EQ(hitBoth(), "Glint_1 / Glint_1");
}

TEST_F(ElementViewTest, WhatIsFrozenStandsStillUntilTheIceHasGone) {
    // Both elements are drawn by an animation and lie under ice of one level, so a single hit must
    // bring the time scale from 0 back to 1.
    for (const char* element : {"*||3_1", "32_2||3_1"}) {
        ElementNode* node = only(element);
        EXPECT_EQ(partOf<UISpineAnimation>(node)->getTimeScale(), 0) << element;
        node->runMatchLockAction();
        node->runClearLockAction();
        EXPECT_EQ(partOf<UISpineAnimation>(node)->getTimeScale(), 1) << element;
    }
}

TEST_F(ElementViewTest, AStoppedMotionPutsTheFigureBackAtRest) {
    // The first two are drawn by a picture and the bombs by an animation, so both sorts of figure
    // are put through the same motions.
    for (const char* element : {"r", "10_1_1", "*", ">"}) {
        ElementNode* node = only(element);
        // The cast gives both branches a common type, as a picture and an animation are different
        // classes that share only the base Node.
        Node* figure = partOf<Sprite>(node) ? static_cast<Node*>(partOf<Sprite>(node)) : partOf<UISpineAnimation>(node);
        const Vec2 rest = figure->getPosition();
        // Makes sure that the figure has really left its place before stopping it, or else a
        // motion that never began would pass. After the stop it has 0.2 seconds to come back to
        // its old place, with no rotation left over.
        const auto interrupt = [&](void (ElementNode::*stop)()) {
            seconds(0.1);
            EXPECT_NE(figure->getPosition(), rest) << element;
            (node->*stop)();
            seconds(0.2);
            EXPECT_LT(figure->getPosition().distance(rest), 0.01f) << element;
            EXPECT_EQ(figure->getRotation(), 0) << element;
        };
        node->runHintMovingAction(ExchangeDirection::Right, false);
        interrupt(&ElementNode::stopHintMovingAction);
        node->runWindAction(TileGravity::Left);
        interrupt(&ElementNode::stopWindAction);
        // Not every element can be blasted, and those that cannot are done after the hint and the
        // wind.
        if (!node->getElement()->isBlastable()) continue;
        node->runBlastAction(5, 5);
        interrupt(&ElementNode::stopBlastAction);
    }
}

TEST_F(ElementViewTest, ALargeElementIsFoundOnEachOfItsCells) {
    // Holding a reference keeps the view valid while the layer lets go of it further down.
    RefPtr safe = only("31_1");
    EXPECT_EQ(at({1, 1}), safe);
    // The element covers two rows and two columns, so its position is worked out from that size
    // and not from the top left cell alone.
    EXPECT_EQ(safe->getPosition(), TilePos().getTilePosition(2, 2, elements->getContentSize().height));
    elements->removeElementNode(safe);
    EXPECT_TRUE(elements->getElementNodes().empty());
}

TEST_F(ElementViewTest, ABeltCarriesViewsAndTheirChainsToTheNextTile) {
    // The two belt tiles form a loop: A leads on to row 0, column 1, and B leads back to row 0,
    // column 0. Only the red gem in A wears a chain.
    lay("A B", {.legend = {{"A", "r||1_1@||3_0_1"}, {"B", "g@||3_0_0_1"}}});
    ElementNode* chained = at({0, 0});
    const Vec2 end = at({0, 1})->getPosition();
    int ends = 0;
    elements->onConveyorElementsDone = [&] { ++ends; };
    // The model moves its elements first, and the layer then makes its views follow. Without a
    // move in the model there is nothing to show, so the test stops here.
    ASSERT_TRUE(model->conveyorElements());
    elements->conveyorElements();
    elements->refreshElements();
    // The layer already finds the view under its new cell, although no time has passed and the
    // picture has yet to travel.
    EXPECT_EQ(at({0, 1}), chained);
    seconds(0.45);
    // Two views travel, but the end is reported once for the whole belt.
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(elements->isRefreshingElements());
    EXPECT_LT(chained->getPosition().distance(end), 0.01f);
    // The chain is a node of its own in the layer, not a part of the gem's view, so its arrival
    // needs a separate check.
    EXPECT_LT(partOf<ElementLock>(elements)->getPosition().distance(end), 0.01f);
}

TEST_F(ElementViewTest, ABowKnotPlaysHitsOneAfterTheOther) {
    auto* knot = only<BowKnotNode>("21_4");
    // Both hits arrive in the same moment. The second must wait its turn: ClearLv4 plays first,
    // ClearLv3 is on by 0.8 seconds, and after 1.5 seconds the knot rests at IdleLv2.
    knot->runClearBowKnotAction();
    knot->runClearBowKnotAction();
    EXPECT_EQ(looks(knot), "ClearLv4");
    seconds(0.8);
    EXPECT_EQ(looks(knot), "ClearLv3");
    seconds(0.7);
    EXPECT_EQ(looks(knot), "IdleLv2");
}

TEST_F(ElementViewTest, AShellLeavesWhenItsLastHitIsOver) {
    RefPtr shell = only<PearlBoxNode>("10_0_2");
    // The action returns how long it lasts, and the last hit below uses that value as its waiting
    // time.
    EXPECT_FLOAT_EQ(shell->runClearPearlBoxAction(), 1);
    frames(1);
    EXPECT_EQ(looks(shell), "ClearLv2_2");
    seconds(1.1);
    EXPECT_EQ(looks(shell), "PearlBox_0");
    // This hit takes the last level, so the shell must have left its parent when the returned time
    // and a small margin are over. The reference held above keeps it alive for the question.
    seconds(shell->runClearPearlBoxAction() + 0.1);
    EXPECT_FALSE(shell->getParent());
}

TEST_F(ElementViewTest, ABombBoxPointsAtItsFirstPieceThatStands) {
    // The pieces are numbered from 0, and the last figure of each is its colour: red, green, red
    // and blue.
    auto* box = only<BombBoxNode>("23_|0_0_2_1#0_1_2_2#0_2_2_1#0_3_2_4");
    const auto hit = [&](ElementColor color) {
        // The colour is passed by reference and may be changed. Asking with None takes the first
        // piece that still stands, here number 1, and sets the colour to Green.
        const int index = box->runMatchBombBoxAction(color);
        box->runClearBombBoxAction(index);
        seconds(0.8);
        return std::pair(index, color);
    };
    EXPECT_EQ(hit(Red), std::pair(0, Red));
    EXPECT_EQ(hit(Red), std::pair(2, Red));
    EXPECT_EQ(box->getSingleFlyInsidePos(), TilePos(1, 1));
    // Both red pieces are gone by now, so the answer is -1, and that index goes on to the clear
    // action as well, which must leave the other pieces alone.
    EXPECT_EQ(hit(Red).first, -1);
    EXPECT_EQ(hit(None), std::pair(1, Green));
    EXPECT_EQ(looks(box), "BombBox BombBoxPiece_4_4 BombBoxPoint");
    // The remainder treats angles that differ by whole turns as equal: -90 and 630 would both
    // count as 270.
    EXPECT_NEAR(std::remainder(await("Elements/BombBoxPoint.png")->getRotation() - 270, 360), 0, 0.01);
    hit(Blue);
    EXPECT_TRUE(box->isClearedDisplay());
}

TEST_F(ElementViewTest, ACanIsTakenByItsPlaceBeforeItsColour) {
    auto* road = only<CanBoxNode>("24_|0_1_2_2#0_4_2_4|||||0_0_0_1_1_1");
    EXPECT_EQ(looks(road), "CanBox_1 CanBox_8 CanBox_6 Can_2 Can_4");
    // The can numbered 1 is green, yet a blue hit on its own cell takes it, as the place goes
    // before the colour.
    EXPECT_EQ(road->runMatchCanBoxAction(Blue, TilePos{0, 1}), 1);
    // The can of this cell is already taken and no red one exists, so nothing matches. The next
    // blue hit on the same cell falls back on the colour and gets 4, which is the can's own number
    // and not its position in the list.
    EXPECT_EQ(road->runMatchCanBoxAction(Red, TilePos{0, 1}), -1);
    EXPECT_EQ(road->runMatchCanBoxAction(Blue, TilePos{0, 1}), 4);
    road->runClearCanBoxAction();
    road->runCanDisappearAction(1);
    // A match only reserves a can. The road counts as cleared when both cans have disappeared as
    // well.
    EXPECT_FALSE(road->isClearedDisplay());
    road->runCanDisappearAction(4);
    EXPECT_TRUE(road->isClearedDisplay());
}

TEST_F(ElementViewTest, ABrokenPinataBoxStaysInSightOnlyWhileItIsArmed) {
    for (bool isArmed : {false, true}) {
        auto* box = only<PinataNode>("20_1_1|0_0_1_3#1_1_1_1");
        // The box holds pieces at 0_0 and 1_1 only, so the cell {1, 0} has none and the answer is
        // the zero vector.
        EXPECT_EQ(box->getInBoxPinataWorldPosition({1, 0}), Vec2());
        box->runClearAction();
        if (isArmed) box->playReadyAnimation();
        seconds(0.3);
        // One comparison serves both rounds: the armed box must still show its picture, and the
        // other must not.
        EXPECT_EQ(looks(box).starts_with("Pinata_1_1 Pinata_InBox"), isArmed);
        if (isArmed) box->clearWhenReady();
        seconds(0.3);
        EXPECT_EQ(looks(box), "");
    }
}

TEST_F(ElementViewTest, CountingMachinesComeRoundAndIgnoreHitsWhileArmed) {
    auto* generator = only<GeneratorNode>("11_2");
    // The machine starts at Idle3 and goes down by one with each hit. The third hit brings it
    // round to Idle3 again.
    for (const char* idle : {"Idle2", "Idle1", "Idle3"}) {
        generator->runMatchGeneratorAction();
        generator->runClearGeneratorAction(true);
        seconds(1);
        EXPECT_EQ(looks(generator), idle);
    }
    generator->playReadyAnimation();
    generator->runClearGeneratorAction(true);
    EXPECT_EQ(looks(generator), "Ready");

    auto* pumpkins = only<PumpkinNode>("29_");
    // The two updates come straight after the closing, and neither may replace the closing
    // animation that has just begun.
    elements->closeAllPumpkin();
    elements->updateAllPumpkinBoxWithClear();
    elements->updateAllPumpkin();
    EXPECT_EQ(looks(pumpkins), "CloseLv3");
    seconds(1);
    pumpkins->reload();
    EXPECT_EQ(looks(pumpkins), "IdleLv0");
}

TEST_F(ElementViewTest, TheDogRunsOutOnceAndComesBack) {
    auto* house = only<DoghouseNode>("4_1_2");
    EXPECT_FLOAT_EQ(house->runDogMatchAction(), 0.7f);
    // The dog is already out, so a second match returns 0 as its duration and leaves the running
    // animation as it is.
    EXPECT_EQ(house->runDogMatchAction(), 0);
    EXPECT_EQ(looks(house), "BoxDogInMatch HousePiece_2");
    seconds(0.8);
    house->dogReadyBack();
    house->runDogBackAction();
    seconds(0.6);
    EXPECT_EQ(looks(house), "BoxDogInWait HousePiece_2");
}

TEST_F(ElementViewTest, AJarAndACupAreSeenToFill) {
    auto* jar = only<JamJarNode>("22_0_1");
    jar->runClearJamJarAction();
    // The reload comes in the middle of the filling and must not cut it short.
    jar->reload();
    EXPECT_EQ(looks(jar), "Color_Full");
    seconds(0.7);
    EXPECT_EQ(looks(jar), "IdleFull");

    auto* machine = only<DrinkMachineNode>("33_1");
    machine->runMatchDrinkMachineAction();
    machine->runClearDrinkMachineAction();
    machine->playHitAnimation();
    EXPECT_EQ(looks(machine), "ClearLv2_3 CupFull");
    EXPECT_NEAR(machine->getDrinkDownRemainTime(), 0.6, 0.02);
    seconds(1.6);
    EXPECT_EQ(looks(machine), "IdleLv1_3 CupFullIdle");
}

TEST_F(ElementViewTest, AWeederIsDoneWhenItsLastGemHasLanded) {
    auto* weeder = only<WeederNode>("18_1_4||||2");
    const RefPtr red = makeRef<Element>();
    red->setColor(Red);
    const float empty = partOf<UISpineAnimation>(weeder)->getPositionY();
    // Both gems are promised to the weeder before either lands. Promises alone do not finish it:
    // one landing out of two raises the filling by 44 fitted units, and only the second makes it
    // done.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(weeder->collectGoal(red));
    weeder->didCollectGoal(red);
    EXPECT_FALSE(elements->hasWeederIsDone());
    EXPECT_NEAR(partOf<UISpineAnimation>(weeder)->getPositionY() - empty, fitted(44), 0.01);
    weeder->didCollectGoal(red);
    EXPECT_TRUE(elements->hasWeederIsDone());
}

TEST_F(ElementViewTest, UnusualLevelsStillShow) {
    // With a goal of 0, a height worked out from a share of the goal could turn infinite or not a
    // number, and isfinite rejects both.
    EXPECT_TRUE(std::isfinite(partOf<UISpineAnimation>(only("18_1_4||||0"))->getPositionY()));

    auto* crowded = only<FishBoxNode>("27_1_12");
    crowded->reload();
    EXPECT_EQ(partOf<UISpineAnimation>(crowded)->getChildrenCount(), 12);
}

TEST_F(ElementViewTest, AFishBoxWithoutItsSkeletonTakesFishesInItsMiddle) {
    // The skeleton has to be lost before the box is built, as the box asks for it then.
    loseSkeleton(BoardSkeletons::SmallFishBoxAni);
    auto* box = only<FishBoxNode>("27_2");
    EXPECT_EQ(box->getFishBoxInletWorldPos(), middleOf(box));
}

TEST_F(ElementViewTest, FishesGoToTheEmptyBoxesOfHighestPriority) {
    lay("27_2||||1_1 27_2 27_2||||1_3");
    // Asked for two, the layer names the box with priority 3 before the one with priority 1, and
    // leaves out the box without any. Once the first is ready for a fish it is no longer empty, so
    // a request for five finds just two.
    EXPECT_EQ(elements->getEmptyFishBox(2), (std::vector{at<FishBoxNode>({0, 2}), at<FishBoxNode>({0, 0})}));
    at<FishBoxNode>({0, 2})->readyGainFish();
    EXPECT_EQ(elements->getEmptyFishBox(5).size(), 2u);
}

// The game fails a test in which it has asked for a picture that the sample lacks.
TEST_F(ElementViewTest, TheSampleHasEveryLevelOfEveryBlocker) {
    // P, X and Y stand for codes too long for the grid. Dots next to and below the large elements
    // keep the cells free that they cover, which is why the last row is empty.
    lay(R"(2_1    2_2    2_3    2_4    2_5    3_1    3_2    9_1    9_2    9_3    7_
           10_1_1 10_1_2 10_1_3 10_1_4 10_1_5 14_1   14_2   14_3   16_1   16_2   8_
           19_1   19_2   19_3   19_4   19_5   15_2_1 15_4_2 15_6_3 17_3_1 17_5_2 5_
           21_1   21_2   21_3   21_4   21_5   28_3_1 28_4_2 28_5_3 20_2_1 20_2_3 20_3_1
           26_1   26_2   26_3   26_4   26_5   4_1_1  4_1_2  4_1_3  4_1_4  4_1_5  32_1
           18_1_1 18_2_2 18_4_3 18_5_4 P      .      20_1_4 .      25_4   .      11_6
           r||1_1 g||2_1 b||1_2 >||3_2 .      .      .      .      .      .      29_
           X      .      Y      .      25_1   .      31_1   .      27_1_9 .      33_5
           .      .      .      .      .      .      .      .      .      .      .)",
        {.legend = {{"P", "20_1_1|0_0_1_3#0_1_1_2#1_0_1_1#1_1_1_1"},
                    {"X", "23_|0_0_2_1#0_1_2_2#0_2_2_3#0_3_2_4#0_4_2_5#0_5_2_6"},
                    {"Y", "23_|0_0_2_1#0_1_2_2#0_2_2_3#0_3_2_4#0_4_2_5#0_5_2_6#0_6_2_1#0_7_2_2"}}});
    frames(1);
    draw("Blockers");
}

}
