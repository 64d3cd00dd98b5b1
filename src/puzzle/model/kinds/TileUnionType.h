/*
 * Tells what joins tiles together, with 0 for no union.
 */
#pragma once

enum class TileUnionType : int { None, BowKnotLine };
