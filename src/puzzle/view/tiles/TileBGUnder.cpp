/*
 * Draws a statue with the picture and scale of its kind, turned by its direction. The sprite is
 * placed when reload() first finds a statue; later calls switch its visibility and leave the rest,
 * so a position set by resetSpritePositionToCenter() stays.
 */
#include "puzzle/view/tiles/TileBGUnder.h"

#include "puzzle/view/PageGeometry.h"

namespace {
struct Look {
    // Empty where there is no statue, which tells reload() to draw nothing.
    std::string_view frame = {};
    float scale = 1;
};
constexpr std::string_view kRectangle = "TileBG/Statue_Rectangle.png";
constexpr std::string_view kSquare = "TileBG/Statue_Square.png";
// By kind of statue.
constexpr Look kLooks[] = {{kRectangle, 0.3f}, {kRectangle, 0.6f}, {kRectangle, 0.9f},
                           {kSquare, 0.45f},   {kSquare, 0.675f},  {kSquare, 0.9f}};

Look lookOf(const TileUnder* under) {
    bool isStatue = under && under->getTileUnderType() == TileUnderType::Statue;
    return isStatue ? entryOf(kLooks, under->getTileStatueType()) : Look();
}

float rotationOf(TileDirection head) {
    return head == TileDirection::Left    ? -90
           : head == TileDirection::Right ? -270
           : head == TileDirection::Down  ? -180
                                          : 0;
}
}

std::string TileBGUnder::getUnderFrameName() const { return std::string(lookOf(tileData->getTileUnder()).frame); }

float TileBGUnder::getUnderScale() const { return lookOf(tileData->getTileUnder()).scale; }

void TileBGUnder::reload() {
    std::string frame = getUnderFrameName();
    if (frame.empty() || statueSprite) return setVisibleIfAny(statueSprite, !frame.empty());

    const TileUnder* statue = tileData->getTileUnder();
    // Steps from the first tile to the opposite corner; half of them lead to the statue's middle.
    // One row by two columns gives {0, 1}, so the sprite lies half a tile to the right.
    TilePos farCorner{TileUnder::getUnderHeight(statue->getTileStatueType(), statue->getDirection()) - 1,
                      TileUnder::getUnderWidth(statue->getTileStatueType(), statue->getDirection()) - 1};
    statueSprite = addSprite(this, frame, getMiddle() + screenOffset(farCorner) * (tileSide() / 2));
    statueSprite->setScale(getUnderScale());
    statueSprite->setRotation(rotationOf(statue->getDirection()));
}

void TileBGUnder::resetSpritePositionToCenter() {
    if (statueSprite) statueSprite->setPosition(getMiddle());
}
