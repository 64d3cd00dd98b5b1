#pragma once

// The looks of the countdown badge, named after the screen that each is made for.
enum class CountdownType : int {
    // Most events.
    Event,
    TreasureMystery,
    SpecialOffer,
    SpecialOfferCard,
    SpecialOfferWideCard,
    RoyalGift,
    MagicGift,
    RaceRanking,
    BoatRace,
    // The merge airship's dialog as well.
    DailyMissions,
    ChristmasGift,
    ChristmasGiftCard,
    DungeonQuestPause,
    // The sales of Thanksgiving, harvest and lunar new year.
    SeasonSale,
    LunarNewYearCard,
    Valentine,
    SeasonSaleCard,
    CollectProgress,
    Halloween,
    HalloweenCard,
    BlackFriday,
    BlackFridayCard,
    MergeAirship,
    SecondChristmasGift,
    NewYearSale,
    Coupon,
};
