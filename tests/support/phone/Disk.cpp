/*
 * Simulates what a sudden end could leave of the saves. The program's own fsync and rename replace
 * the system's and report to the Disk that is being watched, which tracks the contents that a file
 * name may still stand for. At each successful sync or rename it adds the possible states of the
 * folder to a set, which takeCuts() hands over and restore() can write back one at a time. Saves
 * may come from another thread, so the shared state is guarded by one lock.
 */
#include "tests/support/phone/Disk.h"

#include "data/saves/DiskSync.h"
#include "engine/files/Files.h"

#include <atomic>
#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <vector>

#include <dlfcn.h>
#include <sys/stat.h>

namespace fs = std::filesystem;

namespace {

// Shared between the table of files and the names, so that a sync of the file counts at once for
// the names that may stand for it.
struct Content {
    std::string bytes;
    bool isOnDisk = false;

    // The first half survives and the rest reads as zeros: "abcd" becomes "ab" and two zero bytes.
    std::string tornBytes() const { return bytes.substr(0, bytes.size() / 2) + std::string(bytes.size() / 2, '\0'); }
};

using ContentRef = std::shared_ptr<Content>;

}

struct Disk::State {
    std::mutex lock;
    std::condition_variable moved;
    bool isStandingStill = false;
    bool isBroken = false;
    bool isKeptAtOnce = false;
    std::string folder = Files::getWritablePath();
    // By inode number, because a sync knows just the open file, and a rename keeps the number
    // while the name changes.
    std::map<ino_t, ContentRef> files;
    // What a name may stand for after a cut, the present file last. Null stands for none.
    std::map<std::string, std::vector<ContentRef>> names;
    std::set<Saves> cuts;

    State() {
        // What is there at the start counts as safely written, so each name begins with a single
        // possible content.
        for (const std::string& name : Files::list(folder))
            names[name] = {files[inodeOf(folder + name)] = makeContent(folder + name, true)};
    }

    static ino_t inodeOf(const std::string& path) {
        struct stat found {};
        return stat(path.c_str(), &found) == 0 ? found.st_ino : 0;
    }

    static ContentRef makeContent(const std::string& path, bool isOnDisk) {
        return std::make_shared<Content>(Content{Files::readText(path), isOnDisk});
    }

    int sync(int file) {
        std::unique_lock guard(lock);
        // Waiting gives up the lock, so renames and takeCuts() still get through while syncs stand
        // still.
        moved.wait(guard, [this] { return !isStandingStill; });
        struct stat found {};
        fstat(file, &found);
        const std::string path = "/proc/self/fd/" + std::to_string(file);
        if (S_ISDIR(found.st_mode)) {
            noticeRemoved();
            // Once the folder is synced, its names are settled: of an old and a new content only
            // the new one remains. Removals have to be noticed first, or a deleted file would be
            // settled as present.
            for (auto& [name, contents] : names) contents = {contents.back()};
        } else if (isBroken) {
            errno = EIO;
            return -1;
        } else if (found.st_nlink > 0) {
            // A file without a link is skipped, since no name can lead to it after a cut.
            ContentRef& content = files[found.st_ino];
            // A number may have belonged to a file that is gone.
            if (!content || content->bytes != Files::readText(path)) content = makeContent(path, true);
            content->isOnDisk = true;
        }
        addCuts();
        return 0;
    }

    template <class Rename> int rename(const std::string& from, const std::string& to, Rename rename) {
        std::lock_guard guard(lock);
        // Both numbers are read before the real rename, after which the replaced file can no
        // longer be found by its name.
        const ino_t fresh = inodeOf(from);
        const ino_t old = inodeOf(to);
        if (const int error = rename(); error != 0 || !to.starts_with(folder)) return error;
        // The number may be given to a new file. The old content lives on in the list of its name,
        // as a cut may still bring it back.
        files.erase(old);
        ContentRef& content = files[fresh];
        if (!content || content->bytes != Files::readText(to)) content = makeContent(to, false);
        std::vector<ContentRef>& contents = names[to.substr(folder.size())];
        // A name that is new may also be missing after a cut.
        if (contents.empty()) contents.push_back(nullptr);
        contents.push_back(content);
        if (isKeptAtOnce) {
            content->isOnDisk = true;
            contents = {content};
        }
        addCuts();
        return 0;
    }

    // A cut may bring back what has been removed, until its folder has reached the disk.
    void noticeRemoved() {
        for (auto& [name, contents] : names) {
            if (!contents.back() || fs::exists(folder + name)) continue;
            if (isKeptAtOnce) contents.clear();
            contents.push_back(nullptr);
        }
    }

    // Combines the possible contents of all names. A name with a synced old content and an
    // unsynced new one has three outcomes: the old, the new and the torn new one. Two such names
    // make nine states. Null adds a state without the name. No list may be empty, or no
    // combination would be left.
    void addCuts() {
        noticeRemoved();
        std::vector<Saves> possible(1);
        for (const auto& [name, contents] : names) {
            std::vector<Saves> longer;
            for (const Saves& saves : possible) {
                for (const ContentRef& content : contents) {
                    longer.push_back(saves);
                    if (!content) continue;
                    longer.back()[name] = content->bytes;
                    if (content->isOnDisk) continue;
                    longer.push_back(saves);
                    longer.back()[name] = content->tornBytes();
                }
            }
            possible = std::move(longer);
        }
        cuts.insert(possible.begin(), possible.end());
    }
};

namespace {

// Set only while a Disk exists. Without one, fsync reports success at once and rename goes
// straight to the system.
std::atomic<Disk::State*> watching = nullptr;

}

// The game's calls come here first, since this is the program that has loaded it.
extern "C" int fsync(int file) {
    Disk::State* disk = watching;
    return disk ? disk->sync(file) : 0;
}

extern "C" int rename(const char* from, const char* to) noexcept {
    // Looks up the next definition after this one, which is the system's. A plain call would come
    // back here.
    static const auto system = reinterpret_cast<int (*)(const char*, const char*)>(dlsym(RTLD_NEXT, "rename"));
    Disk::State* disk = watching;
    return disk ? disk->rename(from, to, [&] { return system(from, to); }) : system(from, to);
}

Disk::Disk(End end) : state(std::make_unique<State>()) {
    state->isKeptAtOnce = end == End::Kill;
    watching = state.get();
}

// The order matters: waiting syncs are released first, or the pending saves would never finish,
// and the state may go only when they no longer use it.
Disk::~Disk() {
    setStandingStill(false);
    DiskSync::sharedInstance()->await();
    watching = nullptr;
}

void Disk::setStandingStill(bool still) {
    {
        std::lock_guard guard(state->lock);
        state->isStandingStill = still;
    }
    state->moved.notify_all();
}

void Disk::setBroken(bool broken) {
    std::lock_guard guard(state->lock);
    state->isBroken = broken;
}

// Adds the present state before handing over, so the result is never empty, and starts the next
// collection afresh.
std::set<Disk::Saves> Disk::takeCuts() {
    std::lock_guard guard(state->lock);
    state->addCuts();
    return std::exchange(state->cuts, {});
}

// The folder is emptied first, so that files missing from the chosen state do not linger.
void Disk::restore(const Saves& saves) {
    const std::string folder = Files::getWritablePath();
    for (const std::string& name : Files::list(folder)) fs::remove_all(folder + name);
    for (const auto& [name, content] : saves) Files::writeText(content, folder + name);
}
