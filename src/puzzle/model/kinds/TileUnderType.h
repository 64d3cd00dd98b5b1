/*
 * Tells what lies under a tile, with 0 for nothing.
 */
#pragma once

enum class TileUnderType : int { None, Statue };
