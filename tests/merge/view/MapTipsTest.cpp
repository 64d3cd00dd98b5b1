/*
 * Plays the garden map in a running game and checks the tips that open over grey tiles, held
 * items, the next area's lock and the build hammer, along with the healing and the cloud removal
 * they lead to. The save is changed first, inside prepareOnMap, then startOnMap brings up the map,
 * and items are laid out on the living map after that. From there the tests act by taps and drags
 * and wait for the views, because the model changes at once while gauges, locks and clouds catch
 * up over many frames.
 */
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/bubbles/MergeExpBubble.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MergeController.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"
#include "merge/view/clouds/MergeCloudLock.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/items/MergeItemProduceNode.h"
#include "merge/view/items/MergeItemTapNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "merge/view/land/MergeHealGauge.h"
#include "merge/view/land/MergeHealProgressBar.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "merge/view/tips/MergeBuildTipAlert.h"
#include "merge/view/tips/MergeCloudTipAlert.h"
#include "merge/view/tips/MergeHealTipAlert.h"
#include "merge/view/tips/MergeLongTouchTipAlert.h"
#include "tests/support/Existing.h"
#include "tests/support/home/MapTest.h"

namespace {

class MapTips : public MapTest {
protected:
    // Of the second area, whose clouds have gone.
    static constexpr Tile kGrey{-1, 2};

    // Changes the model before the map starts: when the area being healed is complete, the next
    // one is unlocked, and then the rewards of all healing areas are claimed. That is what makes
    // kGrey a bare grey tile. The rows go on afterwards, since layOut works on the map that
    // startOnMap has opened.
    void openHealing(const Rows& rows = {}) {
        prepareOnMap(9, [] {
            mapData()->checkLandHealAndUnlock();
            if (mapData()->isHealAreaAllHealed()) mapData()->checkUnlockNextArea();
            for (MergeArea* area : mapData()->getAllHealingAreas()) area->claimRewards();
        });
        startOnMap();
        layOut(rows);
    }

    // Waits for getDidShow and not just for the node, so that the caller's next tap does not meet
    // a tip that is still opening. The search is repeated on each poll because the tip may not
    // exist yet.
    template <class Tip> Tip* awaitTip() {
        until([] { return find<Tip>() && find<Tip>()->getDidShow(); }, "a tip");
        return find<Tip>();
    }

