#pragma once

// Boosters are put on the board, hammers are used on it, and the multiplier doubles what the events gain.
enum class PropID {
    None = 0,
    BoosterRowCol = 1,
    BoosterBomb = 2,
    BoosterRainbow = 3,
    BoosterSingle = 4,
    BoosterRowOrCol = 5,
    BoosterRainbowAndSingle = 7,
    Hammer = 50,
    HammerCross = 51,
    HammerColor = 52,
    Multiplier = 151,
};
