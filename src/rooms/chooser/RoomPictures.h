#pragma once

#include "rooms/model/RoomFolder.h"

// The pictures by which a room is chosen and announced. They come with the application, also for a room in a pack.
inline constexpr const char* kChooserPictures = "Alert/RoomSelect/Room/";
inline constexpr const char* kStoryPictures = "Alert/UnlockNewStory/Room/";
inline constexpr const char* kMoreRooms = "Alert/RoomSelect/RoomContinue.webp";
inline constexpr const char* kMoreSnowRooms = "Alert/RoomSelect/SnowRoomContinue.webp";

enum class RoomLook { Plain, Gray, Complete };

inline std::string roomPicture(const char* folder, int buildingID, int roomID, RoomLook look) {
    constexpr const char* kEndings[] = {".webp", "Gray.webp", "Complete.webp"};
    return folder + roomKey(buildingID, roomID) + kEndings[static_cast<int>(look)];
}
