/*
 * Queues the tasks that are due and runs them one at a time. Each completion releases the running
 * task, works out the wait and starts the next; an empty queue tells `allTasksCompletedCallback`.
 * New lists replace what waits, never what runs.
 */
#include "home/tasks/MainTaskController.h"

#include "data/DateUtil.h"
#include "engine/base/Tell.h"
#include "framework/core/QNNumber.h"
#include "home/tasks/MainTaskFactory.h"
#include "ui/home/HomeScreen.h"
#include "ui/words/Timing.h"

#include <algorithm>

namespace {

bool isZero(float seconds) { return quarn2d::QNNumber::isFloatEqual(seconds, 0); }

}

MainTaskController::~MainTaskController() {
    if (runningTask) runningTask->stop();
}

void MainTaskController::initTasks() { initTasks(MainTaskFactory::getAllTypes()); }

void MainTaskController::initTasks(const std::vector<MainTaskType>& types) {
    initTasks(RefVector<MainTaskBase>());
    for (const MainTaskType type : types) {
        // Asked while the queue is filled, not again when the task's turn comes.
        if (!MainTaskFactory::checkTaskEnable(type, mainLayer)) continue;
        taskQueue.append(
            MainTaskFactory::newTask(type, mainLayer, [this](MainTaskBase* task) { onTaskCompleted(task); }));
    }
}

void MainTaskController::initTasks(RefVector<MainTaskBase> tasks) {
    taskQueue = std::move(tasks);
    pendingDelay = 0;
    pendingDelayStamp = 0;
}

void MainTaskController::runTasks(float delay) {
    if (taskQueue.empty()) {
        tell(allTasksCompletedCallback);
        return;
    }
    if (runningTask) return;
    runningTask = taskQueue.front();
    taskQueue.removeAt(0);
    if (delay <= 0 || isZero(delay) || !mainLayer) return runningTask->run();
    runAfter(mainLayer, delay, [task = runningTask] { task->run(); });
}

void MainTaskController::onTaskCompleted(MainTaskBase* task) {
    // A task that reports twice, or is no longer the running one, must not start the next.
    if (!task || task != runningTask) return;
    if (task->isExitClearAllTasks()) taskQueue.clear();
    const float delay = taskQueue.empty() ? 0 : delayBetween(task, taskQueue.front());
    // This is usually called from within the task.
    autoreleased(runningTask);
    // Must be cleared first, or `runTasks` would take the finished task for a running one.
    runningTask = nullptr;
    runTasks(delay);
}

float MainTaskController::delayBetween(const MainTaskBase* finished, const MainTaskBase* next) {
    const double now = DateUtil::now();
    // A clock that is set back does not make the wait longer.
    const auto pendingLeft = [&] { return std::max(pendingDelay - std::max(now - pendingDelayStamp, 0.0), 0.0); };
    // The longer wait wins. If 5 seconds were asked for 3 seconds ago, 2 are left: a task that
    // asks for 1 changes nothing, one that asks for 4 starts a new wait of 4.
    if (const float asked = finished->getDelayTimeForNormalTask(); pendingLeft() < asked) {
        pendingDelay = asked;
        pendingDelayStamp = now;
    }
    // An empty task shows nothing, so it need not wait; the pending wait stays for the one after
    // it.
    if (next->isEmpty()) return 0;
    return next->isRewardTask() ? finished->getDelayTimeForRewardTask() : static_cast<float>(pendingLeft());
}

bool MainTaskController::hasWaitingTask(MainTaskType type) const {
    return std::any_of(taskQueue.begin(), taskQueue.end(),
                       [type](const MainTaskBase* task) { return task->getType() == type; });
}
