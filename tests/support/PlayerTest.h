#pragma once

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "tests/support/Sandbox.h"
#include "tests/support/TestClock.h"

#include <gtest/gtest.h>

#include <string>
#include <string_view>

// A new player with the sample configuration, a folder for the saves and a clock of their own; no screen, and no Java.
// Nothing is loaded until it is asked for, so a test first lays out its files:
//
//     configureSection("PiggyBank", R"([{"ID": 1, "Rate": 2, "MaxNum": 1000}])");
//     writeSave("piggybank.bin", R"({"0": true, "3": 950})");
//     reachLevel(25);
//     user()->getPiggyBankData()->collectCoin(40);
//     restart();
class PlayerTest : public ::testing::Test {
public:
    // Unlocks the levels up to this one, without playing them.
    static void reachLevel(int levelID);

protected:
    PlayerTest();
    ~PlayerTest() override;

    // The process ends without a chance to save, a moment after it last did; what is asked for next is loaded from the
    // files. Pointers into the game's data are void from here on.
    static void killGame();
    // The same after the save that going to the background makes.
    static void restart();
    // A new player on the first date, with the configuration as the test has laid it out.
    void startOver();

    // Replaces a file below "Config/", such as "Missions/Missions.bin", or a section of the main file, by JSON text.
    void configure(const std::string& file, std::string_view json) const;
    void configureSection(const std::string& key, std::string_view json) const;
    // A file or folder below "Config/"; without a name, all of them.
    void removeConfig(const std::string& file = "") const;

    // A save, such as "goldpass.bin", as JSON text without its cipher and the marks of its outermost object. Empty when
    // there is no such file.
    static std::string readSave(const std::string& file);
    static void writeSave(const std::string& file, std::string_view fields);
    // How a saved object with these fields stands inside another.
    static std::string coded(std::string_view fields);
    // The fields that an object saves, as compact JSON text, and the way back.
    static std::string fieldsOf(quarn2d::QNCoding* object);
    static void readFields(quarn2d::QNCoding* object, std::string_view fields);

    Sandbox sandbox;
    TestClock clock;
};
