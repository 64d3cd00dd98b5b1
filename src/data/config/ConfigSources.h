#pragma once

#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"

// The plain files under "ConfigDev/" that the configuration is authored in. A released game has none of them. What is
// missing or of another kind reads as null.
class ConfigSources {
public:
    static constexpr const char* kPlanBFolder = "ConfigDev/Levels_B/";

    // By its name below that folder, without ".json".
    static quarn2d::QNDictionary* readDictionary(const std::string& name);
    static quarn2d::QNArray* readArray(const std::string& name);

    static quarn2d::QNDictionary* level(int id) { return readDictionary("Levels/Level_" + std::to_string(id)); }
    static quarn2d::QNDictionary* planBLevel(int id) { return readDictionary("Levels_B/Level_" + std::to_string(id)); }
    static quarn2d::QNDictionary* building(int id);
    static quarn2d::QNDictionary* room(int buildingID, int roomID);

    // These have the form of the files that the game reads.
    static quarn2d::QNDictionary* mainSections();
    static quarn2d::QNDictionary* streakWins();
    static quarn2d::QNArray* newUserGift() { return readArray("NewUserGift/NewUserGift"); }
    static quarn2d::QNDictionary* race() { return readDictionary("RaceChallenge/RaceChallengeCfg"); }
    static quarn2d::QNArray* dailyMissions() { return readArray("Missions/DailyMissions"); }
    static quarn2d::QNArray* missions() { return readArray("Missions/Missions"); }
};
