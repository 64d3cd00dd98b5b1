#pragma once

#include "puzzle/model/board/TilePage.h"
#include "puzzle/rules/Covers.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/view/BlastTimes.h"

// What sets the hits of bombs, hammers and machines apart.
struct BlastKind {
    // Where grass and bushes go at once instead of by one level. `Everywhere` takes walls and curtains too.
    enum class Razes { Nowhere, AtOrigin, Everywhere };

    MatchType matchType;
    // A bomb lowers grass and bushes in the model as it decides, hits the grass below the bombs that it sets off, and
    // lists only walls that it can harm.
    bool isBomb = false;
    Razes razes = Razes::Nowhere;
    bool sparesRainbows = false;
    // Whether the layers of a cell take the hit when its element is busy.
    bool hitsBelowBusy = true;
    // It lays carpet below every busy element, and leaves the water that an element carries alone.
    bool isCarpetRoll = false;
};

// When a hit lands on the things of a cell.
struct HitTime {
    float delay;
    // On a curtain, and on a bush over a large element.
    float veilDelay = delay;
    // When water and carpet spread below an element that the hit cannot take.
    float spreadBelowBusyDelay = delay;
};

// One blast on a page, whatever its shape: it decides what a hit does to a cell, and writes that into a group.
class Blast {
public:
    // What a hit meets first.
    enum class Meets { Minecart, Curtain, BushOverLarge, FreeTile, Clearable, Unharmed };

    Blast(TilePageLayer& layer, MatchingGroup& group, const BlastKind& kind, TilePos origin, Covers covers);

    Meets look(TilePos pos) const;
    bool reachesWalls(TilePos pos) const { return look(pos) >= Meets::FreeTile && !page.isUnderBushDisplay(pos); }
    // The element that a hit would go for; null when it meets something else.
    Element* clearableAt(TilePos pos) const;

    // All but the walls. Answers the element if the group has taken it.
    Element* hit(TilePos pos, HitTime time);
    Element* hitWithWalls(TilePos pos, float delay);
    // True when there is one, and no minecart hides it.
    bool hitCurtain(TilePos pos, float delay);
    // Unless something hides the cell on the other side.
    void hitWall(TilePos pos, TileDirection side, float delay);
    void hitAllWalls(TilePos pos, float delay);
    // That side, and a moment later the opposite one.
    void hitWallsInLine(TilePos pos, TileDirection first, float delay);
    // Gems and bombs only sway. The distance is in tiles, with y upwards.
    void push(TilePos pos, float delay, Vec2 distance);
    void pickUpCovers(TilePos pos) { covers |= Covers::pickedUpAt(page, pos); }

    // From a cell to the edge of the window.
    std::vector<TilePos> cellsFrom(TilePos start, TileDirection direction) const;
    // The number of cells from the origin to an edge of the window, and to the farthest edge.
    int reach(TileDirection direction) const;
    int reach() const;
    // How far a cell lies from the origin along the axis of a direction.
    int distance(TilePos pos, TileDirection direction) const;

    Element* elementAt(TilePos pos) const;

    TilePageLayer& layer;
    TilePage& page;
    MatchingGroup& group;
    const TilePos origin;
    Covers covers;
    // What the hit elements note as their cause, and the bomb that keeps a list of them.
    BombType bomb1 = BombType::None;
    BombType bomb2 = BombType::None;
    Element* source = nullptr;
    // Its cells count as free.
    const Element* vanished = nullptr;

private:
    Element* hitElement(TilePos pos, HitTime time);
    void hitGrass(TilePos pos, float delay, bool lowersAtOnce);
    void hitBushOrGrass(TilePos pos, float delay, bool lowersAtOnce);
    void hitBush(TilePos pos, float delay, bool lowersAtOnce);
    bool razesAt(TilePos pos) const;

    BlastKind kind;
};

bool hasSoftWall(const TilePage& page, TilePos pos, TileDirection side);
// One of which something is left in the model.
bool hasCover(const TilePage& page, TilePos pos, TileCoverType type);
// Grass, or a flower on the ground.
bool hasGrassAt(const TilePage& page, TilePos pos);
// Flowers wait until the hit is shown.
void lowerGrassAt(const TilePage& page, TilePos pos);
// The seconds that a ring of that speed, in the units of a large tablet, takes from the middle of a block to a cell.
float ringTime(TileArea from, TilePos to, float speed);
