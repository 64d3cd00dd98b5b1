/*
 * Follows the configuration from the author's sources to the packs that a released game reads.
 * Sources are written below ConfigDev, ConfigPacker turns them into files in the writable folder,
 * and the tests put these below Config, where a new DataConfig finds them. The same expectations
 * are applied before and after, so a value lost on the way shows up. DataConfig reads the sources
 * only when it is made with true.
 */
#include "data/config/ConfigPacker.h"

#include "data/config/ConfigSources.h"
#include "data/config/DataConfig.h"
#include "data/daily/DailyMissionsCfg.h"
#include "data/events/race/RaceChallengeCfg.h"
#include "data/events/streak/StreakWinChallengeCfg.h"
#include "data/offers/NewUserGiftCfg.h"
#include "data/player/PropCfg.h"
#include "data/player/UserData.h"
#include "data/player/progress/ABTestData.h"
#include "engine/files/Files.h"
#include "puzzle/model/config/LevelCfg.h"
#include "rooms/model/config/RoomCfg.h"
#include "sample/packer/LevelText.h"
#include "tests/support/LogLines.h"
#include "tests/support/PlayerTest.h"

#include <filesystem>

namespace {

class ConfigAuthoring : public PlayerTest {
protected:
    ConfigAuthoring() {
        // Clears the ground, so that the values found later come from the few entries written
        // here.
        removeConfig();
        author("Story/Story.json",
               R"({"StoryBuilding": [{"Type": 1, "BuildingIDs": [1]}, {"Type": 2, "BuildingIDs": [101]}]})");
        // Twelve rooms are listed but only Room1_1 gets a file. The rest are gaps that the packer
        // has to report and pass over.
        author("Story/Buildings/Building1.json", R"({"ID": 1, "Rooms": [12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1]})");
        author("Story/Buildings/Building101.json", R"({"ID": 101, "Rooms": [1]})");
        author("Story/Rooms/Room1_1.json", R"({"ID": 1, "Unlock": 7})");
        author("Story/Rooms/Room101_1.json", R"({"ID": 1, "Unlock": 21})");
        author("Prop/Prop.plist", "<plist><array><dict><key>ID</key><integer>50</integer>"
                                  "<key>PriceX3</key><integer>700</integer></dict></array></plist>");
        author("Levels/Level_50.json", levelJson("? ? ?", {.moves = 15}));
        author("Levels/Level_51.json", levelJson("? ? ?", {.moves = 16}));
        // Level 51 has a second version for plan B, while level 50 has none. The different numbers
        // of moves, 16 and 26, tell which one was read.
        author("Levels_B/Level_51.json", levelJson("? ? ?", {.moves = 26}));
        // Has no level number in its name, which the packer must complain about without stopping.
        author("Levels_B/Notes.txt", "");
    }

    void author(const std::string& name, const std::string& text) { sandbox.addResource("ConfigDev/" + name, text); }

    static void expectAuthored(DataConfig& config) {
        // The plan belongs to the player and not to the configuration, so one DataConfig has to
        // answer for both. The player is left on plan B.
        user()->getABTestData()->resetABTestLevel(ABTestLevel::PlanA);
        EXPECT_EQ(config.getLevelCfg(51)->getMoves(), 16);
        user()->getABTestData()->resetABTestLevel(ABTestLevel::PlanB);
        EXPECT_EQ(config.getLevelCfg(51)->getMoves(), 26);
        // Still on plan B, which has no level 50 of its own, so the 15 moves come from the common
        // folder.
        EXPECT_EQ(config.getLevelCfg(50)->getMoves(), 15);
        EXPECT_FALSE(config.getLevelCfg(52));
        EXPECT_FALSE(config.getLevelCfg(1521));
        EXPECT_EQ(config.getPropCfg(PropID::Hammer)->getPriceX3(), 700);
        EXPECT_EQ(config.getRoomCfg(1, 1)->getUnlockLevel(), 7);
        EXPECT_EQ(config.getRoomCfg(101, 1)->getUnlockLevel(), 21);
        EXPECT_FALSE(config.getRoomCfg(1, 2));
    }
};

}

