#pragma once

#include "data/player/rewards/Reward.h"
#include "merge/dialogs/rewards/MergeRewardAlertBase.h"

// The gift of a tutorial step, which the tutorial has granted.
class MergeGuideRewardAlert : public MergeRewardAlertBase {
public:
    static MergeGuideRewardAlert* create(Reward* reward) { return make<MergeGuideRewardAlert>(reward); }
    using MergeRewardAlertBase::init;
    bool init(Reward* granted);

private:
    std::string getTitleString() const override;
    void initRewards() override;

    RefPtr<Reward> reward;
};
