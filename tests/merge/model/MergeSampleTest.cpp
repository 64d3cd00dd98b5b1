/*
 * Plays with the configuration that ships with the game instead of small layouts made for one
 * case. Two cases walk through its lands, buildings, boxes and store, and check that what they
 * name exists and that nothing is logged while the lands open. The last one changes random
 * numbers, first in the configuration and then in the saves made from it, and plays through both.
 * It asks for no particular result, only that play goes on and the data does not report itself as
 * needing its coder.
 */
#include "BuildSettings.h"
#include "data/player/progress/ABTestData.h"
#include "desktop/Installation.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/construction/MergeLandBuildCfg.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/flying/MergeFlyData.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/model/map/MergeAreaCloudCfg.h"
#include "merge/model/map/MergeCloudIDCfg.h"
#include "merge/model/map/MergeLandCoordCfg.h"
#include "merge/model/map/MergeMapCfg.h"
#include "merge/model/produce/MergeMapProduce.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "merge/model/tiles/MergeAreaCfg.h"
#include "tests/merge/model/MergeTest.h"
#include "tests/support/LogLines.h"
#include "tests/support/Trial.h"

#include <filesystem>

namespace {

using quarn2d::QNKeyedArchiver;
using Page = MergeStorePage::PageType;

class MergeSampleTest : public PlayerTest {
protected:
    static MergeData* merge() { return MergeData::current(); }
    static MergeMapData* map() { return MergeMapData::current(); }

    // A reward without a merge item passes; one with an item must find that item's configuration.
    static void expectKnownItems(const RefVector<Reward>& rewards) {
        for (const Reward* reward : rewards) {
            EXPECT_FALSE(reward->isEmpty());
            EXPECT_TRUE(!reward->getMergeItem() || reward->getMergeItem()->getMergeItemCfg()) << reward->getCfgString();
        }
    }

    // Does a little of everything, and lets it be saved.
    void play(int areas) {
        // Production depends on the server's time, so this comes before the visit to the map.
        clock.fetchServerTime();
        // Sets the tag anew, so that the tasks below do not depend on a group chosen earlier.
        user()->getABTestData()->resetTag(ABTestTag::MergeTasksOn);
        for (Page page : {Page::Box, Page::Item, Page::Money}) {
            for (MergeStoreItem* slot : merge()->getStoreData()->getPage(page)->getStoreItems())
                slot->sold(slot->getCoinPrice());
        }
        merge()->getStoreData()->checkAutoRefreshStore();
        for (int category = 1; category <= 7; ++category)
            merge()->getBookData()->getBookPage(MergeItemCategoryID{category});
        // A changed configuration may leave no map at all; the rest is still played then.
        if (map()) playOnMap(areas);
        merge()->getTaskData()->updateTasks();
        // Walks over a copy, because claiming a reward may change the list of tasks.
        for (MergeTaskItem* task : RefVector(merge()->getTaskData()->getAllTaskItem())) {
            task->addCompleteNum(4);
            merge()->getTaskData()->claimTaskReward(task);
        }
        merge()->getFlyData()->checkAndFlyOutFlyFlowers({});
        merge()->getFlyData()->flyFlowerTapped(merge()->getFlyData()->getFlyingFlowers().front());
        // Ends with the saves on disk, where the caller may change them before the data is read
        // again.
        restart();
    }

