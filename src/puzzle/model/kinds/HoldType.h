#pragma once

// What an element holds. The numbers mean something else for every kind.
enum class HoldType : int {
    None = 0,

    DogAtHome = 1,
    DogOut = 2,

    Pearl = 1,

    RingOnTrack = 0,
    RingGained = 1,
    RingAwaited = 2,

    // A jam jar that one hit takes from empty to full.
    JamAtOnce = 1,

    FishGained = 1,
    FishAwaited = 2,
};
