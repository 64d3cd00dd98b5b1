/*
 * Hands out the configuration of the game and reads it as it is asked for. Sections holds what
 * comes from the one main file, which decrypt reads as a whole; Packs holds what is kept outside
 * it and is mostly filled by the getter that needs it. With prefersSources set, levels and
 * buildings are looked for in the authored files before the packs. The objects belong to these
 * caches, so the raw pointers handed out do not keep them alive.
 */
#include "data/config/DataConfig.h"

#include "app/purchase/IAPProductCfg.h"
#include "data/DataManager.h"
#include "data/config/ConfigFile.h"
#include "data/config/ConfigPacks.h"
#include "data/config/ConfigSources.h"
#include "data/daily/DailyCfg.h"
#include "data/daily/DailyMissionsCfg.h"
#include "data/daily/SpinCfg.h"
#include "data/events/challenge/TreasureChallengeCfg.h"
#include "data/events/collect/TreasureCollectCfg.h"
#include "data/events/race/RaceChallengeCfg.h"
#include "data/events/streak/StreakWinChallengeCfg.h"
#include "data/offers/NewUserGiftCfg.h"
#include "data/offers/PiggyBankConfig.h"
#include "data/offers/holiday/HolidaySaleCfg.h"
#include "data/offers/holiday/ValentineOfferBoxConfig.h"
#include "data/player/PropCfg.h"
#include "data/player/UserData.h"
#include "data/player/attempts/PlayOnCfg.h"
#include "data/player/profile/AvatarCfg.h"
#include "data/player/progress/ABTestData.h"
#include "engine/base/Shared.h"
#include "framework/presentation/layout/QNResNumber.h"
#include "framework/presentation/services/QNDeviceHelper.h"
#include "guide/model/LevelGuideCfg.h"
#include "guide/model/RoomGuideCfg.h"
#include "merge/model/MergeCfg.h"
#include "puzzle/model/config/LevelCfg.h"
#include "rooms/model/config/BuildingCfg.h"
#include "rooms/model/config/StoryBuildingCfg.h"
#include "rooms/model/config/StoryDialogCfg.h"

using namespace quarn2d;

namespace {

constexpr const char* kMainFile = "Config/config.bin";
constexpr const char* kLevelPacks = "Config/Levels/LevelPack";
constexpr const char* kPlanBPack = "Config/Levels/LevelPack_B.bin";
constexpr const char* kBuildingPacks = "Config/Buildings/BuildingPack";
constexpr const char* kNewUserGiftFile = "Config/NewUserGift/NewUserGift.bin";
constexpr const char* kStreakWinFile = "Config/StreakWin/StreakWin.bin";
constexpr const char* kRaceFile = "Config/RaceChallenge/RaceChallenge.bin";
constexpr const char* kDailyMissionsFile = "Config/Missions/DailyMissions.bin";
constexpr const char* kMissionsFile = "Config/Missions/Missions.bin";
constexpr const char* kValentineFile = "Config/Valentine/Valentine.bin";

// In the pixels of a screen, so that on each class of them a tile ends on a whole pixel.
struct TileLayout {
    // The class of screen that selects the row.
    QNDefinitionType definition;
    // The resolution in whose pixels the lengths of the row are given; createFloatValue gets it
    // along with the length.
    QNResolutionType resolution;
    float size;
    float border;
};
constexpr TileLayout kTileLayouts[] = {
    {D480P, R480x854, 50, 5},
    {D720P, R720x1280, 76, 7},
    {D1080P, R1080x1920, 114, 11},
    {D1620P, R1620x2880, 172, 16},
};

// The pointer to member chooses between size and border, so both share one search. A definition
// without a row gives 0.
float tileLength(float TileLayout::*length) {
    const QNDefinitionType definition = QNResolutionManager::sharedInstance()->getDefinition();
    for (const TileLayout& layout : kTileLayouts) {
        if (layout.definition == definition) return QNResNumber::createFloatValue(layout.*length, layout.resolution);
    }
    return 0;
}

// Asked anew on each call and not cached, so a changed plan counts from the next request on.
bool playsPlanB() { return DataManager::currentUser()->getABTestData()->getABLevel() == ABTestLevel::PlanB; }

// The records of the pack in which the id lies.
auto readPack(const char* stem, int id, int recordsPerPack) {
    // Level 120 at 50 per pack gives 2.4, rounded up to 3, and so "Config/Levels/LevelPack3.bin".
    // A pack that cannot be read gives an empty list.
    const int number = ConfigFile::packNumber(id, recordsPerPack);
    return dictionariesByID(ConfigFile::readDictionary(stem + std::to_string(number) + ".bin"));
}

// Marks the level with the plan whose table it goes into, since both plans use the same ids.
RefPtr<LevelCfg> makeLevel(int id, const QNDictionary* record, ABTestLevel plan) {
    RefPtr<LevelCfg> level = makeRef<LevelCfg>(id, record, LevelScene::Main);
    level->setABTestLevel(plan);
    return level;
}

// Records with the same key replace each other, so the last in the array stays. A null array adds
// nothing.
template <class Key, class T, class Getter> void addRecords(RefMap<Key, T>& table, const QNArray* array, Getter keyOf) {
    for (T* record : recordsIn<T>(array)) table.set(std::invoke(keyOf, record), record);
}

// A section that is missing, or of another kind, leaves what was read before.
template <class Key, class T, class Getter>
void replaceRecords(RefMap<Key, T>& table, const QNArray* array, Getter keyOf) {
    // An array that is there but empty does clear the table; only null keeps the old records.
    if (array) table.clear();
    addRecords(table, array, keyOf);
}

template <class T> void replaceRecords(RefVector<T>& list, const QNArray* array) {
    if (array) list = recordsIn<T>(array);
}

// This pair lets filled treat both kinds of section alike: a table or list is empty without
// entries, a single record when it is null.
bool isEmpty(const auto& table) { return table.empty(); }
template <class T> bool isEmpty(const RefPtr<T>& record) { return !record; }

}

