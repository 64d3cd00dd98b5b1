/*
 * Checks that a paid order brings its goods exactly once, however the game ends, whatever the disk
 * refuses and whatever state the journal is in. Orders arrive through deliver, pay or buy;
 * grantAll hands out what is still pending and returns the order ids. The tests on interrupted
 * saving use Disk to collect the states in which the saves could be left, then put them back one
 * at a time. Restoring has to follow killGame, so that the next start reads the restored files.
 */
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/StoreCouponData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/player/profile/AvatarItemData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/rewards/MoneyData.h"
#include "data/saves/FileConfig.h"
#include "engine/files/Files.h"
#include "framework/core/QNArray.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "puzzle/model/kinds/LevelScene.h"
#include "tests/app/purchase/StoreTest.h"
#include "tests/support/phone/Disk.h"

#include <filesystem>

#include <sys/inotify.h>
#include <unistd.h>

namespace {

namespace fs = std::filesystem;

// The names of the saves that a step writes, in their order.
std::vector<std::string> writtenBy(const std::function<void()>& step) {
    // Non-blocking, so that reading after a step that wrote nothing returns at once instead of
    // hanging.
    const int watch = inotify_init1(IN_NONBLOCK);
    // Catches a save written directly as well as one written under another name and then moved
    // into place.
    inotify_add_watch(watch, Files::getWritablePath().c_str(), IN_CLOSE_WRITE | IN_MOVED_TO);
    step();
    // Saves may still be on their way when the step returns; without this wait their events would
    // be missed.
    DataManager::awaitDisk();
    alignas(inotify_event) char events[8192];
    const ssize_t length = read(watch, events, sizeof events);
    close(watch);
    std::vector<std::string> names;
    // A failed read gives -1, so the loop does not run and the result is empty.
    for (ssize_t at = 0; at < length;) {
        const auto* event = reinterpret_cast<const inotify_event*>(events + at);
        names.push_back(event->name);
        // Events differ in length: the fixed part is followed by a padded name. For "goldpass.bin"
        // that makes 16 + 16 = 32 bytes to the next event.
        at += static_cast<ssize_t>(sizeof *event + event->len);
    }
    return names;
}

class GrantingTest : public StoreTest {
protected:
    GrantingTest() { reachLevel(80); }

    static StoreCouponData* coupons() { return user()->getCouponData(); }

    // A small change after the grant, saved at once. The tests use it to see whether later saves
    // still reach the disk and stay there.
    static void earnCoin() {
        user()->getCoinData()->reward(1, true);
        DataManager::saveUserData();
    }

    // All that an order can change.
    static Texts belongings() {
        // Uses the saved form of each part, so goods that are missing, doubled or put in the wrong
        // place all show up as a difference.
        Texts fields;
        for (quarn2d::QNCoding* part : std::initializer_list<quarn2d::QNCoding*>{
                 user(), user()->getPlayerInfo(), user()->getPiggyBankData(), user()->getGoldPassData(), coupons(),
                 user()->getHolidaySale(), MergeMapData::current()->getBubbleData()})
            fields.push_back(fieldsOf(part));
        return fields;
    }

    // The order is delivered and its goods are granted. Then the game starts three times more, each time from all that
    // it could have left if it had ended at any moment of the time before.
    void expectGoodsOnce(const std::string& product, Disk::End end) {
        DataManager::awaitDisk();
        // A fresh Disk yields the state that the saves are in now, which is where the first round
        // starts.
        std::set<Disk::Saves> known = Disk(end).takeCuts();
        std::set<Disk::Saves> next = known;
        Texts expected;
        for (int starts = 0; starts <= 3; ++starts) {
            // Takes the states of this round and leaves the set empty for those found during it.
            for (const Disk::Saves& left : std::exchange(next, {})) {
                killGame();
                Disk::restore(left);
                Disk disk(end);
                // The same order is delivered at every start, whether or not the restored saves
                // already know it.
                deliver(product, "A");
                grantAll();
                // The very first run, which starts from the untouched state, sets the measure for
                // all later ones.
                if (expected.empty()) expected = belongings();
                ASSERT_EQ(belongings(), expected);
                for (const Disk::Saves& cut : disk.takeCuts()) {
                    // Only states not seen before are followed. If the first round leaves the
                    // known state and two new ones, the second starts from those two, which keeps
                    // the search from repeating itself.
                    if (known.insert(cut).second) next.insert(cut);
                }
            }
        }
    }

    void celebrate(const char* date) {
        clock.passUntil(date);
        user()->getHolidaySale()->checkActiveHolidaySale(0);
    }
};

}

