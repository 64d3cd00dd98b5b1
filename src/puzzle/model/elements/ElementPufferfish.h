#pragma once

#include "puzzle/model/elements/Element.h"

// Takes two hits, and blows itself up again when a turn passes without the second.
class ElementPufferfish : public Element {
public:
    using Element::Element;
    ElementPufferfish* createCopy() const override;

    void clearLevel() override;
    // Whether the hit came from the player's own move, which gives one turn of grace.
    void setClearedByPlayer(bool value) { clearedByPlayer = value; }
    // Asked once at the end of every turn.
    bool canBackLevel();
    void backLevel();

private:
    bool clearedByPlayer = false;
    bool hitThisTurn = false;
};
