/*
 * Feeds the home scene's task controller with scripted tasks and checks their order, the pauses
 * between them, what stays blocked meanwhile and how the queue is cut short. A test adds its
 * tasks, sets their fields and then calls run(), which hands the whole list to the controller.
 * From there it completes tasks by hand and reads from their start times when the next one began.
 * The last three cases check that the test support itself reports a game that is stuck.
 */
#include "data/DateUtil.h"
#include "home/tasks/MainTaskController.h"
#include "home/tasks/MainTaskFactory.h"
#include "level/begin/LevelBeginAlert.h"
#include "prompts/ComingSoonAlert.h"
#include "puzzle/engine/TilePageLayer.h"
#include "settings/QuitGameAlert.h"
#include "tests/support/Existing.h"
#include "tests/support/board/Bot.h"
#include "tests/support/home/HomeTest.h"
#include "ui/home/PopupTask.h"

#include <gtest/gtest-spi.h>

namespace {

// Runs until the test completes it, unless it is given something to do.
struct Scripted : PopupTask {
    using PopupTask::exitClearAllTasks, PopupTask::showUntilGone;

    // Completing the task reports it to the controller, which then goes on to the next one. All
    // scripted tasks share the type DeepLink, so they are told apart by pointer.
    explicit Scripted(MainLayerBase* home)
        : PopupTask(MainTaskType::DeepLink, home,
                    [home](MainTaskBase* task) { home->getTaskController()->onTaskCompleted(task); }) {}

    void run() override {
        // Noted before the script runs, because a script may end its own task at once and so start
        // the next one from inside this call.
        startedAt = DateUtil::now();
        if (script) script();
    }
    bool isEmpty() const override { return empty; }
    bool isRewardTask() const override { return reward; }
    float getDelayTimeForRewardTask() const override { return 0.5f; }
    float getDelayTimeForNormalTask() const override { return normalDelay; }

    std::function<void()> script;
    bool empty = false;
    bool reward = false;
    float normalDelay = 0;
    // Zero means that the task has not run, and both gap() and the test of dropped tasks rely on
    // it.
    double startedAt = 0;
};

class TaskQueueTest : public HomeTest {
protected:
    TaskQueueTest() {
        prepareAtLevel(40);
        startAtHome();
    }

    static MainTaskController* controller() { return home()->getTaskController(); }
    Scripted* add() {
        // The vector owns the task, so the returned pointer stays good for the whole test.
        tasks.append(makeRef<Scripted>(home()));
        return static_cast<Scripted*>(tasks.back());
    }
    void run() {
        controller()->initTasks(tasks);
        controller()->runTasks(0);
    }
    // How long the second waits once the first has completed.
    double gap(Scripted* first, Scripted* second) {
        // Taken before complete(), which may start the second task within the call. The gap is
        // then exactly zero.
        const double end = DateUtil::now();
        first->complete();
        until([second] { return second->startedAt > 0; });
        return second->startedAt - end;
    }

