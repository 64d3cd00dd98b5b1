/*
 * Starts effects of the AnimationController on a settled board and checks, by animation name,
 * place and duration, what appears on the AnimationLayer. Most effects are given views that
 * loose() builds without adding them to the board; their state is set by hand before the call,
 * because the effects read levels, delays and stops from the element. Time advances only when a
 * test lets frames pass, so names can be compared directly after a call and again at chosen
 * moments. StreakGiftTest adds the gifts of a win streak, which change real gems and then report
 * back through a callback of the page.
 */
#include "data/events/streak/StreakWinStageCfg.h"
#include "puzzle/effects/AnimationController.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/ElementFactory.h"
#include "puzzle/view/boxes/GiftNode.h"
#include "puzzle/view/boxes/KeyGeneratorNode.h"
#include "tests/support/board/BoardViewTest.h"

namespace {

using Effects = AnimationController;
using namespace BoardSkeletons;

class EffectsTest : public BoardViewTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        // Five rows of nine gems without a match, with an area bomb in the last corner at {4, 8}.
        // The cell {2, 4}, where loose views stand by default, is the exact middle.
        bot.open(closedBoard(R"(r g b y r g b y r
                                b y r g b y r g b
                                r g b y r g b y r
                                b y r g b y r g b
                                r g b y r g b y *)"));
        // The tests compare shown() with the names of their own effects, so whatever opening the
        // board brings has to be over first.
        seconds(2);
    }

    Effects* effects() const { return page()->getAnimationController(); }
    AnimationLayer* layer() const { return page()->getAnimationLayer(); }
    std::string shown() const { return looks(layer()); }
    // Gives the first child with this look, so with two equal animations it is the one that comes
    // earlier in the layer. The result is null when nothing matches, and it must not be used once
    // the animation has ended and left the layer.
    UISpineAnimation* playing(const std::string& animation) const {
        for (Node* child : layer()->getChildren()) {
            if (looks(child) == animation) return dynamic_cast<UISpineAnimation*>(child);
        }
        return nullptr;
    }

    // A view that is not on the board, in the middle of it.
    ElementNode* loose(const char* text, TilePos cell = {2, 4}) {
        // The view gets no parent, so the views list has to hold it. The returned pointer stays
        // usable until TearDown clears that list.
        views.append(ElementNodeFactory::createElement(ElementFactory::createElement(makeRef<ElementCfg>(text, cell))));
        return views.back();
    }
    // Puts a box that is not on the board into the bomb's list of stops, to end the line that runs
    // through the cell. The time goes into the box's match delay. Has to be called before the
    // effect starts.
    void stopAt(ElementNode* bomb, TilePos cell, float time) {
        Element* stop = loose("2_1", cell)->getElement();
        stop->getMatchInfo()->setMatchDelayTime(time);
        bomb->getElement()->getMatchInfo()->addStopRowColElements(stop);
    }
    // Counts frames at 60 a second: a condition that becomes true after 42 frames gives 0.7. It is
    // tested before the first frame, so one that already holds gives exactly 0. After 600 frames
    // it gives up and returns 10, which is far outside the limits that the tests set.
    double secondsUntil(const std::function<bool()>& condition) {
        int count = 0;
        for (; count < 600 && !condition(); ++count) frames(1);
        return count / 60.0;
    }
    double secondsUntilDone() {
        return secondsUntil([this] { return effects()->isAnimationDone(); });
    }

    // Releases the loose views while the fixture still stands, before its destructors run.
    void TearDown() override { views.clear(); }
    RefVector<ElementNode> views;
};

