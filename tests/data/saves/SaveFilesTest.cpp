/*
 * Checks that saved data comes back after files were lost, damaged or swapped, after a full disk
 * and after an update from an older version. Several tests work with two maps by file name:
 * contents() is the raw text on the disk, loaded() the fields that the game holds. They change the
 * first, put it back with layOut, which kills the game, and compare the second after the reload.
 * Others check the order of keys, absurd values, dates and keys used twice.
 */
#include "app/phone/UserGroup.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/app/AppData.h"
#include "data/app/AppInfo.h"
#include "data/app/AppSettings.h"
#include "data/daily/DailyMissionsData.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/NewUserGift.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/StoreCouponData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/progress/UpdateData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "data/saves/SavedFields.h"
#include "engine/files/Files.h"
#include "framework/core/QNDictionary.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "rooms/model/StoryData.h"
#include "tests/data/CalendarTest.h"
#include "tests/support/FullSave.h"
#include "tests/support/Trial.h"
#include "tests/support/phone/Disk.h"

#include <filesystem>
#include <random>
#include <regex>
#include <thread>

namespace fs = std::filesystem;

namespace {

class SaveFiles : public CalendarTest {
protected:
    using Contents = std::map<std::string, std::string>;

    static std::string pathOf(const std::string& file) { return Files::getWritablePath() + file; }

    // Saves are written in the background, so the disk is awaited before the folder is listed;
    // otherwise files could be missing or old.
    static Contents contents() {
        DataManager::awaitDisk();
        Contents files;
        for (const std::string& file : Files::list(Files::getWritablePath()))
            files[file] = Files::readText(pathOf(file));
        return files;
    }

    static void layOut(const Contents& files) {
        // The game goes first, so that it cannot answer from memory afterwards. All old files are
        // removed, since one that is left out of the map has to be missing on the disk, too.
        killGame();
        for (const auto& [file, content] : contents()) fs::remove(pathOf(file));
        for (const auto& [file, content] : files) Files::writeText(content, pathOf(file));
    }

    // What the game holds of each file that it saves by the common pattern.
    static Contents loaded() {
        UserData* player = user();
        return {{"appdata.bin", fieldsOf(DataManager::sharedAppData())},
                {"userdata.bin", fieldsOf(player)},
                {"playerinfo.bin", fieldsOf(player->getPlayerInfo())},
                {"updatedata.bin", fieldsOf(player->getUpdateData())},
                {"newusergift.bin", fieldsOf(player->getNewUserGift())},
                {"dailymissions.bin", fieldsOf(player->getDailyMissionsData())},
                {"treasurechallenge.bin", fieldsOf(player->getTreasureChallenge())},
                {"treasurecollect.bin", fieldsOf(player->getTreasureCollect())},
                {"streakwin.bin", fieldsOf(player->getStreakWinChallenge())},
                {"racechallenge.bin", fieldsOf(player->getRaceChallenge())},
                {"dungeonquest.bin", fieldsOf(player->getDungeonQuestData())},
                {"piggybank.bin", fieldsOf(player->getPiggyBankData())},
                {"goldpass.bin", fieldsOf(player->getGoldPassData())},
                {"holidaysale.bin", fieldsOf(player->getHolidaySale())},
                {"coupon.bin", fieldsOf(player->getCouponData())},
                {"mergedata.bin", fieldsOf(player->getMergeData())}};
    }

    // So goldpass.bin gives goldpassbk.bin; only treasurecollect.bin has a backup that ends in
    // bk2.bin.
    static std::string backupOf(const std::string& file) {
        return file.substr(0, file.find('.')) + (file == "treasurecollect.bin" ? "bk2.bin" : "bk.bin");
    }

    static void startAsUpdateFrom(const std::string& version, const std::string& userFields) {
        killGame();
        writeSave("appdata.bin", R"({"1":)" + coded(R"({"1":")" + version + "\"}") + "}");
        writeSave("userdata.bin", userFields);
        // Loading the player is what starts the migration. Callers kill the game afterwards to see
        // what was written.
        user();
    }
};

}

TEST_F(SaveFiles, TheBackupStandsInForAFileThatCannotBeRead) {
    playForYears();
    const Contents whole = contents();
    const Contents expected = loaded();
    for (const auto& [file, fields] : expected) {
        const std::string& good = whole.at(file);
        // The optional without a value removes the file, which is not the same as the empty text
        // after it. Then come the first half of the content and a text of equal length that is all
        // x. The backup stays whole.
        for (const std::optional<std::string>& damaged :
             {std::optional<std::string>(), {""}, {good.substr(0, good.size() / 2)}, {std::string(good.size(), 'x')}}) {
            Contents files = whole;
            files.erase(file);
            if (damaged) files[file] = *damaged;
            layOut(files);
            EXPECT_EQ(loaded(), expected) << file;
        }
    }
}