    RefVector<MainTaskBase> tasks;
};

TEST_F(TaskQueueTest, LetsRewardsLandBeforeTheNextDialog) {
    Scripted *flight = add(), *secondFlight = add(), *nothing = add(), *dialog = add(), *last = add();
    // After the first flight a reward waits 0.5 seconds and a normal task 2.1. The second flight
    // starts after 0.5, which leaves 2.1 - 0.5 = 1.6 for the dialog, more than the 1 second that
    // the second flight asks for.
    flight->normalDelay = 2.1f;
    secondFlight->reward = true;
    secondFlight->normalDelay = 1;
    nothing->empty = true;
    run();
    EXPECT_NEAR(gap(flight, secondFlight), 0.5, 0.04);
    EXPECT_EQ(gap(secondFlight, nothing), 0);
    // The shorter wait of the second flight has not replaced what was left of the first.
    EXPECT_NEAR(gap(nothing, dialog), 1.6, 0.06);
    EXPECT_NEAR(gap(dialog, last), 0, 0.04);
}

TEST_F(TaskQueueTest, WaitsNoLongerForAClockThatIsSetBack) {
    Scripted *flight = add(), *secondFlight = add(), *dialog = add();
    flight->normalDelay = 2;
    secondFlight->reward = true;
    run();
    gap(flight, secondFlight);
    // Puts the clock back while the 2 seconds are still running. A wait for a fixed time of day
    // would now last an hour longer.
    clock.setWallSeconds(clock.getWallSeconds() - hours(1));
    EXPECT_LT(gap(secondFlight, dialog), 2.1);
}

TEST_F(TaskQueueTest, KeepsButtonsAndBackKeyDeadUntilAllHaveRun) {
    Scripted *first = add(), *second = add();
    first->normalDelay = 5;
    run();
    first->complete();
    // Neither of these is the task that runs.
    first->complete();
    controller()->onTaskCompleted(nullptr);
    // The second task counts as running although its start is 5 seconds away, and the repeated
    // reports have not skipped it.
    EXPECT_EQ(controller()->getRunningTask(), second);

    press(Type::Play);
    pressBack();
    // Goes past the 5 seconds of delay, so the presses were not merely kept back and answered
    // later.
    seconds(6);
    EXPECT_FALSE(find<quarn2d::QNAlertBase>());

    second->complete();
    EXPECT_TRUE(controller()->isCompletedAllTasks());
    pressBack();
    await<QuitGameAlert>();
}

TEST_F(TaskQueueTest, DropsTheRestForATaskThatLeavesTheScreen) {
    Scripted *leaving = add(), *dropped = add();
    leaving->exitClearAllTasks = true;
    run();
    // The waiting task is the second one, which carries the same type as the first.
    EXPECT_TRUE(controller()->hasWaitingTask(MainTaskType::DeepLink));
    leaving->complete();
    EXPECT_TRUE(controller()->isCompletedAllTasks());
    EXPECT_EQ(dropped->startedAt, 0);
}

TEST_F(TaskQueueTest, EndsADialogsTaskWithItAndAtOnceWithoutOne) {
    Scripted *missing = add(), *shown = add(), *after = add();
    // Without a dialog the task ends inside its own run, so the next one has already started when
    // run() returns.
    missing->script = [missing] { missing->showUntilGone(nullptr); };
    shown->script = [shown] { shown->showUntilGone(ComingSoonAlert::create()); };
    run();
    EXPECT_EQ(controller()->getRunningTask(), shown);
    EXPECT_FALSE(bar()->didShowNormalItems());

    tap("Common.Button.Continue");
    awaitGone<ComingSoonAlert>();
    EXPECT_EQ(controller()->getRunningTask(), after);
    awaitBar();
}

TEST_F(TaskQueueTest, LetsNoDialogReachATaskThatHasEnded) {
    Scripted* task = add();
    task->script = [task] { task->showUntilGone(ComingSoonAlert::create()); };
    run();
    const auto* dialog = await<ComingSoonAlert>();
    task->stop();
    // The dialog outlives the stopped task. Its callback must be cleared, or closing it later
    // would report to a task that has ended.
    EXPECT_FALSE(dialog->didDismissCallback);
}

TEST_F(TaskQueueTest, MakesEveryTaskUnderItsOwnCode) {
    // Relies on the codes running from 0 to PayLandUnlock without a gap, and on the factory making
    // a task for each of them.
    for (int code = 0; code <= static_cast<int>(MainTaskType::PayLandUnlock); ++code) {
        const MainTaskType type{code};
        EXPECT_EQ(MainTaskFactory::newTask(type, home(), nullptr)->getType(), type);
    }
    EXPECT_FALSE(MainTaskFactory::checkTaskEnable(MainTaskType{10}, home()));
}

TEST_F(TaskQueueTest, IsWatchedForATaskThatNeverEnds) {
    add();
    run();
    // Still silent after 29 seconds, but the failure must come within the next 3, so the limit
    // lies between 29 and 32 seconds.
    seconds(29);
    // Passes if the block raises exactly one failure whose text contains the given word.
    EXPECT_NONFATAL_FAILURE(seconds(3), "Scripted");
}

TEST_F(TaskQueueTest, IsWatchedForADialogWhoseButtonsStayOff) {
    home()->showComingSoonAlert();
    await<ComingSoonAlert>();
    // An open dialog with working buttons may wait for the player as long as it likes. The time
    // counts from the moment its menu is disabled.
    seconds(35);
    static_cast<Menu*>(existing(onScreen::findButton("Common.Button.Continue"))->getParent())->setEnabled(false);
    EXPECT_NONFATAL_FAILURE(seconds(32), "ComingSoonAlert");
}

TEST_F(TaskQueueTest, IsWatchedForAPageThatStaysLocked) {
    Bot bot(*this);
    bot.open(3);
    seconds(35);
    // Never unlocked again, whereas the 35 seconds before on an unlocked page raise no failure.
    bot.page()->lock();
    EXPECT_NONFATAL_FAILURE(seconds(32), "a locked page");
}

}