TEST_F(GrantingTest, GrantsOnceSavesAndReports) {
    const int before = coins();
    TAEventPay* record = TAEventPay::create(store()->getProduct(311), TAPayScene::PlayOn);
    // Level 79 differs from the player's level 80, so the report shows which number comes from the
    // record and which from the player.
    record->setLevel(LevelScene::Main, 79);
    // Two units: the report then has 2 × 1.99 = 3.98 as the price and 2 × 1000 = 2000 coins.
    setPhone("purchase.quantity", "2");
    IAPTransaction* transaction = pay(311, record);
    // The second call must do nothing; a second grant would add lines to the analytics and another
    // 2000 coins.
    for (int twice = 0; twice < 2; ++twice) IAPCallback::handlePendingTransaction(transaction);
    EXPECT_EQ(user()->getCoinData()->getDisplayValue(), before) << "until they have flown in";
    EXPECT_EQ(said("analytics"), (Texts{"pay 311 true 3.98 80 1 79 4 " + std::to_string(before) + " 2000 0 0",
                                        "coinsChanged false 0 10 2000"}));

    // The record of another product stays out of it.
    deliver("sample.351", "B");
    grantAll();
    EXPECT_EQ(said("analytics"), (Texts{"pay 351 false 1.99 80 0 0 0 " + std::to_string(before + 2000) + " 0 0 0",
                                        "moneyChanged false 0 10 100"}));

    killGame();
    // Nothing is pending after a restart, so the end of the order was saved together with its
    // goods.
    EXPECT_EQ(grantAll(), Texts());
    EXPECT_EQ(coins(), before + 2000);
    EXPECT_TRUE(user()->getPayData()->isPaid());
    EXPECT_TRUE(DataManager::sharedAppInfo()->isAdRemoved());
}

TEST_F(GrantingTest, GrantsOnceHoweverOftenTheGameIsCutOff) {
    struct Case {
        const char* goods;
        IAPProductID id;
        std::function<void()> before;
    };
    const auto nothing = [] {};
    const Case cases[] = {
        {"coins", 311, nothing},
        {"coins with a coupon", 311, [] { coupons()->checkCoinActive(0); }},
        {"a full piggy bank", 501,
         [] {
             user()->getPiggyBankData()->checkOpen();
             user()->getPiggyBankData()->collectCoin(100000);
         }},
        {"boosters", 213, nothing},
        {"merge items", 951, nothing},
        {"a holiday's pack with all of them", 613, [this] { celebrate("2025-11-16 12:00"); }},
    };
    for (const Case& each : cases) {
        for (const Disk::End end : {Disk::End::Kill, Disk::End::PowerCut}) {
            SCOPED_TRACE(each.goods);
            startOver();
            // Starting over also loses the level reached in the constructor.
            reachLevel(80);
            each.before();
            // The preparations must be in the saves before the order comes, since each run begins
            // by restoring them.
            restart();
            expectGoodsOnce("sample." + std::to_string(each.id), end);
        }
    }
}

TEST_F(GrantingTest, GrantsOnceThoughTheDiskIsFull) {
    for (const char* file : {"journal.bin", "userdata.bin", "appdata.bin", "holidaysale.bin", "mergebubble1.bin"}) {
        for (const bool isFullAtNextStart : {false, true}) {
            SCOPED_TRACE(file);
            startOver();
            reachLevel(80);
            celebrate("2025-11-16 12:00");
            restart();
            deliver("sample.613", "A");
            // Nothing can be written there, and nothing takes it away.
            const std::string obstacle = Files::getWritablePath() + file + ".new";
            // A directory cannot be opened as a file for writing, and the one inside it keeps a
            // plain remove from deleting it.
            fs::create_directories(obstacle + "/full");
            grantAll();
            // Taken before the extra coin is earned. That coin is lost in the restart whichever of
            // the files is blocked, while the goods must be there.
            const Texts expected = belongings();
            earnCoin();
            killGame();
            // In the other run the obstacle is still there at the next start, so the goods must
            // come back even while the file cannot be written.
            if (!isFullAtNextStart) fs::remove_all(obstacle);
            // The returned ids are not checked: what counts is that the belongings match, not
            // whether the order had to be granted again.
            grantAll();
            EXPECT_EQ(belongings(), expected);

            // With the way clear, one ordinary save must set everything right: the new coin lasts,
            // nothing is pending and no journal remains.
            const int before = coins();
            fs::remove_all(obstacle);
            earnCoin();
            killGame();
            EXPECT_EQ(grantAll(), Texts());
            EXPECT_EQ(coins(), before + 1);
            EXPECT_FALSE(Files::exists(FileConfig::getJournalFilePath()));
        }
    }
}

