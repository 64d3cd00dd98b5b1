#pragma once

// The way elements fall on a tile.
enum class TileGravity : int { Down, Left, Right, Up };
