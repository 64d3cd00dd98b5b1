/*
 * Converts items into their worth in items of level 1 and keeps a running total for each kind.
 * Adding and removing both go through worthOf() and change(), so an item of another kind adds 0,
 * and MergeItemCounts picks the counter by the item's own kind.
 */
#include "merge/model/items/MergeItemGroupNum.h"

#include "data/Amounts.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"

MergeItemGroupNum::MergeItemGroupNum(MergeItemTypeCfg* type)
    : itemID(type ? type->getItemID() : MergeItemID::None), type(type) {}

MergeItemTypeCfg* MergeItemGroupNum::getItemType() const {
    if (!type) type = MergeCfg::current()->getMergeItemTypeCfg(itemID);
    return type;
}

bool MergeItemGroupNum::isEnoughNumToMaxLevel(int extra) const {
    // getItemType() fills the cached type, so it has to stand before the use of type. With a
    // highest level of 3, total and extra together must reach 9.
    return getItemType() && cappedSum(total, extra) >= type->getMaxNumOfInitLevel();
}

void MergeItemGroupNum::addNum(const MergeItemGroupNum* other) {
    if (other && other->itemID == itemID) change(other->total);
}

std::int64_t MergeItemGroupNum::worthOf(const MergeItem* item) const {
    const MergeItemCfg* cfg = item && item->getItemID() == itemID ? item->getMergeItemCfg() : nullptr;
    return cfg ? cfg->getNumOfInitLevel() : 0;
}

// Removing more than was counted leaves 0, so later additions start from there.
void MergeItemGroupNum::change(std::int64_t amount) { total = std::max(cappedSum(total, amount), 0); }

MergeItemGroupNum* MergeItemCounts::of(MergeItemID id) {
    if (!counts.contains(id)) counts.set(id, makeRef<MergeItemGroupNum>(id));
    return counts.get(id);
}

void MergeItemCounts::add(const MergeItem* item, int count) {
    if (item) of(item->getItemID())->addItem(item, count);
}

void MergeItemCounts::remove(const MergeItem* item, int count) {
    if (item) of(item->getItemID())->removeItem(item, count);
}
