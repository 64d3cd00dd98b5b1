#pragma once

#include "engine/base/RefMap.h"
#include "framework/core/coding/QNCodingBase.h"
#include "merge/model/book/MergeBookItem.h"
#include "merge/model/items/MergeItemCategoryID.h"

#include <vector>

class MergeItemGroupCfg;

// The row of one item kind in the book: which of its levels are discovered, and whose rewards are claimed. A row whose
// kind has left the configuration keeps what was saved.
class MergeBookGroup : public quarn2d::QNCodingBase {
public:
    using Status = MergeBookItem::Status;

    // The statuses begin with that of level 1. Levels beyond them are not discovered.
    explicit MergeBookGroup(MergeItemID itemID, const std::vector<Status>& statuses = {});

    MergeItemID getItemID() const { return itemID; }
    MergeItemGroupCfg* getItemGroupCfg() const;
    int getMaxLevel() const;
    MergeItemCategoryID getCategoryID() const;
    int getPriority() const;
    bool isCharacter() const { return getCategoryID() == MergeItemCategoryID::Character; }

    // By level, in ascending order.
    const RefMap<int, MergeBookItem>& getItems() const { return items; }
    MergeBookItem* getItem(int level) const { return level <= getMaxLevel() ? items.get(level) : nullptr; }
    bool isItemUnlocked(int level) const;
    bool isMaxLevelUnlocked() const { return isItemUnlocked(getMaxLevel()); }
    void unlockLevel(int level) { advance(level, Status::Locked, Status::Unlocked); }
    // Whether a reward was waiting there.
    bool claimLevel(int level) { return advance(level, Status::Unlocked, Status::Claimed); }
    bool hasRewardToClaim() const { return getWaitingItem() != nullptr; }
    MergeItemCfg* getMergeItemOfReward() const;

    std::vector<Status> encodeStatusArray() const;

private:
    bool advance(int level, Status from, Status to);
    MergeBookItem* getWaitingItem() const;

    MergeItemID itemID;
    RefMap<int, MergeBookItem> items;
};
