#pragma once

#include "engine/base/Geometry.h"
#include "puzzle/model/board/TileArea.h"

#include <bitset>

// One quarter of a tile, by the diagonal neighbour that it touches.
struct Quarter {
    TilePos diagonal;

    constexpr TilePos vertical() const { return {diagonal.row, 0}; }
    constexpr TilePos horizontal() const { return {0, diagonal.col}; }
    // Its place in `kTileQuarters`.
    constexpr int index() const { return (diagonal.row > 0 ? 2 : 0) + (diagonal.col > 0 ? 1 : 0); }
    // With this anchor, a picture at the tile's middle covers the quarter.
    constexpr Vec2 anchor() const { return {diagonal.col < 0 ? 1.0f : 0, diagonal.row > 0 ? 1.0f : 0}; }
};
inline constexpr Quarter kTileQuarters[] = {{{-1, -1}}, {{-1, 1}}, {{1, -1}}, {{1, 1}}};

// Which of the eight cells around one are of its kind. Pictures that join their neighbours are chosen by it.
class Surrounding {
public:
    // What lies around a corner of the cell.
    struct Corner {
        bool vertical;
        bool horizontal;
        bool diagonal;

        bool isInner() const { return vertical && horizontal && !diagonal; }
    };

    // All alone.
    Surrounding() = default;
    template <class Test> Surrounding(TilePos pos, Test isAlike) {
        for (TilePos offset : TileArea::around({}, 1))
            cells[bitOf(offset)] = offset != TilePos() && isAlike(pos + offset);
    }

    bool isEmpty() const { return cells.none(); }
    bool has(TilePos offset) const { return cells[bitOf(offset)]; }
    Corner at(Quarter quarter) const {
        return {has(quarter.vertical()), has(quarter.horizontal()), has(quarter.diagonal)};
    }

private:
    static std::size_t bitOf(TilePos offset) { return 3 * (offset.row + 1) + offset.col + 1; }

    std::bitset<9> cells;
};
