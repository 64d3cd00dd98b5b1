/*
 * Keeps the list of open tasks filled, counts the player's actions towards them and replaces a
 * task once its reward is claimed. updateTasks drives the filling: it drops outdated tasks, walks
 * the places for the current map size and has createAndAddTask take a configured task or draw one
 * for a free place. Progress comes in through the gain methods and advance, which also raises the
 * flag for the display. The claim counters and dates decide whether a merging or level task may be
 * drawn again today, so claimTaskReward must update them before it refills the list.
 */
#include "merge/model/tasks/MergeTaskData.h"

#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/player/UserData.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/rewards/Reward.h"
#include "data/saves/SavedFields.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tasks/MergeTaskCfg.h"

#include <span>

using enum MergeTaskType;

namespace {

constexpr int kActiveTileNumForLessTask = 43;
constexpr int kMaxNumOneDayForMergeTimesTask = 3;

// The places of the list on a small and on a large map, in the order in which they are filled.
constexpr MergeTaskType kFewPlaces[] = {CreateNormalItem, UnlockRoleItem, HealTile};
constexpr MergeTaskType kManyPlaces[] = {CreateNormalItem, UnlockRoleItem, MergeTimes,
                                         CompleteLevel,    HealTile,       UnlockHighItem};

// A map with 43 active tiles still gets the three places, and one with 44 gets six. Without a
// current map the short list applies.
std::span<const MergeTaskType> places() {
    MergeMapData* map = MergeMapData::current();
    if (map && map->getMainActiveTilesNum() > kActiveTileNumForLessTask) return kManyPlaces;
    return kFewPlaces;
}

// The type itself, and then those that take its place when it finds nothing to ask for.
std::vector<MergeTaskType> candidatesFor(MergeTaskType type) {
    if (type == UnlockHighItem) return {type, CreateHighItem};
    if (type == UnlockRoleItem) return {type, UnlockAnimalItem, UnlockRareItem};
    return {type};
}

// A null item matches no task, so callers may pass on whatever they were given.
bool waitsFor(const MergeTaskItem* task, const MergeItem* item) {
    return item && !task->isCompleted() && item->isSameItem(task->getTargetItem());
}

}

bool MergeTaskData::isConfigEnable() {
    return DataManager::currentUser()->getABTestData()->getTag() == ABTestTag::MergeTasksOn;
}

int MergeTaskData::getPriorityForTaskType(MergeTaskType type) {
    switch (type) {
    case CreateNormalItem:
        return 0;
    case UnlockRoleItem:
    case UnlockAnimalItem:
    case UnlockRareItem:
        return 1;
    case MergeTimes:
        return 2;
    case CompleteLevel:
        return 3;
    case HealTile:
        return 4;
    // CreateHighItem and UnlockHighItem end up here together, since they compete for the same
    // place.
    default:
        return 5;
    }
}

MergeTaskItem* MergeTaskData::getTaskForType(MergeTaskType type) const {
    for (MergeTaskItem* task : tasks) {
        if (task->getType() == type) return task;
    }
    return nullptr;
}

bool MergeTaskData::hasItemTaskToComplete(const MergeItem* item) const {
    return std::ranges::any_of(tasks, [=](const MergeTaskItem* task) { return waitsFor(task, item); });
}

bool MergeTaskData::isLevelTaskCompleteToday() const { return levelTaskDate != 0 && DateUtil::isToday(levelTaskDate); }

void MergeTaskData::updateTasks() {
    if (!isConfigEnable()) return;
    // Dropping comes first, so that a place freed here is filled again in the same call.
    dropOutdatedTasks();
    const std::span<const MergeTaskType> types = places();
    // Taken before the loop adds anything: tasks that go into an empty list are not marked as new,
    // later ones are.
    const bool isFirstFill = tasks.empty();
    for (MergeTaskType type : types) {
        // The size counts whatever is open, also tasks of sorts that the current list of places
        // does not name. Six open tasks on a small map, for example, mean that nothing is added.
        if (tasks.size() >= types.size()) return;
        if (isPlaceTaken(type)) continue;
        if (MergeTaskItem* task = createAndAddTask(type)) task->setIsNew(!isFirstFill);
    }
}

// Does not look for a task of the same sort; updateTasks does that with isPlaceTaken beforehand.
// The returned pointer outlives the local reference because file has put the task into the list.
MergeTaskItem* MergeTaskData::createAndAddTask(MergeTaskType type) {
    RefPtr<MergeTaskItem> task = type == CreateNormalItem ? takeConfiguredTask() : nullptr;
    if (!task) task = drawTask(type);
    if (task) file(task);
    return task;
}

void MergeTaskData::claimTaskReward(MergeTaskItem* task) {
    if (!task || !task->isCompleted()) return;
    task->claimRewards();
    if (task->getType() == MergeTimes) {
        // A count left from an earlier day has to be cleared before this claim is added, or it
        // would use up part of today's limit of three.
        updateMergeTimesComplete();
        mergeTimesNum = cappedSum(mergeTimesNum, 1);
        mergeTimesDate = DateUtil::now();
    }
    if (task->getType() == CompleteLevel) levelTaskDate = DateUtil::now();
    // The list may hold the last reference, so the task is kept alive for the caller before it is
    // removed.
    removeTask(autoreleased(RefPtr(task)));
    // Comes last, as the refill reads the counters set above. After the third merging task of a
    // day mergeTimesNum is 3, and drawTask gives no further one until the day changes.
    updateTasks();
}

