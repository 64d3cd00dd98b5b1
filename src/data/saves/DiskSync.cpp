#include "data/saves/DiskSync.h"

#include "engine/app/Log.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "framework/presentation/resources/QNFileHelper.h"

#include <algorithm>
#include <filesystem>

using quarn2d::QNFileHelper;

namespace {

bool holds(const std::vector<SaveFile>& files, const std::string& path) {
    return std::ranges::find(files, path, &SaveFile::path) != files.end();
}

// All saves lie in one folder.
void syncNames(const std::vector<SaveFile>& files) {
    Files::sync(std::filesystem::path(files.front().path).parent_path());
}

// Returns the paths of those that the disk did not take. Their backups stay as they are.
std::set<std::string> bringToDisk(const std::vector<SaveFile>& files) {
    std::set<std::string> refused;
    for (const SaveFile& file : files) {
        if (Files::sync(file.path)) continue;
        logLine("The disk did not take %s", file.path.c_str());
        refused.insert(file.path);
    }
    syncNames(files);
    for (const SaveFile& file : files) {
        if (!file.backup.empty() && !refused.contains(file.path)) QNFileHelper::copyFile(file.path, file.backup);
    }
    syncNames(files);
    return refused;
}

}

DiskSync* DiskSync::sharedInstance() { return shared<DiskSync>(); }

DiskSync::~DiskSync() {
    {
        std::lock_guard guard(lock);
        ended = true;
    }
    changed.notify_all();
    if (thread.joinable()) thread.join();
}

bool DiskSync::replace(const SaveFile& file, const std::function<bool(const std::string&)>& write) {
    // On a nearly full phone, the backup that is being written for another save may take the room of this one.
    const bool mayLackRoom = isBusy();
    bool isReplaced = QNFileHelper::replaceFile(file.path, write);
    if (!isReplaced && mayLackRoom) {
        await();
        isReplaced = QNFileHelper::replaceFile(file.path, write);
    }
    if (isReplaced) add(file);
    return isReplaced;
}

void DiskSync::add(const SaveFile& file) {
    {
        std::lock_guard guard(lock);
        std::erase_if(waiting, [&](const SaveFile& other) { return other.path == file.path; });
        waiting.push_back(file);
        lost.erase(file.path);
        isAnyLost = !lost.empty();
    }
    changed.notify_all();
    if (!thread.joinable()) thread = std::thread([this] { run(); });
}

bool DiskSync::isOnItsWay(const SaveFile& file) {
    std::lock_guard guard(lock);
    return holds(waiting, file.path) || holds(underway, file.path);
}

bool DiskSync::isBusy() {
    std::lock_guard guard(lock);
    return !isIdle();
}

bool DiskSync::isLost(const SaveFile& file) {
    std::lock_guard guard(lock);
    return lost.contains(file.path);
}

bool DiskSync::await() {
    std::unique_lock guard(lock);
    changed.wait(guard, [this] { return isIdle(); });
    return lost.empty();
}

// Takes all that waits at once: however fast the game saves, each file has its turn.
void DiskSync::run() {
    std::unique_lock guard(lock);
    for (;;) {
        changed.wait(guard, [this] { return !waiting.empty() || ended; });
        if (waiting.empty()) return;
        underway.swap(waiting);
        guard.unlock();
        const std::set<std::string> refused = bringToDisk(underway);
        guard.lock();
        for (const std::string& path : refused) {
            // What has been written since then is on its way already.
            if (!holds(waiting, path)) lost.insert(path);
        }
        isAnyLost = !lost.empty();
        underway.clear();
        changed.notify_all();
    }
}
