#include "puzzle/rules/blast/BombBlasts.h"

#include "puzzle/model/board/TileConvert.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/actions/ActionUtil.h"

namespace {

using enum TileDirection;

// How far the elements beside a line sway, in tiles: the way the blast runs, and away from its line.
struct Sway {
    float along;
    float across;

    Vec2 towards(TileDirection direction, TileDirection side) const {
        return screenOffset(TilePos().step(direction)) * along + screenOffset(TilePos().step(side)) * across;
    }
};
constexpr Sway kSway{0.18f, 0.06f};
constexpr Sway kSwayBesideBomb{0, 0.1f};
constexpr Sway kSwayInCorner{0.1f, 0.1f};
constexpr Sway kSwayBesideColumns{0.16f, 0.06f};

float flyTime(int cells) { return ActionUtil::flyTimeOfRowCol(tileSide() * cells); }
bool isUpright(TileDirection direction) { return direction == Up || direction == Down; }
TileDirection opposite(TileDirection direction) { return TileConvert::reverseDirection(direction); }

// A blast that runs along rows and columns, away from its origin.
struct LineBlast {
    Blast& blast;
    // When it leaves the origin, and how much later all that it has hit is cleared.
    float start;
    float span;
    // Null for a lone bomb. The cells of the two bombs lose only their walls.
    const BombPair* pair = nullptr;
    // Columns hit this much later than rows; curtains, and bushes over large elements, do not wait.
    float columnLag = 0;

    float arrivalAt(TilePos pos, TileDirection direction) const {
        return start + flyTime(blast.distance(pos, direction));
    }
    bool wasStoppedAt(TilePos pos) const {
        return blast.source->getMatchInfo()->getStopRowColElements().contains(blast.page.getElementAt(pos));
    }

    // Each arm begins with the covers of the bomb, and picks up more for itself alone.
    void sweep(TilePos from, TileDirection direction) const {
        Blast arm = blast;
        for (TilePos pos : arm.cellsFrom(from, direction)) {
            if (arm.page.isTileActive(pos) && !passThrough(arm, pos, direction)) return;
        }
    }

    // False when a pocket watch ends the arm here.
    bool passThrough(Blast& arm, TilePos pos, TileDirection direction) const {
        float arrival = arrivalAt(pos, direction);
        HitTime time{.delay = arrival + (isUpright(direction) ? columnLag : 0), .veilDelay = arrival};
        // On its way down, a lone column's water and carpet run ahead of the blast below busy elements.
        if (!pair && direction == Down) time.spreadBelowBusyDelay = start;
        if (pair && pair->standsOn(pos) && arm.page.isTileFallable(pos)) {
            arm.hitWallsInLine(pos, opposite(direction), time.delay);
            return true;
        }

        arm.pickUpCovers(pos);
        bool reachesWalls = arm.reachesWalls(pos);
        Element* element = arm.clearableAt(pos);
        if (arm.hit(pos, time)) element->getMatchInfo()->setClearDelayTime(start + span - arrival);
        bool stops = element && pos != arm.origin && element->canStopRowCol() && arm.page.isTileMatchable(pos);
        if (stops) arm.source->getMatchInfo()->addStopRowColElements(element);

        if (reachesWalls) arm.hitWall(pos, opposite(direction), time.delay + kTimeWallClearBias1);
        if (reachesWalls && !stops) arm.hitWall(pos, direction, time.delay + kTimeWallClearBias2);
        return !stops;
    }
};

void swayBesideLine(const LineBlast& line, TilePos from, TileDirection direction, TileDirection side) {
    for (TilePos pos : line.blast.cellsFrom(from, direction)) {
        if (!line.blast.page.isTileFallable(pos.step(side))) continue;
        Sway sway = pos == line.blast.origin ? kSwayBesideBomb : kSway;
        line.blast.push(pos.step(side), line.arrivalAt(pos, direction), sway.towards(direction, side));
        if (line.wasStoppedAt(pos)) return;
    }
}

// Curtains beside a cross are hit, but for those beside its left arm. The corners belong to the rows.
void swayBesideCross(const LineBlast& cross, TileDirection direction, TileDirection side) {
    Blast& blast = cross.blast;
    TilePos from = blast.origin + TilePos().step(direction) * (isUpright(direction) ? 2 : 1);
    for (TilePos pos : blast.cellsFrom(from, direction)) {
        TilePos beside = pos.step(side);
        float arrival = cross.arrivalAt(pos, direction);
        if (direction != Left && (blast.page.isUnderMinecart(beside) || blast.hitCurtain(beside, arrival))) continue;
        Sway sway = pos.isNearBy(blast.origin) ? kSwayInCorner : kSway;
        blast.push(beside, arrival, sway.towards(direction, side));
        if (cross.wasStoppedAt(pos)) return;
    }
}

// The middle line of a band counts as its upper or left one. What a row has pushed sideways, a column pushes further.
Vec2 swayOfBand(const Blast& blast, TilePos pos, TileDirection direction, TilePos pushed) {
    TileDirection sideways = pos.col > blast.origin.col ? Right : Left;
    TileDirection upOrDown = pos.row > blast.origin.row ? Down : Up;
    if (!isUpright(direction)) {
        return (blast.distance(pos, direction) == 2 ? kSwayInCorner : kSway).towards(sideways, upOrDown);
    }
    const Element* element = blast.elementAt(pushed);
    float earlier = element ? element->getMatchInfo()->getBlastDisX() / tileSide() : 0;
    return kSwayBesideColumns.towards(upOrDown, sideways) + Vec2(earlier, 0);
}

// Going right or down, what hides the line's own cell keeps its neighbours still; going back, what hides them does.
void swayBesideBand(const LineBlast& cross, TilePos from, TileDirection direction) {
    Blast& blast = cross.blast;
    bool goesBack = direction == Left || direction == Up;
    TilePos leftHand = TilePos().step(direction).rotate(RotateAngle::ThreeQuarters);
    for (TilePos pos : blast.cellsFrom(from, direction)) {
        float delay = cross.arrivalAt(pos, direction) + (isUpright(direction) ? cross.columnLag : 0);
        if (!goesBack && (blast.page.isUnderMinecart(pos) || blast.hitCurtain(pos, delay))) continue;
        for (TilePos beside : {pos + leftHand, pos - leftHand}) {
            if (goesBack && !blast.page.isTileFallable(beside)) continue;
            blast.push(beside, delay, swayOfBand(blast, pos, direction, beside));
        }
        if (cross.wasStoppedAt(pos)) return;
    }
}

// The twelve arms of three rows and three columns, each with its first cell.
template <class Visit> void forEachBandArm(TilePos center, Visit visit) {
    for (TileDirection forwards : {Right, Down}) {
        for (int shift : {-1, 0, 1}) {
            TilePos middle = center + (isUpright(forwards) ? TilePos{0, shift} : TilePos{shift, 0});
            visit(middle, forwards);
            visit(middle.step(opposite(forwards)), opposite(forwards));
        }
    }
}

}

