/*
 * Loads an outline font with FreeType, tells its measures and draws single glyphs into pairs of
 * coverage. init() has to succeed before the other methods are called, since they use the face
 * without asking for it. Measures and kerning come from unscaled font units and so hold for every
 * size, while draw() sets its size on the one face each time. For an outline it strokes a copy of
 * the glyph, sizes the picture by that copy and fills both shapes into their channels.
 */
#include "engine/text/FontFile.h"

#include "engine/files/Files.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>
#include <memory>

namespace {

// A larger picture belongs to a damaged font.
constexpr int kLargestSide = 1024;

// Lets a file be read straight into a vector that belongs to someone else and has to outlive this
// object.
class Bytes : public ResizableBuffer {
public:
    explicit Bytes(std::vector<std::uint8_t>& target) : target(target) {}
    void resize(std::size_t size) override { target.resize(size); }
    void* buffer() const override { return target.data(); }

private:
    std::vector<std::uint8_t>& target;
};

// Kept for the life of the process, since fonts may outlive everything else.
FT_Library library() {
    // Tried once only: after a failure it stays null, and init() then refuses every font.
    static FT_Library library = [] {
        FT_Library created = nullptr;
        return FT_Init_FreeType(&created) ? nullptr : created;
    }();
    return library;
}

// FreeType counts in 64ths of a pixel, so 1.5 pixels become 96.
FT_Pos toFixed(float pixels) { return std::lround(pixels * 64); }

struct FreeGlyph {
    void operator()(FT_Glyph glyph) const { FT_Done_Glyph(glyph); }
};
using GlyphCopy = std::unique_ptr<FT_GlyphRec_, FreeGlyph>;

struct FreeStroker {
    void operator()(FT_Stroker stroker) const { FT_Stroker_Done(stroker); }
};

// The line along the edge of a glyph, which covers `width` on either side of it.
GlyphCopy stroke(FT_GlyphSlot slot, float width) {
    FT_Stroker created = nullptr;
    // FreeType's functions return 0 for success, so any other value leads out here and in the
    // methods below.
    if (FT_Stroker_New(library(), &created)) return nullptr;
    std::unique_ptr<FT_StrokerRec_, FreeStroker> stroker(created);
    FT_Stroker_Set(created, toFixed(width), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph glyph = nullptr;
    // Makes a copy, so that the glyph in the slot keeps its own outline for the second channel.
    if (FT_Get_Glyph(slot, &glyph)) return nullptr;
    // Takes the place of the glyph when it succeeds.
    if (FT_Glyph_Stroke(&glyph, created, 1)) {
        FT_Done_Glyph(glyph);
        return nullptr;
    }
    return GlyphCopy(glyph);
}

// The cast holds because draw() lets only glyphs in outline format get as far as the stroke.
FT_Outline& outlineOf(const GlyphCopy& glyph) { return reinterpret_cast<FT_OutlineGlyph>(glyph.get())->outline; }

// Adds what the outline covers to one of each pair.
void fill(FT_Outline& outline, FontFile::Coverage& coverage, int channel) {
    std::vector<std::uint8_t> grey(static_cast<std::size_t>(coverage.width * coverage.height));
    FT_Bitmap bitmap{};
    bitmap.width = static_cast<unsigned>(coverage.width);
    bitmap.rows = static_cast<unsigned>(coverage.height);
    // A positive pitch makes the rows run from the top down, as the pairs do; at one byte for each
    // pixel it equals the width.
    bitmap.pitch = coverage.width;
    bitmap.buffer = grey.data();
    bitmap.num_grays = 256;
    bitmap.pixel_mode = FT_PIXEL_MODE_GRAY;
    // Brings the lower left corner of the picture to the origin, where FreeType begins to draw.
    // With left -1, top 11 and height 13 the outline moves 1 pixel right and 2 up. It is changed
    // in place, so each outline can be filled only once.
    FT_Outline_Translate(&outline, -coverage.left * 64, (coverage.height - coverage.top) * 64);
    if (FT_Outline_Get_Bitmap(library(), &outline, &bitmap)) return;
    for (std::size_t i = 0; i < grey.size(); i++) {
        std::uint8_t& target = coverage.pairs[i * 2 + static_cast<std::size_t>(channel)];
        target = std::max(target, grey[i]);
    }
}

}

FontFile::~FontFile() {
    // Done in the body, before the members go, and with them the bytes that the face reads from.
    if (face) FT_Done_Face(face);
}

bool FontFile::init(const std::string& path) {
    Bytes buffer(bytes);
    if (!library() || Files::read(path, buffer) != Files::Status::Success) return false;
    if (FT_New_Memory_Face(library(), bytes.data(), static_cast<FT_Long>(bytes.size()), 0, &face)) return false;
    // The check of the units also keeps fromFontUnits() from dividing by zero.
    return FT_IS_SCALABLE(face) && face->units_per_EM > 0 && face->ascender > face->descender;
}

float FontFile::fromFontUnits(long length) const {
    return static_cast<float>(length) / static_cast<float>(face->units_per_EM);
}

float FontFile::getAscender() const { return fromFontUnits(face->ascender); }
float FontFile::getDescender() const { return fromFontUnits(face->descender); }
unsigned FontFile::findGlyph(char32_t character) const { return FT_Get_Char_Index(face, character); }

FontFile::Measure FontFile::measure(unsigned glyph) const {
    // Gives the metrics in font units: at 1000 units to the em an advance of 600 becomes 0.6.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_SCALE)) return {};
    const FT_Glyph_Metrics& metrics = face->glyph->metrics;
    // The bearing leads up to the top of the ink, so taking off the height gives its lower edge:
    // 700 - 720 = -20, a little below the baseline.
    return {fromFontUnits(metrics.horiAdvance),
            {fromFontUnits(metrics.horiBearingX), fromFontUnits(metrics.horiBearingY - metrics.height),
             fromFontUnits(metrics.width), fromFontUnits(metrics.height)}};
}

float FontFile::getKerning(unsigned left, unsigned right) const {
    FT_Vector kerning{};
    if (!FT_HAS_KERNING(face) || FT_Get_Kerning(face, left, right, FT_KERNING_UNSCALED, &kerning)) return 0;
    return fromFontUnits(kerning.x);
}

bool FontFile::draw(unsigned glyph, float pixels, float outline, Coverage& coverage) const {
    // At 72 dots per inch a point is a pixel; the width of 0 stands for the same size as the
    // height.
    if (FT_Set_Char_Size(face, 0, toFixed(pixels), 72, 72)) return false;
    // Unhinted, so that a text keeps its proportions at every size.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return false;
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE || face->glyph->outline.n_points == 0) return false;
    GlyphCopy line = outline > 0 ? stroke(face->glyph, outline) : nullptr;

