/*
 * Spreads hits over a cross or over the whole window, each cell delayed by its distance from where
 * the blast starts. walkCross hits the origin's walls, then runs walkArm in four directions, and
 * walkArm asks a LinePace when a cell is hit and when it is cleared. walkWindow times its hits as
 * a ring instead. Both pass what they hit to aimInside, which aims at one item of a large element.
 */
#include "puzzle/rules/blast/ToolBlasts.h"

namespace {

using enum TileDirection;

constexpr float kRingSpeed = 3500;

void walkArm(Blast arm, TileDirection direction, LinePace pace, Element* roll) {
    TileDirection firstWall = direction == Up || direction == Down ? Up : Left;
    // The arm that goes down takes the origin along.
    for (TilePos pos : arm.cellsFrom(direction == Down ? arm.origin : arm.origin.step(direction), direction)) {
        int distance = arm.distance(pos, direction);
        float delay = pace.matchDelay(distance);
        if (!roll) arm.pickUpCovers(pos);
        if (arm.reachesWalls(pos)) arm.hitWallsInLine(pos, firstWall, delay);
        Element* element = arm.hit(pos, {delay});
        if (!element) continue;

        aimInside(*element, arm.origin);
        // Hit and clear delay add up to the same moment along the arm: with perCell 0.1 and a
        // reach of 8, distance 3 is hit 0.3 after the start and waits 0.5, distance 8 is hit at
        // 0.8 and waits 0, lingering aside.
        element->getMatchInfo()->setClearDelayTime(pace.clearDelay(*element, arm.reach() - distance));
        // The element has taken its own hit by now; the return only spares the cells behind it.
        if (roll && element->canStopRowCol() && arm.page.isTileMatchable(pos)) {
            return roll->getMatchInfo()->addStopRowColElements(element);
        }
    }
}

}

float LinePace::clearDelay(const Element& element, int cellsLeft) const {
    return perCell * cellsLeft + linger + pearlBoxTimeOr(element, plainLinger);
}

float pearlBoxTimeOr(const Element& element, float otherwise) {
    if (!element.isPearlBox()) return otherwise;
    return element.getLevel() == 1 ? kTimeUsePropPearlBox1 : kTimeUsePropPearlBox2;
}

std::optional<TilePos> randomInsidePos(const InsideContainer& container) {
    const InsideElement* item = container.randomInsideElement();
    return item && !item->isTypeSingleLine() ? item->getTilePos() : std::nullopt;
}

void aimInside(Element& element, std::optional<TilePos> cell) {
    const InsideContainer* container = element.getInsideContainer();
    if (element.isSingleTile() || !container) return;
    // Items are looked up by offset: a hit on {5, 2} of an element at {4, 2} asks for {1, 0}.
    bool isOnItem = cell && container->getInsideElementAt(*cell - element.getTilePos());
    std::optional<TilePos> aim = isOnItem ? *cell - element.getTilePos() : randomInsidePos(*container);
    if (aim) element.getMatchInfo()->setInsidePos(aim);
}

void walkCross(Blast& blast, LinePace pace, Element* roll) {
    blast.hitAllWalls(blast.origin, 0);
    for (TileDirection direction : {Down, Up, Right, Left}) walkArm(blast, direction, pace, roll);
}

void walkWindow(Blast& blast, TileArea from, float start, std::optional<TilePos> aimedAt) {
    blast.bomb1 = blast.bomb2 = BombType::Rainbow;
    for (TilePos pos : blast.page.getCurrentWindow()) {
        if (Element* element = blast.hitWithWalls(pos, start + ringTime(from, pos, kRingSpeed))) {
            aimInside(*element, aimedAt);
        }
    }
}
