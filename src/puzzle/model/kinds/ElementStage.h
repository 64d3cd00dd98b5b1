#pragma once

// The phase of an element. Every kind counts from 1, so a stage says nothing without the element's type: the tests
// of ElementCfg, such as isPinataBox, ask for both.
enum class ElementStage : int {
    None = 0,

    PinataBox = 1,
    Pinata = 2,
    PinataCandy = 3,

    BigFishBox = 1,
    SmallFishBox = 2,

    PumpkinBox = 1,
    Pumpkin = 2,

    TreasurePiece = 1,
    TreasureHolder = 2,

    FirstCup = 1,
    SecondCup = 2,
    LastCup = 3,
};
