/*
 * Checks when three of the home's tasks take effect: opening the book and store by level,
 * uncovering a paid land, and showing the locked garden. The map tests write the saved game first
 * and start it afterwards, so the tasks meet that state at startup. The garden test starts at home
 * and queues its task by hand.
 */
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/MoneyData.h"
#include "home/scene/map/MainMapLayer.h"
#include "home/tasks/MainTaskController.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/tasks/MainTaskLockedGarden.h"
#include "merge/view/MergeMapLayer.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/home/MapTest.h"

namespace {

using MapTasks = MapTest;
using LockedGarden = HomeTest;

TEST_F(MapTasks, OpenTheBookAndTheStoreAtTheirLevels) {
    for (const auto& [level, book, store] : {std::tuple{3, false, false}, {4, true, false}, {7, true, true}}) {
        // The level is copied into the lambda by name, because a structured binding is no ordinary
        // variable to capture. Level 4 opens the book alone, level 7 both.
        prepareOnMap(2, [level = level] { sample::reachLevel(level); });
        start();
        seconds(3);
        EXPECT_EQ(MergeData::current()->getBookData()->isOpen(), book) << level;
        EXPECT_EQ(MergeData::current()->getStoreData()->isOpen(), store) << level;
        quit();
    }
}

TEST_F(MapTasks, UncoverALandThatWasPaidForWhileTheGameWasClosed) {
    prepareOnMap();
    setPhone("purchase.owed", "sample.980");
    start();
    until([] { return mapData()->getTilePage(101)->isAllAreaUnlocked(); }, "the isle");
    until([] { return !home()->getRunningTask(); }, "the end of the tasks");
    EXPECT_FALSE(map()->isLock());
    EXPECT_FALSE(mapData()->getTilePage(102)->isAllAreaUnlocked());
}

TEST_F(LockedGarden, ShowsOnceWhatLevelsHaveEarnedForIt) {
    prepareAtLevel(12);
    startAtHome();
    awaitBar();
    EXPECT_FALSE(MainTaskLockedGarden::checkTaskEnable(home()));
    MergeData::current()->getLevelBoxData()->addLastLevelRewardNum(2);
    const Census before = census();
    queue({MainTaskType::LockedGarden});
    // Showing the task uses up the 2 levels added above, so it is not enabled a second time.
    frames(5);
    EXPECT_GT(census().nodes, before.nodes);
    EXPECT_FALSE(MainTaskLockedGarden::checkTaskEnable(home()));

    user()->getMoneyData()->addLastLevelRewardNum(5);
    EXPECT_TRUE(MainTaskLockedGarden::checkTaskEnable(home()));
    // The 5 levels are still unshown here, but an open garden rules the task out.
    MergeData::current()->getGardenData()->forceToOpen();
    EXPECT_FALSE(MainTaskLockedGarden::checkTaskEnable(home()));
}

}
