/*
 * Checks the store's slots, page draws, free slots, purchases and daily refresh against the small
 * configuration from MergeTest. Slots are either built directly, to read their terms, or reached
 * through the store's pages, which are looked up again after a restart so that saved state is
 * tested too. Time comes from a test clock with two sides: the wall time, which a player can
 * change, and the server time, which has to be fetched before the store draws new pages.
 */
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "merge/model/store/MergeStoreData.h"
#include "tests/merge/model/MergeTest.h"

#include <set>

namespace {

using Page = MergeStorePage::PageType;
using Type = MergeStoreItemType;

class MergeStoreTest : public MergeTest {
protected:
    static MergeStoreData* store() { return merge()->getStoreData(); }
    static const RefVector<MergeStoreItem>& slots(Page page) { return store()->getPage(page)->getStoreItems(); }
    static std::vector<Type> typesOf(Page page) {
        std::vector<Type> types;
        for (const MergeStoreItem* slot : slots(page)) types.push_back(slot->getType());
        return types;
    }
    // Free slots need both a player level and a video that is ready; the tests set the two
    // together before they look for such a slot.
    static void allowVideos() {
        reachLevel(10);
        DataManager::sharedAppInfo()->setIsAdSuccessCached(true);
    }
};

// The table gives the item, the purchases allowed, the pieces per purchase and whether the slot is
// gold or purple. Daisies show how terms shrink with the level: 5 pieces at level 1, 3 at level 2,
// 2 at level 3 and 1 at level 5.
TEST_F(MergeStoreTest, SellsEachTypeOnItsTerms) {
    const struct {
        Type type;
        MergeItemID id;
        int level;
        int purchases;
        int pieces;
        bool fine;
    } cases[] = {
        {Type::Normal, kDaisy, 1, 10, 5, false},
        {Type::Normal, kDaisy, 2, 5, 3, false},
        {Type::Normal, kDaisy, 3, 2, 2, true},
        {Type::Normal, kDaisy, 5, 2, 1, true},
        {Type::Rare, kCrystal, 1, 10, 5, false},
        {Type::Rare, kCrystal, 2, 5, 3, true},
        {Type::Animal, kHen, 1, 10, 3, false},
        {Type::Animal, kHen, 2, 5, 2, true},
        {Type::FreeBox, MergeItemID::FreeBox, 1, 5, 1, false},
        {Type::DiamondProduct, MergeItemID::Diamond, 4, 10, 1, true},
        {Type::HoneyProduct, MergeItemID::Honey, 5, 10, 1, true},
        {Type::Diamond, MergeItemID::Diamond, 1, 5, 1, false},
        {Type::Honey, MergeItemID::Honey, 1, 5, 3, false},
        {Type::SmallBox, MergeItemID::SmallStoreBox, 1, 1, 1, false},
        {Type::LargeBox, MergeItemID::LargeStoreBox, 1, 1, 1, false},
        {Type::Money, MergeItemID::Money, 5, 5, 5, false},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        // The first types of the enum, up to Animal, are handed their item; the later ones get
        // null and must come up with the item in the table themselves.
        const MergeStoreItem slot(each.type, each.type <= Type::Animal ? item(each.id, each.level) : nullptr);
        EXPECT_TRUE(slot.getRewardItem()->isSameItem(item(each.id, each.level)));
        EXPECT_EQ(slot.getLeftNum(), each.purchases);
        EXPECT_EQ(slot.getRewardItemNum(), each.pieces);
        // The configuration sets 25 per level for one piece, so a slot with three daisies of level
        // 2 costs 25 * 2 * 3 = 150.
        EXPECT_EQ(slot.getMoneyPrice(), 25 * each.level * each.pieces);
        EXPECT_EQ(slot.isGoldOrPurple(), each.fine);
    }
    // Three pieces of honey at level 1 come to 75 by the rule above, and 37 is half of that with
    // the fraction dropped.
    EXPECT_EQ(MergeStoreItem(Type::Honey).getCoinPrice(), 37);
    // Without an item the rare slot draws one, and 802 is the sole kind with StoreItem 2 in the
    // tests' configuration, so the result is certain.
    EXPECT_EQ(MergeStoreItem(Type::Rare).getRewardItem()->getItemID(), kCrystal);
}

TEST_F(MergeStoreTest, OffersEachKnownKindOnceAtMost) {
    std::set<int> ids;
    for (const MergeStoreItem* slot : slots(Page::Item))
        ids.insert(static_cast<int>(slot->getRewardItem()->getItemID()));
    EXPECT_EQ(ids, (std::set{701, 901})) << "These are sold before they are discovered";

    for (MergeItemID id : {kOak, kMushroom, kPumpkin, kCrystal}) discover(id, 1);
    // Without the server's time refreshStore leaves the old pages in place, and the loop would
    // look at the same draw a hundred times.
    clock.fetchServerTime();
    std::set<int> specialCounts;
    for (int i = 0; i < 100; ++i) {
        store()->refreshStore();
        ids.clear();
        int specials = 0;
        int leadingPlain = 0;
        for (const MergeStoreItem* slot : slots(Page::Item)) {
            ids.insert(static_cast<int>(slot->getRewardItem()->getItemID()));
            specials += slot->isGoldOrPurple();
            // Counts normal slots of level 1. Together with the gold or purple ones they must make
            // three, so a draw has either one special and two plain slots or two specials and one
            // plain.
            leadingPlain += slot->getType() == Type::Normal && slot->getRewardItem()->getLevel() == 1;
        }
        // A set drops duplicates, so equal sizes mean that no kind is offered twice on the page.
        ASSERT_EQ(ids.size(), slots(Page::Item).size());
        ASSERT_TRUE(slots(Page::Item).front()->isGoldOrPurple());
        ASSERT_EQ(specials + leadingPlain, 3);
        specialCounts.insert(specials);
    }
    // A single draw shows one of the two splits; the many repetitions are there so that both turn
    // up.
    EXPECT_EQ(specialCounts, (std::set{1, 2}));
}

TEST_F(MergeStoreTest, PutsAFreeSlotInFrontOnceThereAreVideos) {
    EXPECT_EQ(typesOf(Page::Box), (std::vector{Type::DiamondProduct, Type::Diamond, Type::SmallBox, Type::LargeBox}));
    store()->getPage(Page::Money);
    allowVideos();
    // Called twice on purpose: the second call must not add another free slot, which the exact
    // list after the restart would reveal.
    store()->checkAddFreeItem();
    store()->checkAddFreeItem();
    restart();
    EXPECT_EQ(typesOf(Page::Box),
              (std::vector{Type::FreeBox, Type::DiamondProduct, Type::Diamond, Type::SmallBox, Type::LargeBox}));
    EXPECT_EQ(typesOf(Page::Item).front(), Type::FreeItem);
    EXPECT_EQ(slots(Page::Item).front()->getRewardItemNum(), 3);
    EXPECT_FALSE(store()->getPage(Page::Money)->getFreeItem());
}

TEST_F(MergeStoreTest, LetsAFreeSlotRestFiveMinutesEvenIfTheClockIsSetBack) {
    allowVideos();
    // Looks the slot up at each call, because a restart lies between the uses and a kept pointer
    // would belong to the store before it.
    const auto slot = [] { return store()->getPage(Page::Box)->getFreeItem(); };
    EXPECT_FALSE(slot()->isInCoolTime());
    slot()->videoWatched();
    restart();
    clock.pass(minutes(3));
    EXPECT_EQ(slot()->getCoolTime(), 120);

    // Two minutes were left. Taken literally, a clock set back by a day would make that 120 +
    // 86400 seconds, so the wait is held to the full rest of 300.
    clock.setWallSeconds(clock.getWallSeconds() - days(1));
    EXPECT_TRUE(slot()->isInCoolTime());
    EXPECT_EQ(slot()->getCoolTime(), 300);
    clock.pass(300);
    EXPECT_FALSE(slot()->isInCoolTime());
}

TEST_F(MergeStoreTest, CountsPurchasesButNeverRunsOutOfMoney) {
    store()->getPage(Page::Box);
    EXPECT_TRUE(store()->getPage(Page::Money)->needHint());
    store()->getPage(Page::Money)->pageDisplayed();
    const std::size_t moneySlots = slots(Page::Money).size();
    // Twelve purchases are more than the ten that a diamond product allows, so the count of what
    // is left has to stop at 0 instead of going to -2.
    for (int i = 0; i < 12; ++i) {
        for (IAPProductID product : {951, 356, 311}) store()->completeTransaction(purchase(product));
    }
    // The last money slot still has one left after all purchases, and its sold count is 0 after
    // the restart, while the box page keeps its twelve.
    EXPECT_EQ(slots(Page::Money).back()->getLeftNum(), 1);
    restart();

    EXPECT_EQ(slots(Page::Box).front()->getSoldNum(), 12);
    EXPECT_EQ(slots(Page::Box).front()->getLeftNum(), 0);
    EXPECT_FALSE(store()->getPage(Page::Money)->needHint());
    ASSERT_EQ(slots(Page::Money).size(), moneySlots);
    EXPECT_EQ(slots(Page::Money)[moneySlots - 6]->getProductID(), 351);
    EXPECT_EQ(slots(Page::Money).back()->getSoldNum(), 0);
}

// Otherwise every opening in its last hour would draw new pages for nothing.
TEST_F(MergeStoreTest, WaitsOutTheLongDayOfAutumn) {
    // In this zone the clocks go back on the last Sunday of October, which makes the day 25 hours
    // long. Adding 24 hours to its first midnight gives 23:00, which is already past at 23:30; the
    // real midnight is half an hour away.
    TestClock::setZone("CET-1CEST,M3.5.0,M10.5.0/3");
    clock.passUntil("2025-10-26 23:30");
    clock.fetchServerTime();
    EXPECT_EQ(store()->getRefreshCoolTime(), hours(0.5));
}

TEST_F(MergeStoreTest, RefreshesAtTheLocalMidnightOfTheServer) {
    TestClock::setZone("JST-9");
    const auto soldOut = [] { return slots(Page::Box).back()->getLeftNum() == 0; };
    // The large box can be bought once, so selling it marks the current pages: it stays sold out
    // until new pages are drawn.
    slots(Page::Box).back()->soldOne();
    store()->refreshStore();
    EXPECT_FALSE(store()->checkAutoRefreshStore());
    EXPECT_EQ(store()->getNextRefreshTime(), -1);
    EXPECT_EQ(store()->getRefreshCoolTime(), 0);

    clock.fetchServerTime();
    EXPECT_FALSE(store()->checkAutoRefreshStore());
    // Three hours to midnight put the clock at 21:00 in Japan, which is 12:00 UTC; a refresh at
    // midnight UTC would be twelve hours off.
    EXPECT_EQ(store()->getRefreshCoolTime(), hours(3));
    // Setting the wall clock two days ahead must not bring the refresh nearer. Three hours later
    // it is exactly midnight, which is not yet enough; one more second is.
    clock.setWallSeconds(clock.getWallSeconds() + days(2));
    clock.pass(hours(3));
    EXPECT_FALSE(store()->checkAutoRefreshStore());
    restart();

    clock.pass(1);
    clock.setWallSeconds(clock.getWallSeconds() - days(7));
    // After the restart the refresh is due, but it waits until the server's time has been fetched
    // again.
    EXPECT_FALSE(store()->checkAutoRefreshStore());
    EXPECT_TRUE(soldOut());
    clock.fetchServerTime();
    EXPECT_TRUE(store()->checkAutoRefreshStore());
    EXPECT_FALSE(store()->checkAutoRefreshStore());
    EXPECT_FALSE(soldOut());
    EXPECT_EQ(store()->getRefreshCoolTime(), days(1) - 1);
}

}
