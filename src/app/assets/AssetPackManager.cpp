/*
 * Turns a room into the name of its pack, and the name into the pack's shared state in
 * QNAssetManager. An empty name means that no download is needed: the lookup then gives null,
 * which counts as ready. A lookup can change state, since it may ask the Java layer for the folder
 * and correct the pack's status.
 */
#include "app/assets/AssetPackManager.h"

#include "app/assets/QNAssetManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/RoomFolder.h"
#include "rooms/model/StoryBuildingType.h"
#include "rooms/model/StoryData.h"

#include <cmath>
#include <set>

using namespace quarn2d;

namespace {

constexpr int kFirstBuildingID = 1;
// Of the first building.
constexpr int kLastInstalledRoomID = 4;
// A float, so that the division keeps the fraction that ceil rounds up.
constexpr float kRoomsPerPack = 3;

QNAssetInfo* packNamed(const std::string& name) {
    QNAssetManager* manager = QNAssetManager::sharedInstance();
    QNAssetInfo* pack = manager->getAssetInfo(name);
    if (!pack) return nullptr;
    // Has to come before isAssetPackReady(), which accepts an Installed pack without asking for
    // its folder.
    pack->setType(QNAssetType::OnDemand);
    // With the folder known there is no need to call Java again.
    if (pack->isReady() && !pack->getAssetsPath().empty()) return pack;
    // A pack marked ready whose folder Java can't name goes back to NotInstalled, from which
    // load() can request it again. Other statuses stay, so a download under way isn't disturbed.
    if (!manager->isAssetPackReady(pack) && pack->isReady()) pack->setStatus(QNAssetStatus::NotInstalled);
    return pack;
}

}

QNAssetInfo* AssetPackManager::getPackInfo(StoryBuildingType type, int buildingID, int roomID) {
    return packNamed(getRoomPackName(type, buildingID, roomID));
}

QNAssetInfo* AssetPackManager::getPackInfo(RoomData* room) { return packNamed(getRoomPackName(room)); }

std::string AssetPackManager::getRoomPackName(StoryBuildingType type, int buildingID, int roomID) {
    if (type != StoryBuildingType::Main) return {};
    if (buildingID == kFirstBuildingID && roomID <= kLastInstalledRoomID) return {};
    // Rooms 1 to 3 share pack 1 and 4 to 6 pack 2; room 7 gives 7 / 3 = 2.33, rounded up to 3.
    const int pack = static_cast<int>(std::ceil(static_cast<float>(roomID) / kRoomsPerPack));
    return "MainRoomPack" + std::to_string(buildingID) + '_' + std::to_string(pack);
}

std::string AssetPackManager::getRoomPackName(RoomData* room) {
    return room ? getRoomPackName(room->getBuildingType(), room->getBuildingID(), room->getID()) : "";
}

std::string AssetPackManager::getRoomAssetDirectory(StoryBuildingType, int buildingID, int roomID) {
    return roomFolder(buildingID, roomID);
}

std::string AssetPackManager::getRoomAssetDirectory(RoomData* room) {
    return room ? getRoomAssetDirectory(room->getBuildingType(), room->getBuildingID(), room->getID()) : "";
}

bool AssetPackManager::isRoomAssetReady(RoomData* room) {
    if (!room) return false;
    const QNAssetInfo* pack = getPackInfo(room);
    return !pack || pack->isReady();
}

RoomData* AssetPackManager::getMainPreviousReadyRoom(RoomData* room) {
    StoryData* story = DataManager::currentUser()->getStoryData();
    // Each is asked for in the Java layer only once.
    std::set<std::string> missingPacks;
    // Steps back before the first check, so the room passed in is never the one found by the loop.
    while (room && (room = story->getPreviousRoom(room))) {
        const std::string packName = getRoomPackName(room);
        // A room without a pack is ready at once, so its empty name never enters the set.
        if (!missingPacks.contains(packName) && isRoomAssetReady(room)) return room;
        missingPacks.insert(packName);
    }
    // Reached for a null room or when no earlier room is ready; this one is returned without a
    // check.
    return story->getFirstMainRoomData();
}

void AssetPackManager::loadPack(QNAssetInfo* pack, bool silent) {
    QNAssetManager::sharedInstance()->load(pack, silent);
}

void AssetPackManager::tryToShowConfirmationDialog() {
    QNAssetManager::sharedInstance()->tryToShowConfirmationDialog();
}
