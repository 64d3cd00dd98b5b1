/*
 * Turns names into paths and does the reading, writing and listing on them. The setters rebuild
 * the places to search and empty the store of found paths; fullPath asks that store first and goes
 * through the disk only for a name it does not hold. Reading resolves its name this way, while
 * writing, syncing and removing take a path as it is. One lock guards the shared settings, and
 * failures come back as results.
 */
#include "engine/files/Files.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <mutex>
#include <unordered_map>

#include <fcntl.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

struct Lookup {
    std::mutex lock;
    std::string resourceRoot;
    std::string writablePath;
    // Kept as they were given, so that a new resource root can rebuild the search paths from them.
    std::vector<std::string> folders;
    std::vector<std::string> searchPaths{""};
    std::vector<std::string> resolutionDirectories{""};
    // Holds hits alone: a missing file is searched for again each time and is found once it
    // appears. A hit stays until the paths are set anew, even if the file goes.
    std::unordered_map<std::string, std::string> found;
};

// Never freed: other threads may still look for files while the program ends.
Lookup& lookup() {
    static Lookup& lookup = *new Lookup;
    return lookup;
}

// An empty path stays empty, since a slash alone would mean the root of the disk.
std::string asFolder(std::string path) {
    if (!path.empty() && path.back() != '/') path += '/';
    return path;
}

bool isFile(const std::string& path) {
    std::error_code error;
    return fs::is_regular_file(path, error);
}

// Takes the lock through getResourceRoot, so it must not be called by a holder: the mutex is not
// recursive.
std::string belowRoot(const std::string& folder) {
    return asFolder(Files::isAbsolute(folder) ? folder : Files::getResourceRoot() + folder);
}

// The caller holds the lock. With the root "/app/" and the folder "a" the paths become "/app/a/"
// and "/app/".
void updateSearchPaths(Lookup& own) {
    own.searchPaths.clear();
    for (const std::string& folder : own.folders) own.searchPaths.push_back(asFolder(own.resourceRoot + folder));
    own.searchPaths.push_back(own.resourceRoot);
    own.found.clear();
}

std::string search(const Lookup& own, const std::string& name) {
    // Without a slash rfind gives npos, and adding 1 wraps it to 0, so the folder is empty. The
    // resolution directory goes between folder and file: "ui/a.png" with "hd/" is looked for as
    // "ui/hd/a.png". Search paths take precedence over resolution directories.
    std::size_t split = name.rfind('/') + 1;
    std::string folder = name.substr(0, split);
    std::string file = name.substr(split);
    for (const std::string& searchPath : own.searchPaths) {
        for (const std::string& directory : own.resolutionDirectories) {
            std::string path = searchPath + folder + directory + file;
            if (isFile(path)) return path;
        }
    }
    return {};
}

using Stream = std::unique_ptr<std::FILE, int (*)(std::FILE*)>;

Stream open(const std::string& path, const char* mode) { return {std::fopen(path.c_str(), mode), std::fclose}; }

class TextBuffer : public ResizableBuffer {
public:
    explicit TextBuffer(std::string& text) : text(text) {}
    void resize(std::size_t size) override { text.resize(size); }
    void* buffer() const override { return text.data(); }

private:
    std::string& text;
};

}

void Files::setSearchPaths(const std::vector<std::string>& folders) {
    Lookup& own = lookup();
    std::lock_guard guard(own.lock);
    own.folders = folders;
    updateSearchPaths(own);
}

std::vector<std::string> Files::getSearchPaths() {
    std::lock_guard guard(lookup().lock);
    return lookup().searchPaths;
}

void Files::setResolutionDirectories(const std::vector<std::string>& directories) {
    std::vector<std::string> complete;
    for (const std::string& directory : directories) complete.push_back(asFolder(directory));
    // Lets files that lie outside any resolution directory be found. It comes last, unless the
    // caller has placed it elsewhere.
    if (std::find(complete.begin(), complete.end(), "") == complete.end()) complete.emplace_back();

    Lookup& own = lookup();
    std::lock_guard guard(own.lock);
    own.resolutionDirectories = std::move(complete);
    own.found.clear();
}

