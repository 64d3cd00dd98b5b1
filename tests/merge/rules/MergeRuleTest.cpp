/*
 * Plays merges on a running map and compares the land, the experience and the item counts with
 * what is expected. The constructor brings up the map for each test; table tests then go through
 * check, which lays out a land, drags one item and compares once all is at rest. Lands are written
 * in two-character pieces: .. is a free tile, -- is covered by a larger item, and a Tile is
 * {column, row}. Tests that act in the middle of a chain or look beyond the land call the steps
 * themselves.
 */
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "merge/rules/MergeController.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeAirshipNode.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "tests/merge/rules/MergeLedger.h"
#include "tests/support/home/MapTest.h"

namespace {

class MergeRule : public MapTest {
protected:
    struct Drop {
        const char* what;
        Rows before;
        Tile from;
        Tile to;
        Rows after;
        // While no tile heals, the bubble gets it all.
        int experience = 0;
    };

    MergeRule() {
        prepareOnMap();
        startOnMap();
    }

    // The rows share one map, so each brings a complete layout. The experience is compared per row
    // and is no running total: "six make two" expects 20 although the three rows before it earned
    // 10 each.
    void check(const std::vector<Drop>& drops) {
        for (const Drop& drop : drops) {
            SCOPED_TRACE(drop.what);
            layOut(drop.before);
            dragItem(drop.from, drop.to);
            awaitRest();
            EXPECT_EQ(land(), drop.after);
            EXPECT_EQ(mapData()->getExpBubble()->getExpNum(), drop.experience);
        }
    }
};

// Each new item earns 10. Five d1 give one d2 and leave 5 - 3 = 2; six give two d2 and so 20.
TEST_F(MergeRule, ThreeThatTouchBecomeOneOfTheNextLevel) {
    check({
        {"three", {"d1 d1 .. d1"}, {3, 0}, {1, 0}, {".. d2"}, 10},
        {"around a corner", {"d1 d1 .. d1", "d1"}, {3, 0}, {1, 0}, {"d1 d2"}, 10},
        {"five leave two, as near as can be", {"d1 d1 d1 d1", "", "", "d1"}, {0, 3}, {0, 0}, {"d2 d1 d1"}, 10},
        {"six make two", {"d1 d1 d1 d1 d1", "", "d1"}, {0, 2}, {0, 0}, {"d2 d2"}, 20},
        {"a neighbour from within the group", {"d1 d1 d1"}, {0, 0}, {1, 0}, {".. d2"}, 10},
    });
}

// Rows without an experience expect 0, so an unwanted merge shows there too. In "onto one" the
// dragged d1 takes {0, 0} and the one that lay there moves to {0, 1}.
TEST_F(MergeRule, AnythingLessOnlyMovesAndPushes) {
    check({
        {"onto a free tile", {"d1"}, {0, 0}, {2, 1}, {"", ".. .. d1"}},
        {"beside a pair", {"d1 d1 .. .. d1"}, {4, 0}, {2, 0}, {"d1 d1 d1"}},
        {"onto one", {"d1 .. d1"}, {2, 0}, {0, 0}, {"d1", "d1"}},
        {"corners do not join", {"d1 .. .. d1", ".. d1"}, {3, 0}, {0, 0}, {"d1", "d1 d1"}},
        {"another level", {"d2 d2 .. d1"}, {3, 0}, {0, 0}, {"d1 d2", "d2"}},
        {"another kind", {"t1 t1 .. d1"}, {3, 0}, {0, 0}, {"d1 t1", "t1"}},
        {"the best of their kind", {"d8 d8 .. d8"}, {3, 0}, {0, 0}, {"d8 d8", "d8"}},
        {"into the clouds: the last tile on the way", {".. .. d1"}, {2, 0}, {-2, 0}, {"d1"}},
    });
}

// Each link of a chain earns 10, with 3 more for the second and 5 more for the third. In "twice"
// the new d2 joins two d2, and the d3 from that joins two d3: 30 + 3 + 5 = 38.
TEST_F(MergeRule, ANewItemMergesAgainWhereItFindsItsLike) {
    check({
        {"once", {"d2 d2 d1 d1", "", "d1"}, {0, 2}, {2, 0}, {".. .. d3"}, 10 + 10 + 3},
        {"twice", {"d2 d2 d1 d1", ".. .. d3", "d1 .. d3"}, {0, 2}, {2, 0}, {".. .. d4"}, 30 + 3 + 5},
        {"not with one", {".. d2 d1 d1", "", "d1"}, {0, 2}, {2, 0}, {".. d2 d2"}, 10},
    });
}

// A D4 replaces one missing item, so two d3 are enough. Where three d3 lie already, it is not used
// up and moves aside to {1, 0}.
TEST_F(MergeRule, TheBestDiamondStandsInWhenItIsDropped) {
    check({
        {"for the third", {"d3 d3 .. D4"}, {3, 0}, {0, 0}, {"d4"}, 10},
        {"and stays when it is not needed", {"d3 d3 d3 .. D4"}, {4, 0}, {0, 0}, {"d4 D4"}, 10},
        {"but not when it lies there", {"d3 D4 .. d3"}, {3, 0}, {0, 0}, {"d3 D4", "d3"}},
        {"nor for a character", {"g1 g1 .. D4"}, {3, 0}, {0, 0}, {"D4 g1", "g1"}},
        {"a lesser one never does", {"d3 d3 .. D3"}, {3, 0}, {0, 0}, {"D3 d3", "d3"}},
    });
}

// An o6 covers two by two tiles and is written at the one with the lowest column and row. From {4,
// 4} it would reach over the edge, so it starts at {3, 3}.
TEST_F(MergeRule, LargerItemsMakeRoomForThemselves) {
    check({
        {"a result", {"o5 o5 .. .. o5"}, {4, 0}, {0, 0}, {"o6 --", "-- --"}, 10},
        {"away from the edge",
         {"o5", "", "", "", ".. .. .. o5 o5"},
         {0, 0},
         {4, 4},
         {"", "", "", ".. .. .. o6 --", ".. .. .. -- --"},
         10},
        {"a result pushes", {"o5 o5 .. .. o5", "t1"}, {4, 0}, {0, 0}, {"o6 --", "-- --", "t1"}, 10},
        {"three large ones",
         {"o6 -- o6 --", "-- -- -- --", "", "o6 --", "-- --"},
         {0, 3},
         {0, 0},
         {"o7 --", "-- --"},
         10},
        {"a large one that is moved pushes",
         {"o6 -- .. t1", "-- --"},
         {0, 0},
         {3, 0},
         {".. .. t1 o6 --", ".. .. .. -- --"}},
        {"and is pushed as a whole", {"o6 -- .. t1", "-- --"}, {3, 0}, {0, 0}, {"t1", "o6 --", "-- --"}},
    });
}

TEST_F(MergeRule, OnAFullLandWhatFindsNoTileGoesIntoABubble) {
    const std::string full = "## ## ## ## ##";
    layOut({"o5 o5 o5 o5 ##", full, full, full, "## ## ## ## o5"});
    dragItem({4, 4}, {0, 0});
    awaitRest();
    // The large oak and the two that stay need six tiles, where five have become free.
    EXPECT_EQ(land().front(), "o6 -- o5 o5 ##");
    // All of the 1 + 15 + 4 pieces must still exist, the one in the bubble included.
    EXPECT_EQ(countOf("##"), 20);
    ASSERT_EQ(mapData()->getMapBubbles().size(), 1u);
    EXPECT_TRUE(mapData()->getMapBubbles().front()->getBubbleItem(itemOf("##")));
}

TEST_F(MergeRule, ClearedProducersLetGoOfWhatTheyHoldAndTheNewOneStartsFull) {
    const std::string full = "## ## ## ## ##";
    // The three h4 free three tiles and the h5 takes one, so two of the four y1 find room on the
    // land.
    layOut({"h4 h4 ## ## h4", full, full, full, full});
    itemAt({0, 0})->getProduceItem()->fillToFullStatus();
    dragItem({4, 0}, {0, 0});
    awaitRest();
    // The honey pushes nothing aside.
    EXPECT_EQ(land(), (Rows{"h5 y1 ## ## y1", full, full, full, full}));
    EXPECT_EQ(countOf("y1"), 4);
    EXPECT_EQ(itemAt({0, 0})->getProduceItem()->getProducedNum(), 4);
}

TEST_F(MergeRule, WhatProducersMakeInTheMomentAChainTakesThemIsLetGoOnce) {
    // The new T2 on {0, 0} at once joins the two T2 below it, so one chain takes five producers.
    layOut({"T1 T1 .. .. T1", "T2 T2"});
    map()->updateProduceItems();
    stayAway(minutes(30));
    MergeLedger* ledger = MergeLedger::attach(map());
    dragItem({4, 0}, {0, 0});
    awaitRest();
    ledger->close();
    EXPECT_EQ(countOf("T3"), 1);
    EXPECT_EQ(countOf("m1"), 9);
}

TEST_F(MergeRule, AnItemInTheHandIsNeitherLostNorDoubledWhenAChainNeedsItsTile) {
    const std::string full = "## ## ## ## ##";
    const struct {
        Rows rows;
        const char* held;
    } kCases[] = {{{"o4 o4 .. .. o4", "o5", "o5"}, "t1"}, {{"o4 o4 o4 ## ##", "o5", "o5", full, full}, "o6"}};
    // The o4 become an o5 on {0, 0}, which joins the two o5 below it. The o6 from that covers {0,
    // 0} to {1, 1}, and {1, 1} belongs to the item in the hand.
    for (const auto& [rows, held] : kCases) {
        SCOPED_TRACE(held);
        const bool isLarge = held[0] == 'o';
        Rows before = rows;
        before[1] += isLarge ? " o6 -- ## ##" : " t1";
        before[2] += isLarge ? " -- -- ## ##" : "";
        layOut(before);
        const Tile hand = isLarge ? Tile{2, 2} : Tile{1, 1};
        dragItem({isLarge ? 2 : 4, 0}, {0, 0});
        // Nothing waits for rest before this: the item has to be in the hand before the chain
        // needs its tile.
        press(placeOf(hand));
        move(placeOf(hand) + Vec2(0, 6));
        seconds(2);
        move(placeOf({4, 4}));
        lift();
        awaitRest();
        EXPECT_EQ(itemAt({0, 0})->getItem()->getLevel(), 6);
        EXPECT_EQ(countOf(held), isLarge ? 2 : 1);
    }
}

TEST_F(MergeRule, WhatIsLeftOverIsOfFullSizeAlthoughItWasStillGrowingOutOfItsProducer) {
    const std::string full = "## ## ## ## ##";
    layOut({"h4", full, full, full, "## ## ## ## y1"});
    itemAt({0, 0})->getProduceItem()->fillToFullStatus();
    itemAt({0, 0})->updateDisplayProducedItems();
    seconds(1);
    // The tap lets four y1 out onto {1, 0} to {4, 0}. With the one dragged there they are five:
    // one y2 and two left over.
    tapTile({0, 0});
    press(placeOf({4, 4}));
    move(placeOf({4, 0}));
    // If the y1 had finished growing, the drop would prove nothing.
    ASSERT_LT(itemAt({3, 0})->getScale(), 1);
    lift();
    awaitRest();
    EXPECT_EQ(countOf("y2"), 1);
    EXPECT_EQ(countOf("y1"), 2);
}

// Nine d1 are enough where eight are not. Three d7 are enough because they make a d8, which has no
// next level.
TEST_F(MergeRule, CheersForNineAndForTheBestOfAKind) {
    const struct {
        const char* item;
        int count;
        bool incredible;
    } kCases[] = {{"d1", 8, false}, {"d1", 9, true}, {"d7", 3, true}, {"d7", 2, false}, {"c4", 3, false}};
    for (const auto& [item, count, incredible] : kCases) {
        const auto node = [text = item] { return MergeItemNode::create(itemOf(text), nullptr, false); };
        MergeMatchingGroup group(nullptr, node(), node());
        for (int i = 2; i < count; ++i) group.addMatchedItem(node());
        EXPECT_EQ(group.isIncredibleMerge(), incredible) << count << " of " << item;
    }
}

TEST_F(MergeRule, ADiscoveryEntersTheBookAndAUsedDiamondCallsOneAirship) {
    MergeBookData* book = MergeData::current()->getBookData();
    // The t7 can only come from the second drag, in which a D4 stands in for the third t6.
    layOut({"t6 t6 .. D4", "", "", "", "s2 s2 .. D4"});
    EXPECT_TRUE(book->isNewItem(itemOf("t7")));
    dragItem({3, 4}, {0, 4});
    seconds(0.35);
    draw("MergeRule.Light");
    awaitRest();
    dragItem({3, 0}, {0, 0});
    awaitRest();
    EXPECT_FALSE(book->isNewItem(itemOf("t7")));
    ASSERT_EQ(map()->getAirshipNodes().size(), 1u);
    EXPECT_EQ(map()->getAirshipNodes().front()->getShipType(), MergeAirship::ShipType::Diamond);
}

}
