/*
 * Plays the merge store on the running home map: buying with coins, money, videos and products,
 * refreshing pages, coupons and chests. The rows of kDialogs describe single dialogs, while the
 * fixture drives whole visits. begin sets the balances in the save before the map starts,
 * openStore enters through the menu and turns to a page, and buy and askAbout act on the card of a
 * slot. Results are read both from the player's data and from the screen, because a reward reaches
 * the data first and the counters later. Phone answers and the clock have to be set before the
 * step that depends on them.
 */
#include "app/ads/AdVideoCallback.h"
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/config/ConfigRecord.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/MoneyData.h"
#include "framework/core/QNNumber.h"
#include "framework/core/time/QNDateOnline.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "home/tasks/MainTaskController.h"
#include "level/begin/LevelBeginAlert.h"
#include "merge/book/MergeBookAlert.h"
#include "merge/buttons/MainMergeBubbleItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeBoxPriceType.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/store/MergeConfirmAlert.h"
#include "merge/store/MergeStoreAlert.h"
#include "merge/store/MergeStorePageItem.h"
#include "merge/store/MergeStorePageMenu.h"
#include "merge/store/MergeStoreRefreshNode.h"
#include "merge/store/MoneyNotEnoughAlert.h"
#include "merge/store/cards/MergeStoreCard.h"
#include "merge/store/cards/MergeStoreCardButton.h"
#include "merge/store/chest/ChestNotEnoughAlert.h"
#include "merge/store/chest/MergeChestButton.h"
#include "merge/store/chest/MergeChestContentGroupNode.h"
#include "merge/store/chest/MergeChestScrollLayer.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "rewards/nodes/RewardNode.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/coupons/CouponAlert.h"
#include "store/coupons/CouponCountdown.h"
#include "store/coupons/CouponTag.h"
#include "store/goldpass/GoldPassClaimAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"
#include "tests/support/home/MapTest.h"
#include "tests/support/home/PlayerSteps.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/places/Places.h"
#include "ui/util/Fitted.h"

namespace {

using namespace progress;
using Page = MergeStorePage::PageType;
using Slot = MergeStoreItemType;
using Look = MergeStoreCardButton::Look;
using Status = MergeChestButton::Status;

// Indexed by the number of the page in turnTo, so the order has to follow PageType: Box, Item and
// Money stand at 1 to 3.
constexpr const char* kTabs[] = {"", "MergeShop/TypeItem_Box.png", "MergeShop/TypeItem_Item.png",
                                 "MergeShop/TypeItem_Money.png"};

MergeStoreData* storeData() { return MergeData::current()->getStoreData(); }

// Gives the first slot of that type, or null when the page has none. A refresh replaces the whole
// page, so a slot has to be looked up again afterwards.
MergeStoreItem* slotOf(Page page, Slot type) {
    for (MergeStoreItem* slot : storeData()->getPage(page)->getStoreItems()) {
        if (slot->getType() == type) return slot;
    }
    return nullptr;
}

void becomeRegular() {
    sample::become(SamplePlayer::Regular);
    DataManager::sharedAppInfo()->setIsAdSuccessCached(true);
}

// Handed to begin or storeRow as their more, so it runs while the save is prepared and the coupon
// is there when the store first opens.
void getCoupon() { player()->getCouponData()->checkMoneyActive(0); }

constexpr const char* kFree = "Common.FreeOriginMin";

// more is a plain function pointer, and only a lambda without captures converts to one.
DialogRow storeRow(
    const char* name, Page page, void (*more)() = [] {}) {
    return {.name = name,
            .save =
                [more] {
                    becomeRegular();
                    // This comes second, because its changes are meant for the player that
                    // becomeRegular sets up.
                    more();
                },
            .create = [page] { return MergeStoreAlert::create(page); },
            .settles = 0.3,
            .watch = page == Page::Money ? "" : kFree,
            .leftBy = {"Close5.webp", Way::backKey}};
}

// The close button, the back key and a tap outside are added to the buttons given, so a caller
// names only what is special to its dialog.
DialogRow prompt(const char* name, std::function<quarn2d::QNAlertBase*()> create, std::vector<Way> buttons = {}) {
    buttons.insert(buttons.end(), {"Close0.webp", Way::backKey, Way::tapOutside});
    return {.name = name,
            .save = becomeRegular,
            .create = std::move(create),
            .sheets = {"MainLayer/MainTopInfo", "Common/Reminder"},
            .leftBy = std::move(buttons)};
}

// A chest of the map has no store slot, hence the null. The lambda copies id and level, since it
// runs after this function has returned.
DialogRow mapChest(const char* name, MergeItemID id, int level = 1) {
    return prompt(name, [=] { return MergeChestAlert::create(makeValue<MergeItem>(id, level), nullptr); });
}

// The item is taken from the slot itself, so the two agree, and both are made only when create
// runs.
DialogRow storeChest(const char* name, Slot type) {
    DialogRow row = prompt(name, [type] {
        auto* slot = makeValue<MergeStoreItem>(type);
        return MergeChestAlert::create(slot->getRewardItem(), slot);
    });
    if (type == Slot::FreeBox) row.watch = "Common.Free";
    return row;
}

// This is built during static initialisation, so the rows hold functions that make players and
// dialogs later, not the dialogs themselves.
const EveryDialog kDialogs("MergeStoreDialogs",
                           {
                               storeRow("Boxes", Page::Box),
                               storeRow("Items", Page::Item),
                               storeRow("Money", Page::Money),
                               storeRow("Coupon", Page::Money, getCoupon),
                               prompt("Refresh", MergeConfirmAlert::create, {"Common.No2", "Button41.webp"}),
                               prompt("NoMoney", MoneyNotEnoughAlert::create, {"MergeShop.Cash.Button"}),
                               prompt("NoChest", ChestNotEnoughAlert::create, {"Common.Button.PlayMin"}),
                               mapChest("LevelChest", MergeItemID::LevelBox, 2),
                               mapChest("GiftChest", MergeItemID::GiftChest),
                               mapChest("LockedChest", MergeItemID::SmallLockedChest),
                               storeChest("FreeChest", Slot::FreeBox),
                               storeChest("SmallChest", Slot::SmallBox),
                               storeChest("LargeChest", Slot::LargeBox),
                           });

class MergeShoppingTest : public MapTest {
protected:
    // What is not named is 0: begin({.coins = 299}) also means a player without money.
    struct Purse {
        int coins = 0;
        int money = 0;
    };

