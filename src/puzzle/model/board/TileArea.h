#pragma once

#include "puzzle/model/board/TilePos.h"

#include <algorithm>

// A rectangle of cells with both corners included. A range-for walks it row by row, from left to right.
struct TileArea {
    TilePos first;
    TilePos last;

    class Iterator {
    public:
        constexpr Iterator(TilePos pos, int firstCol, int lastCol) : pos(pos), firstCol(firstCol), lastCol(lastCol) {}

        constexpr TilePos operator*() const { return pos; }
        constexpr bool operator==(const Iterator& other) const { return pos == other.pos; }
        constexpr Iterator& operator++() {
            pos = pos.col < lastCol ? TilePos{pos.row, pos.col + 1} : TilePos{pos.row + 1, firstCol};
            return *this;
        }

    private:
        TilePos pos;
        int firstCol;
        int lastCol;
    };

    static constexpr TileArea sized(TilePos topLeft, int width, int height) {
        return {topLeft, topLeft + TilePos{height - 1, width - 1}};
    }
    // From any two opposite corners.
    static constexpr TileArea between(TilePos a, TilePos b) { return TileArea{a, a}.including(b); }
    // The square of all cells that are at most `reach` rows and columns away.
    static constexpr TileArea around(TilePos centre, int reach) {
        return {centre - TilePos{reach, reach}, centre + TilePos{reach, reach}};
    }

    constexpr bool operator==(const TileArea&) const = default;
    constexpr int width() const { return last.col - first.col + 1; }
    constexpr int height() const { return last.row - first.row + 1; }
    constexpr bool isEmpty() const { return width() < 1 || height() < 1; }
    constexpr bool contains(TilePos pos) const {
        return pos.row >= first.row && pos.row <= last.row && pos.col >= first.col && pos.col <= last.col;
    }

    // The part that lies in another area, and the smallest area that holds one more cell.
    constexpr TileArea within(TileArea other) const {
        return {{std::max(first.row, other.first.row), std::max(first.col, other.first.col)},
                {std::min(last.row, other.last.row), std::min(last.col, other.last.col)}};
    }
    constexpr TileArea including(TilePos pos) const {
        return {{std::min(first.row, pos.row), std::min(first.col, pos.col)},
                {std::max(last.row, pos.row), std::max(last.col, pos.col)}};
    }

    constexpr Iterator begin() const { return isEmpty() ? end() : Iterator(first, first.col, last.col); }
    constexpr Iterator end() const { return {{last.row + 1, first.col}, first.col, last.col}; }
};
