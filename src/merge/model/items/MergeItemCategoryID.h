#pragma once

// The family of an item kind, and its page in the item book.
enum class MergeItemCategoryID : int {
    None,
    Character,
    Animal,
    // The two families of everyday items, with which the tutorial teaches merging.
    Plant,
    Material,
    Treasure,
    Special,
    Box,
};