// The contents of the main file. Tables and lists start empty and single records null, which is
// how filled recognises what has yet to be read.
struct DataConfig::Sections {
    RefVector<IAPProductCfg> products;
    RefMap<PropID, PropCfg> props;
    RefVector<DailyCfg> dailyBonuses;
    RefPtr<SpinCfg> spin;
    RefPtr<PlayOnCfg> playOn;
    RefMap<StoryBuildingType, StoryBuildingCfg> storyBuildings;
    RefMap<DialogScene, StoryDialogCfg> storyDialogs;
    RefMap<int, LevelGuideCfg> levelGuides;
    RefMap<int, LevelGuideCfg> planBLevelGuides;
    RefMap<GuideScene, RoomGuideCfg> roomGuides;
    RefPtr<TreasureChallengeCfg> treasureChallenge;
    RefPtr<TreasureCollectCfg> treasureCollect;
    RefPtr<AvatarCfg> avatars;
    RefPtr<PiggyBankConfig> piggyBank;

    void read(ConfigRecord file);
};

// Caches for what is not in the main file. Levels and buildings gather here pack by pack, and the
// single records are made once, by their getter or by encrypt.
struct DataConfig::Packs {
    RefMap<int, LevelCfg> levels;
    RefMap<int, LevelCfg> planBLevels;
    RefMap<int, BuildingCfg> buildings;
    RefMap<StreakWinType, StreakWinChallengeCfg> streakWins;
    RefMap<int, ValentineOfferBoxConfig> valentineBoxes;
    RefPtr<NewUserGiftCfg> newUserGift;
    RefPtr<RaceChallengeCfg> race;
    RefPtr<DailyMissionsCfg> dailyMissions;
    RefPtr<MergeCfg> merge;
    RefPtr<HolidaySaleCfg> holidaySale;

    void readStreakWins(const QNDictionary* file);
};

// The key of each record is the number of its type, so "1" becomes the StreakWinType with the
// value 1. Types that the file does not list keep their record.
void DataConfig::Packs::readStreakWins(const QNDictionary* file) {
    for (const auto& [number, record] : dictionariesByID(file)) {
        const auto type = static_cast<StreakWinType>(number);
        streakWins.set(type, makeRef<StreakWinChallengeCfg>(type, record));
    }
}

