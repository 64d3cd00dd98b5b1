/*
 * Shares fonts by path, offset and content scale, and builds each from a text file read line by
 * line. get() looks in a table of plain pointers, and the destructor takes the font out of it
 * again. init() sets the scale first, because readLine() and readGlyph() turn pixels into design
 * units with it. One line that cannot be read fails the whole font, and so does a file that gives
 * no picture or no height.
 */
#include "engine/text/BitmapFont.h"

#include "engine/app/Missing.h"
#include "engine/files/Files.h"
#include "engine/render/TextureCache.h"
#include "engine/scene/Director.h"

#include <sstream>
#include <tuple>

namespace {

// The path, the offset and the content scale.
using Key = std::tuple<std::string, float, float, float>;

// Those in use; the labels own them.
std::map<Key, BitmapFont*>& fonts() {
    // Allocated and not freed, so that a font which dies late in the process still finds the
    // table.
    static std::map<Key, BitmapFont*>& fonts = *new std::map<Key, BitmapFont*>;
    return fonts;
}

}

BitmapFont* BitmapFont::get(const std::string& file, const Vec2& imageOffset) {
    const float contentScale = Director::sharedInstance()->getContentScale();
    const Key key(Files::fullPath(file), imageOffset.x, imageOffset.y, contentScale);
    if (auto found = fonts().find(key); found != fonts().end()) return found->second;
    BitmapFont* font = make<BitmapFont>(file, imageOffset);
    if (font) {
        fonts()[key] = font;
    } else {
        reportMissing("font", file);
    }
    return font;
}

BitmapFont::~BitmapFont() {
    // Searches for the pointer, since the font does not keep its key; a font whose init() failed
    // has no entry, and nothing is erased.
    std::erase_if(fonts(), [this](const auto& entry) { return entry.second == this; });
}

bool BitmapFont::init(const std::string& file, const Vec2& imageOffset) {
    scale = 1 / Director::sharedInstance()->getContentScale();
    // Without a slash rfind() gives npos, and npos + 1 wraps to 0, so the folder is empty;
    // "fonts/a.fnt" gives "fonts/".
    const std::string folder = file.substr(0, file.rfind('/') + 1);
    std::istringstream lines(Files::readText(file));
    for (std::string line; std::getline(lines, line);) {
        if (!readLine(line, folder, imageOffset)) return false;
    }
    return texture && lineHeight > 0;
}

bool BitmapFont::readLine(const std::string& line, const std::string& folder, const Vec2& imageOffset) {
    std::istringstream words(line);
    std::string kind;
    if (!(words >> kind)) return true;
    if (kind == "picture") {
        std::string name;
        words >> name;
        texture = TextureCache::add(folder + name);
        return texture;
    }
    if (kind == "line") {
        float height = 0;
        float baselineFromTop = 0;
        words >> height >> baselineFromTop;
        lineHeight = height * scale;
        // Turned from counting down to counting up: a height of 40 with the baseline 30 from the
        // top leaves 10 pixels, or 5 units at a content scale of 2.
        baseline = (height - baselineFromTop) * scale;
        return !words.fail();
    }
    if (kind == "glyph") return readGlyph(words, imageOffset);
    if (kind == "kerning") {
        std::uint32_t left = 0;
        std::uint32_t right = 0;
        float distance = 0;
        words >> left >> right >> distance;
        kernings[{left, right}] = distance * scale;
        return !words.fail();
    }
    return false;
}

// Glyphs come after the picture and the line that they belong to.
bool BitmapFont::readGlyph(std::istream& numbers, const Vec2& imageOffset) {
    std::uint32_t character = 0;
    Rect cut;
    Vec2 offset;
    float advance = 0;
    numbers >> character >> cut.origin.x >> cut.origin.y >> cut.size.width >> cut.size.height >> offset.x >> offset.y >>
        advance;
    if (numbers.fail() || !texture || lineHeight <= 0 || cut.size.width < 0 || cut.size.height < 0) return false;

    cut.origin += imageOffset;
    const Size picture(static_cast<float>(texture->getPixelWidth()), static_cast<float>(texture->getPixelHeight()));
    const Rect whole(Vec2(), picture);
    // Both corners have to lie in the picture, which keeps the fractions below between 0 and 1.
    if (!whole.contains(cut.origin) || !whole.contains(cut.origin + Vec2(cut.size))) return false;

    Glyph& glyph = glyphs[character];
    glyph.advance = advance * scale;
    // The lower edge, counted up from the baseline: at scale 1, with a line height of 40, a
    // baseline of 10, a top of 5 and a glyph 20 high, it is 40 - 10 - 25 = 5.
    glyph.ink = Rect(offset.x * scale, lineHeight - baseline - (offset.y + cut.size.height) * scale,
                     cut.size.width * scale, cut.size.height * scale);
    glyph.picture.texture = texture;
    glyph.picture.part = Rect(cut.origin.x / picture.width, cut.origin.y / picture.height,
                              cut.size.width / picture.width, cut.size.height / picture.height);
    glyph.picture.place = glyph.ink;
    return true;
}

const Font::Glyph* BitmapFont::find(char32_t character) {
    auto found = glyphs.find(character);
    return found == glyphs.end() ? nullptr : &found->second;
}

float BitmapFont::getKerning(char32_t left, char32_t right) {
    auto found = kernings.find({left, right});
    return found == kernings.end() ? 0 : found->second;
}
