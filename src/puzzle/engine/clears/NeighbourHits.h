#pragma once

#include "puzzle/engine/clears/ClearWork.h"

// What a match does to the blockers, bushes and curtains beside it.
class NeighbourHits : public ClearWork {
public:
    using ClearWork::ClearWork;

    // Most blockers take a hit from each gem that touches them.
    void clearOtherElementByNormalElement(ElementNode* node) const;
    // The large ones, and curtains, count whole matches, colour by colour.
    void clearOtherElementByNormalElementGroup(const RefVector<ElementNode>& nodes) const;

private:
    struct Tally;

    void hitBeside(const Element* gem, ElementNode* neighbour, bool isPlainMatch) const;
    void reachLarge(TilePos from, TilePos cell, Tally& tally) const;
    void hitLarge(ElementNode* node, TilePos cell, Tally& tally) const;
    void hitOverlay(TilePos cell) const;
};
