#pragma once

#include "engine/base/Geometry.h"
#include "puzzle/model/board/TilePos.h"

#include <optional>

class Node;
class TileCover;

// Which piece of a conveyor belt lies on a tile, how it is turned, and how its two arrows run.
class ConveyorLook {
public:
    // An arrow takes so many seconds across a tile.
    static constexpr float kConveyorArrowTime = 2;

    enum class Piece { Entry, Straight, RightTurn, LeftTurn, Exit };

    // `previous` is the neighbour that feeds the tile.
    ConveyorLook(const TileCover& belt, TilePos pos, std::optional<TilePos> previous);

    Piece getPiece() const { return piece; }
    float getRotation() const { return rotation; }
    const char* getFrameName() const;
    // Turned like the piece, and anchored in its middle.
    Node* createArrows(const Size& size) const;

private:
    Piece piece;
    float rotation;
};
