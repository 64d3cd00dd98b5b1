/*
 * Follows the holiday offers from pop-up to last chance, through purchases, free extras and
 * restarts. Tests put an offer and its date in place with begin, reach the dialog through the home
 * queue, the store or an avatar, and move the clock to let it expire. Purchases arrive either
 * through the dialog with buy and deliver, or straight in the save with payFor. Coins serve as the
 * measure of what was handed out, and a kill followed by a new start shows what had been saved.
 */
#include "data/offers/holiday/HolidayOffer.h"
#include "app/purchase/IAPTransaction.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/rewards/Reward.h"
#include "engine/files/Files.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/model/bubbles/MergeBubble.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/holiday/HolidayOfferAlert.h"
#include "offers/holiday/LastChanceAlert.h"
#include "offers/valentine/ValentineDetailBubble.h"
#include "rewards/nodes/RewardAvatarNode.h"
#include "settings/profile/AvatarAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "tests/offers/ShopTest.h"
#include "tests/support/Existing.h"
#include "tests/support/home/Greetings.h"
#include "tests/support/phone/Disk.h"

namespace {

const std::vector<MainTaskType> kHolidayTasks{MainTaskType::ChristmasOffer, MainTaskType::LunarNewYearOffer,
                                              MainTaskType::ValentineOffer, MainTaskType::HolidaySaleOneAddTwo,
                                              MainTaskType::HolidaySaleBuyAll};

class HolidayCalendar : public ShopTest, public testing::WithParamInterface<LiveOffer> {
protected:
    // Picks the home task that carries the offer. New Year and Thanksgiving share one sale, and
    // what is not named here, such as Halloween, falls to the buy-all sale. The dialog is looked
    // for as well, so a pop-up of another kind does not count.
    bool popsUp() {
        const MainTaskType task = offer == Christmas                          ? MainTaskType::ChristmasOffer
                                  : offer == LunarNewYear                     ? MainTaskType::LunarNewYearOffer
                                  : offer == Valentine                        ? MainTaskType::ValentineOffer
                                  : offer == NewYear || offer == Thanksgiving ? MainTaskType::HolidaySaleOneAddTwo
                                                                              : MainTaskType::HolidaySaleBuyAll;
        return ShopTest::popsUp(task) && find<HolidayOfferAlert>();
    }

