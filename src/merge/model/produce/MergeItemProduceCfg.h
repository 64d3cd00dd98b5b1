#pragma once

#include "data/player/rewards/Reward.h"
#include "merge/model/produce/MergeGlobalProduceCfg.h"

// One production: the batch that is made in each period, and how much a producer holds.
class MergeItemProduceCfg : public Ref {
public:
    explicit MergeItemProduceCfg(const quarn2d::QNDictionary* entry);

    int getProduceID() const { return produceID; }
    Reward* getReward() const { return reward; }
    // Null and no kind when the reward is no merge item.
    MergeItem* getRewardItem() const { return reward ? reward->getMergeItem() : nullptr; }
    MergeItemID getRewardItemID() const;
    // Both at least 1.
    int getOneTimeProduceNum() const;
    int getProduceMinutes() const { return minutes; }
    int getMaxRewardNum() const { return maxRewardNum; }

    MergeGlobalProduceCfg* getGlobalProduceCfg() const;
    // 0 without a cap.
    int getGlobalMaxRewardNum() const;

private:
    int produceID = 0;
    RefPtr<Reward> reward;
    int minutes = 1;
    int maxRewardNum = 0;
};
