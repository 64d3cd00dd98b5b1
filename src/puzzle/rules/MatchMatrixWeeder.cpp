/*
 * Lists what a weeder hits as it drives in a straight line from its own cell. For each cell, mow
 * settles the walls, then the covers, then the element or the cans of a can box. Match delays are
 * worked out from the distance covered and clear delays from the cells still ahead: a reach of 5
 * at distance 2 leaves 3.
 */
#include "puzzle/rules/MatchMatrixWeeder.h"

#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/rules/blast/ToolBlasts.h"

namespace {

using enum TileDirection;

constexpr BlastKind kWeeder{
    .matchType = MatchType::Weeder, .razes = BlastKind::Razes::Everywhere, .hitsBelowBusy = false};
constexpr LinePace kPace{.start = 0, .perCell = kTimeWeederTileDelay};
constexpr std::pair<ElementDirection, TileDirection> kWays[] = {{ElementDirection::Up, Up},
                                                                {ElementDirection::Down, Down},
                                                                {ElementDirection::Left, Left},
                                                                {ElementDirection::Right, Right}};

// Cans stand on the cells of their box's road and between them; a cell has its own and the two at its edges.
int countCansAt(const Element& box, TilePos pos) {
    if (!box.getRoadCfg() || !box.getInsideContainer()) return 0;
    // Road index 1 gives places 1, 2 and 3, and index 2 gives 3, 4 and 5, so neighbouring cells
    // share the odd place between them.
    int middle = 2 * box.getRoadCfg()->indexOfRoads(pos);
    return std::ranges::count_if(std::array{middle - 1, middle, middle + 1}, [&](int place) {
        return box.getInsideContainer()->getInsideElementAt({0, place});
    });
}

// The wall behind a weeder that drives off stays.
void mowWalls(Blast& blast, TilePos pos, TileDirection way, float delay) {
    if (!blast.reachesWalls(pos)) return;
    TileDirection first = way == Up || way == Down ? Up : Left;
    // Only the starting cell is special, and only with something clearable on it: there just the
    // wall ahead is hit. Elsewhere both walls in the line of travel are.
    if (pos != blast.origin || !blast.clearableAt(pos)) return blast.hitWallsInLine(pos, first, delay);
    blast.hitWall(pos, way, delay + (way == first ? kTimeWallClearBias1 : kTimeWallClearBias2));
}

void mow(Blast& blast, TilePos pos, TileDirection way) {
    int distance = blast.distance(pos, way);
    int cellsLeft = blast.reach(way) - distance;
    float delay = kPace.matchDelay(distance);
    mowWalls(blast, pos, way, delay);
    blast.pickUpCovers(pos);

    if (Element* box = blast.clearableAt(pos); box && box->isCanBox()) {
        // The box gets one entry for each can instead of a hit of its own, so a cell of the box
        // without cans adds nothing.
        for (int cans = countCansAt(*box, pos); cans > 0; --cans) {
            blast.group.addMatchedClearMultiElement(box, pos - box->getTilePos(), MatchType::Weeder, delay,
                                                    kPace.clearDelay(*box, cellsLeft));
        }
    } else if (Element* element = blast.hit(pos, {delay})) {
        element->getMatchInfo()->setClearDelayTime(kPace.clearDelay(*element, cellsLeft));
        // A centre element returns here, without being aimed at a cell inside it.
        if (element->canBeSpecialCenter()) return element->getMatchInfo()->setIsCenterElement(true);
        aimInside(*element, pos);
    }
}

}

MatchingGroup* MatchMatrixWeeder::checkMatching(TilePageLayer* layer, const Element* weeder) {
    if (!layer || !weeder) return nullptr;
    TilePos start = weeder->getTilePos();
    Blast blast(*layer, *MatchingGroup::create(), kWeeder, start, Covers::at(*layer->getTilePage(), start));
    for (auto [direction, way] : kWays) {
        if (direction != weeder->getDirection()) continue;
        for (TilePos pos : blast.cellsFrom(start, way)) mow(blast, pos, way);
    }
    return &blast.group;
}