    void begin(
        Purse purse, const std::function<void()>& more = [] {}) {
        prepareOnMap(100, [&] {
            DataManager::sharedAppInfo()->setIsAdSuccessCached(true);
            // The prepared player may own something already. Using that up first makes the balance
            // exactly the purse, so tests can compare with fixed sums.
            player()->getCoinData()->use(coins(), true);
            player()->getCoinData()->reward(purse.coins, true);
            player()->getMoneyData()->use(money(), true);
            player()->getMoneyData()->reward(purse.money, true);
            // This runs last, so a test can change what was set above, but still before
            // startOnMap.
            more();
        });
        startOnMap();
    }

    void openStore(Page page) {
        press(MainMenuItemType::MergeStore);
        awaitStore();
        turnTo(page);
    }

    // This also serves where the store comes back after another dialog. await ends once the alert
    // is found, and the extra 0.2 seconds pass before the next tap.
    void awaitStore() {
        await<MergeStoreAlert>();
        seconds(0.2);
    }

    void turnTo(Page page) { tap(kTabs[static_cast<int>(page)]); }
    static Page shownPage() { return existing(find<MergeStorePageMenu>())->getSelectedPageType(); }

    static MergeStoreCard* cardOf(const MergeStoreItem* slot) {
        return existing(find<MergeStoreAlert>())->getCard(slot);
    }
    static Look lookOf(const MergeStoreItem* slot) { return cardOf(slot)->getButton()->getLook(); }
    void buy(const MergeStoreItem* slot) { tap(cardOf(slot)->getButton()); }

    // The help button is found by its place in the tree: the card is its grandparent, and it is
    // not the buy button. FAIL leaves only this method; the test itself goes on.
    void askAbout(const MergeStoreItem* slot) {
        for (MenuItem* button : onScreen::buttons()) {
            if (button->getParent()->getParent() == cardOf(slot) && button != cardOf(slot)->getButton())
                return tap(button);
        }
        FAIL() << "The card has no help button";
    }

    // The real value rises as soon as a reward is granted. The display value can stay behind until
    // the reward has been shown.
    static int coins() { return player()->getCoinData()->getRealValue(); }
    static int money() { return player()->getMoneyData()->getRealValue(); }

    // An item the bubble does not hold has no entry, which counts as 0.
    static int countIn(const MergeBubble* bubble, const MergeItem* item) {
        const MergeBubbleItem* found = bubble->getBubbleItem(item);
        return found ? found->getNum() : 0;
    }
    // owned reads the player's data and landed the bubble on the screen. The flight lies between
    // them: right after a purchase owned has risen while landed is still 0.
    static int owned(const MergeItem* item) { return countIn(mapData()->getBubbleData()->getMainBubble(), item); }
    static int landed(const MergeItem* item) {
        return countIn(existing(find<MainMergeBubbleItem>())->getMergeBubble(), item);
    }

    // Exactly one such line is asked for, so a record sent twice fails just like a missing one.
    bool hasReported(const std::string& record) {
        return std::ranges::count(takePhoneLines(), "[analytics] " + record) == 1;
    }

    static bool hasBadge(Page page) {
        return std::ranges::any_of(onScreen::all<MainItemReminderNode>(), [page](const Node* badge) {
            // The cast gives null for a badge that hangs on something other than a store tab, and
            // such a badge is passed over.
            const auto* tab = dynamic_cast<const MergeStorePageItem*>(badge->getParent());
            return tab && tab->getPageType() == page;
        });
    }

