/*
 * Buys in the coin store as a player would and checks the coins, the cards and the dialogs that
 * follow. A test prepares a save, starts the game and opens the store over an empty scene; then it
 * orders from a card and waits for the result. The simulated phone decides how a purchase or a
 * video ends, and must be told before the tap that starts it. Static rows add a test of its own
 * for each state of the store and for each kind of payment result.
 */
#include "app/ads/AdVideoCallback.h"
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/Reward.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/coins/CoinStoreAll.h"
#include "store/coins/FreeCoinAlert.h"
#include "store/coupons/CouponCountdown.h"
#include "store/coupons/CouponTag.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"
#include "tests/support/home/Offers.h"
#include "tests/support/home/PlayerSteps.h"
#include "ui/buttons/MainSpriteItem.h"

namespace {

using namespace progress;

// The number of a product, not an amount. The tests expect 1000 coins from it.
constexpr IAPProductID kThousandCoins = 301;

IAPProduct* product(IAPProductID id) { return IAPManager::sharedInstance()->getProduct(id); }

// With no coins to begin with, what a test counts later is just what it has been given.
void becomeRegular() {
    reach(LevelDifficulty::Normal);
    setCoins(0);
}

void getCoupon() {
    becomeRegular();
    player()->getCouponData()->checkCoinActive(0);
}

quarn2d::QNAlertBase* store() { return CoinStoreAlert::create(StoreSource::Home); }

// Keeps the number and looks the product up when the row runs. The rows are built before any game
// has started, too early to ask the manager.
DialogRow failure(const char* name, IAPProductID id) {
    return {.name = name, .save = becomeRegular, .create = [id] { return PayResultAlert::createFail(product(id)); }};
}

const EveryDialog
    kDialogs("StoreDialogs",
             {
                 {.name = "NewPlayer", .create = store, .settles = 0.5, .leftBy = {"Close5.webp", Way::backKey}},
                 {.name = "Coupon",
                  .save = getCoupon,
                  .phone = [](Game& game) { game.setPhone("prices", "Rp 1.499.000"); },
                  .create = store,
                  .settles = 0.5,
                  .watch = "Common.FreeOriginMin"},
                 {.name = "PaidPack",
                  .create = [] { return PayResultAlert::createSuccess(IAPTransaction::create("order", 213)); },
                  .settles = 0.6,
                  .leftBy = {"Common.OK", "Close0.webp", Way::backKey},
                  .notLeftBy = {Way::tapOutside}},
                 failure("FailedLives", 100),
                 failure("FailedCoins", 312),
                 failure("FailedMoney", 351),
                 failure("FailedGoldPass", 601),
                 failure("FailedDiamond", 953),
                 failure("FailedLand", 980),
             });

class CoinStoreTest : public GameTest {
protected:
    // The save has to be written before the start that reads it. The empty scene then takes the
    // place of the home screen, so that nothing else covers the store.
    void begin(const std::function<void()>& save = becomeRegular) {
        prepare(save);
        start();
        showEmptyScene(*this);
        openStore();
    }

    void openStore() {
        store()->showInNode(Director::sharedInstance()->getRunningScene());
        await<CoinStoreAlert>();
        seconds(0.3);
    }

    // Waits until the full list has finished coming in, because its cards still move until then.
    void showAll() {
        tapAt(middleOf(await("CoinStoreAlert/More.png")));
        until([] { return find<CoinStoreAll>() && !find<CoinStoreAll>()->isShowing(); });
    }

    // Null when no card on the screen sells the product, which tests also use to show that an
    // offer has gone.
    static CoinStoreCard* cardOf(IAPProductID id) {
        for (CoinStoreCard* card : onScreen::all<CoinStoreCard>()) {
            if (card->getProduct() == product(id)) return card;
        }
        return nullptr;
    }

    static void scrollTo(const CoinStoreCard* card) {
        find<quarn2d::QNScrollLayer>()->scrollContainerPositionToCenter(card->getPosition(), false);
    }

    // Goes by the middle of the card: one that is cut off by the edge still counts while its
    // middle is inside.
    static bool isInSight(const Node* card) {
        const float x = middleOf(card).x;
        return 0 < x && x < Director::sharedInstance()->getWindowSize().width;
    }

    // Finds the button by its place in the tree, two levels below the card. A card without such a
    // button is passed over in silence.
    void order(const CoinStoreCard* card) {
        for (MainSpriteItem* button : onScreen::all<MainSpriteItem>()) {
            if (button->getParent()->getParent() == card) tap(button);
        }
    }

