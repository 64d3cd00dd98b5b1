/*
 * Searches the rows in the order shown, so the first match wins.
 */
#include "merge/model/book/MergeBookPage.h"

int MergeBookPage::getIndexOfItemID(MergeItemID id) const {
    for (int i = 0; i < getGroupNum(); ++i) {
        if (groups[i]->getItemID() == id) return i;
    }
    return -1;
}

int MergeBookPage::getIndexOfRewardItem() const {
    for (int i = 0; i < getGroupNum(); ++i) {
        if (groups[i]->hasRewardToClaim()) return i;
    }
    return -1;
}

// A row whose waiting level has no configuration gives null, and the search goes on to the next
// row.
MergeItemCfg* MergeBookPage::getMergeItemOfReward() const {
    for (const MergeBookGroup* group : groups) {
        if (MergeItemCfg* item = group->getMergeItemOfReward()) return item;
    }
    return nullptr;
}
