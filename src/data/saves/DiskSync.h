#pragma once

#include "data/saves/SaveFile.h"

#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <set>
#include <string>
#include <thread>
#include <vector>

// What the game has written outlives the game, but not a cut of the power until it has left the phone's memory. A
// thread of its own brings the saves to the disk, and renews their backups only once they have arrived there. So one of
// the two is always whole on the disk, and no frame waits for it.
class DiskSync {
public:
    static DiskSync* sharedInstance();

    DiskSync() = default;
    // Waits until everything has arrived.
    ~DiskSync();

    // Writes the file beside the old one, whose place it takes, and brings it to the disk. `write` gets the path to
    // write to.
    bool replace(const SaveFile& file, const std::function<bool(const std::string&)>& write);
    bool isOnItsWay(const SaveFile& file);
    // Whether the disk did not take what was last written, so that it must be written again. Nearly always nothing is
    // lost, and the file is not even asked for.
    template <class FileOf> bool hasLost(FileOf fileOf) { return isAnyLost && isLost(fileOf()); }
    // Waits until nothing is on its way. False when something is lost.
    bool await();

private:
    void add(const SaveFile& file);
    bool isBusy();
    bool isLost(const SaveFile& file);
    bool isIdle() const { return waiting.empty() && underway.empty(); }
    void run();

    std::mutex lock;
    std::condition_variable changed;
    // In the order in which they were last saved.
    std::vector<SaveFile> waiting;
    std::vector<SaveFile> underway;
    std::set<std::string> lost;
    std::atomic<bool> isAnyLost = false;
    bool ended = false;
    std::thread thread;
};
