#pragma once

// What an entry tile may bring in besides plain gems.
enum class EnterSpecialElementType : int {
    None,
    Vase,
    Key,
    BombSingle,
    BombRow,
    BombColumn,
    BombArea,
    BombRainbow,
    Normal,
    IcedNormal,
    PocketWatch,
    Flower,
    Gift,
    PearlBox,
    Pinata,
    JamJar,
    SingleBox,
    Treasure,
    Pufferfish,
};
