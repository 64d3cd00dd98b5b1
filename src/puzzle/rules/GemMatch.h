#pragma once

#include "engine/base/RefVector.h"
#include "puzzle/model/search/MatchPattern.h"
#include "puzzle/view/elements/ElementNode.h"

class TilePageLayer;

// What the matches of swaps and of cascades have in common.
namespace GemMatch {

// The view on a cell in plain sight, if it has the gem's colour.
ElementNode* partnerAt(const TilePageLayer& layer, const ElementNode& gem, TilePos pos);
// Water or carpet below one free gem of a match spreads below them all.
void shareCovers(const TilePageLayer& layer, const RefVector<ElementNode>& gems);
// The gems slide into the chosen one, which becomes the bomb.
void mergeIntoBomb(const RefVector<ElementNode>& gems, const ElementNode& chosen, BombType bomb);

}
