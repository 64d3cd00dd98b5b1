/*
 * Checks what comes out of items when they are tapped, opened, sold or caught, and that it lasts.
 * A test lays out the land as rows of item names, acts through taps or through the controller, and
 * compares land, counters and bubbles once all is at rest. Values are read in two forms: the real
 * one, which changes with the action, and the displayed one, which catches up later. Several tests
 * end the game by quit or kill and start it again, to see what was saved or what time has made in
 * between.
 */
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/MoneyData.h"
#include "data/player/rewards/Reward.h"
#include "engine/base/Random.h"
#include "merge/model/HoneyData.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/flying/MergeFlyData.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/rules/MergeController.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeFlyFlowerNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "tests/merge/rules/MergeLedger.h"
#include "tests/support/home/MapTest.h"

// What a tap makes of producers, treasures, chests, bubbles and flowers, and what selling does.
namespace {

// The filler is made of real items that take up a tile each. A test can sell them to make room.
const std::string kFull = "## ## ## ## ##";

// Each test begins with a prepared map but starts the game itself, so it can still add its own
// preparations.
class MergeItems : public MapTest {
protected:
    MergeItems() { prepareOnMap(); }

    // Needs an item with a produce record on that tile, as neither pointer is checked.
    static int held(Tile tile) { return itemAt(tile)->getProduceItem()->getProducedNum(); }
    int reports(const std::string& part) {
        return static_cast<int>(std::ranges::count_if(
            takePhoneLines(), [&](const std::string& line) { return line.find(part) != std::string::npos; }));
    }
};

// There are two free tiles and three y1 in the producer, so the first tap gives two and keeps one.
// The next tap finds no room, shows the prompt and must leave the one inside.
TEST_F(MergeItems, AProducerFillsWhileTheGameIsClosedAndGivesAsMuchAsThereIsRoomFor) {
    startOnMap();
    layOut({"h4 .. .. ## ##", kFull, kFull, kFull, kFull});
    quit();
    startOnMap();
    // A restart without any time passed yields nothing, so the three found later come from the 61
    // minutes.
    EXPECT_EQ(held({0, 0}), 0);
    quit();
    clock.pass(minutes(61));
    startOnMap();
    until([] { return held({0, 0}) == 3; }, "an hour's honey");

    tapTile({0, 0});
    awaitRest();
    EXPECT_EQ(land().front(), "h4 y1 y1 ## ##");
    EXPECT_EQ(held({0, 0}), 1);
    EXPECT_FALSE(shows("MergeLandPrompt.Full"));
    tapTile({0, 0});
    await("MergeLandPrompt.Full");
    EXPECT_EQ(held({0, 0}), 1);
}

TEST_F(MergeItems, AFullProducerStartsAgainWhenItIsEmptied) {
    startOnMap();
    layOut({"T2"});
    // Filled by hand, and the update lets the map take notice before the tap.
    itemAt({0, 0})->getProduceItem()->fillToFullStatus();
    map()->updateProduceItems();
    tapTile({0, 0});
    awaitRest();
    // Three m1 are all that a full T2 holds, so it is empty now and its clock has to start anew.
    EXPECT_EQ(countOf("m1"), 3);
    stayAway(minutes(5));
    seconds(61);
    EXPECT_EQ(held({0, 0}), 1);
}

TEST_F(MergeItems, AProducerGoesToWorkOnceThePhoneIsOnlineAgain) {
    startOnMap();
    layOut({"h4"});
    quit();
    // The game starts without a connection, so the producer cannot begin on this start.
    clock.setOffline(true);
    startOnMap();
    seconds(10);
    clock.setOffline(false);
    stayAway(minutes(1));
    seconds(1);
    stayAway(minutes(61));
    seconds(61);
    // About an hour online gives 3, the same as an hour with the game closed.
    EXPECT_EQ(held({0, 0}), 3);
}

TEST_F(MergeItems, ATreasureIsSavedAtOnceAndItsCounterFollowsWhenItLands) {
    const struct {
        const char* item;
        RewardID id;
        int amount;
    } kTreasures[] = {{"c5", RewardID::Coin, 160},
                      {"m3", RewardID::Money, 13},
                      {"*4", RewardID::MergeStar, 3},
                      {"y2", RewardID::Honey, 4}};
    startOnMap();
    for (const auto& [item, id, amount] : kTreasures) {
        SCOPED_TRACE(item);
        // Looked up at each use and not kept, because the game is started again within the round.
        const auto counter = [id = id] { return dynamic_cast<ValueData*>(user()->getCounterData(id)); };
        const int before = counter()->getRealValue();
        layOut({"", "", std::string(".. .. ") + item});
        tapTile({2, 2});
        seconds(0.75);
        draw(std::string("MergeItems.Collect") + std::to_string(static_cast<int>(id)));
        // The treasure is still on its way, so the display has to show the old value.
        EXPECT_EQ(counter()->getDisplayValue(), before);
        until([&] { return counter()->getDisplayValue() == before + amount; }, "the counter");
        awaitRest();
        // No orderly end, so the gain survives only if it was saved by the tap itself.
        kill();
        startOnMap();
        EXPECT_EQ(counter()->getRealValue(), before + amount);
        EXPECT_EQ(land(), Rows{});
    }
}

// The chest gives three m2 and two *2. It frees its own tile, so two m2 fit on the land, and the
// third goes into a bubble with both *2. Two collected coins make room for m2 and *2, and the last
// *2 needs the sold filler.
TEST_F(MergeItems, AChestFillsTheFreeTilesAndItsBubbleGivesTheRestWhenThereIsRoom) {
    startOnMap();
    layOut({"G1 .. ## ## ##", kFull, kFull, kFull, "## ## ## c1 c1"});
    tapTile({0, 0});
    awaitRest();
    EXPECT_EQ(land().front(), "m2 m2 ## ## ##");
    // The count includes the bubble: two of these are on the land and one is in it.
    EXPECT_EQ(countOf("m2"), 3);
    EXPECT_EQ(countOf("*2"), 2);
    ASSERT_EQ(map()->getMapBubbleNodes().size(), 1u);
    // The reference keeps the node alive after it has left the map, so its parent can still be
    // asked for at the end.
    const RefPtr<MergeItemBubbleNode> bubble = map()->getMapBubbleNodes().front();
    seconds(0.5);
    tap(bubble);
    await("MergeLandPrompt.Full");

    // Each coin pays out and leaves its tile, which makes exactly two free places.
    for (const Tile coin : {Tile{3, 4}, Tile{4, 4}}) tapTile(coin);
    tap(bubble);
    awaitRest();
    EXPECT_EQ(land().back(), "## ## ## m2 *2");
    EXPECT_EQ(countOf("*2"), 2);

    // Four fillers of the third row go, more than enough for the one item left.
    for (int x = 0; x < 4; ++x) controller()->sellMergeItem(itemAt({x, 2})->getItem());
    tap(bubble);
    awaitRest();
    EXPECT_TRUE(mapData()->getMapBubbles().empty());
    until([&] { return !bubble->getParent(); }, "the bubble to burst");
}

// The ledger does the real check: it fails the test if a chest gives nothing or more than its
// configuration allows. Four tiles are free, one of them under the chest, so larger chests must
// also use a bubble.
TEST_F(MergeItems, NoChestGivesMoreThanItHolds) {
    prepare([] { user()->addRewards({Reward::create("30_10000"), Reward::create("31_10000")}, false); });
    startOnMap();
    for (const auto& [id, kind] : MergeCfg::current()->getAllMergeItemGroupCfgs()) {
        for (int level = 1; level <= kind->getMaxLevel(); ++level) {
            const auto chest = makeRef<MergeItem>(id, level);
            if (!chest->isBox()) continue;
            SCOPED_TRACE(std::to_string(static_cast<int>(id)) + "_" + std::to_string(level));
            layOut({".. .. ## ## ##", ".. .. ## ## ##", kFull, kFull, kFull});
            putDown(chest, {0, 0});
            MergeLedger* ledger = MergeLedger::attach(map());
            controller()->tryToBuyAndOpenBox(chest);
            awaitRest();
            // The history begins with the worth before the opening and grows with each change. Two
            // entries mean that the whole content came in a single step.
            EXPECT_EQ(ledger->close().size(), 2u);
        }
    }
}

// The price is 40. With 39 nothing happens; 50 more make 89, and one payment leaves 49. A second
// payment would be affordable, so the balance shows whether the second call charged again.
TEST_F(MergeItems, ALockedChestOpensOnlyForItsPriceAndOnlyOnce) {
    startOnMap();
    layOut({"L1"});
    // Held by reference, since the second call passes the chest after it has been opened and has
    // left the land.
    const RefPtr<MergeItem> chest = itemAt({0, 0})->getItem();
    MoneyData* money = user()->getMoneyData();
    money->init(39);
    controller()->tryToBuyAndOpenBox(chest);
    EXPECT_EQ(land(), Rows{"L1"});

    money->reward(50, true);
    controller()->tryToBuyAndOpenBox(chest);
    controller()->tryToBuyAndOpenBox(chest);
    EXPECT_EQ(reports("moneyChanged"), 1);
    const Rows opened = land();
    kill();
    startOnMap();
    EXPECT_EQ(user()->getMoneyData()->getRealValue(), 49);
    EXPECT_EQ(countOf("L1"), 0);
    // What came out must have been saved together with the payment, though the game was killed.
    EXPECT_EQ(land(), opened);
}

TEST_F(MergeItems, ASoldProducerLeavesWhatItHeld) {
    startOnMap();
    layOut({"h4"});
    itemAt({0, 0})->getProduceItem()->fillToFullStatus();
    // Computed before the sale, while the old balance is still there.
    const int expected = user()->getMoneyData()->getRealValue() + itemOf("h4")->getSellPrice();
    controller()->sellMergeItem(itemAt({0, 0})->getItem());
    awaitRest();
    EXPECT_EQ(countOf("h4"), 0);
    // The four y1 that a full h4 holds stay in play and are not sold with it.
    EXPECT_EQ(countOf("y1"), 4);
    until([&] { return user()->getMoneyData()->getDisplayValue() == expected; }, "the money");
}

TEST_F(MergeItems, TheBarsBubbleEmptiesOntoTheLand) {
    prepare([] { user()->addRewards({Reward::create(itemOf("s2"), 2), Reward::create(itemOf("t3"), 1)}, false); });
    startOnMap();
    // Clears the land, so all three items from the bubble find a place.
    layOut({});
    press(MainMenuItemType::MergeBubble);
    awaitRest();
    EXPECT_TRUE(mapData()->getBubbleData()->getMainBubble()->isEmpty());
    EXPECT_EQ(countOf("s2"), 2);
    EXPECT_EQ(countOf("t3"), 1);
}

TEST_F(MergeItems, ACaughtFlowerBecomesAMoneyTree) {
    prepare([] {
        mapData()->checkLandHealAndUnlock();
        mapData()->checkUnlockNextArea();
    });
    startOnMap();
    // Counts three levels, because the level of the new tree is drawn at random.
    const auto trees = [] { return countOf("T1") + countOf("T2") + countOf("T3"); };
    const int before = trees();
    stayAway(hours(3));
    until([] { return !map()->getFlyFlowerNodes().empty(); }, "a wave of flowers");
    const RefPtr<MergeFlyFlowerNode> flower = map()->getFlyFlowerNodes().front();
    // Gives the flower time to fly on before the map is centred on it.
    seconds(6);
    map()->scrollContainerPositionToCenter(flower->getPosition(), false);
    tap(flower);
    // The tree counts at once, while the catch is still being shown, as the next line confirms.
    EXPECT_EQ(trees(), before + 1);
    EXPECT_FALSE(isAtRest());
    awaitRest();
    until([&] { return !flower->getParent(); }, "the end of the flower");
    EXPECT_FALSE(MergeData::current()->getFlyData()->getFlyingFlowers().contains(flower->getFlyFlower()));
}

TEST_F(MergeItems, AMoneyTreeFromAFlowerGoesToWorkAtOnce) {
    // Only a land of this size has trees that make something, and few of them.
    prepare([] {
        while (mapData()->getMainActiveTilesNum() < 43) healSecondArea();
    });
    startOnMap();
    // A tree without a produce record is left out, so the count covers just trees that can make
    // something.
    const auto treesAtWork = [] {
        return std::ranges::count_if(garden()->getTilePage()->getAllItems(), [](const auto& entry) {
            const MergeItemProduce* record = entry.second->getProduceItem();
            return entry.second->getItemID() == MergeItemID::MoneyTree && record && record->isRunning();
        });
    };
    layOut({});
    stayAway(hours(3));
    until([] { return !map()->getFlyFlowerNodes().empty(); }, "a wave of flowers");
    // Brings the older trees up to date after the three hours. They are full then and do not run,
    // which leaves the new tree as the one that can be counted.
    map()->updateProduceItems();
    ASSERT_EQ(treesAtWork(), 0) << "the older trees are full";
    // Looks for a seed whose first draw gives a level other than 1.
    unsigned seed = 0;
    do randomEngine().seed(++seed);
    while (MergeFlyFlowerCfg::getFlyFlowerToMoneyTreeLevel() == 1);
    // The search has used up the draw, so the engine is set back for the tap to draw the same
    // level again.
    randomEngine().seed(seed);
    controller()->tapFlyFlower(map()->getFlyFlowerNodes().front());
    EXPECT_EQ(treesAtWork(), 1);
}

}