    // Looked up afresh on each call. Once an area has opened, the same call gives the lock of the
    // area after it, so a result must not be kept across an unlocking.
    static MergeCloudLock* nextLock() { return garden()->getCloudLayer(mapData()->getNextAreaToUnlock())->getLock(); }
};

TEST_F(MapTips, OneStandsAtATimeAndASecondTapClosesIt) {
    openHealing();
    // The second tap follows after two frames, before anything has waited for the tip to be shown,
    // and a heal tip must still come up.
    tapTile(kGrey);
    frames(2);
    tapTile(kGrey);
    const MergeHealTipAlert* first = awaitTip<MergeHealTipAlert>();
    // Test tiles count from kCorner, so x = -1 here is kCorner - 1 in the model.
    EXPECT_EQ(first->getTile()->getX(), kCorner + kGrey.x);
    draw("Map.HealTip");

    // The lock's tip has to replace the heal tip, not stand beside it. A further tap on the same
    // spot then closes it.
    tapAt(map()->getNextAreaLockWorldPosition());
    awaitTip<MergeCloudTipAlert>();
    EXPECT_FALSE(find<MergeHealTipAlert>());
    draw("Map.CloudTip");
    tapAt(map()->getNextAreaLockWorldPosition());
    awaitGone<MergeCloudTipAlert>();
}

TEST_F(MapTips, CloseByATapBesideThemButNotByScrolling) {
    openHealing();
    const Tile free{4, 0};
    const std::function<void()> ways[] = {[&] { tapTile(free); }, [&] { pressBack(); },
                                          [&] { tap("MergeLandPrompt.Merge"); }};
    for (const auto& close : ways) {
        lookAt({1, 2});
        tapTile(kGrey);
        // A drag that starts on the prompt belongs to the prompt, so the map's offset must stay
        // exactly as it was.
        const Vec2 onPrompt = middleOf(awaitTip<MergeHealTipAlert>()) + Vec2(0, 20);
        const Vec2 offset = map()->getContentOffset();
        drag(onPrompt, onPrompt + Vec2(40, 0));
        EXPECT_EQ(map()->getContentOffset(), offset);

        // This drag starts on the map beside the tip. It counts as scrolling and not as a tap, and
        // the second of waiting gives a tip that was wrongly closing time to go.
        drag(placeOf(free), placeOf(free) + Vec2(20, 0), 1);
        seconds(1);
        EXPECT_TRUE(map()->isDisplayingTipAlert());
        close();
        awaitGone<MergeHealTipAlert>();
    }
}

TEST_F(MapTips, AHeldItemOffersWhatCanBeDoneWithIt) {
    // Cells are separated by spaces, so d1 lies in column 0 and B1 in column 3, which are the
    // tiles pressed below.
    openHealing({"d1 .. .. B1"});
    longTapTile({0, 0});
    awaitTip<MergeLongTouchTipAlert>();
    EXPECT_TRUE(shows("MergeUI/IconHelp.png"));
    EXPECT_TRUE(shows("MergeUI/IconDelete.png"));
    draw("Map.ItemTip");
    pressBack();
    awaitGone<MergeLongTouchTipAlert>();

    // The second item offers help but cannot be deleted, so the delete icon must be missing.
    longTapTile({3, 0});
    awaitTip<MergeLongTouchTipAlert>();
    EXPECT_TRUE(shows("MergeUI/IconHelp.png"));
    EXPECT_FALSE(shows("MergeUI/IconDelete.png"));
}

TEST_F(MapTips, TheWordOverAnItemComesBackWhileItIsStillFading) {
    openHealing({"*5 .. B1"});
    seconds(0.2);
    const auto words = onScreen::all<MergeItemTapNode>();
    // Without this an empty list would equal an empty list at the end and the test would prove
    // nothing.
    ASSERT_GE(words.size(), 2u);
    for (const Tile tile : {Tile{0, 0}, Tile{2, 0}}) {
        itemAt(tile)->hideExtraCollectDisplay();
        frames(1);
        itemAt(tile)->checkShowExtraCollectDisplay();
    }
    seconds(0.2);
    // Compares the nodes themselves: the words must be the ones from before, neither lost nor
    // replaced by new ones, although showing was asked for one frame after hiding.
    EXPECT_EQ(onScreen::all<MergeItemTapNode>(), words);
}

TEST_F(MapTips, HealedTilesRegainTheirColourAndCountOnTheLockUntilItOpens) {
    openHealing();
    // Taken before anything is healed, as it is the number the full lock has to show on both
    // sides: a total of 12 would read 12-12.
    const int total = HealingAreas{mapData()->getAllHealingAreas()}.getTotalNum();
    const std::string before = nextLock()->getDisplayProgressString();
    ASSERT_TRUE(garden()->getTileNode(kCorner + kGrey.x, kCorner + kGrey.y)->isGrayEnabled());

    layOut({"d1 d1 .. d1"});
    // Drops the third d1 on its equal in column 1, which has another beside it in column 0, so
    // three meet and merge.
    dragItem({3, 0}, {1, 0});
    seconds(0.9);
    draw("Map.Butterflies");
    await<MergeHealProgressBar>();
    frames(12);
    draw("Map.Healing");
    awaitGone<MergeHealProgressBar>();
    until([&] { return nextLock()->getDisplayProgressString() != before; }, "the lock to count");

    // Repeats the merge until the model calls the area healed. Each round waits for rest first, so
    // that new items are not laid under a merge still in progress. The lock may lag behind the
    // model, hence the separate wait after the loop.
    while (!mapData()->isHealAreaAllHealed()) {
        awaitRest();
        layOut({"d4 d4 .. d4"});
        dragItem({3, 0}, {1, 0});
        frames(1);
    }
    until([] { return nextLock()->isDisplayHealingCompleted(); }, "a full lock");
    EXPECT_EQ(nextLock()->getDisplayProgressString(), std::to_string(total) + "-" + std::to_string(total));
    EXPECT_FALSE(garden()->getTileNode(kCorner + kGrey.x, kCorner + kGrey.y)->isGrayEnabled());
    seconds(1.5);
    draw("Map.OpenLock");
    // Looks through the garden's children, so a bar that was merely hidden and not removed would
    // fail here.
    for (Node* part : garden()->getChildren()) EXPECT_FALSE(dynamic_cast<MergeHealProgressBar*>(part));

    const MergeItemNode* covered = itemAt({1, -2});
    EXPECT_FALSE(covered->isVisible());
    // Held by a RefPtr because the layer is asked for its parent after it has left the garden, and
    // because the next area is a different one by then.
    const RefPtr<MergeAreaCloudLayer> clouds = garden()->getCloudLayer(mapData()->getNextAreaToUnlock());
    tapAt(map()->getNextAreaLockWorldPosition());
    until([&] { return covered->isVisible(); }, "the uncovered diamond");
    // While the clouds are still leaving, the uncovered item keeps the raised order, and it drops
    // to its ordinary one when they have gone.
    EXPECT_EQ(covered->getZOrder(), garden()->getItemZorderForItem(covered->getItem(), true));
    seconds(0.4);
    draw("Map.CloudsGo");
    until([&] { return !clouds->getParent(); }, "the clouds to go");
    EXPECT_EQ(covered->getZOrder(), garden()->getItemZorderForItem(covered->getItem(), false));
    // This is already the lock of the following area, which has to start out incomplete.
    EXPECT_FALSE(nextLock()->isDisplayHealingCompleted());
}

TEST_F(MapTips, TheTilesUnderALargeItemHealTogether) {
    constexpr Tile kOak{-3, -3};
    prepareOnMap(9, [] {
        mapData()->checkLandHealAndUnlock();
        mapData()->checkUnlockNextArea()->claimRewards();
        // Heals the second area in the model, so that its successor can be opened by one tap on
        // the lock. The 500 points put in the bubble are what heals the oak's ground later.
        for (MergeTile* tile : mapData()->getAllHealingTiles()) mapData()->healTile(tile, 100);
        mapData()->getNextAreaToUnlock()->claimRewards();
        mapData()->getExpBubble()->addExpNum(500);
    });
    startOnMap();
    lookAt({1, -2});
    tapAt(map()->getNextAreaLockWorldPosition());
    until([] { return !map()->isLock(); }, "the clouds to go");

    const MergeItemNode* oak = itemAt(kOak);
    RefVector<MergeTileNode> ground;
    for (const MergeTilePos* pos : oak->getItem()->getAllTilePos())
        ground.append(garden()->getTileNode(pos->getX(), pos->getY()));
    // The oak covers four tiles, and each must carry the maximum of the oak's own tile, not one of
    // its own.
    ASSERT_EQ(ground.size(), 4u);
    for (const MergeTileNode* tile : ground) {
        EXPECT_TRUE(tile->isGrayEnabled());
        EXPECT_EQ(tile->getMaxHealNum(), mapData()->getMaxHealExpForTile(oak->getTile()));
    }

    controller()->tapBubbleExpItem(map()->getExpBubbleNode());
    // The oak cannot be dragged while its ground is being healed, and becomes free again once the
    // map is at rest.
    EXPECT_FALSE(oak->isActiveForDrag());
    awaitRest();
    EXPECT_TRUE(oak->isActiveForDrag());
    for (const MergeTileNode* tile : ground) EXPECT_FALSE(tile->isGrayEnabled());
    until([] { return nextLock()->isDisplayHealingCompleted(); }, "a full lock");
}

TEST_F(MapTips, ALockThatIsToldOfTooMuchCountsUpToWhatIsHealed) {
    openHealing();
    for (MergeTile* tile : mapData()->getAllHealingTiles()) mapData()->healTile(tile, 100);
    // Tells the lock of 1000 at once. It must stop at what the model says is healed and still
    // report itself full.
    nextLock()->updateProgress(1000);
    until([] { return nextLock()->isDisplayHealingCompleted(); }, "a full lock");
}

TEST_F(MapTips, AGaugeCountsTenASecondAndStaysForAnUnhealedTile) {
    openHealing();
    MergeHealProgressBar* bar = MergeHealProgressBar::create(nullptr, 3, 20);
    int dismissals = 0;
    bar->dismissedCallback = [&](MergeHealProgressBar*) { ++dismissals; };
    garden()->addChild(bar);
    // Counting runs at ten a second from 3, so after 0.25 seconds two whole steps are done and the
    // gauge reads 5 of 20. The target 8 is reached after half a second.
    bar->showAndUpdateProgressTo(8);
    seconds(0.25);
    EXPECT_EQ(existing(find<MergeHealGauge>())->getDisplayText(), "5-20");

    // More arrives while it is about to go.
    seconds(0.4);
    // The bar is asked again 0.65 seconds in, when 8 has been reached and the bar is waiting to
    // leave. The stay must begin anew: 0.9 seconds later it still shows 9, 0.3 seconds after that
    // it is gone, and the callback has run once, not twice.
    bar->showAndUpdateProgressTo(9);
    seconds(0.9);
    EXPECT_EQ(existing(find<MergeHealGauge>())->getDisplayText(), "9-20");
    seconds(0.3);
    EXPECT_FALSE(bar->isVisible());
    EXPECT_EQ(dismissals, 1);
}

class MapBuilding : public MapTips {
protected:
    static StarData* stars() { return MergeData::current()->getStarData(); }
    static MergeLandBuildData* building() { return mapData()->getFirstLandBuildData(); }
    static MainButtonLayer::DisplayStatus barStatus() { return home()->getButtonLayer()->getButtonStatus(); }

