/*
 * Keeps one shared font per path, size and outline width, measures glyphs in design units, and
 * draws their pictures into shared pages on demand. Measures are stored at a character's first
 * lookup and stay; a picture is drawn again once the generation stored with its glyph differs from
 * that of the pages. The pages serve all fonts, so a new screen scale, or a lack of room met by
 * one font, can make the pictures of the others stale.
 */
#include "engine/text/OutlineFont.h"

#include "engine/app/Missing.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "engine/text/Characters.h"
#include "engine/text/GlyphPages.h"

#include <algorithm>
#include <map>
#include <tuple>

namespace {

// Larger letters are drawn at this size and stretched.
constexpr float kLargestPixels = 320;

struct Fonts {
    std::unordered_map<std::string, RefPtr<FontFile>> files;
    std::map<std::tuple<std::string, float, float>, RefPtr<OutlineFont>> sizes;
};

// Never freed, since labels may outlive everything else.
Fonts& fonts() {
    static Fonts& fonts = *new Fonts;
    return fonts;
}

// A count of 1 is the map's own reference: nobody else holds the entry. Entries must not be null
// here.
template <class Map> void dropUnused(Map& map) {
    std::erase_if(map, [](const auto& entry) { return entry.second->getReferenceCount() == 1; });
}

// What the screen shows of a design unit.
float pixelsPerUnit() {
    const Director& director = *Director::sharedInstance();
    return director.getView() ? director.getView()->getScaleX() : director.getContentScale();
}

// The pages hold glyphs as large as the screen shows them, and begin anew when that changes.
unsigned pageGeneration() {
    static float drawnFor = 0;
    const float scale = pixelsPerUnit();
    if (scale != drawnFor) GlyphPages::clear();
    drawnFor = scale;
    return GlyphPages::getGeneration();
}

}

OutlineFont* OutlineFont::get(const TTFConfig& config) {
    // Put as a negation so that NaN is refused along with 0 and negative sizes.
    if (!(config.fontSize > 0)) return nullptr;
    const std::string path = Files::fullPath(config.fontFilePath);
    const float outline = std::max(0.0f, config.outlineSize);
    // The subscript adds an empty entry for a new key, which is filled below or taken out again on
    // failure.
    RefPtr<OutlineFont>& font = fonts().sizes[{path, config.fontSize, outline}];
    if (font) return font;

    RefPtr<FontFile>& file = fonts().files[path];
    if (!file) file = FontFile::create(path);
    if (!file) {
        reportMissing("font", config.fontFilePath);
        // No null may stay in either map, since makeRoom reads through the entries. The references
        // file and font end with these two calls.
        fonts().files.erase(path);
        fonts().sizes.erase({path, config.fontSize, outline});
        return nullptr;
    }
    font = makeRef<OutlineFont>(file, config.fontSize, outline);
    return font;
}

// The file's measures are shares of the size, the descender negative: 0.8 and -0.2 at size 20 give
// a line height of 20 and a baseline 4 above the line's bottom.
OutlineFont::OutlineFont(FontFile* file, float size, float outline) : file(file), size(size), outline(outline) {
    lineHeight = (file->getAscender() - file->getDescender()) * size;
    baseline = -file->getDescender() * size;
}

// Layouts keep pointers to these glyphs, which holds because an unordered_map leaves its elements
// in place as it grows.
OutlineFont::OutlineGlyph& OutlineFont::glyphOf(char32_t character) {
    auto [entry, isNew] = glyphs.try_emplace(character);
    OutlineGlyph& glyph = entry->second;
    if (!isNew) return glyph;
    glyph.index = file->findGlyph(character);
    // Not every font has each of the many kinds of space.
    if (!glyph.index && isBlank(character)) glyph.index = file->findGlyph(' ');
    FontFile::Measure measure = file->measure(glyph.index);
    glyph.advance = measure.advance * size;
    glyph.ink = Rect(measure.ink.origin * size, measure.ink.size * size);
    return glyph;
}

const Font::Glyph* OutlineFont::find(char32_t character) {
    return isInvisible(character) ? nullptr : &glyphOf(character);
}

// Only the left character is checked, as fillLine asks just for a right one that has a glyph.
float OutlineFont::getKerning(char32_t left, char32_t right) {
    return isInvisible(left) ? 0 : file->getKerning(glyphOf(left).index, glyphOf(right).index) * size;
}

const Font::Picture& OutlineFont::draw(const Glyph& glyph) {
    // All glyphs of this font are its own.
    auto& own = static_cast<OutlineGlyph&>(const_cast<Glyph&>(glyph));
    if (own.generation != pageGeneration()) drawIntoPage(own);
    return own.picture;
}

void OutlineFont::drawIntoPage(OutlineGlyph& glyph) {
    static FontFile::Coverage coverage;
    // At size 200 and 2 pixels per unit the scale is 320 / 200 = 1.6, not 2. Dividing the place by
    // the same scale below keeps the letter's size in design units.
    const float scale = std::min(pixelsPerUnit(), kLargestPixels / size);
    Picture& picture = glyph.picture;
    picture = {};
    if (file->draw(glyph.index, size * scale, outline * scale, coverage)) {
        picture.texture = GlyphPages::add(coverage, picture.part);
        // No texture is taken as no room; the coverage is still at hand for a second try.
        if (!picture.texture) {
            makeRoom();
            picture.texture = GlyphPages::add(coverage, picture.part);
        }
        picture.place = Rect(static_cast<float>(coverage.left), static_cast<float>(coverage.top - coverage.height),
                             static_cast<float>(coverage.width), static_cast<float>(coverage.height));
        picture.place = Rect(picture.place.origin / scale, picture.place.size / scale);
    }
    // Read last, since makeRoom may have begun new pages. A glyph without ink is marked too, so it
    // is not tried again on every call.
    glyph.generation = GlyphPages::getGeneration();
}

// Once at least half of the pages belongs to fonts that no label uses any more, the others move to new ones.
void OutlineFont::makeRoom() {
    float unused = 0;
    for (const auto& [key, font] : fonts().sizes) {
        if (font->getReferenceCount() == 1) unused += font->getPagesTaken();
    }
    // Parts are measured in fractions of a page, so areas compare with the page count: of 4 pages,
    // 2 unused are enough, 1.5 are not.
    if (unused > 0 && unused * 2 >= static_cast<float>(GlyphPages::getCount())) {
        // Sizes go first, because each font holds a reference to its file. The font being drawn
        // must be held by its user, or it would be dropped here.
        dropUnused(fonts().sizes);
        dropUnused(fonts().files);
        GlyphPages::clear();
    }
    GlyphPages::addPage();
}

float OutlineFont::getPagesTaken() const {
    float area = 0;
    for (const auto& [character, glyph] : glyphs) {
        const Size& part = glyph.picture.part.size;
        // Parts of an older generation lie on pages that are gone.
        if (glyph.generation == GlyphPages::getGeneration()) area += part.width * part.height;
    }
    return area;
}

// Asking may itself clear the pages, when the screen scale has changed since the last time.
unsigned OutlineFont::getPictureGeneration() const { return pageGeneration(); }
