/*
 * Tells what lies above a tile, with 0 for nothing.
 */
#pragma once

enum class TileAboveType : int { None, Bush };
