#pragma once

#include "puzzle/model/search/RepairIgnoreList.h"

class TileData;
class TilePage;

// The neighbour in a direction of the board, if the gravities of both tiles let an element fall from there into this
// one and no wall stands between them.
TileData* getFeedingTile(const TilePage& page, const TileData& tile, TileDirection from);

// Whether an element can ever reach the tile: from an entry tile or from where one stands that may fall, on a way that
// avoids the listed tiles. The search adds those that it passes.
bool isTileCanBeRepaired(const TilePage& page, const TileData* tile, RepairIgnoreList& passed);
