#pragma once

// How the picture of a decoration appears when it is placed, or goes. Saved configurations hold the numbers.
enum class StorySpriteAction : int {
    None,
    GoodsShow,
    BottleShow,
    BoxHide,
    PhotoShow1,
    PhotoShow2,
    PhotoShow3,
    PillowShow,
    TowelShow,
    BuildingHide,
    // No action of its own: that of the item before it, and at the same time.
    WithPrevious,
    NormalHide,
    NormalShow,
    NormalShow2,
};

enum class PreStoryAction : int { None, SnowScene };
