#pragma once

#include "merge/model/tasks/MergeTaskItem.h"

class Reward;

// The open tasks of the merge map, which the player knows as its missions. The list refills itself, with at most one
// task of each sort.
class MergeTaskData : public SavedData {
public:
    // Only one test group has them.
    static bool isConfigEnable();
    // The lower ones are listed first.
    static int getPriorityForTaskType(MergeTaskType type);

    using SavedData::SavedData;

    const RefVector<MergeTaskItem>& getAllTaskItem() const { return tasks; }
    MergeTaskItem* getTaskForType(MergeTaskType type) const;
    bool hasItemTaskToComplete(const MergeItem* item) const;
    bool isLevelTaskCompleteToday() const;

    // Drops the tasks that are out of date, and fills the list.
    void updateTasks();
    // Null when there is no such task to be had.
    MergeTaskItem* createAndAddTask(MergeTaskType type);
    void removeTask(const MergeTaskItem* task) { tasks.remove(task); }
    // A completed task makes way for the next. It lasts until the end of the frame, for the caller grants its money.
    void claimTaskReward(MergeTaskItem* task);

    // What the player has done; each tells whether a task has advanced by it.
    bool gainItem(const MergeItem* item, int count);
    bool gainItemFromRewards(const RefVector<Reward>& rewards, int multiplier);
    bool mergeOnce() { return advance(getTaskForType(MergeTaskType::MergeTimes), 1); }
    bool completeLevel() { return advance(getTaskForType(MergeTaskType::CompleteLevel), 1); }
    bool healTile(int count) { return advance(getTaskForType(MergeTaskType::HealTile), count); }

    // Whether there is progress that the list on the screen has yet to show.
    bool isDisplayChanged() const { return displayChanged; }
    void synDisplay() { displayChanged = false; }

protected:
    void describe(SavedFields& fields) override;

private:
    void dropOutdatedTasks();
    bool isPlaceTaken(MergeTaskType type) const;
    RefPtr<MergeTaskItem> takeConfiguredTask();
    RefPtr<MergeTaskItem> drawTask(MergeTaskType type);
    void file(MergeTaskItem* task);
    bool advance(MergeTaskItem* task, int count);
    void updateMergeTimesComplete();

    RefVector<MergeTaskItem> tasks;
    bool displayChanged = false;
    // The last one that was taken of the configured tasks.
    int currentCfgID = 0;
    // When a task about merging was last claimed, and how many were on that day.
    double mergeTimesDate = 0;
    int mergeTimesNum = 0;
    double levelTaskDate = 0;
};
