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
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "framework/core/QNArray.h"
#include "merge/model/MergeCfg.h"
#include "puzzle/model/kinds/LevelScene.h"
#include "tests/app/purchase/StoreTest.h"
#include "tests/support/phone/Disk.h"

#include <filesystem>
#include <map>

#include <sys/inotify.h>
#include <unistd.h>

namespace {

namespace fs = std::filesystem;

// Contents by name.
using Saves = std::map<std::string, std::string>;

Saves currentSaves() {
    Saves saves;
    for (const auto& file : fs::directory_iterator(Files::getWritablePath()))
        saves[file.path().filename()] = Files::readText(file.path());
    return saves;
}

void restore(const Saves& saves) {
    for (const auto& [name, content] : currentSaves()) fs::remove(Files::getWritablePath() + name);
    for (const auto& [name, content] : saves) Files::writeText(content, Files::getWritablePath() + name);
}

// The names of the saves that a step writes, in their order.
std::vector<std::string> writtenBy(const std::function<void()>& step) {
    const int watch = inotify_init1(IN_NONBLOCK);
    inotify_add_watch(watch, Files::getWritablePath().c_str(), IN_CLOSE_WRITE | IN_MOVED_TO);
    step();
    DataManager::awaitDisk();
    alignas(inotify_event) char events[8192];
    const ssize_t length = read(watch, events, sizeof events);
    close(watch);
    std::vector<std::string> names;
    for (ssize_t at = 0; at < length;) {
        const auto* event = reinterpret_cast<const inotify_event*>(events + at);
        names.push_back(event->name);
        at += static_cast<ssize_t>(sizeof *event + event->len);
    }
    return names;
}

class GrantingTest : public StoreTest {
protected:
    struct Cut {
        std::string where;
        Saves saves;
        // The goods are saved, and the order is still pending.
        bool isBetweenFiles;
    };

    GrantingTest() { reachLevel(80); }

    static StoreCouponData* coupons() { return user()->getCouponData(); }

    // What a process leaves behind that is cut off after each write of a step.
    static void addCutsOf(const std::function<void()>& step, std::vector<Cut>& cuts) {
        Saves saves = currentSaves();
        const Texts names = writtenBy(step);
        const Saves after = currentSaves();
        bool isBetweenFiles = false;
        for (const std::string& name : names) {
            // Until a file is whole it has another name, which nothing reads.
            if (!after.contains(name)) continue;
            ASSERT_EQ(std::ranges::count(names, name), 1) << name;
            saves[name] = after.at(name);
            isBetweenFiles = name == "userdata.bin" || (isBetweenFiles && name != "appdata.bin");
            cuts.push_back({"after " + name, saves, isBetweenFiles});
        }
    }

