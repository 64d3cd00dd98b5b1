#pragma once

// How far a play has come.
enum class GameStatus : int {
    None,
    Playing,
    // The moves ran out, or no reshuffle gave a move.
    Failed,
    // The goal, or the part of it that this check point holds, is met.
    Completed,
    // The moves that are left turn into bombs.
    Bonus,
    // Boosters or the rewards of a win streak are being placed.
    Busy,
};
