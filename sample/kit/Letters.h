#pragma once

#include "sample/kit/Shape.h"

// Free fonts that `setup` installs. A letter is taken from the first of them that has it.
inline constexpr const char* kRoundFont = "/usr/share/fonts/opentype/cantarell/Cantarell-ExtraBold.otf";
inline constexpr const char* kThaiFont = "/usr/share/fonts/truetype/tlwg/Umpush-Bold.ttf";
inline constexpr const char* kEasternFont = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";
inline constexpr const char* kSymbolFont = "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf";

// Of the font's size.
inline constexpr float kCapitalHeight = 0.7f;

// A letter as a shape to draw with, so that painted letters shine like everything else.
struct Letter {
    // Its origin is the pen on the baseline.
    Shape shape;
    // The way to the next one.
    float advance = 0;
};

// For the main thread. Throws std::runtime_error when a font cannot be read.
Letter letterOf(char32_t character, float fontSize);
