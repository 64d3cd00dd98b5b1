/*
 * Plays through the offers of the merge map by touch: airships, land under clouds, the sale of an
 * item and the balloon that pays for a watched video. The fixtures start a prepared map and bring
 * one offer on screen; the tests press its buttons, then compare the purse, the items and the
 * nodes that are left. The answers of payment and video are set through setPhone before the button
 * is pressed, and kill with startOnMap shows what outlasts a restart. Dialogs stack, so the upper
 * one has to be gone before a button of the lower one is tapped.
 */
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/app/AppPurchase.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/MoneyData.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/dialogs/MergeSellAlert.h"
#include "merge/dialogs/offers/MergeAirShipAlert.h"
#include "merge/dialogs/offers/MergeBalloonAlert.h"
#include "merge/dialogs/offers/MergeBuyLandAlert.h"
#include "merge/dialogs/rewards/MergeNormalRewardAlert.h"
#include "merge/model/flying/MergeFlyData.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/store/MergeStoreAlert.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/clouds/MergeAreaCloudLayer.h"
#include "merge/view/clouds/MergeCloudLock.h"
#include "merge/view/clouds/MergeCloudSaleBalloon.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "settings/QuitGameAlert.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "tests/merge/dialogs/MergeSamples.h"
#include "tests/support/Existing.h"
#include "tests/support/home/MapTest.h"

using namespace mergeSample;

namespace {

class MergeOffers : public MapTest {
protected:
    static CoinData* coins() { return DataManager::currentUser()->getCoinData(); }
    static MoneyData* money() { return DataManager::currentUser()->getMoneyData(); }
    // Spends the whole balance before the reward, so that the purse holds exactly this value
    // whatever the prepared player owned.
    static void set(ValueData* purse, int value) {
        purse->use(purse->getRealValue(), true);
        purse->reward(value, true);
    }

    void SetUp() override {
        prepareOnMap();
        startOnMap();
        layOut({});
    }

    // Puts the ship into the map's data first and then gives it a node, since the node is made
    // from the ship. The sample from airshipOf serves only to find the ship type that goes with
    // the item. Returns the ship of the map's data, from which callers read the price or which
    // they mark as paid.
    MergeAirship* openAirship(MergeItemID id, int level) {
        const Vec2 middle = map()->convertToContainerNodeSpace(placeOf({2, 2}));
        MergeAirship* ship =
            mapData()->getBubbleData()->createAirship(airshipOf(id, level)->getShipType(), cfgOf(id, level), middle);
        MergeAirshipNode* node = map()->createAirship(ship, true);
        seconds(1);
        tapAt(middleOf(node));
        await<MergeAirShipAlert>();
        return ship;
    }

    static MergeLandTilePage* isle() { return mapData()->getTilePage(101); }

    // Looks for the sale balloon among the clouds of the area that opens next, and scrolls it to
    // the centre so that the tap can reach it. The balloon's middle is asked for again after
    // scrolling, because the scroll has moved it. The assertion needs a void function, and ends
    // this helper but not the test that called it.
    void tapCloudsOf(MergeLandTilePage* land) {
        const Node* clouds = map()->getTilePageLayer(land->getLandID())->getCloudLayer(land->getNextAreaToUnlock());
        const Node* balloon = nullptr;
        for (const Node* part : clouds->getChildren()) {
            if (dynamic_cast<const MergeCloudSaleBalloon*>(part)) balloon = part;
        }
        ASSERT_TRUE(balloon);
        map()->scrollContainerPositionToCenter(map()->convertToContainerNodeSpace(middleOf(balloon)), false);
        tapAt(middleOf(balloon));
    }

    // Waits until the dialog is there, closes it with the back key and returns only when it has
    // gone, so the next tap meets what lay beneath.
    template <class Alert> void collect() {
        await<Alert>();
        pressBack();
        awaitGone<Alert>();
    }
};

class MergeBalloonOffer : public MapTest {
protected:
    // Adds up the amounts, because one entry of the bubble can stand for several items.
    static int itemsInBubble() {
        int count = 0;
        for (const MergeBubbleItem* item : mapData()->getBubbleData()->getMainBubble()->getItems())
            count += item->getNum();
        return count;
    }

    // Takes the balloon's position only after the twelve seconds and then centres the map on it.
    // Callers have to ask for its middle again, as the scroll changes it.
    const MergeBalloonNode* awaitBalloon() {
        prepareOnMap(12, healSecondArea);
        startOnMap();
        const MergeBalloonNode* balloon = await<MergeBalloonNode>();
        seconds(12);
        map()->scrollContainerPositionToCenter(map()->convertToContainerNodeSpace(middleOf(balloon)), false);
        return balloon;
    }
    MergeBalloonNode* openBalloon() {
        tapAt(middleOf(awaitBalloon()));
        return await<MergeBalloonAlert>()->getBalloonNode();
    }
};

}

