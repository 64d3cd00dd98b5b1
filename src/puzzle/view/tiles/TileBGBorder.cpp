/*
 * Draws the frame of the board inside one empty cell, by what lies in the eight cells around it.
 * init() notes which neighbours hold a tile, then looks at the four quarters for a corner piece
 * and at the four sides for a bar. Corners and bars read the same neighbours, so a bar stops short
 * where a corner piece, in this cell or the next, takes over.
 */
#include "puzzle/view/tiles/TileBGBorder.h"

#include "puzzle/model/config/TilePageCfg.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/animation/Figures.h"

// A bar lies inside the cell, and runs from its first corner to its second.
struct BorderSide {
    TilePos neighbour;
    Quarter first;
    Quarter second;
    Vec2 anchor;
    float rotation;
};

namespace {
constexpr Quarter kUpLeft = kTileQuarters[0];
constexpr Quarter kUpRight = kTileQuarters[1];
constexpr Quarter kDownLeft = kTileQuarters[2];
constexpr Quarter kDownRight = kTileQuarters[3];

// The upper bar shows how the numbers fit: turned by 180 about its lower right corner, it runs
// right from the upper left of the cell and hangs down into it.
constexpr BorderSide kSides[] = {
    {{-1, 0}, kUpLeft, kUpRight, {1, 0}, 180},
    {{1, 0}, kDownLeft, kDownRight, {0, 0}, 0},
    {{0, -1}, kDownLeft, kUpLeft, {1, 0}, 90},
    {{0, 1}, kDownRight, kUpRight, {0, 0}, -90},
};
// By quarter.
constexpr float kSmallCornerRotations[] = {180, 270, 90, 0};
constexpr float kConcaveCornerRotations[] = {0, 90, 270, 180};
}

bool TileBGBorder::init(const TilePageCfg* page, TilePos pos) {
    if (!page || !Node::init()) return false;
    tiles = Surrounding(pos, [page](TilePos cell) { return !page->isTileEmpty(cell); });
    if (tiles.isEmpty()) return false;
    setContentSize({tileSide(), tileSide()});
    setOpacityCascading(true);

    for (Quarter corner : kTileQuarters) createBorderCorner(corner);
    for (const BorderSide& side : kSides) {
        if (tiles.has(side.neighbour)) createBorderBar(side);
    }
    return true;
}

Vec2 TileBGBorder::positionOf(Quarter corner) const {
    return middleOf(this) + screenOffset(corner.diagonal) * (tileSide() / 2);
}

// Two where a concave corner lies, one where the diagonal cell is empty and the frame turns around
// the tile, none where the frame goes on straight into the next cell.
int TileBGBorder::gapAt(Quarter corner) const {
    auto [vertical, horizontal, diagonal] = tiles.at(corner);
    if (vertical && horizontal) return 2;
    return (vertical || horizontal) != diagonal ? 1 : 0;
}

void TileBGBorder::createBorderCorner(Quarter corner) {
    auto [vertical, horizontal, diagonal] = tiles.at(corner);
    if (vertical && horizontal) {
        Sprite* concave = addSprite(this, "TileBorder/Corner2.png", positionOf(corner));
        concave->setAnchorPoint({0, 1});
        concave->setRotation(kConcaveCornerRotations[corner.index()]);
    } else if (!vertical && !horizontal && diagonal) {
        addSprite(this, "TileBorder/Corner1.png", positionOf(corner))
            ->setRotation(kSmallCornerRotations[corner.index()]);
    }
}

void TileBGBorder::createBorderBar(const BorderSide& side) {
    // With tiles above and to the left but none at the upper right, the upper bar has gaps 2 + 1,
    // takes BarShort3.png and starts two thicknesses from the left.
    int gaps = gapAt(side.first) + gapAt(side.second);
    Sprite* bar = addSprite(this, gaps ? "TileBorder/BarShort" + numeral(gaps) + ".png" : "TileBorder/BarFull.png", {});
    Vec2 along = screenOffset(side.second.diagonal - side.first.diagonal) / 2;
    bar->setPosition(positionOf(side.first) +
                     along * (static_cast<float>(gapAt(side.first)) * bar->getContentSize().height));
    bar->setAnchorPoint(side.anchor);
    bar->setRotation(side.rotation);
}
