/*
 * Checks the layers below and above the elements: the ground with its frame, covers, belts and
 * lines, and the overlays such as walls, curtains, minecarts and portals. A test lays out a board
 * whose codes carry these parts after an @ sign, then reads a cell back as a string of picture and
 * animation names. Changes go through the model first, and the layer is then told to update the
 * tile or to play the change. Views that leave their layer during a test are held by a reference,
 * so that they can still be asked about their parent.
 */
#include "puzzle/view/overlays/CarGoalItemNumBG.h"
#include "puzzle/view/tiles/ConveyorLook.h"
#include "puzzle/view/tiles/TileBGBorder.h"
#include "tests/support/board/BoardViewTest.h"
#include "tests/support/pictures/LostFrame.h"

namespace {

class TileViewTest : public BoardViewTest {
protected:
    // Looks at direct children only and keeps their order, which the callers' expected strings
    // depend on.
    template <class View> std::vector<View*> all(Node* layer) {
        std::vector<View*> views;
        for (Node* child : layer->getChildren()) {
            if (auto* view = dynamic_cast<View*>(child)) views.push_back(view);
        }
        return views;
    }
    std::string coverAt(TilePos cell) { return looks(ground->getTileBGCoverAt(cell)); }
    std::string wallAt(TilePos cell) { return looks(overlays->getTileAboveWall(cell)); }
};

TEST_F(TileViewTest, TheFrameFollowsTheOutline) {
    const auto frameAt = [this](TilePos cell) { return looks(TileBGBorder::create(model->getTilePageCfg(), cell)); };
    lay(". . .\n . # .\n . . .");
    // The hole in the middle has board on all sides, so it gets four corners and four short bars.
    // Row 3 lies just outside the three rows: below the middle column the bar is full, and beyond
    // the corner only a corner piece remains.
    EXPECT_EQ(frameAt({1, 1}), "Corner2 Corner2 Corner2 Corner2 BarShort4 BarShort4 BarShort4 BarShort4");
    EXPECT_EQ(frameAt({3, 3}), "Corner1");
    EXPECT_EQ(frameAt({3, 1}), "BarFull");
    EXPECT_EQ(frameAt({3, 0}), "BarShort1");
    // This cell touches the board not even at a corner, so no frame is made and null comes back.
    EXPECT_FALSE(TileBGBorder::create(model->getTilePageCfg(), {4, 4}));
}

TEST_F(TileViewTest, CoversJoinTheirNeighbours) {
    // A cover joins only its own kind. The water at {1, 1} has water above and to the left, but
    // the carpet on its right counts as an edge.
    lay(". W . C\n W W C C", {.legend = {{"W", ".@||2"}, {"C", ".@||4"}}});
    EXPECT_EQ(coverAt({1, 1}), "Water_17 Water_9 Water_12 Water_13");
    EXPECT_EQ(coverAt({1, 3}), "Carpet_13 Carpet_6 Carpet_8 Carpet_9");
    EXPECT_EQ(coverAt({0, 1}), "Water_1 Water_4 Water_7");
}

TEST_F(TileViewTest, WaterSpreadsOnceAndReportsItsCell) {
    lay(".@||2 .");
    std::vector<TilePos> ends;
    // The neighbours are redrawn only when the spread reports its end. Without this the tile at
    // {0, 0} would keep the shape of a lone puddle.
    const auto report = [&](TilePos cell) {
        ends.push_back(cell);
        ground->updateTilesAround(cell);
    };
    ASSERT_TRUE(model->spreadWaterTo({0, 1}));
    // The first cell was water from the start and the second is asked twice, yet only one report,
    // for {0, 1}, may arrive.
    for (TilePos cell : {TilePos{0, 0}, {0, 1}, {0, 1}}) ground->runWaterSpreadActionAt(cell, report);
    EXPECT_EQ(coverAt({0, 1}), "WaterSpreadSpot");
    seconds(0.4);
    EXPECT_EQ(ends, (std::vector<TilePos>{{0, 1}}));
    EXPECT_EQ(coverAt({0, 0}), "Water_1 Water_2 Water_10 Water_11");
}

TEST(ConveyorLook, TurnsItsPieceTheWayThatTheBeltRuns) {
    using enum ConveyorLook::Piece;
    // Positions are row and column, so the four neighbours lie around the middle cell {1, 1}.
    constexpr TilePos kHere{1, 1}, kLeft{1, 0}, kRight{1, 2}, kAbove{0, 1}, kBelow{2, 1};
    // No origin makes an entry, and level 1 makes an exit. Otherwise the way in and the way out
    // decide: from the left to below, the belt heads right and then down, which is a right turn,
    // rotated by 90 because the unrotated one comes from below and leaves to the right.
    const struct {
        std::optional<TilePos> from;
        TilePos to;
        int level;
        ConveyorLook::Piece piece;
        float rotation;
    } cases[] = {
        {{}, kLeft, 0, Entry, 0},           {{}, kBelow, 0, Entry, -90},        {kRight, kRight, 1, Exit, 180},
        {kLeft, kRight, 0, Straight, 0},    {kBelow, kAbove, 0, Straight, -90}, {kLeft, kBelow, 0, RightTurn, 90},
        {kAbove, kRight, 0, LeftTurn, -90}, {kBelow, kRight, 0, RightTurn, 0},  {kLeft, kAbove, 0, LeftTurn, 180},
    };
    for (const auto& row : cases) {
        const ConveyorLook look(*makeRef<TileCover>(TileCoverType::Conveyor, row.level, row.to), kHere, row.from);
        // The difference of the addresses is the row's index in the table, which tells the failed
        // case apart in the message.
        EXPECT_EQ(std::pair(look.getPiece(), look.getRotation()), std::pair(row.piece, row.rotation)) << &row - cases;
    }
}

TEST_F(TileViewTest, ARibbonThatClosesOnItselfLightsUpWhole) {
    // Each tile names the next one: {0, 0} leads to {0, 1}, then {1, 1}, {1, 0} and back to {0,
    // 0}. There is no last tile, so the walk has to end where it began.
    lay(".@|1_0_1 .@|1_1_1\n .@|1_0_0 .@|1_1_0");
    ground->showLinkLightFrom({0, 0});
    std::string lit;
    // Keeps what follows the first name, including the space before it. A link with just one name
    // has no space, and substr would then throw, so an unlit tile cannot go unnoticed.
    for (Node* link : all<TileBGLink>(ground)) lit += looks(link).substr(looks(link).find(' '));
    EXPECT_EQ(lit, " RibbonCorner_LT_Light RibbonCorner_RT_Light RibbonCorner_LB_Light RibbonCorner_RB_Light");
}

TEST_F(TileViewTest, OnlyTheLineToAClearedKnotSnaps) {
    lay(".@|||||||||1_0_1_1_1 .\n . .");
    EXPECT_EQ(looks(ground->getTileBGUnionAt({0, 0})), "BowKnotLine_1 BowKnotLine_4");
    // Two lines leave this tile, and the cell passed here is the knot that was cleared. Only the
    // line leading there may vanish.
    ground->getTileBGUnionAt({0, 0})->runBowKnotLineClearAction({0, 1});
    seconds(0.3);
    EXPECT_EQ(looks(ground->getTileBGUnionAt({0, 0})), "BowKnotLine_4");
}

TEST_F(TileViewTest, WallsAreJoinedAtTheirCorners) {
    // S has soft walls on all four sides, the first of them with two levels and the others with
    // one. H has a single hard wall on its first side.
    lay(R"(S . . .
           . . H H)",
        {.legend = {{"S", ".@|||||||1_2_1_1_1_1_1_1"}, {"H", ".@|||||||2"}}});
    EXPECT_EQ(wallAt({0, 0}), "WallSoft_1_2 WallSoft_1_1 WallSoft_2_1 WallSoft_2_1 "
                              "WallSoft_9 WallSoft_10 WallSoft_12 WallSoft_11");
    // Two hard walls side by side make one long wall: the left tile draws the left end and the
    // joint, the right tile only the right end.
    EXPECT_EQ(wallAt({1, 2}), "WallHard_1 WallHard_3 WallHard_7");
    EXPECT_EQ(wallAt({1, 3}), "WallHard_1 WallHard_4");