// May run more than once on the same object, as filled calls decrypt whenever a section is empty.
// Most sections therefore keep their old content if the file lacks them.
void DataConfig::Sections::read(ConfigRecord file) {
    replaceRecords(products, file.array("iap"));
    // Added without clearing, unlike the other tables: a listed prop replaces its predecessor, and
    // the unlisted ones stay.
    addRecords(props, file.array("prop"), &PropCfg::getID);
    replaceRecords(dailyBonuses, file.array("daily"));
    if (QNDictionary* wheel = file.record("spin")) spin = makeRef<SpinCfg>(wheel);
    if (QNArray* offers = file.array("playOn")) playOn = makeRef<PlayOnCfg>(offers);
    // Two tables come from this one section. Without it the record is null, both arrays read as
    // null and both tables stay as they are.
    const ConfigRecord story = file.record("story");
    replaceRecords(storyBuildings, story.array("StoryBuilding"), &StoryBuildingCfg::getType);
    replaceRecords(storyDialogs, story.array("StoryDialog"), &StoryDialogCfg::getScene);
    replaceRecords(levelGuides, file.array("levelGuide"), &LevelGuideCfg::getLevelID);
    replaceRecords(planBLevelGuides, file.array("levelGuide_B"), &LevelGuideCfg::getLevelID);
    replaceRecords(roomGuides, file.array("roomGuide"), &RoomGuideCfg::getGuideScene);
    // From here on the records are made anew by each read, even if their arrays are missing. A
    // pointer obtained earlier from one of their getters then no longer refers to the current
    // record.
    treasureChallenge = makeRef<TreasureChallengeCfg>(file.array("TreasureChallenge"), file.array("CupChallenge"));
    treasureCollect = makeRef<TreasureCollectCfg>(file.array("RedCollect"), file.array("SingleCollect"));
    avatars = makeRef<AvatarCfg>(file.array("Avatar"), file.array("Frame"));
    piggyBank = makeRef<PiggyBankConfig>(file.array("PiggyBank"));
}

DataConfig* DataConfig::sharedInstance() { return shared<DataConfig, &DataConfig::decrypt>(); }

DataConfig::DataConfig(bool prefersSources)
    : prefersSources(prefersSources), sections(std::make_unique<Sections>()), packs(std::make_unique<Packs>()) {}

// Defined here because Sections and Packs are complete types only in this file, and the unique
// pointers need that to destroy them.
DataConfig::~DataConfig() = default;

// If the main file cannot be read, the sections keep what they have.
void DataConfig::decrypt() {
    if (QNDictionary* file = ConfigFile::readDictionary(kMainFile)) sections->read(file);
}

// Loads the authored sources into memory in place of the files and writes nothing itself. Levels
// and buildings that are already cached stay. The gift, the race and the missions are replaced
// even when their source is missing, and as they are then no longer null, their getters do not
// turn to the files.
void DataConfig::encrypt() {
    sections->read(ConfigSources::mainSections());
    packs->readStreakWins(ConfigSources::streakWins());
    packs->newUserGift = makeRef<NewUserGiftCfg>(ConfigSources::newUserGift());
    packs->race = makeRef<RaceChallengeCfg>(ConfigSources::race());
    packs->dailyMissions = makeRef<DailyMissionsCfg>(ConfigSources::dailyMissions(), ConfigSources::missions());
}

// The section is returned by reference, so the caller sees what decrypt has just put into it. That
// read covers all sections, not only the empty one. A section that the file does not fill stays
// empty and causes another read at the next call.
template <class Section> const Section& DataConfig::filled(const Section& section) {
    if (isEmpty(section)) decrypt();
    return section;
}

const RefVector<IAPProductCfg>& DataConfig::getAllIAPProductCfgArray() { return filled(sections->products); }

const RefMap<PropID, PropCfg>& DataConfig::getAllPropCfg() { return filled(sections->props); }

PropCfg* DataConfig::getPropCfg(PropID id) { return getAllPropCfg().get(id); }

const RefVector<DailyCfg>& DataConfig::getAllDailyCfgArray() { return filled(sections->dailyBonuses); }

SpinCfg* DataConfig::getSpinCfg() { return filled(sections->spin); }

PlayOnCfg* DataConfig::getPlayOnCfg() { return filled(sections->playOn); }

// This getter and the next three skip filled and give null as long as no main file or source has
// been read.
TreasureChallengeCfg* DataConfig::getTreasureChallengeCfg() const { return sections->treasureChallenge; }

