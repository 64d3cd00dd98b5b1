#pragma once

#include "merge/dialogs/rewards/MergeRewardAlertBase.h"
#include "merge/model/tiles/MergeArea.h"

// What lay under a cloud. Creating it grants and saves the rewards, unless they are claimed or the cloud is still
// there.
class MergeCloudRewardAlert : public MergeRewardAlertBase {
public:
    static MergeCloudRewardAlert* create(MergeArea* area) { return make<MergeCloudRewardAlert>(area); }
    using MergeRewardAlertBase::init;
    bool init(MergeArea* uncovered);

private:
    std::string getTitleString() const override;
    float getTitleFontSize() const override;
    void initRewards() override;
    void grant(const RefVector<Reward>& rewards);

    RefPtr<MergeArea> area;
};
