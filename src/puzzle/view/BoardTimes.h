#pragma once

// The seconds that the board's views and those who drive them must agree on.

inline constexpr float kWindActionTime = 1;
inline constexpr float kRingMoveTime = 0.18f;
// What a generator or a pumpkin box lets out flies this long.
inline constexpr float kTimeGeneratorElementFly = 0.6f;
