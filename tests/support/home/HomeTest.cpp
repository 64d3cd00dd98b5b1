/*
 * Prepares a player for the home screen, launches the game into the main room without its pop-ups
 * and gives tests shortcuts to coins, tasks and the bar's buttons. A test calls `prepareAtLevel`,
 * then `startAtHome`, and only then whatever needs the screen.
 */
#include "tests/support/home/HomeTest.h"

#include "data/player/rewards/CoinData.h"
#include "home/tasks/MainTaskController.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "rooms/model/StoryData.h"
#include "tests/support/Existing.h"
#include "tests/support/home/Greetings.h"

void HomeTest::prepareAtLevel(int levelID, const std::function<void()>& more) {
    prepare([&] {
        sample::reachLevel(levelID);
        sample::skipIntroductions();
        user()->getMergeData()->getCastleData()->forceToOpen();
        user()->setLastMainSceneType(MainSceneType::MainRoom);
        user()->setCurrentRoomData(user()->getStoryData()->getFirstMainRoomData());
        // It runs last, so a test can override what is set above.
        if (more) more();
    });
}

void HomeTest::startAtHome() {
    launch();
    awaitWithoutGreetings();
}

int HomeTest::coins() { return user()->getCoinData()->getCoinsReal(); }

int HomeTest::shownCoins() { return user()->getCoinData()->getDisplayCoins(); }

void HomeTest::queue(const std::vector<MainTaskType>& types) {
    MainTaskController* tasks = existing(find<MainLayerBase>())->getTaskController();
    tasks->initTasks(types);
    tasks->runTasks(0);
}

bool HomeTest::tasksAreDone() { return existing(find<MainLayerBase>())->getTaskController()->isCompletedAllTasks(); }

void HomeTest::awaitWithoutGreetings() {
    // The room only has to exist here, not to have arrived, because its tasks must be replaced
    // before they run.
    until([] { return home(); }, "the main room");
    skipGreetings(*this, home());
}

void HomeTest::awaitBar() {
    await<MainLayer>();
    until([] { return bar()->didShowNormalItems(); }, "the bar");
}

void HomeTest::press(Type type) {
    awaitBar();
    // A failed assertion leaves only this method; the calling test goes on.
    ASSERT_TRUE(button(type)) << "The home bar has no button of type " << static_cast<int>(type);
    tap(button(type));
}