TEST_F(SaveFiles, AFileThatIsLostOrHoldsAnothersContentHarmsNoOther) {
    // Taken before playForYears, these are the values of a new player, which a file without its
    // backup must fall back to.
    const Contents fresh = loaded();
    playForYears();
    const Contents whole = contents();
    const Contents expected = loaded();
    for (const auto& [file, fields] : expected) {
        for (const bool isSwapped : {false, true}) {
            Contents files = whole;
            files.erase(file);
            files.erase(backupOf(file));
            // The foreign content is whole but belongs to another file. userdata.bin gets that of
            // racechallenge.bin, as its own would change nothing.
            if (isSwapped) files[file] = whole.at(file == "userdata.bin" ? "racechallenge.bin" : "userdata.bin");
            layOut(files);
            Contents now = loaded();
            if (!isSwapped) {
                EXPECT_EQ(now[file], fresh.at(file)) << file;
            }
            // The file itself is taken out of the comparison: what a swapped one loads is left
            // open, only the others have to stay as they were.
            now[file] = fields;
            EXPECT_EQ(now, expected) << file;
        }
    }
}

TEST_F(SaveFiles, AFullDiskCostsNothingThatWasSavedAndIsTriedAgain) {
    const auto saveCoins = [](int coins, const char* unwritable) {
        // A file is written under its name with .new first, and this link leads that write to a
        // device that is always full. It is gone after one failed try.
        if (*unwritable) fs::create_symlink("/dev/full", pathOf(unwritable) + ".new");
        user()->getCoinData()->reward(coins, true);
        DataManager::saveUserData();
        DataManager::awaitDisk();
    };
    saveCoins(100, "");
    saveCoins(50, "userdatabk.bin");
    saveCoins(25, "userdata.bin");
    const Contents full = contents();
    restart();
    EXPECT_EQ(user()->getCoinData()->getCoinsReal(), 175);
    EXPECT_EQ(readSave("userdatabk.bin"), readSave("userdata.bin"));

    layOut(full);
    // The last 25 coins had not reached this state of the disk, but the 150 before them are there.
    EXPECT_EQ(user()->getCoinData()->getCoinsReal(), 150);
}

TEST_F(SaveFiles, WhatFindsNoRoomBesideABackupIsWrittenAfterIt) {
    user()->getCoinData()->reward(100, true);
    user()->getGoldPassData()->addGoldCards(1);
    const std::string noRoom = pathOf("goldpass.bin.new");
    fs::create_symlink("/dev/full", noRoom);
    {
        Disk disk;
        disk.setStandingStill(true);
        // The disk has to be released from a second thread, because saveDataManager may be waiting
        // for it in this one. It stands still until goldpass.bin has failed once, so the next try
        // comes after that.
        std::thread backups([&] {
            // The link goes when the first try has failed.
            while (fs::is_symlink(noRoom)) std::this_thread::yield();
            disk.setStandingStill(false);
        });
        DataManager::saveDataManager();
        backups.join();
    }
    killGame();
    // One gold card makes 30. No save follows before the kill, so saveDataManager itself must have
    // tried again.
    EXPECT_EQ(user()->getGoldPassData()->getRemainNum(), 30);
}

TEST_F(SaveFiles, ANameThatFindsNoRoomIsSavedOnceThereIsSome) {
    user()->getPlayerInfo()->confirmNickName("Anna");
    fs::create_symlink("/dev/full", pathOf("playername.bin.new"));
    user()->getPlayerInfo()->confirmNickName("Bea");
    restart();
    EXPECT_EQ(user()->getPlayerInfo()->getNickName(), "Bea");
}

TEST_F(SaveFiles, OneChangeWritesOneFileAndItsBackup) {
    playForYears();
    // With the folder empty, a file that is there afterwards was written by the save, even if its
    // text is the same as before.
    for (const auto& [file, content] : contents()) fs::remove(pathOf(file));
    user()->getGoldPassData()->claimDailyRewards();
    DataManager::saveDataManager();
    DataManager::awaitDisk();
    EXPECT_EQ(Files::list(Files::getWritablePath()), (Lines{"goldpass.bin", "goldpassbk.bin"}));
}