    // Every side loses one level. The first goes from 2 to 1 and stays, the other three disappear,
    // and the corners give way to two plain ends.
    for (TileDirection side : {TileDirection::Down, TileDirection::Left, TileDirection::Right, TileDirection::Up}) {
        model->getTileWallAt({0, 0})->clearWall(side);
    }
    overlays->updateTile({0, 0});
    EXPECT_EQ(wallAt({0, 0}), "WallSoft_1_1 WallSoft_3 WallSoft_4");
}

TEST_F(TileViewTest, AWallStandsWithoutThePicturesOfItsCorners) {
    // The picture must be lost before the board is laid, as the walls are built then. Only the
    // missing end is left out, and the rest of the wall still shows.
    loseFrame(*this, "Splice/WallHard_3.png");
    lay("H", {.legend = {{"H", ".@|||||||2"}}});
    EXPECT_EQ(wallAt({0, 0}), "WallHard_1 WallHard_4");
}

TEST_F(TileViewTest, ACurtainTakesItsHitsInStepsAndItsLastTileAtOnce) {
    // The code gives the row and column where the curtain starts, then its width and height. A
    // negative size runs the other way, so this one starts in row 3 and reaches four tiles up. It
    // is found under its starting cell and not under {0, 0}.
    lay("C\n C\n C\n C", {.legend = {{"C", ".@||||||||3_0_1_-4"}}});
    EXPECT_FALSE(overlays->getTileAboveCurtain({0, 0}));
    RefPtr curtain = overlays->getTileAboveCurtain({3, 0});
    EXPECT_EQ(looks(curtain), "Curtain_D2 Curtain_D2 Curtain_D2 Curtain_D3 Curtain_D1");

    std::vector<int> steps;
    // Each step hands over how many tiles it uncovers, and the model has to be told once for every
    // one of them.
    curtain->onClearStep = [&](TileCurtain* cloth, int count) {
        steps.push_back(count);
        while (count-- > 0) model->clearCurtainDisplay(cloth);
    };
    const float farEnd = middleOf(await("Splice/Curtain_D3.png")).y;
    // Five hits are asked of a curtain of four tiles. The steps 1, 2 and 1 add up to four, so the
    // hit too many is dropped.
    for (int hits : {1, 4}) {
        curtain->readyRunClearAction(hits);
        curtain->runClearAction();
    }
    seconds(2.4);
    EXPECT_EQ(steps, (std::vector{1, 2, 1}));
    // The far end travels three lengths of 172 and not four, because the last tile is not rolled
    // up but goes with the disappearing animation.
    EXPECT_NEAR(farEnd - middleOf(await("Splice/Curtain_D3.png")).y, fitted(3 * 172), 0.1);

    curtain->runDisappearAction();
    EXPECT_EQ(looks(curtain), "DisappearDown");
    seconds(1.7);
    EXPECT_FALSE(curtain->getParent());
}

