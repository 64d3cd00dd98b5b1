#pragma once

#include "data/player/PropID.h"
#include "puzzle/rules/MatchingGroup.h"

// What the three hammers hit: one cell, its row and column, or the whole window.
class MatchMatrixProp {
public:
    // Null for what is no hammer, and where the small one can do nothing.
    static MatchingGroup* checkMatching(TilePageLayer* layer, PropID prop, TilePos origin);

    static MatchingGroup* checkExplodingPropHammer(TilePageLayer* layer, TilePos origin);
    static MatchingGroup* checkExplodingPropHammerCross(TilePageLayer* layer, TilePos origin);
    static MatchingGroup* checkExplodingPropHammerColor(TilePageLayer* layer, TilePos origin);
};
