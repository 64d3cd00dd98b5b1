#pragma once

#include "puzzle/view/tiles/TileView.h"

// Two arrows that drift off the board, a second apart, where keys leave it.
class TileAboveExit : public TileView {
public:
    static TileAboveExit* create(TileData* tile) { return make<TileAboveExit>(tile); }
    using Node::init;
    bool init(TileData* tile);

private:
    Sprite* addArrow(float start);
};
