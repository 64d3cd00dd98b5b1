/*
 * Adds to a plain element the questions asked of a bomb: its type, and whether it may go off now.
 * It has no fields of its own, so copyAs is enough for a copy. setBomb changes the bomb type but
 * not the element type.
 */
#pragma once

#include "puzzle/model/elements/Element.h"

class ElementBomb : public Element {
public:
    using Element::Element;
    ElementBomb* createCopy() const override { return copyAs<ElementBomb>(); }

    void setBomb(BombType bomb) { bombType = bomb; }
    bool isBombSingle() const { return isBomb(BombType::Single); }
    bool isBombRow() const { return isBomb(BombType::Row); }
    bool isBombCol() const { return isBomb(BombType::Column); }
    bool isBombArea() const { return isBomb(BombType::Area); }
    bool isBombRainbow() const { return isBomb(BombType::Rainbow); }
    bool isBombExcludeRainbowColoring() const { return isBomb() && !isBombRainbow(); }
    // A lock holds a bomb back only while it stands on its tile.
    bool isBombCanExplode() const { return isBomb() && (isStatusOutOfTile() || !isLocked()); }
};
