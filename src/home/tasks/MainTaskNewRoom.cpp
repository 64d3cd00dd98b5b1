/*
 * Shows the unlock of the next main room only in the main room scene. When
 * checkTaskUnlockNewRoom() returns false, run() completes at once; otherwise completion waits for
 * onMainLayerUnlockNewRoomComplete().
 */
#include "home/tasks/MainTaskNewRoom.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "rooms/model/StoryData.h"
#include "ui/home/HomeScreen.h"

bool MainTaskNewRoom::checkTaskEnable(HomeScreen* layer) { return layer && layer->isInMainRoomScene(); }

bool MainTaskNewRoom::isEmpty() const {
    return !checkTaskEnable(mainLayer) || !DataManager::currentUser()->getStoryData()->canUnlockNextMainRoom();
}

void MainTaskNewRoom::run() {
    if (!checkTaskEnable(mainLayer) || !mainLayer->checkTaskUnlockNewRoom(true)) complete();
}
