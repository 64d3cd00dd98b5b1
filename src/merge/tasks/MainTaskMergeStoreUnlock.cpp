#include "merge/tasks/MainTaskMergeStoreUnlock.h"

#include "merge/buttons/MainMergeStoreItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/tasks/FeatureUnlock.h"

bool MainTaskMergeStoreUnlock::checkTaskEnable(HomeScreen*) {
    return isReadyToUnlock(MergeData::current()->getStoreData());
}

void MainTaskMergeStoreUnlock::run() {
    unlockOnMap<MainMergeStoreItem>(mainLayer, MergeData::current()->getStoreData(), MainMenuItemType::MergeStore);
    complete();
}
