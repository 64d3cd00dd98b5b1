/*
 * Reads what collecting an item yields from one record. Without a reward text the reward stays
 * null, and the test for coins or money is then false.
 */
#include "merge/model/items/MergeItemCollectCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeItemCollectCfg::MergeItemCollectCfg(MergeItemID id, const QNDictionary* entry) : itemID(id) {
    const ConfigRecord record(entry);
    level = record.integer("Lv", 1);
    if (record.hasText("Reward")) reward = makeRef<Reward>(record.text("Reward"));
    displayNum = record.flag("DN");
}

bool MergeItemCollectCfg::isCoinOrMoneyReward() const {
    return reward && (reward->getID() == RewardID::Coin || reward->getID() == RewardID::Money);
}