// Each waiting task gets the full count, as one item can serve a creating and a discovering task
// at once.
bool MergeTaskData::gainItem(const MergeItem* item, int count) {
    bool advanced = false;
    for (MergeTaskItem* task : tasks) {
        if (waitsFor(task, item) && advance(task, count)) advanced = true;
    }
    return advanced;
}

bool MergeTaskData::gainItemFromRewards(const RefVector<Reward>& rewards, int multiplier) {
    bool advanced = false;
    for (const Reward* reward : rewards) {
        // A reward of 5 items with a multiplier of 2 counts as 10, and the product is capped
        // instead of overflowing. The call stands first in the condition, so it runs for later
        // rewards too after one has advanced a task.
        if (gainItem(reward->getMergeItem(), cappedProduct(reward->getNum(), multiplier))) advanced = true;
    }
    return advanced;
}

void MergeTaskData::describe(SavedFields& fields) {
    fields.list("0", tasks, mark);
    fields.field("1", currentCfgID);
    fields.field("2", mergeTimesNum);
    fields.field("3", mergeTimesDate);
    fields.field("4", levelTaskDate);
}

// A character may have been discovered in another way. And while there are characters to discover, a task that stands
// in for them lasts for its day only.
void MergeTaskData::dropOutdatedTasks() {
    const MergeBookData* book = MergeData::current()->getBookData();
    if (const MergeTaskItem* task = getTaskForType(UnlockRoleItem)) {
        const MergeItem* target = task->getTargetItem();
        if (!task->isCompleted() && target && book->isItemCfgUnlocked(target->getItemID(), target->getLevel()))
            removeTask(task);
        return;
    }
    if (book->isAllCharacterItemUnlocked()) return;
    for (MergeTaskType type : {UnlockAnimalItem, UnlockRareItem}) {
        const MergeTaskItem* task = getTaskForType(type);
        if (task && !task->isCompleted() && !task->isTodayTask()) removeTask(task);
    }
}

bool MergeTaskData::isPlaceTaken(MergeTaskType type) const {
    return std::ranges::any_of(candidatesFor(type),
                               [this](MergeTaskType taker) { return getTaskForType(taker) != nullptr; });
}

RefPtr<MergeTaskItem> MergeTaskData::takeConfiguredTask() {
    const MergeTaskCfg* sequence = MergeCfg::current()->getTaskCfg();
    const MergeTaskItemCfg* next = sequence ? sequence->getNextTaskForCfgID(currentCfgID) : nullptr;
    if (!next) return nullptr;
    // The position moves on before the task is checked, so an entry that yields an empty task is
    // passed over for good instead of blocking the sequence. createAndAddTask then draws a task in
    // its place.
    change(currentCfgID, next->getCfgID());
    auto task = makeRef<MergeTaskItem>(mark, next);
    return task->isEmpty() ? nullptr : task;
}

RefPtr<MergeTaskItem> MergeTaskData::drawTask(MergeTaskType type) {
    if (type == CompleteLevel && isLevelTaskCompleteToday()) return nullptr;
    if (type == MergeTimes) {
        updateMergeTimesComplete();
        if (mergeTimesNum >= kMaxNumOneDayForMergeTimesTask) return nullptr;
    }
    for (MergeTaskType candidate : candidatesFor(type)) {
        auto task = makeRef<MergeTaskItem>(mark, candidate);
        // The constructor has drawn the goal for the first task of a day, so it is replaced by the
        // one that fits today's count.
        if (candidate == MergeTimes) task->initMergeTimes(mergeTimesNum);
        if (!task->isEmpty()) return task;
    }
    return nullptr;
}

void MergeTaskData::file(MergeTaskItem* task) {
    const int priority = getPriorityForTaskType(task->getType());
    // Finds the first task that has to stand behind the new one. HealTile, with priority 4, goes
    // between a task of 3 and one of 5; equal priorities keep their order of arrival, except that
    // CreateNormalItem goes to the very front. When no follower is found, the task is appended.
    const auto follower = std::ranges::find_if(tasks, [&](const MergeTaskItem* other) {
        return task->getType() == CreateNormalItem || getPriorityForTaskType(other->getType()) > priority;
    });
    tasks.insert(follower - tasks.begin(), task);
    dataChanged();
}

bool MergeTaskData::advance(MergeTaskItem* task, int count) {
    // The null check lets mergeOnce, completeLevel and healTile pass on the result of
    // getTaskForType when no such task is open.
    if (!task || task->isCompleted() || count < 1) return false;
    task->addCompleteNum(count);
    displayChanged = true;
    return true;
}

void MergeTaskData::updateMergeTimesComplete() {
    // A date of 0 means that there is no claim to expire. Both places that rely on mergeTimesNum
    // call this first.
    if (mergeTimesDate == 0 || DateUtil::isToday(mergeTimesDate)) return;
    mergeTimesNum = 0;
    mergeTimesDate = 0;
}
