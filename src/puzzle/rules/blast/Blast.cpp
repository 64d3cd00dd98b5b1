/*
 * Turns a hit on one cell into entries in a matching group. `look` finds what the hit meets, and
 * `hit` branches on that into curtain, bush, grass or element; an element that joins the group
 * gets its time, cause and covers in its match record. With `isBomb` set, grass and bushes are
 * also lowered in the model while the blast is still being worked out. Walls and pushes are
 * separate calls, and the geometry gives callers their cells and distances.
 */
#include "puzzle/rules/blast/Blast.h"

#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "ui/util/Fitted.h"

#include <cstdlib>

namespace {

// The part of an offset that runs in a straight direction.
int along(TilePos offset, TileDirection direction) {
    // The step is one cell long, so this is a signed dot product: an offset of 2 rows and 3
    // columns gives 3 towards Right and -3 towards Left.
    TilePos step = TilePos().step(direction);
    return offset.row * step.row + offset.col * step.col;
}

TilePos cornerTowards(TileArea area, TileDirection direction) {
    return direction == TileDirection::Up || direction == TileDirection::Left ? area.first : area.last;
}

}

Blast::Blast(TilePageLayer& layer, MatchingGroup& group, const BlastKind& kind, TilePos origin, Covers covers)
    : layer(layer), page(*layer.getTilePage()), group(group), origin(origin), covers(covers), kind(kind) {}

Element* Blast::elementAt(TilePos pos) const {
    const ElementNode* node = layer.getElementLayer()->getElementAt(pos);
    return node && !node->isEmpty() && node->getElement() != vanished ? node->getElement() : nullptr;
}

// The tests run from the top down: a minecart hides a curtain, and a curtain hides element and
// bush. A bush comes before the element only when that covers several tiles; a single tile is met
// through it.
Blast::Meets Blast::look(TilePos pos) const {
    if (page.isUnderMinecart(pos)) return Meets::Minecart;
    if (page.isUnderCurtain(pos)) return Meets::Curtain;
    const Element* element = elementAt(pos);
    if (!element) return Meets::FreeTile;
    if (!element->isSingleTile() && page.isUnderBush(pos)) return Meets::BushOverLarge;
    bool isSpared = kind.sparesRainbows && !element->isClearableGlobal();
    return element->isClearable() && !isSpared ? Meets::Clearable : Meets::Unharmed;
}

Element* Blast::clearableAt(TilePos pos) const { return look(pos) == Meets::Clearable ? elementAt(pos) : nullptr; }

Element* Blast::hit(TilePos pos, HitTime time) {
    switch (look(pos)) {
    case Meets::Minecart:
        break;
    case Meets::Curtain:
        hitCurtain(pos, time.veilDelay);
        break;
    case Meets::BushOverLarge:
        hitBush(pos, time.veilDelay, kind.isBomb);
        break;
    case Meets::FreeTile:
        covers.spreadTo(layer, pos, time.delay);
        hitBushOrGrass(pos, time.delay, kind.isBomb);
        break;
    case Meets::Clearable:
        return hitElement(pos, time);
    case Meets::Unharmed:
        hitBush(pos, time.delay, kind.isBomb);
        break;
    }
    return nullptr;
}

// Needs a cell for which `look` has just answered Clearable, as node and element are used without
// a null check.
Element* Blast::hitElement(TilePos pos, HitTime time) {
    ElementNode* node = layer.getElementLayer()->getElementAt(pos);
    Element* element = node->getElement();
    // When the group refuses the element, the layers of the cell may take the hit in its place,
    // though not below an element of several tiles. They are lowered at once here, even if the
    // blast is no bomb.
    if (!group.addMatchingElement(node, kind.matchType)) {
        if (!kind.hitsBelowBusy || !element->isSingleTile()) return nullptr;
        if (kind.isCarpetRoll || page.canTileSpreadCover(pos)) covers.spreadTo(layer, pos, time.spreadBelowBusyDelay);
        hitBushOrGrass(pos, time.delay, true);
        return nullptr;
    }

    MatchInfo* info = element->getMatchInfo();
    info->setBombPos(origin);
    info->setMatchDelayTime(time.delay);
    if (bomb1 != BombType::None) info->setExplode(bomb1, bomb2);
    if (source) source->getMatchInfo()->addExplodedElement(element);
    (covers | Covers{.water = kind.isCarpetRoll && info->getHasWater()}).handTo(*element);
    // Only the last entry is compared, so nothing may join that list between `addMatchingElement`
    // and this line.
    const bool isSetOff = kind.isBomb && group.getExplodingElements().back() == node;
    if (isSetOff && !page.isUnderBush(pos)) hitGrass(pos, time.delay, true);
    return element;
}

Element* Blast::hitWithWalls(TilePos pos, float delay) {
    // Walls go first, so that `reachesWalls` judges the cell as it was before the hit changed it.
    if (reachesWalls(pos)) hitAllWalls(pos, delay);
    return hit(pos, {delay});
}

