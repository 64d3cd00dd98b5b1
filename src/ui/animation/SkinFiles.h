#pragma once

#include <optional>

// Most items of a skin share its skeleton. These few have one of their own, and so a key and a file name of their own.
class SkinFiles {
public:
    // The skin in the name of the item's own file; nothing when it has none.
    static std::optional<int> findOwnStoryFile(int building, int room, int slot, int skin, int item);
    // The slot in the name of the item's own file; 0 when it has none.
    static int findOwnMergeFile(int map, int land, int slot, int skin, int item);
};