    void playOnMap(int areas) {
        for (int i = 0; i < areas; ++i) {
            map()->checkUnlockNextArea();
            // Heals each area in full so that the next can open, but the last one by half. With
            // four areas the fourth is left unfinished, and the save then holds tiles in the
            // middle of healing.
            for (MergeTile* tile : map()->getAllHealingTiles())
                map()->healTile(tile, map()->getMaxRemainHealExpForTile(tile) / (i + 1 < areas ? 1 : 2));
        }
        if (MergeLandBuildData* building = map()->getFirstLandBuildData())
            building->activeSlotData(building->getCurrentSlotData());
        MergeBubbleData* bubbles = map()->getBubbleData();
        for (const auto& [id, kind] : MergeCfg::current()->getAllMergeItemGroupCfgs()) {
            const MergeItemCfg* best = kind->getItemCfg(kind->getMaxLevel());
            // Kinds without a box at their highest level are passed over, as are those whose best
            // level is missing.
            if (!best || !best->getBoxCfg()) continue;
            for (const Reward* reward : best->getBoxCfg()->openAndGetFinalRewards())
                bubbles->getMainBubble()->addItem(reward->getMergeItem(), reward->getNum());
        }
        bubbles->getMainBubble()->enterNextDisplayIndex();
        bubbles->createAirship(MergeAirship::ShipType::Coin, MergeCfg::current()->getMergeItemCfg(kDaisy, 6), {1, 2});
        if (MergeLandTilePage* page = map()->getFirstMainTilePage()) {
            // Goes over a copy that also holds the items, since some are removed from the page on
            // the way.
            for (const auto& [key, item] : RefMap(page->getAllItems())) {
                merge()->getBookData()->unlockItem(item);
                item->getTilePosAroundItem(true);
                if (key % 4 == 0) page->checkAndRemoveActiveItem(item);
            }
        }
        RefVector<MergeItem> items;
        RefVector<MergeBuildSlotData> slots;
        // The first round starts the producers; 22 minutes later the second finds something to
        // make. The clock moves after each round.
        for (int i = 0; i < 2; ++i, clock.pass(minutes(22))) map()->getMapProduce()->updateProduceItems(items, slots);
    }

    // Some numbers of an archive become other values, also those within texts.
    static std::string spoiled(const std::string& path) {
        // The first seven are plain whole numbers and may also stand inside a text. The others are
        // kept for places where a complete value is replaced.
        static const char* const kValues[] = {"0",           "-1",          "1",     "2",    "7",  "200", "2147483647",
                                              "-2147483648", "99999999999", "1e300", "null", "[]", "{}",  "true"};
        std::string text = QNKeyedArchiver::unarchiveStringWithFile(path, kGameEncryptKey);
        for (int changes = randomInt(0, 12); changes > 0; --changes) {
            // Starts at a random place and takes the next digit. Past the last digit there is
            // none, and that change is dropped.
            const std::size_t start = text.find_first_of("0123456789", randomInt(0, static_cast<int>(text.size())));
            if (start == std::string::npos) continue;
            // Points and exponents belong to the number, so 1.5e3 is replaced as one. A number at
            // the very end gives npos, which replace takes as the rest of the text.
            const std::size_t end = text.find_first_not_of("0123456789.e", start);
            // After a colon a complete value begins, so "T":600 may become "T":null. In "30_5", in
            // a key or in the middle of a number only the first seven values are used, which makes
            // "-1_5" possible but not "null_5".
            const bool whole = text[start - 1] == ':';
            text.replace(start, end - start, kValues[randomInt(0, whole ? std::ssize(kValues) - 1 : 6)]);
        }
        return text;
    }
    static std::vector<std::filesystem::path> filesIn(const std::string& folder) {
        std::vector<std::filesystem::path> files;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
            if (entry.path().extension() == ".bin") files.push_back(entry.path());
        }
        // The order in which a folder is listed is not fixed. Sorting gives the same random
        // changes to the same files when a run is repeated.
        std::ranges::sort(files);
        return files;
    }

    FittedScreen screen{{1280, 720}};
};