TEST_F(ConfigAuthoring, TheGameReadsFromThePacksWhatTheAuthorSawInTheSources) {
    DataConfig authored(true);
    authored.encrypt();
    expectAuthored(authored);

    // Collecting begins here, so that only what the packer itself writes is counted.
    LogLines log;
    ConfigPacker::packageConfig(ConfigSources::mainSections());
    ConfigPacker::packageLevelConfig();
    ConfigPacker::packageBuildingConfig(authored);
    ConfigPacker::packageRoomConfig(authored);
    const std::vector<std::string> lines = log.take();
    // Each gap is reported exactly once. That the rest was packed all the same is shown by the
    // expectations on the released configuration.
    for (const char* line :
         {"Warning: Level 52 cfg is empty, package failed!", "Warning: Room 1_2 cfg is empty, package failed!",
          "Package PlanB levels Error: cannot find levelID! file: ConfigDev/Levels_B/Notes.txt"})
        EXPECT_EQ(std::ranges::count(lines, line), 1) << line;
    // No third pack comes about, as only levels 50 and 51 have been written.
    EXPECT_FALSE(Files::exists(Files::getWritablePath() + "Levels/LevelPack3.bin"));

    // Without an option to overwrite, the copy throws when a file is already there, so this works
    // only on a Config folder that does not hold these packs yet.
    std::filesystem::copy(Files::getWritablePath(), Files::getResourceRoot() + "Config",
                          std::filesystem::copy_options::recursive);
    // A new object, made after the copy, cannot answer from what the first one has already loaded.
    DataConfig released;
    expectAuthored(released);
}

TEST_F(ConfigAuthoring, EachEventIsPackedIntoAFileOfItsOwn) {
    // Every section gets one value that is easy to recognise, 3, 4, 9, 5 and 40, and these are
    // looked for at the end.
    author("NewUserGift/NewUserGift.json", R"([{"ID": 1, "LevelNum": 3}])");
    author("StreakWin/MagicGift.json", R"({"4": {"40": 1}})");
    author("RaceChallenge/RaceChallengeCfg.json", R"({"1": [{"RoundID": 1, "Levels": 9}]})");
    author("Missions/Missions.json", R"([{"ID": 3, "Step": 5}])");
    author("Missions/DailyMissions.json", R"([{"ID": 1, "Active": 40}])");

    LogLines log;
    ConfigPacker::packageNewUserGiftConfig();
    ConfigPacker::packageStreakWinConfig(ConfigSources::streakWins());
    ConfigPacker::packageRaceChallengeConfig(ConfigSources::race());
    ConfigPacker::packageMissionsConfig(ConfigSources::missions());
    ConfigPacker::packageDailyMissionsConfig(ConfigSources::dailyMissions());
    const std::vector<std::string> lines = log.take();

    for (const std::string name : {"NewUserGift", "StreakWin", "RaceChallenge", "Missions", "DailyMissions"}) {
        const std::string file = Files::getWritablePath() + name + ".bin";
        EXPECT_EQ(std::ranges::count(lines, "archived " + name + " config file: " + file), 1) << name;
        // The daily missions share a folder with the missions: Config/Missions/DailyMissions.bin,
        // but Config/StreakWin/StreakWin.bin.
        const std::string folder = name == "DailyMissions" ? "Missions" : name;
        sandbox.addResource("Config/" + folder + "/" + name + ".bin", Files::readText(file));
    }
    DataConfig released;
    EXPECT_EQ(released.getNewUserGiftConfig()->getGiftCfg(1)->getLevelNum(), 3);
    // The highest stage is not written as a value of its own; it follows from the key "4" of the
    // authored object.
    EXPECT_EQ(released.getStreakWinChallengCfg(StreakWinType::MagicGift)->getMaxStage(), 4);
    EXPECT_EQ(released.getRaceChallngeCfg()->getRaceRoundCfg(RaceChallengeType::Boat, 1)->getLevels(), 9);
    EXPECT_EQ(released.getDailyMissionsCfg()->getMissionCfg(MissionID::BuildSlot)->getTotalStep(), 5);
    EXPECT_EQ(released.getDailyMissionsCfg()->getMaxBoxActiveValue(), 40);
}

TEST_F(ConfigAuthoring, AReleasedGameIgnoresTheSources) {
    // The sources are in place, but the shared configuration looks for packs alone, and there are
    // none in this test.
    EXPECT_FALSE(DataConfig::sharedInstance()->getLevelCfg(50));
    EXPECT_FALSE(DataConfig::sharedInstance()->getPropCfg(PropID::Hammer));
    EXPECT_FALSE(DataConfig::sharedInstance()->getRoomCfg(1, 1));
}
