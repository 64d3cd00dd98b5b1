#include "sample/kit/Letters.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_MODULE_H

#include <algorithm>
#include <cmath>
#include <memory>
#include <stdexcept>
#include <vector>

namespace {

// The letter is measured once at this size, whatever it is drawn at.
constexpr int kPixels = 80;
// How far around it distances are known, in these pixels.
constexpr int kSpread = 16;

struct DistanceMap {
    int width = 0;
    int height = 0;
    // From the pen to the upper left corner, y upwards.
    Vec2 corner;
    std::vector<unsigned char> bytes;

    float at(int x, int y) const {
        x = std::clamp(x, 0, width - 1);
        y = std::clamp(y, 0, height - 1);
        return (128 - bytes[static_cast<std::size_t>(y) * width + x]) * static_cast<float>(kSpread) / 128;
    }
    float at(const Vec2& point) const {
        const Vec2 place(point.x - corner.x - 0.5f, corner.y - point.y - 0.5f);
        const int x = static_cast<int>(std::floor(place.x));
        const int y = static_cast<int>(std::floor(place.y));
        const float above = std::lerp(at(x, y), at(x + 1, y), place.x - x);
        const float below = std::lerp(at(x, y + 1), at(x + 1, y + 1), place.x - x);
        return std::lerp(above, below, place.y - y);
    }
};

class Font {
public:
    explicit Font(const std::string& file) {
        FT_Int spread = kSpread;
        if (FT_Init_FreeType(&library) || FT_New_Face(library, file.c_str(), 0, &face))
            throw std::runtime_error("cannot read the font " + file);
        FT_Property_Set(library, "sdf", "spread", &spread);
        FT_Set_Pixel_Sizes(face, 0, kPixels);
    }
    ~Font() { FT_Done_FreeType(library); }
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    FT_GlyphSlot load(char32_t character) const {
        if (FT_Load_Char(face, character, FT_LOAD_NO_HINTING)) throw std::runtime_error("a letter is damaged");
        return face->glyph;
    }

private:
    FT_Library library = nullptr;
    FT_Face face = nullptr;
};

}

Letter letterOf(const std::string& fontFile, char32_t character, float fontSize) {
    const Font font(fontFile);
    const float scale = fontSize / kPixels;
    FT_GlyphSlot glyph = font.load(character);
    Letter letter;
    letter.advance = glyph->advance.x / 64.0f * scale;
    letter.ink = {glyph->metrics.horiBearingX / 64.0f * scale,
                  (glyph->metrics.horiBearingY - glyph->metrics.height) / 64.0f * scale,
                  glyph->metrics.width / 64.0f * scale, glyph->metrics.height / 64.0f * scale};
    if (letter.ink.size.width <= 0) {
        letter.shape = circle(-1);
        return letter;
    }

    if (FT_Render_Glyph(glyph, FT_RENDER_MODE_SDF)) throw std::runtime_error("a letter cannot be measured");
    const FT_Bitmap& bitmap = glyph->bitmap;
    auto map = std::make_shared<DistanceMap>();
    map->width = static_cast<int>(bitmap.width);
    map->height = static_cast<int>(bitmap.rows);
    map->corner = Vec2(static_cast<float>(glyph->bitmap_left), static_cast<float>(glyph->bitmap_top));
    for (unsigned row = 0; row < bitmap.rows; ++row)
        map->bytes.insert(map->bytes.end(), bitmap.buffer + row * bitmap.pitch,
                          bitmap.buffer + row * bitmap.pitch + bitmap.width);
    letter.shape = [map, scale](const Vec2& point) { return map->at(point / scale) * scale; };
    return letter;
}
