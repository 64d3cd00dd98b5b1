/*
 * Checks the bubbles that store items and experience on the map, and the airships that offer an
 * item for a limited time. The tests change them through bubbles() and main(), often restart the
 * game, and compare what is left. amountOf() measures a kind in items of level 1, where each level
 * is worth three of the one below, so it covers stacks of different levels and bubbles lying on
 * the map alike. Airships additionally depend on the clock and on earlier purchases.
 */
#include "app/purchase/IAPManager.h"
#include "data/offers/PayData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/bubbles/MergeHealExp.h"
#include "merge/model/produce/MergeItemProduce.h"
#include "tests/merge/model/MergeTest.h"

#include <set>

namespace {

using Ship = MergeAirship::ShipType;

class MergeBubbleTest : public MergeTest {
protected:
    static MergeBubbleData* bubbles() { return map()->getBubbleData(); }
    static MergeBubble* main() { return bubbles()->getMainBubble(); }
    static int amountOf(MergeItemID id) { return bubbles()->getItemGroupNum(id)->getTotalNumOfInitLevel(); }
    static MergeAirship* call(Ship type, MergeItemID id, int level) {
        return bubbles()->createAirship(type, cfgOf(id, level), {});
    }
};

TEST_F(MergeBubbleTest, StacksEqualItemsAndKeepsCountOfThem) {
    main()->addItem(item(kDaisy), 2);
    main()->addItem(item(kDaisy, 3), 1);
    main()->addItem(item(kDaisy), 1);
    // An item without an id must leave no stack behind.
    main()->addItem(item(MergeItemID::None), 1);
    MergeBubble* lying = makeValue<MergeBubble>(item(kDaisy, 2));
    map()->addMapBubbleItem(lying, true);
    // Adding the same bubble again must not count it twice. The sum is 3 of level 1, one of level
    // 3 worth 9 and this one of level 2 worth 3, together 15.
    map()->addMapBubbleItem(lying, true);
    EXPECT_EQ(main()->getItems().size(), 2u);
    EXPECT_EQ(amountOf(kDaisy), 15);
    restart();

    EXPECT_EQ(amountOf(kDaisy), 15);
    // Index 1 is the stack of level 3, as stacks keep the order in which they were first added.
    // Without it and two of level 1, one item and the lying bubble remain: 1 + 3 = 4.
    main()->removeItem(main()->getItem(1), 1);
    main()->removeItems({item(kDaisy), item(kDaisy)});
    EXPECT_EQ(main()->getItems().size(), 1u);
    EXPECT_EQ(main()->getItem(0)->getNum(), 1);
    EXPECT_EQ(amountOf(kDaisy), 4);
}

TEST_F(MergeBubbleTest, ShowsItsItemsInTurn) {
    for (int level : {1, 2, 3}) main()->addItem(item(kDaisy, level), 1);
    std::vector<int> shown;
    // The item is noted before the index moves on, so the fourth round shows the first item again
    // and leaves the index at 1.
    for (int i = 0; i < 4; ++i, main()->enterNextDisplayIndex()) shown.push_back(main()->getDisplayItem()->getLevel());
    EXPECT_EQ(shown, (std::vector{1, 2, 3, 1}));
    // With three items, 3 is out of range and leaves the index as it was. In contrast, -1 is
    // accepted and shows nothing until a restart begins at 0 again.
    main()->enterDisplayIndex(3);
    EXPECT_EQ(main()->getDisplayIndex(), 1);
    main()->enterDisplayIndex(-1);
    EXPECT_FALSE(main()->getDisplayItem());
    restart();
    EXPECT_EQ(main()->getDisplayIndex(), 0);
}

TEST_F(MergeBubbleTest, TakesWhatAProducerHolds) {
    MergeItem* hive = item(kBeehive);
    hive->getProduceItem()->fillToFullStatus();
    main()->addProducedItemFromMergeItem(hive);
    // A daisy produces nothing, so this call must change nothing.
    main()->addProducedItemFromMergeItem(item(kDaisy));
    EXPECT_EQ(amountOf(MergeItemID::Honey), 5);
    EXPECT_TRUE(hive->getProduceItem()->isEmpty());
}

TEST_F(MergeBubbleTest, HandsOutNoMoreExperienceThanItHasInAFewSprites) {
    map()->getExpBubble()->addExpNum(30);
    // A negative request yields 0 and takes nothing away, as the 25 left after the next call show.
    EXPECT_EQ(map()->getExpBubble()->takeOutExpNum(-1), 0);
    EXPECT_EQ(map()->getExpBubble()->takeOutExpNum(5), 5);
    EXPECT_EQ(map()->getExpBubble()->takeOutExpNum(50), 25);

    MergeHealExp flight(MergeHealExp::SourceType::ExpBubble, MergeHealExp::GoalType::Tile, 25);
    // The number of sprites is 25 divided by the share of each, rounded down and kept between 1
    // and 10: 25 / 10 gives 2, 25 / 100 is raised to 1 and 25 / 1 is lowered to 10. A share of 0
    // also ends at 10.
    for (auto [each, sprites] : {std::pair{0, 10}, {1, 10}, {10, 2}, {100, 1}}) {
        flight.setExpNumPerSprite(each);
        EXPECT_EQ(flight.getTotalSpriteNum(), sprites);
    }
    // A flight between two given ends, here null, is not held to ten sprites.
    EXPECT_EQ(MergeHealExp(nullptr, nullptr, 25).getTotalSpriteNum(), 25);
}

TEST_F(MergeBubbleTest, CallsShipsByTheLevelThatWasMerged) {
    // A letter for each level: none, money, coins, diamonds, or diamonds by chance.
    const struct {
        MergeItemID id;
        bool usedDiamond;
        std::string_view ships;
    } cases[] = {
        {kDaisy, false, "....MCCD."}, {kDaisy, true, "????MDDD."}, {kCrystal, false, "...MCC."}, {kHen, false, "..MCC"},
        {kHen, true, "??MDC"},        {kBeehive, false, "..."},    {kBeehive, true, "??."},
    };
    for (const auto& each : cases) {
        std::string ships;
        // cfgOf() returns null above the highest level, which ends the loop, so the length of the
        // text also checks the number of levels.
        for (int level = 1; cfgOf(each.id, level); ++level) {
            std::set<Ship> seen;
            for (int i = 0; i < 60; ++i)
                seen.insert(MergeAirship::getShipType(cfgOf(each.id, level), each.usedDiamond));
            // A ship by chance shows itself by both outcomes occurring within 60 draws. Otherwise
            // the type serves as an index into the letters, which relies on None, Money, Coin and
            // Diamond being 0 to 3.
            ships += seen == std::set{Ship::None, Ship::Diamond} ? '?' : ".MCD"[static_cast<int>(*seen.rbegin())];
        }
        EXPECT_EQ(ships, each.ships);
    }
}

TEST_F(MergeBubbleTest, OffersAShipForAnHourEvenIfTheClockIsSetBack) {
    EXPECT_EQ(call(Ship::Money, kDaisy, 5)->getPrice(), 125);
    clock.pass(minutes(30));
    EXPECT_EQ(call(Ship::Coin, kDaisy, 7)->getPrice(), 87);
    restart();
    EXPECT_EQ(bubbles()->getMapAirships()[0]->getLeftTime(), minutes(30));
    // The ship was called for level 7 but is found for level 6: kind and type decide, not the
    // level.
    EXPECT_TRUE(bubbles()->isExistAirship(cfgOf(kDaisy, 6), Ship::Coin));
    EXPECT_FALSE(bubbles()->isExistAirship(cfgOf(kHen, 4), Ship::Coin));

    clock.pass(minutes(31));
    // The money ship is now 61 minutes old. It no longer counts as existing even before the update
    // removes it from the list.
    EXPECT_FALSE(bubbles()->isExistAirship(cfgOf(kDaisy, 5), Ship::Money));
    bubbles()->updateMapAirships();
    ASSERT_EQ(bubbles()->getMapAirships().size(), 1u);

    clock.setWallSeconds(clock.getWallSeconds() - days(2));
    // By the clock the remaining ship now starts two days ahead. Its time left is held to one
    // hour, so it still expires an hour later instead of staying for days.
    EXPECT_EQ(bubbles()->getMapAirships()[0]->getLeftTime(), hours(1));
    restart();
    clock.pass(hours(1) + 1);
    EXPECT_TRUE(bubbles()->getMapAirships()[0]->isExpired());
}

TEST_F(MergeBubbleTest, SellsMoreDiamondsToThoseWhoHavePaidMore) {
    configureSection("iap", R"([{"ID":311,"ProductID":"a","PriceUSD":1},{"ID":952,"ProductID":"b","PriceUSD":2},
                                {"ID":953,"ProductID":"c","PriceUSD":5},{"ID":954,"ProductID":"d","PriceUSD":9}])");
    // Each call adds another ship, so three of them are on the map by the end, with one, two and
    // three diamonds.
    const auto offer = [] { return call(Ship::Diamond, kDaisy, 8); };
    EXPECT_EQ(offer()->getRewardNum(), 1);
    user()->getPayData()->completeTransaction(purchase(311));
    EXPECT_EQ(offer()->getRewardNum(), 2);
    user()->getPayData()->completeTransaction(purchase(953));
    EXPECT_EQ(offer()->getRewardNum(), 3);
    restart();

    // Completing the purchase through the bubbles removes the ship with that product. The earlier
    // purchases went to the pay data alone and left the ships in place.
    bubbles()->completeTransaction(purchase(953));
    bubbles()->updateMapAirships();
    const RefVector<MergeAirship> left = bubbles()->getMapAirships();
    ASSERT_EQ(left.size(), 2u);
    EXPECT_EQ(left[0]->getProductID(), 952);
    EXPECT_EQ(left[1]->getProduct()->getID(), 954);
    EXPECT_TRUE(left[0]->getMergeItem()->isDiamondMaxLevel());
}

}
