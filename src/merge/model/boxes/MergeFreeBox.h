#pragma once

#include "engine/base/RefVector.h"

class MergeItem;
class Reward;

// The contents of the box that the store gives for a video: a few of the items that level boxes hold.
class MergeFreeBox {
public:
    static constexpr int kTotalRewardItemNum = 5;

    static int getRewardItemNum() { return kTotalRewardItemNum; }
    static RefVector<MergeItem> getAllPossibleItems();
    // Of one kind or of two.
    static RefVector<Reward> getOpenBoxRewards();
};