TEST_F(MergeSampleTest, OpensAllItsLandsAndIsBuiltToTheEnd) {
    // Loaded before the log begins, so the log covers the opening of the lands.
    map();
    LogLines log;
    while (MergeArea* area = map()->checkUnlockNextArea()) {
        expectKnownItems(area->getAreaCfg()->getRewardsCfg());
        ASSERT_TRUE(area->getAreaCloudCfg());
        for (const MergeCloudCfg* cloud : area->getAreaCloudCfg()->getCloudCfgs()) EXPECT_TRUE(cloud->getCloudIDCfg());
        // The lock is placed by screen location. It has to fall on a tile of its own area, or it
        // would hang over another one.
        const Vec2 lock = map()->getFirstMainTilePage()->getCoordCfg()->getTilePosByLocation(
            area->getAreaCloudCfg()->getLockPosition());
        EXPECT_TRUE(area->getAreaCfg()->getTileCfg(lock.x, lock.y));
        // The next area is refused while tiles are left to heal, so without this the loop would
        // end early.
        for (MergeTile* tile : map()->getAllHealingTiles())
            map()->healTile(tile, map()->getMaxRemainHealExpForTile(tile));
    }
    // Neither count can be negative, so a sum of zero means that both are zero.
    EXPECT_EQ(map()->getMainLockedTilesNum() + map()->getMainHealingTilesNum(), 0);
    EXPECT_TRUE(map()->getBuildStarInPage());
    int tiles = map()->getMainActiveTilesNum();
    for (MergeLandTilePage* page : map()->getAllPayLandTilePages()) {
        page->unlockPayLand();
        tiles += page->getActiveTilesNum();
        EXPECT_FALSE(page->getActiveItemsForLevelBox().empty());
    }
    // The lands for sale are included here, as the main count leaves them out.
    EXPECT_GE(tiles, 500);
    // Taken before the buildings are begun; what they log is not checked.
    EXPECT_EQ(log.take(), std::vector<std::string>{});

    MergeLandBuildData* building = map()->getFirstLandBuildData();
    // Each activation has to make way for another slot or for none, otherwise the loop does not
    // end.
    while (MergeBuildSlotData* slot = building->getCurrentSlotData()) {
        expectKnownItems(slot->getSlotCfg()->getRewards());
        EXPECT_TRUE(
            building->getSelectedSkin()->getSkinCfg()->getSlotSkinCfg(slot->getSlotID())->getSkinAnimationCfg());
        building->activeSlotData(slot);
    }
    EXPECT_TRUE(building->isAllSlotComplete());
    EXPECT_FALSE(map()->isDisplayOldTile(1));
}

TEST_F(MergeSampleTest, HasEveryItemThatItsBoxesProducersAndStoreGive) {
    for (const auto& [id, kind] : MergeCfg::current()->getAllMergeItemGroupCfgs()) {
        for (int level = 1; level <= kind->getMaxLevel(); ++level) {
            const MergeItemCfg* cfg = kind->getItemCfg(level);
            EXPECT_FALSE(cfg->getRectsCfg()->isEmpty());
            if (cfg->getProduceCfg()) expectKnownItems({cfg->getProduceCfg()->getReward()});
            if (kind->getItemType()->getCategoryID() != MergeItemCategoryID::Box) continue;
            // One opening need not show everything that a box can give, so each level is opened
            // repeatedly.
            for (int i = 0; i < 30; ++i) {
                const RefVector<Reward> rewards = cfg->getBoxCfg()->openAndGetFinalRewards();
                EXPECT_FALSE(rewards.empty());
                expectKnownItems(rewards);
            }
        }
    }
    for (int category = 1; category <= 7; ++category)
        EXPECT_GT(merge()->getBookData()->getBookPage(MergeItemCategoryID{category})->getGroupNum(), 0);
    for (Page page : {Page::Box, Page::Item, Page::Money}) {
        for (MergeStoreItem* slot : merge()->getStoreData()->getPage(page)->getStoreItems()) {
            // A slot sold for money needs a product, and one sold for coins a price above zero, or
            // it would be free.
            EXPECT_TRUE(slot->isIAPItem() ? slot->getProduct() != nullptr : slot->getCoinPrice() > 0);
        }
    }
}

TEST_F(MergeSampleTest, PlaysOnWithAnyConfigurationAndAnySave) {
    namespace fs = std::filesystem;
    const fs::path folder = Installation::folder() + "package/Config";
    std::map<std::string, fs::path> sources;
    // Named relative to the configuration folder, the form in which configure() takes its files.
    // The map also keeps them in a fixed order for the random changes.
    for (const fs::path& file : filesIn(folder / "Merge")) sources[file.lexically_relative(folder)] = file;

    LogLines log;
    trial({.brief = 12, .soak = 3000}, [&](unsigned) {
        // Each round begins afresh, so that one round's saves do not reach the next.
        startOver();
        // Always changed from the original files, so changes do not pile up over the rounds.
        for (const auto& [name, source] : sources) configure(name, spoiled(source));
        play(4);
        for (const fs::path& save : filesIn(Files::getWritablePath())) {
            // The backups begin with the same letters and are changed as well, so falling back on
            // them does not avoid the damage.
            if (save.stem().string().starts_with("merge"))
                QNKeyedArchiver::archiveStringToFile(spoiled(save), save, kGameEncryptKey);
        }
        play(2);
        EXPECT_FALSE(merge()->isCoderNeed());
        // Warnings are expected with such data. Taking them keeps the log from growing from round
        // to round.
        log.take();
    });
}

}
