#include "puzzle/model/board/TilePage.h"

#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/play/Minecart.h"

#include <cstdlib>

namespace {

// The order in which the last tile of a belt looks for the one that feeds it.
constexpr TileDirection kFeederSides[] = {TileDirection::Right, TileDirection::Down, TileDirection::Up,
                                          TileDirection::Left};

// Whether either of two neighbours has such a wall on the side that it turns to the other.
template <class Test> bool hasFacingWall(const TilePage& page, TilePos a, TilePos b, Test test) {
    auto faces = [&](TilePos from, TilePos to) {
        const TileWall* wall = page.getTileWallAt(from);
        return wall && test(*wall, TileConvert::getDirection(from, to));
    };
    return a.isNearBy(b) && (faces(a, b) || faces(b, a));
}

const TileUnion* bowKnotLinesAt(const TilePage& page, TilePos pos) {
    const TileUnion* lines = page.getTileUnion(pos);
    return lines && lines->getTileUnionType() == TileUnionType::BowKnotLine ? lines : nullptr;
}

// Whether a cell lies on the side of its minecart that its gravity sees in that direction. In a cart of one row or one
// column, a cell counts as the first and never as the last.
bool isMinecartEdge(const TilePage& page, TilePos pos, TileDirection direction) {
    const TileData* tile = page.getTileAt(pos);
    if (!tile || !page.isUnderMinecart(pos)) return false;
    TileArea cart = page.getMinecart(pos)->getArea();
    TilePos outwards = TileConvert::transformTilePos(tile->getTileGravity(), direction, {});
    auto isAtEnd = [](int at, int first, int last, int way) { return at == first ? way < 0 : at == last && way > 0; };
    return isAtEnd(pos.row, cart.first.row, cart.last.row, outwards.row) ||
           isAtEnd(pos.col, cart.first.col, cart.last.col, outwards.col);
}

Vec2 driftBetween(TilePos from, TilePos to) { return Vec2(to.col - from.col, from.row - to.row); }

}

RotateAngle TilePage::getRotateAngle(ExchangeDirection direction) {
    switch (direction) {
    case ExchangeDirection::Right:
        return RotateAngle::Quarter;
    case ExchangeDirection::Down:
        return RotateAngle::Half;
    case ExchangeDirection::Left:
        return RotateAngle::ThreeQuarters;
    default:
        return RotateAngle::None;
    }
}

bool TilePage::hasWallBetween(TilePos a, TilePos b) const {
    if (std::abs(a.row - b.row) != 1 || std::abs(a.col - b.col) != 1) {
        return hasFacingWall(*this, a, b, [](const TileWall& wall, TileDirection side) { return !wall.isEmpty(side); });
    }
    auto isWalled = [&](TilePos corner) { return hasWallBetween(a, corner) || hasWallBetween(corner, b); };
    return isWalled({b.row, a.col}) && isWalled({a.row, b.col});
}

bool TilePage::hasCanClearWallBetween(TilePos a, TilePos b) const {
    return hasFacingWall(*this, a, b, std::mem_fn(&TileWall::canClearWall));
}

bool TilePage::hasWall(TilePos pos, TileDirection side) const {
    const TileWall* wall = getTileWallAt(pos);
    return wall && !wall->isEmpty(side);
}

std::vector<TilePos> TilePage::getPreBowKnotLinePos(TilePos pos) const {
    std::vector<TilePos> sources;
    for (TilePos neighbour : TileArea::around(pos, 1)) {
        const TileUnion* lines = bowKnotLinesAt(*this, neighbour);
        if (neighbour != pos && lines && lines->leadsTo(pos)) sources.push_back(neighbour);
    }
    return sources;
}

// A line crosses the way from one cell to another when it joins the two other corners of their square.
bool TilePage::hasBowKnotLineBetween(TilePos a, TilePos b) const {
    TilePos one{a.row, b.col};
    TilePos other{b.row, a.col};
    const TileUnion* fromOne = bowKnotLinesAt(*this, one);
    const TileUnion* fromOther = bowKnotLinesAt(*this, other);
    return fromOne && fromOther && (fromOne->leadsTo(other) || fromOther->leadsTo(one));
}

void TilePage::lockAllBowKnot(TilePos pos) {
    Element* knot = getElementAt(pos);
    const TileUnion* lines = getTileUnion(pos);
    if (!knot || !knot->isBowKnot() || knot->isStatusClearing() || knot->isStatusCleared() || !lines) return;
    knot->setStatus(MatchStatus::Clearing);
    for (TilePos previous : getPreBowKnotLinePos(pos)) lockAllBowKnot(previous);
    for (TilePos next : lines->getAllNextPos()) lockAllBowKnot(next);
}

bool TilePage::isMinecartUpEdge(TilePos pos) const { return isMinecartEdge(*this, pos, TileDirection::Up); }

bool TilePage::isMinecartDownEdge(TilePos pos) const { return isMinecartEdge(*this, pos, TileDirection::Down); }

Vec2 TilePage::getTileCoverDisplacementAt(TilePos pos) const {
    const TileCover* belt = getTileCoverAt(pos);
    if (!belt || !belt->isConveyor()) return {};
    if (belt->getTileCoverLevel() != TileCover::kConveyorEndLevel) return driftBetween(pos, *belt->getNextPos());
    for (TileDirection side : kFeederSides) {
        const TileCover* feeder = getTileCoverAt(pos.step(side));
        if (feeder && feeder->isConveyor() && feeder->getNextPos() == pos) return driftBetween(pos.step(side), pos);
    }
    return {};
}