TEST_F(TileViewTest, AMinecartCountsWhatHasLandedAndIsDoneWhenItsTrackHasFaded) {
    // The cart covers two by two cells from the top left and wants two red gems, so the gem at {2,
    // 0} suits it and the green one beside it does not.
    lay(". .\n . .\n r g", {.minecarts = {"0_0_2_2_1_2"}});
    RefPtr cart = overlays->getCanCollectGoalMinecart(model->getElementAt({2, 0}));
    ASSERT_EQ(cart, overlays->getTileAboveMinecart({0, 0}));
    std::string track;
    // Only the digits of the names are kept, which leaves one figure per track piece.
    for (char letter : looks(cart)) track += std::isdigit(letter) ? std::string(1, letter) : "";
    // The pieces are numbered like a grid of three by three, and each cell takes the four around
    // it: the top left cell 1, 2, 4 and 5, the bottom right one 5, 6, 8 and 9.
    EXPECT_TRUE(track.starts_with("1245"
                                  "2356"
                                  "4578"
                                  "5689"))
        << track;
    EXPECT_EQ(cart->getCarGoalWorldPos(model->getElementAt({2, 1})), Vec2());

    Element* red = model->getElementAt({2, 0});
    // Promising both gems leaves the number at 2. It goes down only as they land.
    for (int i = 0; i < 2; ++i) cart->collectGoal(red);
    EXPECT_EQ(onScreen::texts().back(), "2");
    cart->didCollectGoal(red);
    EXPECT_EQ(onScreen::texts().back(), "1");
    cart->didCollectGoal(red);
    seconds(0.56 + 0.3);
    // At 0.86 seconds the cart is not yet done, and 0.1 seconds later it is, which pins down the
    // time that the track takes to fade.
    EXPECT_FALSE(cart->isDone());
    seconds(0.1);
    EXPECT_TRUE(cart->isDone());
    overlays->completeMinecart(cart->getMinecart());
    EXPECT_TRUE(overlays->getTileAboveMinecarts().empty());
    EXPECT_FALSE(cart->getParent());
}

