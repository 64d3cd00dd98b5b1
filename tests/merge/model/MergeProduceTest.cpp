/*
 * Checks what producers make as time passes, for items on a land and for built slots. The first
 * update after a producer appears starts its period, and later updates add what the time since
 * then allows, up to the producer's own limit and a cap shared by its kind of product. Time comes
 * from the server, so a restart needs a new answer before production goes on. The building cases
 * reuse this with a configuration of their own and also follow which slots open, and what is
 * saved.
 */
#include "merge/model/StarData.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/produce/MergeMapProduce.h"
#include "tests/merge/model/MergeTest.h"

namespace {

constexpr MergeItemID kHoney = MergeItemID::Honey;

class MergeProduceTest : public MergeTest {
protected:
    // Without an answer from the server no production would start.
    MergeProduceTest() { clock.fetchServerTime(); }

    static MergeMapProduce* production() { return map()->getMapProduce(); }
    static MergeItemProduce* hive(int x) { return page()->getActiveMergeItem(x, 0)->getProduceItem(); }
    static MergeLandBuildData* building() { return map()->getFirstLandBuildData(); }

    // Answers how many producers have made something.
    static std::size_t update() {
        // Called for its effect: the page has to be loaded for its producers to take part.
        page();
        RefVector<MergeItem> items;
        RefVector<MergeBuildSlotData> slots;
        production()->updateProduceItems(items, slots);
        return items.size() + slots.size();
    }
    std::size_t updateAfter(double time) {
        clock.pass(time);
        return update();
    }
    // Meaningful only while something is running; with nothing to wait for, the date is -1.
    double timeToNext() { return production()->getNextProduceDate() - clock.getServerSeconds(); }
};

TEST_F(MergeProduceTest, MakesOneBatchAPeriodAndKeepsTheTimeLeftOver) {
    put(kBeehive, 1, 0, 0);
    // Placing the hive does not start it. The update that follows does, and therefore makes
    // nothing yet.
    EXPECT_EQ(production()->getNextProduceDate(), -1);
    EXPECT_EQ(update(), 0u);
    EXPECT_EQ(timeToNext(), minutes(10));
    EXPECT_EQ(updateAfter(minutes(10) - 1), 0u);
    // Together 35 minutes have passed: three periods of ten are used, and the five minutes left
    // over shorten the wait for the next.
    EXPECT_EQ(updateAfter(minutes(25) + 1), 1u);
    EXPECT_EQ(hive(0)->getProducedNum(), 3);
    EXPECT_EQ(timeToNext(), minutes(5));
}

TEST_F(MergeProduceTest, StopsWhenFullAndGoesOnOnlyAfterATap) {
    put(kBeehive, 1, 0, 0);
    update();
    updateAfter(days(1));
    // A day holds 144 periods, but the hive stops at its limit of 5.
    EXPECT_EQ(hive(0)->getProducedNum(), 5);
    EXPECT_EQ(production()->getNextProduceDate(), -1);

    // Takes more than the hive holds, which must leave zero and not a negative number.
    hive(0)->clearProducedNum(7);
    updateAfter(days(1));
    EXPECT_FALSE(hive(0)->isRunning()) << "Still marked as full";
    production()->clearAllItemsFullCache(kHoney);
    update();
    EXPECT_EQ(hive(0)->getProducedNum(), 0);
    // The day spent under the full mark is not made up for; the period starts anew.
    EXPECT_EQ(timeToNext(), minutes(10));
}

TEST_F(MergeProduceTest, GoesByTheServerThroughTheNightWhateverTheDeviceSays) {
    clock.passUntil("2025-03-12 23:45");
    put(kBeehive, 1, 0, 0);
    update();
    // Three days on the device's clock alone must not count as time passed.
    clock.setWallSeconds(clock.getWallSeconds() + days(3));
    EXPECT_EQ(update(), 0u);
    // The server's time does not survive this, so the updates below make nothing until it is
    // fetched.
    restart();

    clock.pass(minutes(31));
    EXPECT_EQ(update(), 0u) << "No server has answered yet";
    EXPECT_EQ(production()->getNextProduceDate(), -1);
    clock.setWallSeconds(clock.getWallSeconds() - days(9));
    clock.fetchServerTime();
    // The 31 minutes across midnight give three items, although the device's clock now stands days
    // in the past.
    EXPECT_EQ(update(), 1u);
    restart();
    EXPECT_EQ(hive(0)->getProducedNum(), 3);
}

TEST_F(MergeProduceTest, UsesUpAWholePeriodForPartOfABatch) {
    put(kBeehive, 2, 0, 0);
    update();
    const double start = hive(0)->getStartDate();
    clock.pass(minutes(30));
    EXPECT_EQ(hive(0)->produceItems(0), 0);
    EXPECT_EQ(hive(0)->produceItems(4), 4);
    // The four items move the start by 20 of the 30 minutes. The rest of the time is kept, and one
    // more item can come from it.
    EXPECT_EQ(hive(0)->getStartDate(), start + minutes(20));
    EXPECT_EQ(hive(0)->getReadyToProduceNum(), 1);
}

TEST_F(MergeProduceTest, SharesTheLastOfACapAmongThoseWhoWaitedLongest) {
    // Limits honey, kind 15, to five pieces over all producers together.
    setSection("6", R"({"15":5})");
    put(kBeehive, 1, 1, 0);
    update();
    put(kBeehive, 2, 0, 0);
    // Each update starts the hive placed before it, so the hives at 1, 0 and 2 start a minute
    // apart in that order.
    updateAfter(60);
    put(kBeehive, 1, 2, 0);
    updateAfter(60);

    EXPECT_EQ(updateAfter(minutes(40)), 3u);
    // Listed by their start. Each gives one batch, and the hive of level 2 makes three at a time:
    // 1 + 3 + 1 reaches the cap of 5.
    EXPECT_EQ((std::vector{hive(1)->getProducedNum(), hive(0)->getProducedNum(), hive(2)->getProducedNum()}),
              (std::vector{1, 3, 1}));
    EXPECT_TRUE(production()->isGlobalFull(kHoney));
    EXPECT_EQ(production()->getNextProduceDate(), -1);

    hive(0)->clearAllProducedNum();
    EXPECT_EQ(production()->getGlobalRemainNum(kHoney), 0) << "Still marked as capped";
    // Taking the honey does not lift the mark by itself. Whoever takes it has to clear the mark,
    // or the producers stay stopped.
    production()->clearGlobalFullCache(kHoney);
    // This update only starts the hives again, so the five hours before it give nothing.
    EXPECT_EQ(updateAfter(hours(5)), 0u) << "The time at the cap does not count";
    EXPECT_EQ(production()->getGlobalRemainNum(kHoney), 3);
}

TEST_F(MergeProduceTest, GivesASingleProducerAllThatTheCapAllows) {
    setSection("6", R"({"15":2})");
    put(kBeehive, 1, 0, 0);
    update();
    // Four periods have passed, but the cap leaves room for two pieces. The hive then stops,
    // although it is below its own limit of 5.
    EXPECT_EQ(updateAfter(minutes(40)), 1u);
    EXPECT_EQ(hive(0)->getProducedNum(), 2);
    EXPECT_FALSE(hive(0)->isRunning());
}

TEST_F(MergeProduceTest, FollowsAProducerThatMovesOrLeaves) {
    MergeItem* moving = put(kBeehive, 1, 0, 0);
    moving->getProduceItem()->fillToFullStatus();
    page()->removeActiveItem(moving);
    // The shared count must drop with the producer and rise again with it, or the cap would count
    // honey that is no longer on the land.
    EXPECT_EQ(production()->getGlobalProducedNum(kHoney), 0);
    page()->addActiveItem(moving, page()->getMergeTile(3, 3));
    EXPECT_EQ(production()->getGlobalProducedNum(kHoney), 5);
}

TEST_F(MergeProduceTest, TakesAPeriodOfNothingForAMinute) {
    setSection("5", R"([{"ID":1,"Reward":"15_1_1","T":0,"Max":5}])");
    put(kBeehive, 1, 0, 0);
    update();
    // With a period of 0 taken as 60 seconds, 150 seconds give two pieces and no division by zero.
    updateAfter(150);
    EXPECT_EQ(hive(0)->getProducedNum(), 2);
}

class MergeBuildingTest : public MergeProduceTest {
protected:
    using Status = MergeBuildSlotData::Status;

