/*
 * Reads one production from its entry and takes the item kind and the batch size from the reward,
 * the map-wide cap from the configuration of that kind.
 */
#include "merge/model/produce/MergeItemProduceCfg.h"

#include "data/config/ConfigRecord.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/items/MergeItem.h"

using namespace quarn2d;

MergeItemProduceCfg::MergeItemProduceCfg(const QNDictionary* entry) {
    const ConfigRecord record(entry);
    produceID = record.integer("ID");
    if (record.hasText("Reward")) reward = makeRef<Reward>(record.text("Reward"));
    // MergeItemProduce divides by the period, so it must not be 0.
    minutes = std::max(record.integer("T"), 1);
    maxRewardNum = record.integer("Max");
}

MergeItemID MergeItemProduceCfg::getRewardItemID() const {
    const MergeItem* item = getRewardItem();
    return item ? item->getItemID() : MergeItemID::None;
}

// The batch is a divisor in produceItems too, hence at least 1.
int MergeItemProduceCfg::getOneTimeProduceNum() const { return reward ? std::max(reward->getNum(), 1) : 1; }

MergeGlobalProduceCfg* MergeItemProduceCfg::getGlobalProduceCfg() const {
    return MergeCfg::current()->getGlobalProduceCfg(getRewardItemID());
}

int MergeItemProduceCfg::getGlobalMaxRewardNum() const {
    const MergeGlobalProduceCfg* cap = getGlobalProduceCfg();
    return cap ? cap->getMaxRewardNum() : 0;
}
