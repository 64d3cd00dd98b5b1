#pragma once

// A step on the board, or the side of a tile. A diagonal is the sum of its two sides.
enum class TileDirection : int {
    Down = 2,
    Left = 4,
    DownLeft = 6,
    Right = 8,
    DownRight = 10,
    Up = 16,
    UpLeft = 20,
    UpRight = 24,
};

inline constexpr TileDirection kTileSides[] = {TileDirection::Up, TileDirection::Down, TileDirection::Left,
                                               TileDirection::Right};
