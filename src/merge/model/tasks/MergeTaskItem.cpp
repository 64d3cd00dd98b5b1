/*
 * Holds one task: its type, its goal, the progress towards it and the state of its reward. The
 * goal is drawn for the type or copied from a config entry, and isEmpty then tells the creator
 * whether the result is usable. describe serves both saving and loading.
 */
#include "merge/model/tasks/MergeTaskItem.h"

#include "data/Amounts.h"
#include "data/DateUtil.h"
#include "data/saves/SavedFields.h"
#include "merge/model/tasks/MergeTaskItemCfg.h"

using namespace quarn2d;

MergeTaskItem::MergeTaskItem(QNCodingMark* mark, MergeTaskType type)
    : SavedEntry(mark), type(type), goal(MergeTaskGoal::draw(type)) {
    if (type == MergeTaskType::UnlockAnimalItem || type == MergeTaskType::UnlockRareItem) createDate = DateUtil::now();
}

MergeTaskItem::MergeTaskItem(QNCodingMark* mark, const MergeTaskItemCfg* cfg)
    : SavedEntry(mark), type(cfg->getType()), goal{nullptr, cfg->getGoalNum(), cfg->getRewardMoney()} {
    if (const MergeItem* target = cfg->getTargetItem()) goal.item = makeRef<MergeItem>(target);
}

bool MergeTaskItem::isEmpty() const {
    // Depends on the order of MergeTaskType: the types from CreateNormalItem to UnlockRareItem
    // need a target item. A type inserted between them falls under the same rule.
    const bool needsItem = type >= MergeTaskType::CreateNormalItem && type <= MergeTaskType::UnlockRareItem;
    return goal.count <= 0 || type == MergeTaskType::None || (needsItem && !(goal.item && goal.item->isValidItem()));
}

void MergeTaskItem::initMergeTimes(int claimedToday) {
    goal = MergeTaskGoal::ofMergeTimes(claimedToday);
    completeNum = 0;
    dataChanged();
}

void MergeTaskItem::addCompleteNum(int count) {
    // The sum is capped, so large gains cannot overflow. A count of 0 or less changes nothing.
    if (count > 0) change(completeNum, cappedSum(completeNum, count));
}

bool MergeTaskItem::isTodayTask() const { return DateUtil::isToday(createDate); }

void MergeTaskItem::describe(SavedFields& fields) {
    const bool hasItem = goal.item && goal.item->isValidItem();
    // The item is stored as an ID and a level. When saving, these locals carry the goal's values;
    // when loading, the fields overwrite them and the item is rebuilt below, or left null if
    // either is missing.
    MergeItemID itemID = hasItem ? goal.item->getItemID() : MergeItemID::None;
    int level = hasItem ? goal.item->getLevel() : 0;
    fields.field("0", type);
    fields.field("1", itemID);
    fields.field("2", level);
    fields.field("3", goal.count);
    fields.field("4", completeNum);
    fields.field("5", goal.money);
    fields.field("6", rewardClaimed);
    fields.field("7", unseen);
    fields.field("8", createDate);
    if (fields.isReading())
        goal.item = itemID != MergeItemID::None && level != 0 ? makeRef<MergeItem>(itemID, level) : nullptr;
}
