/*
 * Gathers JSON sources, joins them into larger JSON texts, enciphers these and writes them as
 * ".bin" files into the "Config" folder of a package. The archives with a layout of their own are
 * built first, then whatever else the sources yield is added under its own name. One map of
 * archives is handed through these steps, and an archive comes into being when it is first named
 * there.
 */
#include "sample/generator/WholeFiles.h"
#include "sample/packer/Sources.h"

#include "BuildSettings.h"
#include "data/config/ConfigPacks.h"
#include "data/config/ConfigSections.h"
#include "framework/core/coding/QNEncryptRC4.h"

#include <rapidjson/document.h>

#include <cstdio>
#include <filesystem>
#include <span>
#include <stdexcept>
#include <vector>

namespace {

namespace files = std::filesystem;

// The JSON text of every archive, by its name below "Config/" without the ending.
using Archives = std::map<std::string, std::string>;

// The object is closed again after each entry: {"1":a} becomes {"1":a,"2":b} by turning the last
// brace into a comma. Key and value go in as they are, so the value must be JSON itself.
void addEntry(std::string& object, const std::string& key, const std::string& value) {
    if (object.empty()) {
        object = "{";
    } else {
        object.back() = ',';
    }
    object += '"' + key + "\":" + value + '}';
}

// Positions count from 0 and packs from 1: with 20 to a pack, position 19 still falls into pack 1
// and position 20 into pack 2.
std::string packNumber(int position, int perPack) { return std::to_string(position / perPack + 1); }

void addSections(std::string& archive, std::span<const ConfigSection> sections, Sources& sources) {
    for (const auto& [key, source] : sections) {
        if (const std::string text = sources.take(source); !text.empty()) addEntry(archive, key, text);
    }
}

// A level without a source of its own repeats one of the first ones.
void addLevels(Archives& archives, Sources& sources) {
    const auto levels = sources.takeAll("Levels/Level_");
    // Counts the levels from 1 up to the first gap. With sources 1, 2, 3 and 7 it becomes 3: level
    // 5, at position 4, repeats level 4 % 3 + 1 = 2, while 7 keeps its own. Without a level 1 it
    // stays 0, and the loop that divides by it is skipped.
    int repeated = 0;
    while (levels.contains(std::to_string(repeated + 1))) ++repeated;
    for (int position = 0; repeated > 0 && position < kGameTotalLevelNum; ++position) {
        const std::string id = std::to_string(position + 1);
        addEntry(archives["Levels/LevelPack" + packNumber(position, kGameLevelNumPerBinFile)], id,
                 levels.at(levels.contains(id) ? id : std::to_string(position % repeated + 1)));
    }
    for (const auto& [id, level] : sources.takeAll("Levels_B/Level_"))
        addEntry(archives["Levels/LevelPack_B"], id, level);
}

std::vector<std::string> roomsOf(const std::string& building) {
    rapidjson::Document tree;
    tree.Parse(building.c_str());
    std::vector<std::string> ids;
    // Text that is no JSON object counts as a building without rooms.
    if (!tree.IsObject() || !tree.HasMember("Rooms")) return ids;
    for (const auto& room : tree["Rooms"].GetArray()) ids.push_back(std::to_string(room.GetInt()));
    return ids;
}

void addBuildings(Archives& archives, Sources& sources) {
    for (const auto& [id, building] : sources.takeAll("Story/Buildings/Building")) {
        addEntry(archives["Buildings/BuildingPack" + packNumber(std::stoi(id) - 1, kGameBuildingNumPerBinFile)], id,
                 building);
        int position = 0;
        for (const std::string& room : roomsOf(building)) {
            // Rooms are shared out by their place in the building's list, not by their id.
            const std::string pack = "Rooms/RoomPack" + id + '_' + packNumber(position++, kGameRoomNumPerBinFile);
            const std::string text = sources.take("Story/Rooms/Room" + id + '_' + room);
            if (text.empty()) throw std::runtime_error("building " + id + " lacks its room " + room);
            addEntry(archives[pack], room, text);
        }
    }
}

Archives pack(Sources sources) {
    Archives archives;
    addSections(archives["config"], kConfigSections, sources);
    addSections(archives["StreakWin/StreakWin"], kStreakWinSections, sources);
    archives["RaceChallenge/RaceChallenge"] = sources.take("RaceChallenge/RaceChallengeCfg");
    addLevels(archives, sources);
    addBuildings(archives, sources);
    // Comes last, as merge keeps an archive that already exists under the same name.
    archives.merge(sources.takeAll(""));
    return archives;
}

std::map<std::string, std::string> encipher(Archives archives) {
    std::map<std::string, std::string> enciphered;
    for (auto& [name, text] : archives) {
        quarn2d::QNEncryptRC4::encrypt({reinterpret_cast<std::uint8_t*>(text.data()), text.size()}, kGameEncryptKey);
        // An archive that got no entry is still empty here and makes no file.
        if (!text.empty()) enciphered[name + ".bin"] = std::move(text);
    }
    return enciphered;
}

}

// pack SOURCE-FOLDER PACKAGE-FOLDER
int main(int count, char** arguments) {
    if (count != 3) return 2;
    try {
        // Everything is packed and enciphered before updateFolder is called, so an error in the
        // sources, such as a lacking room, ends the run before the folder is updated.
        updateFolder(files::absolute(arguments[2]) / "Config", encipher(pack(Sources(arguments[1]))));
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
