#pragma once

#include "merge/dialogs/rewards/MergeRewardAlertBase.h"
#include "merge/model/construction/MergeBuildSlotData.h"

// The rewards of a slot that has just been built. They were granted when the building began.
class MergeBuildRewardAlert : public MergeRewardAlertBase {
public:
    static MergeBuildRewardAlert* create(MergeBuildSlotData* slot) { return make<MergeBuildRewardAlert>(slot); }
    using MergeRewardAlertBase::init;
    bool init(MergeBuildSlotData* built);

private:
    std::string getTitleString() const override;
    void initRewards() override;
    void showButtonBar() override;

    RefPtr<MergeBuildSlotData> slot;
};