TEST_F(TileViewTest, TheLowerMinecartLiesInFrontWhicheverComesFirst) {
    // The same two carts are given in both orders, so the order of creation cannot decide which
    // one lies in front.
    for (const auto& carts : {std::vector<std::string>{"0_0_2_1_1_2", "1_0_2_1_1_2"}, {"1_0_2_1_1_2", "0_0_2_1_1_2"}}) {
        lay(". .\n . .", {.minecarts = carts});
        EXPECT_LT(overlays->getTileAboveMinecart({0, 0})->getZOrder(),
                  overlays->getTileAboveMinecart({1, 0})->getZOrder());
    }
}

TEST_F(TileViewTest, APortalStandsOnTheEdgeThatGravityNames) {
    // Both tiles have the same gravity, yet the entrance stands in the middle of the right edge
    // and the exit in the middle of the left one.
    lay(".@3_2|||||1___0_1 .@3_2|||||2");
    TileAbovePortal* entrance = overlays->getTileAbovePortalAt({0, 0});
    TileAbovePortal* exit = overlays->getTileAbovePortalAt({0, 1});
    EXPECT_EQ(entrance->getChildren()[0]->getPosition(), Vec2(1, 0.5f) * tileSide());
    EXPECT_EQ(exit->getChildren()[0]->getPosition(), Vec2(0, 0.5f) * tileSide());
    EXPECT_EQ(exit->getChildren()[0]->getRotation(), -90);

    // An exit has nothing to play when something enters, so its look must stay as it was.
    exit->playEnterAnim();
    EXPECT_EQ(looks(exit), "OutIdle2 OutIdle");
    exit->playExitAnim();
    seconds(0.6);
    // The first play is over by now, so this checks that the animation can run a second time and
    // falls back to idle afterwards.
    exit->playExitAnim();
    EXPECT_EQ(looks(exit), "OutIdle2 Exit");
    seconds(0.5);
    EXPECT_EQ(looks(exit), "OutIdle2 OutIdle");
}

TEST_F(TileViewTest, ABushRustlesUntilItIsGone) {
    lay(".@||||||1_1");
    TileAboveBush* bush = overlays->getTileAboveBush({0, 0});
    bush->runBreezeAnim();
    EXPECT_EQ(looks(bush), "Breeze");
    seconds(0.8);
    EXPECT_EQ(looks(bush), "Idle");
    model->clearTileAboveAt({0, 0});
    overlays->updateTile({0, 0});
    // The view has outlived its bush here, and a breeze must not bring the picture back.
    bush->runBreezeAnim();
    EXPECT_EQ(looks(bush), "");
}

