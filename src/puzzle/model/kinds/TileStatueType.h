#pragma once

// Width by height in tiles, of a statue that stands upright.
enum class TileStatueType : int { None, Rectangle1x2, Rectangle2x4, Rectangle3x6, Square2x2, Square3x3, Square4x4 };