std::vector<std::string> Files::getResolutionDirectories() {
    std::lock_guard guard(lookup().lock);
    return lookup().resolutionDirectories;
}

std::string Files::fullPath(const std::string& name) {
    // An absolute name comes back unchecked, so exists and read test the file themselves.
    if (name.empty() || isAbsolute(name)) return name;
    Lookup& own = lookup();
    std::lock_guard guard(own.lock);
    if (auto known = own.found.find(name); known != own.found.end()) return known->second;
    std::string path = search(own, name);
    if (!path.empty()) own.found.emplace(name, path);
    return path;
}

std::string Files::fullPathInFolder(const std::string& name, const std::string& folder) {
    std::string path = belowRoot(folder) + name;
    return isFile(path) ? path : std::string();
}

bool Files::exists(const std::string& name) { return isFile(fullPath(name)); }

bool Files::isAbsolute(const std::string& path) { return path.starts_with('/'); }

std::string Files::getResourceRoot() {
    std::lock_guard guard(lookup().lock);
    return lookup().resourceRoot;
}

std::string Files::getWritablePath() {
    std::lock_guard guard(lookup().lock);
    return lookup().writablePath;
}

void Files::setResourceRoot(const std::string& folder) {
    Lookup& own = lookup();
    std::lock_guard guard(own.lock);
    own.resourceRoot = asFolder(folder);
    updateSearchPaths(own);
}

void Files::setWritablePath(const std::string& folder) {
    std::lock_guard guard(lookup().lock);
    lookup().writablePath = asFolder(folder);
}

std::string Files::readText(const std::string& name) {
    std::string text;
    TextBuffer buffer(text);
    if (read(name, buffer) != Status::Success) text.clear();
    return text;
}

Files::Status Files::read(const std::string& name, ResizableBuffer& buffer) {
    std::string path = fullPath(name);
    // Also catches a remembered path whose file has gone since, and a folder.
    if (!isFile(path)) return Status::NotFound;
    Stream stream = open(path, "rb");
    if (!stream) return Status::ReadFailed;
    std::error_code error;
    std::size_t size = fs::file_size(path, error);
    if (error) return Status::ReadFailed;

    // Emptied first, so that a buffer that cannot grow is told by having no storage.
    buffer.resize(0);
    // Must come before the test for storage, as a buffer of size 0 may have none.
    if (size == 0) return Status::Success;
    buffer.resize(size);
    if (!buffer.buffer()) return Status::TooLarge;
    return std::fread(buffer.buffer(), 1, size, stream.get()) == size ? Status::Success : Status::ReadFailed;
}

bool Files::writeText(std::string_view text, const std::string& path) {
    Stream stream = open(path, "wb");
    if (!stream) return false;
    bool written = std::fwrite(text.data(), 1, text.size(), stream.get()) == text.size();
    bool flushed = std::fflush(stream.get()) == 0;
    // Closed by hand, since the stream's own deleter would drop the result, and a late write error
    // may show only here. Release prevents a second close.
    bool closed = std::fclose(stream.release()) == 0;
    return written && flushed && closed;
}

bool Files::sync(const std::string& path) {
    const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return false;
    const bool isOnDisk = fsync(file) == 0;
    close(file);
    return isOnDisk;
}

bool Files::createFolder(const std::string& path) {
    std::error_code error;
    fs::create_directories(path, error);
    // The folder itself is asked, because create_directories also returns false when it existed
    // before.
    return fs::is_directory(path, error);
}

std::vector<std::string> Files::list(const std::string& folder) {
    std::vector<std::string> names;
    std::error_code error;
    // A folder that cannot be opened gives an empty list; an error on the way ends it with the
    // names read so far.
    for (fs::directory_iterator entry(belowRoot(folder), error), end; !error && entry != end; entry.increment(error)) {
        std::error_code unknown;
        std::string name = entry->path().filename();
        names.push_back(entry->is_directory(unknown) ? name + '/' : name);
    }
    // The added slash takes part in the order: the file "a.txt" comes before the folder "a/".
    std::sort(names.begin(), names.end());
    return names;
}

bool Files::remove(const std::string& path) {
    std::error_code error;
    // False as well when there was nothing to remove. A folder goes only when it is empty.
    return fs::remove(path, error);
}