    // Returns without waiting for the result, so that a test may leave the store or order again in
    // the meantime. In the full list the card may lie beyond the screen and is scrolled into view
    // first.
    void buy(IAPProductID id) {
        CoinStoreCard* card = cardOf(id);
        ASSERT_TRUE(card) << id;
        if (find<CoinStoreAll>()) scrollTo(card);
        order(card);
    }

    // Expects a success, closes it and checks that the counters show what the player owns.
    void acknowledge() {
        EXPECT_TRUE(await<PayResultAlert>()->isSuccess());
        tap("Common.OK");
        awaitGone<PayResultAlert>();
        EXPECT_TRUE(countersHaveCaughtUp());
    }

    // The amount that is owned. The counter on the screen may lag behind it until a reward has
    // flown in.
    static int coins() { return player()->getCoinData()->getRealValue(); }
};

TEST_F(CoinStoreTest, EveryRegularProductGivesWhatIsConfigured) {
    begin();
    int expectedCoins = 0;
    int expectedBombs = player()->getProp(PropID::BoosterBomb)->getNum();
    for (IAPProductRange range : {IAPProducts::kNormalPacks, IAPProducts::kNormalCoins}) {
        // Both ends of a range are products, so the last one is bought too.
        for (IAPProductID id = range.first; id <= range.last; ++id) {
            showAll();
            if (id == IAPProducts::kMostPopular || id == IAPProducts::kNormalCoins.last) {
                find<quarn2d::QNScrollLayer>()->scrollContainerPositionToCenter(cardOf(id)->getPosition(), false);
                draw("CoinStore.All" + std::to_string(id));
            }
            buy(id);
            await<PayResultAlert>();
            // While the result is open, the counter must still show the sum from before this
            // purchase.
            EXPECT_EQ(player()->getCoinData()->getDisplayValue(), expectedCoins) << id;
            acknowledge();

            // Adds up the rewards from the configuration, so that a changed pack needs no change
            // here. Only coins and bombs are summed; the lives are checked once at the end.
            for (const Reward* reward : product(id)->getProductCfg()->getRewards()) {
                if (reward->getID() == RewardID::Coin) expectedCoins += reward->getNum();
                if (reward->getID() == RewardID::BoosterBomb) expectedBombs += reward->getNum();
            }
            EXPECT_EQ(coins(), expectedCoins) << id;
            openStore();
            EXPECT_FALSE(shows("CoinStore.PurchaseMessage"));
        }
    }
    kill();
    start();
    EXPECT_EQ(coins(), expectedCoins);
    EXPECT_EQ(player()->getProp(PropID::BoosterBomb)->getNum(), expectedBombs);
    EXPECT_TRUE(player()->getLivesData()->isInUnlimitedReal());
}

TEST_F(CoinStoreTest, ShowsTheStoresPricesAlsoToAPlayerWhoWasOfflineAtTheStart) {
    setPhone("prices", "fail");
    prepare(becomeRegular);
    start();
    showEmptyScene(*this);
    // The prices become available only after the start, so opening the store has to ask for them
    // again.
    setPhone("prices", "₩15,000");
    openStore();
    seconds(1);
    EXPECT_TRUE(shows("₩15,000"));
}

TEST_F(CoinStoreTest, ThreeCoinsFlyWithTheBoughtHeap) {
    begin();
    showAll();
    buy(kThousandCoins);
    PayResultAlert* result = await<PayResultAlert>();
    tap("Common.OK");
    // Looks while the coins are still on their way and hang on the result as sprites.
    seconds(0.3);
    EXPECT_EQ(std::ranges::count_if(result->getChildren(), [](Node* child) { return dynamic_cast<Sprite*>(child); }),
              3);
}

TEST_F(CoinStoreTest, EachOneTimeProductIsSoldOnceAndMakesWayForTheNext) {
    begin();
    for (IAPProductRange range : {IAPProducts::kSpecialPacks, IAPProducts::kSpecialCoins}) {
        for (IAPProductID id = range.first; id <= range.last; ++id) {
            const int before = coins();
            showAll();
            buy(id);
            acknowledge();
            EXPECT_EQ(coins(), before + product(id)->getRewardCoins()) << id;
            openStore();
            // Once bought, a product must have left the store. The last of a range has no
            // successor and is not checked.
            EXPECT_TRUE(id == range.last || !cardOf(id)) << id;
        }
    }
}

TEST_F(CoinStoreTest, ACouponThatRunsOutInTheStoreStillGivesWhatTheCardShows) {
    begin(getCoupon);
    // Stops 90 seconds before the day is over, which leaves room for the time that the start and
    // the opening have taken.
    clock.pass(hours(24) - 90);
    seconds(1);
    EXPECT_FALSE(shows("Common.Finished"));
    clock.pass(90);
    await("Common.Finished");
    const float rate = player()->getCouponData()->getCoinCouponRate();
    buy(kThousandCoins);
    acknowledge();
    // Makes sure that the coupon still raised the amount. With a rate of 1 the next check would
    // hold without any coupon.
    EXPECT_GT(coins(), 1000);
    EXPECT_EQ(coins(), static_cast<int>(1000 * rate));
}

TEST_F(CoinStoreTest, ACouponRaisesOnePurchaseOfAnyQuantity) {
    begin(getCoupon);
    tap<CouponCountdown>();
    seconds(0.3);
    draw("CoinStore.CouponBubble");
    // A tap beside the bubble closes the bubble alone. The store below must not take it as a tap
    // of its own.
    tapAt({5, 5});
    seconds(0.3);
    ASSERT_FALSE(existing(find<CoinStoreAlert>())->isDismissing());
    EXPECT_FALSE(existing(find<CouponCountdown>())->isDetailBubbleShowed());

    const int raised = static_cast<int>(1000 * player()->getCouponData()->getCoinCouponRate());
    ASSERT_GT(raised, 1000);
    setPhone("purchase.quantity", "2");
    buy(kThousandCoins);
    acknowledge();
    // The raise counts for each piece of the order: at a rate of 1.5, two pieces would give 3000
    // coins. After that the coupon is used up.
    EXPECT_EQ(coins(), 2 * raised);

    openStore();
    EXPECT_FALSE(find<CouponCountdown>());
    EXPECT_FALSE(cardOf(kThousandCoins));
}

TEST_F(CoinStoreTest, StaysOpenWhateverIsBoughtAtTheEdgesOfTheScreen) {
    struct Screen {
        float width;
        const char* cutOut;
    };
    for (const auto& [width, cutOut] : {Screen{1560, ""}, {1680, ""}, {1280, "0,90,0,0"}}) {
        startOver();
        screenSize = {width, 720};
        setPhone("insets", cutOut);
        // Cancelled orders change nothing in the store, so the cards collected below stay valid
        // while one after the other is tapped.
        setPhone("purchase", "cancel");
        begin();
        for (const bool isAll : {false, true}) {
            if (isAll) showAll();
            const std::vector<CoinStoreCard*> cards = onScreen::all<CoinStoreCard>();
            // The leftmost and the rightmost card. Scrolling to each brings different cards to the
            // edges of the screen, where a tap could be taken for one outside the store.
            const auto ends = std::ranges::minmax_element(cards, {}, &Node::getPositionX);
            for (const CoinStoreCard* end : {*ends.min, *ends.max}) {
                if (find<quarn2d::QNScrollLayer>()) scrollTo(end);
                for (const CoinStoreCard* card : cards) {
                    // Skips cards that sell nothing and those that a finger could not reach.
                    if (!card->getProduct() || !isInSight(card)) continue;
                    order(card);
                    seconds(0.2);
                    ASSERT_FALSE(existing(find<CoinStoreAlert>())->isDismissing())
                        << width << ": " << card->getProduct()->getID();
                }
            }
        }
    }
}

TEST_F(CoinStoreTest, APurchaseThatGoesWrongGivesNothingAndLeavesTheStoreOpen) {
    begin();
    for (const std::string end : {"cancel", "pending", "fail", "silent"}) {
        setPhone("purchase", end);
        buy(kThousandCoins);
        seconds(2);
        // Only a failure is announced. The other three ends leave the player in the store without
        // a word.
        ASSERT_EQ(find<PayResultAlert>() != nullptr, end == "fail") << end;
        if (end != "fail") continue;
        // The failure has to go before the next order, since it covers the cards.
        pressBack();
        awaitGone<PayResultAlert>();
    }
    EXPECT_EQ(coins(), 0);
    EXPECT_FALSE(DataManager::sharedAppInfo()->isAdRemoved());
    pressBack();
    awaitGone<CoinStoreAlert>();
}

TEST_F(CoinStoreTest, AnOrderThatIsDeliveredTwiceIsGrantedOnce) {
    begin();
    setPhone("purchase.order", "the same");
    showAll();
    buy(311);
    acknowledge();
    openStore();
    showAll();
    buy(311);
    // The second delivery carries the number of an order already granted, so it counts as failed
    // and the sum stays at 1000.
    EXPECT_FALSE(await<PayResultAlert>()->isSuccess());
    EXPECT_EQ(coins(), 1000);
}

TEST_F(CoinStoreTest, OrdersThatArriveAfterItHasLeftAreGrantedOneByOneWhenItOpensAgain) {
    begin();
    buy(kThousandCoins);
    buy(kThousandCoins);
    pressBack();
    awaitGone<CoinStoreAlert>();
    seconds(2);
    // Both orders have come in by now, but nothing is granted while the store is closed.
    EXPECT_EQ(coins(), 0);

    openStore();
    for (int order = 1; order <= 2; ++order) {
        // Held, because the test still asks for its parent after it has left the scene.
        RefPtr<PayResultAlert> result = await<PayResultAlert>();
        EXPECT_EQ(coins(), order * 1000);
        tap("Common.OK");
        // The back key follows at once, while the result is leaving. It must not close the store
        // below, which is still expected at the end.
        pressBack();
        until([&] { return !result->getParent(); });
    }
    EXPECT_TRUE(countersHaveCaughtUp());
    EXPECT_FALSE(find<PayResultAlert>());
    EXPECT_TRUE(find<CoinStoreAlert>());
}

TEST_F(CoinStoreTest, PromisesNothingThatALateOrderHasUsedUp) {
    begin(getCoupon);
    buy(kThousandCoins);
    pressBack();
    awaitGone<CoinStoreAlert>();
    seconds(2);
    // The store opens before the late order is granted, so it may first show the coupon and then
    // has to take it back.
    openStore();
    acknowledge();
    EXPECT_FALSE(cardOf(kThousandCoins));
    EXPECT_FALSE(find<CouponTag>());
    EXPECT_FALSE(find<CouponCountdown>());
    EXPECT_FALSE(shows("CoinStoreAlert/RemoveAdsBG.png")) << "There are no ads any more";
    draw("CoinStore.AfterALateOrder");
}

TEST_F(CoinStoreTest, HasThePicturesOfAnOfferThatComesToRunWhileItIsOpen) {
    begin();
    // The offer starts after the store has been opened, so its pictures cannot have been loaded
    // along with the store.
    offers::open(LiveOffer::Special);
    showAll();
    EXPECT_TRUE(shows("SpecialOfferCard/CardBGShop.png"));
}

TEST_F(CoinStoreTest, AVideoThatReportsWhileItComesInIsNotSpentForNothing) {
    prepare(becomeRegular);
    start();
    Scene* scene = showEmptyScene(*this);
    // Does without `openStore`, which would wait until the store has come in. The video reports
    // before that.
    store()->showInNode(scene);
    AdVideoCallback::adVideoCompleted({});
    await<FreeCoinAlert>();
    EXPECT_EQ(player()->getVideoData()->getCoinStoreWatched(), 1);
}

TEST_F(CoinStoreTest, AnOrderThatArrivesWhileAVideoIsOnItsWayWaitsForTheFreeCoins) {
    begin();
    tap("Common.FreeOriginMin");
    // The order arrives after the video was asked for and before it ends. The free coins must come
    // first, and the result of the order only after they are collected.
    IAPCallback::purchaseCompleted({IAPTransaction::create("late", 311)});
    await<FreeCoinAlert>();
    tap("Common.Collect");
    acknowledge();
    EXPECT_EQ(player()->getVideoData()->getCoinStoreWatched(), 1);
    EXPECT_EQ(coins(), 1000 + VideoData::getCoinStoreRewardNum());
}

TEST_F(CoinStoreTest, AWatchedVideoBringsFreeCoinsAndStartsTheWait) {
    begin();
    // A video that is closed early counts as not watched and brings nothing.
    setPhone("video", "close");
    tap("Common.FreeOriginMin");
    seconds(3);
    EXPECT_EQ(player()->getVideoData()->getCoinStoreWatched(), 0);

    setPhone("video", "");
    tap("Common.FreeOriginMin");
    await<FreeCoinAlert>();
    EXPECT_EQ(player()->getVideoData()->getCoinStoreWatched(), 1);
    EXPECT_GT(player()->getVideoData()->getCoinStoreCoolTime(), 0);
}

}