void checkExplodingRowCol(Blast blast) {
    bool isRow = blast.bomb1 == BombType::Row;
    TileDirection forwards = isRow ? Right : Down;
    TileDirection back = opposite(forwards);
    MatchInfo* info = blast.source->getMatchInfo();
    info->addMatchDelayTime(kTimeBombRowColExplodePrepare);
    info->setClearDelayTime(flyTime(std::max(blast.reach(forwards), blast.reach(back))) +
                            kTimeBombRowColExplodeClearPrepare);
    LineBlast line{blast, info->getMatchDelayTime(), info->getClearDelayTime()};

    // A bomb that was flown in hits the cell that it has landed on like any other.
    bool isFlownIn = blast.source->isStatusOutOfTile();
    if (!isFlownIn && blast.page.isTileFallable(blast.origin)) {
        for (TileDirection side : {back, forwards}) blast.hitWall(blast.origin, side, line.start);
    }
    line.sweep(isFlownIn ? blast.origin : blast.origin.step(forwards), forwards);
    line.sweep(blast.origin.step(back), back);
    for (TileDirection side : {isRow ? Up : Left, isRow ? Down : Right}) {
        swayBesideLine(line, blast.origin, forwards, side);
        swayBesideLine(line, blast.origin.step(back), back, side);
    }
}

void checkMatchingRowCol(BombPair& pair) {
    Blast blast = pair.ignite();
    float span = flyTime(blast.reach()) + kTimeBombRowColExplodeClearPrepare - kTimeBombMixRowColPrepare;
    LineBlast cross{blast, kTimeBombMixRowColPrepare, span, &pair};
    if (!blast.page.isUnderMinecart(blast.origin)) blast.hitAllWalls(blast.origin, 0);
    for (TileDirection direction : {Down, Up, Right, Left}) cross.sweep(blast.origin.step(direction), direction);
    pair.setClearDelay(span);

    for (TileDirection side : kTileSides) {
        TileDirection forwards = isUpright(side) ? Right : Down;
        swayBesideCross(cross, forwards, side);
        swayBesideCross(cross, opposite(forwards), side);
    }
}

void checkMatchingRowColArea(BombPair& pair) {
    Blast blast = pair.ignite();
    float start = kTimeBombMixAreaRowColPrepare + kTimeBombRowColExplodePrepare;
    LineBlast cross{blast, start, flyTime(blast.reach()), &pair, kTimeBombMixAreaRowColColDelay};
    forEachBandArm(blast.origin, [&](TilePos from, TileDirection direction) { cross.sweep(from, direction); });
    pair.setClearDelay(kTimeBombRowColExplodePrepare + cross.span);
    forEachBandArm(blast.origin, [&](TilePos from, TileDirection way) { swayBesideBand(cross, from, way); });
}
