#include "merge/tasks/MainTaskMergeBookUnlock.h"

#include "merge/buttons/MainMergeBookItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/tasks/FeatureUnlock.h"

bool MainTaskMergeBookUnlock::checkTaskEnable(HomeScreen* layer) {
    return layer && layer->isInGardenScene() && isReadyToUnlock(MergeData::current()->getBookData());
}

void MainTaskMergeBookUnlock::run() {
    unlockOnMap<MainMergeBookItem>(mainLayer, MergeData::current()->getBookData(), MainMenuItemType::MergeBook);
    complete();
}