TreasureCollectCfg* DataConfig::getTreasureCollectCfg() const { return sections->treasureCollect; }

AvatarCfg* DataConfig::getAvatarCfg() const { return sections->avatars; }

PiggyBankConfig* DataConfig::getPiggyBankConfig() const { return sections->piggyBank; }

int DataConfig::getTotalLevelNum() const { return kGameTotalLevelNum; }

// Tries the plan B level, then the cache, the authored file if preferred, and last the pack. Ids
// outside 1 to 1520 give null before anything is read.
LevelCfg* DataConfig::getLevelCfg(int levelID) {
    if (levelID < 1 || levelID > kGameTotalLevelNum) return nullptr;
    // A level that plan B does not have falls through to the common one, so plan B needs to
    // contain only the levels that differ.
    if (LevelCfg* level = playsPlanB() ? getLevelCfgForPlanB(levelID) : nullptr) return level;
    if (prefersSources && !packs->levels.contains(levelID)) {
        if (const QNDictionary* source = ConfigSources::level(levelID))
            packs->levels.set(levelID, makeLevel(levelID, source, ABTestLevel::PlanA));
    }
    if (!packs->levels.contains(levelID)) {
        // The whole pack is cached at once: asking for level 120 also brings in 101 to 150, and
        // their requests then need no file.
        for (const auto& [id, record] : readPack(kLevelPacks, levelID, kGameLevelNumPerBinFile)) {
            packs->levels.set(id, makeLevel(id, record, ABTestLevel::PlanA));
        }
    }
    return packs->levels.get(levelID);
}

// Gives null for a level without a plan B version, on which getLevelCfg relies for its fallback.
LevelCfg* DataConfig::getLevelCfgForPlanB(int levelID) {
    if (prefersSources && !packs->planBLevels.contains(levelID)) {
        if (const QNDictionary* source = ConfigSources::planBLevel(levelID))
            packs->planBLevels.set(levelID, makeLevel(levelID, source, ABTestLevel::PlanB));
    }
    // All plan B levels are in one file, so it is read only while the table is empty, not for each
    // missing id.
    if (packs->planBLevels.empty()) {
        for (const auto& [id, record] : dictionariesByID(ConfigFile::readDictionary(kPlanBPack))) {
            // An empty record would otherwise become a level and hide the common one.
            if (!record->empty()) packs->planBLevels.set(id, makeLevel(id, record, ABTestLevel::PlanB));
        }
    }
    return packs->planBLevels.get(levelID);
}

// Like the levels, a guide that plan B lacks comes from the common table. The plan B section is
// not touched for players of the other plan.
LevelGuideCfg* DataConfig::getLevelGuideConfig(int levelID) {
    if (LevelGuideCfg* guide = playsPlanB() ? filled(sections->planBLevelGuides).get(levelID) : nullptr) return guide;
    return filled(sections->levelGuides).get(levelID);
}

RoomGuideCfg* DataConfig::getRoomGuideConfig(GuideScene scene) { return filled(sections->roomGuides).get(scene); }

const RefMap<StoryBuildingType, StoryBuildingCfg>& DataConfig::getStoryBuildingConfigMap() {
    return filled(sections->storyBuildings);
}

StoryBuildingCfg* DataConfig::getStoryBuildingCfg(StoryBuildingType type) {
    return getStoryBuildingConfigMap().get(type);
}

StoryDialogCfg* DataConfig::getStoryDialogConfig(DialogScene scene) {
    return filled(sections->storyDialogs).get(scene);
}

// Searches the stories in turn for one that lists the building. None means that no story does.
StoryBuildingType DataConfig::getBuildingType(int buildingID) {
    for (const auto& [type, story] : getStoryBuildingConfigMap()) {
        if (story->isContainsBuilding(buildingID)) return type;
    }
    return StoryBuildingType::None;
}

BuildingCfg* DataConfig::getBuildingCfg(int buildingID) {
    const StoryBuildingType type = getBuildingType(buildingID);
    return type == StoryBuildingType::None ? nullptr : getBuildingCfg(type, buildingID);
}

