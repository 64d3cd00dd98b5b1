/*
 * Plays touches on the running map and checks what they do to items, bubbles and the map itself. A
 * layout is written as rows of tiles, with a letter and a level for an item and two dots for a
 * free tile; after the gesture has come to rest the land is read back in the same form. Positions
 * on the screen are derived from tiles at the moment of the call, so they also show whether the
 * map has scrolled.
 */
#include "engine/scene/Director.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/rules/MergeController.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/items/MergeItemMergeNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/tips/MergeHealTipAlert.h"
#include "merge/view/tips/MergeLongTouchTipAlert.h"
#include "tests/support/home/MapTest.h"

namespace {

class MergeGesture : public MapTest {
protected:
    // The map has to be prepared before the game starts on it.
    MergeGesture() {
        prepareOnMap();
        startOnMap();
    }

    // The first area, with the hint of each item in its place.
    static std::string hints(int row) {
        // The value of the hint is the index into "-PM": 0 for none, 1 for being pushed away and 2
        // for merging. The letters must therefore keep the order of the enum. A dot stands for a
        // tile without an item.
        std::string text;
        for (int x = 0; x < kSide; ++x)
            text += itemAt({x, row}) ? "-PM"[static_cast<int>(itemAt({x, row})->getCurrentHint())] : '.';
        return text;
    }
};

// The pairs enclose the limits: 4.9 points still count as still and 5.2 do not, and 0.22 seconds
// are short while 0.35 are not. A tap collects the item, so an empty land means that the press was
// taken as one.
TEST_F(MergeGesture, APressIsATapOnlyWhileItIsShortAndStill) {
    const struct {
        float moved;
        double held;
        bool collects;
    } kPresses[] = {{0, 0.1, true}, {4.9f, 0.1, true}, {5.2f, 0.1, false}, {0, 0.22, true}, {0, 0.35, false}};
    for (const auto& [moved, held, collects] : kPresses) {
        // Laid out anew for each press, since a tap before it may have taken the item away.
        layOut({"m1"});
        press(placeOf({0, 0}));
        move(placeOf({0, 0}) + Vec2(moved, 0));
        seconds(held);
        lift();
        awaitRest();
        EXPECT_EQ(land().empty(), collects) << moved << " points, " << held << " s";
    }
}

TEST_F(MergeGesture, ALongTapOpensTheItemsTipAndMayStillBecomeADrag) {
    layOut({"d3"});
    press(placeOf({0, 0}));
    seconds(1.1);
    EXPECT_FALSE(map()->isDisplayingTipAlert());
    // The tip opens between 1.1 and 1.6 seconds after the press. The finger is still down, so the
    // move that follows turns into a drag and closes the tip.
    seconds(0.5);
    EXPECT_TRUE(find<MergeLongTouchTipAlert>());
    move(placeOf({2, 0}));
    lift();
    awaitRest();
    EXPECT_EQ(land(), Rows{".. .. d3"});
    EXPECT_FALSE(map()->isDisplayingTipAlert());
}

TEST_F(MergeGesture, ASelectedItemFollowsATapOnAFreeTileForTenSeconds) {
    layOut({"d3"});
    tapTile({0, 0});
    // One second before the selection ends, the tap still moves the item, which is then no longer
    // selected. The second half waits 10.1 seconds, and the same kind of tap moves nothing.
    seconds(9);
    tapTile({3, 0});
    awaitRest();
    EXPECT_EQ(land(), Rows{".. .. .. d3"});
    EXPECT_FALSE(itemAt({3, 0})->isDisplaySelectedFrame());

    tapTile({3, 0});
    EXPECT_TRUE(itemAt({3, 0})->isDisplaySelectedFrame());
    seconds(10.1);
    EXPECT_FALSE(itemAt({3, 0})->isDisplaySelectedFrame());
    tapTile({0, 0});
    EXPECT_EQ(land(), Rows{".. .. .. d3"});
}

TEST_F(MergeGesture, WhatADropWouldMergeOrPushShowsItWhileTheItemHovers) {
    layOut({"d1 d1 t1 .. d1"});
    press(placeOf({4, 0}));
    // Over the free tile nothing is marked, over the other kind the item there would be pushed,
    // and over either daisy both are marked, since the held one makes three. Tile 3 comes up again
    // to show that the marks go away. The last sign belongs to the held item's own tile.
    for (const auto& [x, expected] : {std::pair{3, "---.-"}, {2, "--P.-"}, {1, "MM-.-"}, {3, "---.-"}, {0, "MM-.-"}}) {
        move(placeOf({x, 0}));
        frames(1);
        EXPECT_EQ(hints(0), expected) << "over " << x;
    }
    seconds(0.3);
    draw("MergeGesture.Hint");
    // Dropping the item where it came from changes nothing and removes all marks.
    move(placeOf({4, 0}));
    lift();
    awaitRest();
    EXPECT_EQ(hints(0), "---.-");
    EXPECT_EQ(land(), Rows{"d1 d1 t1 .. d1"});
}

TEST_F(MergeGesture, ASecondFingerDropsADragWhereItIsAndCancelsATap) {
    layOut({"d1 .. .. .. m1"});
    press(placeOf({0, 0}));
    move(placeOf({0, 2}));
    // The second finger ends the drag at once, so the item stays at the tile below the first
    // finger, in the third row. In the second part it comes before the first finger is lifted, and
    // the press that would have collected the item at the end of the row no longer does.
    press(placeOf({3, 3}), 1);
    lift(1);
    lift();
    awaitRest();
    press(placeOf({4, 0}));
    press(placeOf({3, 3}), 1);
    lift();
    lift(1);
    awaitRest();
    EXPECT_EQ(land(), (Rows{".. .. .. .. m1", "", "d1"}));
}

TEST_F(MergeGesture, TheMapScrollsUnderAnItemThatIsTakenToTheEdge) {
    layOut({"d1"});
    const RefPtr<MergeItemNode> item = itemAt({0, 0});
    const Vec2 edge(Director::sharedInstance()->getWindowSize().width - 40, 240);
    // The tile's place on the screen changes when the map scrolls, so comparing it before and
    // after measures the scrolling.
    const Vec2 before = placeOf({0, 0});
    press(before);
    // 140 points from the side is still too far in to scroll; 40 points is near enough.
    move(edge - Vec2(100, 0));
    seconds(0.3);
    EXPECT_EQ(placeOf({0, 0}), before);

    move(edge);
    seconds(0.3);
    // 120 points in 0.3 seconds is a speed of about 400 points a second; the tolerance leaves room
    // for the frames at both ends.
    EXPECT_NEAR(placeOf({0, 0}).x, before.x - 120, 15);
    // The map moves on below, but the item stays under the finger.
    EXPECT_LT(item->toWorldFromAnchor({}).distance(edge), 0.1f);
    lift();
    const Vec2 after = placeOf({0, 0});
    awaitRest();
    EXPECT_EQ(placeOf({0, 0}), after);
}

TEST_F(MergeGesture, AnItemThatIsPickedUpAtTheEdgeDoesNotSetTheMapOff) {
    layOut({"d1"});
    // Shifts the map by the difference between the wanted and the present place, which puts the
    // tile 40 points from the right side, where a drag would scroll.
    map()->setContentOffset(map()->getContentOffset() +
                                Vec2(Director::sharedInstance()->getWindowSize().width - 40 - placeOf({0, 0}).x, 0),
                            false);
    const Vec2 before = placeOf({0, 0});
    press(before);
    // Eight points are enough to pick the item up, but they do not lead towards the side, so the
    // map rests. The next move goes six points closer to it and starts the scrolling.
    move(before + Vec2(0, 8));
    seconds(0.3);
    EXPECT_EQ(placeOf({0, 0}), before);
    move(before + Vec2(6, 8));
    seconds(0.1);
    EXPECT_LT(placeOf({0, 0}).x, before.x);
    lift();
}

TEST_F(MergeGesture, ABubbleStaysWhereItIsDraggedAlsoAfterARestart) {
    layOut({"d1 d1 .. d1"});
    // Dropping the third daisy on the other two merges them, and that leaves the bubble the test
    // needs.
    dragItem({3, 0}, {1, 0});
    awaitRest();
    const Vec2 from = middleOf(map()->getExpBubbleNode());
    const Vec2 before = map()->getExpBubbleNode()->getPosition();
    drag(from, from + Vec2(80, 40));
    const Vec2 dropped = map()->getExpBubbleNode()->getPosition();
    // The finger moves in screen points, but the bubble's position is in the map's own units, so
    // the distance is divided by the zoom. At a zoom of 2, 80 points would be 40 units.
    EXPECT_LT(dropped.distance(before + Vec2(80, 40) / map()->getZoomScale()), 0.1f);
    EXPECT_EQ(map()->getExpBubbleNode()->getZOrder(), MergeMapLayer::ZOrder::ExpBubble);
    quit();
    startOnMap();
    EXPECT_LT(map()->getExpBubbleNode()->getPosition().distance(dropped), 0.1f);
}

TEST_F(MergeGesture, PointsOutThreeOfTheHighestLevelThatMergeAndOnlyOnce) {
    layOut({"d1 d1 d1 t2 t2", "d2 d2 d2 d2", "d3 d3"});
    // There are two of this kind at level 2, and a merge takes three.
    EXPECT_FALSE(controller()->checkHintCanMergeItem(itemOf("t2")->getItemID(), 2));
    // Of this kind three of level 1 and four of level 2 could merge, while level 3 has just two.
    // Level 2 wins, and three of its four items get a tip.
    ASSERT_TRUE(controller()->checkHintCanMergeItem(itemOf("d1")->getItemID(), 3));
    // While tips are showing, a further request is turned down, even one that names no kind; once
    // they are stopped, the same request succeeds.
    EXPECT_FALSE(controller()->checkHintCanMergeItem(MergeItemID::None, 1));
    const auto tips = onScreen::all<MergeItemMergeNode>();
    EXPECT_EQ(tips.size(), 3u);
    // A tip hangs two nodes below the node of its item, so its grandparent tells which item it
    // points at.
    for (const Node* tip : tips)
        EXPECT_EQ(dynamic_cast<MergeItemNode*>(tip->getParent()->getParent())->getItem()->getLevel(), 2);
    controller()->stopAllHintItems();
    EXPECT_TRUE(controller()->checkHintCanMergeItem(MergeItemID::None, 1));
}

}