// One hit takes one layer off, and the effect picks its animation from the level that remains. A
// box "2_3" with 2 left has just lost its third layer and plays BoxClearLv3. Others count
// differently: a lantern with 0 left plays ClearLv2, a pumpkin with 1 left ClearLv3, and a
// doghouse has pieces 1 to 4 and a separate animation for 0.
TEST_F(EffectsTest, ABlockerBreaksByTheLevelThatIsLeft) {
    const struct {
        void (Effects::*effect)(ElementNode*);
        const char* element;
        int levelLeft;
        // Left empty in the rows that expect no animation, where it is not compared.
        UISpineFileID file;
        const char* animation;
    } cases[] = {
        {&Effects::playAnimationEliminate, "3", 1, GlintClearEffect, "GlintClearEffect"},
        {&Effects::playAnimationEliminate, "7_", 1, {}, ""},
        {&Effects::playAnimationChainClear, "1||1_1", 1, LockChainAniNew, "BreakRight"},
        {&Effects::playAnimationChainClear, "1||2_1", 1, LockChainAniNew, "BreakLeft"},
        {&Effects::playAnimationChainClear, "1||3_1", 1, {}, ""},
        {&Effects::playAnimationIceClear, "1||3_1", 1, LockIceAniNew, "BreakLv2"},
        {&Effects::playAnimationIceClearDouble, "1||3_2", 1, LockIceAniNew, "BreakDouble"},
        {&Effects::playAnimationDoghouseClear, "4_1_1", 0, BoxDogClearNew, "BoxDogClear"},
        {&Effects::playAnimationDoghouseClear, "4_1_5", 4, BoxDogPieceNew, "BoxDogPiece4"},
        {&Effects::playAnimationDoghouseClear, "4_1_5", 5, {}, ""},
        {&Effects::playAnimationBoxClear, "2_3", 2, BoxAniNew, "BoxClearLv3"},
        {&Effects::playAnimationColorBoxClear, "15_1_2", 1, ColorBoxAniNew, "ClearLv2"},
        {&Effects::playAnimationPearlBoxClear, "10_1_5", 4, PearlBoxAniNew, "ClearLv4_1"},
        {&Effects::playAnimationPearlBoxClear, "10_1_5", 3, {}, ""},
        {&Effects::playAnimationPearlBoxClear, "2_5", 4, {}, ""},
        {&Effects::playAnimationFlowerClear, "16_2", 1, FlowerAniNew, "ClearLv2"},
        {&Effects::playAnimationLanternClear, "17_1_1", 0, LanternAni, "ClearLv2"},
        {&Effects::playAnimationGiftClear, "19_1", 0, GiftAniNew, "Shoot"},
        {&Effects::playAnimationGiftClear, "19_5", 4, GiftAniNew, "ClearLv5"},
        {&Effects::playAnimationPinataClear, "20_2_3", 2, PinataAniNew, "ClearLv3"},
        {&Effects::playAnimationPinataBoxClear, "20_1_4", 3, PinataBoxAniNew, "ClearLv4"},
        {&Effects::playAnimationKeyGeneratorClear, "25_2", 1, KeyGeneratorAniNew, "ClearLv2"},
        {&Effects::playAnimationSingleBoxClear, "28_1_3", 2, SingleBoxAni, "ClearLv3"},
        {&Effects::playAnimationSingleBoxClear, "28_1_1", 0, {}, ""},
        {&Effects::playAnimationSafeClear, "31_5", 4, SafeAni, "ClearLv5"},
        {&Effects::playAnimationCarpetRollsClear, "26_2", 1, CarpetRollAni, "ClearLv2"},
        {&Effects::playAnimationPumpkinClear, "29_", 1, PumpkinAni, "ClearLv3"},
        {&Effects::playAnimationBookcaseClear, "13_", 0, BookcaseAniNew, "BookcaseBreak"},
        {&Effects::playAnimationTreasureBoxClear, "30_2", 0, TreasureBoxAni, "Clear"},
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(row.element);
        ElementNode* view = loose(row.element);
        // The text gives the element as it was before the hit, so the level has to be lowered by
        // hand. Each effect is then called with null first, which must add nothing: the comparison
        // below would find a second animation.
        view->getElement()->setLevel(row.levelLeft);
        (effects()->*row.effect)(nullptr);
        (effects()->*row.effect)(view);
        // Stops the test on a mismatch, because the next check dereferences what playing() finds
        // under this name.
        ASSERT_EQ(shown(), row.animation);
        if (*row.animation) {
            EXPECT_EQ(playing(row.animation)->getFileID(), row.file);
        }
        // An effect that has nothing to play must not keep the controller busy, not even for a
        // frame.
        EXPECT_EQ(effects()->isAnimationDone(), !*row.animation);
        EXPECT_LT(secondsUntilDone(), 1.5);
        // Finished animations take themselves off the layer. The next row relies on it, since it
        // compares the whole content again.
        EXPECT_EQ(shown(), "");
    }
}

