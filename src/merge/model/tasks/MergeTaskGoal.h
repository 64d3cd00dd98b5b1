#pragma once

#include "merge/model/items/MergeItem.h"
#include "merge/model/tasks/MergeTaskType.h"

// What a task asks for, and what it pays.
struct MergeTaskGoal {
    // One that fits the player's map and book. It asks for nothing when none does.
    static MergeTaskGoal draw(MergeTaskType type);
    // Each further task of the day asks for more merges.
    static MergeTaskGoal ofMergeTimes(int claimedToday);

    RefPtr<MergeItem> item;
    int count = 0;
    int money = 0;
};
