#pragma once

#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"

#include <memory>

class AvatarCfg;
class BuildingCfg;
class DailyCfg;
class DailyMissionsCfg;
class HolidaySaleCfg;
class IAPProductCfg;
class LevelCfg;
class LevelGuideCfg;
class MergeCfg;
class NewUserGiftCfg;
class PiggyBankConfig;
class PlayOnCfg;
class PropCfg;
class RaceChallengeCfg;
class RoomCfg;
class RoomGuideCfg;
class SpinCfg;
class StoryBuildingCfg;
class StoryDialogCfg;
class StreakWinChallengeCfg;
class TreasureChallengeCfg;
class TreasureCollectCfg;
class ValentineOfferBoxConfig;
enum class DialogScene;
enum class GuideScene;
enum class PropID;
enum class StoryBuildingType;
enum class StreakWinType;

// The game's configuration, the same for every player. The main file is read at the start, packs and the files of the
// events when something of theirs is first asked for. What is not configured is null or empty.
//
// Records are borrowed. Asking for a section of the main file that is still empty reads that file again and replaces
// all of its records, so whoever keeps one holds it.
class DataConfig : public Ref {
public:
    static DataConfig* sharedInstance();

    // While the configuration is authored, levels, buildings and rooms can come from their sources first.
    explicit DataConfig(bool prefersSources = false);
    ~DataConfig() override;

    // Reads the main file.
    void decrypt();
    // Reads what it holds, and the files of the events, from their sources instead.
    void encrypt();

    const RefVector<IAPProductCfg>& getAllIAPProductCfgArray();
    const RefMap<PropID, PropCfg>& getAllPropCfg();
    PropCfg* getPropCfg(PropID id);
    const RefVector<DailyCfg>& getAllDailyCfgArray();
    SpinCfg* getSpinCfg();
    PlayOnCfg* getPlayOnCfg();
    TreasureChallengeCfg* getTreasureChallengeCfg() const;
    TreasureCollectCfg* getTreasureCollectCfg() const;
    AvatarCfg* getAvatarCfg() const;
    PiggyBankConfig* getPiggyBankConfig() const;

    int getTotalLevelNum() const;
    // A player of plan B gets that plan's level or guide where there is one.
    LevelCfg* getLevelCfg(int levelID);
    LevelCfg* getLevelCfgForPlanB(int levelID);
    LevelGuideCfg* getLevelGuideConfig(int levelID);
    RoomGuideCfg* getRoomGuideConfig(GuideScene scene);

    const RefMap<StoryBuildingType, StoryBuildingCfg>& getStoryBuildingConfigMap();
    StoryBuildingCfg* getStoryBuildingCfg(StoryBuildingType type);
    StoryDialogCfg* getStoryDialogConfig(DialogScene scene);
    StoryBuildingType getBuildingType(int buildingID);
    BuildingCfg* getBuildingCfg(int buildingID);
    BuildingCfg* getBuildingCfg(StoryBuildingType type, int buildingID);
    RoomCfg* getRoomCfg(int buildingID, int roomID);
    RoomCfg* getRoomCfg(StoryBuildingType type, int buildingID, int roomID);

    StreakWinChallengeCfg* getStreakWinChallengCfg(StreakWinType type);
    ValentineOfferBoxConfig* getValentineBoxCfg(int boxID);
    // Never null: without their files these are empty.
    NewUserGiftCfg* getNewUserGiftConfig();
    RaceChallengeCfg* getRaceChallngeCfg();
    DailyMissionsCfg* getDailyMissionsCfg();
    MergeCfg* getMergeCfg();
    HolidaySaleCfg* getHolidaySaleCfg();

    // The edge of a tile of the board, and the border around its tiles, in design units.
    float getTileSize() const;
    float getTileBorderSize() const;
    // Of the device's display.
    float getDeviceFPS();

private:
    // What the main file holds, and what is read on demand.
    struct Sections;
    struct Packs;

    template <class Section> const Section& filled(const Section& section);

    bool prefersSources;
    std::unique_ptr<Sections> sections;
    std::unique_ptr<Packs> packs;
    // 0 until the device has told it.
    float deviceFPS = 0;
};
