#pragma once

#include "sample/families/Canvas.h"

// The pieces of the board. Each of the colours 1 to 6 has a shape of its own, too.
Drawing gem(int color);
// In a box of 100 × 100.
Shape gemShape(int color);

// Clears a row, as it lies; turned, a column.
Drawing rocket(const Tone& tone = kRed);
// Clears an area.
Drawing bomb(const Tone& tone = kNight);
// Clears a colour.
Drawing rainbowBall();
// Flies to one target.
Drawing butterfly(const Tone& tone = kPink);
// What stands for a level on a help page.
Drawing littleBoard();