    static std::vector<std::string> digitsOnScreen() {
        std::vector<std::string> texts;
        for (const Digits* label : onScreen::all<Digits>()) texts.push_back(label->getString());
        return texts;
    }
    // The whole text of a label has to match: "150" is not found in "1500".
    static bool showsDigits(const std::string& text) { return std::ranges::count(digitsOnScreen(), text) > 0; }
};

TEST_F(MergeShoppingTest, AnItemIsSoldForMoneyUntilNoneIsLeft) {
    begin({.money = 100000});
    openStore(Page::Item);
    // The RefPtr keeps the item alive, because it is still used for counting after kill has ended
    // this session.
    const RefPtr<MergeStoreItem> slot = slotOf(Page::Item, Slot::Normal);
    const RefPtr<MergeItem> item = slot->getRewardItem();
    const int pieces = slot->getRewardItemNum();
    const int stock = slot->getLeftNum();
    ASSERT_GT(slot->getMoneyPrice(), 0);

    buy(slot);
    EXPECT_EQ(owned(item), pieces);
    EXPECT_EQ(landed(item), 0);
    EXPECT_TRUE(hasReported("moneyChanged true 1 0 " + std::to_string(slot->getMoneyPrice())));
    seconds(0.6);
    draw("MergeStore.Flight");
    seconds(0.6);
    EXPECT_EQ(landed(item), pieces);

    // One was sold above, so the loop starts at 1 and ends with the last of the stock.
    for (int sold = 1; sold < stock; ++sold) buy(slot);
    EXPECT_EQ(lookOf(slot), Look::SoldOut);
    // This is one tap too many. The count below shows that it bought nothing.
    tapAt(middleOf(cardOf(slot)->getButton()));
    seconds(1.5);
    draw("MergeStore.SoldOut");
    EXPECT_TRUE(shows("MergeShop/RemainGray.png"));
    EXPECT_EQ(landed(item), stock * pieces);

    // Worked out before kill, while the slot of this session is at hand. A stock of 5 at a price
    // of 100 would leave 100000 - 500 = 99500.
    const int left = 100000 - stock * slot->getMoneyPrice();
    kill();
    startOnMap();
    EXPECT_EQ(money(), left);
    EXPECT_EQ(owned(item), stock * pieces);
    EXPECT_EQ(slotOf(Page::Item, Slot::Normal)->getLeftNum(), 0);
}

TEST_F(MergeShoppingTest, WhatThePlayerCannotPayForLeadsToMoreMoneyOrCoins) {
    begin({});
    openStore(Page::Item);
    const MergeStoreItem* slot = slotOf(Page::Item, Slot::Normal);
    // Closing has to come first, since it leaves the item page open for the second round. The cash
    // button turns to the money page, where this slot is not shown.
    for (auto [button, page] : {std::pair("Close0.webp", Page::Item), {"MergeShop.Cash.Button", Page::Money}}) {
        buy(slot);
        await<MoneyNotEnoughAlert>();
        tap(button);
        awaitGone<MoneyNotEnoughAlert>();
        EXPECT_EQ(shownPage(), page);
    }

    // This slot costs coins, so an empty purse leads to the coin store. The merge store has to
    // come back on the page it was left on.
    buy(slotOf(Page::Money, Slot::Money));
    await<CoinStoreAlert>();
    pressBack();
    awaitStore();
    EXPECT_EQ(shownPage(), Page::Money);
    EXPECT_TRUE(mapData()->getBubbleData()->getMainBubble()->isEmpty());
}

TEST_F(MergeShoppingTest, AVideoPaysOnlyWhenWatchedAndItsSlotThenRests) {
    begin({});
    openStore(Page::Item);
    const MergeStoreItem* slot = slotOf(Page::Item, Slot::FreeItem);
    ASSERT_TRUE(slot);
    // A video that came to nothing must neither use up the slot nor leave the store blocked. Each
    // round first waits until the slot is free again.
    for (const char* trouble : {"close", "fail", "refuse"}) {
        setPhone("video", trouble);
        until([&] { return lookOf(slot) == Look::Free; });
        buy(slot);
        seconds(3);
        EXPECT_EQ(slot->getSoldNum(), 0) << trouble;
        EXPECT_FALSE(existing(find<MergeStoreAlert>())->isActionDisabled()) << trouble;
    }

    setPhone("video", "");
    buy(slot);
    // The back key is pressed right after the purchase has begun and must not close the store,
    // whose card is read next.
    pressBack();
    until([&] { return lookOf(slot) == Look::Countdown; });
    EXPECT_EQ(owned(slot->getRewardItem()), slot->getRewardItemNum());
    // One tick may have passed already, which turns 05s00 into 04s59.
    EXPECT_TRUE(showsDigits("05s00") || showsDigits("04s59"));
    seconds(2);
    draw("MergeStore.Resting");
    EXPECT_TRUE(hasReported("videoAdCompleted 21 0 1"));
    // Only the tab whose free slot rests loses its badge; the box page still has one.
    EXPECT_FALSE(hasBadge(Page::Item));
    EXPECT_TRUE(hasBadge(Page::Box));

    clock.pass(MergeStoreItem::kVideoAdCoolTime);
    // A little over a second passes, so that a countdown that ticks once a second has noticed the
    // new time.
    seconds(1.1);
    EXPECT_EQ(lookOf(slot), Look::Free);
    EXPECT_TRUE(hasBadge(Page::Item));
}

TEST_F(MergeShoppingTest, AnEarlyRefreshCostsCoinsOnceConfirmed) {
    begin({.coins = 299});
    openStore(Page::Item);
    // The RefPtr keeps the old page alive. Otherwise a new page could be given the same address
    // and look like the old one in the comparison.
    const RefPtr<MergeStorePage> first = storeData()->getPage(Page::Item);
    const auto answer = [this](const char* button) {
        tap("Button33.webp");
        await<MergeConfirmAlert>();
        tap(button);
        awaitGone<MergeConfirmAlert>();
    };
    answer("Common.No2");
    EXPECT_EQ(storeData()->getPage(Page::Item), first);
    EXPECT_EQ(coins(), 299);

    answer("Button41.webp");
    // 299 - 150 = 149 is one coin short of another refresh, so the next answer leads to the coin
    // store.
    EXPECT_EQ(coins(), 149);
    EXPECT_TRUE(hasReported("coinsChanged true 70 0 150"));
    // While the cards change, the tabs stay with the page that is shown.
    turnTo(Page::Box);
    EXPECT_EQ(shownPage(), Page::Item);
    until([] { return !existing(find<MergeStoreAlert>())->isActionDisabled(); });
    const RefPtr<MergeStorePage> second = storeData()->getPage(Page::Item);
    EXPECT_NE(second, first);
    // Equal numbers show that no card of the old page is left among the new ones.
    EXPECT_EQ(onScreen::all<MergeStoreCard>().size(), second->getStoreItems().size());
    EXPECT_TRUE(cardOf(second->getStoreItems()[0]));

    answer("Button41.webp");
    await<CoinStoreAlert>();
    EXPECT_EQ(coins(), 149);
    EXPECT_EQ(storeData()->getPage(Page::Item), second);
}

TEST_F(MergeShoppingTest, AQuestionLeavesAndReturnsWithTheStoreThatALatePurchaseSendsAway) {
    begin({.coins = 299});
    openStore(Page::Item);
    tap("Button33.webp");
    await<MergeConfirmAlert>();
    const IAPProduct* product = slotOf(Page::Box, Slot::DiamondProduct)->getProduct();
    // This order was not started from the store. Its rewards take the place of both the store and
    // the question, and both have to return afterwards.
    IAPCallback::purchaseCompleted({IAPTransaction::create("late", product->getID())});
    await<SpecialOfferRewardsAlert>();
    EXPECT_FALSE(find<MergeConfirmAlert>());

    pressBack();
    awaitGone<SpecialOfferRewardsAlert>();
    await<MergeConfirmAlert>();
    tap("Common.No2");
    awaitGone<MergeConfirmAlert>();
    EXPECT_TRUE(find<MergeStoreAlert>());
}

TEST_F(MergeShoppingTest, ARefreshNeedsTheServersTimeAndIsFreeAfterMidnight) {
    // This comes before begin, so that the game starts without the server's time.
    clock.setOffline(true);
    begin({.coins = 500});
    openStore(Page::Box);
    const RefPtr<MergeStorePage> first = storeData()->getPage(Page::Box);
    EXPECT_TRUE(showsDigits("--s--s--"));
    draw("MergeStore.Offline");

    clock.setOffline(false);
    // This tap only fetches the time. The page has to stay the same, and the refresh needs another
    // tap.
    tap("Button33.webp");
    await("MergeShop.Network");
    until([] { return !shows("MergeShop/NoNet.png"); });
    EXPECT_EQ(storeData()->getPage(Page::Box), first);

    clock.pass(storeData()->getRefreshCoolTime());
    seconds(1.1);
    EXPECT_TRUE(showsDigits("00s00"));
    EXPECT_FALSE(showsDigits("150"));
    draw("MergeStore.FreeRefresh");
    // No question is awaited here, because a free refresh happens at once. Afterwards the next one
    // costs 150 again.
    tap("Button33.webp");
    EXPECT_NE(storeData()->getPage(Page::Box), first);
    EXPECT_EQ(coins(), 500);
    EXPECT_TRUE(showsDigits("150"));
}

TEST_F(MergeShoppingTest, TheRefreshBarLearnsOfTheTimeThatCameWhileTheStoreWasAway) {
    clock.setOffline(true);
    begin({});
    openStore(Page::Box);
    askAbout(slotOf(Page::Box, Slot::SmallBox));
    await<MergeChestAlert>();
    // The time arrives while the details stand in place of the store, so the bar has to show it
    // when the store returns.
    clock.setOffline(false);
    quarn2d::QNDateOnline::updateServerTime(MergeStoreRefreshNode::kServerTimeout);
    until(quarn2d::QNDateOnline::isUpdated, "the server's time");
    pressBack();
    awaitStore();
    EXPECT_FALSE(showsDigits("--s--s--"));
}

TEST_F(MergeShoppingTest, AStoreThatLeavesAsksNoMoreAboutARefresh) {
    begin({.coins = 500});
    openStore(Page::Item);
    // The place is taken while the button is still there. The tap then hits it while the store is
    // leaving.
    const Vec2 refresh = middleOf(onScreen::findButton("Button33.webp"));
    pressBack();
    tapAt(refresh);
    awaitGone<MergeStoreAlert>();
    EXPECT_FALSE(find<MergeConfirmAlert>());
}

TEST_F(MergeShoppingTest, ASlotWithoutAnItemHasNoDetails) {
    begin({});
    openStore(Page::Item);
    auto* empty = makeValue<MergeStoreItem>(Slot{});
    ASSERT_FALSE(empty->getRewardItem());
    // No card of the store has an empty slot, so the callback of a real card is called with a card
    // made here.
    cardOf(slotOf(Page::Item, Slot::Normal))->detailCallback(MergeStoreCard::create(empty));
    EXPECT_FALSE(existing(find<MergeStoreAlert>())->isDismissing());
}

TEST_F(MergeShoppingTest, ACouponRaisesOnePurchaseOfMoney) {
    begin({}, getCoupon);
    tap<MainMoneyItem>();
    awaitStore();
    const MergeStoreItem* pack = storeData()->getPage(Page::Money)->getStoreItems().back();
    const int plain = pack->getProduct()->getRewardMoney();
    // The cast cuts off the fraction: 25 at a rate of 1.5 would give 37, not 38.
    const int raised = static_cast<int>(plain * player()->getCouponData()->getMoneyCouponRate());
    EXPECT_TRUE(showsDigits(std::to_string(raised)));
    EXPECT_FALSE(find<MergeStoreRefreshNode>());

    tap<CouponCountdown>();
    seconds(0.3);
    // With no bubble open, a tap at this place closes the store. Here it may close only the bubble
    // of the coupon.
    tapAt(fitted(2850, 30));
    seconds(0.3);
    ASSERT_FALSE(existing(find<CouponCountdown>())->isDetailBubbleShowed());

    buy(pack);
    await<SpecialOfferRewardsAlert>();
    // The data holds the money at once, while the counter stays at 0 until the rewards dialog has
    // gone.
    EXPECT_EQ(money(), raised);
    EXPECT_EQ(player()->getMoneyData()->getDisplayValue(), 0);
    pressBack();
    awaitGone<SpecialOfferRewardsAlert>();
    EXPECT_EQ(player()->getMoneyData()->getDisplayValue(), raised);
    EXPECT_FALSE(find<CouponTag>());
    EXPECT_FALSE(find<CouponCountdown>());
    EXPECT_TRUE(find<MergeStoreRefreshNode>());
    EXPECT_TRUE(showsDigits(std::to_string(plain)));
}

TEST_F(MergeShoppingTest, ACouponThatRunsOutStillGivesWhatAStoreShowsThatWasOpenedFromAChest) {
    begin({}, getCoupon);
    layOut({"L1"});
    tapTile({0, 0});
    tap<MergeChestButton>();
    awaitStore();
    const MergeStoreItem* pack = storeData()->getPage(Page::Money)->getStoreItems().back();
    // This is worked out while the coupon still runs, because it is compared after the coupon has
    // ended.
    const int raised =
        static_cast<int>(pack->getProduct()->getRewardMoney() * player()->getCouponData()->getMoneyCouponRate());
    clock.pass(days(1));
    await("Common.Finished");
    // The home screen looks whether the lucky spin has a video, and the next store which coupons run.
    AdVideoCallback::adVideoDidCache({});
    seconds(1);
    // The coin store sends the merge store away and brings it back. The raised sum has to outlast
    // that as well as the end of the coupon.
    tap<MainCoinItem>();
    await<CoinStoreAlert>();
    pressBack();
    awaitStore();
    EXPECT_TRUE(showsDigits(std::to_string(raised)));
    buy(pack);
    await<SpecialOfferRewardsAlert>();
    EXPECT_EQ(money(), raised);
}

TEST_F(MergeShoppingTest, TheCouponsGreetingLeadsToTheMoneyPageAndEndsWithTheStore) {
    begin({}, getCoupon);
    MainTaskController* tasks = home()->getTaskController();
    tasks->initTasks({MainTaskType::CouponMoney});
    tasks->runTasks(0);
    tap("Common.Use");
    awaitStore();
    EXPECT_EQ(shownPage(), Page::Money);
    // The task is completed only when the store it led to has closed, not when the greeting is
    // answered.
    EXPECT_FALSE(tasks->isCompletedAllTasks());
    pressBack();
    until([tasks] { return tasks->isCompletedAllTasks(); });

    press(MainMenuItemType::MoneyCoupon);
    tap("Common.Use");
    awaitStore();
    EXPECT_EQ(shownPage(), Page::Money);
}

TEST_F(MergeShoppingTest, TheCouponComesOnAWeekdayForOneDayInFourteen) {
    // Restarts the game at the given time. The button on the home screen then tells whether the
    // coupon runs.
    const auto visitAt = [this](const char* date) {
        quit();
        clock.passUntil(date);
        startOnMap();
        return home()->getButtonLayer()->getItem(MainMenuItemType::MoneyCoupon) != nullptr;
    };
    // Runs the greeting's task alone and waits for its end whether or not the alert came, so that
    // the next call can set up the tasks anew.
    const auto greets = [this] {
        MainTaskController* tasks = home()->getTaskController();
        tasks->initTasks({MainTaskType::CouponMoney});
        tasks->runTasks(0);
        seconds(1);
        const bool isShown = find<CouponAlert>();
        if (isShown) pressBack();
        until([tasks] { return tasks->isCompletedAllTasks(); });
        return isShown;
    };
    // This visit falls on a Friday one level too early, so it is the level and not the weekday
    // that keeps the coupon away.
    prepareOnMap(StoreCouponData::kUnlockLevelMoney - 1);
    startOnMap();
    EXPECT_FALSE(visitAt("2025-03-14 12:00"));
    quit();
    prepareOnMap(StoreCouponData::kUnlockLevelMoney);
    clock.passUntil("2025-03-15 12:00");
    startOnMap();
    EXPECT_FALSE(visitAt("2025-03-16 12:00")) << "a Sunday";

    // Everything below counts from this Monday noon. The coupon lasts 24 hours and greets once on
    // each of its two calendar days. The next one is due 14 days later at noon, so a visit five
    // minutes earlier finds none and one five minutes later does.
    ASSERT_TRUE(visitAt("2025-03-17 12:00"));
    EXPECT_TRUE(greets());
    EXPECT_FALSE(greets());
    clock.passUntil("2025-03-18 11:58");
    EXPECT_TRUE(greets());
    openStore(Page::Money);
    EXPECT_FALSE(shows("Common.Finished"));
    // 11:58 and three minutes make 12:01, so the coupon ends while the store is open.
    clock.pass(minutes(3));
    await("Common.Finished");

    EXPECT_FALSE(visitAt("2025-03-18 12:05"));
    EXPECT_FALSE(greets());
    EXPECT_FALSE(visitAt("2025-03-31 11:55"));
    EXPECT_TRUE(visitAt("2025-03-31 12:05"));
    EXPECT_TRUE(greets());
}

TEST_F(MergeShoppingTest, APaidDiamondLandsInTheBubbleOnceAndAFailedPaymentIsShown) {
    begin({});
    openStore(Page::Box);
    const MergeStoreItem* slot = slotOf(Page::Box, Slot::DiamondProduct);
    setPhone("purchase", "fail");
    buy(slot);
    EXPECT_FALSE(await<PayResultAlert>()->isSuccess());
    pressBack();
    awaitGone<PayResultAlert>();
    ASSERT_FALSE(existing(find<MergeStoreAlert>())->isDismissing());

    setPhone("purchase", "");
    buy(slot);
    await<SpecialOfferRewardsAlert>();
    pressBack();
    Vec2 lastSeen;
    // The node is gone once it has arrived, so its last place has to be kept on the way.
    until([&] {
        const RewardNode* flying = find<RewardNode>();
        if (flying) lastSeen = middleOf(flying);
        return !flying;
    });
    // The :: is needed because the fixture has a placeOf of its own, for tiles, which hides this
    // one.
    EXPECT_LT(lastSeen.distance(::placeOf(Place::MergeBubble)), 30);
    awaitGone<SpecialOfferRewardsAlert>();
    EXPECT_EQ(owned(slot->getRewardItem()), 1);
    EXPECT_EQ(landed(slot->getRewardItem()), 1);
    EXPECT_TRUE(shows(std::to_string(slot->getMaxNum() - 1)));
}

TEST_F(MergeShoppingTest, WhatTheCoinStoreHandsOutOfALateOrderIsMissingFromTheCard) {
    begin({});
    openStore(Page::Box);
    const MergeStoreItem* slot = slotOf(Page::Box, Slot::DiamondProduct);
    tap<MainCoinItem>();
    // The order arrives right after the tap, so it is not the merge store that hands it out. The
    // card still has to count the piece when the store returns.
    IAPCallback::purchaseCompleted({IAPTransaction::create("late", slot->getProduct()->getID())});
    await<SpecialOfferRewardsAlert>();
    pressBack();
    awaitGone<SpecialOfferRewardsAlert>();
    awaitStore();
    EXPECT_EQ(slot->getLeftNum(), slot->getMaxNum() - 1);
    EXPECT_TRUE(shows(std::to_string(slot->getLeftNum())));
}

TEST_F(MergeShoppingTest, ADiamondFromTheCoinStoreFliesIntoTheBubbleOfTheStoreThatComesBack) {
    begin({});
    openStore(Page::Box);
    tap<MainCoinItem>();
    IAPCallback::purchaseCompleted({IAPTransaction::create("late", IAPProducts::kMergeStoreDiamond)});
    await<SpecialOfferRewardsAlert>();
    pressBack();
    Vec2 lastSeen;
    until([&] {
        const RewardNode* flying = find<RewardNode>();
        if (flying) lastSeen = middleOf(flying);
        return !flying;
    });
    const auto* bubble = existing(find<MainMergeBubbleItem>());
    // The bubble must be the one inside the store that has come back, and the flight has to end in
    // it.
    EXPECT_TRUE(onScreen::isWithin(bubble, find<MergeStoreAlert>()));
    EXPECT_TRUE(bubble->containsWorldPoint(lastSeen));
}

TEST_F(MergeShoppingTest, AGoldPassBoughtOnTheWayLeavesTheHomeButtonsAwayAlsoWithItsFirstDay) {
    begin({});
    openStore(Page::Box);
    tap<MainCoinItem>();
    await<CoinStoreAlert>();
    IAPCallback::purchaseCompleted({IAPTransaction::create("late", IAPProducts::kGoldPass)});
    await<GoldPassClaimAlert>();
    pressBack();
    // The same alert class appears twice, first for the purchase and then for the day. Waiting for
    // the class alone could catch the first one again.
    until([] { return find<GoldPassClaimAlert>() && !find<GoldPassClaimAlert>()->isPurchase(); }, "the day's card");
    // The RefPtr keeps the alert alive, because isDismissing is asked after 0.2 seconds in which
    // it may have been removed.
    const RefPtr day = await<GoldPassClaimAlert>();
    until([&] {
        pressBack();
        seconds(0.2);
        return day->isDismissing();
    });
    awaitGone<GoldPassClaimAlert>();
    EXPECT_TRUE(countersHaveCaughtUp());
    // The home buttons have to stay away between the last dialog and the return of the store. They
    // come back only when the store itself is closed.
    EXPECT_FALSE(home()->getButtonLayer()->didShowNormalItems());
    awaitStore();
    pressBack();
    awaitGone<MergeStoreAlert>();
    until([] { return home()->getButtonLayer()->didShowNormalItems(); }, "the buttons");
}

TEST_F(MergeShoppingTest, ATapOnACardLeavesItOpenAndOneBesideThemClosesIt) {
    begin({});
    openStore(Page::Item);
    const MergeStoreItem* slot = slotOf(Page::Item, Slot::Normal);
    // Neither the card nor the second place, which lies beside it, may close the store.
    for (const Vec2& place : {middleOf(cardOf(slot)), fitted(100, 100)}) {
        tapAt(place);
        ASSERT_FALSE(existing(find<MergeStoreAlert>())->isDismissing());
    }
    tapAt(fitted(2850, 30));
    awaitGone<MergeStoreAlert>();
    openStore(Page::Box);
}

TEST_F(MergeShoppingTest, AChestIsBoughtFromItsDetailsWithTheLastCoin) {
    begin({.coins = 199});
    openStore(Page::Box);
    const MergeStoreItem* slot = slotOf(Page::Box, Slot::SmallBox);
    ASSERT_EQ(slot->getCoinPrice(), 200);
    askAbout(slot);
    await<MergeChestAlert>();
    tap<MergeChestButton>();
    await<CoinStoreAlert>();
    // 199 + 1 is exactly the price, so the next tap has to succeed and leave 0.
    player()->getCoinData()->reward(1, true);
    pressBack();

    await<MergeChestAlert>();
    tap<MergeChestButton>();
    awaitStore();
    EXPECT_EQ(coins(), 0);
    EXPECT_TRUE(hasReported("coinsChanged true 71 0 200"));
    EXPECT_EQ(owned(slot->getRewardItem()), 1);

    askAbout(slot);
    EXPECT_EQ(await<MergeChestButton>()->getStatus(), Status::SoldOut);
}

TEST_F(MergeShoppingTest, AChestBoughtFromItsDetailsWaitsForAnOrderThatArrivesWithIt) {
    begin({.coins = 200});
    openStore(Page::Box);
    const MergeStoreItem* slot = slotOf(Page::Box, Slot::SmallBox);
    const MergeStoreItem* ordered = slotOf(Page::Box, Slot::DiamondProduct);
    askAbout(slot);
    await<MergeChestAlert>();
    tap<MergeChestButton>();
    // awaitStore would let another 0.2 seconds pass. The order has to arrive just as the store
    // appears, so that it meets the purchase made in the details.
    until([] { return find<MergeStoreAlert>(); }, "the store");
    IAPCallback::purchaseCompleted({IAPTransaction::create("late", ordered->getProductID())});
    await<SpecialOfferRewardsAlert>();
    pressBack();
    awaitGone<SpecialOfferRewardsAlert>();
    awaitStore();
    EXPECT_EQ(owned(slot->getRewardItem()), 1);
    EXPECT_EQ(owned(ordered->getRewardItem()), 1);
    EXPECT_EQ(coins(), 0);
}

TEST_F(MergeShoppingTest, AChestLockedForCoinsShowsAndTakesCoins) {
    // Sets the price type to coins at every level of the small locked chest and passes over the
    // other boxes.
    const auto askForCoins = [](quarn2d::QNDictionary* config) {
        for (quarn2d::QNDictionary* box : ConfigRecord(config).records("7")) {
            if (ConfigRecord(box).kind<MergeItemID>("ID") != MergeItemID::SmallLockedChest) continue;
            for (quarn2d::QNDictionary* level : ConfigRecord(box).records("Levels"))
                level->set(quarn2d::QNNumber::create(static_cast<int>(MergeBoxPriceType::Coins)), "PT");
        }
    };
    // The configuration is changed inside begin, before the map starts. The chest costs 40, one
    // more than the player has, and the 1000 money must stay untouched to show that coins were
    // taken.
    begin({.coins = 39, .money = 1000}, [&] { reconfigure("Merge", askForCoins); });
    layOut({"L1"});
    tapTile({0, 0});
    await<MergeChestAlert>();
    EXPECT_TRUE(showsDigits("40"));
    draw("MergeStore.ChestForCoins");
    tap<MergeChestButton>();
    await<CoinStoreAlert>();
    player()->getCoinData()->reward(1, true);
    pressBack();

    await<MergeChestAlert>();
    tap<MergeChestButton>();
    awaitGone<MergeChestAlert>();
    EXPECT_EQ(countOf("L1"), 0);
    EXPECT_EQ(coins(), 0);
    EXPECT_EQ(money(), 1000);
}

TEST_F(MergeShoppingTest, AnItemsDetailsAreItsPageOfTheBook) {
    begin({});
    openStore(Page::Item);
    askAbout(slotOf(Page::Item, Slot::Normal));
    await<MergeBookAlert>();
    pressBack();
    awaitStore();
    EXPECT_EQ(shownPage(), Page::Item);
}

TEST_F(MergeShoppingTest, AChestOverTheStoreLeavesMissingMoneyToIt) {
    begin({});
    openStore(Page::Item);
    // The slot is made here and belongs to no page. The callback only notes the answers of the
    // chest, so the test sees which ones it gives.
    auto* slot = makeValue<MergeStoreItem>(Slot::Rare, makeValue<MergeItem>(MergeItemID::SmallLockedChest, 1));
    MergeChestAlert* chest = MergeChestAlert::create(slot->getRewardItem(), slot);
    std::vector<MergeChestAlert::ButtonTag> tags;
    chest->buttonTagCallback = [&](MergeChestAlert*, MergeChestAlert::ButtonTag tag) { tags.push_back(tag); };
    existing(find<MergeStoreAlert>())->pushAlert(chest);

    // A visit to the money page is no answer.
    await<MergeChestAlert>();
    tap<MainMoneyItem>();
    awaitStore();
    pressBack();
    tap<MergeChestButton>();
    awaitStore();
    EXPECT_EQ(tags, std::vector{MergeChestAlert::ButtonTagMoneyNotEnough});
}

TEST_F(MergeShoppingTest, AChestsAnswerWaitsUntilTheStoreIsBack) {
    begin({.coins = 200});
    openStore(Page::Box);
    askAbout(slotOf(Page::Box, Slot::SmallBox));
    MergeChestAlert* chest = await<MergeChestAlert>();
    pressBack();
    // After two frames the details are leaving and the store is not back yet. An answer given now
    // has to be kept until it is.
    frames(2);
    chest->buttonTagCallback(chest, MergeChestAlert::ButtonTagBuyInStore);
    // Without a callback the chest cannot answer a second time, so the coins are spent by the call
    // above alone.
    chest->buttonTagCallback = nullptr;
    awaitStore();
    EXPECT_EQ(coins(), 0);
}

TEST_F(MergeShoppingTest, TheFreeChestIsGrantedOnceForAVideoInItsDetails) {
    begin({});
    openStore(Page::Box);
    const MergeStoreItem* slot = slotOf(Page::Box, Slot::FreeBox);
    askAbout(slot);
    tap<MergeChestButton>();
    // The back key follows the start of the video and must leave the details open.
    pressBack();
    ASSERT_FALSE(existing(find<MergeChestAlert>())->isDismissing());
    awaitStore();
    seconds(2);
    // The details and the store both take part in this purchase, so 2 would mean that it was
    // granted twice.
    EXPECT_EQ(owned(slot->getRewardItem()), 1);

    askAbout(slot);
    const MergeChestButton* button = await<MergeChestButton>();
    EXPECT_EQ(button->getStatus(), Status::CoolTime);
    draw("MergeStore.RestingChest");
    clock.pass(MergeStoreItem::kVideoAdCoolTime);
    seconds(1.1);
    EXPECT_EQ(button->getStatus(), Status::WatchAd);
}

TEST_F(MergeShoppingTest, WithoutAVideoTheFreeChestWaitsForOne) {
    // This is set before begin, so that the store finds no video when it first opens.
    setPhone("video", "none");
    begin({});
    openStore(Page::Box);
    const MergeStoreItem* slot = slotOf(Page::Box, Slot::FreeBox);
    EXPECT_EQ(lookOf(slot), Look::Loading);
    draw("MergeStore.Loading");

    setPhone("video", "");
    askAbout(slot);
    // Read at once, without waiting, to see the button before the video has arrived.
    const MergeChestButton* button = find<MergeChestButton>();
    EXPECT_EQ(button->getStatus(), Status::LoadingAd);
    until([&] { return button->getStatus() == Status::WatchAd; });
    await<MergeChestAlert>();
    pressBack();
    awaitStore();
    EXPECT_EQ(lookOf(slot), Look::Free);
}

TEST_F(MergeShoppingTest, ALockedChestOfTheMapOpensForMoney) {
    begin({.money = 39});
    layOut({"L1"});
    tapTile({0, 0});
    tap<MergeChestButton>();
    awaitStore();
    EXPECT_EQ(shownPage(), Page::Money);
    player()->getMoneyData()->reward(1, true);
    pressBack();

    await<MergeChestAlert>();
    // The first try led only to the money page, so the chest must still be there. With 39 + 1 = 40
    // money the second try opens it.
    EXPECT_EQ(countOf("L1"), 1);
    tap<MergeChestButton>();
    awaitGone<MergeChestAlert>();
    awaitRest();
    EXPECT_EQ(money(), 0);
    EXPECT_EQ(countOf("L1"), 0);
    // Only the chest was laid out, so whatever lies here now came out of it.
    EXPECT_FALSE(land().empty());
}

TEST_F(MergeShoppingTest, TheListOfAChestScrollsDownAndItsRowsSideways) {
    begin({});
    openStore(Page::Box);
    askAbout(slotOf(Page::Box, Slot::LargeBox));
    await<MergeChestAlert>();
    ASSERT_EQ(onScreen::all<MergeChestContentGroupNode>().size(), 3u);
    EXPECT_TRUE(showsDigits("x1"));
    EXPECT_TRUE(showsDigits("30P"));

    const MergeChestScrollLayer* first = onScreen::all<MergeChestScrollLayer>().front();
    const MergeChestScrollLayer* last = onScreen::all<MergeChestScrollLayer>().back();
    for (int pull = 0; pull < 2; ++pull) {
        // The pull starts 250 above the button, inside the list, and goes upwards. Two pulls bring
        // the last row well above the button, where it can be dragged.
        const Vec2 place = middleOf(find<MergeChestButton>()) + fitted(0, 250);
        drag(place, place + fitted(0, 400), 0.5);
        seconds(1);
    }
    EXPECT_GT(middleOf(last).y, middleOf(find<MergeChestButton>()).y + fitted(200));

    const Vec2 place = middleOf(last);
    drag(place, place - fitted(300, 0), 0.5);
    seconds(1.5);
    // A pull of 300 leaves the row at -120, so it comes to rest at its end instead of going as far
    // as the finger. The first row and the height of the list must not move with it.
    EXPECT_NEAR(last->getContentOffset().x, fitted(-120), 0.5f);
    EXPECT_EQ(first->getContentOffset().x, 0);
    EXPECT_NEAR(middleOf(last).y, place.y, 0.5f);
    draw("MergeStore.Scrolled");
}

TEST_F(MergeShoppingTest, WithoutALevelChestThePlayerIsLedToALevel) {
    begin({}, [] {
        MergeLevelBox* boxes = MergeData::current()->getLevelBoxData();
        // Uses up whatever chests the prepared player has, so that the button finds none.
        boxes->use(boxes->getBoxReal(), true);
    });
    press(MainMenuItemType::MergeLevelBox);
    await<ChestNotEnoughAlert>();
    pressBack();
    awaitGone<ChestNotEnoughAlert>();
    EXPECT_FALSE(find<LevelBeginAlert>());

    // The first round shows that leaving the dialog starts no level, and this one that its button
    // leads to one.
    press(MainMenuItemType::MergeLevelBox);
    await<ChestNotEnoughAlert>();
    tap("Common.Button.PlayMin");
    await<LevelBeginAlert>();
}

}
