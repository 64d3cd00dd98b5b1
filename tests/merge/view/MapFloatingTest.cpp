/*
 * Tests what floats over the map: item and experience bubbles, airships, products above a
 * producer, flowers and the balloon, and the clouds over a land for sale. Most tests put objects
 * or a level into the saved data, open the map and compare its nodes with that data. Time is moved
 * in two ways: seconds and frames let the game run, while clock.pass jumps ahead, so frames must
 * follow before nodes can react to a jump.
 */
#include "app/purchase/IAPManager.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/flying/MergeFlyData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/clouds/MergeCloudSaleBalloon.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeBalloonNode.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeFlyFlowerNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/items/MergeItemProduceNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "store/PurchaseFlow.h"
#include "tests/support/home/MapTest.h"
#include "ui/util/Fitted.h"

namespace {

class MapFloating : public MapTest {
protected:
    static MergeBubbleData* floating() { return mapData()->getBubbleData(); }

    // In the space of the garden's tiles.
    static Vec2 over(float x, float y) { return fitted((x - y) * 114, (x + y + 2 * kCorner) * 66); }
};

TEST_F(MapFloating, BubblesComeBackWhereTheyWereAndShowTheirItemsInTurn) {
    prepareOnMap(9, [] {
        // The second place is far outside the map and must be brought back to its border when the
        // map opens.
        for (const Vec2& place : {over(0, 4), Vec2(-9000, 9000)}) {
            auto* bubble = makeValue<MergeBubble>(itemOf("t4"));
            bubble->addItem(itemOf("p3"), 12);
            bubble->setPosition(place);
            floating()->addMapBubble(bubble, false);
        }
        floating()->getExpBubble()->addExpNum(250);
        floating()->getExpBubble()->setPosition(over(4, 0));
    });
    startOnMap();
    const MergeItemBubbleNode* stray = map()->getMapBubbleNodes().front();
    // Both coordinates are limited with a margin of 85: -9000 becomes 85, and 9000 becomes the
    // height less 85.
    EXPECT_EQ(stray->getPosition(), Vec2(85, map()->getScrollSize().height - 85));
    const MergeItemBubbleNode* bubble = map()->getMapBubbleNodes().back();
    EXPECT_LT(middleOf(bubble).distance(garden()->toWorld(over(0, 4))), 1);

    // Going through the pair twice proves that the display starts again after the last item.
    for (const char* item : {"t4", "p3", "t4", "p3"})
        until([&] { return bubble->getIconNode()->getItem()->isSameItem(itemOf(item)); }, item);
    seconds(1);
    draw("Map.Bubbles");

    EXPECT_TRUE(shows("250"));
    // More is asked for than there is, so the whole 250 comes out. The shown number only follows
    // gradually and has lost about 50 after 30 frames; one more or less is allowed.
    EXPECT_EQ(map()->getExpBubbleNode()->takeOutExpNum(500), 250);
    frames(30);
    EXPECT_TRUE(shows("200") || shows("199") || shows("201"));
    map()->removeExpBubble();
    awaitGone<MergeExpBubbleNode>();
}

TEST_F(MapFloating, AnAirshipLeavesAfterItsHourButNotFromUnderAFinger) {
    using enum MergeAirship::ShipType;
    prepareOnMap(9, [] {
        floating()->createAirship(Money, itemOf("d5")->getMergeItemCfg(), over(0, 6));
        floating()->createAirship(Diamond, itemOf("D4")->getMergeItemCfg(), over(6, 0));
    });
    startOnMap();
    seconds(1.5);
    draw("Map.Airships");
    ASSERT_EQ(map()->getAirshipNodes().size(), 2u);

    const Vec2 ship = middleOf(map()->getAirshipNodes().front());
    // The finger stays down while the hour passes, so only the other airship leaves. The held one
    // goes after the lift.
    press(ship);
    clock.pass(hours(1));
    seconds(2);
    EXPECT_EQ(map()->getAirshipNodes().size(), 1u);
    move(ship + Vec2(30, 0));
    lift();
    awaitGone<MergeAirshipNode>();
    EXPECT_TRUE(floating()->getMapAirships().empty());
}

TEST_F(MapFloating, AProducerShowsWhatFallsDueWhileTheMapIsOpen) {
    prepareOnMap();
    startOnMap();
    layOut({"T2 .. *5 .. B1", "", "c2 .. h5 .. o7"});
    MergeItemProduce* tree = itemAt({0, 0})->getProduceItem();
    // The tree starts with nothing produced, so that whatever appears later has fallen due during
    // the test.
    tree->clearAllProducedNum();
    itemAt({0, 0})->updateDisplayProducedItems();
    map()->updateProduceItems();
    seconds(1);
    EXPECT_FALSE(find<MergeItemProduceNode>());

    stayAway(minutes(11));
    patience = 61;
    await<MergeItemProduceNode>();
    // Eleven minutes away and the wait for the node yield two products.
    EXPECT_EQ(tree->getProducedNum(), 2);
    itemAt({4, 2})->showSelectedFrame();
    itemAt({0, 2})->showMergeTip();
    seconds(1);
    draw("Map.Producer");
}

TEST_F(MapFloating, FlowersDriftAcrossAndTheBalloonKeepsItsDistance) {
    prepareOnMap(12, healSecondArea);
    startOnMap();
    const MergeFlyFlowerNode* flower = await<MergeFlyFlowerNode>();
    const Vec2 start = flower->getPosition();
    seconds(4);
    const Vec2 way = flower->getPosition() - start;
    // The flower covers 70 units a second before fitting, thus 280 in four seconds, to the right
    // and downwards.
    EXPECT_NEAR(way.length(), 4 * fitted(70), 1);
    EXPECT_TRUE(way.x > 0 && way.y < 0);
    EXPECT_FALSE(map()->getBalloonNode());
    await<MergeBalloonNode>();
    seconds(12);
    draw("Map.Flyers");

    // They have flown on while the map was not shown.
    clock.pass(200);
    // A second layer is built on the same data. Flights that ended in the meantime get no node and
    // are gone from the data as well.
    const MergeMapLayer* later = MergeMapLayer::create(mapData());
    EXPECT_TRUE(later->getFlyFlowerNodes().empty());
    EXPECT_FALSE(later->getBalloonNode());
    EXPECT_TRUE(MergeData::current()->getFlyData()->getFlyingFlowers().empty());
}

TEST_F(MapFloating, NothingSetsOutWhileTheMapIsDragged) {
    prepareOnMap(12, healSecondArea);
    startOnMap();
    // With no item under the finger, the movement drags the map itself.
    layOut({});
    press(placeOf({2, 2}));
    move(placeOf({2, 2}) + Vec2(30, 0));
    seconds(6);
    EXPECT_TRUE(map()->getFlyFlowerNodes().empty());
    EXPECT_FALSE(map()->getBalloonNode());
    lift();
    await<MergeFlyFlowerNode>();
}

TEST_F(MapFloating, ABoughtLandLosesItsCloudsAndComesIntoPlay) {
    // The same land and product as in the test of the purchase made while the game was closed.
    constexpr int kIsle = 101, kIsleProduct = 980;
    prepareOnMap();
    startOnMap();
    const MergeTilePageLayer* isle = map()->getTilePageLayer(kIsle);
    map()->scrollContainerPositionToCenter(map()->convertToContainerNodeSpace(isle->getLandCenterWorldPos()), false);
    seconds(0.5);
    draw("Map.IsleForSale");
    lookAt({2, 2});

    PurchaseFlow::buy(IAPManager::sharedInstance()->getProduct(kIsleProduct), TAPayScene{});
    // The lock has to be seen first. Waiting only for an unlocked map would succeed at once,
    // before the uncovering has begun.
    until([] { return map()->isLock(); }, "the way to the isle");
    until([] { return !map()->isLock(); }, "the isle");
    seconds(1);
    draw("Map.Isle");
    EXPECT_EQ(onScreen::all<MergeCloudSaleBalloon>().size(), 1u);
    const MergeItemNode* lantern = isle->getItemAtTilePos(1, 1);
    EXPECT_TRUE(lantern->isVisible() && lantern->isActiveForDrag());
    EXPECT_EQ(lantern->getZOrder(), isle->getItemZorderForItem(lantern->getItem(), false));

    // The game is ended without the usual quit, so the land must already be in the saved data.
    kill();
    launch();
    await<MainMapLayer>();
    EXPECT_TRUE(mapData()->getTilePage(kIsle)->isAllAreaActive());
}

}
