// The lands that are for sale, from their payment to the play across them.

#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/clouds/MergeCloudSaleBalloon.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "store/PurchaseFlow.h"
#include "tests/support/home/MapTest.h"

namespace {

constexpr int kIsle = 101, kBay = 102;

// The helpers ask for the current map and its data on each call, so they still work after a
// restart within a test.
class MergeLands : public MapTest {
protected:
    MergeLands() {
        prepareOnMap();
        startOnMap();
    }

    // As a payment that ends when its offer has long been closed.
    static void payFor(int land) {
        const IAPProductID product = mapData()->getTilePage(land)->getLandCfg()->getProductID();
        PurchaseFlow::buy(IAPManager::sharedInstance()->getProduct(product), TAPayScene{});
    }

    static bool isPaid(int land) { return mapData()->getTilePage(land)->isPurchased(); }
    // A land is paid for first and opens later, so the tests look at both states separately.
    static bool isOpen(int land) { return mapData()->getTilePage(land)->isAllAreaActive(); }
    void awaitUnlock() {
        until([] { return !map()->isLock(); }, "the map to take touches");
    }

    static Vec2 onIsle(int x, int y) { return map()->getTilePageLayer(kIsle)->getWorldPositionForTilePos(x, y); }

    void openIsleAndLookAtBoth() {
        payFor(kIsle);
        until([] { return isOpen(kIsle); }, "the isle");
        awaitUnlock();
        awaitRest();
        // A drag needs both of its ends on the screen, so the map is zoomed out and centred
        // halfway between the tile on the isle and the one on the main land.
        map()->setZoomScale(MergeMapLayer::kMapMinScale);
        map()->scrollContainerPositionToCenter(
            map()->convertToContainerNodeSpace(onIsle(1, 1).midpoint(placeOf({0, 0}))), false);
    }
};

TEST_F(MergeLands, AnItemMergesWithItsLikeOnAnotherLand) {
    openIsleAndLookAtBoth();
    layOut({"l2"});
    drag(placeOf({0, 0}), onIsle(1, 1));
    awaitRest();
    EXPECT_EQ(land(), Rows{});
    EXPECT_EQ(countOf("l2"), 1);

    layOut({"l3 l3"});
    // The merge before has left an l3 on the isle. Together with the two laid out here it makes
    // three, which become one l4.
    drag(onIsle(1, 1), placeOf({0, 0}));
    awaitRest();
    quit();
    startOnMap();
    EXPECT_EQ(land(), Rows{"l4"});
    EXPECT_EQ(countOf("l3"), 0);
    EXPECT_EQ(countOf("l2"), 1);
}

TEST_F(MergeLands, WhatIsPushedOffAFullLandFindsATileOnAnother) {
    const std::string full = "## ## ## ## ##";
    openIsleAndLookAtBoth();
    // The d1 has the only tile that is not blocked. The item dropped there takes its place, and
    // the d1 finds no other on this land.
    layOut({"d1 ## ## ## ##", full, full, full, full});
    const int daisies = countOf("d1");
    drag(onIsle(1, 1), placeOf({0, 0}));
    awaitRest();
    EXPECT_EQ(land().front(), "l2 ## ## ## ##");
    EXPECT_EQ(countOf("d1"), daisies);
    // The d1 must rest on a tile of the other land and not be put into a bubble.
    EXPECT_TRUE(mapData()->getMapBubbles().empty());
}

TEST_F(MergeLands, TwoThatWerePaidForOpenOneAfterTheOtherAtTheNextStart) {
    payFor(kIsle);
    until([] { return isPaid(kIsle); }, "the first payment");
    payFor(kBay);
    until([] { return isPaid(kBay); }, "the second payment");
    // Both lands have to be paid for and still closed when the game is killed, or the next start
    // would have only one to open.
    ASSERT_FALSE(isOpen(kIsle));
    kill();

    start();
    until([] { return isOpen(kIsle); }, "the isle");
    EXPECT_FALSE(isOpen(kBay));
    // The bay can be open while its task still runs, so the lock is checked only after that task
    // has ended.
    until([] { return isOpen(kBay) && !home()->getRunningTask(); }, "the bay");
    EXPECT_FALSE(map()->isLock());
    awaitRest();
}

TEST_F(MergeLands, TheMapStaysLockedUntilTheSecondOfTwoHasOpened) {
    payFor(kIsle);
    until([] { return isOpen(kIsle); }, "the isle");
    // The isle is already open in the data, but the map is still locked for it. The second payment
    // has to fall into this time.
    frames(10);
    payFor(kBay);
    until([] { return isPaid(kBay); }, "the second payment");
    ASSERT_TRUE(map()->isLock());
    awaitUnlock();
    // The lock may end only when the bay is open too, and not between the two lands.
    EXPECT_TRUE(isOpen(kBay));
    seconds(0.1);
    EXPECT_FALSE(find<MergeCloudSaleBalloon>());
}

TEST_F(MergeLands, ABuildTipThatOpensDoesNotEndTheLockOfALand) {
    lookAt({3, 4});
    const Vec2 hammer = await<MergeBuildHammerNode>()->getHammerWorldPosition();
    payFor(kIsle);
    until(IAPCallback::hasPayLandPendingTransaction, "the payment");
    tapAt(hammer);
    // Makes sure that the tip really opened while the payment was pending. Otherwise the wait
    // below would prove nothing.
    ASSERT_TRUE(map()->isDisplayingTipAlert());
    awaitUnlock();
    ASSERT_TRUE(isPaid(kIsle));
    EXPECT_TRUE(isOpen(kIsle));
}

}
