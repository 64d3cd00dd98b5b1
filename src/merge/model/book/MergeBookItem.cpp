/*
 * Looks up the level's configuration at each call, keeping no pointer.
 */
#include "merge/model/book/MergeBookItem.h"

#include "merge/model/MergeCfg.h"

MergeItemCfg* MergeBookItem::getItemCfg() const { return MergeCfg::current()->getMergeItemCfg(itemID, level); }
