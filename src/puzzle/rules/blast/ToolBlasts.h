#pragma once

#include "puzzle/rules/blast/Blast.h"

// What the hammers share with carpet rolls, weeders and bomb boxes.

// The pace of a blast that runs along a line at an even speed. All that it hits is cleared together.
struct LinePace {
    float start;
    float perCell;
    // After the last hit: for all elements, and in addition for those that are no pearl box.
    float linger = 0;
    float plainLinger = 0;

    float matchDelay(int distance) const { return start + perCell * distance; }
    float clearDelay(const Element& element, int cellsLeft) const;
};

// How long a pearl box takes to break; `otherwise` for any other element.
float pearlBoxTimeOr(const Element& element, float otherwise);
// Of a large element with items inside: aims the hit at the item on that cell, or else at any.
void aimInside(Element& element, std::optional<TilePos> cell);
// Of such an item; none for items that no hit is aimed at.
std::optional<TilePos> randomInsidePos(const InsideContainer& container);

// The origin's row and column. Pocket watches stop the arms of a roll, which notes them.
void walkCross(Blast& blast, LinePace pace, Element* roll = nullptr);
// The whole window, in a ring that spreads from a block of cells, as two rainbows would clear it.
void walkWindow(Blast& blast, TileArea from, float start, std::optional<TilePos> aimedAt);
