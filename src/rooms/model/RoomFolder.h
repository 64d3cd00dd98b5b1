#pragma once

#include <string>

// "1_2": how texts, files and frames name a room.
inline std::string roomKey(int buildingID, int roomID) {
    return std::to_string(buildingID) + "_" + std::to_string(roomID);
}

// Where the pictures of a room lie, in the application or in the room's pack.
inline std::string roomFolder(int buildingID, int roomID) {
    return "Story/Building" + std::to_string(buildingID) + "/Room" + roomKey(buildingID, roomID);
}
