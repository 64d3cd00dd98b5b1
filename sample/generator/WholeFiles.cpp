/*
 * Reads files whole and replaces them whole: a draft is written beside the target and then renamed
 * over it.
 */
#include "sample/generator/WholeFiles.h"

#include <unistd.h>

#include <fstream>
#include <sstream>
#include <stdexcept>
#include <thread>
#include <vector>

namespace fs = std::filesystem;

std::string readFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("cannot read " + path.string());
    std::ostringstream content;
    content << file.rdbuf();
    return content.str();
}

void writeFile(const fs::path& path, const std::string& content) {
    fs::create_directories(path.parent_path());
    // Process and thread are in the name so that two writers of one file do not share a draft.
    std::ostringstream draft;
    draft << path.string() << '.' << getpid() << '.' << std::this_thread::get_id();
    std::ofstream file(draft.str(), std::ios::binary);
    file << content;
    // Closed before the check, since the last bytes may fail only when they are flushed.
    file.close();
    if (!file) throw std::runtime_error("cannot write " + path.string());
    fs::rename(draft.str(), path);
}

void updateFolder(const fs::path& folder, const std::map<std::string, std::string>& files) {
    for (const auto& [name, content] : files) {
        if (!fs::exists(folder / name) || readFile(folder / name) != content) writeFile(folder / name, content);
    }
    // Gathered first, so that nothing is removed from the folder while it is walked through.
    std::vector<fs::path> others;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file() && !files.contains(entry.path().lexically_relative(folder)))
            others.push_back(entry);
    }
    for (const fs::path& other : others) fs::remove(other);
}