// When an element loses its remaining layers at once, its level is already 0, so the effect is
// told the level it had before. A box at 3 plays Lv1, Lv2 and Lv3 together. Levels above the
// highest animation are cut off: a colour box at 5 still gives three, a doghouse at 6 its four
// pieces and BoxDogClear. A pearl box has one joint animation instead of one for each layer.
TEST_F(EffectsTest, AllLayersBreakTogether) {
    const struct {
        void (Effects::*effect)(ElementNode*, int);
        const char* element;
        int level;
        const char* animations;
    } cases[] = {
        {&Effects::playAnimationBoxClearBoth, "2_3", 3, "BoxClearLv1 BoxClearLv2 BoxClearLv3"},
        {&Effects::playAnimationColorBoxClearBoth, "15_1_3", 5, "ClearLv1 ClearLv2 ClearLv3"},
        {&Effects::playAnimationDoghouseClearBoth, "4_1_1", 1, "BoxDogClear"},
        {&Effects::playAnimationDoghouseClearBoth, "4_1_5", 6,
         "BoxDogClear BoxDogPiece1 BoxDogPiece2 BoxDogPiece3 BoxDogPiece4"},
        {&Effects::playAnimationPearlBoxClearBoth, "10_1_3", 3, "ClearBothLv3_1"},
        {&Effects::playAnimationArtworkClear, "9_3", 3, "ClearLv3"},
        {&Effects::playAnimationArtworkClear, "9_1", 1, ""},
        {&Effects::playAnimationBowKnotClear, "21_4", 4, "BreakLv4"},
        {&Effects::playAnimationLanternClearBoth, "17_1_2", 2, "ClearLv2 ClearLv3"},
        {&Effects::playAnimationGiftClearBoth, "19_2", 2, "Shoot ClearLv2"},
        {&Effects::playAnimationSingleBoxClearBoth, "28_1_1", 1, ""},
        {&Effects::playAnimationSingleBoxClearBoth, "28_1_3", 3, "ClearLv2 ClearLv3"},
        {&Effects::playAnimationSafeClearBoth, "31_1", 1, "ClearLv1 ClearLv2"},
        {&Effects::playAnimationPumpkinClearBoth, "29_", 2, "ClearBoth"},
    };
    for (const auto& row : cases) {
        ElementNode* view = loose(row.element);
        view->getElement()->setLevel(0);
        (effects()->*row.effect)(view, row.level);
        EXPECT_EQ(shown(), row.animations) << row.element;
        // Empties the layer, so that the names of this row do not get into the next comparison.
        secondsUntilDone();
    }
}

// A gift at level 0 would play Shoot, and key generators would play their last layer, but
// playReadyAnimation has marked both as ready and that part is left out. Hence a ready generator
// that loses a single level shows nothing at all.
TEST_F(EffectsTest, WhatIsArmedOrCollectedKeepsOneLayer) {
    auto* gift = static_cast<GiftNode*>(loose("19_3"));
    auto* keys = static_cast<KeyGeneratorNode*>(loose("25_3"));
    gift->playReadyAnimation();
    keys->playReadyAnimation();
    gift->getElement()->setLevel(0);
    effects()->playAnimationGiftClear(gift);
    effects()->playAnimationKeyGeneratorClearBoth(keys, 1);
    EXPECT_EQ(shown(), "");
    effects()->playAnimationKeyGeneratorClearBoth(keys, 3);
    effects()->playAnimationPocketWatchClearBoth(loose("14_3"), true, 3);
    effects()->playAnimationGiftClearBoth(gift, 2);
    // The names come in the order of the calls: two for the key generator at 3, two for the pocket
    // watch at 3, and one for the gift at 2, which without being ready would have given "Shoot
    // ClearLv2".
    EXPECT_EQ(shown(), "ClearLv1 ClearLv2 ClearLv2 ClearLv3 ClearLv2");
}

