/*
 * Checks how a land's page, its areas and the map above them keep tiles, items and counts in step.
 * Most cases lay out a small configuration, act through the page or the map, and often restart to
 * see that the result was saved and is read back the same. Areas open in order, and one with tiles
 * still to heal holds up those after it. Lands for sale are opened apart from this order and stay
 * out of the main tile counts.
 */
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "tests/merge/model/MergeTest.h"
#include "tests/support/Allocations.h"
#include "tests/support/LogLines.h"

namespace {

class MergeLandTest : public MergeTest {
protected:
    // Counts in items of level 1, with three of a level making one of the next: an oak of level 3
    // counts as 9, one of level 2 as 3.
    static int amountOf(MergeItemID id, bool withBubbles = false) {
        return map()->getItemGroupNum(id, withBubbles)->getTotalNumOfInitLevel();
    }
    // Looks in the first healing area, so at least one must exist. The coordinates are those of
    // the land, not of the area.
    static MergeTile* healingTile(int x, int y) { return map()->getAllHealingAreas().front()->getTile(x, y); }
    static void healAll() {
        // The 100 is more than any tile laid out here asks for.
        for (MergeTile* tile : map()->getAllHealingTiles()) map()->healTile(tile, 100);
    }
    static std::vector<MergeItemID> levelBoxKinds() {
        std::vector<MergeItemID> ids;
        for (const MergeItemGroupCfg* group : map()->getActiveItemsForLevelBox()) ids.push_back(group->getItemID());
        return ids;
    }
};

TEST_F(MergeLandTest, HoldsALargeItemOnAllItsTilesAndCountsItOnce) {
    put(kOak, 3, 1, 2);
    restart();

    // Holds the item itself, since it is still used after the page has let go of it.
    const RefPtr<MergeItem> oak = page()->getActiveMergeItem(1, 2);
    ASSERT_TRUE(oak);
    for (auto [x, y] : {std::pair{2, 2}, {1, 3}, {2, 3}}) {
        EXPECT_EQ(page()->getActiveMergeItem(x, y), oak);
        EXPECT_EQ(page()->getMergeTile(x, y)->getMergeItem(), oak);
    }
    // The land has 25 tiles, and the oak takes four of them.
    EXPECT_EQ(page()->getAllEmptyTiles().size(), 21u);
    EXPECT_EQ(amountOf(kOak), 9);
    // The asked square reaches from 0,1 to 1,2, where the oak begins.
    EXPECT_FALSE(page()->isActiveTileEmpty(0, 1, 2, 2));
    EXPECT_FALSE(page()->isActiveTileEmpty(4, 0, 2, 1)) << "Beyond the land";
    // A width of zero counts as no room, not as room that is trivially free.
    EXPECT_FALSE(page()->isActiveTileEmpty(0, 0, 0, 1));
    EXPECT_TRUE(page()->isActiveTileEmpty(0, 0, 5, 2));

    page()->removeActiveItem(oak);
    restart();
    EXPECT_TRUE(page()->getAllItems().empty());
    EXPECT_EQ(page()->getAllEmptyTiles().size(), 25u);
}

TEST_F(MergeLandTest, LetsGoOfAnItemThatNobodyElseHolds) {
    layOut(1, {{.items = {{0, 0, kOak, 3}, {3, 3, kDaisy}}}});
    // The page may hold the last reference to the item passed in, so the removal has to finish
    // counting and clearing before that reference goes. The oak is also reached through its far
    // corner, not its origin.
    page()->removeActiveItem(page()->getActiveMergeItem(1, 1));
    page()->checkAndRemoveActiveItem(page()->getActiveMergeItem(3, 3));
    EXPECT_EQ(amountOf(kOak) + amountOf(kDaisy), 0);
    EXPECT_EQ(page()->getAllEmptyTiles().size(), 25u);
}

TEST_F(MergeLandTest, LeavesAloneWhatIsNotTheItemsOwn) {
    MergeItem* daisy = put(kDaisy, 1, 0, 0);
    // Has the same place, kind and level as the daisy but is another object. It loses its own
    // position, while the daisy on the tile stays.
    MergeItem* former = makeValue<MergeItem>(daisy->getTilePos(), kDaisy, 1);
    page()->checkAndRemoveActiveItem(former);
    EXPECT_FALSE(former->getTilePos());

    // A position on land 2. The page of land 1 must neither remove nor add there, although its own
    // tile 0,0 has the same x and y.
    MergeTilePos* abroad = MergeTilePos::create(1, 2, 0, 0, 0);
    page()->removeActiveItem(makeValue<MergeItem>(abroad, kDaisy, 1));
    page()->addActiveItem(item(kOak), abroad);
    EXPECT_EQ(page()->getActiveMergeItem(0, 0), daisy);
    EXPECT_EQ(amountOf(kDaisy), 1);
}

TEST_F(MergeLandTest, SaysSoWhenALargeItemHasNoRoom) {
    layOut(2, {{.width = 1, .height = 2, .items = {{0, 0, kOak, 2}}}});
    // The oak at 0,0 needs four tiles, but the save gives 1,1 to a daisy. The daisy keeps its tile
    // and the oak still holds 0,1.
    writeSave(
        "mergetilepage1_1.bin",
        R"({"0":1,"1":[{"1":{},"2":{"1":902,"2":3}},{"1":{"X":1}},{"1":{"Y":1}},{"1":{"X":1,"Y":1},"2":{"1":901}}]})");
    // Loads the map before the log starts, so the lines taken come from loading the pages.
    map();
    LogLines log;
    EXPECT_EQ(page()->getActiveMergeItem(0, 1)->getItemID(), kOak);
    EXPECT_EQ(page()->getActiveMergeItem(1, 1)->getItemID(), kDaisy);
    EXPECT_EQ(log.take(), std::vector<std::string>{"Warning: init multi items failed!"});
    // Land 2 has no save, so its oak comes from the configuration, where one column is too narrow
    // for it. The other wording tells the two sources apart.
    page(2);
    EXPECT_EQ(log.take(), std::vector<std::string>{"Warning: init multi items failed, check cfgs!"});
}

TEST_F(MergeLandTest, UncoversTheFirstAreasUpToOneThatMustBeHealed) {
    const auto row = [](int y, int heal) { return Area{.locked = true, .y = y, .height = 1, .heal = heal}; };
    layOut(1, {row(0, 0), row(1, 0), row(2, 2), row(3, 0)});
    EXPECT_TRUE(page()->isLocked());
    EXPECT_FALSE(map()->hasEmptyTiles());

    map()->checkLandHealAndUnlock();
    // Two whole rows open, and four tiles of the third, of which one must be healed: 5 + 5 + 4 =
    // 14.
    EXPECT_EQ(map()->getMainActiveTilesNum(), 14);
    EXPECT_EQ(map()->getMainHealingTilesNum(), 1);
    EXPECT_EQ(map()->getMainUnlockedTilesNum(), 15);
    // The last row needs no healing itself, but it waits behind the third.
    EXPECT_EQ(map()->getMainLockedTilesNum(), 5);
    EXPECT_TRUE(map()->hasEmptyTiles());
}

TEST_F(MergeLandTest, OpensAreaAfterAreaAndLandAfterLandOnceAllIsHealed) {
    layOut(1, {{.height = 1},
               {.locked = true,
                .y = 1,
                .height = 1,
                .heal = 3,
                .items = {{0, 1, kDaisy}},
                .more = R"("Rewards":["30_5","x"])"}});
    layOut(2, {{.locked = true, .height = 1}, {.locked = true, .y = 1, .height = 1, .heal = 1}});

    MergeArea* area = map()->checkUnlockNextArea();
    ASSERT_TRUE(area);
    EXPECT_EQ(area->getAllUnlockedTiles().size(), 5u);
    EXPECT_EQ(area->getHealedTilesNum(), 4);
    EXPECT_TRUE(area->hasRewardsToClaim());
    area->claimRewards();
    map()->healTile(healingTile(0, 1), 2);
    // An area that is already open cannot be opened again, even with healing left to do.
    EXPECT_FALSE(page()->unlockArea(area));
    restart();

    EXPECT_FALSE(map()->getAllHealingAreas().front()->hasRewardsToClaim());
    EXPECT_EQ(map()->getHealExpForTile(healingTile(0, 1)), 2);
    EXPECT_EQ(map()->getMaxRemainHealExpForTile(healingTile(0, 1)), 1);
    // One point of healing is still missing from the three, so no area is offered yet.
    EXPECT_FALSE(map()->getNextAreaToUnlock());
    EXPECT_FALSE(map()->checkUnlockNextArea());
    // An item on a tile that is not healed is not counted; the last point brings it in.
    EXPECT_EQ(amountOf(kDaisy), 0);
    map()->healTile(healingTile(0, 1), 1);
    EXPECT_EQ(amountOf(kDaisy), 1);
    EXPECT_TRUE(page()->isAllAreaActive());

    area = map()->checkUnlockNextArea();
    // No tile of this area needs healing, so the page need not keep it. The result must still be
    // usable by the caller.
    EXPECT_EQ(area->getLandID(), 2) << "An area that opens whole outlives its place on the page";
    EXPECT_EQ(map()->checkUnlockNextArea()->getAreaID(), 2);
    restart();
    EXPECT_EQ(map()->getMainHealingTilesNum(), 1);
    healAll();
    EXPECT_FALSE(map()->checkUnlockNextArea());
    // Four areas of one row with five tiles each, over both lands.
    EXPECT_EQ(map()->getMainActiveTilesNum(), 20);
}

TEST_F(MergeLandTest, HealsTheTilesUnderALargeItemTogether) {
    for (bool locked : {true, false}) {
        killGame();
        layOut(1, {{.locked = locked, .width = 3, .height = 2, .heal = 2, .items = {{0, 0, kOak, 3}}}});
        EXPECT_EQ(map()->getMainHealingTilesNum(), 4);
        // Held because the healed tile leaves the healing areas and is still asked afterwards.
        const RefPtr<MergeTile> corner = healingTile(1, 1);
        map()->healTile(healingTile(0, 0), 3);
        EXPECT_EQ(map()->getHealExpForTile(corner), 3);
        // The 4 belongs to the group under the oak, not to one tile: 3 points given to the origin
        // and 1 to the corner fill it.
        EXPECT_EQ(map()->getMaxHealExpForTile(corner), 4);
        EXPECT_FALSE(map()->isTileHealed(healingTile(0, 0)));

        map()->healTile(corner, 1);
        EXPECT_EQ(map()->getMainActiveTilesNum(), 6);
        EXPECT_EQ(map()->getHealExpForTile(corner), 4);
        EXPECT_EQ(amountOf(kOak), 9);
    }
}

TEST_F(MergeLandTest, FollowsANewerConfigurationUnderTheCloudsOnly) {
    // A second call changes the kind, the healing and the oak's level together, so each check
    // below shows which of the two layouts a tile follows.
    const auto lay = [&](MergeItemID id, int heal) {
        layOut(1, {{.height = 1, .items = {{0, 0, id}}},
                   {.locked = true, .y = 1, .heal = heal, .items = {{0, 1, id}, {0, 2, kOak, heal + 1}}}});
    };
    lay(kDaisy, 1);
    // Changes the page so that the restart writes it; an unchanged page would leave no save to
    // compare with the new layout.
    put(kHen, 1, 4, 0);
    restart();
    lay(kPumpkin, 2);

    const MergeArea* area = map()->getNextAreaToUnlock();
    EXPECT_EQ(page()->getActiveMergeItem(0, 0)->getItemID(), kDaisy);
    EXPECT_EQ(area->getTile(0, 1)->getMergeItem()->getItemID(), kPumpkin);
    EXPECT_EQ(area->getTile(0, 1)->getMaxHealNum(), 2);
    EXPECT_EQ(area->getTile(1, 2)->getMergeItem()->getLevel(), 2) << "Large items stay";
    EXPECT_EQ(area->getTile(0, 4)->getMaxHealNum(), 1) << "So do tiles without an item";
}

TEST_F(MergeLandTest, AddsKindsToTheLevelBoxWithEachArea) {
    // Kind 77 does not appear in the list below, and 903, named again by the second area, appears
    // once.
    layOut(1, {{.height = 1, .more = R"("NewItems":[903,77])"},
               {.locked = true, .y = 1, .height = 1, .more = R"("NewItems":[901,903])"},
               {.locked = true, .y = 2, .height = 1}});
    EXPECT_EQ(levelBoxKinds(), std::vector{kMushroom});
    map()->checkUnlockNextArea();
    EXPECT_EQ(levelBoxKinds(), (std::vector{kMushroom, kDaisy}));
    map()->checkUnlockNextArea();
    restart();
    // The third area names no kinds, yet four are listed after it. Their order also differs from
    // that in which the areas added them.
    EXPECT_EQ(levelBoxKinds(), (std::vector{kDaisy, kOak, kMushroom, kPumpkin}));
}

TEST_F(MergeLandTest, SellsALandOnceAndOpensItWithoutHealing) {
    // Other products are refused, so that a caller can tell that the purchase was not for a land.
    for (IAPProductID other : {311, 981}) EXPECT_FALSE(merge()->completeLandTransaction(purchase(other)));
    EXPECT_TRUE(merge()->completeLandTransaction(purchase(980)));
    restart();
    EXPECT_FALSE(merge()->completeLandTransaction(purchase(980)));
    EXPECT_TRUE(page(101)->isPurchased());
    // Buying alone brings no items into the count; opening the land does.
    EXPECT_EQ(amountOf(kOak), 0);

    page(101)->unlockPayLand();
    EXPECT_EQ(amountOf(kOak), 9);
    restart();
    EXPECT_TRUE(page(101)->isAllAreaActive());
    EXPECT_EQ(page(101)->getAllItems().size(), 4u);
    EXPECT_EQ(map()->getMainActiveTilesNum(), 25);

    map()->getBubbleData()->getMainBubble()->addItem(item(kOak, 2), 2);
    EXPECT_EQ(amountOf(kOak), 9);
    // Two oaks of level 2 in the bubble add 2 * 3 to the 9 on the land.
    EXPECT_EQ(amountOf(kOak, true), 15);
}

TEST_F(MergeLandTest, AnswersAndMovesAmongFiveHundredItemsWithoutTakingMemory) {
    layOut(1, {{.width = 25, .height = 22}});
    for (int i = 0; i < 500; ++i) put(i % 2 ? kDaisy : kBeehive, 1 + i % 3, i % 25, i / 25);
    MergeItem* oak = put(kOak, 3, 0, 20);
    MergeTilePos* pos = MergeTilePos::create(1, 1, 0, 1, 0);
    // Asked once beforehand, so that whatever a first call may set up is not counted below.
    map()->hasEmptyTiles();

    const Allocations allocations;
    int matches = 0;
    for (int x = 0; x < 25; ++x) {
        for (int y = 0; y < 20; ++y)
            matches += page()->getActiveMergeItem(x, y)->isMatching(map()->getActiveItemAtTilePos(pos), false);
    }
    for (int x = 1; x < 24; ++x) {
        // The oak must be lifted first: moving by one column, its new place overlaps its old one.
        page()->removeActiveItem(oak);
        if (page()->isActiveTileEmpty(x, 20, 2, 2)) page()->addActiveItem(oak, page()->getMergeTile(x, 20));
    }
    // Kept in a variable and checked after the count has been read, as the checks may take memory
    // themselves.
    const bool hasRoom = map()->hasEmptyTiles();
    EXPECT_EQ(allocations.count(), 0u);
    EXPECT_TRUE(hasRoom);
    // The tile at 1,0 holds a daisy of level 2. Daisies of that level stand where i % 6 is 1,
    // which is 84 times below 500, and the one compared with itself does not match.
    EXPECT_EQ(matches, 83);
    EXPECT_EQ(page()->getActiveMergeItem(24, 21), oak);
}

}
