#pragma once

// Where a level is played.
enum class LevelScene : int {
    // A level record without a scene takes that of its configuration.
    FromConfig,
    Main,
    TreasureChallenge,
};
