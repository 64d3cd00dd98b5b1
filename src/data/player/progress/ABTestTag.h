#pragma once

// The groups of all tests, past and present, as they are saved and reported.
enum class ABTestTag {
    NotDrawn = -1,
    None = 0,
    NewUserGift = 2,
    StandardPuzzleBG = 3,
    AlternativePuzzleBG = 4,
    ExtraPlayOn = 23,
    OneShotOff = 28,
    OneShotOn = 29,
    CastleFirst = 31,
    MergeTasksOff = 36,
    MergeTasksOn = 37,
};
