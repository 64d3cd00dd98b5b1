/*
 * Writes the configuration as enciphered archives below the writable folder. Small configurations
 * go out whole through write, while levels, buildings and rooms go through writePacks, which
 * fetches each record from its source and spreads them over numbered files. Names and pack numbers
 * have to agree with what DataConfig computes when it looks for a record, so both sides share
 * packNumber and the sizes in ConfigPacks.h.
 */
#include "data/config/ConfigPacker.h"

#include "BuildSettings.h"
#include "data/config/ConfigFile.h"
#include "data/config/ConfigPacks.h"
#include "data/config/ConfigSources.h"
#include "data/config/DataConfig.h"
#include "engine/app/Log.h"
#include "engine/files/Files.h"
#include "framework/core/QNString.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "puzzle/model/config/LevelCfg.h"
#include "rooms/model/config/BuildingCfg.h"
#include "rooms/model/config/RoomCfg.h"
#include "rooms/model/config/StoryBuildingCfg.h"

#include <numeric>

using namespace quarn2d;

namespace {

// The name may contain folders: "Levels/LevelPack1" first creates the folder "Levels" and then
// gives the path of "LevelPack1.bin" in it.
std::string pathFor(const std::string& name) {
    const std::string path = Files::getWritablePath() + name + ".bin";
    Files::createFolder(path.substr(0, path.rfind('/')));
    return path;
}

bool archive(QNArray* content, const std::string& path) {
    return QNKeyedArchiver::archiveArrayToFile(content, path, kGameEncryptKey);
}

bool archive(QNDictionary* content, const std::string& path) {
    return QNKeyedArchiver::archiveDictionaryToFile(content, path, kGameEncryptKey);
}

// The type of the content selects the archive overload. Null content writes no file, and the log
// names only files that archive reported as written.
template <class Content> void write(Content* content, const std::string& name, const char* what) {
    const std::string path = pathFor(name);
    if (content && archive(content, path)) logLine("archived %s: %s", what, path.c_str());
}

// How the records of one kind are spread over numbered packs.
struct Packing {
    // The number of the pack is appended to it directly, so a stem for rooms ends in "_".
    std::string stem;
    const char* what;
    int recordsPerPack;
    // It is the key of the record in its pack, and so left out of the record.
    const char* idKey;
    // Gives the record for an id. Null or an empty record is logged and left out of the packs.
    std::function<QNDictionary*(int id)> source;
    // The words before an id in a warning.
    std::string kind;
    // Whether the place of a record in the list decides its pack. Otherwise its id does.
    bool byPlace = false;
};

// Collects all packs first and writes them afterwards, since the ids need not come sorted by pack.
// For the 1520 levels at 50 per pack, 1520 / 50 is 30.4, so there are up to 31 packs, the last for
// levels 1501 to 1520.
void writePacks(const std::vector<int>& ids, const Packing& packing) {
    std::map<int, QNDictionary*> packs;
    int place = 0;
    for (int id : ids) {
        // The place advances before the record is checked, so a record that is left out still uses
        // up its place and the later ones keep their packs. With 10 per pack, the eleventh in the
        // list goes to pack 2 whatever its id is.
        const int number = ConfigFile::packNumber(packing.byPlace ? ++place : id, packing.recordsPerPack);
        QNDictionary* record = packing.source(id);
        if (!record || record->empty()) {
            logLine("Warning: %s%d cfg is empty, package failed!", packing.kind.c_str(), id);
            continue;
        }
        record->remove(packing.idKey);
        // Made with its first record, so a number whose records are all missing gets no file.
        if (!packs[number]) packs[number] = QNDictionary::create();
        packs[number]->set(record, std::to_string(id));
    }
    for (const auto& [number, pack] : packs) write(pack, packing.stem + std::to_string(number), packing.what);
}

std::vector<int> idsUpTo(int last) {
    std::vector<int> ids(last);
    std::iota(ids.begin(), ids.end(), 1);
    return ids;
}

// Puts all plan B levels into a single pack, unlike the numbered ones, with the ids taken from the
// file names in the folder.
void packagePlanB() {
    constexpr std::string_view kBeforeID = "Level_";
    QNDictionary* pack = QNDictionary::create();
    for (const std::string& name : Files::list(ConfigSources::kPlanBFolder)) {
        const std::string file = ConfigSources::kPlanBFolder + name;
        const std::size_t start = name.find(kBeforeID);
        const std::size_t end = name.rfind(".json");
        if (start == name.npos || end == name.npos || end < start) {
            logLine("Package PlanB levels Error: cannot find levelID! file: %s", file.c_str());
            continue;
        }
        // Read by the whole name without its extension, so a file with a prefix before "Level_" is
        // found as well.
        QNDictionary* level = ConfigSources::readDictionary("Levels_B/" + name.substr(0, end));
        if (!level || level->empty()) continue;
        // In "Level_12.json" start is 0 and end is 8, so the digits are the 8 - 0 - 6 = 2
        // characters from position 6, "12".
        const std::string digits = name.substr(start + kBeforeID.size(), end - start - kBeforeID.size());
        const int id = QNString::intValue(digits);
        logLine("PlanB File: %s, LevelIDStr: %s, LevelID: %d", file.c_str(), digits.c_str(), id);
        pack->set(level, std::to_string(id));
    }
    const std::string path = pathFor("Levels/LevelPack_B");
    if (!pack->empty() && archive(pack, path))
        logLine("archived level package B num: %zd, file: %s", static_cast<std::size_t>(pack->count()), path.c_str());
}

}

