#pragma once

#include "engine/base/Ref.h"
#include "merge/model/items/MergeItemCategoryID.h"
#include "merge/model/items/MergeItemID.h"
#include "merge/model/store/MergeStoreItemType.h"

namespace quarn2d {
class QNDictionary;
}

// What all levels of one item kind have in common.
class MergeItemTypeCfg : public Ref {
public:
    // How many items of level 1 are merged into one of this level.
    static int getNumOfInitLevel(int level);

    explicit MergeItemTypeCfg(const quarn2d::QNDictionary* entry);

    MergeItemID getItemID() const { return itemID; }
    MergeItemCategoryID getCategoryID() const { return categoryID; }
    MergeStoreItemType getStoreItem() const { return storeItem; }
    // The place on its page of the book, smallest first.
    int getBookPriority() const { return bookPriority; }

    int getMaxLevel() const { return maxLevel; }
    void setMaxLevel(int level) { maxLevel = level; }
    int getMaxNumOfInitLevel() const { return getNumOfInitLevel(maxLevel); }

    // Whether level boxes give this kind, and for which land.
    bool isProducedByLevelBox() const { return producedByLevelBox; }
    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }

private:
    MergeItemID itemID = MergeItemID::None;
    MergeItemCategoryID categoryID = MergeItemCategoryID::None;
    int maxLevel = 1;
    bool producedByLevelBox = false;
    int mapID = 0;
    int landID = 0;
    MergeStoreItemType storeItem = MergeStoreItemType::None;
    int bookPriority = 0;
};
