#pragma once

// What a reward gives. The amount of the unlimited ones is in minutes. Who keeps it stands in RewardKind.cpp, and how
// it lands on the screen in Landing.cpp.
enum class RewardID {
    None = 0,
    Crown = 10,
    Lives = 20,
    UnlimitedLives = 21,
    Coin = 30,
    Money = 31,
    MergeStar = 32,
    Honey = 33,
    MergeLevelBox = 34,
    Flower = 35,
    BoosterRowCol = 40,
    BoosterBomb = 41,
    BoosterRainbow = 42,
    // These two are put on the board when play goes on, and are never owned.
    BoosterSingle = 43,
    BoosterRainbowAndSingle = 46,
    UnlimitedBoosterRowCol = 50,
    UnlimitedBoosterBomb = 51,
    UnlimitedBoosterRainbow = 52,
    Hammer = 60,
    HammerCross = 61,
    HammerColor = 62,
    UnlimitedHammer = 70,
    UnlimitedHammerCross = 71,
    UnlimitedHammerColor = 72,
    RandomBooster = 80,
    RandomUnlimitedBooster = 81,
    RandomHammer = 82,
    RandomUnlimitedHammer = 83,
    // The plain hammer or the cross.
    RandomSmallHammer = 84,
    // Comes with playing on.
    ExtraMoves = 90,
    Medal = 100,
    UnlimitedMultiplier = 110,
    Multiplier = 111,
    GoldPass = 120,
    MergeItem = 130,
    // A new kind stands above this.
    End,
};