TEST_F(GrantingTest, SavesAgainThoughTheJournalOfAFullDiskIsGone) {
    restart();
    deliver("sample.311", "A");
    const std::string obstacle = Files::getWritablePath() + "userdata.bin.new";
    fs::create_directories(obstacle + "/full");
    grantAll();
    const int before = coins();
    // The assertion also proves that the journal was still there while the user data could not be
    // written. Without it, the goods exist only in the running game until the next save.
    ASSERT_TRUE(Files::remove(FileConfig::getJournalFilePath()));
    fs::remove_all(obstacle);
    earnCoin();
    killGame();
    EXPECT_EQ(grantAll(), Texts());
    EXPECT_EQ(coins(), before + 1);
}

TEST_F(GrantingTest, LeavesNothingThatWouldTakeBackALaterSave) {
    restart();
    deliver("sample.311", "A");
    DataManager::awaitDisk();
    std::set<Disk::Saves> during;
    std::set<Disk::Saves> after;
    int before = 0;
    {
        Disk disk;
        grantAll();
        before = coins();
        // Drops the states up to the end of the grant, so that the next set belongs to the later
        // save alone.
        disk.takeCuts();
        earnCoin();
        DataManager::awaitDisk();
        during = disk.takeCuts();
        // Taken once the disk is idle and the set before it has been emptied, so only the finished
        // state is left in it.
        after = disk.takeCuts();
    }
    for (const Disk::Saves& cut : during) {
        killGame();
        Disk::restore(cut);
        // A save cut short may lose the new coin, but a leftover journal must not bring back a
        // number from before the grant.
        EXPECT_GE(coins(), before);
    }
    for (const Disk::Saves& cut : after) {
        killGame();
        Disk::restore(cut);
        EXPECT_EQ(coins(), before + 1);
    }
}

TEST_F(GrantingTest, IgnoresAJournalThatIsNotWhole) {
    restart();
    const int before = coins();
    deliver("sample.311", "A");
    DataManager::awaitDisk();
    Disk::Saves open;
    std::string journal;
    {
        Disk disk(Disk::End::Kill);
        // Taken before anything is granted: the order is known and still open.
        open = *disk.takeCuts().begin();
        grantAll();
        for (const Disk::Saves& cut : disk.takeCuts()) {
            // The journal is there only in some states between the grant and its end; any of them
            // will do.
            if (cut.contains("journal.bin")) journal = cut.at("journal.bin");
        }
    }
    std::string withWrongByte = journal;
    // Keeps the length, so the damage can be noticed only from the content.
    ++withWrongByte[journal.size() / 2];
    for (const std::string& damaged : {std::string(), journal.substr(0, journal.size() / 2), withWrongByte}) {
        killGame();
        Disk::restore(open);
        Files::writeText(damaged, FileConfig::getJournalFilePath());
        // A damaged journal is dropped and the order granted from the start. Had parts of the
        // journal been applied, the coins would not come to exactly 1000 more.
        EXPECT_EQ(grantAll(), Texts{"A"});
        EXPECT_EQ(coins(), before + 1000);
        EXPECT_FALSE(Files::exists(FileConfig::getJournalFilePath()));
    }
}

TEST_F(GrantingTest, AddsACouponsExtraToEachUnitOfOneOrder) {
    coupons()->checkCoinActive(0);
    coupons()->checkMoneyActive(0);
    // The coupon's percentage of 1000 coins: 20 percent would be 10 × 20 = 200, and two units
    // would bring 2 × 1200 = 2400.
    const int before = coins(), extra = 10 * coupons()->getCoinCouponPercent();
    const CouponType type = coupons()->getCoinType();
    setPhone("purchase.quantity", "2");
    IAPTransaction* transaction = buy(311);
    EXPECT_EQ(coins(), before + 2 * (1000 + extra));
    EXPECT_EQ(transaction->getCouponType(), type);
    EXPECT_EQ(IAPCallback::getRewardCoins(transaction), 2000 + extra);
    EXPECT_TRUE(said("analytics")
                    .at(0)
                    .ends_with(' ' + std::to_string(2000 + extra) + " 0 " + std::to_string(static_cast<int>(type))));
    // The first order has used up the coupon.
    EXPECT_FALSE(buy(311)->getExtraCouponReward());

    const int money = user()->getMoneyData()->getRealValue(), percent = coupons()->getMoneyCouponPercent();
    buy(351);
    // The quantity of 2 still applies. One unit gives 100, so its extra equals the percentage
    // itself.
    EXPECT_EQ(user()->getMoneyData()->getRealValue(), money + 2 * (100 + percent));
}

