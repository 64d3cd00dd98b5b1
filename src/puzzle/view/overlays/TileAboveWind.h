#pragma once

#include "puzzle/view/tiles/TileView.h"

// Shows which way elements fall on a tile.
class TileAboveWind : public TileView {
public:
    static TileAboveWind* create(TileData* tile) { return make<TileAboveWind>(tile); }

    // One gust across the tile.
    void runWindAction();
};
