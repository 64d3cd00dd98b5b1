#pragma once

#include "puzzle/rules/MatchingGroup.h"

// Where single bombs fly: each lists the cells of the window that are worth a hit, has one of them chosen, and adds
// the hit on it to a group.
namespace SingleFlight {

// For a single bomb, or the shot of a single box.
void aim(MatchingGroup& group, TilePageLayer& layer, const Element& flyer);
// For a swapped pair of a single bomb and the bomb that it carries. A cell is listed as grass whatever lies there,
// since the carried bomb does the hitting.
void aimLoaded(MatchingGroup& group, TilePageLayer& layer, const Element& first, const Element& second);

}
