/*
 * Checks how merges and the experience bubble heal tiles, and how healed areas open the next
 * clouds. startHealing brings the game to a chosen area with a few unhealed tiles and keeps those
 * tiles in waiting, so a test can still ask them for their points after they are healed. A test
 * then merges or taps the bubble, reads the points with givenFrom at once, and lets the flight end
 * with awaitRest. The model is credited at the moment of the merge, while items and display follow
 * when the sprites land, so the order of these steps matters.
 */
#include "engine/files/Files.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "merge/dialogs/rewards/MergeCloudRewardAlert.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/tiles/MergeArea.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"
#include "merge/view/clouds/MergeCloudLock.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "merge/view/tips/MergeCloudTipAlert.h"
#include "merge/view/tips/MergeHealTipAlert.h"
#include "tests/support/Watchdog.h"
#include "tests/support/home/MapTest.h"

namespace {

class MergeHeal : public MapTest {
protected:
    using Amounts = std::vector<int>;

    // The areas before that one are healed, and of its own tiles all but the last few. Each of those needs 1 point in
    // the second area, 2 in the third, 3 in the fourth, 12 in the fifth and 30 in the seventh.
    void startHealing(int areaID, std::size_t tiles = 100, int stored = 0) {
        // This runs before the map is shown, so the areas are opened and healed in the model
        // alone, without flights or alerts.
        prepareOnMap(9, [=] {
            mapData()->checkLandHealAndUnlock();
            for (int area = 2; area <= areaID; ++area) {
                mapData()->checkUnlockNextArea()->claimRewards();
                // Earlier areas are healed down to 0 tiles, the last one down to the requested
                // number. The 100 points for a tile exceed the largest need of 30, so one call is
                // enough for each.
                while (mapData()->getAllHealingTiles().size() > (area == areaID ? tiles : 0))
                    mapData()->healTile(mapData()->getAllHealingTiles().front(), 100);
            }
            mapData()->getExpBubble()->addExpNum(stored);
            mapData()->getExpBubble()->setPosition({0, 700});
        });
        startOnMap();
        // Taken once, after the start. The list holds references, so tiles stay readable here
        // after they have left the healing list of the map.
        waiting = mapData()->getAllHealingTiles();
    }

    // What the tiles have been given, from the nearest to a point of the window on, without the zeros at the end.
    Amounts givenFrom(const Vec2& point) {
        // Measured in the window, since the callers pass window positions such as placeOf({0, 0}).
        const auto distance = [&](MergeTile* tile) {
            return garden()->getWorldPositionForTilePos(tile->getX(), tile->getY()).distance(point);
        };
        // The sort reorders the member itself. Being stable, it keeps tiles at equal distance in
        // their earlier order.
        waiting.stableSort([&](MergeTile* a, MergeTile* b) { return distance(a) < distance(b); });
        Amounts given;
        for (const MergeTile* tile : waiting) given.push_back(tile->getHealNum());
        while (!given.empty() && given.back() == 0) given.pop_back();
        return given;
    }

    // The third d1 is dragged onto the first and completes a group of three, which becomes a d2 at
    // {0, 0}.
    void mergeOnce() {
        layOut({"d1 d1 .. d1"});
        dragItem({3, 0}, {0, 0});
    }

    void tapExpBubble() {
        // The bubble may hang outside the window, so the map is scrolled first and gets half a
        // second before the tap.
        map()->scrollContainerPositionToCenter(map()->getExpBubbleNode()->getPosition(), false);
        seconds(0.5);
        tap(map()->getExpBubbleNode());
    }

    void tapNextClouds() {
        map()->scrollContainerPositionToCenter(
            map()->convertToContainerNodeSpace(map()->getNextAreaLockWorldPosition()), false);
        tapAt(map()->getNextAreaLockWorldPosition());
    }

