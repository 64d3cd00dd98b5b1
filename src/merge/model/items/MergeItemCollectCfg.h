#pragma once

#include "data/player/rewards/Reward.h"
#include "merge/model/items/MergeItemID.h"

// What a tap on an item of one kind and level turns it into.
class MergeItemCollectCfg : public Ref {
public:
    MergeItemCollectCfg(MergeItemID id, const quarn2d::QNDictionary* entry);

    MergeItemID getItemID() const { return itemID; }
    int getLevel() const { return level; }
    Reward* getReward() const { return reward; }
    int getRewardNum() const { return reward ? reward->getNum() : 0; }
    bool isCoinOrMoneyReward() const;
    // Whether the amount is written on the item.
    bool shouldDisplayNum() const { return displayNum; }

private:
    MergeItemID itemID;
    int level = 1;
    RefPtr<Reward> reward;
    bool displayNum = false;
};
