#pragma once

#include "puzzle/model/board/TilePos.h"

// Turns directions, steps and vectors between the frames of the four gravities. In a tile's frame, down is the way
// its elements fall.
class TileConvert {
public:
    // The neighbour in a direction as seen under a gravity; the cell itself under what is no gravity.
    static TilePos transformTilePos(TileGravity gravity, TileDirection direction, TilePos pos);
    // The direction on the board of one that is seen under a gravity.
    static TileDirection transformDirection(TileGravity gravity, TileDirection direction);
    // Down for what is no direction.
    static TileDirection reverseDirection(TileDirection direction);
    static ExchangeDirection reverseDirection(ExchangeDirection direction);
    static bool isStraightDirection(TileDirection direction);
    // The side of its tile through which a swap takes an element. Not for ExchangeDirection::None.
    static TileDirection getSide(ExchangeDirection direction);
    // The way from one cell to another, by the signs of the offset alone. Down for the same cell.
    static TileDirection getDirection(TilePos from, TilePos to);
    static Vec2 transformGravityVector(TileGravity from, TileGravity to, Vec2 vector);
};
