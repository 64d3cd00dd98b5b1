#pragma once

// The kind of a merge item. Every number that the configuration lists is a kind; those with rules of their own have
// names.
enum class MergeItemID : int {
    None = 0,
    Money = 2,
    // What a caught flying flower becomes.
    MoneyTree = 3,
    // Pays for the lands' buildings.
    Star = 14,
    Honey = 15,
    // At its highest level it stands in for nearly any item in a merge.
    Diamond = 101,
    GeniesHome = 102,

    // Won in puzzle levels.
    LevelBox = 201,
    // The store's boxes: one for a video, two for coins.
    FreeBox = 202,
    SmallStoreBox = 203,
    LargeStoreBox = 204,
    // Chests on the map: one that just opens, three that ask for money.
    GiftChest = 210,
    SmallLockedChest = 211,
    MediumLockedChest = 212,
    LargeLockedChest = 213,

    // The characters that level boxes hand out before all others.
    FirstCharacter = 501,
    SecondCharacter = 502,
    ThirdCharacter = 503,
};
