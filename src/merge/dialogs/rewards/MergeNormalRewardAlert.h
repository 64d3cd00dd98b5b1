#pragma once

#include "merge/dialogs/rewards/MergeRewardAlertBase.h"

// Any rewards that the opener has granted.
class MergeNormalRewardAlert : public MergeRewardAlertBase {
public:
    static MergeNormalRewardAlert* create(const RefVector<Reward>& rewards) {
        return make<MergeNormalRewardAlert>(rewards);
    }
    // Puts items into the map's main bubble, saves them there, and shows them over the map.
    static void grantAndShow(Reward* items, Node* mapLayer);

    MergeNormalRewardAlert();
    ~MergeNormalRewardAlert() override;
    using MergeRewardAlertBase::init;
    bool init(const RefVector<Reward>& granted);

private:
    void initRewards() override { addRewardRow(rewards); }

    RefVector<Reward> rewards;
};
