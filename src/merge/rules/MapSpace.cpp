/*
 * Carries points from a land or another node into the map container's space by way of world space,
 * so that places on different lands can be compared.
 */
#include "merge/rules/MapSpace.h"

#include "merge/model/tiles/MergeTile.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/land/MergeTilePageLayer.h"

Vec2 toMapSpace(const MergeMapLayer* map, const Node* space, const Vec2& point) {
    return map->convertToContainerNodeSpace(space->toWorld(point));
}

std::optional<Vec2> findTileInMap(const MergeMapLayer* map, int landID, int x, int y) {
    const MergeTilePageLayer* page = map->getTilePageLayer(landID);
    if (!page) return std::nullopt;
    // A size of 1 by 1 asks for the middle of a single tile.
    return toMapSpace(map, page, page->getCenterPositionForTilePos(x, y, 1, 1));
}

std::optional<Vec2> findTileInMap(const MergeMapLayer* map, const MergeTile* tile) {
    return tile ? findTileInMap(map, tile->getLandID(), tile->getX(), tile->getY()) : std::nullopt;
}
