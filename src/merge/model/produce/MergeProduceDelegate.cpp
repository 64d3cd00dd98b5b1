/*
 * Names what a producer makes by asking its production record, with None for want of one.
 */
#include "merge/model/produce/MergeProduceDelegate.h"

#include "merge/model/produce/MergeItemProduce.h"

MergeItemID MergeProduceDelegate::getProduceItemID() {
    const MergeItemProduce* record = getProduceItem();
    return record ? record->getProduceItemID() : MergeItemID::None;
}
