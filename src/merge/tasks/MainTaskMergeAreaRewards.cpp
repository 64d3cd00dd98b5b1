#include "merge/tasks/MainTaskMergeAreaRewards.h"

#include "home/scene/map/MainMapLayer.h"
#include "merge/dialogs/rewards/MergeCloudRewardAlert.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeArea.h"

namespace {
MergeArea* findAreaWithRewards(HomeScreen* layer) {
    const auto* home = dynamic_cast<MainMapLayer*>(layer);
    if (!home || !home->getMapData()) return nullptr;
    for (MergeArea* area : home->getMapData()->getAllHealingAreas()) {
        if (area->hasRewardsToClaim()) return area;
    }
    return nullptr;
}
}

bool MainTaskMergeAreaRewards::checkTaskEnable(HomeScreen* layer) { return findAreaWithRewards(layer) != nullptr; }

void MainTaskMergeAreaRewards::run() {
    MergeArea* area = findAreaWithRewards(mainLayer);
    MergeRewardAlertBase* alert = area ? MergeCloudRewardAlert::create(area) : nullptr;
    on(alert, &MergeRewardAlertBase::claimAllRewardsCallback, completing());
    present(alert);
}
