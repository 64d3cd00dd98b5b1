/*
 * Turns the wheel over the middle of the screen, on the map and in a level. It must zoom the map
 * without being taken for a touch, so no item moves and no gem is selected.
 */
#include "desktop/Wheel.h"

#include "merge/view/MergeMapLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "tests/support/board/Bot.h"
#include "tests/support/home/MapTest.h"

namespace {

class WheelTest : public MapTest {
protected:
    Vec2 middle() const { return Vec2(screenSize) / 2; }
};

}

TEST_F(WheelTest, ZoomsTheMapInAndOutAndMovesNoItem) {
    prepareOnMap();
    startOnMap();
    const Rows items(kSide, "d1 d1 d1 d1 d1");
    layOut(items);
    const float zoom = map()->getZoomScale();
    turnWheel(middle(), 1);
    seconds(1);
    EXPECT_GT(map()->getZoomScale(), zoom * 1.05f);
    // One step back must undo one step forward, or the zoom would drift with use.
    turnWheel(middle(), -1);
    seconds(1);
    awaitRest();
    EXPECT_NEAR(map()->getZoomScale(), zoom, 0.001f);
    EXPECT_EQ(land(), items);
}

TEST_F(WheelTest, PicksNoGem) {
    Bot bot(*this);
    prepare(SamplePlayer::Regular);
    start();
    bot.open(3);
    turnWheel(middle(), 1);
    frames(1);
    EXPECT_FALSE(bot.page()->getSelectedNode());
}