TEST_F(GrantingTest, UnlocksTheLookOfAHolidayOnce) {
    struct Case {
        const char* date;
        IAPProductID plain, withLook;
        int avatar, frame, holiday;
    };
    // The dates run forward, since one clock passes through them all.
    for (const Case& one : {Case{"2025-10-30 12:00", 611, 613, 12, 9, 4},
                            {"2025-12-05 12:00", 701, 702, 9, 6, 1},
                            {"2026-02-17 12:00", 802, 803, 10, 7, 2}}) {
        SCOPED_TRACE(one.date);
        celebrate(one.date);
        const int before = coins();
        const IAPTransaction* plain = buy(one.plain);
        // Makes sure that the product gives coins at all; with a reward of zero the next check
        // would prove nothing.
        EXPECT_GT(coins(), before);
        EXPECT_EQ(coins(), before + plain->getProduct()->getRewardCoins());
        EXPECT_EQ(static_cast<int>(plain->getHolidaySaleType()), one.holiday);
        // The plain pack is bought first to show that it leaves the look locked.
        EXPECT_TRUE(user()->getPlayerInfo()->getAvatarItem(one.avatar)->isLock());

        const IAPTransaction* first = buy(one.withLook);
        EXPECT_TRUE(first->containsAvatarItem(one.avatar) && first->containsAvatarFrame(one.frame));
        EXPECT_FALSE(user()->getPlayerInfo()->getAvatarFrame(one.frame)->isLock());
        // Bought again, the pack no longer contains the avatar, as the player has it already.
        EXPECT_FALSE(buy(one.withLook)->containsAvatarItem(one.avatar));
    }
}

TEST_F(GrantingTest, KeepsTheLookOfHalloweenFromOtherSales) {
    celebrate("2025-11-28 12:00");
    // At the end of October this same product brings avatar 12; in this sale it must not.
    EXPECT_FALSE(buy(613)->containsAvatarItem(12));
    const int before = coins();
    EXPECT_EQ(static_cast<int>(buy(621)->getHolidaySaleType()), 7);
    EXPECT_GT(coins(), before);
}

TEST_F(GrantingTest, TellsTheFeatureThatSoldIt) {
    celebrate("2025-12-05 12:00");
    restart();
    const std::pair<IAPProductID, const char*> sellers[] = {
        {601, "goldpass.bin"}, {701, "holidaysale.bin"}, {951, "mergebubble1.bin"}};
    for (const auto& [id, file] : sellers) {
        // The file's name doubles as the order id, which keeps the three orders apart.
        deliver("sample." + std::to_string(id), file);
        EXPECT_EQ(std::ranges::count(writtenBy(grantAll), file), 1) << id;
    }
}

TEST_F(GrantingTest, KeepsAPaidLandUntilItsCloudIsLifted) {
    MergeCfg* map = MergeCfg::current();
    ASSERT_TRUE(map->getPayLandCfg(980));
    pay(311);
    // An ordinary pending order is not mistaken for a land.
    EXPECT_FALSE(IAPCallback::hasPayLandPendingTransaction());
    IAPTransaction* land = pay(980);
    EXPECT_TRUE(IAPCallback::hasPayLandPendingTransaction());
    EXPECT_EQ(IAPCallback::getPayLandPendingTransaction(map->getPayLandCfg(980)), land);
    EXPECT_FALSE(IAPCallback::getPayLandPendingTransaction(map->getPayLandCfg(981)));
    IAPCallback::handlePendingTransaction(land);
    EXPECT_FALSE(IAPCallback::hasPayLandPendingTransaction());

    listenTo({kIAPCallbackEventRestorePurchaseCompleted});
    IAPTransaction* other = IAPTransaction::create("R", 981);
    // Of the three, only the land not yet owned is announced: coins are not restored, and land 980
    // was granted above.
    IAPCallback::restorePurchaseCompleted({land, IAPTransaction::create("S", 311), other});
    const auto& restored = dynamic_cast<quarn2d::QNArray&>(*objects.back());
    ASSERT_EQ(restored.count(), 1) << "the first is the player's already";
    EXPECT_EQ(restored.at(0), other);
}

TEST_F(GrantingTest, ClearsAwayWhatCanNoLongerBeGranted) {
    // Field 3 marks an order as pending. The first record lacks it, and the second has it but
    // names a product that brings nothing.
    const std::string pending = R"({"stale": )" + coded(R"({"1": "stale", "2": 311})") + R"(, "gone": )" +
                                coded(R"({"1": "gone", "2": 999, "3": true})") + '}';
    restart();
    writeSave("appdata.bin", R"({"3": )" + coded(R"({"2": )" + pending + '}') + '}');
    const int before = coins();
    EXPECT_FALSE(IAPCallback::grantNextPendingTransaction());
    // The order is closed without goods, so the coins stay as they were.
    EXPECT_EQ(grantAll(), Texts{"gone"});
    EXPECT_EQ(coins(), before);
}
