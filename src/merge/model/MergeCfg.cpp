/*
 * Reads the main merge config file on first demand and answers look-ups from the tables it fills.
 * Most getters go through `parseMergeConfig`, which fills `Tables` section by section, and then
 * pick a record by id, by level or by both. `getMergeMapCfg` asks for that only for a known map,
 * and `getAllProduceItemIDs` not at all. Packs for single maps and lands lie in files of their
 * own, which the `read...` methods fetch on each call without keeping them here.
 */
#include "merge/model/MergeCfg.h"

#include "app/purchase/IAPProductCfg.h"
#include "data/config/ConfigFile.h"
#include "data/config/ConfigRecord.h"
#include "data/config/DataConfig.h"
#include "framework/core/QNString.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/boxes/MergeLevelBoxCfg.h"
#include "merge/model/items/MergeItemCollectCfg.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/model/map/MergeCloudIDCfg.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapCfg.h"
#include "merge/model/produce/MergeItemProduceCfg.h"
#include "merge/model/tasks/MergeTaskCfg.h"

#include <map>

using namespace quarn2d;

namespace {

constexpr const char* kFolder = "Config/Merge/";
// The maps that `getMergeMapCfg` reads the file for and that `getPayLandCfg` searches.
constexpr int kMapIDs[] = {MergeCfg::kMainFirstMapID};

// The sections of the main file.
constexpr const char* kCoderKeyMapCfgLandIDs = "1";
constexpr const char* kCoderKeyMergeItems = "2";
constexpr const char* kCoderKeyCloudIDCfgs = "3";
constexpr const char* kCoderKeyCollectCfgs = "4";
constexpr const char* kCoderKeyProduceCfgs = "5";
constexpr const char* kCoderKeyGlobalProduceCfgs = "6";
constexpr const char* kCoderKeyBoxCfgs = "7";
constexpr const char* kCoderKeyLevelBoxCfg = "8";
constexpr const char* kCoderKeyTaskCfg = "9";

// The stem becomes a string first, as two bare character pointers cannot be added. The stem
// "Build/Map" with map 3 gives "Config/Merge/Build/Map3.bin".
std::string fileOf(const char* stem, int mapID) { return kFolder + (stem + std::to_string(mapID)) + ".bin"; }

// The stem "Clouds/Land" with map 1 and land 12 gives "Config/Merge/Clouds/Land1_12.bin". The
// underscore keeps that apart from map 11 and land 2.
std::string fileOf(const char* stem, int mapID, int landID) {
    return kFolder + (stem + std::to_string(mapID)) + "_" + std::to_string(landID) + ".bin";
}

// Records by item kind and level.
template <class Cfg> class LevelTable {
public:
    void parse(const QNArray* section) {
        for (const ConfigRecord entry : ConfigRecord::recordsOf(section)) {
            const auto id = entry.kind<MergeItemID>("ID");
            if (id == MergeItemID::None || !entry.array("Levels")) continue;
            // A kind listed twice keeps the levels of its last entry alone; they are not merged.
            // An entry without levels is skipped before this, and so leaves earlier ones in place.
            kinds[id].clear();
            for (const QNDictionary* level : entry.records("Levels")) add(id, makeRef<Cfg>(id, level));
        }
    }

    void add(MergeItemID id, const RefPtr<Cfg>& cfg) { kinds[id].set(cfg->getLevel(), cfg); }

    Cfg* get(MergeItemID id, int level) const {
        // `find` rather than `[]`, which would add an empty kind for an unknown id and cannot be
        // used in a const method.
        const auto kind = kinds.find(id);
        return kind == kinds.end() ? nullptr : kind->second.get(level);
    }

private:
    std::map<MergeItemID, RefMap<int, Cfg>> kinds;
};

// `test` gets the type by reference, so each group must have one. The result is a new list, empty
// when nothing fits.
template <class Test>
RefVector<MergeItemGroupCfg> groupsWhere(const RefMap<MergeItemID, MergeItemGroupCfg>& groups, Test test) {
    RefVector<MergeItemGroupCfg> found;
    for (const auto& [id, group] : groups) {
        if (test(*group->getItemType())) found.append(group);
    }
    return found;
}

}

