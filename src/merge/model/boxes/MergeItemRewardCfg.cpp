/*
 * Reads one possible reward and its rate; without an item text the reward stays null, so users
 * have to test it.
 */
#include "merge/model/boxes/MergeItemRewardCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeItemRewardCfg::MergeItemRewardCfg(const QNDictionary* entry) {
    const ConfigRecord record(entry);
    if (record.hasText("Item")) reward = makeRef<Reward>(record.text("Item"));
    rate = record.integer("Rate", kCertain);
}

void MergeItemRewardCfg::setRateRange(int begin, int end) {
    rateBegin = begin;
    rateEnd = end;
}
