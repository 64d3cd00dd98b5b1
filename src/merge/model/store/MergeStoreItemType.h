#pragma once

// What a slot of the merge store sells. The first three are also the classes into which item kinds are sorted for the
// store and the airships.
enum class MergeStoreItemType : int {
    None = 0,

    // For money.
    Normal = 1,
    Rare = 2,
    Animal = 3,

    // For a video.
    FreeBox = 10,
    FreeItem = 11,

    // For an in-app purchase.
    DiamondProduct = 20,
    HoneyProduct = 21,
    Product = 61,

    // For coins.
    Diamond = 30,
    Honey = 31,
    SmallBox = 40,
    LargeBox = 41,
    Money = 50,
};
