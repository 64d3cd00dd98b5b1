#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>

// The phone's disk, which keeps no more than it must when the power is cut: of a file that was not brought to it, half
// is lost or all is there, and a name that was not, stands for the old file or for the new one.
//
// While none lives, the disk takes everything at once, so that no test waits for one.
class Disk {
public:
    // The files in the folder of the saves, by their names.
    using Saves = std::map<std::string, std::string>;

    // What ends the game. All that it has written outlives the game itself.
    enum class End { PowerCut, Kill };

    // Whatever lies in that folder is on the disk.
    explicit Disk(End end = End::PowerCut);
    ~Disk();
    Disk(const Disk&) = delete;
    Disk& operator=(const Disk&) = delete;

    // While it stands still, nothing reaches it, and whoever waits for it waits.
    void setStandingStill(bool still);
    // Refuses every file, as a broken one does.
    void setBroken(bool broken);

    // All that this end could have left, at any moment since the last call, or would leave now.
    std::set<Saves> takeCuts();
    // Puts them in the place of the present ones.
    static void restore(const Saves& saves);

    struct State;

private:
    std::unique_ptr<State> state;
};