struct MergeCfg::Tables {
    void parse(const ConfigRecord& file);
    void parseMaps(const QNDictionary& section);
    void parseBoxes(const QNArray* section);
    void parseProductions(const QNArray* section);
    void parseCaps(const QNDictionary& section);

    RefMap<int, MergeMapCfg> maps;
    RefMap<MergeItemID, MergeItemGroupCfg> groups;
    LevelTable<MergeItemBoxCfg> boxes;
    RefPtr<MergeLevelBoxCfg> levelBox;
    RefMap<int, MergeCloudIDCfg> clouds;
    LevelTable<MergeItemCollectCfg> collects;
    RefMap<int, MergeItemProduceCfg> productions;
    // In the order of first appearance, each id once.
    std::vector<MergeItemID> producedIDs;
    RefMap<MergeItemID, MergeGlobalProduceCfg> caps;
    RefPtr<MergeTaskCfg> tasks;
};

void MergeCfg::Tables::parse(const ConfigRecord& file) {
    if (const QNDictionary* section = file.record(kCoderKeyMapCfgLandIDs)) parseMaps(*section);
    // Comes before the boxes, which ask the level box's group for its highest level; the other way
    // round, no missing level would be filled in.
    groups = ConfigRecord::byKey<MergeItemGroupCfg>(file.records(kCoderKeyMergeItems), &MergeItemGroupCfg::getItemID);
    if (const QNArray* section = file.array(kCoderKeyBoxCfgs)) parseBoxes(section);
    if (const QNArray* section = file.array(kCoderKeyLevelBoxCfg)) levelBox = makeRef<MergeLevelBoxCfg>(section);
    clouds = ConfigRecord::byKey<MergeCloudIDCfg>(file.records(kCoderKeyCloudIDCfgs), &MergeCloudIDCfg::getCloudID);
    collects.parse(file.array(kCoderKeyCollectCfgs));
    parseProductions(file.array(kCoderKeyProduceCfgs));
    if (const QNDictionary* section = file.record(kCoderKeyGlobalProduceCfgs)) parseCaps(*section);
    if (const QNArray* section = file.array(kCoderKeyTaskCfg)) tasks = makeRef<MergeTaskCfg>(section);
}

void MergeCfg::Tables::parseMaps(const QNDictionary& section) {
    for (const auto& [key, value] : section) {
        const int mapID = QNString::intValue(key);
        // Keys are map ids as text; a value that is not an array is passed over.
        if (const QNArray* landIDs = section.tryToGetArrayValue(key))
            maps.set(mapID, makeRef<MergeMapCfg>(mapID, landIDs));
    }
}

// A level box draws its contents by rules of its own, so its levels need not be listed.
void MergeCfg::Tables::parseBoxes(const QNArray* section) {
    constexpr MergeItemID kLevelBox = MergeItemID::LevelBox;
    boxes.parse(section);
    const MergeItemGroupCfg* group = groups.get(kLevelBox);
    // Fills the gaps only: with a highest level of 5 and levels 1 and 3 in the file, 2, 4 and 5
    // get a record made from kind and level alone. Without a group for the level box nothing is
    // added.
    for (int level = 1; group && level <= group->getMaxLevel(); ++level) {
        if (!boxes.get(kLevelBox, level)) boxes.add(kLevelBox, makeRef<MergeItemBoxCfg>(kLevelBox, level));
    }
}

void MergeCfg::Tables::parseProductions(const QNArray* section) {
    for (const QNDictionary* entry : ConfigRecord::recordsOf(section)) {
        auto production = makeRef<MergeItemProduceCfg>(entry);
        productions.set(production->getProduceID(), production);
        const MergeItemID id = production->getRewardItemID();
        // A production without a reward item is still found by its own id, but adds nothing to
        // this list. Rewards A, B, A leave A, B.
        if (id != MergeItemID::None && std::ranges::count(producedIDs, id) == 0) producedIDs.push_back(id);
    }
}