TEST_F(MergeOffers, ACoinShipSellsForExactlyItsPriceAndLeaves) {
    const int price = openAirship(kDaisy, 6)->getPrice();
    set(coins(), price - 1);
    // One coin is missing, so the button leads to the coin store and the balance stays as it was.
    tap("Button38.webp");
    collect<CoinStoreAlert>();
    EXPECT_EQ(coins()->getRealValue(), price - 1);

    // The offer is on screen again once the store has closed, and its button works without another
    // tap on the ship.
    await<MergeAirShipAlert>();
    set(coins(), price);
    tap("Button38.webp");
    collect<MergeNormalRewardAlert>();
    EXPECT_TRUE(map()->getAirshipNodes().empty());

    // The empty purse, the single item and the departed ship must also be what a restart loads.
    kill();
    startOnMap();
    EXPECT_EQ(coins()->getRealValue(), 0);
    EXPECT_EQ(countOf("d6"), 1);
    EXPECT_TRUE(map()->getAirshipNodes().empty());
}

TEST_F(MergeOffers, AShipWaitsBeyondItsHourWhileThePlayerFetchesMoney) {
    const int price = openAirship(kDaisy, 5)->getPrice();
    set(money(), 0);
    tap("Button38.webp");
    await<MergeStoreAlert>();
    // The store is open on the ship's behalf while the two hours pass, and the ship must still be
    // there afterwards.
    stayAway(hours(2));
    seconds(2);
    EXPECT_EQ(map()->getAirshipNodes().size(), 1);

    set(money(), price + 7);
    collect<MergeStoreAlert>();
    await<MergeAirShipAlert>();
    tap("Button38.webp");
    collect<MergeNormalRewardAlert>();
    // The purse held the price and 7 more, so a rest of 7 means that the price was taken exactly
    // once.
    EXPECT_EQ(money()->getRealValue(), 7);
    EXPECT_EQ(countOf("d5"), 1);
}

TEST_F(MergeOffers, DiamondsStayOnOfferAfterAFailureAndComeOnceWhenPaid) {
    const int before = countOf("D4");
    openAirship(MergeItemID::Diamond, 4);
    // The payment fails, which brings up the result dialog but no item. The offer stays open below
    // it, so the same button can be tapped again.
    setPhone("purchase", "fail");
    tap("Button38.webp");
    collect<PayResultAlert>();
    EXPECT_EQ(countOf("D4"), before);

    setPhone("purchase", "");
    tap("Button38.webp");
    collect<SpecialOfferRewardsAlert>();
    EXPECT_FALSE(find<MergeAirShipAlert>());
    // Compared with the count from before, so that an item granted by the failed attempt or
    // granted twice would show.
    EXPECT_EQ(countOf("D4"), before + 1);
    EXPECT_TRUE(map()->getAirshipNodes().empty());
}

TEST_F(MergeOffers, AShipThatIsTurnedDownFloatsOn) {
    openAirship(kDaisy, 5);
    collect<MergeAirShipAlert>();
    EXPECT_EQ(map()->getAirshipNodes().front()->getStatus(), MergeAirshipNode::Status::Normal);
}

TEST_F(MergeOffers, AShipWhoseDiamondsArePaidUnderTheFingerOffersNothingAndLeaves) {
    MergeAirship* ship = openAirship(MergeItemID::Diamond, 4);
    collect<MergeAirShipAlert>();
    // The payment arrives between press and lift. The finger then comes up on a ship that has
    // nothing left to sell, so no dialog may open and the node has to leave.
    press(middleOf(map()->getAirshipNodes().front()));
    ship->setIsPurchased();
    lift();
    EXPECT_FALSE(find<MergeAirShipAlert>());
    awaitGone<MergeAirshipNode>();
}

TEST_F(MergeOffers, OnlyTheSellButtonSells) {
    layOut({"d4"});
    // Reckoned before the sale, while the item is still there to be asked for its price.
    const int expected = money()->getRealValue() + itemOf("d4")->getSellPrice();
    const auto ask = [&](const char* answer) {
        longTapTile({0, 0});
        tap("MergeUI/IconDelete.png");
        await<MergeSellAlert>();
        // The back key follows the answer without a wait, so the round with the sell button also
        // shows that it does not take the sale back.
        tap(answer);
        pressBack();
        awaitGone<MergeSellAlert>();
        awaitRest();
    };
    ask("Close0.webp");
    EXPECT_EQ(land(), Rows{"d4"});
    ask("Button34.webp");
    EXPECT_EQ(land(), Rows{});
    EXPECT_EQ(money()->getRealValue(), expected);
}

