/*
 * Reads what the levels of a kind share and computes what a level is worth in items of level 1.
 * The highest level is not read here; it stays 1 until setMaxLevel() is called.
 */
#include "merge/model/items/MergeItemTypeCfg.h"

#include "data/Amounts.h"
#include "data/config/ConfigRecord.h"

using namespace quarn2d;

namespace {
constexpr int kItemsPerMerge = 3;
}

int MergeItemTypeCfg::getNumOfInitLevel(int level) {
    constexpr int kMost = std::numeric_limits<int>::max();
    if (level < 1) return 0;
    int count = 1;
    // Level 4 takes three rounds: 3, 9, 27. The loop ends once the count reaches the int limit,
    // however high the level.
    for (int merges = 1; merges < level && count < kMost; ++merges) count = cappedProduct(count, kItemsPerMerge);
    return count;
}

MergeItemTypeCfg::MergeItemTypeCfg(const QNDictionary* entry) {
    const ConfigRecord record(entry);
    itemID = record.kind<MergeItemID>("ID");
    categoryID = record.kind<MergeItemCategoryID>("CategoryID");
    producedByLevelBox = record.flag("LevelBox");
    mapID = record.integer("MapID");
    landID = record.integer("LandID");
    storeItem = record.kind<MergeStoreItemType>("StoreItem");
    bookPriority = record.integer("PR");
}
