/*
 * Sets up the node that the tile layers share and turns the tile's gravity into points and angles
 * for their pictures.
 */
#include "puzzle/view/tiles/TileView.h"

#include "puzzle/model/board/TileConvert.h"
#include "puzzle/view/PageGeometry.h"

bool TileView::init(TileData* tile) {
    if (!tile || !Node::init()) return false;
    tileData = tile;
    setContentSize({tileSide(), tileSide()});
    setOpacityCascading(true);
    // Comes last, since overrides of reload() read tileData and may need the size for getMiddle().
    reload();
    return true;
}

Vec2 TileView::downstream(float tiles) const {
    TilePos step = TileConvert::transformTilePos(tileData->getTileGravity(), TileDirection::Down, {});
    return getMiddle() + screenOffset(step) * (tiles * tileSide());
}

float TileView::getGravityRotation() const {
    constexpr float kRotations[] = {0, 90, -90, 180};
    return entryOf(kRotations, tileData->getTileGravity(), 0);
}
