/*
 * Checks that a power cut leaves a save that still loads, with the old state or the new one. A
 * Disk object notes, while it lives, what a cut could leave of the saves; takeCuts hands these
 * states over, and coinsAfter puts each back and loads the game from it. User data is written in
 * the background, so tests call awaitDisk where they need the writing to be over.
 */
#include "data/player/profile/PlayerInfo.h"
#include "data/player/rewards/CoinData.h"
#include "engine/files/Files.h"
#include "tests/support/PlayerTest.h"
#include "tests/support/phone/Disk.h"

#include <filesystem>

namespace fs = std::filesystem;

namespace {

const std::string kFile = "userdata.bin";
const std::string kBackup = "userdatabk.bin";

class PowerCut : public PlayerTest {
protected:
    static std::string pathOf(const std::string& file) { return Files::getWritablePath() + file; }
    static int coins() { return user()->getCoinData()->getCoinsReal(); }

    static void earnAndSave(int amount) {
        user()->getCoinData()->reward(amount, true);
        DataManager::saveUserData();
    }

    // A player with 100 coins on the disk, who had 1 an hour ago.
    void startWithCoins() {
        startOver();
        earnAndSave(1);
        killGame();
        // Read between the two saves, this text holds 1 coin. If a test ever falls back to it, the
        // player has 1 coin instead of 100.
        hourAgo = Files::readText(pathOf(kFile));
        earnAndSave(99);
        killGame();
    }

    void layOutOldBackup() const {
        Files::writeText(hourAgo, pathOf(kBackup));
        fs::last_write_time(pathOf(kBackup), fs::last_write_time(pathOf(kFile)) - std::chrono::hours(1));
    }

    // What the player has after each of them, the poorest first.
    static std::vector<int> coinsAfter(const std::set<Disk::Saves>& cuts) {
        std::vector<int> left;
        for (const Disk::Saves& cut : cuts) {
            // The game is killed first, so that coins() has to load the restored files and cannot
            // answer from memory.
            killGame();
            Disk::restore(cut);
            left.push_back(coins());
        }
        std::ranges::sort(left);
        return left;
    }

    std::string hourAgo;
};

}

TEST_F(PowerCut, LeavesEachSaveAsItWasAMomentBefore) {
    struct Case {
        const char* name;
        std::function<void()> before;
        std::function<void(Disk&)> play;
    };
    const auto nothing = [] {};
    const auto saveOnce = [](Disk&) { earnAndSave(10); };
    // Were the game to wait for the disk, it would stand still, too.
    const auto saveOften = [](Disk& disk) {
        disk.setStandingStill(true);
        for (int i = 0; i < 3; ++i) earnAndSave(10);
        disk.setStandingStill(false);
        earnAndSave(10);
    };
    const auto saveTwice = [](Disk&) {
        for (int i = 0; i < 2; ++i) earnAndSave(10);
    };
    const Case cases[] = {
        {"one save", nothing, saveOnce},
        {"saves that overtake the disk", nothing, saveOften},
        {"a game that was killed before its backup was renewed", [this] { layOutOldBackup(); }, saveTwice},
        {"a cut before",
         [] {
             // The good content is copied before the file is torn, so the 100 coins can only come
             // from the backup.
             fs::copy_file(pathOf(kFile), pathOf(kBackup), fs::copy_options::overwrite_existing);
             Files::writeText("torn", pathOf(kFile));
         },
         saveTwice},
        {"no room for the backup",
         [this] {
             layOutOldBackup();
             // /dev/full refuses every write for lack of space, so the new backup fails before it
             // can replace the old one.
             fs::create_symlink("/dev/full", pathOf(kBackup + ".new"));
         },
         saveTwice},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        startWithCoins();
        each.before();
        ASSERT_EQ(coins(), 100);
        std::set<Disk::Saves> cuts;
        std::set<Disk::Saves> last;
        {
            Disk disk;
            each.play(disk);
            DataManager::awaitDisk();
            cuts = disk.takeCuts();
            // Nothing is saved between the two calls, so the second gives only what a cut could
            // leave from now on, and that has to be the final state.
            last = disk.takeCuts();
        }
        // Read before coinsAfter, which kills the game and puts other files in place. For the four
        // saves of saveOften this is 140.
        const int after = coins();
        EXPECT_EQ(coinsAfter(cuts).front(), 100);
        EXPECT_EQ(coinsAfter(last), std::vector(last.size(), after));
    }
}

TEST_F(PowerCut, LeavesTheOldNameOrTheNewOne) {
    user()->getPlayerInfo()->confirmNickName("Anna");
    std::set<Disk::Saves> cuts;
    {
        Disk disk;
        user()->getPlayerInfo()->confirmNickName("Bea");
        cuts = disk.takeCuts();
    }
    std::set<std::string> names;
    // at throws if a cut left no name file, and a torn or empty name would make the set differ.
    for (const Disk::Saves& cut : cuts) names.insert(cut.at("playername.bin"));
    EXPECT_EQ(names, (std::set<std::string>{"Anna", "Bea"}));
}

TEST_F(PowerCut, WhatTheDiskDidNotTakeIsWrittenAgain) {
    startWithCoins();
    const std::string before = Files::readText(pathOf(kBackup));
    Disk disk;
    disk.setBroken(true);
    earnAndSave(10);
    DataManager::awaitDisk();
    EXPECT_EQ(Files::readText(pathOf(kBackup)), before);
    disk.setBroken(false);
    // Nothing was earned since the failure, so this writes only if the failed save still counts as
    // open.
    DataManager::saveUserData();
    DataManager::awaitDisk();
    EXPECT_EQ(Files::readText(pathOf(kBackup)), Files::readText(pathOf(kFile)));
}
