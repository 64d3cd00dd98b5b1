/*
 * Draws a balloon's reward on first demand and keeps it, so that later calls give the same item
 * and count.
 */
#include "merge/model/flying/MergeBalloon.h"

#include "data/Lists.h"
#include "merge/model/boxes/MergeFreeBox.h"
#include "merge/model/items/MergeItem.h"

using namespace quarn2d;

Reward* MergeBalloon::getMergeItemReward() {
    if (reward) return reward;
    const int count = QNRandom::randomIntBetween(kRewardNumMin, kRewardNumMax);
    const RefVector<MergeItem> candidates = MergeFreeBox::getAllPossibleItems();
    // If no item can be picked nothing is kept, and the next call draws again.
    if (MergeItem* item = pickAtRandom(candidates)) reward = makeRef<Reward>(item, count);
    return reward;
}
