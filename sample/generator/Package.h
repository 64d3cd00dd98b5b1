#pragma once

#include "sample/kit/Key.h"

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

class Page;

// The files of the application package, before they are written, and what is wrong with them.
class Package {
public:
    void add(const std::string& path, std::string content);
    // Made only when neither the folder nor the cache has a file of this key; those of most effort are begun first.
    void add(const std::string& path, const Key& key, float effort, std::function<std::string()> make);
    void add(const std::string& path, const Page& page);

    // Files that are added from now on and lie in that folder, for any class of screens, go into a pack that is
    // delivered later: `packs/NAME` beside the package.
    void addPack(const std::string& name, const std::string& folder) { packs[folder] = name; }

    // For what leaves the package usable, such as a name that two features have given.
    void warn(const std::string& warning) { warnings.push_back(warning); }
    const std::vector<std::string>& getWarnings() const { return warnings; }

    struct Counts {
        int written = 0;
        int made = 0;
    };
    // Brings the folder up to date, on all cores, and removes from it all that is neither in the package nor
    // configuration. Any number of programs may share the cache. Throws std::runtime_error.
    Counts write(const std::filesystem::path& folder, const std::filesystem::path& cache) const;

private:
    struct File {
        Key key;
        // 0 for what is not worth keeping in the cache.
        float effort;
        std::function<std::string()> make;
    };

    std::string placeOf(const std::string& path) const;
    void removeOthers(const std::filesystem::path& folder) const;

    std::map<std::string, File> files;
    std::map<std::string, std::string> packs;
    std::vector<std::string> warnings;
};
