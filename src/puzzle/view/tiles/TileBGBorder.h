#pragma once

#include "engine/scene/Node.h"
#include "puzzle/view/tiles/Surrounding.h"

class TilePageCfg;

// The pieces of the board's frame that lie in one empty cell.
class TileBGBorder : public Node {
public:
    // Null for a cell that touches no tile.
    static TileBGBorder* create(const TilePageCfg* page, TilePos pos) { return make<TileBGBorder>(page, pos); }
    using Node::init;
    bool init(const TilePageCfg* page, TilePos pos);

private:
    Vec2 positionOf(Quarter corner) const;
    void createBorderCorner(Quarter corner);
    void createBorderBar(const struct BorderSide& side);
    // By how many times its thickness a bar ends before that corner.
    int gapAt(Quarter corner) const;

    Surrounding tiles;
};
