/*
 * Gives each test a game of its own, made of files in the sandbox. The constructor links the
 * package's configuration into the resources, and tests then replace single files or write saves
 * before the game first loads them. Saves pass through the game's own archiver and key, in both
 * directions. Ending the shared objects stands for the end of the process, after which the game
 * reads its files again.
 */
#include "tests/support/PlayerTest.h"

#include "BuildSettings.h"
#include "data/DataManager.h"
#include "data/config/ConfigFile.h"
#include "desktop/Installation.h"
#include "desktop/SamplePlayer.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/coding/QNCoder.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "framework/core/json/QNJson.h"

#include <filesystem>

using namespace quarn2d;

namespace fs = std::filesystem;

namespace {

constexpr std::string_view kCodedStart = R"({"QNCK":"QNC","QNVK":)";

QNDictionary* parse(const std::string& json) {
    QNData text(json);
    QNDictionary* dictionary = QNKeyedArchiver::unarchiveDictionaryWithData(&text, "");
    // Records a failure but does not stop the test, so null still goes back to the caller.
    EXPECT_TRUE(dictionary) << "No JSON: " << json;
    return dictionary;
}

std::string textOf(const QNDictionary* dictionary) {
    QNData text;
    QNJson::writeData(dictionary, text);
    return text.asString();
}

}

PlayerTest::PlayerTest() {
    const fs::path package = Installation::folder() + "package";
    const fs::path resources = Files::getResourceRoot();
    // Links file by file under real folders, so that a test can replace one file without touching
    // the package.
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(package / "Config")) {
        if (entry.is_directory()) continue;
        const fs::path link = resources / entry.path().lexically_relative(package);
        fs::create_directories(link.parent_path());
        fs::create_symlink(entry.path(), link);
    }
    fs::create_directory_symlink(package / "Text", resources / "Text");
}

// The body runs before the members are destroyed, so the game ends while its folder and clock
// still exist.
PlayerTest::~PlayerTest() { killGame(); }

void PlayerTest::reachLevel(int levelID) { sample::reachLevel(levelID); }

void PlayerTest::killGame() {
    // Waits for writes under way, so that they are complete before the objects go.
    DataManager::awaitDisk();
    endSharedObjects();
}

void PlayerTest::restart() {
    DataManager::saveDataManager();
    killGame();
}

void PlayerTest::startOver() {
    // Must come first: a write still under way could otherwise bring back a save that was just
    // removed.
    killGame();
    sandbox.removeSaves();
    clock.rewind();
}

void PlayerTest::configure(const std::string& file, std::string_view json) const {
    // What stands there is a link into the package, which all tests share.
    removeConfig(file);
    QNKeyedArchiver::archiveStringToFile(std::string(json), sandbox.addResource("Config/" + file), kGameEncryptKey);
}

void PlayerTest::configureSection(const std::string& key, std::string_view json) const {
    QNDictionary* sections = QNDictionary::create(ConfigFile::readDictionary("Config/config.bin"));
    // Wraps the section in an object of its own to merge it: "PiggyBank" and [1] become
    // {"PiggyBank":[1]}. The whole main file is then written anew.
    sections->set(parse("{\"" + key + "\":" + std::string(json) + "}"));
    configure("config.bin", textOf(sections));
}

void PlayerTest::removeConfig(const std::string& file) const {
    // With an empty name the path is the folder itself, and all of it goes. `remove_all` deletes
    // links without following them, so the package stays whole.
    fs::remove_all(sandbox.path() + "resources/Config/" + file);
}

std::string PlayerTest::readSave(const std::string& file) {
    DataManager::awaitDisk();
    const std::string text = QNKeyedArchiver::unarchiveStringWithFile(Files::getWritablePath() + file, kGameEncryptKey);
    // Cuts off the start and the one brace that closes it: {"QNCK":"QNC","QNVK":{"0":true}}
    // becomes {"0":true}. Text without the marks, such as an array, comes back as it is.
    return text.starts_with(kCodedStart) ? text.substr(kCodedStart.size(), text.size() - kCodedStart.size() - 1) : text;
}

void PlayerTest::writeSave(const std::string& file, std::string_view fields) {
    // An array is written bare; anything else gets the marks that `readSave` takes off.
    const std::string text = fields.starts_with('[') ? std::string(fields) : coded(fields);
    QNKeyedArchiver::archiveStringToFile(text, Files::getWritablePath() + file, kGameEncryptKey);
}

std::string PlayerTest::coded(std::string_view fields) { return std::string(kCodedStart) + std::string(fields) + "}"; }

std::string PlayerTest::fieldsOf(QNCoding* object) {
    QNCoder coder;
    object->encodeWithCoder(&coder);
    return textOf(coder.getEncodeDic());
}

void PlayerTest::readFields(QNCoding* object, std::string_view fields) {
    // When the coder yields no object to decode, the target keeps its fields.
    if (QNCoder* coder = QNCoder::getDecodeObject(parse(std::string(fields)))) object->initWithCoder(coder);
}