    MergeBuildingTest() {
        // Slot 1 waits for nothing, 2 and 3 wait for slot 1, and 4 with a PreID of -1 stands built
        // from the start. Slots 1 and 4 both produce, which lets the cases compare a slot built in
        // play with one that was there before.
        configure("Merge/Build/Map1.bin", R"({"Lands":[
            {"ID":1,"Hammer":"27,0","Skins":[{"ID":0,"Locked":true},{"ID":3,"Locked":true},{"ID":5}],"Slots":[
                {"ID":1,"Price":40,"Produce":1,"Hammer":"0,27"},{"ID":2,"PreID":1,"RenovateTiles":1},{"ID":3,"PreID":1},
                {"ID":4,"PreID":-1,"Produce":1}]},
            {"ID":101,"Slots":[{"ID":1}]}]})");
    }

    static std::vector<Status> statuses() {
        std::vector<Status> all;
        for (int slotID : {1, 2, 3, 4}) all.push_back(building()->getSlotData(slotID)->getStatus());
        return all;
    }
    static void build(int slotID) { building()->activeSlotData(building()->getSlotData(slotID)); }
};

TEST_F(MergeBuildingTest, OpensTheSlotsThatWaitedForABuiltOne) {
    EXPECT_EQ(statuses(), (std::vector{Status::Current, Status::Locked, Status::Locked, Status::Built}));
    // The current slot's own hammer goes before that of the land. Slots 2 and 3 have none, so the
    // land's is used once they are current.
    EXPECT_EQ(building()->getCurrentHammerPos(), Vec2(0, 8));
    merge()->getStarData()->reward(30, true);
    EXPECT_EQ(building()->getCurrentSlotData()->getProgressPercent(), 75);
    merge()->getStarData()->reward(30, true);
    // Sixty stars for a price of 40 would be 150 percent; the progress stops at 100.
    EXPECT_EQ(building()->getCurrentSlotData()->getProgressPercent(), 100);

    build(1);
    restart();
    EXPECT_EQ(statuses(), (std::vector{Status::Built, Status::Current, Status::Current, Status::Built}));
    EXPECT_EQ(building()->getCurrentHammerPos(), Vec2(8, 0));
    // The old tiles stay until slot 2, the one with RenovateTiles, is built. Land 101 has no such
    // slot and never shows them.
    EXPECT_TRUE(map()->isDisplayOldTile(1));
    EXPECT_FALSE(map()->isDisplayOldTile(101));

    build(2);
    EXPECT_FALSE(map()->isDisplayOldTile(1));
    EXPECT_FALSE(building()->isAllSlotComplete());
    build(3);
    EXPECT_TRUE(building()->isAllSlotComplete());
    EXPECT_FALSE(building()->getCurrentSlotData());
}

