/*
 * Reads one configured task from its record.
 */
#include "merge/model/tasks/MergeTaskItemCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeTaskItemCfg::MergeTaskItemCfg(const QNDictionary* entry) {
    const ConfigRecord record(entry);
    cfgID = record.integer("ID");
    type = record.kind<MergeTaskType>("Type");
    const TextParts target = record.parts("GoalItem", "_");
    // The goal item is written as ID and level joined by an underscore; with fewer than two parts
    // the task has no target item.
    if (target.size() >= 2) targetItem = makeRef<MergeItem>(MergeItemID{target.intAt(0)}, target.intAt(1));
    goalNum = record.integer("GoalNum");
    rewardMoney = record.integer("RewardMoney");
}
