/*
 * Converts by way of steps: a direction becomes an offset from the origin cell, the offset is
 * turned or negated, and its signs are looked up in a table to get a direction again. All
 * functions are pure and keep no state. The turn of each gravity comes from one helper, so cells,
 * directions and vectors agree.
 */
#include "puzzle/model/board/TileConvert.h"

#include <optional>

namespace {

using enum TileDirection;

// By the signs of a step's row and column.
constexpr TileDirection kDirections[3][3] = {{UpLeft, Up, UpRight}, {Left, Down, Right}, {DownLeft, Down, DownRight}};

// Turns are counted modulo this, which needs the values of RotateAngle to run from 0 for None to 3
// for ThreeQuarters.
constexpr int kQuartersOfATurn = 4;

int signOf(int number) { return (number > 0) - (number < 0); }

// How far a gravity's frame is turned against that of the board.
std::optional<RotateAngle> turnOf(TileGravity gravity) {
    switch (gravity) {
    case TileGravity::Down:
        return RotateAngle::None;
    case TileGravity::Left:
        return RotateAngle::Quarter;
    case TileGravity::Up:
        return RotateAngle::Half;
    case TileGravity::Right:
        return RotateAngle::ThreeQuarters;
    }
    // Reached for a value that is none of the four gravities; the callers then hand back their
    // input unturned.
    return std::nullopt;
}

}

TilePos TileConvert::transformTilePos(TileGravity gravity, TileDirection direction, TilePos pos) {
    std::optional<RotateAngle> turn = turnOf(gravity);
    return turn ? pos + TilePos().step(direction).rotate(*turn) : pos;
}

TileDirection TileConvert::transformDirection(TileGravity gravity, TileDirection direction) {
    TilePos step = transformTilePos(gravity, direction, {});
    // A zero step has no direction, and the table would make it Down, so the input is kept
    // instead.
    return step == TilePos() ? direction : getDirection({}, step);
}

TileDirection TileConvert::reverseDirection(TileDirection direction) {
    return getDirection(TilePos().step(direction), {});
}

ExchangeDirection TileConvert::reverseDirection(ExchangeDirection direction) {
    switch (direction) {
    case ExchangeDirection::Left:
        return ExchangeDirection::Right;
    case ExchangeDirection::Right:
        return ExchangeDirection::Left;
    case ExchangeDirection::Up:
        return ExchangeDirection::Down;
    case ExchangeDirection::Down:
        return ExchangeDirection::Up;
    default:
        return direction;
    }
}

bool TileConvert::isStraightDirection(TileDirection direction) { return TilePos().step(direction).isNearBy({}); }

TileDirection TileConvert::getSide(ExchangeDirection direction) { return getDirection({}, TilePos().step(direction)); }

TileDirection TileConvert::getDirection(TilePos from, TilePos to) {
    // Adding 1 maps the signs -1, 0 and 1 to the indices 0 to 2. From row 2, column 2 to row 5,
    // column 1 the signs are 1 and -1, which picks [2][0], DownLeft.
    return kDirections[signOf(to.row - from.row) + 1][signOf(to.col - from.col) + 1];
}

Vec2 TileConvert::transformGravityVector(TileGravity from, TileGravity to, Vec2 vector) {
    std::optional<RotateAngle> source = turnOf(from);
    std::optional<RotateAngle> target = turnOf(to);
    if (!source || !target) return vector;
    // The added 4 keeps the remainder from going negative: from Left to Down gives (0 - 1 + 4) % 4
    // = 3 turns.
    int quarters = (static_cast<int>(*target) - static_cast<int>(*source) + kQuartersOfATurn) % kQuartersOfATurn;
    for (; quarters > 0; --quarters) vector = {vector.y, -vector.x};
    return vector;
}
