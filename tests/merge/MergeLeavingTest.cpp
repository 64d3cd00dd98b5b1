// The player leaves the merge map, or the game is ended, at an awkward moment.

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/MoneyData.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "home/scene/map/MainMapLayer.h"
#include "level/success/LevelSuccessAlert.h"
#include "merge/dialogs/offers/MergeAirShipAlert.h"
#include "merge/dialogs/rewards/MergeNormalRewardAlert.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/store/MergeStoreAlert.h"
#include "merge/store/cards/MergeStoreCard.h"
#include "merge/store/cards/MergeStoreCardButton.h"
#include "merge/store/chest/MergeChestButton.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "puzzle/model/play/GameData.h"
#include "tests/merge/dialogs/MergeSamples.h"
#include "tests/support/Existing.h"
#include "tests/support/board/Bot.h"
#include "tests/support/home/MapTest.h"
#include "tests/support/home/PlayerSteps.h"
#include "tests/support/phone/Disk.h"
#include "ui/places/Places.h"

namespace {

// Each test begins on a map with nothing laid out. The helpers add bubbles, airships and rewards
// where a test needs them.
class MergeLeaving : public MapTest {
protected:
    MergeLeaving() {
        prepareOnMap();
        startOnMap();
        layOut({});
    }

    // Gives null for a reward whose counter is not a ValueData. The check below does not expect
    // that, so pass only rewards with such a counter.
    static ValueData* counterOf(const Reward* reward) {
        return dynamic_cast<ValueData*>(user()->getCounterData(reward->getID()));
    }
    // A counter waits when the real amount has been granted but the shown one has not caught up
    // yet.
    static bool waits(const Reward* reward) {
        return counterOf(reward)->getDisplayValue() != counterOf(reward)->getRealValue();
    }

    static RefVector<Reward> grantAndShowAllCounters() {
        const RefVector<Reward> rewards{Reward::create("30_100"), Reward::create("31_50"), Reward::create("32_4"),
                                        Reward::create("33_3"), Reward::create("34_2")};
        // The real amounts are granted here, before the dialog opens. What the dialog and its
        // flying pictures still have to do is bring the shown amounts up to them.
        user()->addRewards(rewards, true);
        MergeNormalRewardAlert* alert = MergeNormalRewardAlert::create(rewards);
        alert->showInNode(home());
        return rewards;
    }

    static MergeItemBubbleNode* addBubble(const std::string& item, Tile over) {
        auto* bubble = makeValue<MergeBubble>(itemOf(item));
        // The bubble goes into the map data as well as onto the map, so that a save includes it.
        mapData()->addMapBubbleItem(bubble, false);
        MergeItemBubbleNode* node = map()->createMapBubble(bubble);
        node->setPosition(map()->convertToContainerNodeSpace(placeOf(over)));
        return node;
    }

    static void addAirship(Tile over) {
        MergeAirship* ship = mapData()->getBubbleData()->createAirship(MergeAirship::ShipType::Money,
                                                                       itemOf("d5")->getMergeItemCfg(), {});
        map()->createAirship(ship, true)->setPosition(map()->convertToContainerNodeSpace(placeOf(over)));
    }

    // All that a kill in the middle of what the deed saves could leave.
    static std::set<Disk::Saves> killsDuring(const std::function<void()>& deed) {
        // Everything older is written out before the recording starts, so the recorded states
        // differ only by what the deed itself saves.
        DataManager::saveUserData();
        DataManager::awaitDisk();
        Disk disk(Disk::End::Kill);
        disk.setStandingStill(true);
        deed();
        // The states come as a set, so equal ones are tried only once.
        return disk.takeCuts();
    }

