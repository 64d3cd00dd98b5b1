/*
 * Keeps one building's rooms in memory and moves them from and to files that each hold a run of
 * neighbouring room IDs. A lookup tries the rooms in memory, then the room's file, then the
 * configuration, which gives a room without saved progress. Saving works on whole files: the group
 * is gathered through that same lookup and encoded together, and its rooms count as saved only
 * once the write has succeeded, so a failed write leaves them marked for the next saveRooms.
 */
#include "rooms/model/BuildingData.h"

#include "data/config/DataConfig.h"
#include "data/saves/DiskSync.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SaveFile.h"
#include "framework/core/QNArray.h"
#include "rooms/model/RoomData.h"

#include <algorithm>

using namespace quarn2d;

namespace {
SaveFile roomFile(const BuildingData& building, int fileID) {
    return {FileConfig::getUserRoomsFilePath(building.getType(), building.getID(), fileID),
            FileConfig::getUserRoomsFilePathForBackup(building.getType(), building.getID(), fileID)};
}

bool isLost(const BuildingData& building, int fileID) {
    return DiskSync::sharedInstance()->hasLost([&] { return roomFile(building, fileID); });
}
}

BuildingData::BuildingData(BuildingCfg* cfg) : cfg(cfg) {}

BuildingData::~BuildingData() = default;

bool BuildingData::isSameBuilding(const BuildingData* other) const {
    return other && other->getType() == getType() && other->getID() == getID();
}

RoomData* BuildingData::getRoomData(int roomID) {
    if (RoomData* known = rooms.get(roomID)) return known;

    int fileID = FileConfig::getUserRoomsFileID(roomID);
    // The file is noted before it is read, so it is read once at most, even when it holds nothing
    // for this room. A second read would replace rooms in memory that may have unsaved changes.
    if (filesRead.insert(fileID).second) readFile(fileID);
    if (RoomData* saved = rooms.get(roomID)) return saved;

    RoomCfg* roomCfg = DataConfig::sharedInstance()->getRoomCfg(getType(), getID(), roomID);
    if (roomCfg) rooms.set(roomID, makeRef<RoomData>(getType(), getID(), roomCfg));
    return rooms.get(roomID);
}

void BuildingData::readFile(int fileID) {
    for (QNDictionary* saved : ConfigRecord::recordsOf(roomFile(*this, fileID).readArray())) {
        auto room = makeRef<RoomData>(getType(), getID(), saved);
        // A room of another file would take the place of the one that the game is playing in.
        if (FileConfig::getUserRoomsFileID(room->getID()) == fileID) rooms.set(room->getID(), room);
    }
}

RoomData* BuildingData::getFirstRoom() { return getFirstRoomID() ? getRoomData(getFirstRoomID()) : nullptr; }

RoomData* BuildingData::getLastRoom() { return getLastRoomID() ? getRoomData(getLastRoomID()) : nullptr; }

bool BuildingData::isAllRoomComplete() {
    RoomData* last = getLastRoom();
    return last && last->isComplete();
}

RefVector<RoomData> BuildingData::roomsOfFile(int fileID) {
    // With three rooms to a file, file 2 ends at 6 and starts at 4; if the building's highest ID
    // is 5, only 4 and 5 remain. The product is taken in 64 bits so that it cannot overflow.
    std::int64_t end = std::int64_t{fileID} * FileConfig::kRoomNumPerFile;
    auto first = std::max<std::int64_t>({end - FileConfig::kRoomNumPerFile + 1, cfg->getMinRoomID(), 1});
    auto last = std::min<std::int64_t>(end, cfg->getMaxRoomID());

    RefVector<RoomData> group;
    for (auto roomID = first; roomID <= last; ++roomID) group.append(getRoomData(static_cast<int>(roomID)));
    return group;
}

void BuildingData::save(const RoomData* room) {
    if (room) saveFile(FileConfig::getUserRoomsFileID(room->getID()));
}

bool BuildingData::saveRooms() {
    // Collected first, because saveFile can add rooms to the map that this loop walks through.
    std::set<int> changedFiles;
    for (const auto& [roomID, room] : rooms) {
        const int fileID = FileConfig::getUserRoomsFileID(roomID);
        if (room->isCoderNeed() || isLost(*this, fileID)) changedFiles.insert(fileID);
    }
    bool saved = true;
    // The call stands before the flag, so one failed file does not keep the later ones from being
    // written.
    for (int fileID : changedFiles) saved = saveFile(fileID) && saved;
    return saved;
}

bool BuildingData::saveFile(int fileID) {
    // This also loads rooms of the file that were not asked for yet, so that their saved progress
    // goes into the new array too.
    RefVector<RoomData> group = roomsOfFile(fileID);
    const bool hasChanged = std::ranges::any_of(group, [](RoomData* each) { return each->isCoderNeed(); });
    if (!hasChanged && !isLost(*this, fileID)) return true;

    auto* array = QNArray::create();
    for (RoomData* each : group) array->add(each->encodeWithDictionary());
    if (!roomFile(*this, fileID).write(array)) return false;
    for (RoomData* each : group) each->coderCompleted();
    return true;
}
