#pragma once

#include "app/assets/QNAssetInfo.h"

#include <string>

class RoomData;
enum class StoryBuildingType;

// Knows in which pack the pictures of a room come. The first four rooms and all snow rooms come with the application;
// the others are downloaded, three to a pack.
class AssetPackManager {
public:
    // Null and empty for a room that needs no pack.
    static quarn2d::QNAssetInfo* getPackInfo(StoryBuildingType type, int buildingID, int roomID);
    static quarn2d::QNAssetInfo* getPackInfo(RoomData* room);
    static std::string getRoomPackName(StoryBuildingType type, int buildingID, int roomID);
    static std::string getRoomPackName(RoomData* room);

    static std::string getRoomAssetDirectory(StoryBuildingType type, int buildingID, int roomID);
    static std::string getRoomAssetDirectory(RoomData* room);

    static bool isRoomAssetReady(RoomData* room);
    // The nearest earlier room that can be shown.
    static RoomData* getMainPreviousReadyRoom(RoomData* room);

    static void loadPack(quarn2d::QNAssetInfo* pack, bool silent);
    static void tryToShowConfirmationDialog();
};