TEST_F(SaveFiles, KeysAreWrittenInTheOrderThatOtherBuildsWrite) {
    // Key 2 stands before 1 and 3 here: the order belongs to what is checked, so the texts must
    // not be sorted.
    expectKeeps(DataManager::sharedAppData(), R"({
        "2": <"1":false,"2":true,"3":false,"5":true,"4":6,"6":false>,
        "1": <"1":"2.1.0","2":true,"3":true,"4":10.5,"7":2,"8":20.5,"9":3,"10":1,"a":4,"b":30.5,"c":true,"d":4,"f":40.5,
              "e":50.5,"g":1,"h":60.5,"i":1,"j":true,"k":3>,
        "3": <"1":{"one":<"1":"one","2":311>},"2":{"two":<"1":"two","2":312,"3":true,"4":2>}>})");
    const std::string story = fieldsOf(user()->getStoryData());
    expectKeeps(user(), R"({"a":12,"x":true,"y":1,"2":1,"z":true,"5":true,"b":900,"1":30,
        "c":<"1":3,"2":10.5,"5":true,"6":true>,"d":4,"3":2,
        "e":<"a":1,"b":1.5,"d":2,"g":3,"e":2.5,"h":4,"i":3.5,"f":true>,"s":<"1":70>,
        "f":<"a":4.5,"b":<"1":10,"2":1.5,"3":2.5,"4":401,"5":403,"6":1,"7":3.5>,"c":1.5,"d":201,"e":202,"f":203,"g":2.5,
             "h":301,"i":302,"j":303,"k":3.5,"l":357,"m":358>,
        "j":<"a":12,"o":2,"e":1,"1":1,"2":40,"3":5>,"k":<"1":1.5,"3":2>,"w":<"1":37,"2":2,"3":29,"a":false,"b":4,"c":23>,
        "0":<"0":2,"1":1,"2":12,"3":2,"4":12,"5":9>,"4":<"0":true,"1":true>,"l":)" +
                            coded(story) + R"(,
        "h":[{"1":1,"2":3,"5":true}],"t":<"1":true,"2":true,"3":true,"4":true>,"v":<"a":true>})");
}

TEST_F(SaveFiles, AbsurdValuesNeitherCrashNorHangTheLoad) {
    // Finds a number or true after a colon, bracket or comma; group 1 leaves that mark out, so it
    // survives the replacement. Keys stand in quotes and are not touched. In [1,2] the comma is
    // not used up by the 1, so the 2 is found, too.
    const std::regex value(R"([:\[,](-?[0-9][0-9.e+]*|true))");
    const char* const absurd[] = {"-1",    "2147483647", "-2147483648", "1e300", "-1e300",
                                  "\"x\"", "[]",         "{}",          "null",  "0"};
    trial({.brief = 15, .soak = 3000}, [&](unsigned seed) {
        startOver();
        playForYears();
        Contents texts;
        // readSave gives the decoded text, unlike contents(), so that the pattern can find the
        // values in it.
        for (const auto& [file, content] : contents()) texts[file] = readSave(file);
        std::mt19937 random(seed);
        killGame();
        for (const auto& [file, text] : texts) {
            std::string spoiled;
            auto rest = text.begin();
            for (std::sregex_iterator match(text.begin(), text.end(), value), end; match != end; ++match) {
                if (random() % 4 != 0) continue;
                // Adds what lies between the last replaced value and this one, then the absurd
                // value. If -1 replaces the 30 in {"1":30,"2":5}, spoiled holds {"1":-1 and rest
                // stands at the comma. The remainder is added when the file is written.
                spoiled.append(rest, (*match)[1].first).append(absurd[random() % std::size(absurd)]);
                rest = (*match)[1].second;
            }
            writeSave(file, spoiled.append(rest, text.end()));
        }
        loadEveryFeature(DataManager::currentUser());
        user()->getLivesData()->updateLives();
        user()->getCurrentLevel();
        user()->dataChanged();
        DataManager::saveDataManager();
        ASSERT_FALSE(user()->isCoderNeed());
    });
}

