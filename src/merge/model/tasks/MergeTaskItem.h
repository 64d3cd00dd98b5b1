#pragma once

#include "merge/model/tasks/MergeTaskGoal.h"

class MergeTaskItemCfg;

// One open task on the merge map, and how far the player has come with it.
class MergeTaskItem : public SavedEntry {
public:
    // Draws a goal of the type.
    explicit MergeTaskItem(quarn2d::QNCodingMark* mark, MergeTaskType type = MergeTaskType::None);
    MergeTaskItem(quarn2d::QNCodingMark* mark, const MergeTaskItemCfg* cfg);

    MergeTaskType getType() const { return type; }
    MergeItem* getTargetItem() const { return goal.item; }
    int getGoalNum() const { return goal.count; }
    int getRewardMoney() const { return goal.money; }
    // Whether it has found nothing to ask for.
    bool isEmpty() const;
    void initMergeTimes(int claimedToday);

    // It may go beyond the goal.
    int getCompleteNum() const { return completeNum; }
    void addCompleteNum(int count);
    bool isCompleted() const { return completeNum >= goal.count; }
    bool isRewardClaimed() const { return rewardClaimed; }
    void claimRewards() { change(rewardClaimed, true); }

    // Until the player has looked at it.
    bool isNew() const { return unseen; }
    void setIsNew(bool value) { change(unseen, value); }
    // Only the tasks about animals and rare items know their date.
    bool isTodayTask() const;

protected:
    void describe(SavedFields& fields) override;

private:
    MergeTaskType type;
    MergeTaskGoal goal;
    int completeNum = 0;
    bool rewardClaimed = false;
    bool unseen = false;
    double createDate = 0;
};
