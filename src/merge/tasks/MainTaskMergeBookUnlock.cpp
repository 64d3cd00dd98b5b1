#include "merge/tasks/MainTaskMergeBookUnlock.h"

#include "home/items/merge/MainMergeBookItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/tasks/FeatureUnlock.h"

bool MainTaskMergeBookUnlock::checkTaskEnable(MainLayerBase* layer) {
    return layer && layer->isInGardenScene() && isReadyToUnlock(MergeData::current()->getBookData());
}

void MainTaskMergeBookUnlock::run() {
    unlockOnMap(mainLayer, MergeData::current()->getBookData(), &MainButtonLayer::getMainMergeBookItem);
    complete();
}
