/*
 * Finds the few items with a file of their own by scanning two short tables, after checking the
 * place to which each table applies. Item ranges include both ends, and the first matching row
 * decides. StoryUtil works the answers into its skeleton keys.
 */
#include "ui/animation/SkinFiles.h"

namespace {

// In building 1.
struct StoryItems {
    int room;
    int slot;
    int firstItem;
    int lastItem;
};
// The row {7, 14, 2, 5} covers items 2 to 5 of slot 14 in room 7.
constexpr StoryItems kStoryItems[] = {
    {1, 2, 3, 3},  {3, 1, 4, 4},  {3, 4, 2, 2},  {4, 2, 4, 6}, {5, 1, 2, 2},
    {7, 12, 2, 2}, {7, 14, 2, 5}, {7, 17, 2, 2}, {8, 2, 2, 2},
};

// Of the first skin on land 1 of map 1.
struct MergeItems {
    int slot;
    int firstItem;
    int lastItem;
    int fileSlot;
};
constexpr MergeItems kMergeItems[] = {{2, 3, 3, 2}, {6, 4, 4, 2}, {3, 2, 4, 3}, {4, 3, 4, 4}};

}

std::optional<int> SkinFiles::findOwnStoryFile(int building, int room, int slot, int skin, int item) {
    if (building != 1) return {};
    for (const StoryItems& own : kStoryItems) {
        if (room != own.room || slot != own.slot || item < own.firstItem || item > own.lastItem) continue;
        // Skin 0 is the exception to the row {3, 4, 2, 2}, which holds for the other skins.
        if (room == 3 && slot == 4 && skin == 0) return {};
        // Only in room 8 is there one for each skin.
        return room == 8 ? skin : 1;
    }
    return {};
}

int SkinFiles::findOwnMergeFile(int map, int land, int slot, int skin, int item) {
    if (map != 1 || land != 1 || skin != 1) return 0;
    for (const MergeItems& own : kMergeItems) {
        // The file's slot can differ from the item's: slot 6 with item 4 gives 2, as does slot 2
        // with item 3.
        if (slot == own.slot && item >= own.firstItem && item <= own.lastItem) return own.fileSlot;
    }
    return 0;
}
