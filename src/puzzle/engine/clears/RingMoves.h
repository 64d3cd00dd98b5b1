#pragma once

#include "puzzle/engine/clears/ClearWork.h"

class RingNode;

// Every hit earns a ring one step along its ribbon. It breaks the walls that it crosses, takes the cell of what it
// meets, and uses up the ribbon behind it, until it drops into its box.
class RingMoves : public ClearWork {
public:
    using ClearWork::ClearWork;

    void clearRingElement(RingNode* node) const;
    void moveRingElement(RingNode* node) const;

private:
    std::optional<TilePos> nextCellOf(const RingNode* node) const;
    // A belt that still carries the ring, or the key that it would change places with, pulls their views back.
    bool hasToWaitForBelt(const RingNode* node, const Element* ahead) const;
    void showRingLight(RingNode* node) const;
    void stop(RingNode* node) const;
    void hit(ElementNode* node) const;
    void slide(RingNode* node, TilePos next) const;
    void didMoveRingElement(RingNode* node) const;
    void goOn(RingNode* node) const;
    void dropInto(RingNode* node, RingNode* box) const;
    void exchangeWithKey(RingNode* node, ElementNode* key) const;
    void didExchangeWithRing(ElementNode* key) const;
    void takeCell(RingNode* node, TilePos cell, ElementNode* met) const;
    void runOver(ElementNode* met) const;
    void putAt(ElementNode* node, TilePos cell) const;
};
