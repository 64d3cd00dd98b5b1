/*
 * Finds out whether the game reads its configuration economically. Files are watched through
 * inotify while everything is asked for twice, and each must have been opened exactly once. A
 * count of 2 means that something was not kept in memory, a count of 0 that the test never asks
 * for the file.
 */
#include "data/config/ConfigPacks.h"
#include "data/config/DataConfig.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/map/MergeLandCfg.h"
#include "merge/model/map/MergeMapCfg.h"
#include "tests/support/FullSave.h"
#include "tests/support/PlayerTest.h"

#include <sys/inotify.h>
#include <unistd.h>

#include <filesystem>
#include <map>

namespace fs = std::filesystem;

namespace {

// Counts how often each file below a folder is opened.
class Openings {
public:
    explicit Openings(const fs::path& folder) {
        // The list is complete before the loop starts, since the loop removes and creates files in
        // the very folder that is being walked.
        for (const fs::path& file : std::vector<fs::path>(fs::recursive_directory_iterator(folder), {})) {
            if (fs::is_directory(file)) continue;
            // A link leads into the package, which other tests read meanwhile.
            const fs::path original = fs::read_symlink(file);
            // The link has to go first, as copy_file refuses a target that exists. An entry that
            // is no link would already have made read_symlink throw.
            fs::remove(file);
            fs::copy_file(original, file);
            // Without the closings between them, openings in a row would be told as one.
            names[inotify_add_watch(queue, file.c_str(), IN_OPEN | IN_CLOSE)] = file.lexically_relative(folder);
        }
    }
    ~Openings() { close(queue); }

    std::map<std::string, int> take() const {
        std::map<std::string, int> counts;
        // Starts every file at 0, so that one which was never opened appears in the result as
        // well.
        for (const auto& [watch, name] : names) counts[name] = 0;
        // Files are watched themselves, not their folder, so the events carry no name and one
        // fixed size is enough. What is read is gone from the queue.
        for (inotify_event event; read(queue, &event, sizeof event) > 0;) {
            if (event.mask & IN_OPEN) ++counts[names.at(event.wd)];
        }
        return counts;
    }

private:
    // Lets the reading in take() end when the queue is empty, where it would otherwise wait for
    // the next event.
    int queue = inotify_init1(IN_NONBLOCK);
    std::map<int, std::string> names;
};

// Most levels have no guide, and no second plan.
void askForLevels(DataConfig* config) {
    for (int level = 1; level <= kGameTotalLevelNum; ++level) {
        config->getLevelCfg(level);
        config->getLevelCfgForPlanB(level);
        config->getLevelGuideConfig(level);
    }
}

void askForLands(MergeMapCfg* map) {
    for (int land : map->getAllLandIDs()) {
        map->getLandBuildCfg(land);
        map->getLandCfg(land)->getLandTilePageCfg();
        map->getLandCfg(land)->getAreaCloudCfgs();
    }
}

using ConfigReading = PlayerTest;

TEST_F(ConfigReading, OpensEachFileOfACompleteConfigurationOnce) {
    // The watches must be in place before the configuration is first used, or its earliest
    // openings would be missed.
    const Openings openings(sandbox.path() + "resources/Config");
    DataConfig* config = DataConfig::sharedInstance();
    for (int round = 0; round < 2; ++round) {
        loadEveryFeature(user());
        loadSectionsAndEvents(config);
        askForLevels(config);
        askForLands(config->getMergeCfg()->getMergeMapCfg(1));
    }
    const std::map<std::string, int> counts = openings.take();
    // An empty result would let the loop below pass without comparing anything.
    EXPECT_TRUE(counts.contains("config.bin"));
    for (const auto& [file, count] : counts) EXPECT_EQ(count, 1) << file;
}

}
