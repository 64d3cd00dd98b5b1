/*
 * Packs pictures into one larger picture and records where each one went. The constructor does the
 * work in a fixed order: it finds the part of each picture to keep, chooses the positions and from
 * them the size of the sheet, makes its pixels and copies the pictures in. Packing sorts the
 * pieces, so they may come back in another order than they were given.
 */
#include "sample/kit/Sheet.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int kGap = 2;
// Pictures of different heights leave a part of their row empty.
constexpr float kLoss = 1.15f;

bool isClear(const Bitmap& bitmap, int x, int y) {
    return bitmap.bytes[(static_cast<std::size_t>(y) * bitmap.width + x) * 4 + 3] == 0;
}

Rect trimmed(const Bitmap& bitmap) {
    int left = bitmap.width;
    int top = bitmap.height;
    int right = 0;
    int bottom = 0;
    for (int y = 0; y < bitmap.height; ++y) {
        for (int x = 0; x < bitmap.width; ++x) {
            if (isClear(bitmap, x, y)) continue;
            left = std::min(left, x);
            top = std::min(top, y);
            right = std::max(right, x + 1);
            bottom = std::max(bottom, y + 1);
        }
    }
    // No pixel was found, so right is still 0. One pixel is kept, which gives the piece a size
    // above zero.
    if (right <= left) return Rect(0, 0, 1, 1);
    return Rect(static_cast<float>(left), static_cast<float>(top), static_cast<float>(right - left),
                static_cast<float>(bottom - top));
}

}

Sheet::Sheet(std::vector<SheetPiece> newPieces, bool trimming) : pieces(std::move(newPieces)) {
    for (SheetPiece& piece : pieces) {
        const Size whole(static_cast<float>(piece.bitmap.width), static_cast<float>(piece.bitmap.height));
        piece.kept = trimming ? trimmed(piece.bitmap) : Rect(Vec2(), whole);
    }
    place();
    // Needs the size that place has set. The new bytes are zero, so what no picture covers stays
    // clear.
    bitmap.bytes.resize(static_cast<std::size_t>(bitmap.width) * bitmap.height * 4);
    for (const SheetPiece& piece : pieces) copy(piece);
}

// In rows, the highest pictures first.
void Sheet::place() {
    std::stable_sort(pieces.begin(), pieces.end(),
                     [](const SheetPiece& a, const SheetPiece& b) { return a.kept.size.height > b.kept.size.height; });
    float area = 0;
    float widest = 0;
    for (const SheetPiece& piece : pieces) {
        area += (piece.kept.size.width + kGap) * (piece.kept.size.height + kGap);
        widest = std::max(widest, piece.kept.size.width);
    }
    // About square, but at least as wide as the widest picture with a gap on both sides, so that
    // each one fits into a row. Two pictures of 10 by 10 take 288 with their gaps; times 1.15, the
    // root rounds up to 19. The second would need 26, so it starts a row at y 14, and the sheet
    // becomes 26 high.
    const float width = std::max(widest + 2 * kGap, std::ceil(std::sqrt(area * kLoss)));
    Vec2 next(kGap, kGap);
    float rowHeight = 0;
    for (SheetPiece& piece : pieces) {
        if (next.x + piece.kept.size.width + kGap > width) {
            next = Vec2(kGap, next.y + rowHeight + kGap);
            rowHeight = 0;
        }
        piece.place = next;
        next.x += piece.kept.size.width + kGap;
        rowHeight = std::max(rowHeight, piece.kept.size.height);
    }
    bitmap.width = static_cast<int>(width);
    bitmap.height = static_cast<int>(next.y + rowHeight + kGap);
}

void Sheet::copy(const SheetPiece& piece) {
    const auto fromX = static_cast<std::size_t>(piece.kept.minX());
    const auto fromY = static_cast<std::size_t>(piece.kept.minY());
    const auto toX = static_cast<std::size_t>(piece.place.x);
    const auto toY = static_cast<std::size_t>(piece.place.y);
    const auto rows = static_cast<std::size_t>(piece.kept.size.height);
    const auto rowBytes = static_cast<std::size_t>(piece.kept.size.width) * 4;
    for (std::size_t row = 0; row < rows; ++row) {
        std::copy_n(piece.bitmap.bytes.begin() + ((fromY + row) * piece.bitmap.width + fromX) * 4, rowBytes,
                    bitmap.bytes.begin() + ((toY + row) * bitmap.width + toX) * 4);
    }
}
