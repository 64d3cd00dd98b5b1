#pragma once

// The sample content has so many boards, which the levels repeat in turn.
inline constexpr int kSampleLevels = 23;
// Level kFirstRepeat + N has the board of level N once more, far from any tutorial.
inline constexpr int kFirstRepeat = 5 * kSampleLevels;
