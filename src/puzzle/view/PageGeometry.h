#pragma once

#include "engine/base/Geometry.h"
#include "puzzle/model/board/TilePos.h"

class TilePage;

// An offset of cells in tiles, with y upwards as on the screen.
constexpr Vec2 screenOffset(TilePos offset) {
    return {static_cast<float>(offset.col), static_cast<float>(-offset.row)};
}

// The side of a tile, in design units.
float tileSide();
// A page's tiles with the border around them; no size without a page.
Size getPageContentSize(const TilePage* page);
// Pages are shown smaller in a window that is not much wider than high.
float getPageScale(const Size& window);
