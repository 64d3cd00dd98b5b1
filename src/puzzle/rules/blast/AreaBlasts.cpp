#include "puzzle/rules/blast/BombBlasts.h"

#include "puzzle/view/PageGeometry.h"

#include <cstdlib>

namespace {

// The cells within so many rows and columns of a centre, and within so many steps.
struct Diamond {
    int side;
    int steps;

    bool contains(TilePos offset) const {
        int rows = std::abs(offset.row);
        int cols = std::abs(offset.col);
        return rows <= side && cols <= side && rows + cols <= steps;
    }
};

// What a round blast hits, and the ring around that in which gems sway.
struct RoundShape {
    Diamond hit;
    Diamond ring;
    // The four tips of the ring stand out of its square.
    int tip;
    float sway;

    bool isInRing(TilePos offset) const {
        return !hit.contains(offset) && (ring.contains(offset) || Diamond{tip, tip}.contains(offset));
    }
};
constexpr RoundShape kOneAreaBomb{.hit = {2, 3}, .ring = {3, 5}, .tip = 4, .sway = 1.5f};
constexpr RoundShape kTwoAreaBombs{.hit = {3, 4}, .ring = {4, 6}, .tip = 5, .sway = 2};

constexpr Diamond kNeighbours{1, 1};
constexpr Diamond kSquare{1, 2};

// A bomb hits its own cell only when it was flown in.
bool isReached(const Blast& blast, const BombPair* pair, TilePos pos) {
    bool isOwnCell = pair ? pair->standsOn(pos) : pos == blast.origin && !blast.source->isStatusOutOfTile();
    return !isOwnCell && blast.page.isTileActive(pos);
}

// Both faces of every wall between two cells of a shape, unless a bush shelters one of the two.
template <class Test> void hitWallsWithin(Blast& blast, Diamond shape, float delay, Test shields) {
    for (TilePos pos : TileArea::around(blast.origin, shape.side)) {
        if (!shape.contains(pos - blast.origin) || !blast.page.isTileFallable(pos)) continue;
        for (TileDirection side : kTileSides) {
            TilePos other = pos.step(side);
            if (hasSoftWall(blast.page, pos, side) && shape.contains(other - blast.origin) && !shields(pos, other)) {
                blast.group.addMatchedTileWall(pos, delay, side, false);
            }
        }
    }
}

void hitRound(Blast& blast, const BombPair* pair, const RoundShape& shape, float delay) {
    for (TilePos pos : TileArea::around(blast.origin, shape.hit.side)) {
        if (!shape.hit.contains(pos - blast.origin) || !isReached(blast, pair, pos)) continue;
        Element* element = blast.clearableAt(pos);
        if (element && element->isCanBox()) {
            blast.group.addMatchedClearMultiElement(element, pos - element->getTilePos(), MatchType::Explosion, delay,
                                                    0);
        } else {
            blast.hit(pos, {delay});
        }
    }
    auto isBushed = [&](TilePos pos) { return isReached(blast, pair, pos) && blast.page.isUnderBushDisplay(pos); };
    hitWallsWithin(blast, shape.hit, delay, [&](TilePos pos, TilePos other) {
        return isBushed(pos) || isBushed(other) || !blast.page.isTileFallable(other);
    });
}

// Two area bombs hit the curtains in the ring as well.
void swayRing(Blast& blast, const BombPair* pair, const RoundShape& shape, float delay) {
    for (TilePos pos : TileArea::around(blast.origin, shape.tip)) {
        if (!shape.isInRing(pos - blast.origin)) continue;
        if (pair) blast.hitCurtain(pos, delay);
        Vec2 away = screenOffset(pos - blast.origin);
        float distance = away.length();
        if (blast.page.isTileFallable(pos))
            blast.push(pos, delay, away.normalized() * (shape.sway / (distance * distance)));
    }
}

// The small blast with which single bombs take off. Others of their kind that it sets off follow a little later.
void takeOff(Blast& blast, const BombPair* pair, Diamond shape, float delay, float lagOfSingles) {
    auto isBushed = [&](TilePos pos) { return pos != blast.origin && blast.page.isUnderBushDisplay(pos); };
    hitWallsWithin(blast, shape, delay, [&](TilePos pos, TilePos other) { return isBushed(pos) || isBushed(other); });

    auto hit = [&](TilePos pos) {
        Element* element = isReached(blast, pair, pos) ? blast.hit(pos, {delay}) : nullptr;
        if (element && element->isBomb(BombType::Single) && !element->isLocked()) {
            element->getMatchInfo()->addMatchDelayTime(lagOfSingles);
        }
    };
    if (shape.steps == kSquare.steps) {
        for (TilePos pos : TileArea::around(blast.origin, shape.side)) hit(pos);
    } else {
        for (TileDirection side : kTileSides) hit(blast.origin.step(side));
        hit(blast.origin);
    }
}

}

bool isInAreaBlast(TilePos offset) { return kOneAreaBomb.hit.contains(offset); }

void checkExplodingArea(Blast blast) {
    float delay = blast.source->getMatchInfo()->getMatchDelayTime() + kTimeBombAreaExplode;
    hitRound(blast, nullptr, kOneAreaBomb, delay);
    swayRing(blast, nullptr, kOneAreaBomb, delay);
}

void checkMatchingAreaArea(BombPair& pair) {
    Blast blast = pair.ignite();
    float delay = matchInfoOf(pair.first).getMatchDelayTime() + kTimeBombAreaExplode + kTimeBombMixAreaPrepare;
    hitRound(blast, &pair, kTwoAreaBombs, delay);
    // Near the middle, even curtains outside the window.
    for (TilePos pos : TileArea::around(blast.origin, kOneAreaBomb.hit.side)) {
        if (isInAreaBlast(pos - blast.origin)) blast.hitCurtain(pos, delay);
    }
    swayRing(blast, &pair, kTwoAreaBombs, delay);
}

void checkExplodingSingle(Blast blast) {
    MatchInfo* info = blast.source->getMatchInfo();
    takeOff(blast, nullptr, kNeighbours, info->getMatchDelayTime(), kTimeSingleClearBySingle);
    info->setClearDelayTime(kTimeExtraClearDelay);
}

void checkMatchingSingleSingle(BombPair& pair) {
    Blast blast = pair.ignite();
    takeOff(blast, &pair, kSquare, matchInfoOf(pair.first).getMatchDelayTime(), kTimeSingleClearBySingle);
    pair.setClearDelay(kTimeExtraClearDelay);
}

void checkMatchingSingleBomb(BombPair& pair) {
    ElementNode& single = *pair.find(BombType::Single);
    ElementNode& carried = pair.partnerOf(single);
    matchInfoOf(single).setAttachedBomb(bombTypeOf(&carried));
    matchInfoOf(carried).setAttachedBomb(bombTypeOf(&carried));

    Blast blast = pair.ignite({&single, &carried});
    MatchInfo& leader = matchInfoOf(pair.first);
    takeOff(blast, &pair, kNeighbours, leader.getMatchDelayTime(), kTimeSingleClearBySingle + kTimeExtraClearDelay);
    leader.setMatchDelayTime(0);
    pair.setClearDelay(kTimeExtraClearDelay);
}