void ConfigPacker::packageConfig(QNDictionary* sections) { write(sections, "config", "config file"); }

void ConfigPacker::packageLevelConfig() {
    writePacks(idsUpTo(kGameTotalLevelNum), {"Levels/LevelPack", "level package", kGameLevelNumPerBinFile,
                                             LevelCfg::kCfgKeyLevelID, ConfigSources::level, "Level "});
    packagePlanB();
}

// The ids of all stories are joined before packing, because a building's id alone decides its
// pack. If one story had buildings 1 to 15 and another 16 to 30, pack 1 would need records of
// both; packing story by story would write that file twice.
void ConfigPacker::packageBuildingConfig(DataConfig& config) {
    std::vector<int> ids;
    for (const auto& [type, story] : config.getStoryBuildingConfigMap())
        ids.insert(ids.end(), story->getAllBuildingID().begin(), story->getAllBuildingID().end());
    writePacks(ids, {"Buildings/BuildingPack", "building package", kGameBuildingNumPerBinFile,
                     BuildingCfg::kCfgKeyBuildingID, ConfigSources::building, "Building "});
}

// Each building has packs of its own, so the first pack of building 7 is "Rooms/RoomPack7_1".
// Buildings without a configuration are passed over.
void ConfigPacker::packageRoomConfig(DataConfig& config) {
    for (const auto& [type, story] : config.getStoryBuildingConfigMap()) {
        for (const int id : story->getAllBuildingID()) {
            const BuildingCfg* building = config.getBuildingCfg(type, id);
            if (!building) continue;
            const std::string prefix = std::to_string(id) + "_";
            writePacks(building->getAllRoomID(),
                       {"Rooms/RoomPack" + prefix, "room package", kGameRoomNumPerBinFile, RoomCfg::kCfgKeyRoomID,
                        [id](int room) { return ConfigSources::room(id, room); }, "Room " + prefix, true});
        }
    }
}

// This file, like the others written whole, lands directly in the writable folder, whereas
// DataConfig looks for it in a folder of its own, "Config/NewUserGift/".
void ConfigPacker::packageNewUserGiftConfig() {
    write(ConfigSources::newUserGift(), "NewUserGift", "NewUserGift config file");
}

void ConfigPacker::packageStreakWinConfig(QNDictionary* streakWins) {
    write(streakWins, "StreakWin", "StreakWin config file");
}

void ConfigPacker::packageRaceChallengeConfig(QNDictionary* race) {
    write(race, "RaceChallenge", "RaceChallenge config file");
}

void ConfigPacker::packageMissionsConfig(QNArray* missions) { write(missions, "Missions", "Missions config file"); }

void ConfigPacker::packageDailyMissionsConfig(QNArray* dailyMissions) {
    write(dailyMissions, "DailyMissions", "DailyMissions config file");
}
