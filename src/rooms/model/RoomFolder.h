#pragma once

#include <string>

// Where the pictures of a room lie, in the application or in the room's pack.
inline std::string roomFolder(int buildingID, int roomID) {
    std::string building = std::to_string(buildingID);
    return "Story/Building" + building + "/Room" + building + "_" + std::to_string(roomID);
}
