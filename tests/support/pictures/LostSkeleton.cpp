/*
 * Puts damaged or changed files into a folder of the sandbox and moves that folder to the front of
 * the search paths, so that the game finds them first. `changeConfig` only writes the file; the
 * paths change through `preferDamagedFiles`.
 */
#include "tests/support/pictures/LostSkeleton.h"

#include "BuildSettings.h"
#include "data/config/ConfigFile.h"
#include "engine/files/Files.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "tests/support/Game.h"
#include "ui/animation/UISpineFile.h"
#include "ui/animation/UISpineLoader.h"

#include <filesystem>

void preferDamagedFiles() {
    std::vector<std::string> folders = Files::getSearchPaths();
    const std::string damaged = Files::getWritablePath() + "damaged";
    // A second call finds the folder in front already and does not add it twice.
    if (!folders.front().ends_with("/damaged/")) folders.insert(folders.begin(), damaged);
    // The root comes last by itself.
    folders.pop_back();
    for (std::string& folder : folders) folder = std::filesystem::relative(folder, Files::getResourceRoot());
    Files::setSearchPaths(folders);
}

void changeConfig(Game& game, const std::string& file, const std::function<void(quarn2d::QNDictionary*)>& change) {
    const RefPtr config = ConfigFile::readDictionary(file);
    change(config);
    quarn2d::QNKeyedArchiver::archiveDictionaryToFile(config, game.sandbox.addSave("damaged/" + file), kGameEncryptKey);
}

void loseSkeleton(Game& game, UISpineFileID file) {
    const std::string prefix = UISpineFile::find(file)->prefix;
    // Both forms are damaged, so neither can stand in for the other.
    for (const char* ending : {".skel", ".json"}) game.sandbox.addSave("damaged/" + prefix + ending, "damaged");
    preferDamagedFiles();
    // A skeleton that is already loaded would hide the damage, so it is dropped and must be read
    // again.
    UISpineLoader::sharedInstance()->unload(file);
    game.allowMissing(prefix);
}
