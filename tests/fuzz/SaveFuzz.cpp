/*
 * Feeds one JSON text to the loaders of the configuration and of the player's saves, then saves
 * the result. The files are written first, because the shared objects read them when they are
 * loaded. Those objects are ended after each run, so the next input is loaded afresh and not
 * hidden behind data still in memory.
 */
#include "BuildSettings.h"
#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/player/UserData.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "tests/support/FullSave.h"
#include "tests/support/Sandbox.h"

namespace {

constexpr const char* kConfigFiles[] = {"config",
                                        "NewUserGift/NewUserGift",
                                        "StreakWin/StreakWin",
                                        "RaceChallenge/RaceChallenge",
                                        "Missions/DailyMissions",
                                        "Missions/Missions",
                                        "Valentine/Valentine",
                                        "HolidaySale/HolidaySaleCfg"};
constexpr const char* kSaveFiles[] = {
    "appdata",           "userdata",        "playerinfo", "updatedata",    "newusergift",  "dailymissions",
    "treasurechallenge", "treasurecollect", "streakwin",  "racechallenge", "dungeonquest", "piggybank",
    "goldpass",          "holidaysale",     "coupon",     "mergedata"};

// Archived with the game's own key, so that the loaders can decrypt the file and the input reaches
// the JSON parser behind them.
void write(const std::string& text, const std::string& path) {
    quarn2d::QNKeyedArchiver::archiveStringToFile(text, path, kGameEncryptKey);
}

}

// The JSON text stands in for the configuration and for every save file at once. All are read, and saved again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const Sandbox sandbox;
    const std::string text(reinterpret_cast<const char*>(data), size);
    // Configuration files are resources, while saves belong in the writable path. Both are
    // overwritten in each run, so one sandbox serves them all.
    for (const char* name : kConfigFiles) write(text, sandbox.addResource(std::string("Config/") + name + ".bin"));
    for (const char* name : kSaveFiles) write(text, Files::getWritablePath() + name + ".bin");
    loadSectionsAndEvents(DataConfig::sharedInstance());
    loadEveryFeature(DataManager::currentUser());
    // Reports a change before saving, as the game's data has only been loaded here.
    DataManager::currentUser()->dataChanged();
    DataManager::saveDataManager();
    AutoreleasePool::drain();
    endSharedObjects();
    return 0;
}
