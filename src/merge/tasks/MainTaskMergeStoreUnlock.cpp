#include "merge/tasks/MainTaskMergeStoreUnlock.h"

#include "home/items/merge/MainMergeStoreItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/tasks/FeatureUnlock.h"

bool MainTaskMergeStoreUnlock::checkTaskEnable(MainLayerBase*) {
    return isReadyToUnlock(MergeData::current()->getStoreData());
}

void MainTaskMergeStoreUnlock::run() {
    unlockOnMap(mainLayer, MergeData::current()->getStoreData(), &MainButtonLayer::getMainMergeStoreItem);
    complete();
}
