#pragma once

#include "puzzle/view/tiles/TileView.h"

#include <array>
#include <bitset>

// The walls of other tiles around one, clockwise from the edge that runs left from its top left corner: for each corner
// the two edges that lead away from it, and then the wall that the next neighbour turns towards the tile.
using WallSurrounding = std::bitset<12>;

// The walls on a tile's edges, and the joints at its corners.
class TileAboveWall : public TileView {
public:
    static TileAboveWall* create(TileData* tile) { return make<TileAboveWall>(tile); }

    void reloadWalls(WallSurrounding surrounding);

private:
    std::string getEdgeFrameName(TileDirection side) const;
    std::string getJointFrameName(const struct WallCorner& corner, WallSurrounding surrounding) const;
    void showPiece(RefPtr<Sprite>& piece, const std::string& frame, TilePos towards);

    std::array<RefPtr<Sprite>, 4> edgeSprites;
    std::array<RefPtr<Sprite>, 4> cornerSprites;
};
