#pragma once

// What a minecart, a weeder or a treasure holder collects. The gems have the numbers of their colours.
enum class CarGoalID : int {
    None,
    RedGem,
    GreenGem,
    YellowGem,
    BlueGem,
    PurpleGem,
    CyanGem,
    Box,
    Vase,
    PocketWatch,
    RedBox,
    GreenBox,
    YellowBox,
    BlueBox,
    PurpleBox,
    CyanBox,
    JamJar,
    Pumpkin,
    Treasure,
    Pufferfish,
};
