#pragma once

namespace quarn2d {
class QNArray;
class QNDictionary;
}
class DataConfig;

// For those who author the configuration: turns its sources into the enciphered files that the game reads. They are
// written into the writable folder, from where they go into the package.
class ConfigPacker {
public:
    static void packageConfig(quarn2d::QNDictionary* sections);
    static void packageLevelConfig();
    // Of the buildings that the configuration lists.
    static void packageBuildingConfig(DataConfig& config);
    static void packageRoomConfig(DataConfig& config);
    static void packageNewUserGiftConfig();
    static void packageStreakWinConfig(quarn2d::QNDictionary* streakWins);
    static void packageRaceChallengeConfig(quarn2d::QNDictionary* race);
    static void packageMissionsConfig(quarn2d::QNArray* missions);
    static void packageDailyMissionsConfig(quarn2d::QNArray* dailyMissions);
};
