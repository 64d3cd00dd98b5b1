#pragma once

// Levels have the ids from 1 to this.
inline constexpr int kGameTotalLevelNum = 1520;

// How many records a file of the configuration holds.
inline constexpr int kGameLevelNumPerBinFile = 50;
inline constexpr int kGameBuildingNumPerBinFile = 20;
inline constexpr int kGameRoomNumPerBinFile = 10;
