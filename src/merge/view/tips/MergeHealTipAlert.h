#pragma once

#include "merge/model/tiles/MergeTile.h"
#include "merge/view/tips/MergeTipAlertBase.h"

class MergeHealGauge;

// Over a grey tile: how much more experience it needs, and that merging brings it.
class MergeHealTipAlert : public MergeTipAlertBase {
public:
    static MergeHealTipAlert* create(MergeTile* tile, int shownHeal, int maxHeal) {
        return make<MergeHealTipAlert>(tile, shownHeal, maxHeal);
    }
    using Layer::init;
    bool init(MergeTile* waiting, int shownHeal, int maxHeal);

    MergeTile* getTile() const { return tile; }
    void updateProgressTo(int target);

private:
    RefPtr<MergeTile> tile;
    MergeHealGauge* gauge = nullptr;
};
