#pragma once

// What an item of a skin or of a pre-story is made of. Items of any other kind are not shown.
enum class ItemDisplayType : int {
    SpriteFrame,
    Spine,
    Image,
    // Only on the merge map: a picture that is repeated along a slope, or straight, and one of the map's scenery.
    SlopeImage,
    TiledImage,
    SpecialImage,
};
