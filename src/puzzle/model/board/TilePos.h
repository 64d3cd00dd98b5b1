#pragma once

#include "engine/base/Geometry.h"
#include "puzzle/model/kinds/ExchangeDirection.h"
#include "puzzle/model/kinds/RotateAngle.h"
#include "puzzle/model/kinds/TileDirection.h"
#include "puzzle/model/kinds/TileGravity.h"

#include <string>
#include <string_view>

inline constexpr int kMaxTileRowNum = 100;
inline constexpr int kMaxTileColNum = 100;
inline constexpr int kMaxTileRowNumOneScreen = 9;
inline constexpr int kMaxTileColNumOneScreen = 11;

// A cell of a page, or the offset from one cell to another. Rows grow downwards, columns to the right.
struct TilePos {
    int row = 0;
    int col = 0;

    // From "row,column"; what is missing is 0.
    static TilePos parse(std::string_view text);
    std::string getPosString() const;

    // The number under which the maps of the board keep a cell, and the cell of such a number.
    constexpr int getKey() const { return row * kKeysPerRow + col; }
    static constexpr TilePos getPos(int key) { return {key / kKeysPerRow, key % kKeysPerRow}; }

    constexpr bool operator==(const TilePos&) const = default;
    constexpr TilePos operator+(TilePos offset) const { return {row + offset.row, col + offset.col}; }
    constexpr TilePos operator-(TilePos other) const { return {row - other.row, col - other.col}; }
    constexpr TilePos operator*(int factor) const { return {row * factor, col * factor}; }

    // The neighbour in a direction of the board; this cell for what is no direction.
    constexpr TilePos step(TileDirection direction) const;
    constexpr TilePos step(ExchangeDirection direction) const;
    // Whether the cells share a side.
    constexpr bool isNearBy(TilePos other) const;
    // This offset, turned.
    constexpr TilePos rotate(RotateAngle angle) const;

    // The centre of this cell, or of a block that has it at its top left, on a page whose top edge is at `topY`.
    Vec2 getTilePosition(float topY) const { return getTilePosition(1, 1, topY); }
    Vec2 getTilePosition(int width, int height, float topY) const;
    // On the screen, from centre to centre.
    static Vec2 getDistance(TilePos from, TilePos to);
    // On the screen, one step in a direction as seen under a gravity.
    static Vec2 getOneTileDistance(TileGravity gravity, TileDirection direction);

    static constexpr int kKeysPerRow = 2 * kMaxTileColNum;
};

constexpr TilePos TilePos::step(TileDirection direction) const {
    switch (direction) {
    case TileDirection::Down:
        return {row + 1, col};
    case TileDirection::Left:
        return {row, col - 1};
    case TileDirection::DownLeft:
        return {row + 1, col - 1};
    case TileDirection::Right:
        return {row, col + 1};
    case TileDirection::DownRight:
        return {row + 1, col + 1};
    case TileDirection::Up:
        return {row - 1, col};
    case TileDirection::UpLeft:
        return {row - 1, col - 1};
    case TileDirection::UpRight:
        return {row - 1, col + 1};
    }
    return *this;
}

constexpr TilePos TilePos::step(ExchangeDirection direction) const {
    switch (direction) {
    case ExchangeDirection::Left:
        return {row, col - 1};
    case ExchangeDirection::Right:
        return {row, col + 1};
    case ExchangeDirection::Up:
        return {row - 1, col};
    case ExchangeDirection::Down:
        return {row + 1, col};
    default:
        return *this;
    }
}

constexpr bool TilePos::isNearBy(TilePos other) const {
    if (row == other.row) return col == other.col - 1 || col == other.col + 1;
    return col == other.col && (row == other.row - 1 || row == other.row + 1);
}

constexpr TilePos TilePos::rotate(RotateAngle angle) const {
    switch (angle) {
    case RotateAngle::Quarter:
        return {col, -row};
    case RotateAngle::Half:
        return {-row, -col};
    case RotateAngle::ThreeQuarters:
        return {-col, row};
    default:
        return *this;
    }
}
