#pragma once

#include "engine/base/RefVector.h"

class MergeController;
class MergeExpBubbleNode;
class MergeHealExp;
class MergeMatchingGroup;
class MergeTilePageLayer;

// Decides which tiles get how much heal experience: the nearest get most. The tiles are credited at once, and each
// transfer leaves a record, from which its sprites are flown.
class MergeHealExpDeal {
public:
    // The records go into the group's result. While no tile heals, the experience bubble gets all.
    static void doDealExpFromMatchingGroup(MergeController* controller, MergeMatchingGroup* group,
                                           MergeTilePageLayer* page);
    // What no tile can take stays in the bubble.
    static void doDealExpFromExpBubble(MergeController* controller, MergeExpBubbleNode* bubble,
                                       RefVector<MergeHealExp>& records);
};