// The effect starts 0.1 seconds after the gem has lost its parent, so the view can no longer tell
// where it stands in the world. The controller has to find the place by the element's cell.
TEST_F(EffectsTest, AnEffectFindsAViewThatHasLeftTheBoard) {
    // Removing the view from its parent drops the parent's hold on it. This reference keeps it
    // alive for the delayed effect.
    RefPtr gem = viewAt({1, 2});
    // Has to be read while the gem is still on the board, for comparison with the place of the
    // effect.
    const Vec2 place = middleOf(gem);
    page()->runAction(sequence({delay(0.1f), effects()->createAnimation(&Effects::playAnimationEliminate, gem)}));
    gem->removeFromParent();
    seconds(0.15);
    EXPECT_LT(middleOf(playing("GlintClearEffect")).distance(place), 0.01f);
    EXPECT_TRUE(page()->isRepairingOrActioning());
    // The effect began at 0.1 and 0.15 seconds have passed, so about 0.95 of its full second
    // remain.
    EXPECT_NEAR(secondsUntilDone(), 0.95, 0.04);
    // A safe covers two by two cells. With its first cell at {1, 2} its middle lies halfway
    // between the middles of {1, 2} and {2, 3}, and the effect has to be centred there.
    EXPECT_LT(
        effects()->getElementWorldPosition(loose("31_1", {1, 2})).distance(place.midpoint(middleOf(viewAt({2, 3})))),
        0.01f);
}

// The bomb stands at {2, 4} and shoots both ways along row 2. The box at {2, 7} stops the right
// beam after 0.3 seconds, so at 0.35 that beam has given way to a hit in the box's cell, while the
// left one runs on. The whole effect lasts 1.17 seconds from the call, of which 0.35 are gone at
// the last check.
TEST_F(EffectsTest, ABeamEndsWithAHitAtWhatStopsIt) {
    ElementNode* bomb = loose("1_2");
    stopAt(bomb, {2, 7}, 0.3f);
    effects()->playAnimationRowCol(bomb, true);
    EXPECT_EQ(shown(), "BombRowLeft BombRowRight BombRowExplode");
    seconds(0.35);
    EXPECT_EQ(shown(), "BombRowLeft BombRowExplode BombRowHit");
    EXPECT_LT(middleOf(playing("BombRowHit")).distance(middleOf(viewAt({2, 7}))), 0.01f);
    EXPECT_NEAR(secondsUntilDone(), 1.17 - 0.35, 0.04);
}

// From {2, 4} the cross covers rows 1 to 3 and columns 3 to 5, two beams for each line. One box
// ends the left beam of row 1, the other the downward beam of column 5. Neither may stop a
// neighbouring line.
TEST_F(EffectsTest, AWideCrossStopsEachOfItsLinesByItself) {
    ElementNode* bomb = loose("1_4");
    stopAt(bomb, {1, 0}, 0.6f);
    stopAt(bomb, {4, 5}, 1);
    const auto count = [this](const std::string& animation) {
        // Compares the look of each child with the name, so it gives how many are playing at this
        // moment.
        return std::ranges::count(layer()->getChildren(), animation, looks);
    };
    effects()->playAnimationCross3(bomb);
    seconds(0.25);
    // So far only the three rows have been fired: three beams to the right, and two to the left
    // because the third has already become a hit. The stop time of 0.6 is used up within 0.25
    // seconds here, so this effect does not simply count it from the call.
    EXPECT_EQ(std::tuple(count("BombRowLeft"), count("BombRowRight"), count("BombRowHit")), std::tuple(2, 3, 1));
    seconds(0.42);
    // The columns have followed and use the row animations too. Six beams each way less one
    // stopped on either side leave five and five, with two hits.
    EXPECT_EQ(std::tuple(count("BombRowLeft"), count("BombRowRight"), count("BombRowHit")), std::tuple(5, 5, 2));
    EXPECT_NEAR(secondsUntilDone(), 1.57 - 0.67, 0.06);
}

