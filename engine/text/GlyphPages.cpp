/*
 * Packs glyphs into square pages, in rows that fill from the left and stack from the top. add()
 * writes only into the image in memory and notes the touched rows; upload() sends them, so it has
 * to run before the new glyphs are drawn. When no page has room add() returns null, and it is left
 * to the caller to use addPage() or clear(). clear() raises the generation, which tells that
 * earlier parts no longer hold.
 */
#include "engine/text/GlyphPages.h"

#include "engine/base/RefPtr.h"
#include "engine/render/Image.h"
#include "engine/render/Texture.h"

#include <algorithm>
#include <vector>

namespace {

constexpr int kSide = 1024;
constexpr int kBytesPerPixel = 2;
// A glyph goes into a row that is higher by at most this share of its own height, so that little room is lost.
constexpr float kSpareHeight = 0.25f;

// A strip across the whole page; the next glyph begins at `used`, counted from the left.
struct Row {
    int top = 0;
    int height = 0;
    int used = 0;
};

struct Page {
    RefPtr<Texture> texture;
    // Kept beside the texture, since later glyphs are written into its pixels.
    RefPtr<Image> image;
    std::vector<Row> rows;
    int usedHeight = 0;
    // Not yet sent.
    int dirtyTop = kSide;
    // A top of kSide and a bottom of 0 mean that nothing waits; the first copy then sets both
    // through min and max.
    int dirtyBottom = 0;

    // The result points into `rows` and holds only until another row is added.
    Row* findRow(int width, int height);
    void copy(const FontFile::Coverage& coverage, int left, int top);
    void upload();
};

// Never freed, since fonts may outlive everything else.
std::vector<Page>& pages() {
    static std::vector<Page>& pages = *new std::vector<Page>;
    return pages;
}

unsigned generation = 1;

Row* Page::findRow(int width, int height) {
    // A glyph 20 high may go into rows from 20 to 25 high; it leaves a row of 26 to higher glyphs.
    const int highest = height + static_cast<int>(static_cast<float>(height) * kSpareHeight);
    for (Row& row : rows) {
        if (row.height >= height && row.height <= highest && row.used + width <= kSide) return &row;
    }
    // A new row is exactly as high as the glyph that opens it.
    if (usedHeight + height > kSide || width > kSide) return nullptr;
    rows.push_back({usedHeight, height, 0});
    usedHeight += height;
    return &rows.back();
}

void Page::copy(const FontFile::Coverage& coverage, int left, int top) {
    const int rowSize = coverage.width * kBytesPerPixel;
    for (int y = 0; y < coverage.height; y++) {
        const std::uint8_t* from = coverage.pairs.data() + y * rowSize;
        std::copy(from, from + rowSize, image->getPixels().data() + ((top + y) * kSide + left) * kBytesPerPixel);
    }
    dirtyTop = std::min(dirtyTop, top);
    dirtyBottom = std::max(dirtyBottom, top + coverage.height);
}

void Page::upload() {
    if (dirtyTop >= dirtyBottom) return;
    texture->updateRows(dirtyTop, dirtyBottom - dirtyTop);
    dirtyTop = kSide;
    dirtyBottom = 0;
}

}

Texture* GlyphPages::add(const FontFile::Coverage& coverage, Rect& part) {
    for (Page& page : pages()) {
        Row* row = page.findRow(coverage.width, coverage.height);
        if (!row) continue;
        page.copy(coverage, row->used, row->top);
        part = Rect(static_cast<float>(row->used), static_cast<float>(row->top), static_cast<float>(coverage.width),
                    static_cast<float>(coverage.height));
        part = Rect(part.origin / kSide, part.size / kSide);
        // Moved on last, because the copy and the part both need the old value.
        row->used += coverage.width;
        return page.texture;
    }
    return nullptr;
}

void GlyphPages::addPage() {
    Page page;
    page.image = Image::create();
    // The vector begins with zeros, so the gaps between glyphs stay empty.
    page.image->initWithPixels(kSide, kSide, std::vector<std::uint8_t>(kSide * kSide * kBytesPerPixel));
    page.texture = Texture::create(page.image);
    pages().push_back(std::move(page));
}

void GlyphPages::clear() {
    // Quads of the running frame may still draw from these pages, so what waits is sent before
    // they are let go.
    upload();
    for (const Page& page : pages()) {
        // Hands a reference to the autorelease pool, which keeps the texture alive after its page
        // is gone.
        page.texture->retain();
        page.texture->autorelease();
    }
    pages().clear();
    generation++;
}

void GlyphPages::upload() {
    for (Page& page : pages()) page.upload();
}

unsigned GlyphPages::getGeneration() { return generation; }
int GlyphPages::getCount() { return static_cast<int>(pages().size()); }
