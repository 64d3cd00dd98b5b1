/*
 * Reads tile positions from keys, text and saved fields, and lists the tiles around a rectangle or
 * on a ring. The constructors that read text or saved data first set the three IDs with (0, 0),
 * then fill in x and y. Neighbours are built as new positions with the same IDs, so changing one
 * leaves this position alone.
 */
#include "merge/model/tiles/MergeTilePos.h"

#include "data/config/TextParts.h"
#include "data/saves/SavedFields.h"

#include <cstdlib>

// Undoes getKey while x lies in 0 to 199 and y is not negative: key 1003 gives x = 3, y = 5.
void MergeTilePos::getPos(int key, int& x, int& y) {
    x = key % kMaxMergeTileColNum;
    y = key / kMaxMergeTileColNum;
}

MergeTilePos::MergeTilePos(const MergeTilePos* other) {
    if (other) *this = *other;
}

MergeTilePos::MergeTilePos(int mapID, int landID, int areaID, const std::string& text)
    : MergeTilePos(mapID, landID, areaID, 0, 0) {
    const TextParts parts(text, ",");
    x = parts.intAt(0);
    y = parts.intAt(1);
}

MergeTilePos::MergeTilePos(int mapID, int landID, int areaID, quarn2d::QNDictionary* saved)
    : MergeTilePos(mapID, landID, areaID, 0, 0) {
    initWithDictionary(saved);
}

std::string MergeTilePos::getPosString() const { return std::to_string(x) + "," + std::to_string(y); }

int MergeTilePos::distance(const MergeTilePos* other) const {
    return other ? std::abs(x - other->x) + std::abs(y - other->y) : x + y;
}

void MergeTilePos::set(int newX, int newY) {
    change(x, newX);
    change(y, newY);
}

RefVector<MergeTilePos> MergeTilePos::getTilePosAround(int width, int height, bool corners, bool inner) const {
    RefVector<MergeTilePos> around;
    if (width < 1 || height < 1 || !isValid()) return around;
    const auto add = [&](int column, int row) {
        if (column >= 0 && row >= 0) addTilePosToArray(column, row, around);
    };
    const int right = x + width;
    const int top = y + height;

    // For 2 by 2 at (3, 4), `inner` starts at row 5, so these columns give the upper half of the
    // rectangle as well as row 6 above it. The later loop along row 4 leaves out (3, 4) itself.
    for (int column = x; column < right; ++column) {
        for (int row = inner ? y + 1 : top; row <= top; ++row) add(column, row);
    }
    for (int column = x; column < right; ++column) add(column, y - 1);
    for (int row = y; row < top; ++row) add(x - 1, row);
    for (int column = x + 1; inner && column < right; ++column) add(column, y);
    for (int row = y; row < top; ++row) add(right, row);
    if (corners) {
        add(x - 1, top);
        add(right, top);
        add(x - 1, y - 1);
        add(right, y - 1);
    }
    return around;
}

RefVector<MergeTilePos> MergeTilePos::getTilePosAround(int radius, int maxX, int maxY) const {
    RefVector<MergeTilePos> ring;
    if (radius < 1) return ring;
    const auto addRow = [&](int row) {
        for (int column = std::max(x - radius, 0); column <= std::min(x + radius, maxX); ++column)
            addTilePosToArray(column, row, ring);
    };
    const auto addColumn = [&](int column) {
        // The rows have the corners already, so the columns stop one short at either end: radius 2
        // gives 5 + 5 + 3 + 3 = 16 tiles, none twice.
        for (int row = std::max(y - radius + 1, 0); row <= std::min(y + radius - 1, maxY); ++row)
            addTilePosToArray(column, row, ring);
    };
    if (y + radius <= maxY) addRow(y + radius);
    if (y - radius >= 0) addRow(y - radius);
    if (x - radius >= 0) addColumn(x - radius);
    if (x + radius <= maxX) addColumn(x + radius);
    return ring;
}

void MergeTilePos::addTilePosToArray(int column, int row, RefVector<MergeTilePos>& list) const {
    list.append(makeRef<MergeTilePos>(mapID, landID, areaID, column, row));
}

void MergeTilePos::describe(SavedFields& fields) {
    fields.field("X", x);
    fields.field("Y", y);
}

void MergeTilePos::didRead() {
    // At the limit the key is 100,000 + 200 * 100,000 = 20,100,000, well within an int.
    x = std::clamp(x, -kCoordinateLimit, kCoordinateLimit);
    y = std::clamp(y, -kCoordinateLimit, kCoordinateLimit);
}
