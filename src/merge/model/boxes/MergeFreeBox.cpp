/*
 * Fills the free box with level 1 items of the kinds that level boxes draw from: five pieces of
 * one kind, or a split of 4 + 1 or 3 + 2 over two. Without candidates, as when there is no current
 * map, the box is empty.
 */
#include "merge/model/boxes/MergeFreeBox.h"

#include "data/Lists.h"
#include "data/player/rewards/Reward.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/items/MergeItem.h"

using namespace quarn2d;

RefVector<MergeItem> MergeFreeBox::getAllPossibleItems() {
    return MergeData::current()->getLevelBoxData()->getAllNormalPossibleItems();
}

RefVector<Reward> MergeFreeBox::getOpenBoxRewards() {
    RefVector<MergeItem> candidates = getAllPossibleItems();
    RefVector<Reward> rewards;
    if (candidates.empty()) return rewards;

    const bool mixed = QNRandom::randomBool() && candidates.size() >= 2;
    const int ofSecondKind = !mixed ? 0 : QNRandom::randomBool() ? 1 : 2;
    rewards.append(makeRef<Reward>(takeAtRandom(candidates), kTotalRewardItemNum - ofSecondKind));
    if (mixed) rewards.append(makeRef<Reward>(takeAtRandom(candidates), ofSecondKind));
    return rewards;
}
