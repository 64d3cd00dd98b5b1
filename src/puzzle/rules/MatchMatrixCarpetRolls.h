#pragma once

#include "puzzle/rules/MatchingGroup.h"

// What a roll hits as it lays carpet along its row and its column. The pocket watches that stop it are noted in its
// match record.
class MatchMatrixCarpetRolls {
public:
    static MatchingGroup* checkMatching(TilePageLayer* layer, Element* roll);
};
