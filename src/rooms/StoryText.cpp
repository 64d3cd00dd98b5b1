/*
 * Finds the story's texts by keys put together from a prefix and IDs. The name functions all go
 * through storyText, and so share one table.
 */
#include "rooms/StoryText.h"

#include "framework/presentation/language/QNLocalizedString.h"
#include "rooms/model/RoomFolder.h"

namespace {

constexpr const char* kStoryTexts = "Text/StoryText/StoryText.plist";

}

std::string storyText(const std::string& key) {
    return quarn2d::QNLocalizedString::sharedInstance()->getLocalizedString(key, kStoryTexts)->getString();
}

// Building 3 has the key "BuildingName3".
std::string buildingName(int buildingID) { return storyText("BuildingName" + std::to_string(buildingID)); }

std::string roomName(int buildingID, int roomID) { return storyText("RoomName" + roomKey(buildingID, roomID)); }

std::string slotName(int buildingID, int roomID, int slotID) {
    // The slot comes after the room's key, so for slot 5 the key ends in "_5".
    return storyText("SlotName" + roomKey(buildingID, roomID) + "_" + std::to_string(slotID));
}
