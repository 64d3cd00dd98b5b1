#pragma once

// The heights on the layer below the elements.
namespace TileZOrder {
inline constexpr int kBorder = 0;
inline constexpr int kTile = 1;
inline constexpr int kStatue = 2;
inline constexpr int kCover = 3;
inline constexpr int kSpreadingCarpet = 4;
inline constexpr int kRibbon = 7;
inline constexpr int kBowKnotLine = 8;
}