    FT_BBox box;
    // The control box is quick to get and never smaller than the shape. The stroke reaches further
    // out than the glyph, so it sets the size when there is one.
    FT_Outline_Get_CBox(line ? &outlineOf(line) : &face->glyph->outline, &box);
    // One empty pixel all around lets the edges stay smooth when the picture is scaled or turned.
    coverage.left = static_cast<int>(std::floor(static_cast<float>(box.xMin) / 64)) - 1;
    // For a box from 10 to 400 across and -64 to 640 upwards, in 64ths, left is -1, top 11, width
    // 7 + 1 + 1 = 9 and height 11 + 1 + 1 = 13.
    coverage.top = static_cast<int>(std::ceil(static_cast<float>(box.yMax) / 64)) + 1;
    coverage.width = static_cast<int>(std::ceil(static_cast<float>(box.xMax) / 64)) + 1 - coverage.left;
    coverage.height = coverage.top - static_cast<int>(std::floor(static_cast<float>(box.yMin) / 64)) + 1;
    if (coverage.width > kLargestSide || coverage.height > kLargestSide) return false;
    coverage.pairs.assign(static_cast<std::size_t>(coverage.width * coverage.height * 2), 0);

    if (line) fill(outlineOf(line), coverage, 0);
    fill(face->glyph->outline, coverage, 1);
    // The stroke is a band along the edge, so a thick letter would be hollow in the first channel
    // without its own coverage there.
    if (line) {
        for (std::size_t i = 0; i < coverage.pairs.size(); i += 2) {
            coverage.pairs[i] = std::max(coverage.pairs[i], coverage.pairs[i + 1]);
        }
    }
    return true;
}
