#pragma once

enum class MatchStatus : int {
    None,
    // Part of a cascade that is not decided yet.
    Marked,
    // Taken into the group of a match or an explosion.
    Matched,
    // Merges into a bomb, or is lit by a booster.
    Combining,
    // Waits for a rainbow's ray; a drink machine between two cups.
    Changing,
    Clearing,
    // Was hit and stays on the board; it may match again.
    Hit,
    Cleared,
};
