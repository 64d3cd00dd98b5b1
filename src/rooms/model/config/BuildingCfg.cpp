/*
 * Holds the room IDs of one building and loads the rooms' configurations when they are asked for.
 * A room comes from its own file if the caller wishes and one is found, otherwise from a pack
 * shared by several rooms. Both ways store what they load in `roomCfgs`, which answers later
 * requests.
 */
#include "rooms/model/config/BuildingCfg.h"

#include "data/config/ConfigFile.h"
#include "data/config/ConfigPacks.h"
#include "data/config/ConfigSources.h"
#include "framework/core/QNString.h"
#include "rooms/model/config/RoomCfg.h"

#include <algorithm>

using namespace quarn2d;

BuildingCfg::BuildingCfg(StoryBuildingType type, int buildingID, ConfigRecord record)
    : type(type), id(buildingID), rooms(record.integers("Rooms")) {}

BuildingCfg::~BuildingCfg() = default;

// The smallest element of an empty list is undefined, so a building without rooms gives 0.
int BuildingCfg::getMinRoomID() const { return rooms.count() ? std::ranges::min(rooms.all()) : 0; }

int BuildingCfg::getMaxRoomID() const { return rooms.count() ? std::ranges::max(rooms.all()) : 0; }

RoomCfg* BuildingCfg::getRoomCfg(int roomID, bool fromSingleFile) {
    // A room already loaded is returned whatever `fromSingleFile` says, so the flag matters only
    // on the first load.
    if (RoomCfg* known = roomCfgs.get(roomID)) return known;
    if (!isContainsRoom(roomID)) return nullptr;
    RoomCfg* single = fromSingleFile ? parseRoomFromSingleFile(roomID) : nullptr;
    return single ? single : parseRoomFromPackageFile(roomID);
}

RoomCfg* BuildingCfg::parseRoomFromPackageFile(int roomID) {
    // Packs are split by a room's position in the building, counted from 1, and not by its ID.
    int number = ConfigFile::packNumber(getIndexOfRoomID(roomID) + 1, kGameRoomNumPerBinFile);
    // Pack 3 of building 2 is "Config/Rooms/RoomPack2_3.bin".
    std::string path = "Config/Rooms/RoomPack" + std::to_string(id) + "_" + std::to_string(number) + ".bin";
    QNDictionary* pack = ConfigFile::readDictionary(path);
    if (!pack) return nullptr;

    for (const auto& [key, value] : *pack) {
        auto* room = dynamic_cast<QNDictionary*>(value.get());
        int packedID = QNString::intValue(key);
        // All readable rooms of the pack are stored, so its other rooms need no second read.
        if (room) roomCfgs.set(packedID, makeRef<RoomCfg>(packedID, room));
    }
    return roomCfgs.get(roomID);
}

RoomCfg* BuildingCfg::parseRoomFromSingleFile(int roomID) {
    if (QNDictionary* room = parseRoomDicFromSingleFile(roomID)) roomCfgs.set(roomID, makeRef<RoomCfg>(roomID, room));
    // Null when no file was found, which sends `getRoomCfg` on to the pack.
    return roomCfgs.get(roomID);
}

QNDictionary* BuildingCfg::parseRoomDicFromSingleFile(int roomID) const { return ConfigSources::room(id, roomID); }
