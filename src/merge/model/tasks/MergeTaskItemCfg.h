#pragma once

#include "merge/model/items/MergeItem.h"
#include "merge/model/tasks/MergeTaskType.h"

// One of the tasks that every player is given in the same order.
class MergeTaskItemCfg : public Ref {
public:
    explicit MergeTaskItemCfg(const quarn2d::QNDictionary* entry);

    int getCfgID() const { return cfgID; }
    MergeTaskType getType() const { return type; }
    MergeItem* getTargetItem() const { return targetItem; }
    int getGoalNum() const { return goalNum; }
    int getRewardMoney() const { return rewardMoney; }

private:
    int cfgID = 0;
    MergeTaskType type = MergeTaskType::None;
    RefPtr<MergeItem> targetItem;
    int goalNum = 0;
    int rewardMoney = 0;
};