    void leaveMap() {
        // Replaces the whole scene at once, without first closing dialogs or waiting for pictures
        // in flight.
        Director::sharedInstance()->replaceScene(Scene::create());
        frames(3);
    }
};

TEST_F(MergeLeaving, EveryCounterOfARewardDialogCatchesUp) {
    const RefVector<Reward> rewards = grantAndShowAllCounters();
    seconds(1);
    pressBack();
    awaitGone<MergeNormalRewardAlert>();
    // The number of the reward is printed, as it alone tells which of the five counters is stuck.
    for (const Reward* reward : rewards) EXPECT_FALSE(waits(reward)) << static_cast<int>(reward->getID());
}

TEST_F(MergeLeaving, NoCounterWaitsForWhatWasStillFlying) {
    RefVector<Reward> rewards = grantAndShowAllCounters();
    seconds(1);
    pressBack();
    // As a mission pays.
    rewards.append(Reward::create("31_20"));
    // Adds to the same counter as the 31_50 above, which now waits for two amounts.
    user()->addReward(rewards.back(), true);
    existing(find<MergeRewardLayer>())->playMergeTaskMoneyCollectAnimation({}, rewards.back());
    frames(10);
    // Ten frames are too few for anything to land. If a counter had caught up by now, leaving the
    // map would no longer be what is tested.
    EXPECT_TRUE(std::ranges::all_of(rewards, waits));

    leaveMap();
    for (const Reward* reward : rewards) EXPECT_FALSE(waits(reward)) << static_cast<int>(reward->getID());
}

// The bubbles and each land have a file of their own.
TEST_F(MergeLeaving, WhatHasLeftABubbleIsNeitherLostNorDoubledByAnySave) {
    const struct {
        const char* what;
        std::function<void()> deed;
        // An item that must be there exactly once after the restart, or null if the deed brings
        // none.
        const char* gain;
        // Airships after the restart. One is there before the deed, so 0 means that it left and 2
        // that another came.
        std::size_t ships;
    } kSaves[] = {
        {"a cargo is bought",
         [this] {
             tap(map()->getAirshipNodes().front());
             tap("Button38.webp");
             await<MergeNormalRewardAlert>();
             seconds(1);
         },
         "d5", 0},
        {"an airship leaves", [] { map()->removeAirship(map()->getAirshipNodes().front()); }, nullptr, 0},
        {"an airship comes",
         [this] {
             // The D4 is dropped on one of two s6 and serves as the third, so the merge gives one
             // s7. It also brings the second airship.
             dragItem({4, 0}, {2, 0});
             until([] { return map()->getAirshipNodes().size() == 2; }, "the second airship");
         },
         "s7", 2},
        {"an area opens", [this] { tapAt(map()->getNextAreaLockWorldPosition()); }, nullptr, 1},
    };
    for (const auto& [what, deed, gain, ships] : kSaves) {
        SCOPED_TRACE(what);
        // Each deed gets a player of its own, so nothing carries over from the one before.
        startOver();
        prepareOnMap(9, [] { user()->addReward(Reward::create("31_100000"), false); });
        startOnMap();
        layOut({".. .. s6 s6 D4"});
        MergeItemBubbleNode* bubble = addBubble("t6", {0, 2});
        addAirship({4, 4});
        // In this save t6 is still in its bubble. The tap below moves it to the land. If a later
        // save wrote only one of the two files, t6 would be there twice after the restart, or not
        // at all.
        DataManager::saveUserData();
        seconds(1);
        tap(bubble);
        awaitRest();

        deed();
        // The game is killed rather than quit, so the restart finds only what the deed has caused
        // to be saved.
        kill();
        startOnMap();
        EXPECT_EQ(countOf("t6"), 1);
        EXPECT_TRUE(mapData()->getMapBubbles().empty());
        // Without a gain this compares 1 with 1 and passes.
        EXPECT_EQ(gain ? countOf(gain) : 1, 1);
        EXPECT_EQ(map()->getAirshipNodes().size(), ships);
    }
}

// What is paid, and what comes for it, are in different files.
TEST_F(MergeLeaving, AGameThatIsKilledWhileItSavesHasTakenNoPriceWithoutItsGoods) {
    // These ask for the player and the map anew on each call, because every restart below loads
    // them again.
    const auto money = [] { return user()->getMoneyData()->getRealValue(); };
    const auto stars = [] { return MergeData::current()->getStarData()->getRealValue(); };
    const auto firstBuilding = [] { return mapData()->getFirstLandBuildData()->getSlotData(1); };
    const struct {
        const char* what;
        // The amount that the purchase is paid from: money, or stars for a building.
        std::function<int()> purse;
        std::function<void()> buy;
        // Asked after a restart, to see whether the goods were saved.
        std::function<bool()> isReceived;
    } kPurchases[] = {
        {"a cargo", money,
         [this] {
             addAirship({4, 4});
             seconds(1);
             tap(map()->getAirshipNodes().front());
             tap("Button38.webp");
             await<MergeNormalRewardAlert>();
         },
         [] { return countOf("d5") > 0; }},
        {"what is in a chest", money,
         [this] {
             // The chest is the L1 laid out in the corner. Its content counts as received once the
             // L1 is gone.
             tapTile({0, 0});
             tap<MergeChestButton>();
             awaitGone<MergeChestAlert>();
         },
         [] { return countOf("L1") == 0; }},
        {"an item of the store", money,
         [this] {
             press(MainMenuItemType::MergeStore);
             await<MergeStoreAlert>();
             seconds(0.2);
             tap("MergeShop/TypeItem_Item.png");
             for (MergeStoreCard* card : onScreen::all<MergeStoreCard>()) {
                 // One purchase is enough, so the deed ends with the first card of the normal
                 // type. What it buys arrives in the main bubble.
                 if (card->getMergeStoreItem()->getType() == MergeStoreItemType::Normal) return tap(card->getButton());
             }
         },
         [] { return !mapData()->getBubbleData()->getMainBubble()->isEmpty(); }},
        {"a building", stars,
         [this] {
             const MergeBuildHammerNode* hammer = map()->getAllBuildHammers().front();
             map()->scrollContainerPositionToCenter(
                 map()->convertToContainerNodeSpace(hammer->getHammerWorldPosition()), false);
             // The position is read again, because scrolling has moved the hammer on the screen.
             tapAt(hammer->getHammerWorldPosition());
             seconds(1);
             tap("Common.Build");
         },
         [&] { return firstBuilding()->isBuilt(); }},
    };
    for (const auto& [what, purse, buy, isReceived] : kPurchases) {
        SCOPED_TRACE(what);
        startOver();
        // Enough of both currencies for any of the four purchases.
        prepareOnMap(100, [] {
            user()->addReward(Reward::create("31_100000"), false);
            user()->addReward(Reward::create("32_50"), false);
        });
        startOnMap();
        layOut({"L1"});
        const int before = purse();
        const std::set<Disk::Saves> kills = killsDuring(buy);
        // Shows that something was bought at all. It has to come before the loop, which puts back
        // older states of the purse.
        ASSERT_LT(purse(), before);
        for (const Disk::Saves& end : kills) {
            kill();
            // The order matters: the game has to be gone before its files are replaced, and they
            // must be in place before it starts and reads them.
            Disk::restore(end);
            startOnMap();
            // Either the price is still there or the goods have arrived. A state with both is
            // accepted, as the player has lost nothing.
            EXPECT_TRUE(purse() == before || isReceived()) << "It cost " << before - purse();
        }
    }
}

TEST_F(MergeLeaving, AWinThatIsSavedHasItsLevelBox) {
    const auto boxes = [] { return MergeData::current()->getLevelBoxData()->getBoxReal(); };
    const int level = user()->getUnlockedLevelID();
    const int before = boxes();
    Bot bot(*this);
    bot.open(progress::playWithEvents());
    // Records every state from the winning play up to the success dialog.
    const std::set<Disk::Saves> kills = killsDuring([&] {
        bot.winQuickly();
        await<LevelSuccessAlert>();
    });
    // Makes sure that the win was counted. Otherwise each state below would pass with the old
    // level.
    ASSERT_GT(user()->getUnlockedLevelID(), level);
    for (const Disk::Saves& end : kills) {
        kill();
        Disk::restore(end);
        // Looked at during the preparation, before the restored game goes on and could change
        // either value. A state may still have the old level, but one with the new level must have
        // the box too.
        prepare([&] { EXPECT_TRUE(user()->getUnlockedLevelID() == level || boxes() > before); });
    }
}

}
