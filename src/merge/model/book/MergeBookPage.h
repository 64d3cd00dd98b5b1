#pragma once

#include "engine/base/RefVector.h"
#include "merge/model/book/MergeBookGroup.h"

// The rows of one category, as the book shows them. They are the book's own rows, so the page is always up to date.
class MergeBookPage : public Ref {
public:
    MergeBookPage(MergeItemCategoryID category, RefVector<MergeBookGroup> groups)
        : category(category), groups(std::move(groups)) {}

    MergeItemCategoryID getCategory() const { return category; }
    bool isCharacter() const { return category == MergeItemCategoryID::Character; }
    const RefVector<MergeBookGroup>& getGroups() const { return groups; }
    int getGroupNum() const { return static_cast<int>(groups.size()); }
    // −1 when there is no such row.
    int getIndexOfItemID(MergeItemID id) const;

    // Of the first row in which a reward waits.
    bool hasRewardToClaim() const { return getIndexOfRewardItem() >= 0; }
    int getIndexOfRewardItem() const;
    MergeItemCfg* getMergeItemOfReward() const;

private:
    MergeItemCategoryID category;
    RefVector<MergeBookGroup> groups;
};
