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
    NormalHide = 11,
    NormalShow,
    NormalShow2,
};

enum class PreStoryAction : int { None, SnowScene };