// Two explosions may run at full size; the third at the same time gets the variant
// BombExplodeArea3. A bomb that is mixed with another one plays BombExplodeArea2, scaled by 1.36,
// whatever else is running.
TEST_F(EffectsTest, AtMostTwoLoneExplosionsHaveTheirFullSize) {
    for (int i = 0; i < 3; ++i) effects()->playAnimationBombArea(loose("1_4"));
    EXPECT_EQ(shown(), "BombExplodeArea BombExplodeArea BombExplodeArea3");
    // Reports the end of the first explosion by hand instead of waiting for it. This takes it off
    // the layer and frees its place, so the next lone bomb is full size again although the smaller
    // one is still playing.
    effects()->didSpineAnimComplete(playing("BombExplodeArea"));
    effects()->playAnimationBombArea(loose("1_4"));
    ElementNode* paired = loose("1_4");
    paired->getElement()->getMatchInfo()->setMixBomb(loose("1_4")->getElement());
    effects()->playAnimationBombArea(paired);
    EXPECT_EQ(shown(), "BombExplodeArea BombExplodeArea3 BombExplodeArea BombExplodeArea2");
    EXPECT_FLOAT_EQ(playing("BombExplodeArea2")->getScale(), 1.36f);
}

// The three stages replace each other: each comparison wants a single name on the layer, so a
// stage that lingers beside the next one would make it fail. The second time is measured from the
// start of the shot, which puts the disappearance about one second after the call. The bomb's own
// view is hidden at once, since the animation takes its place.
TEST_F(EffectsTest, ARainbowGetsReadyShootsAndDisappears) {
    effects()->playAnimationBombRainbow(viewAt({4, 8}), 1);
    EXPECT_FALSE(viewAt({4, 8})->isVisible());
    EXPECT_EQ(shown(), "BombRainbowReady");
    EXPECT_NEAR(secondsUntil([this] { return shown() == "BombRainbowShoot"; }), 0.33, 0.04);
    EXPECT_NEAR(secondsUntil([this] { return shown() == "BombRainbowDisappear"; }), 0.67, 0.04);
    EXPECT_LT(secondsUntilDone(), 1);
}

// Both animations have a fixed length, 6 tiles upwards for the ray and 6.3 tiles to the right for
// the beam. They are turned and scaled until that far end lies on the target. From {2, 4} to {0,
// 4} are 2 tiles, so the ray is scaled to a third.
TEST_F(EffectsTest, RaysAreStretchedToTheirTargets) {
    for (TilePos cell : {TilePos{0, 4}, {4, 1}, {2, 7}}) {
        const Vec2 target = middleOf(viewAt(cell));
        effects()->playAnimationBombRainbowLight(viewAt({2, 4}), viewAt(cell));
        effects()->playAnimationGiftLight(viewAt({2, 4}), viewAt(cell));
        UISpineAnimation* ray = playing("BombRainbowLight");
        UISpineAnimation* beam = playing("Light");
        EXPECT_LT(ray->toWorldFromAnchor({0, 6 * tileSide()}).distance(target), 0.1f);
        EXPECT_LT(beam->toWorldFromAnchor({6.3f * tileSide(), 0}).distance(target), 0.1f);
        // The shorter the ray, the faster it plays: at a third of its length the time scale is 3.
        EXPECT_FLOAT_EQ(ray->getTimeScale() * ray->getScaleY(), 1);
        // The beam lives as many seconds as its horizontal scale says, about 0.48 for the 3 tiles
        // to {2, 7}. The scale is read now because the beam is gone once the effects are done.
        const float life = beam->getScaleX();
        EXPECT_NEAR(secondsUntilDone(), life, 0.04);
    }
}

