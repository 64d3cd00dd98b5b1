#pragma once

#include "merge/view/clouds/HealingAreas.h"
#include "merge/view/tips/MergeTipAlertBase.h"

class Label;

// Over the next clouds to go: what lies under them, and how many tiles have to be healed first.
class MergeCloudTipAlert : public MergeTipAlertBase {
public:
    static MergeCloudTipAlert* create(MergeArea* area, const RefVector<MergeArea>& healingAreas) {
        return make<MergeCloudTipAlert>(area, healingAreas);
    }
    using Layer::init;
    bool init(MergeArea* covered, const RefVector<MergeArea>& healingAreas);

    MergeArea* getArea() const { return area; }
    bool isDiplayUnlocked() const { return healing.getHealedNum() >= healing.getTotalNum(); }
    void updateProgress();

private:
    void initRewards(Node* panel);

    RefPtr<MergeArea> area;
    HealingAreas healing;
    Label* progressText = nullptr;
};
