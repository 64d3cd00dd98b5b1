#pragma once

#include "engine/base/Geometry.h"

class TilePage;

// The side of a tile, in design units.
float tileSide();
// A page's tiles with the border around them; no size without a page.
Size getPageContentSize(const TilePage* page);
// Pages are shown smaller in a window that is not much wider than high.
float getPageScale(const Size& window);
