#pragma once

#include "engine/base/RefVector.h"
#include "ui/home/MainTaskBase.h"

#include <vector>

// The queue of one home screen's tasks. It runs one after the other, and lets rewards land before the next dialog.
class MainTaskController : public Ref {
public:
    explicit MainTaskController(HomeScreen* layer) : mainLayer(layer) {}
    ~MainTaskController() override;

    std::function<void()> allTasksCompletedCallback;

    // Replaces the tasks that wait by those of the list that are due now; without a list, of all that greet the player.
    void initTasks();
    void initTasks(const std::vector<MainTaskType>& types);
    // The same with tasks that are made by hand. Each calls `onTaskCompleted` when it is done.
    void initTasks(RefVector<MainTaskBase> tasks);
    // Starts the first, unless one runs. It counts as running during the delay.
    void runTasks(float delay);
    void onTaskCompleted(MainTaskBase* task);

    MainTaskBase* getRunningTask() const { return runningTask; }
    const RefVector<MainTaskBase>& getTaskQueue() const { return taskQueue; }
    bool hasWaitingTask(MainTaskType type) const;
    bool isCompletedAllTasks() const { return !runningTask && taskQueue.empty(); }

private:
    float delayBetween(const MainTaskBase* finished, const MainTaskBase* next);

    HomeScreen* mainLayer;
    RefPtr<MainTaskBase> runningTask;
    RefVector<MainTaskBase> taskQueue;
    // No dialog comes until so many seconds after that date.
    float pendingDelay = 0;
    double pendingDelayStamp = 0;
};