TEST_F(MergeBuildingTest, StartsASlotFullUnlessItStoodThereFromTheStart) {
    build(1);
    restart();
    clock.fetchServerTime();
    // Slot 1 was built in play and begins with its full 5, while slot 4 adds nothing yet.
    EXPECT_EQ(production()->getGlobalProducedNum(kHoney), 5);
    update();
    // One producer reports, since slot 1 is full and only slot 4 has room.
    EXPECT_EQ(updateAfter(minutes(10)), 1u);
    EXPECT_EQ(building()->getSlotData(4)->getProduceItem()->getProducedNum(), 1);
}

TEST_F(MergeBuildingTest, SavesNeitherLockedSlotsNorTheBuildingsOfLandsForSale) {
    MergeLandBuildData* sold = map()->getLandBuildData(101);
    sold->activeSlotData(sold->getCurrentSlotData());
    // The first skin that is not locked is selected, although it comes last in the list.
    EXPECT_EQ(building()->getSelectedSkin()->getSkinID(), 5);
    EXPECT_FALSE(building()->getOldSkin()->isLocked());
    EXPECT_TRUE(building()->getSkinData(3)->isLocked());
    // Slot 1 is current and slot 4 is built; the two locked ones do not count.
    EXPECT_EQ(building()->getUnlockSlotNum(), 2);
    restart();
    // Slots 2 and 3 are absent, and so is land 101, although its slot was activated above.
    EXPECT_EQ(readSave("mergemap1.bin"),
              R"({"1":1,"3":[)" + coded(R"({"0":1,"2":[5],"3":[{"0":1,"1":1},{"0":4,"1":2,"2":true,"3":{"0":1}}]})") +
                  "]}");
    EXPECT_FALSE(map()->getLandBuildData(101)->isSlotActive(1));
}

}
