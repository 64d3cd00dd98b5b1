/*
 * Numbers the kinds of hint with a gap at 2, so the values are no dense index.
 */
#pragma once

enum class HintType : int { Match = 0, BombSwap = 1, BombTap = 3 };
