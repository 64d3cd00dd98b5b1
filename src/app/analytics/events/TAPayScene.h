#pragma once

// Where something was bought.
enum class TAPayScene {
    None = 0,
    // The coin store and the lives store go by where they were opened from.
    Home = 1,
    Lives = 2,
    LevelBeginLives = 3,
    PlayOn = 4,
    LevelBeginBooster = 5,
    LevelBooster = 6,

    SpecialOffer = 10,
    PiggyBank,
    GoldPass,
    ChristmasGift,
    LunarNewYear,
    Valentine,
    Halloween,
    HarvestSale,
    BlackFriday,
    Thanksgiving,
    SecondChristmasGift,
    NewYear,

    MergeStore = 51,
    MergeLand,
    MergeAirship,
};