void MergeCfg::Tables::parseCaps(const QNDictionary& section) {
    for (const auto& [key, value] : section) {
        const MergeItemID id{QNString::intValue(key)};
        const int cap = section.tryToGetIntValue(key);
        // A cap of 0 leaves no record, just like an id that is not listed.
        if (id != MergeItemID::None && cap != 0) caps.set(id, makeRef<MergeGlobalProduceCfg>(id, cap));
    }
}

MergeCfg* MergeCfg::current() { return DataConfig::sharedInstance()->getMergeCfg(); }

MergeCfg::MergeCfg() : tables(std::make_unique<Tables>()) {}

// Stands here because the `unique_ptr` must see the whole of `Tables` to delete it.
MergeCfg::~MergeCfg() = default;

const MergeCfg::Tables& MergeCfg::parseMergeConfig() {
    // After one successful read the tables are not filled again, so records already handed out are
    // not replaced.
    if (parsed) return *tables;
    const ConfigRecord file = ConfigFile::readDictionary(getMergeCfgPackageFile());
    // Stays false when the file cannot be read, so the next getter tries again. It is set before
    // the tables are filled: a getter called meanwhile would see half-filled tables, but not start
    // a second read.
    parsed = static_cast<bool>(file);
    tables->parse(file);
    return *tables;
}

bool MergeCfg::isContainsMap(int mapID) const { return std::ranges::count(kMapIDs, mapID) > 0; }

MergeMapCfg* MergeCfg::getMergeMapCfg(int mapID) {
    // An unknown map does not cause a read, but is still looked up in whatever has been read so
    // far.
    if (isContainsMap(mapID)) parseMergeConfig();
    return tables->maps.get(mapID);
}

MergeLandCfg* MergeCfg::getMergeLandCfg(int mapID, int landID) {
    MergeMapCfg* map = getMergeMapCfg(mapID);
    return map ? map->getLandCfg(landID) : nullptr;
}

MergeLandBuildCfg* MergeCfg::getLandBuildCfg(int mapID, int landID) {
    MergeMapCfg* map = getMergeMapCfg(mapID);
    return map ? map->getLandBuildCfg(landID) : nullptr;
}

MergeLandCfg* MergeCfg::getPayLandCfg(IAPProductID productID) {
    // Other products are turned away before anything is read.
    if (!IAPProductCfg::isMergeLand(productID)) return nullptr;
    for (int mapID : kMapIDs) {
        MergeMapCfg* map = getMergeMapCfg(mapID);
        // The first map with such a land wins; a map without a record is passed over.
        if (MergeLandCfg* land = map ? map->getPayLandCfg(productID) : nullptr) return land;
    }
    return nullptr;
}

MergeCloudIDCfg* MergeCfg::getCloudIDCfg(int cloudID) { return parseMergeConfig().clouds.get(cloudID); }

MergeItemGroupCfg* MergeCfg::getMergeItemGroupCfg(MergeItemID id) { return parseMergeConfig().groups.get(id); }

MergeItemTypeCfg* MergeCfg::getMergeItemTypeCfg(MergeItemID id) {
    const MergeItemGroupCfg* group = getMergeItemGroupCfg(id);
    return group ? group->getItemType() : nullptr;
}

MergeItemCfg* MergeCfg::getMergeItemCfg(MergeItemID id, int level) {
    const MergeItemGroupCfg* group = getMergeItemGroupCfg(id);
    return group ? group->getItemCfg(level) : nullptr;
}

MergeItemCfg* MergeCfg::getMaxLevelItemCfg(MergeItemID id) {
    const MergeItemGroupCfg* group = getMergeItemGroupCfg(id);
    return group ? group->getItemCfg(group->getMaxLevel()) : nullptr;
}

