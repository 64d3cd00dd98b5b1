#pragma once

// The seconds that the rules, the clears and the effects of bombs, hammers and machines must agree on.

// What a bomb or a pair of bombs takes to wind up.
inline constexpr float kTimeBombRowColExplodePrepare = 0.064f;
inline constexpr float kTimeBombAreaExplode = 0.21f;
inline constexpr float kTimeBombMixRowColPrepare = 0;
inline constexpr float kTimeBombMixAreaRowColPrepare = 0.4f;
// The columns of that wide cross follow its rows.
inline constexpr float kTimeBombMixAreaRowColColDelay = 0.4f;
inline constexpr float kTimeBombMixAreaPrepare = 1.17f;
inline constexpr float kTimeBombMixRainbowPrepare = 1.72f;

// A line stays this long after its blast has reached the far end.
inline constexpr float kTimeBombRowColExplodeClearPrepare = 0.095f;
// From the hit on a cell of a line to that on its first and on its second wall.
inline constexpr float kTimeWallClearBias1 = 0.03f;
inline constexpr float kTimeWallClearBias2 = 0.058f;

// A single bomb that another sets off starts a little later.
inline constexpr float kTimeSingleClearBySingle = 0.05f;
inline constexpr float kTimeExtraClearDelay = 0.2f;

// A rainbow's rays: the first one's start, the step between two, and the flight over so many tiles.
inline constexpr float kTimeBombRainbowExplodePrepare = 0.05f;
inline constexpr float kTimeBombRainbowExplodeTileDelay = 0.08f;
inline constexpr float kTimeBombRainbowLightMoveTotal = 0.56f;
inline constexpr float kLengthBombRainbowLight = 6;
// A ray leaves the rainbow this far above its middle, in the lengths of the layout.
inline constexpr float kOffsetYBombRainbowAnim = 25;
inline constexpr float kTimeBombRainbowDisapear = 0.2f;
inline constexpr float kTimeBombRainbowClear = 0.3f;

inline constexpr float kTimeUsePropHammerMatch = 1;
inline constexpr float kTimeUsePropHammerClear = 0.2f;
inline constexpr float kTimeUsePropHammerCrossMatch = 1;
inline constexpr float kTimeUsePropHammerCrossClear = 0.05f;
// For each cell along an arm of the cross hammer.
inline constexpr float kTimeBombRowColExplodeTileDelay = 0.038f;
inline constexpr float kTimeUsePropHammerColorMatch = 0.9f;
// A pearl box takes longer to break: one of level 1, and any other.
inline constexpr float kTimeUsePropPearlBox1 = 0.5f;
inline constexpr float kTimeUsePropPearlBox2 = 0.9f;

inline constexpr float kTimeCarpetRollsExplodePrepare = 0.355f;
inline constexpr float kTimeCarpetRollsExplodeTileDelay = 0.0532f;
inline constexpr float kTimeWeederTileDelay = 0.08f;
inline constexpr float kTimeBombBoxExplodePrepare = 0.915f;
