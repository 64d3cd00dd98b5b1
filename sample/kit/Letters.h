#pragma once

#include "sample/kit/Shape.h"

#include <string>

// A letter of a font as a shape to draw with, so that painted letters shine like everything else.
struct Letter {
    // Its origin is the pen on the baseline.
    Shape shape;
    // The box of the letter itself, and the way to the next one, in design units.
    Rect ink;
    float advance = 0;
};

// Throws std::runtime_error when the font cannot be read.
Letter letterOf(const std::string& fontFile, char32_t character, float fontSize);
