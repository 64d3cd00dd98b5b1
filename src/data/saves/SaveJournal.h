#pragma once

#include "data/saves/SaveFile.h"

#include <functional>
#include <vector>

// Lets saves that belong together, as an order's goods and its end, take their places as one. All of them go into one
// file first, which leaves once they are on the disk. A start that finds it puts them in their places before anything
// is read. So whatever ends the game, it leaves all of them or none.
class SaveJournal {
public:
    static SaveJournal* sharedInstance();

    // Collects what is saved in the call, and waits for the disk.
    void write(const std::function<void()>& save);
    // Tries again what the disk did not take. Until this succeeds no other save may be written: the next start would
    // replace it by the older one from here.
    bool finish();

    bool isCollecting() const { return collecting; }
    void add(const SaveFile& file, const std::string& text);
    // What the file will hold, while that waits for its place. Null for all others.
    const std::string* find(const SaveFile& file) const;

private:
    struct Save {
        SaveFile file;
        std::string text;
    };

    void load();
    void read(const std::string& text);
    std::string asText() const;
    static bool bringToDisk(const std::vector<Save>& saves);

    std::vector<Save> saves;
    bool collecting = false;
    bool isOnDisk = false;
};