    // Stars are topped up by the difference, so the balance ends at held whatever the save
    // contained: with 3 there, held = 5 rewards 2. The final wait matters because a locked map
    // ignores the build button.
    void openTip(int held, int slotsBuilt = 0) {
        prepareOnMap(9, [=] {
            for (int i = 0; i < slotsBuilt; ++i) {
                building()->getCurrentSlotData()->claimRewards();
                building()->activeSlotData(building()->getCurrentSlotData());
            }
            stars()->reward(held - stars()->getStarReal(), true);
        });
        startOnMap();
        lookAt({3, 4});
        seconds(0.5);
        tapAt(await<MergeBuildHammerNode>()->getHammerWorldPosition());
        awaitTip<MergeBuildTipAlert>();
        until([] { return !map()->isLock(); }, "the map to stand");
    }
};

// Four stars are one short. The press must bring up the star prompt, take nothing and leave the
// slot inactive, and closing the tip must return the bar from stars alone to normal.
TEST_F(MapBuilding, WithAStarTooFewNothingIsBuilt) {
    openTip(4);
    EXPECT_EQ(barStatus(), MainButtonLayer::DisplayStatus::OnlyStar);
    seconds(0.6);
    draw("Map.BuildTip");
    tap("Common.Build");
    await("MergeBuildPrompt.Star");
    EXPECT_EQ(stars()->getStarReal(), 4);

    tap("Close0.webp");
    awaitGone<MergeBuildTipAlert>();
    EXPECT_EQ(barStatus(), MainButtonLayer::DisplayStatus::Normal);
    EXPECT_FALSE(building()->isSlotActive(1));
}

TEST_F(MapBuilding, TheBarComesBackAfterAPressThatTheLockedMapIgnored) {
    openTip(5);
    // Locks the map by hand for the length of the tap. The tip still closes, but no star may be
    // spent.
    map()->lock();
    tap("Common.Build");
    map()->unlock();
    awaitGone<MergeBuildTipAlert>();
    EXPECT_EQ(stars()->getStarReal(), 5);
    EXPECT_EQ(barStatus(), MainButtonLayer::DisplayStatus::Normal);
}

TEST_F(MapBuilding, TheFountainIsPaidAndSavedAtOnceAndThenRenewsTheLawn) {
    openTip(12, 1);
    tap("Common.Build");
    EXPECT_TRUE(map()->isLock());
    // Remembered right after the press, so that the wait below can tell when the hammer has moved
    // on. The hammer may be absent in between, which is why that wait checks for it first.
    const Vec2 hammerWas = existing(find<MergeBuildHammerNode>())->getPosition();
    until([&] { return find<MergeBuildHammerNode>() && find<MergeBuildHammerNode>()->getPosition() != hammerWas; },
          "the hammer at the next slot");
    await("MergeUI/Tile1_1A.png");
    seconds(0.5);
    EXPECT_FALSE(shows("MergeUI/Tile1_1OldA.png"));
    EXPECT_TRUE(find<MergeItemProduceNode>());
    draw("Map.Built");

    // Nothing is saved by hand before the kill, so the new launch shows what the purchase itself
    // wrote: slot 2 active and all 12 stars spent.
    kill();
    launch();
    await<MainMapLayer>();
    EXPECT_TRUE(building()->isSlotActive(2));
    EXPECT_EQ(stars()->getStarReal(), 0);
}

}