TEST_F(MergeOffers, ALandsOfferShowsItsItemsAndWhatTheTapPressedDownComesUpAgain) {
    tapCloudsOf(isle());
    const Node* offer = await<MergeBuyLandAlert>();
    // The search covers the whole screen, so only the item nodes that lie within the offer are
    // counted.
    EXPECT_EQ(std::ranges::count_if(onScreen::all<MergeItemNode>(),
                                    [offer](Node* item) { return onScreen::isWithin(item, offer); }),
              6);
    collect<MergeBuyLandAlert>();
    for (const Node* balloon : onScreen::all<MergeCloudSaleBalloon>()) EXPECT_EQ(balloon->getScale(), 1);
    for (const Node* lock : onScreen::all<MergeCloudLock>()) EXPECT_EQ(lock->getScale(), 1);
}

TEST_F(MergeOffers, APaidLandClosesItsOfferAndAFailedPaymentDoesNot) {
    tapCloudsOf(isle());
    await<MergeBuyLandAlert>();
    setPhone("purchase", "fail");
    tap("Button43.webp");
    collect<PayResultAlert>();
    // The failed payment leaves the land unpaid and its offer open, ready for the second attempt.
    EXPECT_FALSE(isle()->isPurchased());

    setPhone("purchase", "");
    tap("Button43.webp");
    // No back key here: the offer has to close by itself after the payment.
    awaitGone<MergeBuyLandAlert>();
    until([] { return !isle()->isLocked(); }, "the isle to open");
}

TEST_F(MergeOffers, ALandWhosePaymentStillWaitsOpensAtATapOnItsClouds) {
    // A payment for this land that is already waiting, made without the offer's button. The second
    // that follows shows that it does not open the land by itself; the tap on the clouds does, and
    // uses the transaction up.
    IAPTransaction* paid = IAPTransaction::create("late", isle()->getLandCfg()->getProductID());
    paid->setIsPending(true);
    DataManager::sharedAppPurchase()->addPending(paid);
    seconds(1);
    ASSERT_TRUE(isle()->isLocked());
    tapCloudsOf(isle());
    EXPECT_FALSE(find<MergeBuyLandAlert>());
    until([] { return !isle()->isLocked() && !map()->isLock(); }, "the isle to open");
    EXPECT_FALSE(IAPCallback::hasPayLandPendingTransaction());
    awaitRest();
}

TEST_F(MergeBalloonOffer, AWholeVideoBringsItsItemsAndTakesTheBalloonAway) {
    // Read while the dialog is open, since the balloon is gone by the time the items are counted.
    const int offered = openBalloon()->getBalloon()->getMergeItemReward()->getNum();
    EXPECT_TRUE(shows("MergeAirShip/BubbleNum/" + std::to_string(offered) + ".png"));
    tap("Common.Button.Watch");
    // The back key must not dismiss the dialog while the video is under way, or the reward would
    // lose its place.
    pressBack();
    EXPECT_FALSE(existing(find<MergeBalloonAlert>())->isDismissing());
    // Held by a reference of its own, because the loop below still asks about the button while its
    // dialog is being taken down.
    const RefPtr<MenuItem> watch = onScreen::findButton("Common.Button.Watch");
    until([] { return existing(find<MergeBalloonAlert>())->isDismissing(); }, "the reward");
    // Goes frame by frame until the balloon has left the map, so that not even one frame can offer
    // the video a second time.
    for (; map()->getBalloonNode(); frames(1)) ASSERT_FALSE(onScreen::isOn(watch)) << "while its dialog leaves";
    await<MergeNormalRewardAlert>();

    kill();
    startOnMap();
    EXPECT_EQ(itemsInBubble(), offered);
    EXPECT_EQ(MergeData::current()->getFlyData()->getBalloonData()->getWatchedNum(), 1);
}

TEST_F(MergeBalloonOffer, AVideoThatIsClosedEarlyBringsNothing) {
    const MergeBalloonNode* balloon = openBalloon();
    // The video ends before its time: the bubble stays empty and the balloon returns to its normal
    // state.
    setPhone("video", "close");
    tap("Common.Button.Watch");
    tap("Close0.webp");
    awaitGone<MergeBalloonAlert>();
    EXPECT_EQ(itemsInBubble(), 0);
    EXPECT_EQ(balloon->getStatus(), MergeBalloonNode::Status::Normal);
}

TEST_F(MergeBalloonOffer, StaysClosedUnderAFingerThatADialogTakesAway) {
    const MergeBalloonNode* balloon = awaitBalloon();
    press(middleOf(balloon));
    // The quit dialog comes up while the finger is still on the balloon, so the lift must no
    // longer count as a tap. The half second gives a wrongly opened offer time to appear.
    pressBack();
    await<QuitGameAlert>();
    lift();
    seconds(0.5);
    EXPECT_FALSE(find<MergeBalloonAlert>());
    EXPECT_EQ(balloon->getStatus(), MergeBalloonNode::Status::Normal);
}
