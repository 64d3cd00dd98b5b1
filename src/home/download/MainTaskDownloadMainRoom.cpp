/*
 * Offers the latest unlocked main room's pack when the home screen was reached by launch or from
 * back home, the offer is still switched on, and another room is being shown.
 */
#include "home/download/MainTaskDownloadMainRoom.h"

#include "app/assets/AssetPackManager.h"
#include "app/assets/QNAssetInfo.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "home/download/DownloadAlert.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "ui/home/HomeScreen.h"

namespace {

RoomData* latestRoom() {
    return DataManager::currentUser()->getStoryData()->getUnlockedRoomData(StoryBuildingType::Main);
}

}

bool MainTaskDownloadMainRoom::checkTaskEnable(HomeScreen* layer) {
    if (!layer || !layer->isInMainRoomScene()) return false;
    const MainSource source = layer->getSourceFrom();
    if (source != MainSource::Launch && source != MainSource::BackHome) return false;
    if (!DataManager::currentUser()->getDisplayDownloadAssets()) return false;
    const RoomData* shown = layer->getRoomData();
    // No room on show counts as a different one.
    return !shown || !shown->isSameRoom(latestRoom());
}

void MainTaskDownloadMainRoom::run() {
    // The conditions are tested again, as they may have changed since the task was queued.
    quarn2d::QNAssetInfo* pack = isEmpty() ? nullptr : AssetPackManager::getPackInfo(latestRoom());
    if (!pack) return complete();
    // The alert reads the room from here to decide on its Enter button.
    pack->setUserData(latestRoom());
    showUntilGone(DownloadAlert::create(pack), &Alert::didDismissCallback, Bar::Untouched);
}
