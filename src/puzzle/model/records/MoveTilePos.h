#pragma once

#include "puzzle/model/board/TilePos.h"

// A cell that an element is heading for, with its point on the screen and how far the element has come.
struct MoveTilePos : TilePos {
    MoveTilePos(TilePos cell, Vec2 position) : TilePos(cell), position(position) {}

    bool isMoveDone() const { return isMoveXDone && isMoveYDone; }

    Vec2 position;
    bool isMoveXDone = false;
    bool isMoveYDone = false;
};