TEST_F(SaveFiles, AnOlderSaveIsMigratedOnceAndAtOnce) {
    const auto boosters = [] {
        std::string counts;
        // The digits follow the order of the ids: 033 means no BoosterRowCol and three of each of
        // the other two.
        for (PropID id : {PropID::BoosterRowCol, PropID::BoosterBomb, PropID::BoosterRainbow})
            counts += std::to_string(user()->getProp(id)->getNum());
        return counts;
    };
    struct Case {
        const char* version;
        int level;
        const char* boosters;
    };
    // The levels lie on both sides of the borders. From 1.7.9 nothing is given at 12 and all three
    // at 13, BoosterRowCol is gone at 23, and nothing is left at 39. From 1.8.0 all three still
    // come at 22 but none at 23.
    for (const Case& each : {Case{"1.7.9", 12, "000"},
                             {"1.7.9", 13, "333"},
                             {"1.7.9", 23, "033"},
                             {"1.7.9", 38, "003"},
                             {"1.7.9", 39, "000"},
                             {"1.8.0", 22, "333"},
                             {"1.8.0", 23, "000"},
                             {"1.9.0", 13, "000"}}) {
        startAsUpdateFrom(each.version, R"({"a":)" + std::to_string(each.level) + "}");
        // Killed right after the load, the game must have written the gifts already. The next load
        // must not add them again, which would make 6 of each.
        killGame();
        EXPECT_EQ(boosters(), each.boosters) << each.version << " at level " << each.level;
        EXPECT_EQ(DataManager::sharedAppInfo()->localAppVersionStr(), AppInfo::currentAppVersionStr());
    }

    startAsUpdateFrom("1.3", R"({"a":100,"w":)" + coded(R"({"1":31,"2":2,"3":29})") + "}");
    killGame();
    EXPECT_EQ(fieldsOf(user()->getABTestData()), R"({"2":0,"a":false})");
    EXPECT_EQ(DataManager::sharedAppInfo()->getUserGroup(), UserGroup::RoomFirst);
    EXPECT_FALSE(DataManager::sharedAppSettings()->getIsVibrationOn());
    EXPECT_TRUE(user()->getMergeData()->getCastleData()->isOpen());
    EXPECT_TRUE(user()->getPlayerInfo()->needHintMainSettingButton());
    EXPECT_TRUE(user()->getUpdateData()->checkDisplayRewardAlert());
}

TEST_F(SaveFiles, TheNewVersionIsNotNotedBeforeTheMigratedSaveIsWritten) {
    writeSave("appdata.bin", R"({"1":)" + coded(R"({"1":"1.7.0"})") + "}");
    writeSave("userdatabk.bin", R"({"a":15})");
    // A directory of this name keeps the file from being written. Had the new version been noted
    // all the same, the second load would not migrate any more and the gift would be lost.
    fs::create_directory(pathOf("userdata.bin"));
    user();
    killGame();
    fs::remove(pathOf("userdata.bin"));
    EXPECT_EQ(user()->getProp(PropID::BoosterBomb)->getNum(), 3);
}

TEST_F(SaveFiles, ADateBeginsAtItsOwnMidnightInEitherHalfOfTheYear) {
    TestClock::setZone(kCentralEurope);
    double utc = 0;
    double local = 0;
    // June has 30 days, so 2025-6-31 runs over to 1 July. In summer time local midnight comes two
    // hours before the one in UTC.
    ASSERT_TRUE(DateUtil::parseUTCDate("2025-7-1", utc) && DateUtil::parseLocalDate("2025-6-31", local));
    EXPECT_EQ(utc, 1751328000);
    EXPECT_EQ(local, utc - hours(2));
    EXPECT_FALSE(DateUtil::parseLocalDate("2025-7", local));
    // A text without a day is refused and leaves the earlier result untouched.
    EXPECT_EQ(local, utc - hours(2));

    // In Egypt this day has no midnight: its clocks go from there to one o'clock.
    TestClock::setZone("EET-2EEST,M4.5.5/0,M10.5.4/24");
    ASSERT_TRUE(DateUtil::parseLocalDate(2025, 4, 25, local));
    // This is 22:00 UTC on the day before, the instant at which 00:00 becomes 01:00.
    EXPECT_EQ(local, 1745532000);
}

#ifndef NDEBUG
// Even while the things are at their defaults, and none of them is written.
TEST_F(SaveFiles, ARecordThatSavesTwoThingsUnderOneKeyIsNamed) {
    int flowers = 0;
    int medals = 0;
    // Both values are 0, and the second call is positive instead of field: the clash has to be
    // found by the key alone, in writing as in reading.
    for (SavedFields::Mode mode : {SavedFields::Mode::Write, SavedFields::Mode::ReadCoder}) {
        SavedFields fields(quarn2d::QNDictionary::create(), mode);
        fields.field("3", flowers);
        EXPECT_THROW(fields.positive("3", medals), std::logic_error);
    }
}
#endif
