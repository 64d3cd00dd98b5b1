#pragma once

#include "merge/view/tips/MergeTipAlertBase.h"

class MergeBuildSlotData;
class MergeLandBuildData;

// The panel of a land's hammer: what the next slot costs and brings, and the button that builds it.
class MergeBuildTipAlert : public MergeTipAlertBase {
public:
    static MergeBuildTipAlert* create(MergeLandBuildData* building, MergeBuildSlotData* slot) {
        return make<MergeBuildTipAlert>(building, slot);
    }
    MergeBuildTipAlert();
    ~MergeBuildTipAlert() override;
    using Layer::init;
    // False without either.
    bool init(MergeLandBuildData* building, MergeBuildSlotData* slot);

    MergeLandBuildData* getBuildData() const { return buildData; }
    MergeBuildSlotData* getSlotData() const { return slotData; }
    // Brings the home bar back, unless the slot has been built.
    void dismiss() override;

private:
    void addTitle();
    void addStars();
    void addRewardsHeading();
    void initRewards();
    void addButtons();
    void buildAction();

    RefPtr<MergeLandBuildData> buildData;
    RefPtr<MergeBuildSlotData> slotData;
};
