#pragma once

#include "puzzle/model/elements/Element.h"
#include "puzzle/model/layers/TileCurtain.h"

// Hits on other things than an element as a whole. Delays are seconds from the start of the group's clear; a special
// hit takes its layer away at once instead of by one level.

// On the grass or the bush of a free tile.
struct MatchNoElementPos {
    TilePos pos;
    float matchDelay = 0;
    bool isSpecial = false;
};

// On the wall at one side of a tile.
struct MatchTileWall {
    TilePos pos;
    float matchDelay = 0;
    TileDirection direction = TileDirection::Down;
    bool isSpecial = false;
};

struct MatchTileCurtain {
    RefPtr<TileCurtain> tileCurtain;
    float matchDelay = 0;
    bool isSpecial = false;
};

// One more hit on a large element, at a cell that is counted from its top left one.
struct MatchClearMultiInfo {
    RefPtr<Element> element;
    std::optional<TilePos> insidePos;
    MatchType matchType = MatchType::None;
    float matchDelayTime = 0;
    float clearDelayTime = 0;
};
