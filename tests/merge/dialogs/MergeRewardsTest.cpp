/*
 * Checks how rewards travel from their dialog to the counters. The real value of a counter rises
 * when the reward is granted, its displayed value only as the flying pieces land. The fixture
 * tallies the arrival events by name in heard, and tests compare the whole tally, so an event too
 * many fails just like a missing one. The last test turns to the reward of an area, which is paid
 * when its dialog is created.
 */
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/MoneyData.h"
#include "engine/effects/MotionStreak.h"
#include "home/scene/MainLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/dialogs/rewards/MergeCloudRewardAlert.h"
#include "merge/dialogs/rewards/MergeNormalRewardAlert.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainMergeLevelBoxItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "rewards/nodes/RewardNode.h"
#include "store/PurchaseFlow.h"
#include "tests/merge/dialogs/MergeSamples.h"
#include "tests/support/home/MapTest.h"
#include "ui/home/HomeBar.h"
#include "ui/home/MainSceneType.h"
#include "ui/words/Timing.h"

#include <map>

namespace {

class MergeRewards : public MapTest {
protected:
    using Counts = std::map<std::string, int>;

    void SetUp() override {
        prepareOnMap();
        startOnMap();
        listenAt(home());
    }

    // Listens at one screen only, so a test that moves to another screen has to call this again
    // for it. Both screens then count into the same tally.
    void listenAt(Node* screen) {
        for (const char* event :
             {MainCoinItem::kEventCoinsReceived, MainMoneyItem::kEventMoneyReceived,
              MainMergeLevelBoxItem::kEventNameHit, HomeBar::kEventGardenHit, HomeBar::kEventCollectItemToMergeBubble})
            listen(screen, event, [this, event] { ++heard[event]; });
    }

    MergeRewardAlertBase* showGranted(Node* screen = home()) {
        const RefVector<Reward> rewards{Reward::create("30_100"), Reward::create("31_50"), Reward::create("34_2"),
                                        Reward::create("901_3_2")};
        // Granted before the dialog exists: the player already owns everything, and the dialog
        // only has to let the counters catch up.
        user()->addRewards(rewards, true);
        MergeNormalRewardAlert* alert = MergeNormalRewardAlert::create(rewards);
        alert->showInNode(screen);
        seconds(1);
        return alert;
    }

    Counts heard;
};

}

TEST_F(MergeRewards, ReleaseTheirCountersAsTheyLandAndOnlyOnce) {
    const std::vector<ValueData*> counters{user()->getCoinData(), user()->getMoneyData(),
                                           MergeData::current()->getLevelBoxData()};
    MergeRewardAlertBase* alert = showGranted();
    int claims = 0;
    // By the time the dialog reports its claim, each counter must show its real value. The number
    // of claims is checked at the end, since a callback that never ran would pass unnoticed.
    alert->claimAllRewardsCallback = [&](auto*) {
        ++claims;
        for (const ValueData* counter : counters) EXPECT_EQ(counter->getDisplayValue(), counter->getRealValue());
    };
    // Two requests to close in a row, of which only one may count.
    tapAt({100, 300});
    pressBack();
    // Catches the pieces in mid-flight, when the displayed values still lag behind the real ones.
    seconds(0.4);
    draw("MergeRewards.Flying");
    for (const ValueData* counter : counters) EXPECT_LT(counter->getDisplayValue(), counter->getRealValue());
    awaitGone<MergeNormalRewardAlert>();
    EXPECT_EQ(claims, 1);
    // These are numbers of events, not amounts: the 100 of the first reward do not make 100
    // arrivals.
    EXPECT_EQ(heard, (Counts{{MainCoinItem::kEventCoinsReceived, 5},
                             {MainMoneyItem::kEventMoneyReceived, 6},
                             {MainMergeLevelBoxItem::kEventNameHit, 1},
                             {HomeBar::kEventCollectItemToMergeBubble, 1}}));
}

TEST_F(MergeRewards, CallTheBarBackOnlyOnce) {
    showGranted();
    // Added after the dialog is up, so that only its closing is heard.
    listen(home(), HomeBar::kEventShowItems, [this] { ++heard["bar"]; });
    // A held finger, two back keys and the lift all ask the same dialog to close, yet the bar may
    // be called just once.
    press({100, 300});
    pressBack();
    frames(5);
    pressBack();
    lift();
    EXPECT_EQ(heard["bar"], 1);
}

TEST_F(MergeRewards, AnItemsStreakOfLightStaysWithItInEitherDialog) {
    const RefVector<Reward> item{Reward::create("901_3_2")};
    // The same item once as a plain reward and once as a purchase, which open different dialogs.
    const std::function<void()> dialogs[] = {
        [&] { MergeNormalRewardAlert::grantAndShow(item.front(), home()); },
        [] { PurchaseFlow::buy(mergeSample::airshipOf(MergeItemID::Diamond, 4)->getProduct(), TAPayScene{}); }};
    for (const auto& show : dialogs) {
        show();
        await<RewardNode>();
        seconds(2);
        pressBack();
        seconds(0.4);
        const Node* streak = find<MotionStreak>();
        ASSERT_TRUE(streak);
        const Node* reward = find<RewardNode>();
        // Streak and reward can hang under different parents, so both positions are turned into
        // world coordinates before their distance is taken.
        EXPECT_LT(streak->getParent()
                      ->toWorld(streak->getPosition())
                      .distance(reward->getParent()->toWorld(reward->getPosition())),
                  1);
        awaitGone<Dialog>();
    }
}

TEST_F(MergeRewards, AwayFromTheMapAllButCoinsGoToTheGarden) {
    home()->travelTo(MainSceneType::MainRoom, MainSource::RoomChange);
    auto* room = await<MainLayer>();
    listenAt(room);
    showGranted(room);
    pressBack();
    awaitGone<MergeNormalRewardAlert>();
    // The counters for money and the level box hear nothing here; eight hits on the garden take
    // their place, while coins still arrive as five.
    EXPECT_EQ(heard, (Counts{{MainCoinItem::kEventCoinsReceived, 5},
                             {HomeBar::kEventGardenHit, 8},
                             {HomeBar::kEventCollectItemToMergeBubble, 1}}));
}

TEST_F(MergeRewards, AnAreaPaysOnceItsCloudHasGoneAndOnlyThen) {
    const RefPtr<MergeArea> area = mergeSample::coveredArea();
    const int before = user()->getCoinData()->getRealValue();
    // The area is still under its cloud, so creating the dialog pays nothing.
    MergeCloudRewardAlert::create(area);
    EXPECT_EQ(user()->getCoinData()->getRealValue(), before);

    mapData()->getFirstMainTilePage()->unlockArea(area);
    // Two dialogs for the same area pay 50 together, not 100. The balance is read after a restart,
    // so the claim must have been saved too.
    MergeCloudRewardAlert::create(area);
    MergeCloudRewardAlert::create(area);
    kill();
    startOnMap();
    EXPECT_EQ(user()->getCoinData()->getRealValue(), before + 50);
    // The area is looked up afresh in the loaded map, as the last of the healed ones.
    EXPECT_FALSE(mapData()->getFirstMainTilePage()->getAllHealAreas().back()->hasRewardsToClaim());
}
