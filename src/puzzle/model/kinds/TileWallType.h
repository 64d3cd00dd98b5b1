#pragma once

// Hits wear a soft wall down; a hard one stays.
enum class TileWallType : int { None, Soft, Hard };
