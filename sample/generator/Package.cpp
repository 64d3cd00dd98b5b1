/*
 * Gathers files by path, each with a key and a function that makes its content, then brings a
 * folder on disk in line with them. Adding a file only registers it. The work is done in write,
 * which removes strangers, compares keys with the index of the last run and makes what differs on
 * all cores. Content that took effort is also kept in the cache folder, under its key.
 */
#include "sample/generator/Package.h"

#include "sample/generator/WholeFiles.h"
#include "sample/kit/Page.h"
#include "sample/kit/PictureFile.h"

#include <algorithm>
#include <atomic>
#include <fstream>
#include <future>
#include <stdexcept>
#include <thread>

namespace {

namespace fs = std::filesystem;

// What every phone's graphics take.
constexpr float kLargestTexture = 4096;
constexpr const char* kPackersFolder = "Config";
const std::string kPacksFolder = "../packs/";

// The key of each file in a folder, by its path.
using Index = std::map<std::string, std::uint64_t>;

// The folder `out` has its index beside it, as `out.index`.
fs::path indexOf(fs::path folder) { return folder += ".index"; }

// Without an index file the result is empty, and every file counts as new. A path is read to the
// end of its line, so it may hold blanks.
Index readIndex(const fs::path& folder) {
    Index index;
    std::ifstream file(indexOf(folder));
    std::string path;
    for (std::uint64_t key = 0; file >> key && std::getline(file >> std::ws, path);) index[path] = key;
    return index;
}

void writeIndex(const fs::path& folder, const Index& index) {
    std::string text;
    for (const auto& [path, key] : index) text += std::to_string(key) + ' ' + path + '\n';
    writeFile(indexOf(folder), text);
}

void onAllCores(std::size_t count, const std::function<void(std::size_t)>& work) {
    std::atomic<std::size_t> next = 0;
    std::vector<std::future<void>> workers(std::max(std::thread::hardware_concurrency(), 1u));
    for (auto& worker : workers) {
        worker = std::async(std::launch::async, [&] {
            for (std::size_t job; (job = next++) < count;) work(job);
        });
    }
    // Passes on what a job has thrown. The remaining futures still wait for their threads when
    // they are destroyed, so no thread outlives `next` and `work`.
    for (auto& worker : workers) worker.get();
}

}

void Package::add(const std::string& path, std::string content) {
    const Key key(content);
    add(path, key, 0, [content = std::move(content)] { return content; });
}

void Package::add(const std::string& path, const Key& key, float effort, std::function<std::string()> make) {
    // The first file of a path stays; a later one is dropped with a warning.
    const auto [file, isNew] = files.try_emplace(placeOf(path), File{key, effort, std::move(make)});
    if (!isNew) warn(path + " is made twice");
}

void Package::add(const std::string& path, const Page& page) {
    const Size& size = page.getSize();
    if (std::max(size.width, size.height) > kLargestTexture)
        throw std::runtime_error(path + " is too large for a texture");
    // The extension joins the key, so that one page under .webp and under .ccz is not taken for
    // the same content. Its area in pixels is the effort.
    add(path, page.getKey().add(fs::path(path).extension().string()), size.width * size.height,
        [page, path] { return encodePicture(page.paint(), path); });
}

std::string Package::placeOf(const std::string& path) const {
    for (const auto& [folder, name] : packs) {
        if (path.find(folder) != std::string::npos) return kPacksFolder + name + '/' + path;
    }
    return path;
}

void Package::removeOthers(const fs::path& folder) const {
    std::vector<fs::path> others;
    const auto search = [&](const std::string& part) {
        fs::create_directories(folder / part);
        for (fs::recursive_directory_iterator entry(folder / part); entry != fs::end(entry); ++entry) {
            const std::string path = part + entry->path().lexically_relative(folder / part).string();
            // This folder is not entered, so what lies in it survives. Files are removed only
            // after the walks, since the iterators need not cope with changes under them.
            if (path == kPackersFolder) entry.disable_recursion_pending();
            if (entry->is_regular_file() && !files.contains(path)) others.push_back(*entry);
        }
    };
    search("");
    for (const auto& [packed, name] : packs) search(kPacksFolder + name + '/');
    for (const fs::path& path : others) fs::remove(path);
}

Package::Counts Package::write(const fs::path& folder, const fs::path& cache) const {
    // The name of the cache folder enters the key in the index, so a cache of another name causes
    // every file to be written again.
    const auto keyOf = [&](const File& file) { return Key(cache.filename().string(), file.key).getValue(); };
    removeOthers(folder);
    Index index = readIndex(folder);
    // What remains is already right on disk: still in the package, with the same key, and present.
    std::erase_if(index, [&](const auto& entry) {
        const auto file = files.find(entry.first);
        return file == files.end() || keyOf(file->second) != entry.second || !fs::exists(folder / entry.first);
    });

    // Files that are alike are made once.
    std::map<std::uint64_t, std::vector<std::string>> alike;
    Index complete;
    for (const auto& [path, file] : files) {
        complete[path] = keyOf(file);
        // Only paths that were missing or erased above can be inserted, so these are the ones to
        // write. They stand at 0 until the end.
        if (index.try_emplace(path, 0).second) alike[keyOf(file)].push_back(path);
    }
    // A run that is cut off leaves these files marked as unknown.
    writeIndex(folder, index);
    std::vector<std::vector<std::string>> jobs;
    for (auto& [key, paths] : alike) jobs.push_back(std::move(paths));
    // Long jobs go first, so that one core is less likely to be left with a large picture when the
    // others have run out of work.
    std::ranges::sort(jobs, std::greater(), [&](const auto& paths) { return files.at(paths.front()).effort; });

    std::atomic<int> written = 0;
    std::atomic<int> made = 0;
    onAllCores(jobs.size(), [&](std::size_t job) {
        const File& file = files.at(jobs[job].front());
        const fs::path kept = cache / std::to_string(file.key.getValue());
        const bool isKept = file.effort > 0 && fs::exists(kept);
        const std::string content = isKept ? readFile(kept) : file.make();
        if (file.effort > 0 && !isKept) {
            writeFile(kept, content);
            ++made;
        }
        for (const std::string& path : jobs[job]) writeFile(folder / path, content);
        written += static_cast<int>(jobs[job].size());
    });
    // Reached only when no job has thrown, so the full index never speaks for files that were not
    // made.
    writeIndex(folder, complete);
    return {written, made};
}