const RefMap<MergeItemID, MergeItemGroupCfg>& MergeCfg::getAllMergeItemGroupCfgs() { return parseMergeConfig().groups; }

RefVector<MergeItemGroupCfg> MergeCfg::getAllItemGroupCfgs(MergeItemCategoryID category) {
    return groupsWhere(getAllMergeItemGroupCfgs(),
                       [=](const MergeItemTypeCfg& type) { return type.getCategoryID() == category; });
}

RefVector<MergeItemGroupCfg> MergeCfg::getAllItemGroupCfgs(MergeStoreItemType storeType) {
    return groupsWhere(getAllMergeItemGroupCfgs(),
                       [=](const MergeItemTypeCfg& type) { return type.getStoreItem() == storeType; });
}

RefVector<MergeItemGroupCfg> MergeCfg::getAllItemGroupCfgsForLevelBox(int mapID, int landID) {
    return groupsWhere(getAllMergeItemGroupCfgs(), [=](const MergeItemTypeCfg& type) {
        // All three must hold: a kind that level boxes can produce is still left out when it
        // belongs to another map or land.
        return type.isProducedByLevelBox() && type.getMapID() == mapID && type.getLandID() == landID;
    });
}

MergeItemBoxCfg* MergeCfg::getMergeItemBoxCfg(MergeItemID id, int level) {
    return parseMergeConfig().boxes.get(id, level);
}

MergeItemCollectCfg* MergeCfg::getCollectCfg(MergeItemID id, int level) {
    return parseMergeConfig().collects.get(id, level);
}

// Null when the file has no such section, as are the tasks below.
MergeLevelBoxCfg* MergeCfg::getLevelBoxCfg() { return parseMergeConfig().levelBox; }

MergeTaskCfg* MergeCfg::getTaskCfg() { return parseMergeConfig().tasks; }

MergeItemProduceCfg* MergeCfg::getProduceCfg(int produceID) { return parseMergeConfig().productions.get(produceID); }

MergeGlobalProduceCfg* MergeCfg::getGlobalProduceCfg(MergeItemID id) { return parseMergeConfig().caps.get(id); }

// Const, so it cannot start the read: the list is empty until another getter has done so.
const std::vector<MergeItemID>& MergeCfg::getAllProduceItemIDs() const { return tables->producedIDs; }

std::string MergeCfg::getMergeCfgPackageFile() { return kFolder + std::string("Merge.bin"); }

std::string MergeCfg::getLandCfgPackageFile(int mapID) { return fileOf("Lands/LandPack", mapID); }

std::string MergeCfg::getLandTilePageCfgPackageFile(int mapID, int landID) {
    return fileOf("TilePages/Land", mapID, landID);
}

std::string MergeCfg::getLandCloudCfgPackageFile(int mapID, int landID) { return fileOf("Clouds/Land", mapID, landID); }

std::string MergeCfg::getMapBuildCfgPackageFile(int mapID) { return fileOf("Build/Map", mapID); }

// Goes to `ConfigFile` on each call and keeps nothing here, as do the three below, so a caller
// that needs the pack again has to hold on to it or read it once more.
QNDictionary* MergeCfg::readLandCfgFromPackageFile(int mapID) {
    return ConfigFile::readDictionary(getLandCfgPackageFile(mapID));
}

QNArray* MergeCfg::readLandTilePageCfgFromPackageFile(int mapID, int landID) {
    return ConfigFile::readArray(getLandTilePageCfgPackageFile(mapID, landID));
}

QNArray* MergeCfg::readLandCloudCfgFromPackageFile(int mapID, int landID) {
    return ConfigFile::readArray(getLandCloudCfgPackageFile(mapID, landID));
}

QNDictionary* MergeCfg::readMapBuildCfgFromPackageFile(int mapID) {
    return ConfigFile::readDictionary(getMapBuildCfgPackageFile(mapID));
}
