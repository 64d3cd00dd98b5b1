#pragma once

#include <string>

// A text of the story's table in the player's language.
std::string storyText(const std::string& key);
std::string buildingName(int buildingID);
std::string roomName(int buildingID, int roomID);
std::string slotName(int buildingID, int roomID, int slotID);
