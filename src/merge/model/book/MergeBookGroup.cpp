/*
 * Holds the status of each level of one item kind and moves it from Locked to Unlocked to Claimed.
 * Both steps go through advance(), which also marks the row as changed. The configuration is
 * looked up at each call, with fallback values when the kind is missing.
 */
#include "merge/model/book/MergeBookGroup.h"

#include "merge/model/MergeCfg.h"
#include "merge/model/items/MergeItemGroupCfg.h"

// The longer of the two lengths wins. With 3 saved statuses and a maximum of 5, levels 4 and 5
// start Locked; with 5 saved and a maximum of 3, all 5 are kept and written again.
MergeBookGroup::MergeBookGroup(MergeItemID itemID, const std::vector<Status>& statuses) : itemID(itemID) {
    const int saved = static_cast<int>(statuses.size());
    const int levels = std::max(saved, getMaxLevel());
    for (int level = 1; level <= levels; ++level) {
        items.set(level, makeRef<MergeBookItem>(itemID, level, level <= saved ? statuses[level - 1] : Status::Locked));
    }
}

MergeItemGroupCfg* MergeBookGroup::getItemGroupCfg() const { return MergeCfg::current()->getMergeItemGroupCfg(itemID); }

int MergeBookGroup::getMaxLevel() const {
    const MergeItemGroupCfg* cfg = getItemGroupCfg();
    return cfg ? cfg->getMaxLevel() : 1;
}

MergeItemCategoryID MergeBookGroup::getCategoryID() const {
    const MergeItemGroupCfg* cfg = getItemGroupCfg();
    return cfg ? cfg->getItemType()->getCategoryID() : MergeItemCategoryID::None;
}

int MergeBookGroup::getPriority() const {
    const MergeItemGroupCfg* cfg = getItemGroupCfg();
    return cfg ? cfg->getItemType()->getBookPriority() : 0;
}

bool MergeBookGroup::isItemUnlocked(int level) const {
    const MergeBookItem* item = items.get(level);
    return item && item->getStatus() > Status::Locked;
}

MergeItemCfg* MergeBookGroup::getMergeItemOfReward() const {
    const MergeBookItem* item = getWaitingItem();
    return item ? item->getItemCfg() : nullptr;
}

// The list carries no level numbers, so it relies on the items running upwards from 1 without
// gaps.
std::vector<MergeBookGroup::Status> MergeBookGroup::encodeStatusArray() const {
    std::vector<Status> statuses;
    for (const auto& [level, item] : items) statuses.push_back(item->getStatus());
    return statuses;
}

// A missing level or another status than expected changes nothing, so a reward cannot be claimed
// twice.
bool MergeBookGroup::advance(int level, Status from, Status to) {
    MergeBookItem* item = items.get(level);
    if (!item || item->getStatus() != from) return false;
    item->setStatus(to);
    dataChanged();
    return true;
}

MergeBookItem* MergeBookGroup::getWaitingItem() const {
    for (const auto& [level, item] : items) {
        if (item->getStatus() == Status::Unlocked) return item;
    }
    return nullptr;
}