TEST_F(TileViewTest, AnEntryShowsWhatMayComeInBelowItsPointer) {
    lay(".", {.enterRules = R"([{"1": 0, "3": ["1_15_6_1_4", "5_15_6_1_4"], "5": 1}])"});
    overlays->updateTile({0, 0});
    EXPECT_EQ(looks(overlays), "Mark Vase_2 BombColWait Pointer");
    overlays->runEnterRotateAction({0, 0});
    seconds(0.1);
    overlays->runEnterRotateAction({0, 0});
    seconds(0.1);
    EXPECT_NEAR(await("Elements/Pointer.png")->getRotation(), 60, 2);
}

TEST_F(TileViewTest, TheWindBlowsTheWayThatElementsFall) {
    lay(".@1_1 .@1_3");
    for (const auto& [col, way] : {std::pair(0, Vec2(-1, 0)), {1, Vec2(0, 1)}}) {
        overlays->showWindAt({0, col});
        Node* gust = await("TileBG/Wind.png");
        const Vec2 start = gust->getPosition();
        seconds(0.5);
        EXPECT_LT((gust->getPosition() - start).normalized().distance(way), 0.01f);
        // Maps the picture's own x axis to the world, which shows that it is turned the way it
        // flies and does not merely drift there.
        EXPECT_LT((gust->toWorld({1, 0}) - gust->toWorld({})).normalized().distance(way), 0.01f);
        seconds(0.6);
        EXPECT_EQ(looks(overlays), "");
    }
}

// The game fails a test in which it has asked for a picture that the sample lacks.
TEST_F(TileViewTest, TheSampleHasEveryPieceOfTheGround) {
    // The tiles b1 to b8 run around a hole as a closed belt, each naming the row and column of the
    // next: b1 at {0, 8} holds 0_9, and b8 leads back to 0_8. D, U, L and R are curtains for the
    // four directions, told apart by which size is negative. The road of X bends down at {7, 2} to
    // {8, 2}.
    lay(R"(W  W  W  F  F  C  C  C  b1 b2 b3
           W  .  W  F  .  C  .  C  b8 #  b4
           W  W  W  F  F  C  C  .  b7 b6 b5
           G1 G2 G3 H1 H2 H3 .  .  S  S  S
           D  U  L  L  L  .  .  .  .  .  .
           D  U  R  R  R  .  .  .  .  .  .
           D  U  w1 w2 w3 T  T  .  .  .  .
           X  .  .  .  .  T  T  .  .  .  .
           #  #  .  E1 E2 E3 #  .  .  .  .)",
        {.legend = {{"W", ".@||2"},
                    {"F", ".@||5_1"},
                    {"C", ".@||4"},
                    {"b1", ".@||3_0_9"},
                    {"b2", ".@||3_0_10"},
                    {"b3", ".@||3_1_10"},
                    {"b4", ".@||3_2_10"},
                    {"b5", ".@||3_2_9"},
                    {"b6", ".@||3_2_8"},
                    {"b7", ".@||3_1_8"},
                    {"b8", ".@||3_0_8"},
                    {"G1", ".@||1_1"},
                    {"G2", ".@||1_2"},
                    {"G3", ".@||1_3"},
                    {"H1", ".@||||||1_1"},
                    {"H2", ".@||||||1_2"},
                    {"H3", ".@||||||1_3"},
                    {"S", ".@|||1_1_4_3_8"},
                    {"T", ".@|||1_4__6_5"},
                    {"D", ".@||||||||4_0_1_3"},
                    {"U", ".@||||||||6_1_1_-3"},
                    {"L", ".@||||||||4_4_-3_1"},
                    {"R", ".@||||||||5_2_3_1"},
                    {"w1", ".@|||||||__1_1"},
                    {"w2", ".@|||||||__1_2___2"},
                    {"w3", ".@|||||||__2"},
                    {"X", "24_|0_0_2_1#0_1_2_5#0_2_2_6#0_4_2_2#0_5_2_3#0_6_2_4|||||7_0_7_1_7_2_8_2"},
                    {"E1", ".@2"},
                    {"E2", ".@3|||||3"},
                    {"E3", ".@2_2"}},
         .minecarts = {"4_7_4_2_1_5_8_12_17_100", "6_8_3_3_2_5_9_3"}});
    seconds(0.5);
    draw("Ground");
}

}