    void expectToSurviveEveryCut(const std::string& product, int goods) {
        restart();
        const int before = coins();
        std::vector<Cut> cuts;
        addCutsOf([&] { deliver(product, product); }, cuts);
        addCutsOf(grantAll, cuts);
        ASSERT_EQ(coins(), before + goods);
        ASSERT_GE(cuts.size(), 6u);

        for (const Cut& cut : cuts) {
            killGame();
            restore(cut.saves);
            grantAll();
            deliver(product, product);
            grantAll();
            if (cut.isBetweenFiles) {
                EXPECT_GE(coins(), before + goods) << cut.where;
            } else {
                EXPECT_EQ(coins(), before + goods) << cut.where;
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
    record->setLevel(LevelScene::Main, 79);
    setPhone("purchase.quantity", "2");
    IAPTransaction* transaction = pay(311, record);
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
    EXPECT_EQ(grantAll(), Texts());
    EXPECT_EQ(coins(), before + 2000);
    EXPECT_TRUE(user()->getPayData()->isPaid());
    EXPECT_TRUE(DataManager::sharedAppInfo()->isAdRemoved());
}

TEST_F(GrantingTest, SurvivesBeingCutOffWithACoupon) {
    coupons()->checkCoinActive(0);
    ASSERT_TRUE(coupons()->isCoinActive());
    expectToSurviveEveryCut("sample.311", 1000 + 10 * coupons()->getCoinCouponPercent());
}

TEST_F(GrantingTest, SurvivesBeingCutOffWithAFullPiggyBank) {
    PiggyBankData* bank = user()->getPiggyBankData();
    bank->checkOpen();
    bank->collectCoin(100000);
    expectToSurviveEveryCut("sample.501", bank->getCurrentCollectMaxNum());
}

TEST_F(GrantingTest, StaysPendingWhileTheGoodsCannotBeSaved) {
    const int before = coins();
    for (const auto& [product, file] : {std::pair{311, "userdata.bin"}, {601, "goldpass.bin"}}) {
        const std::string obstacle = Files::getWritablePath() + file;
        fs::remove(obstacle);
        fs::create_directory(obstacle);
        buy(product);
        DataManager::saveDataManager();
        killGame();
        fs::remove(obstacle);
        EXPECT_EQ(grantAll().size(), 1u) << file;
    }
    EXPECT_GE(coins(), before + 1000);
    EXPECT_EQ(user()->getGoldPassData()->getRemainNum(), 30);
}

TEST_F(GrantingTest, StaysPendingWhileItsGoodsAreNotSavedThoughTheNextOrderIs) {
    const std::string obstacle = Files::getWritablePath() + "goldpass.bin";
    fs::create_directory(obstacle);
    deliver("sample.601", "A");
    EXPECT_EQ(grantAll(), Texts{"A"});
    deliver("sample.311", "B");
    killGame();
    fs::remove(obstacle);
    EXPECT_EQ(grantAll(), (Texts{"A", "B"}));
    killGame();
    EXPECT_EQ(grantAll(), Texts());
    EXPECT_EQ(user()->getGoldPassData()->getRemainNum(), 30);
}

TEST_F(GrantingTest, SurvivesACutOfThePower) {
    restart();
    const int before = coins();
    deliver("sample.311", "A");
    DataManager::awaitDisk();
    std::set<Disk::Saves> cuts;
    std::set<Disk::Saves> last;
    Director::sharedInstance()->setFixedStep(1.0 / 60);
    {
        Disk disk;
        disk.setStandingStill(true);
        grantAll();
        for (int i = 0; i < 2; ++i) Director::sharedInstance()->frame();
        disk.setStandingStill(false);
        DataManager::awaitDisk();
        cuts = disk.takeCuts();
        last = disk.takeCuts();
    }
    for (const Disk::Saves& cut : cuts) {
        killGame();
        Disk::restore(cut);
        grantAll();
        ASSERT_GE(coins(), before + 1000);
    }
    for (const Disk::Saves& cut : last) {
        killGame();
        Disk::restore(cut);
        EXPECT_EQ(grantAll(), Texts());
    }
}

TEST_F(GrantingTest, ThePiggyBankStaysFullOnDiskUntilItsCoinsAreSaved) {
    user()->getPiggyBankData()->checkOpen();
    user()->getPiggyBankData()->collectCoin(100000);
    const int coinsWithBank = coins() + user()->getPiggyBankData()->getCurrentCollectMaxNum();
    restart();
    fs::create_symlink("/dev/full", Files::getWritablePath() + "userdata.bin.new");
    buy(501);
    killGame();
    grantAll();
    EXPECT_EQ(coins(), coinsWithBank);
}

TEST_F(GrantingTest, AddsACouponsExtraToEachUnitOfOneOrder) {
    coupons()->checkCoinActive(0);
    coupons()->checkMoneyActive(0);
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
    EXPECT_FALSE(buy(311)->getExtraCouponReward());

    const int money = user()->getMoneyData()->getRealValue(), percent = coupons()->getMoneyCouponPercent();
    buy(351);
    EXPECT_EQ(user()->getMoneyData()->getRealValue(), money + 2 * (100 + percent));
}

TEST_F(GrantingTest, UnlocksTheLookOfAHolidayOnce) {
    struct Case {
        const char* date;
        IAPProductID plain, withLook;
        int avatar, frame, holiday;
    };
    for (const Case& one : {Case{"2025-10-30 12:00", 611, 613, 12, 9, 4},
                            {"2025-12-05 12:00", 701, 702, 9, 6, 1},
                            {"2026-02-17 12:00", 802, 803, 10, 7, 2}}) {
        SCOPED_TRACE(one.date);
        celebrate(one.date);
        const int before = coins();
        const IAPTransaction* plain = buy(one.plain);
        EXPECT_GT(coins(), before);
        EXPECT_EQ(coins(), before + plain->getProduct()->getRewardCoins());
        EXPECT_EQ(static_cast<int>(plain->getHolidaySaleType()), one.holiday);
        EXPECT_TRUE(user()->getPlayerInfo()->getAvatarItem(one.avatar)->isLock());

        const IAPTransaction* first = buy(one.withLook);
        EXPECT_TRUE(first->containsAvatarItem(one.avatar) && first->containsAvatarFrame(one.frame));
        EXPECT_FALSE(user()->getPlayerInfo()->getAvatarFrame(one.frame)->isLock());
        EXPECT_FALSE(buy(one.withLook)->containsAvatarItem(one.avatar));
    }
}

TEST_F(GrantingTest, KeepsTheLookOfHalloweenFromOtherSales) {
    celebrate("2025-11-28 12:00");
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
        deliver("sample." + std::to_string(id), file);
        EXPECT_EQ(std::ranges::count(writtenBy(grantAll), file), 1) << id;
    }
}

TEST_F(GrantingTest, KeepsAPaidLandUntilItsCloudIsLifted) {
    MergeCfg* map = MergeCfg::current();
    ASSERT_TRUE(map->getPayLandCfg(980));
    pay(311);
    EXPECT_FALSE(IAPCallback::hasPayLandPendingTransaction());
    IAPTransaction* land = pay(980);
    EXPECT_TRUE(IAPCallback::hasPayLandPendingTransaction());
    EXPECT_EQ(IAPCallback::getPayLandPendingTransaction(map->getPayLandCfg(980)), land);
    EXPECT_FALSE(IAPCallback::getPayLandPendingTransaction(map->getPayLandCfg(981)));
    IAPCallback::handlePendingTransaction(land);
    EXPECT_FALSE(IAPCallback::hasPayLandPendingTransaction());

    listenTo({kIAPCallbackEventRestorePurchaseCompleted});
    IAPTransaction* other = IAPTransaction::create("R", 981);
    IAPCallback::restorePurchaseCompleted({land, IAPTransaction::create("S", 311), other});
    const auto& restored = dynamic_cast<quarn2d::QNArray&>(*objects.back());
    ASSERT_EQ(restored.count(), 1) << "the first is the player's already";
    EXPECT_EQ(restored.at(0), other);
}

TEST_F(GrantingTest, ClearsAwayWhatCanNoLongerBeGranted) {
    const std::string pending = R"({"stale": )" + coded(R"({"1": "stale", "2": 311})") + R"(, "gone": )" +
                                coded(R"({"1": "gone", "2": 999, "3": true})") + '}';
    restart();
    writeSave("appdata.bin", R"({"3": )" + coded(R"({"2": )" + pending + '}') + '}');
    const int before = coins();
    EXPECT_FALSE(IAPCallback::grantNextPendingTransaction());
    EXPECT_EQ(grantAll(), Texts{"gone"});
    EXPECT_EQ(coins(), before);
}
