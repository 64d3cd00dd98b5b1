#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <cstdint>
#include <string>
#include <vector>

struct FT_FaceRec_;

// An outline font as its file gives it, at any size. Lengths are fractions of the font's size, places count from the
// pen on the baseline. For the main thread.
class FontFile : public Ref {
public:
    struct Measure {
        float advance = 0;
        Rect ink;
    };

    // How much of each pixel a glyph covers: pairs of the glyph with its outline, and of the glyph alone, row by row
    // from the top. `left` and `top` lead from the pen to the upper left corner, in pixels, y upwards.
    struct Coverage {
        int left = 0;
        int top = 0;
        int width = 0;
        int height = 0;
        std::vector<std::uint8_t> pairs;
    };

    // Null when the file is missing, damaged or no outline font.
    static FontFile* create(const std::string& path) { return make<FontFile>(path); }

    FontFile() = default;
    ~FontFile() override;
    FontFile(const FontFile&) = delete;
    FontFile& operator=(const FontFile&) = delete;
    bool init(const std::string& path);

    float getAscender() const;
    float getDescender() const;
    // 0, the sign for what is missing, when the font lacks the character.
    unsigned findGlyph(char32_t character) const;
    Measure measure(unsigned glyph) const;
    float getKerning(unsigned left, unsigned right) const;

    // Draws a glyph at a size in pixels, with an outline of that width around it when one is given, and without one
    // leaves the first of each pair 0. False for a glyph without ink.
    bool draw(unsigned glyph, float pixels, float outline, Coverage& coverage) const;

private:
    float fromFontUnits(long length) const;

    // The face reads from these bytes as long as it lives.
    std::vector<std::uint8_t> bytes;
    FT_FaceRec_* face = nullptr;
};
