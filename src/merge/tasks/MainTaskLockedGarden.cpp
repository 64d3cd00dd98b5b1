#include "merge/tasks/MainTaskLockedGarden.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/MoneyData.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "ui/home/HomeScreen.h"

namespace {
MoneyData* money() { return DataManager::currentUser()->getMoneyData(); }
MergeLevelBox* boxes() { return MergeData::current()->getLevelBoxData(); }

bool hasEarnedForLockedGarden() {
    return !MergeData::current()->getGardenData()->isOpen() &&
           (money()->getLastLevelRewardNum() > 0 || boxes()->getLastLevelRewardNum() > 0);
}
}

bool MainTaskLockedGarden::checkTaskEnable(HomeScreen* layer) {
    if (!layer || !hasEarnedForLockedGarden()) return false;
    return layer->isInMainRoomScene() ||
           (layer->isInSnowStoryScene() && MergeData::current()->getCastleData()->isOpen());
}

void MainTaskLockedGarden::run() {
    if (!mainLayer->getBar() || !hasEarnedForLockedGarden()) return complete();
    mainLayer->playLevelBoxAndMoneyCollectAnim();
    money()->clearLastLevelRewardNum();
    boxes()->clearLastLevelRewardNum();
    completeWithDelays(kShortDelay, kFlightDelay);
}