// A building is given only under a story that lists it, so a type that does not fit the id gives
// null, even if the building is cached.
BuildingCfg* DataConfig::getBuildingCfg(StoryBuildingType type, int buildingID) {
    const StoryBuildingCfg* story = getStoryBuildingCfg(type);
    if (!story || !story->isContainsBuilding(buildingID)) return nullptr;
    if (prefersSources && !packs->buildings.contains(buildingID)) {
        if (const QNDictionary* source = ConfigSources::building(buildingID))
            packs->buildings.set(buildingID, makeRef<BuildingCfg>(type, buildingID, source));
    }
    if (!packs->buildings.contains(buildingID)) {
        for (const auto& [id, record] : readPack(kBuildingPacks, buildingID, kGameBuildingNumPerBinFile)) {
            // Packs are cut by id alone, so the neighbours may belong to other stories and need
            // their own search. Building 25 at 20 per pack is in pack 2 with 21 to 40; only for 25
            // itself is the type already known.
            packs->buildings.set(id, makeRef<BuildingCfg>(id == buildingID ? type : getBuildingType(id), id, record));
        }
    }
    return packs->buildings.get(buildingID);
}

// For an unlisted building the type is None, and the check in getBuildingCfg then leads to null.
RoomCfg* DataConfig::getRoomCfg(int buildingID, int roomID) {
    return getRoomCfg(getBuildingType(buildingID), buildingID, roomID);
}

// Rooms are obtained through their building, which is passed the preference for sources so that it
// can apply to them too.
RoomCfg* DataConfig::getRoomCfg(StoryBuildingType type, int buildingID, int roomID) {
    BuildingCfg* building = getBuildingCfg(type, buildingID);
    return building ? building->getRoomCfg(roomID, prefersSources) : nullptr;
}

StreakWinChallengeCfg* DataConfig::getStreakWinChallengCfg(StreakWinType type) {
    if (type == StreakWinType::None) return nullptr;
    // One read brings in the records of all types, so the other type usually needs no further
    // read.
    if (!packs->streakWins.contains(type)) packs->readStreakWins(ConfigFile::readDictionary(kStreakWinFile));
    return packs->streakWins.get(type);
}

ValentineOfferBoxConfig* DataConfig::getValentineBoxCfg(int boxID) {
    if (!packs->valentineBoxes.contains(boxID)) {
        // Adds all boxes of the file at once. An id that the file does not list gives null, and
        // the next request for it reads the file again.
        addRecords(packs->valentineBoxes, ConfigFile::readArray(kValentineFile), &ValentineOfferBoxConfig::getID);
    }
    return packs->valentineBoxes.get(boxID);
}

NewUserGiftCfg* DataConfig::getNewUserGiftConfig() {
    // Made even if the file is missing and the array null, so the result is not null and the file
    // is read only once. The race and the daily missions below work the same way.
    if (!packs->newUserGift) packs->newUserGift = makeRef<NewUserGiftCfg>(ConfigFile::readArray(kNewUserGiftFile));
    return packs->newUserGift;
}

RaceChallengeCfg* DataConfig::getRaceChallngeCfg() {
    if (!packs->race) packs->race = makeRef<RaceChallengeCfg>(ConfigFile::readDictionary(kRaceFile));
    return packs->race;
}

DailyMissionsCfg* DataConfig::getDailyMissionsCfg() {
    if (!packs->dailyMissions) {
        // Two files feed this one record, so both are read at the first request.
        packs->dailyMissions =
            makeRef<DailyMissionsCfg>(ConfigFile::readArray(kDailyMissionsFile), ConfigFile::readArray(kMissionsFile));
    }
    return packs->dailyMissions;
}

MergeCfg* DataConfig::getMergeCfg() {
    // Made without any file being read here, and then kept for later calls.
    if (!packs->merge) packs->merge = makeRef<MergeCfg>();
    return packs->merge;
}

HolidaySaleCfg* DataConfig::getHolidaySaleCfg() {
    if (!packs->holidaySale) packs->holidaySale = makeRef<HolidaySaleCfg>();
    return packs->holidaySale;
}

float DataConfig::getTileSize() const { return tileLength(&TileLayout::size); }

float DataConfig::getTileBorderSize() const { return tileLength(&TileLayout::border); }

float DataConfig::getDeviceFPS() {
    // Zero stands for not yet asked. The device is asked once and its answer kept, unless that
    // answer is itself 0.
    if (deviceFPS == 0) deviceFPS = QNDeviceHelper::getDeviceFPS();
    return deviceFPS;
}
