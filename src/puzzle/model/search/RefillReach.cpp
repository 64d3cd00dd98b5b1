/*
 * Follows the supply of elements backwards from a tile, depth first, until it meets an element
 * that may fall or an entry tile, or no feeding neighbour is left.
 */
#include "puzzle/model/search/RefillReach.h"

#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/board/TilePage.h"

namespace {

using enum TileDirection;

constexpr TileDirection kSearchOrder[] = {Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight};

}

TileData* getFeedingTile(const TilePage& page, const TileData& tile, TileDirection from) {
    if (!tile.isGravityMoveFrom(from)) return nullptr;
    TileData* neighbour = page.getTileAt(tile.getTilePos().step(from));
    if (!neighbour || !neighbour->isGravityMoveTo(TileConvert::reverseDirection(from))) return nullptr;
    return page.hasWallBetween(tile.getTilePos(), neighbour->getTilePos()) ? nullptr : neighbour;
}

bool isTileCanBeRepaired(const TilePage& page, const TileData* tile, RepairIgnoreList& passed) {
    if (!tile || !page.isTileFallable(tile->getTilePos())) return false;
    const Element* element = page.getElementAt(tile->getTilePos());
    // An element that stands here decides alone: one that cannot fall blocks the way, even if
    // tiles behind it could supply.
    if (element && !element->isEmpty()) return element->isFallable();
    if (tile->isNoSoftWallEnter()) return true;
    for (TileDirection from : kSearchOrder) {
        if (passed.isContain(tile->getTilePos().step(from))) continue;
        const TileData* neighbour = getFeedingTile(page, *tile, from);
        if (!neighbour) continue;
        // Marked before the step, so that the neighbour cannot lead back here.
        passed.addIgnoreTilePos(tile->getTilePos());
        if (isTileCanBeRepaired(page, neighbour, passed)) return true;
    }
    return false;
}