    const LiveOffer offer = GetParam();
};

TEST_P(HolidayCalendar, PopsUpOnceADayAndAsksBeforeItGoes) {
    begin(offer);
    ASSERT_TRUE(popsUp());
    closeAll();
    EXPECT_FALSE(popsUp());
    // Opening the offer by hand must not use up the pop-up of the next day.
    open(offer);
    closeAll();
    clock.pass(days(1));
    ASSERT_TRUE(popsUp());

    // With the day already passed this makes seven, at which the countdown reads finished while
    // the dialog is still open.
    clock.pass(days(6));
    await("Common.Finished");
    // The order of the answers matters: No leads back to the offer, where the second round starts,
    // and Yes gives it up. Until then the home queue must stay held up.
    for (const char* answer : {"Common.No", "Common.Yes"}) {
        await<HolidayOfferAlert>();
        pressBack();
        await<LastChanceAlert>();
        EXPECT_FALSE(tasksAreDone());
        tap(answer);
        awaitGone<LastChanceAlert>();
    }
    awaitBar();
    EXPECT_TRUE(tasksAreDone());
    // A fresh start must not bring the offer back, so giving it up has to be in the save.
    kill();
    startAtHome();
    EXPECT_FALSE(isOnOffer(offer));
}

// Keeps the offers that come before Special in the enum. A new holiday has to be placed there too,
// or it gets no run.
INSTANTIATE_TEST_SUITE_P(Offers, HolidayCalendar, testing::ValuesIn([] {
                             std::vector<LiveOffer> holidays = offers::all();
                             std::erase_if(holidays, [](LiveOffer offer) { return offer >= LiveOffer::Special; });
                             return holidays;
                         }()),
                         [](const auto& row) { return offers::nameOf(row.param); });

class HolidayOfferTest : public ShopTest {
protected:
    // Completes the transactions in the sale data alone, with no dialog and no goods. Coins
    // therefore stay at zero until something unlocked is claimed.
    static void payFor(std::initializer_list<IAPProductID> ids) {
        for (IAPProductID id : ids) user()->getHolidaySale()->completeTransaction(IAPTransaction::create("order", id));
    }
    static ValentineOfferData* valentine() { return user()->getHolidaySale()->getValentineOffer(); }
};

TEST_F(HolidayOfferTest, TheStoreGivesAnExpiredOfferNoLastChance) {
    begin(Halloween);
    press(Type::Coin);
    tapCard();
    await<HolidayOfferAlert>();
    // Past the end of the offer. Leaving it now returns to the store without the last-chance
    // question, and the offer keeps its right to pop up at home.
    clock.pass(days(8));
    pressBack();
    awaitGone<HolidayOfferAlert>();
    await<CoinStoreAlert>();
    EXPECT_TRUE(offers::dataOf(Halloween)->shouldAutoPopup());
}

TEST_F(HolidayOfferTest, APackBoughtAtTheLastChanceLeavesOneForTheOther) {
    begin(Christmas);
    queue(kHolidayTasks);
    await<HolidayOfferAlert>();
    clock.pass(days(8));
    buy(702);
    await<SpecialOfferRewardsAlert>();
    seconds(0.5);
    EXPECT_EQ(onScreen::all<RewardAvatarNode>().size(), 2u);
    draw("Offers.ChristmasAvatar");
    collect();
    await("Common.Purchased");
    draw("Offers.ChristmasBought");
    // One pack is still for sale, so the expired dialog stays and the queue waits. Buying the
    // other ends both.
    EXPECT_FALSE(tasksAreDone());
    buy(701);
    collect();
    EXPECT_TRUE(tasksAreDone());
    awaitBar();
}

TEST_F(HolidayOfferTest, ValentinesPacksUnlockEachOtherAndThenTheBox) {
    begin(Valentine);
    queue(kHolidayTasks);
    // The dearer pack comes first on purpose: it is locked until 901 is bought, so the press gives
    // a hint and no goods. The loop further down buys them in the order that works.
    buy(902);
    seconds(1);
    EXPECT_TRUE(shows("Valentine.Hint.Lock"));
    EXPECT_FALSE(goods());
    draw("Offers.ValentineLocked");
    tap("ValentineOfferAlert/Box3.png");
    seconds(0.3);
    EXPECT_EQ(onScreen::all<ValentineDetailRewardNode>().size(), 7u);
    draw("Offers.ValentineContents");
    tapAt({5, 5});
    seconds(0.3);
    EXPECT_FALSE(find<ValentineDetailBubble>());

    for (IAPProductID id : {901, 902}) {
        buy(id);
        collect();
    }
    await("Common.Button.Claim2");
    draw("Offers.ValentineBought");
    const int before = coins();
    // Leaving with the box unclaimed opens it instead of losing it. The 1000 coins and the avatar
    // must then survive the restart.
    pressBack();
    await<ValentineOpenAlert>();
    tapAt({5, 5});
    seconds(1.3);
    draw("Offers.ValentineOpened");
    EXPECT_FALSE(tasksAreDone());
    collect();
    EXPECT_TRUE(tasksAreDone());
    awaitBar();

    kill();
    startAtHome();
    EXPECT_EQ(coins(), before + 1000);
    EXPECT_FALSE(valentine()->isActive());
    EXPECT_FALSE(user()->getPlayerInfo()->getAvatarItem(kValentineItems.avatarID)->isLock());
}

TEST_F(HolidayOfferTest, ValentinesDialogCanBeLeftWhileItLagsBehindTwoPurchases) {
    // Both packs are paid for, but the calls that mark them as seen by the dialog, made in the
    // next test, are left out here. The box must remain claimable from the store after the dialog
    // was left.
    begin(Valentine, [] { payFor({901, 902}); });
    open(Valentine);
    // Nobody asks whether to give up what has been paid for.
    clock.pass(days(8));
    closeAll();
    EXPECT_EQ(coins(), 0);
    press(Type::Coin);
    tapCard();
    await<HolidayOfferAlert>();
    tap("Common.Button.Claim2");
    collect();
    EXPECT_EQ(coins(), 1000);
    awaitBar();
}

TEST_F(HolidayOfferTest, ValentinesDialogCanBeLeftWithoutABoxToOpen) {
    begin(Valentine, [] {
        payFor({901, 902});
        valentine()->synLowProductPachased();
        valentine()->synHighProductPachased();
    });
    open(Valentine);
    // For a moment nothing can be read, and the box has not been yet.
    allowMissing("");
    const std::string package = Files::getResourceRoot();
    // Points the resources at a folder in the sandbox so that the box's contents cannot be read.
    // The real root is put back straight after close, with no waiting in between, so just the
    // closing itself meets the gap. The box must then stay claimable, not be used up unseen.
    Files::setResourceRoot(sandbox.path() + "resources");
    ASSERT_FALSE(valentine()->getBoxConfig());
    existing(find<HolidayOfferAlert>())->close();
    Files::setResourceRoot(package);
    awaitGone<Dialog>();
    awaitBar();
    EXPECT_FALSE(user()->getPlayerInfo()->getAvatarItem(kValentineItems.avatarID)->isLock());
    EXPECT_TRUE(valentine()->canClaimBox());
}

TEST_F(HolidayOfferTest, APurchaseThatArrivesOnTheWayToTheLastChanceWaitsForTheWayBack) {
    begin(NewYear);
    queue({MainTaskType::HolidaySaleOneAddTwo});
    await<HolidayOfferAlert>();
    clock.pass(days(8));
    pressBack();
    // Delivered between the back key and the question. The goods must wait: coins are still 0
    // while the question stands, and 500 after No. Leaving again hands out the two free cards,
    // which makes 1500.
    deliver(621);
    await<LastChanceAlert>();
    EXPECT_EQ(coins(), 0);
    tap("Common.No");
    collect();
    EXPECT_EQ(coins(), 500);
    await<HolidayOfferAlert>();
    pressBack();
    collect();
    EXPECT_EQ(coins(), 3 * 500);
    EXPECT_TRUE(tasksAreDone());
}

TEST_F(HolidayOfferTest, ALockedAvatarLeadsToItsOfferAndCanBeWornAfterwards) {
    begin(Halloween);
    openFromAvatar(kHalloweenItems);
    // The offer was opened from the avatar dialog, so that dialog has to be there again once the
    // goods are collected, now with the avatar ready to wear.
    buy(614);
    collect();
    await<AvatarAlert>();
    tap("Common.Confirm");
    awaitGone<AvatarAlert>();
    EXPECT_EQ(user()->getPlayerInfo()->getCurrentAvatar()->getID(), kHalloweenItems.avatarID);
}

TEST_F(HolidayOfferTest, HarvestsDiamondsReachTheBubbleOverTheMap) {
    begin(Harvest);
    press(Type::Garden);
    until([] { return find<MainMapLayer>(); }, "the map");
    skipGreetings(*this, find<MainMapLayer>());
    const RefVector<Reward> rewards = product(613)->getProductCfg()->getCurrentRewards();
    // Dereferenced without a check, so product 613 must contain a merge item.
    const Reward* diamonds = *std::ranges::find(rewards, RewardID::MergeItem, &Reward::getID);
    const auto inBubble = [] {
        MergeBubble* bubble = MergeMapData::current()->getBubbleData()->getMainBubble();
        const MergeItemGroupNum* count = bubble->getItemGroupNum(MergeItemID::Diamond);
        // The bubble has no entry for an item it does not hold, which counts as zero.
        return count ? count->getTotalNumOfInitLevel() : 0;
    };
    ASSERT_EQ(inBubble(), 0);
    await<MainMapLayer>()->showCoinStoreAlert();
    tapCard();
    buy(613);
    collect();
    const int granted = inBubble();
    EXPECT_GE(granted, diamonds->getNum());
    kill();
    launch();
    await<MainLayerBase>();
    EXPECT_EQ(inBubble(), granted);
}

TEST_F(HolidayOfferTest, OnePaidCardUnlocksTwoFreeOnes) {
    begin(Thanksgiving);
    open(Thanksgiving);
    // Before the paid card is bought, a free one just explains its lock and gives nothing.
    tap("Common.FreeOriginMin");
    seconds(0.3);
    EXPECT_TRUE(shows("Valentine.Hint.Lock"));
    EXPECT_EQ(coins(), 0);
    draw("Offers.FreeCardLocked");
    buy(621);
    collect();
    // Starts at 2 because the paid card has already brought 500 coins. The claims then lead to
    // 1000 and 1500, and the last one closes the dialog.
    for (int cards = 2; cards <= 3; ++cards) {
        seconds(0.6);
        draw("Offers.FreeCards");
        tap("Common.Button.Claim2");
        collect();
        EXPECT_EQ(coins(), cards * 500);
    }
    EXPECT_FALSE(find<Dialog>());
    awaitBar();
}

TEST_F(HolidayOfferTest, FreeCardsThatAreLeftAtTheEndAreHandedOutAndSaved) {
    begin(NewYear, [] { payFor({621}); });
    open(NewYear);
    clock.pass(days(8));
    pressBack();
    await<SpecialOfferRewardsAlert>();
    // Killed as soon as the rewards are on screen, before they are collected. Two free cards at
    // 500 each must be in the save already; the paid one adds nothing, as payFor gives no goods.
    kill();
    startAtHome();
    EXPECT_EQ(coins(), 2 * 500);
    EXPECT_FALSE(isOnOffer(NewYear));
}

TEST_F(HolidayOfferTest, WhatComesFreeWithAPackIsThereOnceHoweverTheGameEnds) {
    // Each row has a way to ask the save whether the extra was claimed, so that one loop can
    // compare claim and coins for both offers.
    const struct {
        LiveOffer offer;
        std::initializer_list<IAPProductID> bought;
        bool (*isClaimed)();
    } kOffers[] = {
        {Thanksgiving,
         {621},
         [] {
             const HolidaySaleOneAddTwo* sale = user()->getHolidaySale()->getHolidaySaleOneAddTwo();
             return sale->isFreeCardClaimed1() || sale->isFreeCardClaimed2();
         }},
        {Valentine, {901, 902}, [] { return !valentine()->canClaimBox(); }},
    };
    for (const auto& [offer, bought, isClaimed] : kOffers) {
        SCOPED_TRACE(offers::nameOf(offer));
        startOver();
        begin(offer, [&] {
            payFor(bought);
            valentine()->synLowProductPachased();
            valentine()->synHighProductPachased();
        });
        open(offer);
        std::set<Disk::Saves> cuts;
        {
            // Records the states the save could be left in by a kill during the claim. The cuts
            // are taken out before the block ends, since they are restored afterwards.
            Disk disk(Disk::End::Kill);
            tap("Common.Button.Claim2");
            until([] { return goods(); }, "the goods");
            cuts = disk.takeCuts();
        }
        std::set<bool> seen;
        for (const Disk::Saves& cut : cuts) {
            kill();
            Disk::restore(cut);
            prepare([&] {
                // Coins and claim must agree at each cut: neither claimed without coins, nor coins
                // with the claim still open.
                EXPECT_EQ(coins() > 0, isClaimed());
                seen.insert(isClaimed());
            });
            start();
        }
        // Both states must have occurred, one cut before the claim and one after it. Otherwise the
        // comparison above would have tested one side alone.
        EXPECT_EQ(seen.size(), 2u);
    }
}

// Some payments take days.
TEST_F(HolidayOfferTest, APackThatIsPaidForAfterTheOfferStillBringsWhatItUnlocks) {
    // In the first row the late payment is the only purchase and unlocks two free cards. In the
    // second, 901 is already owned and the late 902 completes the pair that opens the box. Either
    // way 1000 coins are unlocked.
    const struct {
        LiveOffer offer;
        MainTaskType task;
        std::initializer_list<IAPProductID> bought;
        IAPProductID late;
        int coinsUnlocked;
    } kOffers[] = {
        {Thanksgiving, MainTaskType::HolidaySaleOneAddTwo, {}, 621, 2 * 500},
        {Valentine, MainTaskType::ValentineOffer, {901}, 902, 1000},
    };
    for (const auto& [offer, task, bought, late, coinsUnlocked] : kOffers) {
        SCOPED_TRACE(offers::nameOf(offer));
        startOver();
        begin(offer, [&] {
            payFor(bought);
            valentine()->synLowProductPachased();
        });
        open(offer);
        // The purchase stays pending while the offer runs out and is given up, so the offer is
        // over before the money arrives.
        setPhone("purchase", "pending");
        buy(late);
        clock.pass(days(8));
        pressBack();
        await<LastChanceAlert>();
        tap("Common.Yes");
        awaitBar();
        ASSERT_FALSE(isOnOffer(offer));

        deliver(late);
        collect();
        // Read after the pack's own goods were collected, so that the difference below is the
        // unlocked extra alone.
        const int before = coins();
        // The offer is no longer running, yet its task must bring the dialog up once more for what
        // the payment unlocked. Leaving it hands that out and must not put the offer back on sale.
        ASSERT_TRUE(popsUp(task));
        pressBack();
        collect();
        EXPECT_EQ(coins(), before + coinsUnlocked);
        awaitBar();
        EXPECT_FALSE(isOnOffer(offer));
    }
}

}
