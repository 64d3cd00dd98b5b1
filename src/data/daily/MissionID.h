#pragma once

// What a daily mission asks of the player.
enum class MissionID {
    None = 0,
    // Every won level counts for both of these.
    WinLevels = 1,
    WinMoreLevels = 2,
    BuildSlot = 3,
    UseHammer = 4,
    PlayOn = 5,
    // Never offered.
    Retired = 6,
    CompleteCollectStage = 7,
    SpinWheel = 8,
    WatchCoinVideo = 9,
    WinBoatRace = 10,
    WinKnightRace = 11,
};
