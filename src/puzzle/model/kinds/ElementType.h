#pragma once

// What stands on a cell of the board. Levels hold the numbers. What the rules ask of a kind stands in ElementKind.cpp.
enum class ElementType : int {
    // The stand-in for a swap onto a free cell.
    None = -1,
    // A gem.
    Normal,
    Bomb,
    Box,
    Vase,
    Doghouse,
    Toaster,
    Potion,
    Key,
    Swan,
    Artwork,
    PearlBox,
    Generator,
    Ring,
    Bookcase,
    PocketWatch,
    ColorBox,
    Flower,
    Lantern,
    Weeder,
    Gift,
    Pinata,
    BowKnot,
    JamJar,
    BombBox,
    CanBox,
    KeyGenerator,
    CarpetRolls,
    FishBox,
    SingleBox,
    Pumpkin,
    Treasure,
    Safe,
    Pufferfish,
    DrinkMachine,
    // A new kind stands above this.
    End,
};
