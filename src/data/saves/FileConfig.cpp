/*
 * Builds the paths of the save files and tells which file a room belongs to.
 */
#include "data/saves/FileConfig.h"

#include "engine/files/Files.h"

#include <cmath>

int FileConfig::getUserRoomsFileID(int roomID) {
    // Dividing as float keeps the fraction for the ceiling: room 3 gives file 1, room 4 file 2.
    return static_cast<int>(std::ceil(static_cast<float>(roomID) / kRoomNumPerFile));
}

std::string FileConfig::path(const char* stem, std::initializer_list<int> numbers) {
    std::string result = Files::getWritablePath() + stem;
    const char* separator = "";
    for (int number : numbers) {
        result += separator + std::to_string(number);
        separator = "_";
    }
    return result + ".bin";
}
