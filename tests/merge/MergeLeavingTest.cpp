// The player leaves the merge map, or the game is ended, at an awkward moment.

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/ValueData.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "merge/dialogs/offers/MergeAirShipAlert.h"
#include "merge/dialogs/rewards/MergeNormalRewardAlert.h"
#include "merge/effects/MergeRewardLayer.h"
#include "merge/scene/MainMapLayer.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "tests/merge/dialogs/MergeSamples.h"
#include "tests/support/home/MapTest.h"

namespace {

class MergeLeaving : public MapTest {
protected:
    MergeLeaving() {
        prepareOnMap();
        startOnMap();
        layOut({});
    }

    static ValueData* counterOf(const Reward* reward) {
        return dynamic_cast<ValueData*>(user()->getCounterData(reward->getID()));
    }
    static bool waits(const Reward* reward) {
        return counterOf(reward)->getDisplayValue() != counterOf(reward)->getRealValue();
    }

    static RefVector<Reward> grantAndShowAllCounters() {
        const RefVector<Reward> rewards{Reward::create("30_100"), Reward::create("31_50"), Reward::create("32_4"),
                                        Reward::create("33_3"), Reward::create("34_2")};
        user()->addRewards(rewards, true);
        MergeNormalRewardAlert* alert = MergeNormalRewardAlert::create(rewards);
        alert->setSceneType(MainSceneType::MergeMap);
        alert->showInNode(home());
        return rewards;
    }

    void leaveMap() {
        Director::sharedInstance()->replaceScene(Scene::create());
        frames(3);
    }
};

TEST_F(MergeLeaving, EveryCounterOfARewardDialogCatchesUp) {
    const RefVector<Reward> rewards = grantAndShowAllCounters();
    seconds(1);
    pressBack();
    awaitGone<MergeNormalRewardAlert>();
    for (const Reward* reward : rewards) EXPECT_FALSE(waits(reward)) << static_cast<int>(reward->getID());
}

TEST_F(MergeLeaving, NoCounterWaitsForWhatWasStillFlying) {
    RefVector<Reward> rewards = grantAndShowAllCounters();
    seconds(1);
    pressBack();
    // As a mission pays.
    rewards.append(Reward::create("31_20"));
    user()->addReward(rewards.back(), true);
    find<MergeRewardLayer>()->playMergeTaskMoneyCollectAnimation({}, rewards.back());
    frames(10);
    EXPECT_TRUE(std::ranges::all_of(rewards, waits));

    leaveMap();
    for (const Reward* reward : rewards) EXPECT_FALSE(waits(reward)) << static_cast<int>(reward->getID());
}

TEST_F(MergeLeaving, WhatHasLeftABubbleIsNotLostWithTheSaveOfAnAirshipsCargo) {
    using namespace mergeSample;
    auto* bubble = makeValue<MergeBubble>(itemOf("t6"));
    mapData()->addMapBubbleItem(bubble, false);
    MergeItemBubbleNode* bubbleNode = map()->createMapBubble(bubble);
    bubbleNode->setPosition(map()->convertToContainerNodeSpace(placeOf({0, 0})));
    MergeAirshipNode* ship = map()->createAirship(
        mapData()->getBubbleData()->createAirship(MergeAirship::ShipType::Money, cfgOf(kDaisy, 5), {}), true);
    ship->setPosition(map()->convertToContainerNodeSpace(placeOf({4, 4})));
    user()->addReward(Reward::create("31_100000"), false);
    DataManager::saveUserData();
    seconds(1);

    tap(bubbleNode);
    awaitRest();
    tap(ship);
    await<MergeAirShipAlert>();
    tap("Button38.webp");
    await<MergeNormalRewardAlert>();
    seconds(1);
    kill();

    startOnMap();
    EXPECT_EQ(countOf("t6"), 1);
    EXPECT_EQ(countOf("d5"), 1);
    EXPECT_TRUE(map()->getAirshipNodes().empty());
}

}
