#pragma once

#include "puzzle/rules/MatchingGroup.h"

// What a weeder mows on its way to the edge of the window. It takes every layer away at once, and nothing stops it.
class MatchMatrixWeeder {
public:
    static MatchingGroup* checkMatching(TilePageLayer* layer, const Element* weeder);
};
