#pragma once

#include "engine/base/RefPtr.h"
#include "engine/render/Texture.h"
#include "engine/text/Font.h"

#include <istream>
#include <map>
#include <string>
#include <unordered_map>
#include <utility>

// A font whose glyphs are painted in a picture, as a ".fnt" file describes it. That file is text, with lengths in
// pixels of the picture, and each of its lines begins with a word:
//
//     picture <the name of a file beside this one>
//     line <height> <baseline, counted from its top>
//     glyph <code point> <x> <y> <width> <height> <left> <top> <advance>
//     kerning <code point> <code point> <distance>
//
// x and y lead from the top left of the picture to the glyph; left and top lead from the pen, at the top of the line,
// to where it goes.
class BitmapFont : public Font {
public:
    // Read once for all labels that use it at a time. Null when one of the two files is missing or damaged. The offset,
    // in pixels from the top left, is that of the glyphs in a picture that holds other things, too.
    static BitmapFont* get(const std::string& file, const Vec2& imageOffset = Vec2());

    ~BitmapFont() override;
    bool init(const std::string& file, const Vec2& imageOffset);

    // Null for a character that the font lacks.
    const Glyph* find(char32_t character) override;
    const Picture& draw(const Glyph& glyph) override { return glyph.picture; }
    float getKerning(char32_t left, char32_t right) override;

private:
    bool readLine(const std::string& line, const std::string& folder, const Vec2& imageOffset);
    bool readGlyph(std::istream& numbers, const Vec2& imageOffset);

    RefPtr<Texture> texture;
    // Design units for each pixel.
    float scale = 1;
    std::unordered_map<char32_t, Glyph> glyphs;
    std::map<std::pair<char32_t, char32_t>, float> kernings;
};