// Four rolls start from {2, 4}. The right one meets its stop at {2, 6} after 0.5 seconds and
// breaks at the edge in front of that cell, halfway between the middles of {2, 5} and {2, 6}. The
// other three are still rolling at that time.
TEST_F(EffectsTest, ACarpetRollsOutUntilSomethingStopsIt) {
    ElementNode* bundle = loose("26_1");
    stopAt(bundle, {2, 6}, 0.5f);
    effects()->playAnimationCarpetRollsClearBoth(bundle, 0);
    seconds(0.55);
    EXPECT_EQ(shown(), "CarpetRolls_0 CarpetRolls_0 CarpetRolls_0 BreakRight");
    EXPECT_LT(middleOf(playing("BreakRight")).distance(middleOf(viewAt({2, 5})).midpoint(middleOf(viewAt({2, 6})))),
              0.01f);
    seconds(0.9);
    EXPECT_EQ(shown(), "");
}

// The weeder's own view does the driving and nothing is added to the layer. After the clear delay
// of 0.4 seconds, well before 0.6, it has to stand on the last tile of its row, four cells to the
// left of where it began.
TEST_F(EffectsTest, AWeederDrivesToTheLastTile) {
    ElementNode* weeder = loose("18_1_3");
    weeder->getElement()->getMatchInfo()->setClearDelayTime(0.4f);
    effects()->playAnimationWeederClear(weeder);
    seconds(0.6);
    EXPECT_LT(weeder->toWorldFromAnchor({}).distance(middleOf(viewAt({2, 0}))), 0.01f);
    EXPECT_EQ(shown(), "");
}

// The effect of an arriving gift is also what carries out the change, so the change has to happen
// whether or not there is an animation to wait for.
TEST_F(EffectsTest, AGiftChangesItsTargetAlsoWithoutAnythingToShow) {
    const auto arrive = [this](TilePos cell, GiftShootType type) {
        // The effect gets just the view and reads the kind of shot from the element. The cell is
        // locked first, as for a real shot, and a turn does not end while such a lock remains.
        viewAt(cell)->getElement()->getMatchInfo()->setGiftShootType(type);
        page()->addLockedByGiftElement(viewAt(cell));
        effects()->playAnimationGift2(viewAt(cell));
    };
    arrive({4, 0}, GiftShootType::Ice2);
    // Ice is there as soon as the call returns. For a bomb the animation runs for about 0.7
    // seconds before the gem changes.
    EXPECT_TRUE(tiles()->getElementAt({4, 0})->isLockedByIce());
    arrive({4, 1}, GiftShootType::BombRow);
    // The element is looked up anew in each frame, because the gem in this cell is replaced by
    // another element.
    EXPECT_NEAR(secondsUntil([this] { return tiles()->getElementAt({4, 1})->isBomb(); }), 0.7, 0.04);

    // Without its skeleton the effect has to do the change at once and still release the lock, or
    // awaitTurn would not succeed below.
    loseSkeleton(GiftAniNew);
    arrive({4, 2}, GiftShootType::Vase1);
    EXPECT_TRUE(tiles()->getElementAt({4, 2})->isVase());
    EXPECT_TRUE(bot.awaitTurn());
}

// The swap puts three reds next to each other above the treasure box, so the goal goes from 10 to
// 7. Half a second later, with the effects of the match under way, no Idle animation may be on the
// effects layer.
TEST_F(EffectsTest, GemsFlyToTheGoalsPastALitTreasureBox) {
    bot.open(closedBoard("r r g r\n T b y *", {.legend = {{"T", "30_2||||2+1_4"}}, .goals = {"1,10"}}));
    seconds(2);
    bot.swap({0, 3}, {0, 2});
    seconds(0.5);
    EXPECT_EQ(shown().find("Idle"), std::string::npos);
    bot.awaitTurn();
    EXPECT_EQ(left(GoalID::RedGem), 7);
}

