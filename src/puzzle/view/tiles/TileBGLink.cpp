/*
 * Shows the piece of ribbon on a tile, and its light. The piece follows from the sides on which
 * the previous and the next tile lie, and is found in kPieces by the sum of those sides.
 * reloadRibbon() has to come first: it makes the ribbon sprite and the light's frame name, from
 * which showLight() takes picture, anchor and position.
 */
#include "puzzle/view/tiles/TileBGLink.h"

#include "engine/actions/Actions.h"
#include "puzzle/view/BoardTimes.h"

namespace {
using enum TileDirection;

struct Piece {
    // The sides on which the ribbon goes on, as a sum.
    int sides;
    const char* name;
    // An end lies against its side.
    Vec2 anchor{0.5f, 0.5f};
};

constexpr int sum(auto... sides) { return (static_cast<int>(sides) + ...); }

constexpr Piece kPieces[] = {
    {sum(Left, Right), "Splice/RibbonHorizontal"},        {sum(Up, Down), "Splice/RibbonVertical"},
    {sum(Right, Down), "Splice/RibbonCorner_LT"},         {sum(Right, Up), "Splice/RibbonCorner_LB"},
    {sum(Left, Down), "Splice/RibbonCorner_RT"},          {sum(Left, Up), "Splice/RibbonCorner_RB"},
    {sum(Right), "Splice/RibbonHorizontal_2", {1, 0.5f}}, {sum(Left), "Splice/RibbonHorizontal_1", {0, 0.5f}},
    {sum(Down), "Splice/RibbonVertical_1", {0.5f, 0}},    {sum(Up), "Splice/RibbonVertical_2", {0.5f, 1}},
};

const Piece* pieceOf(TilePos pos, std::optional<TilePos> previous, std::optional<TilePos> next) {
    // Equal means that both are missing or are the same cell, and neither case has a piece.
    if (previous == next || (next && !pos.isNearBy(*next))) return nullptr;
    int sides = 0;
    for (TileDirection side : kTileSides) {
        // A missing neighbour equals no cell, so an end gets a single side. Previous above and
        // next to the right give Up + Right, so Splice/RibbonCorner_LB.
        if (pos.step(side) == previous || pos.step(side) == next) sides += sum(side);
    }
    const Piece* piece = std::ranges::find(kPieces, sides, &Piece::sides);
    return piece == std::end(kPieces) ? nullptr : piece;
}
}

void TileBGLink::reloadRibbon(std::optional<TilePos> previous) {
    const Piece* piece = pieceOf(getTilePos(), previous, getNextLinkTilePos());
    if (!piece) {
        setVisibleIfAny(ribbonSprite, false);
        return hideLight();
    }
    showSprite(ribbonSprite, this, piece->name + std::string(".png"), {});
    // Undoes the fade of runHideAction(), which leaves the sprite in place.
    ribbonSprite->setOpacity(255);
    ribbonSprite->setAnchorPoint(piece->anchor);
    // Width serves for both axes of the square tile: anchor {1, 0.5} lands on the middle of its
    // right side.
    ribbonSprite->setPosition(piece->anchor * getContentSize().width);
    lightFrameName = piece->name + std::string("_Light.png");
    if (lightSprite && lightSprite->isVisible()) showLight();
}

void TileBGLink::showLight() {
    if (!ribbonSprite) return;
    showSprite(lightSprite, this, lightFrameName, {});
    lightSprite->setAnchorPoint(ribbonSprite->getAnchorPoint());
    lightSprite->setPosition(ribbonSprite->getPosition());
}

void TileBGLink::runHideAction(bool fast) {
    for (Sprite* sprite : {ribbonSprite.get(), lightSprite.get()}) {
        if (sprite) sprite->runAction(fadeOut(kRingMoveTime * (fast ? 0.4f : 0.95f)));
    }
}