bool Blast::razesAt(TilePos pos) const {
    return kind.razes == BlastKind::Razes::Everywhere || (kind.razes == BlastKind::Razes::AtOrigin && pos == origin);
}

// With `lowersAtOnce` the group is told not to raze, and grass loses its level in the model here.
// A flower is listed in the same way, but its model stays as it is.
void Blast::hitGrass(TilePos pos, float delay, bool lowersAtOnce) {
    if (!hasGrassAt(page, pos)) return;
    group.addNoElementGrass(pos, delay, !lowersAtOnce && razesAt(pos));
    if (lowersAtOnce) lowerGrassAt(page, pos);
}

void Blast::hitBushOrGrass(TilePos pos, float delay, bool lowersAtOnce) {
    page.isUnderBush(pos) ? hitBush(pos, delay, lowersAtOnce) : hitGrass(pos, delay, lowersAtOnce);
}

void Blast::hitBush(TilePos pos, float delay, bool lowersAtOnce) {
    if (!page.isUnderBush(pos)) return;
    group.addNoElementBush(pos, delay, !lowersAtOnce && razesAt(pos));
    if (lowersAtOnce) page.getTileAboveAt(pos)->clearAbove();
}

bool Blast::hitCurtain(TilePos pos, float delay) {
    if (page.isUnderMinecart(pos) || !page.isUnderCurtain(pos)) return false;
    group.addMatchedTileCurtain(page.getTileCurtain(pos), delay, kind.razes == BlastKind::Razes::Everywhere);
    return true;
}

// A bomb needs a wall that it can harm on this side, while other kinds list the side without that
// test. For both, the cell across must allow it.
void Blast::hitWall(TilePos pos, TileDirection side, float delay) {
    if ((kind.isBomb && !hasSoftWall(page, pos, side)) || !page.canClearWallUnder(pos.step(side))) return;
    group.addMatchedTileWall(pos, delay, side, kind.razes == BlastKind::Razes::Everywhere);
}

void Blast::hitAllWalls(TilePos pos, float delay) {
    for (TileDirection side : kTileSides) hitWall(pos, side, delay);
}

void Blast::hitWallsInLine(TilePos pos, TileDirection first, float delay) {
    hitWall(pos, first, delay + kTimeWallClearBias1);
    hitWall(pos, TileConvert::reverseDirection(first), delay + kTimeWallClearBias2);
}

void Blast::push(TilePos pos, float delay, Vec2 distance) {
    Element* element = elementAt(pos);
    if (!element || !element->isBlastable()) return;
    // The record holds one push per element, so a second push replaces the first; `swayOfBand`
    // reads the old x beforehand to keep it.
    MatchInfo* info = element->getMatchInfo();
    info->setBlastDelayTime(delay);
    info->setBlastDisX(distance.x * tileSide());
    info->setBlastDisY(distance.y * tileSide());
    group.addBlastedElement(layer.getElementLayer()->getElementAt(pos));
}

std::vector<TilePos> Blast::cellsFrom(TilePos start, TileDirection direction) const {
    TilePos corner = cornerTowards(page.getCurrentWindow(), direction);
    std::vector<TilePos> cells;
    // In a window of columns 0 to 8, a start at column 6 going Right gives 6, 7 and 8. A start at
    // column 9 gets -1 from `along`, and so an empty list.
    for (TilePos pos = start; along(corner - pos, direction) >= 0; pos = pos.step(direction)) cells.push_back(pos);
    return cells;
}

int Blast::distance(TilePos pos, TileDirection direction) const { return std::abs(along(pos - origin, direction)); }

int Blast::reach(TileDirection direction) const {
    return distance(cornerTowards(page.getCurrentWindow(), direction), direction);
}

int Blast::reach() const {
    using enum TileDirection;
    return std::max({reach(Up), reach(Down), reach(Left), reach(Right)});
}

bool hasSoftWall(const TilePage& page, TilePos pos, TileDirection side) {
    const TileWall* wall = page.getTileWallAt(pos);
    return wall && wall->canClearWall(side);
}

bool hasCover(const TilePage& page, TilePos pos, TileCoverType type) {
    const TileCover* cover = page.getTileCoverAt(pos);
    return cover && cover->getTileCoverType() == type && !cover->isEmpty();
}

bool hasGrassAt(const TilePage& page, TilePos pos) {
    return hasCover(page, pos, TileCoverType::Grass) || hasCover(page, pos, TileCoverType::Flower);
}

void lowerGrassAt(const TilePage& page, TilePos pos) {
    if (hasCover(page, pos, TileCoverType::Grass)) page.getTileCoverAt(pos)->clearCover();
}

float ringTime(TileArea from, TilePos to, float speed) {
    Vec2 middle = from.first.getTilePosition(from.width(), from.height(), 0);
    // A speed that fits to zero gives no delay instead of a division by zero.
    float fittedSpeed = fitted(speed);
    return fittedSpeed == 0 ? 0 : middle.distance(to.getTilePosition(0)) / fittedSpeed;
}