    RefVector<MergeTile> waiting;
};

// The expected amounts add up to 10, the yield of this merge. In the fifth area a tile takes up to
// 12, so 10 is split as 7 and 3. In the fourth a tile takes 3: five tiles get 3, 3, 3 and 1, while
// a single tile gets 3 and the other 7 points are lost.
TEST_F(MergeHeal, AMergeGivesMostToTheNearestTileAndLosesWhatNoTileCanTake) {
    const struct {
        int area;
        std::size_t tiles;
        std::vector<Amounts> expected;
    } kCases[] = {{5, 2, {{7, 3}}}, {5, 3, {{7, 3}, {6, 3, 1}}}, {4, 1, {{3}}}, {4, 5, {{3, 3, 3, 1}}}};
    for (const auto& [area, tiles, expected] : kCases) {
        SCOPED_TRACE(std::to_string(tiles) + " tiles");
        startOver();
        startHealing(area, tiles);
        mergeOnce();
        const Amounts given = givenFrom(placeOf({0, 0}));
        // Three tiles may be served in either of two ways, so a match with one of the listed
        // results is enough.
        EXPECT_TRUE(std::ranges::count(expected, given)) << testing::PrintToString(given);
        awaitRest();
        // Points that found no tile must not turn up in the bubble either.
        EXPECT_TRUE(mapData()->getExpBubble()->isEmpty());
        // Lets go of the tiles of this game before the next case starts over.
        waiting.clear();
    }
}

// A tile of the seventh area needs 30, so none is full and the plain shares show: 30 points become
// 18, 9 and 3. The fourth tile gets nothing, and its zero is cut off by givenFrom.
TEST_F(MergeHeal, TheBubbleSharesSixToThreeToOne) {
    startHealing(7, 4, 30);
    tapExpBubble();
    EXPECT_EQ(givenFrom({427, 240}), (Amounts{18, 9, 3}));
    EXPECT_FALSE(map()->getExpBubbleNode());
    awaitRest();
}

// Five tiles take 12 each, which is 60 of the 90 points, and 30 stay in the bubble. As all amounts
// are equal, the point to measure from does not matter.
TEST_F(MergeHeal, TheBubbleKeepsWhatIsLeftAndItsFewSpritesCarryAllTheRest) {
    startHealing(5, 5, 90);
    tapExpBubble();
    EXPECT_EQ(givenFrom({}), Amounts(5, 12));
    EXPECT_EQ(map()->getExpBubbleNode()->getExpNum(), 30);
    awaitRest();
    for (const MergeTile* tile : waiting) EXPECT_TRUE(garden()->isTileDisplayHealed(tile));
}

TEST_F(MergeHeal, AnItemComesIntoPlayWhenTheExperienceHasLandedOnItsTile) {
    startHealing(2);
    const Tile stone{-2, 1};
    // An item on an unhealed tile answers a tap with a tip and cannot be dragged away.
    tapTile(stone);
    await<MergeHealTipAlert>();
    dragItem(stone, {0, 1});
    ASSERT_TRUE(itemAt(stone));

    mergeOnce();
    // Tiles of the second area need 1 point each, so one merge covers them all. The model counts
    // them as healed at once, yet the item stays out of play until the sprites arrive.
    EXPECT_TRUE(mapData()->isHealAreaAllHealed());
    EXPECT_FALSE(itemAt(stone)->isActiveForDrag());
    seconds(1.1);
    draw("MergeHeal.Flight");
    seconds(0.5);
    draw("MergeHeal.Healed");
    awaitRest();
    // The same drag that failed before the healing now moves the stone to {0, 1}, into the second
    // row.
    dragItem(stone, {0, 1});
    EXPECT_EQ(land(), (Rows{"d2", "s1"}));
}

TEST_F(MergeHeal, ExperienceThatLandsLeavesAloneAnItemThatHasComeToItsTileSince) {
    startHealing(2);
    const Tile free{-1, 2};
    // The page counts its tiles from another corner, hence the offset. Before the merge the tile
    // is not yet free to take an item.
    ASSERT_FALSE(mapData()->getFirstMainTilePage()->isActiveTileEmpty(kCorner + free.x, kCorner + free.y));
    layOut({"d1 d1 .. d1", "", "t1"});
    dragItem({3, 0}, {0, 0});
    // The merge has healed the tile in the model, so it accepts the t1 while the experience is
    // still in flight.
    dragItem({0, 2}, free);
    seconds(0.4);
    ASSERT_TRUE(itemAt(free));
    press(placeOf(free));
    move(placeOf({3, 3}));
    // Long enough for the experience to land while the finger still holds the item. The landing
    // must not end the drag.
    seconds(3);
    EXPECT_TRUE(itemAt(free)->isStatusDragging());
    lift();
    awaitRest();
}

TEST_F(MergeHeal, TheNextCloudsLiftOnlyWhenAllIsHealed) {
    startHealing(2);
    const RefPtr<MergeArea> next = mapData()->getNextAreaToUnlock();
    tapNextClouds();
    await<MergeCloudTipAlert>();
    EXPECT_TRUE(next->isLocked());
    pressBack();

    // tapNextClouds has scrolled the map away, and the merge needs the tiles in view again.
    lookAt({0, 0});
    mergeOnce();
    awaitRest();
    tapNextClouds();
    // The map is locked from the tap until the reward alert has gone, and the area counts as
    // unlocked after that.
    EXPECT_TRUE(map()->isLock());
    await<MergeCloudRewardAlert>();
    pressBack();
    awaitGone<MergeCloudRewardAlert>();
    EXPECT_FALSE(map()->isLock());
    awaitRest();
    EXPECT_FALSE(next->isLocked());
}

TEST_F(MergeHeal, AHealedLandPutsTheLockOnTheNextOne) {
    constexpr int kLastAreaOfGarden = 18;
    static constexpr int kNextLand = 2;
    // It takes the tiles and the place of the first land for sale.
    prepare([this] {
        // The configuration now names two lands, the garden and land 2, so there is a next land to
        // go to.
        reconfigure("Merge", [](quarn2d::QNDictionary* config) {
            using quarn2d::QNNumber;
            config->tryToGetDictionaryValue("1")->set(
                quarn2d::QNArray::create(QNNumber::create(1), QNNumber::create(kNextLand)), "1");
        });
        reconfigure("Lands/LandPack1", [](quarn2d::QNDictionary* lands) { lands->set(lands->at("101"), "2"); });
        for (const std::string folder : {"TilePages", "Clouds"}) {
            const std::string stem = "Config/Merge/" + folder + "/Land1_";
            sandbox.addSave("damaged/" + stem + "2.bin", Files::readText(stem + "101.bin"));
        }
    });
    allowMissing("MergeUI/Tile1_2");
    // Heals the garden up to the last tile of its last area, and the 190 points in the bubble
    // finish that one.
    startHealing(kLastAreaOfGarden, 1, 190);
    tapExpBubble();
    awaitRest();
    const RefPtr<MergeArea> next = mapData()->getNextAreaToUnlock();
    ASSERT_EQ(next->getLandID(), kNextLand);
    const MergeAreaCloudLayer* clouds = map()->getTilePageLayer(kNextLand)->getCloudLayer(next);
    ASSERT_TRUE(clouds->getLock());
    // The lock has to be there and show the healing as completed without a restart of the map.
    EXPECT_TRUE(clouds->getLock()->isDisplayHealingCompleted());
    tapNextClouds();
    EXPECT_FALSE(next->isLocked());
}

TEST_F(MergeHeal, AMoneyTreeGoesToWorkAsSoonAsTheCloudsOverItLift) {
    prepareOnMap();
    startOnMap();
    tapNextClouds();
    // Asked right after the tap, with no wait in between: the tree must not need a later update to
    // begin.
    EXPECT_TRUE(itemAt({-3, 1})->getProduceItem()->isRunning());
}

TEST_F(MergeHeal, RewardsThatTheGameWasLeftBeforeAreHandedOverAtTheNextStart) {
    prepareOnMap();
    startOnMap();
    tapNextClouds();
    // The game ends after the clouds were tapped and before the reward alert was closed, so the
    // claim is still open in the save.
    kill();
    start();
    await<MergeCloudRewardAlert>();
    pressBack();
    awaitGone<MergeCloudRewardAlert>();
    EXPECT_FALSE(mapData()->getAllHealingAreas().front()->hasRewardsToClaim());
    // An empty answer means that nothing is left pending after the late handover.
    EXPECT_EQ(Watchdog::whatHolds(), "");
}

}