// The cross fires its columns later than its rows. Clearing the layer has to cancel that second
// part as well, and an effect that is asked for afterwards must neither play nor leave the
// controller busy.
TEST_F(EffectsTest, NothingPlaysOnceThePageHasGone) {
    effects()->playAnimationCross3(loose("1_4"));
    effects()->clearTilePageLayer();
    seconds(1.2);
    effects()->playAnimationPropHammer({0, 0});
    EXPECT_EQ(shown(), "");
    EXPECT_TRUE(effects()->isAnimationDone());
}

class StreakGiftTest : public EffectsTest {
protected:
    // Answers when it has let the play begin.
    double send(void (Effects::*gift)(const RefVector<ElementNode>&), int stage, int gems) {
        // The gift takes its stage from the level, so this comes before the call. The amounts are
        // null, and the bombs below appear all the same.
        play()->setStreakWinStageCfg(makeRef<StreakWinStageCfg>(stage, nullptr));
        RefVector<ElementNode> targets;
        // Takes the first gems of the lowest row, from the left; gems may not exceed the nine
        // columns.
        for (int col = 0; col < gems; ++col) targets.append(viewAt({4, col}));
        calls = 0;
        // The level's start hangs on this callback: if it never came, play would not begin. The
        // counter is reset first, so that it covers this gift alone.
        page()->onStreakWinRewardsAdded = [this] { ++calls; };
        (effects()->*gift)(targets);
        const double time = secondsUntil([this] { return calls > 0; });
        // Gives a second callback time to show up, and lets the remaining animations leave the
        // layer.
        seconds(1);
        EXPECT_EQ(calls, 1);
        EXPECT_EQ(shown(), "");
        return time;
    }
    // Looks the element up again on each call, since a gift replaces the gem that it hits.
    BombType bombAt(int col) const { return tiles()->getElementAt({4, col})->getBombType(); }

    int calls = 0;
};

// The targets are served from the left: an area bomb, a line bomb of either direction, a single
// bomb and a rainbow. The moves are read beforehand because the gift adds three.
TEST_F(StreakGiftTest, TheLastRoyalGiftBringsFourBombsAndThreeMoves) {
    const int moves = play()->getMoves();
    EXPECT_NEAR(send(&Effects::playStreakWinRoyalGiftAnim, 5, 4), 3.76, 0.04);
    EXPECT_EQ(std::tuple(bombAt(0), bombAt(2), bombAt(3)),
              std::tuple(BombType::Area, BombType::Single, BombType::Rainbow));
    EXPECT_TRUE(isLineBomb(bombAt(1)));
    EXPECT_EQ(play()->getMoves(), moves + 3);
}

// Just one target is handed over, so the gem beside it in column 1 has to stay an ordinary one.
TEST_F(StreakGiftTest, AMagicGiftThrowsNoMoreThanThereAreGems) {
    EXPECT_NEAR(send(&Effects::playStreakWinMagicGiftAnim, 1, 1), 1.93, 0.04);
    EXPECT_TRUE(isLineBomb(bombAt(0)));
    EXPECT_EQ(bombAt(1), BombType::None);
}

// Stage 9 has no animation of its own, yet the royal gift runs its course and calls back after
// 2.56 seconds. Without its skeleton the magic gift calls back before it returns, hence exactly 0.
// In neither case may a gem change, and the callback still has to come once.
TEST_F(StreakGiftTest, ThePlayBeginsAlsoAfterAnEmptyOrMissingGift) {
    allowMissing("Stage9");
    EXPECT_NEAR(send(&Effects::playStreakWinRoyalGiftAnim, 9, 2), 2.56, 0.04);
    loseSkeleton(MagicGiftAni);
    EXPECT_EQ(send(&Effects::playStreakWinMagicGiftAnim, 3, 2), 0);
    EXPECT_EQ(bombAt(0), BombType::None);
}

}
