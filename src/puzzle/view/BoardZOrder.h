#pragma once

// The heights on the element layer that do not depend on a cell.
namespace BoardZOrder {
inline constexpr int kAtRest = 0;
inline constexpr int kPearlBox = 1;
inline constexpr int kChain = 10100;
// Also while it enters or leaves the board.
inline constexpr int kFalling = 10101;
// What stands tall lies above this, row by row.
inline constexpr int kTall = 30002;
// On top during a swap or a reshuffle.
inline constexpr int kSwapping = 51000;
inline constexpr int kArmed = 55000;
// Leaves the board with an animation of its own.
inline constexpr int kLeaving = 55001;
}
